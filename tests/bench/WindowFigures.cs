using System.Diagnostics;
using Engine.Native;
using Gallery;

namespace Bench;

/// The slowest frame from the wish for a window until it has stood there for a moment, the worst of all windows: the first time, when nothing of it has been drawn yet, and later.
static class WindowFigures
{
    const int Settle = 40, Patience = 60, Moment = 30;

    internal static void Print()
    {
        TrialFolder.Use();
        Foreground.Waits = true;
        string[] scenes = [.. TestScenes.Names.Where(static name => !name.EndsWith("-kr") && TestScenes.WindowOf(name) is not null)];
        // The other states of a window look much alike.
        var times = scenes.Where(name => name.Split('-') is [var window, ..] && (name == window || !scenes.Contains(window))).Select(Measure).ToArray();
        Foreground.Waits = false;
        Print("first", static times => times.First);
        Print("again", static times => times.Again);

        void Print(string name, Func<(string Scene, double First, double Again), double> time)
        {
            var slowest = times.OrderByDescending(time).ToArray();
            Console.WriteLine($"window_{name}_ms={time(slowest[0]):0.0}");
            Console.Error.WriteLine($"{name}: {string.Join(", ", slowest.Select(of => $"{of.Scene} {time(of):0.0}"))}");
        }
    }

    /// On pages of its own.
    static (string Scene, double First, double Again) Measure(string scene)
    {
        using var screen = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(screen);
        TestScenes.Load(scene);
        for (var i = 0; i < Settle; i++) Loop.RunFrame(Frames.Step);
        // What making the scene has left behind was swept up long ago.
        GC.Collect();
        return (scene, Open(scene), Open(scene));
    }

    static double Open(string scene)
    {
        var worst = 0d;
        Foreground.Open();
        for (var i = 0; TestScenes.Missing(scene) is { } window; i++)
        {
            if (i > Patience) throw new InvalidOperationException($"{window} does not open");
            worst = Math.Max(worst, Frames.Run());
        }
        worst = Math.Max(worst, Frames.Run(Moment));
        Api.Popup.Close();
        for (var i = 0; i < 10; i++) Loop.RunFrame(Frames.Step);
        return worst;
    }
}
