namespace Engine;

/// A picture in memory: rows from the top, each pixel red, green, blue, alpha in a byte, premultiplied.
public sealed class Pixels(int width, int height, uint[]? data = null)
{
    public int Width => width;
    public int Height => height;
    public uint[] Data { get; } = data ?? new uint[width * height];

    public uint this[int x, int y] => Data[y * width + x];

    /// The pale look of what cannot be used now.
    public Pixels Greyed()
    {
        var grey = new Pixels(width, height);
        for (var i = 0; i < Data.Length; i++)
        {
            uint pixel = Data[i], alpha = pixel >> 24;
            var light = (77 * (pixel & 255) + 115 * (pixel >> 8 & 255) + 43 * (pixel >> 16 & 255)) / 256;
            // Four fifths as dense, and a little lighter.
            light = (light * 7 + alpha * 2) * 4 / 50;
            grey.Data[i] = light | light << 8 | (light + alpha / 25) << 16 | alpha * 4 / 5 << 24;
        }
        return grey;
    }
}
