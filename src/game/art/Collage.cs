/*
 * Holds a picture of fixed size and draws other pictures onto it. A pixel is a uint with red in
 * the lowest byte and alpha in the highest, and its colours are already multiplied by alpha, so
 * BlendOver can simply add. Turned, mirrored or scaled parts go through Sample, which mixes four
 * pixels; parts that fit the pixel grid go through Put. The order of calls matters: Outline
 * surrounds, and Resize moves, what was drawn before.
 */
using System.Buffers;
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Wandlight.Recipes;

/// Combines pictures pixel by pixel, with effects that a Painter does not have.
sealed class Collage(int width, int height)
{
    /// <summary>
    /// Resize puts a new object here, so whoever keeps the old one does not see later drawing.
    /// </summary>
    public Pixels Pixels { get; private set; } = new(width, height);

    public int Width => width;
    public int Height => height;

    /// Draws a part with its middle at this point. "turn" is in degrees, clockwise.
    public void Add(Pixels? part, Vector2 middle, Vector2 size, float turn = 0, bool mirrored = false, float alpha = 1)
    {
        if (part is null || size.X < 1 || size.Y < 1) return;
        var corner = middle - size / 2;
        // An unchanged part with its corner on a whole pixel needs no sampling. A width of 100 at
        // middle X 60 gives corner 10; a width of 101 gives 9.5 and must be sampled.
        if (turn == 0
            && !mirrored
            && alpha == 1
            && size == new Vector2(part.Width, part.Height)
            && corner == new Vector2((int)corner.X, (int)corner.Y))
        {
            Put(part, (int)corner.X, (int)corner.Y);
            return;
        }
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        // Half the upright box around the turned part: 100 by 50, turned by 90 degrees, reaches 25
        // sideways and 50 up and down.
        var reach = new Vector2(MathF.Abs(cos) * size.X + MathF.Abs(sin) * size.Y, MathF.Abs(sin) * size.X + MathF.Abs(cos) * size.Y) / 2;
        int left = Math.Max(0, (int)(middle.X - reach.X)), right = Math.Min(width - 1, (int)(middle.X + reach.X + 1));
        int top = Math.Max(0, (int)(middle.Y - reach.Y)), bottom = Math.Min(height - 1, (int)(middle.Y + reach.Y + 1));
        float across = part.Width / size.X * (mirrored ? -1 : 1), down = part.Height / size.Y;
        float stepX = cos * across, stepY = -sin * down;
        var strength = (uint)(alpha * 256 + .5f);
        for (var y = top; y <= bottom; y++)
        {
            float dx = left + .5f - middle.X, dy = y + .5f - middle.Y;
            // Turns the drawn point back into the part. The halves are there because pixels are
            // measured at their middles: without turn or scaling, the part's first column gives u
            // = 0.
            var u = (dx * cos + dy * sin) * across + part.Width / 2f - .5f;
            var v = (dy * cos - dx * sin) * down + part.Height / 2f - .5f;
            var row = Pixels.Data.AsSpan(y * width, width);
            for (var x = left; x <= right; x++, u += stepX, v += stepY)
            {
                // Up to one pixel beyond the part is still sampled, mixed with transparency, which
                // softens the edges.
                if (u <= -1 || v <= -1 || u >= part.Width || v >= part.Height) continue;
                var pixel = Sample(part.Data, part.Width, part.Height, u, v);
                if (pixel == 0) continue;
                row[x] = BlendOver(strength == 256 ? pixel : Scale(pixel, strength), row[x]);
            }
        }
    }

    public void Add(Pixels? part, Vector2 middle, float size, float turn = 0, bool mirrored = false, float alpha = 1)
    {
        if (part is not null) Add(part, middle, new Vector2(size, size * part.Height / part.Width), turn, mirrored, alpha);
    }

    /// Draws a part in its own size, with its upper left corner at this point.
    public void Put(Pixels part, int left, int top)
    {
        for (var y = Math.Max(0, -top); y < part.Height && top + y < height; y++)
            for (var x = Math.Max(0, -left); x < part.Width && left + x < width; x++)
                if (part.Data[y * part.Width + x] is > 0 and var pixel)
                {
                    ref var under = ref Pixels.Data[(top + y) * width + left + x];
                    under = BlendOver(pixel, under);
                }
    }

