using System.Diagnostics;
using Engine.Native;

namespace Bench;

/// The slowest frame while new pictures fill page after page, as at the first opening of windows, in the round that other programs disturbed least.
static class PageFigures
{
    const int Side = 500, Frames = 16 * Pages.Most, WarmUp = 5, Rounds = 3;

    internal static void Print() => Console.WriteLine($"new_page_ms={Enumerable.Range(0, Rounds).Min(_ => Slowest()):0.0}");

    static double Slowest()
    {
        using var window = DesktopWindow.Open("bench", offscreen: true);
        Loop.Start(window);
        var pixels = new Pixels(Side, Side);
        Array.Fill(pixels.Data, 0xFF80C0FF);
        double slowest = 0;
        for (var i = 0; i < Frames; i++)
        {
            var screen = Column([ Image(Pictures.ToSprite(pixels)).Square(Side) ]).OnCanvas();
            Scenes.Active.Add(screen.Object);
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(TimeSpan.FromSeconds(1 / 45d));
            window.Show();
            if (i >= WarmUp) slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            screen.Object.Destroy();
        }
        return slowest;
    }
}
