using System.Numerics;

namespace Engine;

/// Reads and converts pictures at runtime. Without graphics, the results are null or empty.
public static class Pictures
{
    /// The last complete frame.
    public static Pixels? Screenshot => Loop.Platform.LastFrame;

    public static byte[] ToPng(Pixels pixels) => Loop.Platform.Raster?.Png(pixels) ?? [];

    /// Returns null if the file is not a picture.
    public static Pixels? Read(ReadOnlySpan<byte> file) =>
        Loop.Platform.Raster is { } raster && raster.Measure(file) is var (width, height) ? raster.Decode(file, width, height) : null;

    public static Sprite ToSprite(Pixels pixels, string name = "") => new(name, new Made(pixels));

    /// Waits until other threads have made all pictures that were requested in advance. Needed if frames run faster than in real time.
    public static void WaitForPending() => PixelJob.Finish();

    sealed class Made(Pixels pixels) : SpriteSource
    {
        public override Vector2 Size => new(pixels.Width, pixels.Height);

        public override Pixels Read(Raster raster, int width, int height) =>
            (width, height) == (pixels.Width, pixels.Height) ? pixels : pixels.Reduced(width, height);
    }
}
