using SkiaSharp;

namespace Art;

/// Draws a picture of the emoji package, centred.
static class Emoji
{
    /// The width of the empty border, which keeps the outline smooth when the game scales the picture.
    const int Border = 4;

    /// Returns the picture as it is in the package.
    public static SKImage Read(string code) => SKImage.FromEncodedData(Packages.Find($"@lobehub/fluent-emoji-3d/assets/{code}.webp"));

    public static SKImage Draw(string code, int size)
    {
        using var image = Read(code);
        using var raster = image.ToRasterImage(true);
        var seen = raster.Bounds();
        var scale = Math.Min(1, (size - 2f * Border) / Math.Max(seen.Width, seen.Height));
        // A picture that is not scaled stays sharp at whole pixels.
        int left = (int)(size - seen.Width * scale) / 2, top = (int)(size - seen.Height * scale) / 2;
        var place = SKRect.Create(left, top, seen.Width * scale, seen.Height * scale);
        var sampling = scale < 1 ? Canvas.Smooth : SKSamplingOptions.Default;
        return Canvas.Paint(size, size, canvas => canvas.DrawImage(raster, seen, place, sampling));
    }
}
