using System.Numerics;

namespace Utl;

/// Functions that need the engine.
public static partial class Common
{
    public static TBehaviour InitSingleton<TBehaviour>(SceneObject parent) where TBehaviour : Behaviour, new() => parent.Add<TBehaviour>();
    public static void IsDifference(Colour lhs, Colour rhs, ref bool isDiff) => isDiff |= lhs != rhs;

    static readonly Type[] kUnitDefaultTypes = [
        typeof(Rect), typeof(Quaternion), typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Colour), typeof(Tint),
    ];

    /// Whether the type is a plain value of the engine, such as a vector or a colour.
    public static bool IsOrvoDefaultType(Type type) => kUnitDefaultTypes.Contains(type);
}
