namespace Engine;

/// A short animation. It belongs to a state of an animator, or plays on its own.
public sealed class Clip(params Track[] tracks) : IPending, IMover
{
    float _at;
    int _rounds;

    public float Length { get; } = tracks.Length > 0 ? tracks.Max(static t => t.Length) : 0;

    /// True until the first frame of the clip is shown.
    internal bool IsRewound { get; private set; } = true;

    internal bool Loops { get; set; }

    /// The finished share of the clip; 1 at the end. Each repetition of a loop adds 1.
    public float Progress => Length > 0 ? _rounds + _at / Length : 1;

    public bool Done => _at >= Length;

    /// Plays the clip once from its start. It runs in real time, so that it also plays while the game is paused.
    public Clip Play()
    {
        Rewind();
        Movers.Add(this);
        return this;
    }

    bool IMover.Moving => IsRewound || !Done;
    void IMover.Move() => Advance(Clock.RealDelta);

    internal void Rewind() => (_at, _rounds, IsRewound) = (0, 0, true);

    /// The first call shows the start of the clip, whatever the time. After the end, calls do nothing.
    internal void Advance(float time)
    {
        if (IsRewound) time = 0;
        else if (time == 0 || Done) return;
        var before = IsRewound ? -1 : _at;
        IsRewound = false;
        _at += time;
        if (Loops && Length > 0 && _at >= Length)
        {
            _rounds += (int)(_at / Length);
            _at %= Length;
            Run(before, Length);
            before = -1;
        }
        _at = Math.Min(_at, Length);
        Run(before, _at);
    }

    /// Sets all values to those at the end. Skips the remaining calls of Motion.Call.
    internal void Finish()
    {
        if (IsRewound || Done) return;
        _at = Length;
        Run(_at, _at);
    }

    void Run(float before, float now)
    {
        foreach (var track in tracks)
            try
            {
                track.Run(before, now);
            }
            catch (Exception failure)
            {
                Log.Error(track, failure);
            }
    }
}
