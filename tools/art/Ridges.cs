using SkiaSharp;
using static Art.Colours;

namespace Art;

/// Draws the horizon of a land.
static class Ridges
{
    const int Width = Land.Width, Height = Land.Height;

    /// `height` is about how far the horizon rises above `y`.
    public static void Draw(string kind, SKCanvas canvas, SKPaint paint, Random random, float y, float height, SKColor top, SKColor bottom)
    {
        float Between(float min, float max) => min + random.NextSingle() * (max - min);
        switch (kind)
        {
            case "hills":
                DrawHill(canvas, paint, y, height * .5f, Between(70, 110), Between(0, 6), top, bottom);
                break;
            case "dunes":
                DrawRidge(canvas, paint, y, x => height * MathF.Pow(MathF.Abs(MathF.Sin(x / 170 + height)), 1.6f), top, bottom);
                break;
            case "sea":
                paint.Use(Vertical(y, y + 70, top, Mix(top, White, .2f)));
                canvas.DrawRect(0, y, Width, Height, paint);
                for (var i = 0; i < 26; i++)
                {
                    paint.Use(White.WithAlpha(90));
                    float radius = Between(8, 34);
                    canvas.DrawOval(Between(0, Width), y + Between(4, 60), radius, 1.3f, paint);
                }
                break;
            case "peaks":
                for (var x = -30f; x < Width + 60; x += Between(72, 128))
                    DrawPeak(canvas, paint, x, y - height * Between(.9f, 2.1f), y + 30, Between(92, 140), top, bottom);
                FillBelow(canvas, paint, y + 22, bottom);
                break;
            case "cliffs":
                for (var x = -20f; x < Width;)
                {
                    float width = Between(70, 150), rise = height * Between(.3f, 1.7f);
                    var rock = Mix(top, Hex("#9C86B8"), Between(.34f, .5f));
                    paint.Use(Vertical(y - rise, y + 60, rock, Mix(rock, bottom, .6f)));
                    canvas.DrawRoundRect(SKRect.Create(x, y - rise, width, 300), 16, 16, paint);
                    paint.Use(Mix(top, Hex("#7CCB5A"), .62f));
                    canvas.DrawRoundRect(SKRect.Create(x - 3, y - rise - 3, width + 6, 15), 8, 8, paint);
                    x += width * Between(.8f, 1.4f);
                }
                FillBelow(canvas, paint, y + 24, bottom);
                break;
            case "clouds":
                for (var layer = 0; layer < 2; layer++)
                    for (var x = -20f; x < Width + 40; x += Between(44, 74))
                    {
                        var radius = height * Between(.45f, .95f) * (layer == 0 ? 1 : .8f);
                        paint.Use(Mix(layer == 0 ? top : bottom, White, layer * .45f + .12f));
                        canvas.DrawCircle(x, y + 14 + layer * 14, radius, paint);
                    }
                FillBelow(canvas, paint, y + 22, Mix(bottom, White, .5f));
                break;
            case "trees":
                for (var layer = 0; layer < 2; layer++)
                    for (var x = -20f; x < Width + 40; x += Between(26, 46))
                    {
                        float radius = Between(22, 38), up = height * Between(.2f, 1.1f) * (1 - layer * .35f);
                        paint.Use(Darken(top, .25f));
                        canvas.DrawRect(x - 3, y - up, 6, up + 40, paint);
                        paint.Use(Vertical(y - up - radius, y - up + radius, Mix(top, White, layer * .12f + .16f), Mix(top, bottom, .4f)));
                        canvas.DrawCircle(x, y - up, radius, paint);
                        canvas.DrawCircle(x - radius * .55f, y - up + radius * .45f, radius * .7f, paint);
                        canvas.DrawCircle(x + radius * .55f, y - up + radius * .45f, radius * .7f, paint);
                    }
                FillBelow(canvas, paint, y + 18, bottom);
                break;
            case "houses" or "towers" or "blocks":
                for (var x = -16f; x < Width + 20;) x += DrawHouse(canvas, paint, random, kind, x, y, height, top, bottom);
                FillBelow(canvas, paint, y + 24, bottom);
                break;
            case "cave":
                float Vault(float x) => height * .7f * (MathF.Abs(MathF.Sin(x / 31 + height)) + .4f * MathF.Sin(x / 13));
                DrawRidge(canvas, paint, y, Vault, top, bottom);
                // Stalactites.
                for (var x = -10f; x < Width + 20; x += Between(26, 60))
                {
                    float width = Between(18, 44), length = Between(30, 110) + 130;
                    paint.Use(Vertical(0, length, Darken(top, .75f), Darken(top, .25f)));
                    canvas.DrawShape(paint, new(x - width, -2), new(x + width, -2), new(x + 3, length));
                }
                break;
            default: throw new InvalidDataException($"unknown ridge \"{kind}\"");
        }
    }

