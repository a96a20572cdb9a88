using System.Numerics;

namespace Engine;

/// The input of one finger or the mouse. Events that arrive faster than the frames wait here.
sealed class Trail
{
    internal int Id { get; set; }
    internal Queue<InputEvent> Events { get; } = [];
    internal Vector2 Position { get; private set; }
    internal Phase Phase { get; private set; }
    internal bool WentDown { get; private set; }
    internal bool WentUp { get; private set; }

    /// True if the touch was interrupted instead of released.
    internal bool Cancelled { get; private set; }
    internal bool Held { get; private set; }
    internal Vector2 ReleasedAt { get; private set; }

    /// Units per second. It is based on the times of the events, so the frame rate does not matter.
    internal Vector2 SpeedAtRelease { get; private set; }

    internal bool Over => !Held && Events.Count == 0;

    /// No player presses this often during a frame.
    const int MaxPresses = 20;

    /// If a program clicks faster than the frames, old clicks are dropped. Otherwise the latest one would be delayed by minutes.
    internal void Add(InputEvent input)
    {
        if (input.Kind == InputEventKind.Press)
        {
            var waiting = 0;
            foreach (var other in Events)
                if (other.Kind == InputEventKind.Press) waiting++;
            if (waiting >= MaxPresses) Events.Clear();
        }
        Events.Enqueue(input);
    }

    /// Handles the events of one frame. A press is the last of them, so that its release is seen in the next frame.
    internal void Advance()
    {
        WentDown = WentUp = false;
        Phase = Phase.Stationary;
        while (!WentDown && Events.TryPeek(out var next))
        {
            // If a finger is pressed again, the end of the old touch is reported first. The mouse can be released and pressed in the same
            // frame.
            if (WentUp && Id != Input.Mouse) return;
            if (next.Kind == InputEventKind.Press && Held)
            {
                // The release got lost, as it can while the window is hidden.
                End(Phase.Cancelled);
                continue;
            }
            Events.Dequeue();
            switch (next.Kind)
            {
                case InputEventKind.Press:
                    WentDown = Held = true;
                    Phase = Phase.Began;
                    Position = next.At;
                    _speed = default;
                    _measured = next;
                    break;
                case InputEventKind.Move:
                    Phase = Phase.Moved;
                    Position = next.At;
                    Measure(next);
                    break;
                case InputEventKind.Release:
                    Position = next.At;
                    // Lifting a finger takes a moment. If it did not move for longer than that, its speed is 0.
                    if (next.At != _measured.At || next.Time - _measured.Time > LiftTime) Measure(next);
                    End(Phase.Ended);
                    SpeedAtRelease = _speed;
                    break;
                case InputEventKind.Cancel: End(Phase.Cancelled); break;
            }
        }
    }

    void End(Phase phase)
    {
        Phase = phase;
        WentUp = true;
        Held = false;
        Cancelled = phase == Phase.Cancelled;
        ReleasedAt = Position;
        SpeedAtRelease = default;
    }

    const double LiftTime = .04, AveragingTime = .025;

    Vector2 _speed;
    InputEvent _measured;

    /// Updates the average speed. The last few hundredths of a second count most.
    void Measure(InputEvent input)
    {
        var time = input.Time - _measured.Time;
        if (time <= 0) return;
        _speed = Vector2.Lerp((input.At - _measured.At) / (float)time, _speed, (float)Math.Exp(-time / AveragingTime));
        _measured = input;
    }
}
