using System.Numerics;

namespace Engine;

/// Between two values. The share is clamped to 0..1, so that a way that takes too long ends at its end.
public static class Blend
{
    public static float Mix(float from, float to, float share) => float.Lerp(from, to, Math.Clamp(share, 0, 1));
    public static Vector2 Mix(Vector2 from, Vector2 to, float share) => Vector2.Lerp(from, to, Math.Clamp(share, 0, 1));
    public static Vector3 Mix(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, Math.Clamp(share, 0, 1));
}
