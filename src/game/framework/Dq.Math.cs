/*
 * Limits numbers of any INumber type by plain comparisons, and holds a mutable pair of floats that
 * converts implicitly to and from Vector2.
 */
using System.Numerics;

namespace T.Maths
{
    public sealed class Vec2(float x, float y)
    {
        public float X = x, Y = y;

        public Vec2() : this(0, 0) { }

        /// <summary>
        /// Copies the values, so later changes to v don't reach the result.
        /// </summary>
        public static implicit operator Vector2(Vec2 v) => new(v.X, v.Y);
        public static implicit operator Vec2(Vector2 v) => new(v.X, v.Y);
    }
}

namespace Dq
{
    /// All functions return NaN unchanged.
    public static class Math
    {
        /// <summary>
        /// The lower limit is tested first and wins if the limits cross: Clamp(5, 10, 0) gives 10.
        /// </summary>
        public static TNumber Clamp<TNumber>(TNumber value, TNumber min, TNumber max) where TNumber : INumber<TNumber> =>
            value < min ? min : value > max ? max : value;
        public static TNumber Min<TNumber>(TNumber value, TNumber min) where TNumber : INumber<TNumber> => value > min ? min : value;
        public static TNumber Max<TNumber>(TNumber value, TNumber max) where TNumber : INumber<TNumber> => value < max ? max : value;
    }

    public static class Logic;
}
