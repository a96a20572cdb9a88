/*
 * Checks how numbers are shortened for display and how the values for blinking and bobbing run
 * over time. The constructor sets the language to US before each case, as the expected texts are
 * those of that language.
 */
using Dq.Game;
using Xunit;

namespace Checks;

public class GameValueChecks
{
    public GameValueChecks() => R.Lang.Reset(T.Option.SupportLanguge.US, false);

    /// <summary>
    /// Digits are cut off, not rounded: 999,999,999 gives 999,999K. Negative numbers stay whole.
    /// </summary>
    [Theory]
    [InlineData(0, "0")]
    [InlineData(999_999, "999,999")]
    [InlineData(1_234_567, "1,234K")]
    [InlineData(999_999_999, "999,999K")]
    [InlineData(1_234_567_890, "1,234M")]
    [InlineData(1_000_000_000_000, "1,000B")]
    [InlineData(1_999_999_999_999_999, "1,999T")]
    [InlineData(long.MaxValue, "9,223,372T")]
    [InlineData(-5_000_000, "-5,000,000")]
    public void Large_numbers_are_abbreviated(long number, string text) => Assert.Equal(text, F.GetGameValueString(number));

    /// Rows have room for seven digits.
    [Theory]
    [InlineData(0, "0"), InlineData(9_999_999, "9,999,999"), InlineData(12_345_678, "12,345K"), InlineData(2_893_372_293, "2,893M")]
    public void Amounts_with_more_than_seven_digits_are_abbreviated(long number, string text) =>
        Assert.Equal(text, Wandlight.Layout.Texts.Short(number).ToString());

    [Fact]
    public void Blinking_starts_at_its_lowest_value_and_bobbing_at_zero()
    {
        // Five steps of a quarter cover one period of 4. Rounding hides the float error near zero.
        Assert.Equal([-1, 0, 1, 0, -1], Enumerable.Range(0, 5).Select(quarter => MathF.Round(F.Alpha(quarter, 4, 1), 3)));
        Assert.Equal([0, 2, 0, -2, 0], Enumerable.Range(0, 5).Select(quarter => MathF.Round(F.Bounce(quarter, 4, 2), 3)));
    }
}
