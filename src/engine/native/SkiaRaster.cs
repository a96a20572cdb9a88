using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Native;

/// Renders shapes, letters and picture files with SkiaSharp.
sealed class SkiaRaster : Raster
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public override Pixels Paint(int width, int height, float scale, Action<Painter> paint) => Draw(width, height, canvas =>
    {
        canvas.Scale(scale);
        using var painter = new SkiaPainter(canvas);
        paint(painter);
    });

    internal static Pixels Draw(int width, int height, Action<SKCanvas> draw)
    {
        var pixels = new Pixels(width, height);
        return Use(pixels, map =>
        {
            using var surface = SKSurface.Create(map);
            draw(surface.Canvas);
            return pixels;
        });
    }

    /// Lets Skia read and write the memory of the pixels directly.
    static TResult Use<TResult>(Pixels pixels, Func<SKPixmap, TResult> use)
    {
        var memory = GCHandle.Alloc(pixels.Data, GCHandleType.Pinned);
        try
        {
            var info = new SKImageInfo(pixels.Width, pixels.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var map = new SKPixmap(info, memory.AddrOfPinnedObject());
            return use(map);
        }
        finally
        {
            memory.Free();
        }
    }

    /// More than any screen shows. A small file can claim a size that does not fit into memory.
    const long MaxPixels = 4096 * 4096;

    static SKCodec? Open(SKData data)
    {
        var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height <= MaxPixels) return codec;
        codec.Dispose();
        return null;
    }

    public override (int Width, int Height)? Measure(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = Open(data);
        return codec is null ? null : (codec.Info.Width, codec.Info.Height);
    }

    /// Returns null if the file is damaged.
    public override Pixels? Decode(ReadOnlySpan<byte> file, int width, int height)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = Open(data);
        if (codec is null) return null;
        // WebP files can be decoded in any smaller size, which takes a third of the time. Other formats are reduced here.
        if (Read(codec, width, height) is { } ready) return ready;
        return Read(codec, codec.Info.Width, codec.Info.Height) is { } whole ? Reduce(whole, width, height) : null;
    }

    static Pixels? Read(SKCodec codec, int width, int height)
    {
        var pixels = new Pixels(width, height);
        return Use(pixels, map => codec.GetPixels(map.Info, map.GetPixels())) == SKCodecResult.Success ? pixels : null;
    }

    static Pixels Reduce(Pixels whole, int width, int height) => Use(whole, map =>
    {
        using var image = SKImage.FromPixels(map);
        return Draw(width, height, canvas => canvas.DrawImage(image, SKRect.Create(width, height), Smooth));
    });

    public override byte[] Png(Pixels pixels) => Use(pixels, static map =>
    {
        using var data = map.Encode(SKPngEncoderOptions.Default);
        return data!.ToArray();
    });

    public override Face? ReadFace(ReadOnlyMemory<byte> fontFile)
    {
        using var data = SKData.CreateCopy(fontFile.Span);
        return SKTypeface.FromData(data) is { } typeface ? new SkiaFace(typeface) : null;
    }
}
