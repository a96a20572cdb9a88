using System.Diagnostics;
using Engine.Native;

namespace Bench;

/// Measures the slowest frame while new pictures fill one page after the other, as when windows are opened for the first time. Of each
/// frame, the fastest of several rounds counts, because other programs may disturb some of them.
static class PageBenchmark
{
    const int Side = 500, Frames = 16 * Pages.MaxCount, WarmUp = 5, Rounds = 5;

    internal static void Run()
    {
        double[][] rounds = [.. Enumerable.Range(0, Rounds).Select(_ => MeasureFrames())];
        Console.WriteLine($"new_page_ms={Enumerable.Range(WarmUp, Frames - WarmUp).Max(frame => rounds.Min(round => round[frame])):0.0}");
    }

    /// Returns the milliseconds of each frame.
    static double[] MeasureFrames()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        var pixels = new Pixels(Side, Side);
        Array.Fill(pixels.Data, 0xFF80C0FF);
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var screen = Column([Image(Pictures.ToSprite(pixels)).Square(Side)]).OnCanvas();
            Scenes.Active.Add(screen.Object);
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            window.Show();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            screen.Object.Destroy();
        }
        return times;
    }
}
