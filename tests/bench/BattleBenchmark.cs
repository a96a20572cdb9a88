using System.Diagnostics;
using Engine.Native;
using Gallery;

namespace Bench;

/// Measures the main thread in a battle with forty guardians, damage numbers and a moving list, and how long a window takes to open. The
/// only memory that is allocated is for pictures of new enemies.
static class BattleBenchmark
{
    const int WarmUp = 600, FramesPerHit = 9;

    internal static void Run()
    {
        TrialFolder.Use();
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        TestScenes.Load("fight-crowd");
        for (var i = 0; i < WarmUp; i++) RunFrame();
        var list = Scenes.GetAll<MainUI.MenuPanel>()[0].Object.GetAll<Scroll>()[0];

        void FightFrame(int number)
        {
            list.Offset = (MathF.Sin(number * .02f) + 1) / 2 * list.MaxOffset;
            if (number % FramesPerHit == 0) Gallery.Fight.Hit(critical: number % 2 == 0);
            RunFrame();
        }

        for (var i = 0; i < WarmUp; i++) FightFrame(i);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var time = SceneBenchmark.MeasureFastest(FightFrame);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Console.WriteLine($"battle_microseconds={time:0.0}");
        Console.WriteLine($"battle_bytes={bytes / SceneBenchmark.AllFrames}");
        Console.WriteLine($"window_first_milliseconds={MeasureOpening():0.0}");
        Console.WriteLine($"window_again_milliseconds={MeasureOpening():0.0}");
    }

    static void RunFrame() => Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));

    /// Returns the milliseconds from the request to the frame that shows the window.
    static double MeasureOpening()
    {
        var start = Stopwatch.GetTimestamp();
        var window = Scenes.GetAll<ForemostUI.GoldStorageUpgradeWindow>(includeHidden: true) is [var old] ? old : CreateWindow();
        window.Shown = true;
        Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(true, E.WindowType.GoldStorageUpgradeWindow));
        while (View.Find(window.Object.Name) is null) RunFrame();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(false, E.WindowType.GoldStorageUpgradeWindow));
        for (var i = 0; i < 9; i++) RunFrame();
        return time;
    }

    static ForemostUI.GoldStorageUpgradeWindow CreateWindow()
    {
        var window = new ForemostUI.GoldStorageUpgradeWindow();
        TestScene.Open(window);
        return window;
    }
}
