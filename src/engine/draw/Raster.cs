using System.Numerics;

namespace Engine;

/// Turns shapes, letters and picture files into pixels.
public abstract class Raster
{
    /// The painter draws in units; this many pixels make one.
    public abstract Pixels Paint(int width, int height, float scale, Action<Painter> paint);

    /// The size in a picture file, or null if it is none.
    public abstract (int Width, int Height)? Measure(ReadOnlySpan<byte> file);

    /// Smoothly reduced to this size.
    public abstract Pixels? Decode(ReadOnlySpan<byte> file, int width, int height);

    public abstract byte[] Png(Pixels pixels);

    public abstract Face? ReadFace(ReadOnlyMemory<byte> fontFile);
}

/// One font file.
public abstract class Face
{
    public abstract bool Has(int letter);

    /// Where the next letter begins, for a size of 1.
    public abstract float Advance(int letter);

    /// The letter in white, or its outline: a stroke of this width all round, drawn twice for a little depth.
    /// The shift is a part of a pixel to the right.
    public abstract Letter Draw(int letter, float size, float outline, float shift);
}

/// Pixels and where they go, from the pen on the baseline, y downwards.
public readonly record struct Letter(Pixels? Pixels, int Left, int Top);

/// Draws vectors for shapes that are made once per size. Units, y downwards.
public abstract class Painter
{
    /// What the next shapes are filled with.
    public Fill Fill { get; set; } = Colour.White;

    /// 0 fills, more draws a line of this width.
    public float Line { get; set; }

    /// Softens the edge by this much.
    public float Blur { get; set; }

    public abstract void Round(Rect box, float radius);
    public abstract void Oval(Rect box);
    public abstract void Polygon(params ReadOnlySpan<Vector2> corners);

    /// An open line through these points.
    public abstract void Path(params ReadOnlySpan<Vector2> points);

    /// A slice of an oval, or a part of its line. Degrees, clockwise from the right.
    public abstract void Arc(Rect box, float from, float sweep);
}

/// One colour, or a run of colours down a box or out from a point.
public readonly record struct Fill(Colour[] Colours, Vector2 From, Vector2 To, bool Round)
{
    public static implicit operator Fill(Colour colour) => new([colour], default, default, false);

    public static Fill Down(float top, float bottom, params Colour[] colours) => new(colours, new(0, top), new(0, bottom), false);
    public static Fill Out(Vector2 middle, float reach, params Colour[] colours) =>
        new(colours, middle, middle + new Vector2(reach, 0), true);
}
