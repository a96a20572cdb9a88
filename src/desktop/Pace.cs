using System.Diagnostics;
using Engine;

namespace Wandlight;

/// Decides when frames begin, and how much game time they take. A faster game has more frames, not longer ones, because the battle needs
/// short steps.
sealed class Pace(double speed)
{
    const double FastStep = 1 / 45d, MaxFastStep = .04, PictureStep = 1 / 60d;

    readonly Stopwatch _watch = Stopwatch.StartNew();
    TimeSpan _last, _due, _shown;

    /// Returns the length of the next frame: the real time since the last one, multiplied by the speed.
    internal TimeSpan Step()
    {
        if (double.IsInfinity(speed)) return TimeSpan.FromSeconds(FastStep);
        var now = _watch.Elapsed;
        var step = (now - _last) * speed;
        _last = now;
        return speed > 1 && step.TotalSeconds > MaxFastStep ? TimeSpan.FromSeconds(MaxFastStep) : step;
    }

    /// Shows the frame. Without a frame limit, as during the start, this is skipped for most frames, because it takes longer than the frame
    /// itself.
    internal void Show(Action show)
    {
        if (Clock.TargetFrameRate <= 0 && (_watch.Elapsed - _shown).TotalSeconds < PictureStep) return;
        show();
        _shown = _watch.Elapsed;
    }

    /// Sleeps until the next frame is due. A late frame does not delay those after it, but the time of a longer pause is not made up.
    internal void WaitForNextFrame()
    {
        if (double.IsInfinity(speed) || Clock.TargetFrameRate <= 0) return;
        var frame = TimeSpan.FromSeconds(1 / (Clock.TargetFrameRate * Math.Max(1, speed)));
        var now = _watch.Elapsed;
        _due += frame;
        if (_due > now) Thread.Sleep(_due - now);
        else if (now - _due > frame) _due = now;
    }
}
