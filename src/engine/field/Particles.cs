namespace Engine;

/// Many small pictures that fly out of their object and vanish: sparks, smoke, stars.
/// Those on objects below it when it first plays belong to it.
/// Where two numbers are given, chance picks one between them for each. Particles.Flight.cs holds how they fly.
public sealed partial class Particles(Sprite sprite) : Renderer, IMover
{
    bool _on, _starts;
    float _pours, _owed;
    Particles[]? _family;

    /// So many begin at once.
    public int Burst { get; init; }

    /// So many follow in a second, for so many seconds or until it is stopped.
    public float Rate { get; init; }
    public float Seconds { get; init; } = float.PositiveInfinity;

    public (float Least, float Most) Life { get; init; } = (1, 1);

    /// Units of the world in a second, and the degrees in which they start, against the clock from the right.
    public (float Least, float Most) Speed { get; init; } = (1, 1);
    public (float Least, float Most) Angle { get; init; } = (0, 360);

    /// What the speed upwards gains in a second; things fall with less than 0.
    public float Gravity { get; init; }

    /// Their width in units of the world, and the share of it that is left at the end.
    public (float Least, float Most) Size { get; init; } = (.2f, .2f);
    public float EndSize { get; init; } = 1;

    /// What they pass through in a life, in equal steps.
    public Colour[] Colours { get; init; } = [Colour.White, Colour.Clear];

    /// They shine: adds light instead of covering.
    public bool Additive { get; init; }

    /// Plays whenever its object is switched on.
    public bool PlaysWhenShown { get; init; }

    /// Switches its object off when all is over, so that a pool can use it again.
    public bool HidesWhenDone { get; init; }

    Particles[] Family => _family ??= Object.GetAll<Particles>();

    public bool Playing
    {
        get
        {
            foreach (var one in Family)
                if (one.Busy) return true;
            return false;
        }
    }

    public void Play()
    {
        foreach (var one in Family) one.Begin();
    }

    /// No new ones begin; those on their way fly on.
    public void Stop()
    {
        foreach (var one in Family) (one._starts, one._pours) = (false, 0);
    }

    bool Busy => _starts || _count > 0 || _pours > 0;

    void Begin()
    {
        if (!Active) return;
        _on = true;
        _starts = false;
        _pours = Rate > 0 ? Seconds : 0;
        _owed = 0;
        Add(Burst);
        Movers.Add(this);
    }

    /// What belongs to it wakes later in this call, so it plays when all are awake.
    protected override void OnActivate()
    {
        base.OnActivate();
        if (!PlaysWhenShown) return;
        _on = _starts = true;
        Movers.Add(this);
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        _on = _starts = false;
        _count = 0;
        _pours = 0;
    }

    bool IMover.Moving => _on;

    void IMover.Move()
    {
        if (_starts) Play();
        var time = Clock.Delta;
        Fly(time);
        if (_pours > 0) Pour(time);
        if (Playing) return;
        _on = false;
        if (HidesWhenDone) Shown = false;
    }

    void Pour(float time)
    {
        _pours -= time;
        _owed += Rate * time;
        Add((int)_owed);
        _owed -= (int)_owed;
    }
}
