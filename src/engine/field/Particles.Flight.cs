using System.Numerics;

namespace Engine;

partial class Particles
{
    struct Particle
    {
        internal Vector2 Place, Speed;
        internal float Age, Life, Size;
    }

    Particle[] _particles = new Particle[16];
    int _count;
    float _reach;
    SpriteCopy _copy;

    /// Moves all particles and removes those whose life is over. The others keep their order, so that none jumps in front of another.
    void MoveParticles(float time)
    {
        var left = 0;
        _reach = 0;
        for (var i = 0; i < _count; i++)
        {
            var one = _particles[i];
            if ((one.Age += time) >= one.Life) continue;
            one.Speed.Y += Gravity * time;
            one.Place += one.Speed * time;
            _reach = Math.Max(_reach, Math.Abs(one.Place.X) + Math.Abs(one.Place.Y));
            _particles[left++] = one;
        }
        _count = left;
    }

    void Add(int count)
    {
        while (_particles.Length < _count + count) Array.Resize(ref _particles, 2 * _particles.Length);
        for (var end = _count + count; _count < end; _count++)
        {
            var (up, right) = MathF.SinCos(Pick(Angle) * MathF.PI / 180);
            _particles[_count] = new() { Speed = new Vector2(right, up) * Pick(Speed), Life = Pick(Life), Size = Pick(Size) };
        }
    }

    static float Pick((float Least, float Most) range) => Chance.Between(range.Least, range.Most);

    protected internal override void Draw(Brush brush, in Matrix3x2 transform)
    {
        var largest = Size.Most * Math.Max(1, EndSize);
        if (_count == 0 || _copy.Find(sprite, largest, _reach + largest, transform) is not { } cell) return;
        var shape = sprite.Size.Y / sprite.Size.X;
        foreach (ref readonly var one in _particles.AsSpan(0, _count))
        {
            var share = one.Age / one.Life;
            var width = one.Size * float.Lerp(1, EndSize, share);
            var height = width * shape;
            var box = new Rect(one.Place.X - width / 2, one.Place.Y + height / 2, width, -height);
            brush.Quads.Add(transform, box, cell, ColourAt(share).Packed(Alpha, Additive));
        }
    }

    Colour ColourAt(float share)
    {
        var at = share * (Colours.Length - 1);
        var step = (int)at;
        return step + 1 < Colours.Length ? Colour.Mix(Colours[step], Colours[step + 1], at - step) : Colours[^1];
    }
}
