using System.Text.Json;
using SkiaSharp;
using Svg.Skia;

namespace Art;

/// A vector of the icon package for large subjects, with a dark outline and cut to its bounds.
static class Vector
{
    const int View = 32, Finer = 2;

    static readonly Lazy<JsonElement> Icons = new(() =>
        JsonDocument.Parse(File.ReadAllBytes(Packages.Find("@iconify-json/fluent-emoji/icons.json"))).RootElement.GetProperty("icons"));

    /// The soft shadows inside the shapes leak a little over their edges; only what is nearly opaque counts.
    static readonly SKColorFilter Firm = SKColorFilter.CreateColorMatrix([1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 4, -3]);

    public static SKImage Draw(string name, int size, int outline)
    {
        if (!Icons.Value.TryGetProperty(name, out var icon)) throw new InvalidDataException($"there is no vector {name}");
        using var svg = new SKSvg();
        svg.FromSvg($"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="{View}" height="{View}" viewBox="0 0 {View} {View}">
            {icon.GetProperty("body").GetString()}
            </svg>
            """);

        int line = outline * Finer, large = size * Finer;
        using var firm = new SKPaint { ColorFilter = Firm };
        using var plain = Canvas.Paint(large, large, canvas =>
        {
            canvas.SaveLayer(firm);
            canvas.Scale((float)large / View);
            canvas.DrawPicture(svg.Picture);
            canvas.Restore();
        });
        using var outlined = Canvas.Paint(large + 2 * line, large + 2 * line, canvas => DrawOutlined(canvas, plain, line));
        var seen = outlined.Bounds();
        var scale = (float)size / Math.Max(seen.Width, seen.Height);
        int width = (int)MathF.Round(seen.Width * scale), height = (int)MathF.Round(seen.Height * scale);
        return Canvas.Paint(width, height, canvas => canvas.DrawImage(outlined, seen, SKRect.Create(width, height), Canvas.Smooth));
    }

    static void DrawOutlined(SKCanvas canvas, SKImage image, int line)
    {
        using var dark = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(Colours.Night, SKBlendMode.SrcIn) };
        for (var angle = 0f; line > 0 && angle < MathF.Tau; angle += MathF.Tau / 72)
            canvas.DrawImage(image, line * (1 + MathF.Cos(angle)), line * (1 + MathF.Sin(angle)), SKSamplingOptions.Default, dark);
        canvas.DrawImage(image, line, line, SKSamplingOptions.Default);
    }
}
