using System.Numerics;

namespace Utl;

partial class Number
{
    // AddFlag and RemoveFlag count bits from 0, but IsFlagTrue counts from 1. Saves rely on this.

    public static bool IsFlagTrue(int dest, int position) => (dest & Bit32(position - 1)) != 0;
    public static int AddFlag(int dest, int position) => dest | Bit32(position);
    public static int RemoveFlag(int dest, int position) => dest & ~Bit32(position);

    public static bool IsFlagTrue(long dest, int position) => (dest & Bit64(position - 1)) != 0;
    public static long AddFlag(long dest, int position) => dest | Bit64(position);
    public static long RemoveFlag(long dest, int position) => dest & ~Bit64(position);

    static int Bit32(int index) => index switch { < 0 => 0, > 30 => int.MaxValue, _ => 1 << index };

    /// Returns the number with one digit replaced.
    public static TNumber MakeNPositionNumber<TNumber>(TNumber num, int position, TNumber digit) where TNumber : IBinaryInteger<TNumber>
    {
        var ten = TNumber.CreateChecked(10);
        if (position < 1 || digit < TNumber.Zero || digit >= ten) return num;
        var change = digit - NPositionNumber(num, position);
        for (; position > 1; position--) change *= ten;
        return num + change;
    }
}
