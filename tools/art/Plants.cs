using SkiaSharp;
using static Art.Colours;

namespace Art;

/// What grows in the landscapes. Each stands on the point it is given.
static class Plants
{
    public static void DrawPine(SKCanvas canvas, SKPaint paint, float x, float y, float scale)
    {
        SKColor dark = Hex("#3FA888"), light = Hex("#5CC29A");
        paint.Color = Mix(dark, Night, .35f);
        canvas.DrawRect(x - 3 * scale, y - 10 * scale, 6 * scale, 14 * scale, paint);
        for (var i = 0; i < 3; i++)
        {
            float width = (24 - i * 5) * scale, foot = y - (8 + i * 17) * scale, top = foot - 30 * scale;
            paint.Color = dark;
            canvas.Fill(paint, new(x - width, foot), new(x, top), new(x + width, foot));
            paint.Color = light;
            canvas.Fill(paint, new(x - width, foot), new(x, top), new(x - width * .1f, foot));
        }
    }

    public static void DrawTuft(SKCanvas canvas, SKPaint paint, float x, float y, float size, SKColor? flower)
    {
        paint.Color = Hex("#2FA45A").WithAlpha(170);
        for (var blade = -1; blade <= 1; blade++)
            canvas.Fill(paint, new(x + (blade * 3 - 1.5f) * size, y), new(x + blade * 5 * size, y - (8 - Math.Abs(blade) * 2) * size), new(x + (blade * 3 + 1.5f) * size, y));
        if (flower is not { } colour) return;
        paint.Color = colour;
        for (var petal = 0; petal < 5; petal++)
            canvas.DrawCircle(x + 2.6f * size * MathF.Cos(petal * 1.257f), y - 9 * size + 2.6f * size * MathF.Sin(petal * 1.257f), 1.9f * size, paint);
        paint.Color = Hex("#FFB520");
        canvas.DrawCircle(x, y - 9 * size, 1.5f * size, paint);
    }
}
