namespace Engine;

/// A short piece of movement. It belongs to a state of an animator, or plays by itself.
public sealed class Clip(params Track[] tracks) : IPending, IMover
{
    float _at;
    int _rounds;

    public float Length { get; } = tracks.Length > 0 ? tracks.Max(static t => t.Length) : 0;

    /// Not shown yet since it was rewound.
    internal bool Fresh { get; private set; } = true;

    /// Begins again when it ends.
    internal bool Loops { get; set; }

    /// How much of it is over: 1 at its end. A loop counts on.
    public float Time => Length > 0 ? _rounds + _at / Length : 1;

    public bool Done => _at >= Length;

    /// Once, by itself and in real time: windows open well while the game stands still. Played again it begins anew.
    public Clip Play()
    {
        Rewind();
        Movers.Add(this);
        return this;
    }

    bool IMover.Moving => Fresh || !Done;
    void IMover.Move() => Advance(Clock.RealDelta);

    internal void Rewind() => (_at, _rounds, Fresh) = (0, 0, true);

    /// The first step shows the start, whatever the time. A clip that has ended leaves everything alone.
    internal void Advance(float time)
    {
        if (Fresh) time = 0;
        else if (time == 0 || Done) return;
        var before = Fresh ? -1 : _at;
        Fresh = false;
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

    /// Who leaves early finds everything as at the end. What the code would have done until then is left out.
    internal void Finish()
    {
        if (Fresh || Done) return;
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
