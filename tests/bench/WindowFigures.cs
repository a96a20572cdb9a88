using System.Diagnostics;
using Engine.Native;
using ForemostUI;
using Gallery;
using Window = E.WindowType;

namespace Bench;

/// The slowest frame between the wish for a window and the moment it stands there, the worst of all windows beside the road: when it is made, and later.
static class WindowFigures
{
    const int Settle = 150, Patience = 90;

    static readonly Window[] s_windows =
    [
        Window.SubContentsWindow, Window.MyInfoWindow, Window.RankingWindow, Window.UserDetailWindow, Window.RaidWindow, Window.RaidResultWindow, Window.ReprintListWindow, Window.ReprintWindow,
        Window.AdventureWindow, Window.ExplorationWindow, Window.MiniGameWindow, Window.MiniGameResultWindow,
        Window.OptionWindow, Window.InfomationWindow, Window.SelectLoginWindow, Window.LibraryWindow, Window.MissionsWindow,
    ];

    internal static void Print()
    {
        TrialFolder.Use();
        using var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        TestScenes.Load("MyInfoWindow-newcomer");
        Run(Settle);
        Close();
        foreach (var (name, what) in new[] { ("first", "made"), ("again", "opened") })
        {
            var times = s_windows.Select(static window => (Window: window, Time: Open(window))).OrderByDescending(static of => of.Time).ToArray();
            Console.WriteLine($"window_{name}_ms={times[0].Time:0.0}");
            Console.Error.WriteLine($"{what}: {string.Join(", ", times.Select(static of => $"{of.Window} {of.Time:0.0}"))}");
        }
    }

    static double Open(Window type)
    {
        Api.Popup.Open(type);
        var worst = 0d;
        for (var i = 0; i < Patience && !Scenes.GetAll<PopupWindow>().Any(window => window.Type == type && window.Object.Position == default); i++) worst = Math.Max(worst, Run(1));
        worst = Math.Max(worst, Run(2));
        Close();
        return worst;
    }

    static void Close()
    {
        Api.Popup.Close();
        Run(10);
    }

    /// The slowest of them, in milliseconds.
    static double Run(int frames)
    {
        var worst = 0d;
        for (var i = 0; i < frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            worst = Math.Max(worst, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Other threads have the rest of a frame.
            Thread.Sleep(15);
        }
        return worst;
    }
}
