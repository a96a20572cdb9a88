namespace Dq;

/// Reads and writes small numbers that share one field. Each has some decimal digits, counted from 1 at the right, or one bit.
static class Digits
{
    static readonly long[] s_tens = [.. Enumerable.Range(0, 19).Select(i => (long)System.Math.Pow(10, i))];

    /// Returns 0 for a number that has no digits in the field (first is less than 1).
    internal static int Get(long value, int first, int count = 1) => first < 1 ? 0 : (int)(value / s_tens[first - 1] % s_tens[count]);

    /// Returns the value unchanged if the part is negative, has too many digits, or has no place in the field.
    internal static long With(long value, int first, int count, long part) =>
        first < 1 || part < 0 || part >= s_tens[count] ? value : value + (part - Get(value, first, count)) * s_tens[first - 1];

    internal static int With(int value, int first, int count, long part) => (int)With((long)value, first, count, part);

    internal static bool Bit(long value, int bit) => (value & 1L << bit) != 0;
    internal static int WithBit(int value, int bit, bool on) => on ? value | 1 << bit : value & ~(1 << bit);
    internal static long WithBit(long value, int bit, bool on) => on ? value | 1L << bit : value & ~(1L << bit);
}
