using System.Diagnostics;
using Engine.Native;

namespace Bench;

/// Runs frames at the speed of the real game, so that other threads can work between them.
static class Frames
{
    internal static readonly TimeSpan Step = TimeSpan.FromSeconds(1 / 60d);

    /// Returns the duration of the slowest frame in milliseconds.
    internal static double Run(int frames = 1, Action<int>? before = null)
    {
        var worst = 0d;
        for (var i = 0; i < frames; i++)
        {
            before?.Invoke(i);
            var start = Stopwatch.GetTimestamp();
            Loop.RunFrame(Step);
            var time = Stopwatch.GetElapsedTime(start);
            worst = Math.Max(worst, time.TotalMilliseconds);
            (Loop.Platform as DesktopWindow)?.RunIdleWork();
            if (Step > time) Thread.Sleep(Step - time);
        }
        return worst;
    }
}
