using System.Numerics;

namespace Wandlight.Layout;

/// A distant castle, which fills the space below short lists.
public sealed class Horizon : Shape
{
    /// The size in a window.
    public const float Wide = 420, Tall = 170;

    /// In hundredths of the width. Middle is measured from the left edge.
    static readonly (float Middle, float Wide, float Tall)[]
        Walls = [(50, 22, 12)], Towers = [(39, 4, 17), (61, 4, 16), (44.5f, 4, 22), (55.5f, 4, 20), (50, 6, 27)],
        Windows = [(50, 1.4f, 23), (44.5f, 1, 18.5f), (55.5f, 1, 16.5f), (39, 1, 14), (61, 1, 13)],
        Firs = [(12, 5, 8), (18, 6, 11), (25, 5, 9), (31, 6, 12), (69, 6, 12), (75, 5, 9), (82, 6, 11), (88, 5, 7)],
        Stars = [(22, 1.6f, 31), (33, 1, 38), (67, 1.2f, 39), (78, 1.8f, 29), (88, 1, 36), (10, 1, 25)];

    protected override void Paint(Painter painter, Rect box)
    {
        var unit = box.Width / 100;
        painter.Fill = Colours.Violet;
        painter.Polygon([
            .. Enumerable.Range(0, 51).Select(static i => (float)i * 2).Select(x => At(x, HillHeight(x))), At(100, 0), At(0, 0),
        ]);
        foreach (var (middle, wide, tall) in Walls.Concat(Towers))
            painter.Polygon(At(middle - wide / 2, 0), At(middle - wide / 2, tall), At(middle + wide / 2, tall), At(middle + wide / 2, 0));
        foreach (var (middle, wide, tall) in Towers)
            painter.Polygon(At(middle - wide * .68f, tall), At(middle, tall + wide * 1.3f), At(middle + wide * .68f, tall));
        foreach (var (middle, wide, tall) in Firs)
            for (var branch = 0; branch < 3; branch++)
            {
                var foot = HillHeight(middle) - 1 + tall * .26f * branch;
                var half = wide * (.5f - .1f * branch);
                painter.Polygon(At(middle - half, foot), At(middle, foot + tall * .5f), At(middle + half, foot));
            }
        painter.Fill = Colours.Gold.WithAlpha(.6f);
        foreach (var (middle, wide, up) in Windows)
            painter.RoundedBox(Rect.Around(At(middle, up), wide * unit, wide * 1.6f * unit), wide * unit / 2);
        painter.Fill = Colours.Lilac.WithAlpha(.5f);
        foreach (var (x, size, y) in Stars)
        {
            var waist = size * .25f;
            painter.Polygon(
                At(x - size, y), At(x - waist, y + waist),
                At(x, y + size), At(x + waist, y + waist),
                At(x + size, y), At(x + waist, y - waist),
                At(x, y - size), At(x - waist, y - waist));
        }

        Vector2 At(float right, float up) => new(box.Left + right * unit, box.Bottom - up * unit);
    }

    /// The height of the hills, which fall to 0 at both edges.
    static float HillHeight(float x) => MathF.Sin(MathF.PI * x / 100) * (6 + 1.2f * MathF.Sin(x / 7));
}
