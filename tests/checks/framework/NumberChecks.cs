/*
 * Checks the helpers for bits, decimal digits and number texts, mostly by comparing tuples so that
 * one assertion covers several calls. Many helpers have an int and a long version, and these do
 * not agree for bit numbers below the valid range. Out-of-range arguments give a fallback value
 * and no exception.
 */
using Utl;
using Xunit;

namespace Checks;

public class NumberChecks
{
    [Fact]
    public void Flags_are_set_from_bit_0_and_tested_from_bit_1()
    {
        // AddFlag counts bits from 0, so 2 gives 0b100. The int version ignores -5, while the long
        // version below sets bit 0 for it.
        Assert.Equal(
            (0b100, 1, 0, 0b101), (Number.AddFlag(0, 2), Number.AddFlag(0, 0), Number.AddFlag(0, -5), Number.RemoveFlag(0b111, 1)));
        Assert.Equal(
            (0b100L, 1L, 1L, 0b101L), (Number.AddFlag(0L, 2), Number.AddFlag(0L, 0), Number.AddFlag(0L, -5), Number.RemoveFlag(0b111L, 1)));
        // IsFlagTrue counts from 1, so 3 finds the bit that AddFlag sets with 2. For 0 the int
        // version answers false and the long version tests bit 0.
        Assert.Equal(
            (true, false, false, true),
            (Number.IsFlagTrue(0b100, 3), Number.IsFlagTrue(0b100, 2), Number.IsFlagTrue(1, 0), Number.IsFlagTrue(1L, 0)));
        for (var bit = 0; bit <= 30; bit++)
            Assert.True(Number.IsFlagTrue(Number.AddFlag(0, bit), bit + 1) && Number.IsFlagTrue(Number.AddFlag(0L, bit), bit + 1));
        // Numbers past the width of the type change nothing and test as false; 63 is the last bit
        // of a ulong.
        Assert.Equal(
            (false, 5L, 5u, 1ul << 63),
            (Number.IsFlagTrue(-1L, 65), Number.AddFlag(5L, 64), KZ.Math.F.AddFlag(5u, 32), KZ.Math.F.AddFlag(0ul, 63)));
    }

    /// <summary>
    /// Places count from 1 at the right: place 2 of 12345 is 4, and a 9 there gives 12395. A place
    /// beyond the number reads as 0 and can be filled, so 5 becomes 105. Digits of negative numbers
    /// are negative: -25 loses its -5 and gains 3, which is -17. A new digit of 10 or place 0
    /// changes nothing.
    /// </summary>
    [Theory]
    [InlineData(12345, 2, 4, 9, 12395)]
    [InlineData(12345, 6, 0, 1, 112345)]
    [InlineData(-25, 1, -5, 3, -17)]
    [InlineData(12345, 2, 4, 10, 12345)]
    [InlineData(5, 3, 0, 1, 105)]
    [InlineData(7, 0, 0, 1, 7)]
    public void A_digit_is_read_and_replaced(int number, int place, int digit, int other, int changed)
    {
        Assert.Equal((digit, changed), (Number.NPositionNumber(number, place), Number.MakeNPositionNumber(number, place, other)));
        Assert.Equal(
            (digit, changed), (Number.NPositionNumber((long)number, place), Number.MakeNPositionNumber((long)number, place, other)));
    }

    [Fact]
    public void A_number_is_split_into_groups_of_three_digits()
    {
        // Group 0 is the lowest, so 1,234,567 gives 567, 234, 1 and then zeros.
        Assert.Equal([567L, 234, 1, 0, 0], new[] { 0, 1, 2, 3, 30 }.Select(i => Number.HpIndexNumber(1_234_567, i)));
        // Zero and negative numbers have length 0.
        Assert.Equal([0, 1, 2, 0, 10], new[] { 0, 9, 10, -3, int.MaxValue }.Select(Number.NumberLength));
        Assert.Equal((19, 3_000_000_000_000_000_000), (Number.NumberLength(long.MaxValue), Number.MakeNPositionNumber(0L, 19, 3)));
        Assert.Equal(("0A", "07", "7", "007"), (Number.HexInts[10], Number.TimeInts[7], Number.FirstHPInts[7], Number.HPInts[7]));
        Assert.Equal(
            (256, 100, 1000, 1000), (Number.HexInts.Length, Number.TimeInts.Length, Number.FirstHPInts.Length, Number.HPInts.Length));
        // The lower limit 10 is above the upper limit 0, and the lower one wins; Math.Clamp would
        // throw.
        Assert.Equal((10, 81), (KZ.Math.F.Clamp(5, 10, 0), Number.Pow(3, 4)));
    }
}