    static SKColor Darken(SKColor colour, float share) => Mix(colour, Night, share);

    static void FillBelow(SKCanvas canvas, SKPaint paint, float y, SKColor colour)
    {
        paint.Use(colour);
        canvas.DrawRect(0, y, Width, Height, paint);
    }

    public static void DrawHill(SKCanvas canvas, SKPaint paint, float y, float height, float length, float phase, SKColor top,
        SKColor bottom)
    {
        float Rise(float x) => height * (MathF.Sin(x / length + phase) + .35f * MathF.Sin(x / length * 2.3f + phase * 3));
        DrawRidge(canvas, paint, y, Rise, top, bottom);
    }

    /// Returns the corners of the area below a line across the picture.
    public static SKPoint[] AreaBelow(int step, Func<float, float> line)
    {
        var places = Enumerable.Range(0, Width / step + 2).Select(i => i * step);
        return [new(0, Height), .. places.Select(x => new SKPoint(x, line(x))), new(Width, Height)];
    }

    /// Fills the area below a line, with a thin bright edge.
    static void DrawRidge(SKCanvas canvas, SKPaint paint, float y, Func<float, float> rise, SKColor top, SKColor bottom)
    {
        var shape = AreaBelow(4, x => y - rise(x));
        paint.Use(Mix(top, White, .5f));
        canvas.DrawShape(paint, shape);
        canvas.Save();
        canvas.Translate(0, 2.5f);
        paint.Use(Vertical(y - 40, y + 70, top, bottom));
        canvas.DrawShape(paint, shape);
        canvas.Restore();
    }

    static void DrawPeak(SKCanvas canvas, SKPaint paint, float x, float top, float foot, float half, SKColor high, SKColor low)
    {
        SKPoint tip = new(x, top);
        paint.Use(Vertical(top, foot, Mix(high, Night, .14f), low));
        canvas.DrawShape(paint, new(x - half, foot), tip, new(x + half, foot));
        paint.Use(Vertical(top, foot, Mix(high, White, .3f), Mix(low, White, .08f)));
        canvas.DrawShape(paint, new(x - half, foot), tip, new(x + half * .1f, top + (foot - top) * .45f), new(x - half * .08f, foot));
        float cap = (foot - top) * .24f, side = half * .24f;
        SKPoint At(float right, float down) => new(x + side * right, top + cap * down);
        paint.Use(White.WithAlpha(200));
        canvas.DrawShape(paint, At(-1, 1), tip, At(1, 1), At(.45f, .8f), At(0, 1.3f), At(-.5f, .85f));
    }

    static float DrawHouse(SKCanvas canvas, SKPaint paint, Random random, string kind, float x, float y, float height, SKColor top,
        SKColor bottom)
    {
        float Between(float min, float max) => min + random.NextSingle() * (max - min);
        float width = Between(30, 58), rise = height * Between(.45f, kind == "towers" ? 2 : 1.3f);
        var wall = Mix(top, White, Between(.05f, .3f));
        if (kind == "blocks") wall = Mix(wall, SKColor.FromHsv(Between(0, 360), 42, 100), .34f);
        paint.Use(Vertical(y - rise, y + 40, wall, bottom));
        var corner = kind == "blocks" ? 9 : 2;
        canvas.DrawRoundRect(SKRect.Create(x, y - rise, width, rise + 60), corner, corner, paint);
        paint.Use(Mix(top, Night, kind == "towers" ? .45f : .22f));
        var roof = kind == "towers" ? width * 1.1f : width * .5f;
        if (kind != "blocks")
            canvas.DrawShape(paint, new(x - 5, y - rise + 1), new(x + width / 2, y - rise - roof), new(x + width + 5, y - rise + 1));
        paint.Use(Hex("#FFE9A8").WithAlpha(190));
        for (var row = 0; row < (int)(rise / 24); row++)
            for (var column = 0; column < 2; column++)
            {
                // Some windows stay dark.
                if (random.Next(4) == 0) continue;
                var window = SKRect.Create(x + width * (.2f + .4f * column), y - rise + 9 + row * 22, width * .2f, 10);
                canvas.DrawRoundRect(window, 3, 3, paint);
            }
        return width * Between(.9f, 1.25f);
    }
}
