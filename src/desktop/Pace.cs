using System.Diagnostics;
using Engine;

namespace Wandlight;

/// When frames begin, and how much time each of them gets. A faster game has more frames, not longer ones:
/// the battle counts on short steps.
sealed class Pace(double speed)
{
    const double FastStep = 1 / 45d, LongestFastStep = .04, PictureStep = 1 / 60d;

    readonly Stopwatch _watch = Stopwatch.StartNew();
    TimeSpan _last, _due, _shown;

    /// The time since the last frame, as the game sees it.
    internal TimeSpan Step()
    {
        if (double.IsInfinity(speed)) return TimeSpan.FromSeconds(FastStep);
        var now = _watch.Elapsed;
        var step = (now - _last) * speed;
        _last = now;
        return speed > 1 && step.TotalSeconds > LongestFastStep ? TimeSpan.FromSeconds(LongestFastStep) : step;
    }

    /// Where frames come as fast as they can, as while the game starts, bringing each of them to the screen would take longer than all the
    /// rest.
    internal void Show(Action show)
    {
        if (Clock.TargetFrameRate <= 0 && (_watch.Elapsed - _shown).TotalSeconds < PictureStep) return;
        show();
        _shown = _watch.Elapsed;
    }

    /// Sleeps until the next frame is due. A late frame does not delay those after it, but a pause is not made up for.
    internal void Rest()
    {
        if (double.IsInfinity(speed) || Clock.TargetFrameRate <= 0) return;
        var frame = TimeSpan.FromSeconds(1 / (Clock.TargetFrameRate * Math.Max(1, speed)));
        var now = _watch.Elapsed;
        _due += frame;
        if (_due > now) Thread.Sleep(_due - now);
        else if (now - _due > frame) _due = now;
    }
}