    /// Draws with a Painter, in pixels from the upper left corner.
    public void Paint(Raster raster, Action<Painter> paint) => Overlay(raster.Paint(width, height, 1, paint));

    /// Draws a picture of the same size over this one.
    public void Overlay(Pixels over)
    {
        for (var i = 0; i < over.Data.Length; i++)
            if (over.Data[i] != 0) Pixels.Data[i] = BlendOver(over.Data[i], Pixels.Data[i]);
    }

    /// Scales the figure, without moving the ground on which it stands.
    public void Resize(float scale)
    {
        // Add must read the old pixels while it writes the new, so they need separate buffers.
        var before = Pixels;
        Pixels = new(width, height);
        Add(before, Resized(new Vector2(width, height) / 2, height, scale), width * scale);
    }

    /// Returns where Resize moves a point of a square picture.
    public static Vector2 Resized(Vector2 point, int side, float scale)
    {
        // The point in the middle, 22 pixels above the lower edge, stays put. With side 400 and
        // scale .5, (200, 200) moves to (200, 289).
        const int ground = 22;
        Vector2 stands = new(side / 2f, side - ground);
        return stands + (point - stands) * scale;
    }

    /// Clears everything outside a circle around the middle.
    public void Round(float radius)
    {
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                // Fades over an edge one pixel wide: a pixel at exactly the radius keeps half, and
                // one half a pixel further out keeps nothing.
                var inside = radius + .5f - Vector2.Distance(new(x + .5f, y + .5f), new(width / 2f, height / 2f));
                if (inside < 1) Pixels.Data[y * width + x] = Scale(Pixels.Data[y * width + x], (uint)(Math.Max(0, inside) * 256));
            }
    }

    /// Draws a line of this width around everything.
    public void Outline(Colour colour, int radius)
    {
        var pixels = Pixels.Data;
        byte[] alphas = ArrayPool<byte>.Shared.Rent(pixels.Length), wide = ArrayPool<byte>.Shared.Rent(pixels.Length);
        // Rented arrays can hold old bytes and be longer than asked for, hence the clearing here
        // and the slices below.
        Array.Clear(alphas);
        Array.Clear(wide);
        // Leaves out the edges, because the line would continue on the opposite side.
        for (var y = radius; y < height - radius; y++)
            for (var i = y * width + radius; i < (y + 1) * width - radius; i++) alphas[i] = (byte)(pixels[i] >> 24);
        const int steps = 16;
        // Afterwards "wide" holds the greatest alpha found in sixteen directions around each
        // pixel.
        for (var step = 0; step < steps; step++)
        {
            var angle = step * MathF.Tau / steps;
            // Rounds column and row separately, then joins them into one offset: radius 4 at 45
            // degrees gives 3 + 3 * width.
            var shift = (int)MathF.Round(radius * MathF.Cos(angle)) + (int)MathF.Round(radius * MathF.Sin(angle)) * width;
            Widen(alphas.AsSpan(0, pixels.Length), wide.AsSpan(0, pixels.Length), shift);
        }
        var linePixel = ToPixel(colour);
        var line = wide.AsSpan(0, pixels.Length);
        int first = Math.Max(0, line.IndexOfAnyExcept((byte)0)), last = line.LastIndexOfAnyExcept((byte)0);
        // The line goes beneath the figure, so opaque pixels are skipped. Adding 1 turns alpha 255
        // into the full share, 256.
        for (var i = first; i <= last; i++)
            if (wide[i] > 0 && pixels[i] < 0xFF000000) pixels[i] = BlendOver(pixels[i], Scale(linePixel, (uint)(wide[i] + 1)));
        ArrayPool<byte>.Shared.Return(alphas);
        ArrayPool<byte>.Shared.Return(wide);
    }

    static void Widen(Span<byte> from, Span<byte> to, int shift)
    {
        // A positive shift moves the alphas towards the end, a negative one towards the start;
        // what leaves the array is dropped.
        var source = from.Slice(Math.Max(0, -shift), from.Length - Math.Abs(shift));
        var target = to.Slice(Math.Max(0, shift), source.Length);
        var i = 0;
        for (; i <= source.Length - Vector<byte>.Count; i += Vector<byte>.Count)
            Vector.Max(new Vector<byte>(source[i..]), new Vector<byte>(target[i..])).CopyTo(target[i..]);
        for (; i < source.Length; i++) target[i] = Math.Max(source[i], target[i]);
    }

    /// Changes each pixel that is not transparent.
    public void Change(Func<uint, uint> change)
    {
        // The function receives, and must return, colours multiplied by alpha.
        for (var i = 0; i < Pixels.Data.Length; i++)
            if (Pixels.Data[i] != 0) Pixels.Data[i] = change(Pixels.Data[i]);
    }

    /// <summary>
    /// A full share is 256, so alphas above 127 get 1 more: 255 becomes 256 and changes nothing,
    /// while 0 stays 0.
    /// </summary>
    internal static uint ToPixel(Colour colour) =>
        Scale((uint)(colour.Red | colour.Green << 8 | colour.Blue << 16 | 0xFF << 24), (uint)colour.Alpha + (colour.Alpha > 127 ? 1u : 0));

    /// Multiplies all four channels by share / 256.
    internal static uint Scale(uint pixel, uint share) =>
        (pixel & 0xFF00FF) * share >> 8 & 0xFF00FF | (pixel >> 8 & 0xFF00FF) * share & 0xFF00FF00;

    /// Multiplies a pixel's colour with the colour of a light.
    internal static uint Multiply(uint pixel, Colour light) =>
        (pixel & 255) * light.Red / 255
        | (pixel >> 8 & 255) * light.Green / 255 << 8
        | (pixel >> 16 & 255) * light.Blue / 255 << 16
        | pixel & 0xFF000000;

    /// <summary>
    /// The sum cannot overflow while no channel exceeds its pixel's alpha: with alpha 128 above, at
    /// most 127 remains from below.
    /// </summary>
    static uint BlendOver(uint over, uint under) => over >= 0xFF000000 ? over : under == 0 ? over : over + Scale(under, 256 - (over >> 24));

    /// Interpolates between four pixels.
    static uint Sample(uint[] from, int wide, int high, float u, float v)
    {
        // This rounds down, because neither value is below -1.
        int x = (int)(u + 1) - 1, y = (int)(v + 1) - 1, at = y * wide + x;
        ulong upper, lower;
        if (x >= 0 && y >= 0 && x < wide - 1 && y < high - 1)
        {
            upper = Pack(from[at], from[at + 1]);
            lower = Pack(from[at + wide], from[at + wide + 1]);
        }
        else
        {
            // As uint, a negative position becomes huge, so one comparison tests both ends.
            uint At(int right, int down) =>
                (uint)(x + right) < (uint)wide && (uint)(y + down) < (uint)high ? from[at + down * wide + right] : 0;
            upper = Pack(At(0, 0), At(1, 0));
            lower = Pack(At(0, 1), At(1, 1));
        }
        if ((upper | lower) == 0) return 0;
        // u = 2.25 gives x = 2 and across = 64, so the right column weighs 64 and the left 192.
        uint across = (uint)((u - x) * 256), down = (uint)((v - y) * 256);
        // Calculates all channels at once, with 16 bits for each.
        const ulong each = 0x0001_0001_0001_0001;
        var (first, second) = Vector128.Widen(Vector128.Create(upper, lower).AsByte());
        // The weights add up to 256, so a channel reaches 65280 at most and fits in 16 bits.
        var column = first * (ushort)(256 - down) + second * (ushort)down >>> 8;
        var between = column * Vector128.Create(each * (256 - across), each * across).AsUInt16();
        var sum = between.AsUInt64()[0] + between.AsUInt64()[1] >> 8 & 0x00FF_00FF_00FF_00FF;
        // Closes the gaps between the 16-bit channels, to leave one byte for each.
        sum = (sum | sum >> 8) & 0x0000_FFFF_0000_FFFF;
        return (uint)(sum | sum >> 16);
    }

    static ulong Pack(uint left, uint right) => left | (ulong)right << 32;

    /// <summary>
    /// Share runs from 0, which gives a, to 256, which gives b. Channels of 100 and 200 with share
    /// 64 give 125.
    /// </summary>
    internal static uint Blend(uint a, uint b, uint share)
    {
        // Calculates two channels at once.
        var even = (a & 0xFF00FF) * (256 - share) + (b & 0xFF00FF) * share;
        var odd = (a >> 8 & 0xFF00FF) * (256 - share) + (b >> 8 & 0xFF00FF) * share;
        return even >> 8 & 0xFF00FF | odd & 0xFF00FF00;
    }
}
