/*
 * Checks that Colour.Mix treats a share below 0 as 0 and one above 1 as 1.
 */
using Xunit;

namespace Checks;

public class ValueTypeChecks
{
    [Theory]
    [InlineData(-1, 0), InlineData(.5f, .5f), InlineData(1.3f, 1)]
    public void Colour_Mix_clamps_the_share(float share, float reached) =>
        Assert.Equal(Colour.Mix(Colour.Black, Colour.White, reached), Colour.Mix(Colour.Black, Colour.White, share));
}
