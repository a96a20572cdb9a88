/*
 * Paints the surface of a land's ground from about y = 366 down. Draw lays bright and dark
 * patches, then follows one recipe by kind, built from scattered details, stones, a winding path,
 * rows of tulips or tiles. Details are placed from far to near and scaled by their y, so nearer
 * ones cover those behind them. The canvas, the paint and the random generator come from the
 * caller and are shared: each helper sets the paint before it draws, and the order of random calls
 * shapes the picture.
 */
using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws the ground of a land. Near details are larger and farther apart.
static class Floors
{
    const int Width = Land.Width, Height = Land.Height;
    const float Far = 372;

    /// <summary>
    /// The scale is about 0.7 at y = 372, exactly 1 at 408 and about 4.6 at 1120. Keep y above 318,
    /// since a negative base gives NaN here.
    /// </summary>
    static float SizeAt(float y) => MathF.Pow((y - 318) / 90, .7f);

    public static void Draw(string kind, SKCanvas canvas, SKPaint paint, Random random, SKColor ground, SKColor accent, bool isDark)
    {
        float Between(float min, float max) => min + random.NextSingle() * (max - min);
        SKColor light = Mix(ground, White, .3f), deep = Mix(ground, Night, .28f);
        // Bright patches alternate between left and right, each with a shadow on the other side.
        for (var i = 0; i < 5; i++)
        {
            var y = 500 + i * 130f;
            var bright = i % 2 == 0 ? Between(20, 160) : Between(470, 610);
            DrawPatch(canvas, paint, bright, y, Between(220, 330), .28f, light.WithAlpha(120), light.WithAlpha(0));
            var shadow = i % 2 == 0 ? Between(400, 600) : Between(40, 240);
            DrawPatch(canvas, paint, shadow, y + 60, Between(180, 260), .24f, deep.WithAlpha(70), deep.WithAlpha(0));
        }
        void Scatter(float spacing, Action<float, float, float> draw)
        {
            // The step grows with the scale: a spacing of 9 gives about 5.4 at y = 378 and 33 near
            // the bottom. With a spacing of zero the loop would never end.
            for (var y = Far + 6; y < Height; y += spacing * SizeAt(y) * .8f) draw(Between(-10, Width + 10), y, SizeAt(y));
        }
        void Stones(float spacing, SKColor colour) => Scatter(spacing, (x, y, size) =>
        {
            paint.Use(Mix(colour, Night, .3f).WithAlpha(90));
            canvas.DrawOval(x, y + 2 * size, 7 * size, 3 * size, paint);
            paint.Use(Mix(colour, White, .2f));
            canvas.DrawOval(x, y, 6 * size, 3 * size, paint);
        });
        switch (kind)
        {
            case "grass":
                // The path comes first, and the plants below skip its area, so none grows on it.
                DrawPath(canvas, paint, Mix(Mix(ground, Hex("#F6E3B0"), .7f), accent, .08f), ground);
                Scatter(1.1f, (x, y, size) =>
                {
                    if (!IsOnPath(x, y)) Plants.DrawTuft(canvas, paint, x, y, size, deep.WithAlpha(120));
                });
                Scatter(9, (x, y, size) =>
                {
                    if (!IsOnPath(x, y)) Plants.DrawFlower(canvas, paint, x, y, size, random.Next(3) == 0 ? White : accent);
                });
                break;
            case "tulips":
                for (var y = Far + 8; y < Height; y += 9 * SizeAt(y))
                {
                    // The hue wraps past 360: 385 becomes 25, so rows range from pink through red
                    // to a warm yellow. Each row has one colour.
                    var colour = SKColor.FromHsv(Between(320, 410) % 360, Between(45, 75), 100);
                    float size = SizeAt(y);
                    // Down to y = 520 a gap stays free around the centre, where Land paints its
                    // bright area. It widens with the scale: at y = 380 it reaches about 116 to
                    // each side, from x = 199 to 431.
                    for (var x = Between(-9, 0) * size; x < Width + 10; x += 11 * size)
                        if (y > 520 || MathF.Abs(x - 315) > 150 * size)
                            DrawTulip(canvas, paint, x + Between(-1, 1) * size, y + Between(-1, 1) * size, size, colour);
                }
                break;
            case "snow":
                DrawPath(canvas, paint, Mix(ground, Hex("#B9D3F2"), .55f), ground);
                Scatter(2.4f, (x, y, size) =>
                {
                    paint.Use(White.WithAlpha(220));
                    canvas.DrawCircle(x, y, 1.3f * size, paint);
                });
                Scatter(9, (x, y, size) => DrawPatch(canvas, paint, x, y, 40 * size, .3f, White.WithAlpha(230), White.WithAlpha(0)));
                break;
            case "sand":
                Scatter(2.2f, (x, y, size) =>
                    DrawRipple(canvas, paint, x, y, size * Between(14, 34), size, deep.WithAlpha(70), light.WithAlpha(170)));
                Stones(26, Mix(ground, accent, .25f));
                break;
            case "dust":
                DrawPath(canvas, paint, Mix(ground, White, .22f), ground);
                Scatter(7, (x, y, size) =>
                {
                    paint.Use(deep.WithAlpha(110));
                    canvas.DrawOval(x, y, 11 * size, 4 * size, paint);
                    paint.Use(Mix(ground, White, .12f));
                    canvas.DrawOval(x, y + 1.4f * size, 10 * size, 3 * size, paint);
                });
                Stones(12, ground);
                break;
            case "water":
                Scatter(1.2f, (x, y, size) =>
                {
                    float radius = size * Between(12, 46);
                    DrawRipple(canvas, paint, x, y, radius, size, deep.WithAlpha(60), White.WithAlpha((byte)Between(50, 150)));
                });
                Scatter(16, (x, y, size) => DrawLilyPad(canvas, paint, x, y, size, accent));
                break;
            case "bog":
                Scatter(8, (x, y, size) =>
                {
                    paint.Use((random.Next(3) == 0 ? accent : Hex("#8FE05A")).WithAlpha(190));
                    canvas.DrawOval(x, y, 26 * size, 7 * size, paint);
                    paint.Use(White.WithAlpha(110));
                    canvas.DrawOval(x - 7 * size, y - 2 * size, 6 * size, 1.6f * size, paint);
                    for (var bubble = 0; bubble < 3; bubble++)
                        canvas.DrawCircle(x + Between(-18, 18) * size, y + Between(-4, 3) * size, Between(1.4f, 3.4f) * size, paint);
                });
                Scatter(1.5f, (x, y, size) => Plants.DrawTuft(canvas, paint, x, y, size * 1.25f, deep.WithAlpha(120)));
                break;
            case "lava":
                Scatter(6, (x, y, size) =>
                {
                    float radius = Between(16, 44) * size;
                    // The glow is wider and much taller than the pool, so it shows all around it.
                    DrawPatch(canvas, paint, x, y, radius * 1.9f, .34f, accent.WithAlpha(110), accent.WithAlpha(0));
                    paint.Use(Hex("#FF6B2B"));
                    canvas.DrawOval(x, y, radius, radius * .15f, paint);
                    paint.Use(Hex("#FFD24D"));
                    canvas.DrawOval(x - radius * .1f, y, radius * .72f, radius * .08f, paint);
                });
                Stones(9, ground);
                break;
            case "clouds":
                Scatter(3.4f, (x, y, size) =>
                    Lights.DrawCloud(canvas, paint, x, y, .34f * size, Mix(ground, White, .72f), Mix(ground, accent, .16f)));
                break;
            case "tiles": DrawTiles(canvas, paint, random, ground, accent, isDark); break;
            default: throw new InvalidDataException($"unknown ground \"{kind}\"");
        }
    }

