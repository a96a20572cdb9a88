/*
 * Wraps the drawing library for the other drawing classes. Paint creates a picture from a drawing
 * function, and the Use methods switch one shared paint between plain colours and gradients. Ring
 * computes corners, which Star and DrawShape build on, while Bounds and ToWebp read the pixels of
 * a finished picture.
 */
using SkiaSharp;

namespace Art;

/// Functions that all drawings use, for images, shapes, colours and encoding.
static class Canvas
{
    /// <summary>
    /// Mipmaps keep a picture smooth when it is drawn much smaller than it is.
    /// </summary>
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The snapshot stays valid after the surface is disposed. The caller owns it and must dispose
    /// it.
    /// </summary>
    public static SKImage Paint(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// Sets a plain colour, and removes any gradient.
    public static void Use(this SKPaint paint, SKColor colour) => (paint.Color, paint.Shader) = (colour, null);

    /// <summary>
    /// The alpha of the paint also weakens a gradient, so an opaque colour must replace the one
    /// that was set before.
    /// </summary>
    public static void Use(this SKPaint paint, SKShader gradient) => (paint.Color, paint.Shader) = (SKColors.White, gradient);

    public static void DrawShape(this SKCanvas canvas, SKPaint paint, params SKPoint[] corners)
    {
        using var path = Shape(corners);
        canvas.DrawPath(path, paint);
    }

    public static SKPath Shape(params SKPoint[] corners)
    {
        using var builder = new SKPathBuilder();
        // The second argument closes the outline from the last corner to the first.
        builder.AddPoly(corners, true);
        return builder.Detach();
    }

    /// Returns corners around a centre, the first one at the top.
    public static SKPoint[] Ring(SKPoint middle, int corners, Func<int, float> radius, float turn = 0)
    {
        var ring = new SKPoint[corners];
        for (var i = 0; i < corners; i++)
        {
            // Y grows downwards, so minus a quarter turn puts the first corner at the top, and the
            // others follow clockwise. With four corners, the second one is at the right.
            var angle = turn + i * MathF.Tau / corners - MathF.PI / 2;
            ring[i] = new(middle.X + radius(i) * MathF.Cos(angle), middle.Y + radius(i) * MathF.Sin(angle));
        }
        return ring;
    }

    /// <summary>
    /// Tips and notches alternate: 5 points with a radius of 10 and an inner share of .5 give 10
    /// corners, at distances 10, 5, 10 and so on.
    /// </summary>
    public static SKPoint[] Star(SKPoint middle, float radius, int points, float inner) =>
        Ring(middle, 2 * points, i => i % 2 == 0 ? radius : radius * inner);

    /// Returns the bounds of the visible pixels.
    public static SKRectI Bounds(this SKImage image)
    {
        // Needs an image whose pixels are in memory, with four bytes each, so an encoded one must
        // be turned into a raster image first.
        using var pixels = image.PeekPixels();
        var alphas = pixels.GetPixelSpan<uint>();
        int left = image.Width, top = image.Height, right = 0, bottom = 0;
        for (var i = 0; i < alphas.Length; i++)
        {
            // The top byte is the alpha. Pixels below 8 of 255 are too faint to count as visible.
            if (alphas[i] >> 24 < 8) continue;
            int x = i % image.Width, y = i / image.Width;
            (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        }
        // Right and bottom lie one pixel behind the last visible one, so that right minus left is
        // the width. If nothing is visible, left is the image's width and right is 0.
        return new(left, top, right, bottom);
    }

    /// Encodes the image, without loss at a quality of 100.
    public static byte[] ToWebp(this SKImage image, int quality)
    {
        using var pixels = image.PeekPixels();
        var compression = quality == 100 ? SKWebpEncoderCompression.Lossless : SKWebpEncoderCompression.Lossy;
        // The encoder reports a failure by returning null.
        using var data = pixels.Encode(new SKWebpEncoderOptions(compression, quality))
            ?? throw new InvalidDataException("the picture cannot be encoded");
        return data.ToArray();
    }
}
