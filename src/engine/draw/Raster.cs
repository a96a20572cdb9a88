using System.Numerics;

namespace Engine;

/// Renders shapes, letters and picture files.
public abstract class Raster
{
    /// The painter works in units; the scale is the number of pixels per unit.
    public abstract Pixels Paint(int width, int height, float scale, Action<Painter> paint);

    /// Returns null if the file is not a picture.
    public abstract (int Width, int Height)? Measure(ReadOnlySpan<byte> file);

    /// Returns the picture, smoothly reduced to this size.
    public abstract Pixels? Decode(ReadOnlySpan<byte> file, int width, int height);

    public abstract byte[] Png(Pixels pixels);

    public abstract Face? ReadFace(ReadOnlyMemory<byte> fontFile);
}

/// One font file.
public abstract class Face
{
    public abstract bool Has(int letter);

    /// The distance to the next letter at size 1.
    public abstract float Advance(int letter);

    /// Renders the letter in white. With an outline, it is widened by that much on all sides and drawn twice, the second time a little
    /// lower. The shift moves it to the right by a fraction of a pixel.
    public abstract RenderedLetter Draw(int letter, float size, float outline, float shift);
}

/// Pixels, and their position relative to the start of the letter on the baseline. Y grows downwards.
public readonly record struct RenderedLetter(Pixels? Pixels, int Left, int Top);

/// Paints vector graphics. Coordinates are units, with y downwards.
public abstract class Painter
{
    /// The colours of the following shapes.
    public Fill Fill { get; set; } = Colour.White;

    /// The width of lines; 0 fills the shapes instead.
    public float LineWidth { get; set; }

    /// How much the edges of the following shapes are blurred, in units.
    public float Blur { get; set; }

    public abstract void RoundedBox(Rect box, float radius);
    public abstract void Oval(Rect box);
    public abstract void Polygon(params ReadOnlySpan<Vector2> corners);

    /// Draws an open line through these points.
    public abstract void Path(params ReadOnlySpan<Vector2> points);

    /// Draws a slice of an oval, or a part of its outline if LineWidth is set. Angles are degrees, clockwise from the right.
    public abstract void Arc(Rect box, float from, float sweep);
}

/// One colour, or a linear or radial gradient.
public readonly record struct Fill(Colour[] Colours, Vector2 From, Vector2 To, bool IsRadial)
{
    public static implicit operator Fill(Colour colour) => new([colour], default, default, false);

    public static Fill Down(float top, float bottom, params Colour[] colours) => new(colours, new(0, top), new(0, bottom), false);
    public static Fill Out(Vector2 middle, float reach, params Colour[] colours) =>
        new(colours, middle, middle + new Vector2(reach, 0), true);
}
