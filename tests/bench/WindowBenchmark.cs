using Engine.Native;
using Gallery;
using MainUI;

namespace Bench;

/// Measures the slowest frame while a window opens: the first time, when none of its pictures are drawn yet, and later. Prints the worst
/// window.
static class WindowBenchmark
{
    const int WarmUp = 40, MaxFramesToOpen = 60, FramesAfterOpening = 30, Rounds = 3;

    /// Milliseconds. Slower windows are measured again, because other programs may have caused the delay.
    const double SuspiciousMilliseconds = 8;

    internal static void Run()
    {
        TrialFolder.Use();
        Foreground.OpensLater = true;
        // One scene for each window is enough, because its other states look similar.
        var windows = TestScenes.Names.Where(static name => !name.EndsWith("-kr")).GroupBy(TestScenes.WindowOf);
        var scenes = windows.Where(static window => window.Key is not null)
            .Select(static window => window.Contains(window.Key) ? window.Key! : window.Last());
        var times = scenes.Select(Measure).ToArray();
        Foreground.OpensLater = false;
        var lists = Enum.GetValues<MenuType>().Select(static list => (List: list, Time: Open(list)))
            .OrderByDescending(static item => item.Time).ToArray();
        Console.WriteLine($"list_first_ms={lists[0].Time:0.0}");
        Console.Error.WriteLine($"lists: {string.Join(", ", lists.Select(static item => $"{item.List} {item.Time:0.0}"))}");
        PrintSlowest("first", static times => times.First);
        PrintSlowest("again", static times => times.Again);

        void PrintSlowest(string name, Func<(string Scene, double First, double Again), double> time)
        {
            var slowest = times.OrderByDescending(time).ToArray();
            Console.WriteLine($"window_{name}_ms={time(slowest[0]):0.0}");
            Console.Error.WriteLine($"{name}: {string.Join(", ", slowest.Select(item => $"{item.Scene} {time(item):0.0}"))}");
        }
    }

    static (string Scene, double First, double Again) Measure(string scene)
    {
        double first = double.MaxValue, again = double.MaxValue;
        for (var round = 0; round < Rounds && first > SuspiciousMilliseconds; round++)
        {
            using var screen = LoadScene(scene);
            first = Math.Min(first, Open(scene, FramesAfterOpening));
            again = Math.Min(again, Open(scene, 5));
        }
        return (scene, first, again);
    }

    /// Returns the slowest frame while a list of the menu opens.
    static double Open(MenuType list)
    {
        var first = double.MaxValue;
        for (var round = 0; round < Rounds && first > SuspiciousMilliseconds; round++)
        {
            using var screen = LoadScene("MainUIScene");
            Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)list, true));
            first = Math.Min(first, Frames.Run(FramesAfterOpening));
        }
        return first;
    }

    /// Loads a scene with new atlas pages.
    static DesktopWindow LoadScene(string scene)
    {
        var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        TestScenes.Load(scene);
        for (var i = 0; i < WarmUp; i++) Loop.RunFrame(Frames.Step);
        // In the game, the garbage from loading was collected long ago.
        GC.Collect();
        screen.RunIdleWork();
        return screen;
    }

    static double Open(string scene, int framesAfterOpening)
    {
        var worst = 0d;
        Foreground.Open();
        for (var i = 0; TestScenes.FindMissingWindow(scene) is { } window; i++)
        {
            if (i > MaxFramesToOpen) throw new InvalidOperationException($"{window} does not open.");
            worst = Math.Max(worst, Frames.Run());
        }
        worst = Math.Max(worst, Frames.Run(framesAfterOpening));
        Api.Popup.Close();
        for (var i = 0; i < 10; i++) Loop.RunFrame(Frames.Step);
        return worst;
    }
}
