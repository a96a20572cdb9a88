using Utl;

namespace KZ.Math;

/// Functions for decimal digits, as in Utl.Number, and for flags in unsigned numbers.
public static partial class F
{
    public static bool IsFlagTrue(ulong dest, int position) => (dest & Bit(position - 1)) != 0;

    static ulong Bit(int index) => (ulong)Number.Bit64(index);
}
