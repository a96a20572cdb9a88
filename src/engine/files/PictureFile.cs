using System.Numerics;

namespace Engine;

/// The pixels of a picture that ships as a file. A missing or broken one shows a loud pattern and is named in the log once.
public sealed class PictureFile(string path) : SpriteSource
{
    const int Missing = 64;

    Vector2? _size;

    public override Vector2 Size => _size ??= Loop.Platform.Raster?.Measure(Shipped.Bytes(path)) is var (width, height) ? new(width, height) : Report();

    Vector2 Report()
    {
        if (Loop.Platform.Raster is not null) Log.Error($"The picture {path} is missing or broken");
        return new(Missing);
    }

    public override Pixels Read(Raster raster, int width, int height) => raster.Decode(Shipped.Bytes(path), width, height) ?? Pattern(width, height);

    static Pixels Pattern(int width, int height)
    {
        var pixels = new Pixels(width, height);
        for (var i = 0; i < pixels.Data.Length; i++)
            pixels.Data[i] = (i % width * 4 / width + i / width * 4 / height) % 2 == 0 ? 0xFFFF00FF : 0xFFFFFFFF;
        return pixels;
    }
}
