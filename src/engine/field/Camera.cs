using System.Numerics;

namespace Engine;

/// Shows the battle field from the front, below all canvases. By default, one unit of the world has 100 units on the screen.
///
/// The renderers draw the field: SpriteRenderer a single picture, Particles many small ones, and DynamicMesh pieces of one picture at any
/// positions.
public sealed class Camera : Component
{
    static readonly List<Camera> All = [];

    /// The first active camera, or null.
    public static Camera? Main => All.Find(static c => c is { Enabled: true, Object.Active: true });

    /// Half of the visible height, in units of the world.
    public float OrthographicSize { get; set; } = 5.6f;

    /// Registers the camera before any OnCreate runs, because other objects already use it there.
    public Camera() => All.Add(this);

    protected override void OnDestroy() => All.Remove(this);

    internal static void Reset() => All.Clear();

    /// Transforms from the world to the screen, where y grows downwards.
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
