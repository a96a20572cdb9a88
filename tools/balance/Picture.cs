using SkiaSharp;

namespace Balance;

/// The road as a picture: the hours across, from a minute to half a year, and how far, how strong and how rich upwards. Both in powers of ten.
static class Picture
{
    const int Width = 1400, Height = 800, Left = 70, Right = 40, Top = 50, Bottom = 60;
    const double FirstHour = 1 / 60.0, LastHour = 250;

    static float X(double hours) => (float)(Left + (Width - Left - Right) * Math.Log(Math.Max(hours, FirstHour) / FirstHour) / Math.Log(LastHour / FirstHour));
    static float Y(double share) => (float)(Height - Bottom - (Height - Top - Bottom) * share);

    internal static void Write(Player player, string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        canvas.Clear(new(0xFFFDF8EC));
        using var font = new SKFont(SKTypeface.FromFile("assets/fonts/rounded.ttf"), 17);
        using var ink = new SKPaint { Color = new(0xFF4A3B2A), IsAntialias = true };
        using var line = new SKPaint { Color = new(0x304A3B2A), IsStroke = true };
        foreach (var (hours, name) in ((double, string)[])[(FirstHour, "1 min"), (1 / 6.0, "10 min"), (1, "1 h"), (4, "an evening"), (24, "a month"), (180, "half a year")])
        {
            canvas.DrawLine(X(hours), Top, X(hours), Height - Bottom, line);
            canvas.DrawText(name, X(hours), Height - Bottom + 26, SKTextAlign.Center, font, ink);
        }

        Curve("stage, to 6,000", 0xFF2E9BFF, 6000, p => p.Stage, 0);
        Curve("damage a second, to 10 billion", 0xFFE0453C, 1e10, p => p.Damage, 1);
        Curve("gold an hour, to 10 trillion", 0xFFF2A51E, 1e13, p => p.Gold, 2);

        using var bright = new SKPaint { Color = new(0xFF7B4FD6), IsAntialias = true };
        foreach (var (hours, what) in player.Diary)
            if (what.StartsWith("new morning")) canvas.DrawCircle(X(hours), Height - Bottom, 5, bright);
        canvas.DrawText("● a new morning", Left + 3 * 330, Top - 18, SKTextAlign.Left, font, bright);

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, picture.ToArray());

        void Curve(string name, uint colour, double most, Func<(double Hours, int Stage, double Damage, double Gold), double> value, int place)
        {
            using var pen = new SKPaint { Color = new(colour), IsStroke = true, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, IsAntialias = true };
            using var words = new SKPaint { Color = new(colour), IsAntialias = true };
            SKPoint? last = null;
            foreach (var point in player.Road)
            {
                var at = new SKPoint(X(point.Hours), Y(Math.Log(Math.Max(1, value(point))) / Math.Log(most)));
                if (last is { } from) canvas.DrawLine(from, at, pen);
                last = at;
            }
            canvas.DrawText(name, Left + place * 330, Top - 18, SKTextAlign.Left, font, words);
        }
    }
}
