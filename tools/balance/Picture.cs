/*
 * Draws a PNG chart of how far simulated players got over their hours of play. Write lays down the
 * grid, then the players' curves from History, then the dots from RebirthTimes, so later parts
 * cover earlier ones. Everything placed by hour or stage goes through X and Y, which keeps grid,
 * curves and dots aligned. The players must have been played before, because nothing is simulated
 * here.
 */
using SkiaSharp;

namespace Balance;

/// Draws the progress of all players: the hours to the right, from a minute to a year, and the stages upwards. Both scales are logarithmic.
static class Picture
{
    const int Width = 1400, Height = 800, Left = 90, Right = 40, Top = 50, Bottom = 60;
    const double FirstHour = 1 / 60.0, LastHour = 470;

    static readonly uint[] s_colours = [0xFFE0453C, 0xFF2E9BFF, 0xFF3DAA55, 0xFFF2A51E];

    /// <summary>
    /// Times under a minute, including 0, land on the left edge, as the logarithm of 0 has no place
    /// on the scale. One hour gives 90 + 1270 * ln 60 / ln 28200, about 597.
    /// </summary>
    static float X(double hours) =>
        (float)(Left + (Width - Left - Right) * Math.Log(Math.Max(hours, FirstHour) / FirstHour) / Math.Log(LastHour / FirstHour));
    /// <summary>
    /// Pixels count downwards, so the height is subtracted: stage 1 or less lies at 740, the last
    /// stage at 50.
    /// </summary>
    static float Y(double stage) =>
        (float)(Height - Bottom - (Height - Top - Bottom) * Math.Log(Math.Max(1, stage)) / Math.Log(C.Map.MaxStage));

    static SKPoint[] Line(Player player) => [.. player.History.Select(point => new SKPoint(X(point.Hours), Y(point.Stage)))];

    internal static void Write(Player[] players, string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height));
        var canvas = surface.Canvas;
        canvas.Clear(new(0xFFFDF8EC));
        using var font = new SKFont(SKTypeface.FromFile("assets/fonts/rounded.ttf"), 17);
        using var ink = new SKPaint { Color = new(0xFF4A3B2A), IsAntialias = true };
        using var line = new SKPaint { Color = new(0x304A3B2A), IsStroke = true };
        (double, string)[] marks =
            [(FirstHour, "1 min"), (1 / 6.0, "10 min"), (1, "1 h"), (5, "an evening"), (30, "a month"), (365, "a year")];
        foreach (var (hours, when) in marks)
        {
            canvas.DrawLine(X(hours), Top, X(hours), Height - Bottom, line);
            canvas.DrawText(when, X(hours), Height - Bottom + 32, SKTextAlign.Center, font, ink);
        }
        foreach (var stage in (int[])[5, 15, 100, 500, 1000, C.Map.MaxStage])
        {
            canvas.DrawLine(Left, Y(stage), Width - Right, Y(stage), line);
            canvas.DrawText($"{stage:N0}", Left - 12, Y(stage) + 6, SKTextAlign.Right, font, ink);
        }

        // Players with a special habit are drawn first, in grey.
        using var thin = new SKPaint { Color = new(0x604A3B2A), IsStroke = true, StrokeWidth = 1.5f, IsAntialias = true };
        // Skips as many players as there are colours, so the array needs at least that many, with
        // the usual players first.
        foreach (var player in players[s_colours.Length..]) canvas.DrawPoints(SKPointMode.Polygon, Line(player), thin);

        for (var i = 0; i < s_colours.Length; i++)
        {
            using var pen = new SKPaint
            {
                Color = new(s_colours[i]), IsStroke = true, StrokeWidth = 3, StrokeCap = SKStrokeCap.Round, IsAntialias = true,
            };
            using var fill = new SKPaint { Color = new(s_colours[i]), IsAntialias = true };
            canvas.DrawPoints(SKPointMode.Polygon, Line(players[i]), pen);
            // The offsets -9, -3, 3 and 9 give each coloured player a row of dots around the
            // bottom edge, so that rebirths at the same hour stay visible.
            foreach (var hours in players[i].RebirthTimes) canvas.DrawCircle(X(hours), Height - Bottom + 6 * (i - 1.5f), 3, fill);
            canvas.DrawText(players[i].Name, Left + i * 200, Top - 18, SKTextAlign.Left, font, fill);
        }
        canvas.DrawText("● a rebirth", Width - Right, Top - 18, SKTextAlign.Right, font, ink);

        // The path must name a folder, because CreateDirectory rejects an empty one.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var picture = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, picture.ToArray());
    }
}
