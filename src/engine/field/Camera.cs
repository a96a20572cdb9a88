using System.Numerics;

namespace Engine;

/// Looks at the battle field from the front. Its world begins in the lower left corner of the screen; 100 units of the screen are 1.
/// A SpriteRenderer stands there on its pivot, Particles fly out of their object, and a DynamicMesh draws pieces of one picture wherever
/// code puts them. Order decides what covers what, then the smaller z. The scenes "field" and "animators" of the gallery show all of it.
public sealed class Camera : Component
{
    static readonly List<Camera> All = [];

    /// The one that is on; of several the first.
    public static Camera? Main => All.Find(static c => c is { Enabled: true, Object.Active: true });

    /// Half of the height that it sees.
    public float OrthographicSize { get; set; } = 5.6f;

    /// Not as late as OnCreate: what is created with it may ask for it there.
    public Camera() => All.Add(this);

    protected override void OnDestroy() => All.Remove(this);

    internal static void Reset() => All.Clear();

    /// From the world to the screen, y downwards there.
    internal Matrix3x2 View
    {
        get
        {
            var scale = Screen.Height / 2f / OrthographicSize;
            var at = Object.World.Translation;
            return new(scale, 0, 0, -scale, Screen.Width / 2f - at.X * scale, Screen.Height / 2f + at.Y * scale);
        }
    }
}
