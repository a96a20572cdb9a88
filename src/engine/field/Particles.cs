using System.Numerics;

namespace Engine;

/// Many small pictures that fly out of their object and vanish: sparks, smoke, stars. Those on the objects below belong to it.
/// Where two numbers are given, chance picks one between them for each.
public sealed class Particles(Sprite sprite) : Renderer, IMover
{
    struct Particle
    {
        internal Vector2 Place, Speed;
        internal float Age, Life, Size;
    }

    Particle[] _flying = new Particle[16];
    int _count;
    float _pours, _owed, _reach;
    bool _on;
    SpriteCopy _copy;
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

    Particles[] Family => _family ??= [.. Object.GetAll<Particles>()];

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
        foreach (var one in Family) one._pours = 0;
    }

    bool Busy => _count > 0 || _pours > 0;

    void Begin()
    {
        if (!Active) return;
        (_on, _pours, _owed) = (true, Rate > 0 ? Seconds : 0, 0);
        Add(Burst);
        Movers.Add(this);
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        if (PlaysWhenShown) Play();
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        (_on, _count, _pours) = (false, 0, 0);
    }

    bool IMover.Moving => _on;

    void IMover.Move()
    {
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

    /// The others move up over those whose life is over, so that none jumps in front of another.
    void Fly(float time)
    {
        var left = 0;
        _reach = 0;
        for (var i = 0; i < _count; i++)
        {
            var one = _flying[i];
            if ((one.Age += time) >= one.Life) continue;
            one.Speed.Y += Gravity * time;
            one.Place += one.Speed * time;
            _reach = Math.Max(_reach, Math.Abs(one.Place.X) + Math.Abs(one.Place.Y));
            _flying[left++] = one;
        }
        _count = left;
    }

    void Add(int count)
    {
        while (_flying.Length < _count + count) Array.Resize(ref _flying, 2 * _flying.Length);
        for (var end = _count + count; _count < end; _count++)
        {
            var (up, right) = MathF.SinCos(Pick(Angle) * MathF.PI / 180);
            _flying[_count] = new() { Speed = new Vector2(right, up) * Pick(Speed), Life = Pick(Life), Size = Pick(Size) };
        }
    }

    static float Pick((float Least, float Most) range) => Chance.Between(range.Least, range.Most);

    protected internal override void Draw(Brush brush, in Matrix3x2 place)
    {
        if (_count == 0 || _copy.Find(sprite, Size.Most, _reach + Size.Most, place) is not { } cell) return;
        var shape = sprite.Size.Y / sprite.Size.X;
        foreach (ref readonly var one in _flying.AsSpan(0, _count))
        {
            var share = one.Age / one.Life;
            var width = one.Size * float.Lerp(1, EndSize, share);
            var height = width * shape;
            brush.Quads.Add(place, new(one.Place.X - width / 2, one.Place.Y + height / 2, width, -height), cell, ColourAt(share).Packed(Alpha, Additive));
        }
    }

    Colour ColourAt(float share)
    {
        var at = share * (Colours.Length - 1);
        var step = (int)at;
        return step + 1 < Colours.Length ? Colour.Mix(Colours[step], Colours[step + 1], at - step) : Colours[^1];
    }
}
