using System.Numerics;

namespace Utl;

/// Compares values that a screen shows. If they differ, isDiff is set; it is never reset, so several comparisons can share it.
public static partial class Common
{
    const double Tolerance = .0001;

    public static void IsDifference(int lhs, int rhs, ref bool isDiff) => isDiff |= lhs != rhs;
    public static void IsDifference(long lhs, long rhs, ref bool isDiff) => isDiff |= lhs != rhs;
    public static void IsDifference(string? lhs, string? rhs, ref bool isDiff) => isDiff |= lhs != rhs;
    public static void IsDifference(bool lhs, bool rhs, ref bool isDiff) => isDiff |= lhs != rhs;
    public static void IsDifference(float lhs, float rhs, ref bool isDiff) => isDiff |= MathF.Abs(lhs - rhs) > (float)Tolerance;
    public static void IsDifference(double lhs, double rhs, ref bool isDiff) => isDiff |= Math.Abs(lhs - rhs) > Tolerance;

    public static void IsDifference(Vector2 lhs, Vector2 rhs, ref bool isDiff)
    {
        IsDifference(lhs.X, rhs.X, ref isDiff);
        IsDifference(lhs.Y, rhs.Y, ref isDiff);
    }

    public static void IsDifference(Vector3 lhs, Vector3 rhs, ref bool isDiff)
    {
        IsDifference(new Vector2(lhs.X, lhs.Y), new Vector2(rhs.X, rhs.Y), ref isDiff);
        IsDifference(lhs.Z, rhs.Z, ref isDiff);
    }
}