    public static void DrawPatch(SKCanvas canvas, SKPaint paint, float x, float y, float radius, float flatness, params SKColor[] colours)
    {
        paint.Use(Radial(new(x, y), radius, colours));
        canvas.Save();
        // Squeezing the canvas around y flattens the circle and its gradient together: a radius of
        // 240 with .3 reaches 72 above and below the centre. Restore ends the squeeze for later
        // drawing.
        canvas.Scale(1, flatness, x, y);
        canvas.DrawCircle(x, y, radius, paint);
        canvas.Restore();
    }

    static void DrawTulip(SKCanvas canvas, SKPaint paint, float x, float y, float size, SKColor colour)
    {
        // Offsets count from the foot of the tulip in units of its size. A negative first value
        // goes left, and the second is subtracted because y grows downwards.
        SKPoint At(float left, float up) => new(x + left * size, y - up * size);
        paint.Use(Hex("#3E9A50"));
        canvas.DrawRect(x - .6f * size, y - 8 * size, 1.2f * size, 9 * size, paint);
        canvas.DrawOval(x + 2.4f * size, y - 3 * size, 1.2f * size, 3.6f * size, paint);
        paint.Use(Mix(colour, Violet, .22f));
        // This darker oval stays visible in the notches of the front petals, which dip to 12 while
        // the oval still reaches about 13.8 there.
        canvas.DrawOval(x, y - 10 * size, 3.4f * size, 4.2f * size, paint);
        paint.Use(colour);
        canvas.DrawShape(paint, At(-3.4f, 14.6f), At(-1.4f, 12), At(0, 15), At(1.4f, 12), At(3.4f, 14.6f), At(3.2f, 9), At(-3.2f, 9));
    }

    static void DrawRipple(SKCanvas canvas, SKPaint paint, float x, float y, float radius, float size, SKColor dark, SKColor light)
    {
        paint.Use(dark);
        canvas.DrawOval(x, y + 1.6f * size, radius, 1.5f * size, paint);
        paint.Use(light);
        canvas.DrawOval(x, y, radius, 1.1f * size, paint);
    }

