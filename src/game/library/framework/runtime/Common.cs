using System.Numerics;

namespace Utl;

/// What needs the engine.
public static partial class Common
{
    public static TBehaviour InitSingleton<TBehaviour>(SceneObject parent) where TBehaviour : Behaviour, new() => parent.Add<TBehaviour>();
    public static void IsDifference(Colour lhs, Colour rhs, ref bool isDiff) => isDiff |= lhs != rhs;

    static readonly Type[] kUnitDefaultTypes = [
        typeof(Rect), typeof(Quaternion), typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Colour), typeof(Tint),
    ];

    /// A plain value of the engine: a place, a colour.
    public static bool IsOrvoDefaultType(Type type) => kUnitDefaultTypes.Contains(type);
}
