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
            if (next.Act is Act.Release or Act.Cancel) ReleasedAt = Position;
            switch (next.Act)
            {
                case Act.Press: (WentDown, Held, Phase) = (true, true, Phase.Began); break;
                case Act.Move: Phase = Phase.Moved; break;
                case Act.Release: (WentUp, Held, Phase) = (true, false, Phase.Ended); break;
                case Act.Cancel: (WentUp, Held, Phase) = (true, false, Phase.Cancelled); break;
            }
        }
    }
}
