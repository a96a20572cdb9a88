/*
 * Builds a gem image from a named outline, the girdle, and a smaller polygon inside it, the table.
 * Draw fetches the outline from Corners, derives the table, then paints from the back forwards: a
 * dark border, a ring of triangular facets, the table, its rim and a highlight. Coordinates are
 * units around the centre with y downwards, and the canvas scales them to the image.
 */
using SkiaSharp;

namespace Art;

/// Draws a cut gem, seen from above, with light from the upper left.
static class Gem
{
    const float LightAngle = -2.2f, TableSize = .56f;

    /// <summary>
    /// Neighbouring entries must be neighbouring corners, since Draw joins each to the next and the
    /// last to the first.
    /// </summary>
    static SKPoint[] Corners(string cut) => cut switch
    {
        "octagon" => Canvas.Ring(default, 8, _ => 1.02f, MathF.PI / 8),
        "square" =>
        [
            new(-.6f, -.92f), new(.6f, -.92f), new(.92f, -.6f), new(.92f, .6f),
            new(.6f, .92f), new(-.6f, .92f), new(-.92f, .6f), new(-.92f, -.6f),
        ],
        "drop" =>
        [
            new(0, -1.14f), new(.46f, -.42f), new(.82f, .2f), new(.7f, .7f), new(.28f, .98f),
            new(-.28f, .98f), new(-.7f, .7f), new(-.82f, .2f), new(-.46f, -.42f),
        ],
        "leaf" =>
        [
            new(0, -1.14f), new(.52f, -.62f), new(.76f, 0), new(.52f, .62f),
            new(0, 1.14f), new(-.52f, .62f), new(-.76f, 0), new(-.52f, -.62f),
        ],
        "triangle" => [new(-.78f, -.92f), new(.78f, -.92f), new(1.04f, -.54f), new(.2f, 1.04f), new(-.2f, 1.04f), new(-1.04f, -.54f)],
        "star" => Canvas.Star(default, 1.14f, 5, .65f),
        _ => throw new InvalidDataException($"unknown cut \"{cut}\""),
    };

    public static SKImage Draw(string cut, SKColor colour, int size)
    {
        var girdle = Corners(cut);
        // The corners of the table lie between those of the girdle, so the facets are triangles.
        static SKPoint Between(SKPoint a, SKPoint b) => new((a.X + b.X) / 2 * TableSize, (a.Y + b.Y) / 2 * TableSize - .04f);
        // Entry i of the table lies between girdle corners i and i + 1; the facets below rely on
        // that pairing.
        SKPoint[] table = [.. girdle.Zip([.. girdle[1..], girdle[0]], Between)];

        // The squared colour is darker, but more vivid than a mixture with black.
        static byte Squared(byte value) => (byte)(value * value / 255);
        var deep = Colours.Mix(new(Squared(colour.Red), Squared(colour.Green), Squared(colour.Blue)), Colours.Night, .38f);
        // Light runs from -1 to 1: above zero it mixes in white, and below zero the deep colour.
        SKColor Lit(float light) => light > 0 ? Colours.Mix(colour, Colours.White, light * .66f) : Colours.Mix(colour, deep, -light);

        return Canvas.Paint(size, size, canvas =>
        {
            canvas.Translate(size / 2f, size / 2f);
            // The farthest corner, 1.14, plus half the border, .09, times .395 gives about .486 of
            // the size, so the gem just fits.
            canvas.Scale(size * .395f);
            using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill };

            void Facet(float share, params SKPoint[] corners)
            {
                // The sum points the same way as the average, which is the side the facet faces.
                // Facing the light gives a cosine of 1, the opposite side -1.
                var facing = MathF.Atan2(corners.Sum(p => p.Y), corners.Sum(p => p.X));
                paint.Use(Lit(share * MathF.Cos(facing - LightAngle)));
                canvas.DrawShape(paint, corners);
            }

            paint.StrokeWidth = .18f;
            paint.Use(Colours.Night);
            canvas.DrawShape(paint, girdle);
            // This thin stroke closes the seams between facets.
            paint.StrokeWidth = .01f;
            for (var i = 0; i < girdle.Length; i++)
            {
                var next = (i + 1) % girdle.Length;
                Facet(1, girdle[i], girdle[next], table[i]);
                Facet(.72f, table[i], girdle[next], table[next]);
            }
            paint.Use(Colours.Vertical(-.6f, .55f, Lit(.7f), Lit(0), Lit(-.25f), Lit(.45f)));
            canvas.DrawShape(paint, table);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = .03f;
            paint.Use(Colours.White.WithAlpha(110));
            canvas.DrawShape(paint, table);
            paint.Style = SKPaintStyle.Fill;
            paint.Use(Colours.White.WithAlpha(215));
            canvas.DrawOval(-.13f, -.24f, .11f, .07f, paint);
        });
    }
}
