using System.Numerics;
using Engine;
using Xunit;

namespace Checks;

public class ValueTypeChecks
{
    [Theory]
    [InlineData(-1, 0), InlineData(.5f, .5f), InlineData(1.3f, 1)]
    public void A_blend_never_leaves_its_ends(float share, float reached)
    {
        Vector3 from = new(1, 2, 3), to = new(5, -6, 3.1f);
        Assert.Equal(from + (to - from) * reached, Blend.Mix(from, to, share));
        Assert.Equal(10 + 20 * reached, Blend.Mix(10, 30, share));
        Assert.Equal(Colour.Mix(Colour.Black, Colour.White, reached), Colour.Mix(Colour.Black, Colour.White, share));
    }
}