    static void DrawLilyPad(SKCanvas canvas, SKPaint paint, float x, float y, float size, SKColor flower)
    {
        paint.Use(Hex("#1F7A6B").WithAlpha(120));
        canvas.DrawOval(x, y + 2 * size, 17 * size, 6 * size, paint);
        paint.Use(Hex("#5CC98A"));
        // Skia counts degrees clockwise from the right, so a sweep of 320 from 30 ends at 350 and
        // leaves a notch of 40 degrees at the right.
        canvas.DrawArc(SKRect.Create(x - 16 * size, y - 6 * size, 32 * size, 12 * size), 30, 320, true, paint);
        paint.Use(flower);
        canvas.DrawCircle(x + 5 * size, y - 3 * size, 3 * size, paint);
        paint.Use(White);
        canvas.DrawCircle(x + 4.4f * size, y - 3.6f * size, 1.4f * size, paint);
    }

    /// <summary>
    /// The curve starts in the middle, at x = 315, and its swing fades in until y = 626; from there
    /// it may reach 46 to each side.
    /// </summary>
    static float PathCentre(float y) => 315 + 46 * MathF.Sin((y - 372) / 190) * Math.Min(1, (y - 366) / 260);

    static float HalfPathWidth(float y) => 13 + (y - 366) * .155f;

    /// <summary>
    /// The margin also keeps plants off the dark border, which is 1.08 times as wide as the path.
    /// At y = 766 the half width is 75 and the test covers 87.
    /// </summary>
    static bool IsOnPath(float x, float y) => MathF.Abs(x - PathCentre(y)) < HalfPathWidth(y) * 1.12f + 3;

    /// Draws a path from the distance to the viewer.
    static void DrawPath(SKCanvas canvas, SKPaint paint, SKColor colour, SKColor ground)
    {
        void Strip(float share, SKColor top, SKColor bottom)
        {
            // The 96 heights end at 366 + 95 * 8 = 1126, just past the bottom, so no gap shows
            // there.
            var heights = Enumerable.Range(0, 96).Select(i => 366 + i * 8f).ToArray();
            // Two sine waves roughen the edge by up to 8 percent; side shifts one of them, so that
            // left and right differ.
            SKPoint Side(float y, int side) =>
                new(PathCentre(y) + side * HalfPathWidth(y) * share * (1 + .05f * MathF.Sin(y / 17 + side) + .03f * MathF.Sin(y / 7)), y);
            paint.Use(Vertical(366, Height, top, bottom));
            // The outline runs down the left side and back up the right. Without the reversal it
            // would cross itself.
            canvas.DrawShape(paint, [.. heights.Select(y => Side(y, -1)), .. heights.Reverse().Select(y => Side(y, 1))]);
        }
        Strip(1.08f, Mix(ground, Night, .12f), Mix(ground, Night, .4f));
        Strip(1, colour, Mix(colour, Night, .28f));
        Strip(.62f, Mix(colour, White, .3f), Mix(colour, Night, .2f));
    }

    static void DrawTiles(SKCanvas canvas, SKPaint paint, Random random, SKColor ground, SKColor accent, bool isDark)
    {
        // Gives the upper edge of a row, and thus the lower edge of the one before. The edges lie
        // at 366, 379.3, 397.2 and so on, so rows grow taller towards the viewer.
        float Bottom(int row) => 366 + 11 * row + 2.3f * row * row;
        for (var row = 0; Bottom(row) < Height; row++)
        {
            float top = Bottom(row), bottom = Bottom(row + 1), width = 38 + (top - 366) * .22f, shift = row % 2 * .5f;
            // Nineteen columns cover the picture even in the narrowest row: 9 * 38 = 342 to the
            // left, where 315 is needed.
            for (var column = -9; column <= 9; column++)
            {
                // The side edges aim at one point, x = 315 and y = 200: distances from the middle
                // grow in proportion to y - 200. In the first row that is 179.3 / 166, or 1.08.
                float scale = (bottom - 200) / (top - 200), left = (column + shift) * width, right = left + width;
                var colour = random.Next(7) == 0 ? Mix(ground, accent, .3f) : ground;
                colour = Mix(colour, random.Next(2) == 0 ? White : Night, random.NextSingle() * .12f);
                colour = Mix(colour, Night, Math.Clamp((top - 500) / 1500, 0, .4f));
                var gap = 1.2f + (top - 366) * .004f;
                SKPoint[] stone =
                [
                    new(315 + left + gap, top + gap),
                    new(315 + right - gap, top + gap),
                    new(315 + right * scale - gap, bottom - gap),
                    new(315 + left * scale + gap, bottom - gap),
                ];
                paint.Use(Mix(colour, Night, .24f));
                canvas.DrawShape(paint, stone);
                paint.Use(Vertical(top, bottom, Mix(colour, White, isDark ? .16f : .34f), colour));
                // The corners are listed clockwise from the upper left, so indices 2 and 3 are the
                // lower ones. Raising them uncovers the darker shape beneath as a lower rim.
                canvas.DrawShape(paint, [.. stone.Select((p, i) => new SKPoint(p.X, i > 1 ? p.Y - 1.5f * gap : p.Y))]);
            }
        }
    }
}
