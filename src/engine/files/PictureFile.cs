using System.Buffers.Binary;
using System.Numerics;

namespace Engine;

/// A WebP picture that ships with the game. If it is missing or broken, a magenta pattern is shown, and the log mentions it once.
public sealed class PictureFile(string path) : SpriteSource
{
    const int Missing = 64, Head = 30;

    Lazy<Vector2>? _size;
    bool _reported;

    public override Vector2 Size => (_size ??= new(() => Measure(Shipped.Head(path, Head)) ?? Report(new Vector2(Missing)))).Value;

    public override Pixels Read(Raster raster, int width, int height) =>
        raster.Decode(Shipped.Bytes(path), width, height) ?? Report(Pattern(width, height));

    /// Reads the size from the first bytes, which have one of three formats. A layout then does not have to decode the picture.
    internal static Vector2? Measure(ReadOnlySpan<byte> head)
    {
        if (head.Length < Head || !head[8..].StartsWith("WEBPVP8"u8)) return null;
        return (char)head[15] switch
        {
            ' ' when Word(head, 26) is var word => new(word & 0x3FFF, word >> 16 & 0x3FFF),
            'L' when Word(head, 21) is var word => new((word & 0x3FFF) + 1, (word >> 14 & 0x3FFF) + 1),
            'X' => new((Word(head, 24) & 0xFFFFFF) + 1, (Word(head, 26) >> 8) + 1),
            _ => null,
        };
    }

    static uint Word(ReadOnlySpan<byte> head, int at) => BinaryPrimitives.ReadUInt32LittleEndian(head[at..]);

    TResult Report<TResult>(TResult instead)
    {
        if (!_reported) Log.Error($"The picture {path} is missing or broken");
        _reported = true;
        return instead;
    }

    static Pixels Pattern(int width, int height)
    {
        var pixels = new Pixels(width, height);
        for (var i = 0; i < pixels.Data.Length; i++)
            pixels.Data[i] = (i % width * 4 / width + i / width * 4 / height) % 2 == 0 ? 0xFFFF00FF : 0xFFFFFFFF;
        return pixels;
    }
}
