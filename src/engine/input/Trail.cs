using System.Numerics;

namespace Engine;

/// One finger, or the mouse, from its first press on. What comes faster than the frames waits here for its turn.
sealed class Trail(int id)
{
    internal int Id => id;
    internal Queue<Signal> Signals { get; } = [];
    internal Vector2 Position { get; private set; }
    internal Phase Phase { get; private set; }
    internal bool WentDown { get; private set; }
    internal bool WentUp { get; private set; }
    internal bool Held { get; private set; }
    internal Vector2 ReleasedAt { get; private set; }

    /// Units a second when it left. It comes from the times of the signals, so it does not depend on the frames.
    internal Vector2 SpeedAtRelease { get; private set; }

    internal bool Over => !Held && Signals.Count == 0;

    /// Takes what fits into one frame: a press ends it, so that its release is seen in the next.
    internal void Advance()
    {
        (WentDown, WentUp, Phase) = (false, false, Phase.Stationary);
        while (!WentDown && Signals.TryPeek(out var next))
        {
            // A finger that goes down again is a new touch, so its end is shown first. The mouse may do both at once.
            if (WentUp && id != Input.Mouse) return;
            Signals.Dequeue();
            if (next.Act != Act.Cancel) Position = next.At;
            Measure(next);
            if (next.Act is Act.Release or Act.Cancel) (ReleasedAt, SpeedAtRelease) = (Position, _speed);
            switch (next.Act)
            {
                case Act.Press: (WentDown, Held, Phase) = (true, true, Phase.Began); break;
                case Act.Move: Phase = Phase.Moved; break;
                case Act.Release: (WentUp, Held, Phase) = (true, false, Phase.Ended); break;
                case Act.Cancel: (WentUp, Held, Phase) = (true, false, Phase.Cancelled); break;
            }
        }
    }

    /// The last few hundredths of a second count most; a finger that rests before it leaves has no speed.
    void Measure(Signal signal)
    {
        const double memory = .025;
        var time = signal.Time - _measured.Time;
        if (signal.Act == Act.Press) _speed = default;
        else if (time > 0) _speed = Vector2.Lerp((Position - _measured.Place) / (float)time, _speed, (float)Math.Exp(-time / memory));
        else return;
        _measured = (signal.Time, Position);
    }

    Vector2 _speed;
    (double Time, Vector2 Place) _measured;
}
