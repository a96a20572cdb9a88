using SkiaSharp;

namespace Art;

/// Draws a soft solid shape, lit from the upper left like the emoji. Each outline is a colour and an SVG path in a square of 100.
static class Shape
{
    public static SKImage Draw(string outlines, int size) => Canvas.Paint(size, size, canvas =>
    {
        canvas.Scale(size / 100f);
        foreach (var outline in outlines.Split('|'))
        {
            var cut = outline.IndexOf(' ');
            using var path = SKPath.ParseSvgPathData(outline[(cut + 1)..])
                ?? throw new InvalidDataException($"\"{outline}\" is not an SVG path");
            DrawSolid(canvas, path, SKColor.Parse(outline[..cut]));
        }
    });

    public static void DrawSolid(SKCanvas canvas, SKPath path, SKColor colour)
    {
        var bounds = path.Bounds;
        var depth = Math.Min(bounds.Width, bounds.Height) * .16f;
        using var paint = new SKPaint { IsAntialias = true, Color = Colours.Mix(colour, new(70, 30, 110, colour.Alpha), .3f) };
        canvas.DrawPath(path, paint);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, depth * .55f);
        paint.MaskFilter = soft;
        void Light(SKColor light, float shift)
        {
            paint.Color = light;
            canvas.Save();
            canvas.Translate(-shift, -shift);
            canvas.DrawPath(path, paint);
            canvas.Restore();
        }
        Light(colour, depth * .35f);
        canvas.Restore();
        // A highlight at the upper left.
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        paint.Color = Colours.White.WithAlpha((byte)(colour.Alpha * .33f));
        using var narrow = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, depth * .4f);
        paint.MaskFilter = narrow;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = depth * .8f;
        canvas.Translate(depth * .5f, depth * .5f);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }
}
