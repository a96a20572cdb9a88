using System.Numerics;

/// A background of stars that move down slowly, without end.
public sealed class StarBackGround : Element
{
    const int Count = 48;
    const float UnitsPerSecond = 2, Edge = 20;

    readonly (Vector2 Place, float Size, Colour Colour)[] _stars = new (Vector2, float, Colour)[Count];

    public StarBackGround()
    {
        // A fixed seed, so that the sky always looks the same.
        var random = new Random(7);
        for (var i = 0; i < Count; i++)
        {
            var near = random.NextSingle();
            var colour = i % 3 == 0 ? Colours.Spark : Colours.White;
            _stars[i] = (new(random.NextSingle(), random.NextSingle()), 5 + 13 * near * near, colour.WithAlpha(.2f + .4f * near));
        }
    }

    protected override void OnActivate() => SparkShower.Star.Prepare();

    protected override void Draw(Brush brush)
    {
        // The stars appear and disappear outside the edges.
        var (width, height) = (Size.X - 2 * Edge, Size.Y + 2 * Edge);
        var offset = (float)(Clock.Now * UnitsPerSecond / height % 1);
        foreach (var (place, size, colour) in _stars)
        {
            Vector2 middle = new(Edge + width * place.X, (place.Y + offset) % 1 * height - Edge);
            SparkShower.Star.Draw(brush, Rect.Around(middle, size, size), colour);
        }
    }
}
