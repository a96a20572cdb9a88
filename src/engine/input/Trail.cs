using System.Numerics;

namespace Engine;

/// One finger, or the mouse, from its first press on. What comes faster than the frames waits here for its turn.
sealed class Trail
{
    internal int Id { get; set; }
    internal Queue<Signal> Signals { get; } = [];
    internal Vector2 Position { get; private set; }
    internal Phase Phase { get; private set; }
    internal bool WentDown { get; private set; }
    internal bool WentUp { get; private set; }

    /// It did not leave by itself.
    internal bool Cancelled { get; private set; }
    internal bool Held { get; private set; }
    internal Vector2 ReleasedAt { get; private set; }

    /// Units a second when it left. It comes from the times of the signals, so it does not depend on the frames.
    internal Vector2 SpeedAtRelease { get; private set; }

    internal bool Over => !Held && Signals.Count == 0;

    /// More than anybody presses during a long frame.
    const int MostPresses = 20;

    /// Where clicks come faster than frames, as from a program that clicks, all those before would hold up the newest one for minutes.
    internal void Add(Signal signal)
    {
        if (signal.Act == Act.Press)
        {
            var waiting = 0;
            foreach (var other in Signals)
                if (other.Act == Act.Press) waiting++;
            if (waiting >= MostPresses) Signals.Clear();
        }
        Signals.Enqueue(signal);
    }

    /// Takes what fits into one frame: a press ends it, so that its release is seen in the next.
    internal void Advance()
    {
        WentDown = WentUp = false;
        Phase = Phase.Stationary;
        while (!WentDown && Signals.TryPeek(out var next))
        {
            // A finger that goes down again is a new touch, so its end is shown first. The mouse may do both at once.
            if (WentUp && Id != Input.Mouse) return;
            if (next.Act == Act.Press && Held)
            {
                // The release got lost, as it can while the window is hidden.
                Leave(Phase.Cancelled);
                continue;
            }
            Signals.Dequeue();
            switch (next.Act)
            {
                case Act.Press:
                    WentDown = Held = true;
                    Phase = Phase.Began;
                    Position = next.At;
                    _speed = default;
                    _measured = next;
                    break;
                case Act.Move:
                    Phase = Phase.Moved;
                    Position = next.At;
                    Measure(next);
                    break;
                case Act.Release:
                    Position = next.At;
                    // Lifting a finger takes a moment; one that rests for longer leaves without speed.
                    if (next.At != _measured.At || next.Time - _measured.Time > Lifting) Measure(next);
                    Leave(Phase.Ended);
                    SpeedAtRelease = _speed;
                    break;
                case Act.Cancel: Leave(Phase.Cancelled); break;
            }
        }
    }

    void Leave(Phase phase)
    {
        Phase = phase;
        WentUp = true;
        Held = false;
        Cancelled = phase == Phase.Cancelled;
        ReleasedAt = Position;
        SpeedAtRelease = default;
    }

    const double Lifting = .04, Memory = .025;

    Vector2 _speed;
    Signal _measured;

    /// What the finger did in the last few hundredths of a second counts most.
    void Measure(Signal signal)
    {
        var time = signal.Time - _measured.Time;
        if (time <= 0) return;
        _speed = Vector2.Lerp((signal.At - _measured.At) / (float)time, _speed, (float)Math.Exp(-time / Memory));
        _measured = signal;
    }
}
