using System.Numerics;
using Engine.Native;
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;
using static Wandlight.Layout.Parts;

namespace Checks.Screens;

public sealed class DimChecks
{
    /// The windows are on one canvas, each above the last one. The expected string has a letter for each colour of the game beside them.
    [Fact]
    public void Several_windows_darken_the_game_only_once()
    {
        using var screen = DesktopWindow.Open("checks", offscreen: true);
        Headless.Begin();
        Loop.Start(screen, Headless.Start);
        Headless.Show(Layers([Card([Space()])]));
        Layers[] windows = [Dialog([Space()]), Dialog([Space()]), Reveal(default(Text), [Space()]), Dialog([Space()])];
        Headless.Show(Layers([.. windows]), order: 10_000);
        // This window is still opening.
        windows[1].Object.Scale = new Vector3(.5f);
        List<uint> colours = [];
        var seen = string.Concat(new[] { 0, 1, 2, 3, 4, 3, 2, 1, 0 }.Select(open =>
        {
            for (var i = 0; i < windows.Length; i++) windows[i].Shown = i < open;
            Headless.Run(2);
            var colour = screen.LastFrame[screen.LastFrame.Width / 2, 99];
            if (!colours.Contains(colour)) colours.Add(colour);
            return (char)('a' + colours.IndexOf(colour));
        }));
        Loop.Start(Platform.None);
        Assert.Equal("abbcdcbba", seen);
    }

    /// A lesson darkens the screen and ends, while a window below stays open.
    [Fact]
    public void The_game_does_not_become_brighter_when_a_lesson_ends_above_a_window()
    {
        using var screen = DesktopWindow.Open("checks", offscreen: true);
        Loop.Start(screen, Headless.Start);
        Headless.Show(Layers([Card([Space()])]));
        Headless.Show(Dialog([Space()]), order: 1);
        var lesson = new Dim(false);
        Headless.Show(lesson, order: 2);
        List<uint> seen = [];
        foreach (var (alpha, isHidden) in ((float, bool)[])[(1, false), (1, true), (1, false), (0, false), (1, false), (1, true)])
        {
            lesson.Alpha = alpha;
            lesson.Get<Canvas>()!.IsHidden = isHidden;
            Headless.Run();
            seen.Add(screen.LastFrame[screen.LastFrame.Width / 2, 99]);
        }
        Loop.Start(Platform.None);
        Assert.Single(seen.Distinct());
    }
}
