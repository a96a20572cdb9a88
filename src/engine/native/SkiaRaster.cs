using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Native;

/// Vectors, letters and picture files by SkiaSharp.
sealed class SkiaRaster : Raster
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    public override Pixels Paint(int width, int height, float scale, Action<Painter> paint)
    {
        var pixels = new Pixels(width, height);
        Draw(pixels, canvas =>
        {
            canvas.Scale(scale);
            using var painter = new SkiaPainter(canvas);
            paint(painter);
        });
        return pixels;
    }

    /// Draws straight into the memory of the pixels.
    internal static void Draw(Pixels pixels, Action<SKCanvas> draw)
    {
        var memory = GCHandle.Alloc(pixels.Data, GCHandleType.Pinned);
        try
        {
            using var surface = SKSurface.Create(Info(pixels.Width, pixels.Height), memory.AddrOfPinnedObject(), pixels.Width * 4);
            draw(surface.Canvas);
        }
        finally
        {
            memory.Free();
        }
    }

    public override (int Width, int Height)? Measure(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec is null ? null : (codec.Info.Width, codec.Info.Height);
    }

    public override Pixels? Decode(ReadOnlySpan<byte> file, int width, int height)
    {
        using var data = SKData.CreateCopy(file);
        using var image = SKImage.FromEncodedData(data);
        if (image is null) return null;
        var pixels = new Pixels(width, height);
        Draw(pixels, canvas => canvas.DrawImage(image, SKRect.Create(width, height), Smooth));
        return pixels;
    }

    public override byte[] Png(Pixels pixels)
    {
        var memory = GCHandle.Alloc(pixels.Data, GCHandleType.Pinned);
        try
        {
            using var map = new SKPixmap(Info(pixels.Width, pixels.Height), memory.AddrOfPinnedObject(), pixels.Width * 4);
            using var data = map.Encode(SKPngEncoderOptions.Default);
            return data!.ToArray();
        }
        finally
        {
            memory.Free();
        }
    }

    public override Face? ReadFace(ReadOnlyMemory<byte> fontFile)
    {
        using var data = SKData.CreateCopy(fontFile.Span);
        return SKTypeface.FromData(data) is { } typeface ? new SkiaFace(typeface) : null;
    }
}
