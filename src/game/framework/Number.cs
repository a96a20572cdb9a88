using System.Numerics;

namespace Utl;

/// Functions for decimal digits and bits of a number. Digits are counted from 1 at the right. Also caches the texts of small numbers.
public static partial class Number
{
    public const string HexFormat = "{0:X2}", DecFormat = "{0:D2}", FirstHpFormat = "{0}", HpFormat = "{0:D3}";

    public static string[] HexInts => field ??= Texts(256, HexFormat);
    public static string[] TimeInts => field ??= Texts(100, DecFormat);
    public static string[] FirstHPInts => field ??= Texts(1000, FirstHpFormat);
    public static string[] HPInts => field ??= Texts(1000, HpFormat);

    static string[] Texts(int count, string format) => [.. Enumerable.Range(0, count).Select(i => Common.StringFormat(format, i))];

    /// Returns three digits of a number. Index 0 has the lowest three.
    public static long HpIndexNumber(long num, int index)
    {
        if (index < 0) return 0;
        for (; index > 0; index--) num /= 1000;
        return num % 1000;
    }

    public static long Pow(long val, int position)
    {
        var power = 1L;
        for (; position > 0; position--) power *= val;
        return power;
    }

    internal static long Bit64(int index) => index > 63 ? 0 : 1L << Math.Max(index, 0);

    /// Returns one decimal digit of an int or a long.
    public static TNumber NPositionNumber<TNumber>(TNumber num, int position) where TNumber : IBinaryInteger<TNumber>
    {
        var ten = TNumber.CreateChecked(10);
        if (position < 1) return TNumber.Zero;
        for (; position > 1; position--) num /= ten;
        return num % ten;
    }

    public static int NumberLength<TNumber>(TNumber num) where TNumber : IBinaryInteger<TNumber>
    {
        var length = 0;
        for (var ten = TNumber.CreateChecked(10); num > TNumber.Zero; num /= ten) length++;
        return length;
    }
}
