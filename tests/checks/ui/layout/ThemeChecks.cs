/*
 * Checks that text can be read on the frames of the theme, by the contrast ratio between a text
 * colour and the colour behind it. Frames collects the frames by reflection for the first test.
 * The second test takes single colours, checks their darkened form by calculation, then draws a
 * label and looks for the expected colour among the vertices. Contrast and its local functions do
 * the calculation for both.
 */
using System.Reflection;
using Engine.Native;
using Wandlight.Layout;
using Xunit;

namespace Checks.Screens;

public class ThemeChecks
{
    /// All frames with their names, including those of buttons and rarities.
    static IEnumerable<(string Name, Frame Frame)> Frames()
    {
        // Reflection includes new fields without a change here. The cast fails if a public static
        // field has another type, whereas fields of Looks that are no ButtonLook are skipped.
        foreach (var field in typeof(Frames).GetFields(BindingFlags.Public | BindingFlags.Static))
            yield return (field.Name, (Frame)field.GetValue(null)!);
        foreach (var field in typeof(Rarity).GetFields(BindingFlags.Public | BindingFlags.Static))
            yield return (field.Name, ((Rarity)field.GetValue(null)!).Tag);
        foreach (var field in typeof(Looks).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (field.GetValue(null) is ButtonLook look)
                foreach (var (state, frame) in new[] { ("up", look.Normal), ("chosen", look.Selected), ("off", look.Disabled) })
                    yield return ($"{field.Name} {state}", frame);
    }

    [Fact]
    public void Text_has_enough_contrast_on_every_frame()
    {
        // The background is the colour halfway between top and bottom. Invisible frames and those
        // without a text colour are left out.
        var unreadable = Frames().Where(f => f.Frame is { Visible: true, TextColour: not null })
            .Select(f => (f.Name, Contrast: Contrast(f.Frame.TextColour!.Value, Colour.Mix(f.Frame.Top, f.Frame.Bottom, .5f))))
            .Where(f => f.Contrast < 4.5).Select(f => $"{f.Name} {f.Contrast:0.0}");
        Assert.Equal([], unreadable);
    }

    /// The game's texts contain colours that were chosen for dark windows.
    [Theory]
    [InlineData("#F8E9A0")]
    [InlineData("#FFB3BD")]
    [InlineData("#E0DD00")]
    [InlineData("#FFC200")]
    [InlineData("#6DD0F7")]
    [InlineData("#D25934")]
    [InlineData("#00FF00")]
    [InlineData("#FFFFFF")]
    public void Coloured_text_is_readable_on_light_frames_and_unchanged_on_dark_ones(string hex)
    {
        var original = Colour.Hex(hex);
        // The upper limit keeps the colour from simply becoming almost black.
        Assert.InRange(Contrast(original.DarkenForWhite(), Colour.Mix(Colours.Paper, Colours.PaperLow, .5f)), 4.5, 8);

        using var window = DesktopWindow.Open("Words", offscreen: true);
        // The full names are needed because the method Frames hides the class here.
        Assert.True(Draws(original.DarkenForWhite(), Wandlight.Layout.Frames.Card) && Draws(original, Wandlight.Layout.Frames.Window));

        // The text is written with the colour from hex in both cases. The parameter is the colour
        // that must arrive in the vertices.
        bool Draws(Colour colour, Frame frame)
        {
            Loop.Start(window);
            Headless.Show(Build.Panel(frame, [Build.Label(Text.Verbatim($"<color={hex}>7</color>"))]));
            Headless.Run(2);
            var packed = colour.Packed(1);
            return View.Quads.Vertices.ToArray().Any(corner => corner.Colour == packed);
        }
    }

    /// Returns the contrast ratio: from 1 for equal colours to 21 for black on white.
    static double Contrast(Colour a, Colour b)
    {
        double one = Luminance(a) + .05, other = Luminance(b) + .05;
        // The lighter colour is divided by the darker one, so the order of the arguments does not
        // matter. White and black give 1.05 / .05 = 21.
        return Math.Max(one, other) / Math.Min(one, other);

        static double Luminance(Colour c) => .2126 * Linear(c.Red) + .7152 * Linear(c.Green) + .0722 * Linear(c.Blue);
        static double Linear(byte part)
        {
            var share = part / 255d;
            return share <= .04045 ? share / 12.92 : Math.Pow((share + .055) / 1.055, 2.4);
        }
    }
}
