namespace Engine;

/// Emits small pictures that fly away and vanish, such as sparks, smoke and stars. Ranges stand for a random value for each particle.
///
/// Play and Stop also apply to the Particles components on objects below this one, except those added after the first use.
public sealed partial class Particles(Sprite sprite) : Renderer, IMover
{
    bool _isMoving, _isStartPending;
    float _emitTimeLeft, _unemitted;
    Particles[]? _linked;

    /// The number of particles that start at once.
    public int Burst { get; init; }

    /// The number of particles per second after that, until the time is over or Stop is called.
    public float Rate { get; init; }
    public float Seconds { get; init; } = float.PositiveInfinity;

    public (float Least, float Most) Life { get; init; } = (1, 1);

    /// The speed in units of the world per second, and the direction in degrees, counterclockwise from the right.
    public (float Least, float Most) Speed { get; init; } = (1, 1);
    public (float Least, float Most) Angle { get; init; } = (0, 360);

    /// The change of the upward speed per second. Particles fall if it is negative.
    public float Gravity { get; init; }

    /// The width in units of the world, and the share of it that is left at the end.
    public (float Least, float Most) Size { get; init; } = (.2f, .2f);
    public float EndSize { get; init; } = 1;

    /// The colours during the life of a particle, at equal distances.
    public Colour[] Colours { get; init; } = [Colour.White, Colour.Clear];

    /// Adds light to the background instead of covering it.
    public bool Additive { get; init; }

    /// Plays whenever the object becomes active.
    public bool PlaysWhenShown { get; init; }

    /// Hides the object when all particles are gone, so that a pool can reuse it.
    public bool HidesWhenDone { get; init; }

    Particles[] Linked => _linked ??= Object.GetAll<Particles>();

    public bool IsPlaying
    {
        get
        {
            foreach (var one in Linked)
                if (one.IsBusy) return true;
            return false;
        }
    }

    public void Play()
    {
        foreach (var one in Linked) one.Begin();
    }

    /// Emits no new particles. The existing ones fly on.
    public void Stop()
    {
        foreach (var one in Linked) (one._isStartPending, one._emitTimeLeft) = (false, 0);
    }

    bool IsBusy => _isStartPending || _count > 0 || _emitTimeLeft > 0;

    void Begin()
    {
        if (!Active) return;
        _isMoving = true;
        _isStartPending = false;
        _emitTimeLeft = Rate > 0 ? Seconds : 0;
        _unemitted = 0;
        Add(Burst);
        Movers.Add(this);
    }

    /// Playing starts with the next Move, because the objects below are not active yet.
    protected override void OnActivate()
    {
        base.OnActivate();
        if (!PlaysWhenShown) return;
        _isMoving = _isStartPending = true;
        Movers.Add(this);
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        _isMoving = _isStartPending = false;
        _count = 0;
        _emitTimeLeft = 0;
    }

    bool IMover.Moving => _isMoving;

    void IMover.Move()
    {
        if (_isStartPending) Play();
        var time = Clock.Delta;
        MoveParticles(time);
        if (_emitTimeLeft > 0) Emit(time);
        if (IsPlaying) return;
        _isMoving = false;
        if (HidesWhenDone) Shown = false;
    }

    void Emit(float time)
    {
        _emitTimeLeft -= time;
        _unemitted += Rate * time;
        Add((int)_unemitted);
        _unemitted -= (int)_unemitted;
    }
}
