namespace Engine;

/// An image in memory. Rows start at the top; each pixel has a byte for red, green, blue and alpha, premultiplied.
public sealed class Pixels(int width, int height, uint[]? data = null)
{
    public int Width => width;
    public int Height => height;
    public uint[] Data { get; } = data ?? new uint[width * height];

    public uint this[int x, int y] => Data[y * width + x];

    /// Returns a smaller copy. Each of its pixels is the average of those that it covers.
    public Pixels Reduced(int newWidth, int newHeight)
    {
        var small = new Pixels(newWidth, newHeight);
        for (var y = 0; y < newHeight; y++)
            for (var x = 0; x < newWidth; x++)
            {
                int left = x * width / newWidth, right = Math.Max(left + 1, (x + 1) * width / newWidth);
                int top = y * height / newHeight, bottom = Math.Max(top + 1, (y + 1) * height / newHeight);
                ulong sum = 0;
                // One number holds four sums of 16 bits, enough for 256 pixels. Sprites are never reduced by more.
                for (var row = top; row < bottom; row++)
                    for (var i = left; i < right; i++)
                    {
                        ulong pixel = Data[row * width + i];
                        sum += pixel & 0xFF | (pixel & 0xFF00) << 8 | (pixel & 0xFF0000) << 16 | (pixel & 0xFF000000) << 24;
                    }
                var count = (ulong)((right - left) * (bottom - top));
                uint Mean(int shift) => (uint)(((sum >> shift & 0xFFFF) + count / 2) / count);
                small.Data[y * newWidth + x] = Mean(0) | Mean(16) << 8 | Mean(32) << 16 | Mean(48) << 24;
            }
        return small;
    }

    /// Returns a pale grey copy, as on a disabled button.
    public Pixels Greyed()
    {
        var grey = new Pixels(width, height);
        for (var i = 0; i < Data.Length; i++)
        {
            uint pixel = Data[i], alpha = pixel >> 24;
            var light = (77 * (pixel & 255) + 115 * (pixel >> 8 & 255) + 43 * (pixel >> 16 & 255)) / 256;
            // Reduce the density to 4/5 and lighten the colour a little.
            light = (light * 7 + alpha * 2) * 4 / 50;
            grey.Data[i] = light | light << 8 | (light + alpha / 25) << 16 | alpha * 4 / 5 << 24;
        }
        return grey;
    }
}
