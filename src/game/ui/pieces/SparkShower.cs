/*
 * Draws a short burst of stars. Play gives each spark a random speed and size and notes the time,
 * and Draw works out the positions from the time elapsed since then. Nothing is updated between
 * frames, so another Play simply restarts the burst.
 */
using System.Numerics;

namespace Wandlight.Layout;

/// Stars that burst out of the middle of a window and fall. The particles of the battle cannot be used, because they are below all windows.
public sealed class SparkShower : Element
{
    const int Count = 44;
    const float Seconds = 1.3f, Gravity = 900;

    internal static readonly Sprite Star = new("spark", new Drawing(48, 48, static (painter, box) =>
    {
        float middle = box.MidX, reach = box.Width / 2, waist = reach * .24f;
        painter.Fill = Fill.Out(new(middle, middle), reach, Colours.White.WithAlpha(.7f), Colours.White.WithAlpha(0));
        painter.Oval(box);
        painter.Fill = Colours.White;
        // Eight corners alternate between reach and waist, which gives a star with four points.
        // The first is at the top, since y grows downwards.
        painter.Polygon([.. Enumerable.Range(0, 8).Select(i =>
        {
            var (sin, cos) = (MathF.Sin(i * MathF.Tau / 8), MathF.Cos(i * MathF.Tau / 8));
            return new Vector2(middle, middle) + (i % 2 == 0 ? reach : waist) * new Vector2(sin, -cos);
        })]);
    }));

    static readonly Colour[] s_colours = [Colours.White, Colours.Spark, Colours.Gold, Colours.DawnRay];

    readonly (Vector2 Speed, float Size, Colour Colour)[] _sparks = new (Vector2, float, Colour)[Count];
    /// <summary>
    /// Infinitely long ago, so that nothing is drawn before the first Play.
    /// </summary>
    double _begun = double.NegativeInfinity;

    protected override void OnActivate() => Star.Prepare();

    public void Play()
    {
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(Chance.Between(0, MathF.Tau));
            // Subtracting from y adds an upward push to the random direction.
            var speed = Chance.Between(120f, 620f) * new Vector2(cos, sin) - new Vector2(0, 220);
            _sparks[i] = (speed, Chance.Between(14f, 46f), s_colours[i % s_colours.Length]);
        }
        _begun = Clock.Now;
    }

    protected override void Draw(Brush brush)
    {
        var time = (float)(Clock.Now - _begun);
        if (time >= Seconds) return;
        var left = 1 - time / Seconds;
        foreach (var (speed, size, colour) in _sparks)
        {
            // Gravity alone moves a spark 450 units down in the first second.
            var at = Size / 2 + speed * time + new Vector2(0, Gravity / 2 * time * time);
            var side = size * (.4f + .6f * left);
            // Stays at full strength until left falls below .4, after .78 seconds, then fades to
            // 0.
            Star.Draw(brush, Rect.Around(at, side, side), colour.WithAlpha(Math.Min(1, 2.5f * left)));
        }
    }
}
