using System.Numerics;

namespace Engine;

/// Pictures that were made or fetched while the game runs. Without graphics there are none.
public static class Pictures
{
    /// The whole screen, as the last complete frame showed it.
    public static Pixels? Screen => Loop.Platform.LastFrame;

    public static byte[] ToPng(Pixels pixels) => Loop.Platform.Raster?.Png(pixels) ?? [];

    /// Null if the file is no picture.
    public static Pixels? Read(ReadOnlySpan<byte> file) =>
        Loop.Platform.Raster is { } raster && raster.Measure(file) is var (width, height) ? raster.Decode(file, width, height) : null;

    public static Sprite ToSprite(Pixels pixels, string name = "") => new(name, new Made(pixels));

    /// For those who run frames faster than the clock: whatever other threads have begun to draw is there when this returns.
    public static void Finish() => Order.Finish();

    sealed class Made(Pixels pixels) : SpriteSource
    {
        public override Vector2 Size => new(pixels.Width, pixels.Height);

        public override Pixels Read(Raster raster, int width, int height) =>
            (width, height) == (pixels.Width, pixels.Height) ? pixels : pixels.Reduced(width, height);
    }
}
