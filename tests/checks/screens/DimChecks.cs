/*
 * Draws a card and two dialogs into an offscreen window, and compares the colour of one pixel
 * while 0, 1, 2, 1 and 0 dialogs are open. A second dialog must not make the background darker
 * than the first one does.
 */
using Engine.Native;
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;

namespace Checks.Screens;

public sealed class DimChecks
{
    /// As the popups of the game stand: on one canvas, each over the one before.
    [Fact]
    public void Windows_over_each_other_darken_the_game_once()
    {
        using var screen = DesktopWindow.Open("checks", offscreen: true);
        Headless.Begin();
        Loop.Start(screen, Headless.Start);
        Headless.Show(Layers([ Wandlight.Layout.Parts.Card([ Space() ]) ]));
        Layers[] windows = [.. Enumerable.Range(0, 2).Select(_ => Wandlight.Layout.Parts.Dialog([ Space() ]).Hidden())];
        Headless.Show(Layers([ .. windows ]), order: 10_000);
        int[] open = [0, 1, 2, 1, 0];
        var colours = open.Select(count =>
        {
            // Opens the first count windows and closes the others. The game then runs for two
            // frames before the pixel is read from the last one.
            for (var i = 0; i < windows.Length; i++) windows[i].Shown = i < count;
            Headless.Run(2);
            return screen.LastFrame[screen.LastFrame.Width / 2, 99];
        }).ToArray();
        // The ToArray above has already drawn and read all frames. Without it, Select would wait
        // until the comparison, after the loop has left this window.
        Loop.Start(Platform.None);
        var (bright, dim) = (colours[0], colours[1]);
        Assert.NotEqual(bright, dim);
        Assert.Equal([bright, dim, dim, dim, bright], colours);
    }
}
