/*
 * Checks that Viewport fits the screen of 630 by 1120 units into a window and centres it: at 1440
 * by 1280 it is 720 pixels wide, which leaves 360 on the left.
 */
using System.Numerics;
using Engine.Native;
using Xunit;

namespace Checks.Native;

public class ViewportChecks
{
    [Theory]
    [InlineData(720, 1280, 0, 0), InlineData(1440, 1280, 360, 0), InlineData(630, 2000, 0, 440)]
    public void The_screen_is_centred_in_a_window_of_any_shape(int width, int height, int left, int top)
    {
        var viewport = Viewport.In(width, height);
        Assert.Equal((left, top), (viewport.Left, viewport.Top));
        Assert.Equal(new Vector2(315, 560), viewport.ToScreen(width / 2f, height / 2f));
        // Screen y grows upwards, so the upper left corner has y 1120.
        Assert.Equal(new Vector2(0, 1120), viewport.ToScreen(left, top));
    }
}
