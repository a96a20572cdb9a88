/*
 * Checks what is really drawn, by reading pixels back from an offscreen window. The tests pass a
 * drawing to OffscreenWindow.Draw, which restarts the engine, runs one frame and returns it; At
 * then looks up colours by position in screen units. The window is shared by the tests of this
 * class, so a test that changes its size has to restore it. The drawing stays on the screen after
 * Draw, and further frames call it again.
 */
using System.Numerics;
using Xunit;

namespace Checks.Native;

public class PictureChecks(OffscreenWindow offscreen) : IClassFixture<OffscreenWindow>
{
    static readonly Colour Red = new(200, 0, 0), Blue = new(0, 0, 200);

    sealed class Slope : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = Fill.Down(box.Top, box.Bottom, Colour.Black, Colour.White);
            painter.RoundedBox(box, 0);
        }
    }

    /// Returns the colour at a position in units.
    static (int Red, int Green, int Blue) At(Pixels picture, float x, float y)
    {
        // Units are scaled to pixels, so a test holds at any window size. Pixels keep red in the
        // lowest byte: Red, with 200, is 0xFF0000C8.
        var pixel = picture[(int)(x * picture.Width / Screen.Width), (int)(y * picture.Height / Screen.Height)];
        return ((int)(pixel & 255), (int)(pixel >> 8 & 255), (int)(pixel >> 16 & 255));
    }

    [Fact]
    public void Colours_cover_blend_and_add()
    {
        var picture = offscreen.Draw(static brush =>
        {
            brush.FillBox(new(0, 0, 300, 100), Red);
            // Half of blue over red leaves about 100 of each, and the range checked below allows
            // for rounding.
            brush.FillBox(new(100, 0, 100, 100), Blue.WithAlpha(.5f));
            brush.Additive = true;
            brush.FillBox(new(200, 0, 100, 100), Blue);
            // Additive stays in force until it is reset, so it is switched off again before the
            // drawing ends.
            brush.Additive = false;
        });
        Assert.Equal((200, 0, 0), At(picture, 50, 50));
        Assert.Equal((200, 0, 200), At(picture, 250, 50));
        Assert.Equal((0, 0, 0), At(picture, 350, 50));
        var (red, _, blue) = At(picture, 150, 50);
        Assert.InRange(red, 98, 102);
        Assert.InRange(blue, 98, 102);
    }

    [Fact]
    public void A_gradient_runs_evenly_and_a_tint_colours_it()
    {
        var picture = offscreen.Draw(static brush => new Slope().Draw(brush, new(0, 0, 100, 1000), Red));
        for (var y = 50; y < 1000; y += 100)
        {
            var (red, green, blue) = At(picture, 50, y);
            // The gradient rises from 0 to 1 over 1000 units and the tint scales it to 200, so red
            // is y / 5: 10 at y 50, 190 at y 950.
            Assert.InRange(red, y / 5 - 2, y / 5 + 2);
            Assert.Equal((0, 0), (green, blue));
        }
    }

    /// Only the lower corners of a clip area are round.
    [Fact]
    public void A_clip_area_clips_its_content()
    {
        // The area reaches from 100 to 400 with a radius of 80, so the lower left corner is an arc
        // around (180, 320). The point (130, 370) is about 71 away from there and inside; (110,
        // 390) is about 99 away and outside.
        var picture = offscreen.Draw(static brush => brush.FillBox(Screen.Box, Colour.White), new(new(100, 100, 300, 300), 80));
        (int, int)[] inside = [(102, 102), (398, 102), (250, 398), (130, 370), (370, 370)];
        (int, int)[] outside = [(98, 250), (402, 250), (250, 98), (250, 402), (110, 390), (390, 390)];
        Assert.All(inside, at => Assert.Equal((255, 255, 255), At(picture, at.Item1, at.Item2)));
        Assert.All(outside, at => Assert.Equal((0, 0, 0), At(picture, at.Item1, at.Item2)));
    }

    [Fact]
    public void Pictures_keep_their_pixels_while_pages_are_added()
    {
        const int side = 900;
        // The number of the picture goes into the red byte above a full alpha: 10 for the first,
        // 200 for the last, so a mixed-up picture shows as a wrong colour.
        Sprite[] sprites = [.. Enumerable.Range(1, 20).Select(i => Pictures.ToSprite(Filled(side, 0xFF000000 | (uint)i * 10)))];
        // Each frame adds one more picture, so the first ones have to stay intact while pages are added.
        var count = 0;
        offscreen.Draw(brush =>
        {
            count++;
            for (var i = 0; i < Math.Min(count, sprites.Length); i++) sprites[i].Draw(brush, new(0, i * 50, side, 50), Colour.White);
        });
        // Draw has already run one frame, so count ends at 21 and the limit on the array length is
        // needed. By then all 20 strips are drawn, each 50 units high.
        Headless.Run(sprites.Length);
        var picture = offscreen.Window.LastFrame;
        Assert.Equal(sprites.Select((_, i) => ((i + 1) * 10, 0, 0)), sprites.Select((_, i) => At(picture, 300, i * 50 + 25)));
    }

    static Pixels Filled(int side, uint colour)
    {
        var pixels = new Pixels(side, side);
        pixels.Data.AsSpan().Fill(colour);
        return pixels;
    }

    [Theory]
    [InlineData("Wandlight"), InlineData("전설의 검"), InlineData("伝説の剣")]
    public void Letters_lie_inside_their_outline(string words)
    {
        var style = new TextStyle(new Font(new("fonts/rounded.ttf"), new("fonts/hangul.ttf")), 80, Colour.White, Red, 6);
        var text = new TextLayout();
        var picture = offscreen.Draw(brush =>
        {
            text.Set(words, style);
            text.Draw(brush, new(0, 0, Screen.Width, 200), .5f);
        });
        // Only pixels of exactly the two colours are counted; the smoothed edges between them have
        // other values. The lower limits would catch missing letters or a missing outline.
        int white = picture.Data.Count(static p => p == 0xFFFFFFFF), red = picture.Data.Count(static p => p == 0xFF0000C8);
        Assert.InRange(white, 3000, 60_000);
        Assert.InRange(red, 3000, 60_000);
        for (var y = 0; y < picture.Height; y++)
        {
            // The outline comes first from both sides.
            var row = picture.Data.AsSpan(y * picture.Width, picture.Width);
            // If a row had white but no red, IndexOf would return -1 and pass the first
            // comparison, but LastIndexOf would return -1 too and fail the second.
            if (row.Contains(0xFFFFFFFF))
                Assert.True(row.IndexOf(0xFF0000C8) < row.IndexOf(0xFFFFFFFF) && row.LastIndexOf(0xFF0000C8) > row.LastIndexOf(0xFFFFFFFF));
        }
    }

    /// This holds even if another line of the text needs the full width.
    [Fact]
    public void A_broken_text_has_lines_of_about_the_same_length()
    {
        var style = new TextStyle(new Font(new Font.File("fonts/rounded.ttf")), 48, Colour.White);
        var text = new TextLayout();
        var room = 0f;
        var picture = offscreen.Draw(brush =>
        {
            text.Set("mm mm mm mm", style);
            // The width of four words becomes the limit, so the first line, with five words, has
            // to break, while the last one just fits.
            room = text.Size.X;
            text.Set("mm mm mm mm mm\nmm mm mm mm", style, room);
            text.Draw(brush, new(0, 0, Screen.Width, 3 * style.LineHeight), 0);
        });
        // The second of the three lines.
        var y = (int)(style.LineHeight * 1.55f * picture.Height / Screen.Height);
        var end = Enumerable.Range(0, picture.Width).Last(x => picture[x, y] == 0xFFFFFFFF) * Screen.Width / picture.Width;
        // Filling the first line with four words would leave one, ending at about a fifth of the
        // room. An even break puts two words here, which end near the half.
        Assert.InRange(end, room * .4f, room * .6f);
    }

    [Fact]
    public void A_missing_font_is_logged_and_shows_a_box_for_each_letter()
    {
        var style = new TextStyle(new Font(new Font.File("fonts/none.ttf")), 100);
        var text = new TextLayout();
        var picture = offscreen.Draw(brush =>
        {
            text.Set("a b", style);
            text.Draw(brush, new(0, 0, Screen.Width, 200), 0);
        });
        Assert.Contains("fonts/none.ttf", Assert.Single(Headless.Errors));
        // The middle line crosses both sides of two boxes, and nothing between them.
        bool IsBlack(int x) => picture[x, picture.Height / 11] == 0xFF000000;
        // A side is counted where black changes to another colour, so its thickness does not
        // matter. The count begins at 1 because it looks at the pixel before.
        Assert.Equal(4, Enumerable.Range(1, picture.Width - 1).Count(x => !IsBlack(x) && IsBlack(x - 1)));
    }

    /// A maximised window on a large display needs shapes larger than a page.
    [Theory]
    [InlineData(1800, 3200), InlineData(401, 713)]
    public void A_resized_window_shows_the_same_picture(int width, int height)
    {
        var before = offscreen.Draw(Fill);
        offscreen.Window.Resize(width, height);
        try
        {
            // The new size arrives as a window event, so it has to be read before the next
            // drawing, and again after the size is restored.
            offscreen.Window.ReadEvents();
            var after = offscreen.Draw(Fill);
            Assert.Equal((width, height), (after.Width, after.Height));
            foreach (var (x, y) in new[] { (10f, 10f), (315, 560), (620, 1110) })
            {
                var (red, _, blue) = At(before, x, y);
                var (newRed, _, newBlue) = At(after, x, y);
                Assert.InRange(Vector2.Distance(new(red, blue), new(newRed, newBlue)), 0, 3);
            }
        }
        finally
        {
            offscreen.Window.Resize(720, 1280);
            offscreen.Window.ReadEvents();
        }

        static void Fill(Brush brush) => new Slope().Draw(brush, Screen.Box, Colour.White);
    }
}
