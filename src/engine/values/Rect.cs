using System.Numerics;

namespace Engine;

/// A box on the screen or inside an element, measured from the upper left corner with y downwards.
public readonly record struct Rect(float Left, float Top, float Width, float Height)
{
    public float Right => Left + Width;
    public float Bottom => Top + Height;
    public float MidX => Left + Width / 2;
    public float MidY => Top + Height / 2;
    public Vector2 Size => new(Width, Height);

    public static Rect Of(Vector2 size) => new(0, 0, size.X, size.Y);
    public static Rect Between(float left, float top, float right, float bottom) => new(left, top, right - left, bottom - top);
    public static Rect Around(Vector2 middle, float width, float height) => new(middle.X - width / 2, middle.Y - height / 2, width, height);

    public Rect Inset(float by) => Inset(by, by);
    public Rect Inset(float x, float y) => new(Left + x, Top + y, Width - 2 * x, Height - 2 * y);
    public Rect Moved(float x, float y) => new(Left + x, Top + y, Width, Height);

    public bool Contains(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;
    public bool Intersects(Rect other) => Left < other.Right && other.Left < Right && Top < other.Bottom && other.Top < Bottom;

    public Rect Intersection(Rect other)
    {
        float left = Math.Max(Left, other.Left), top = Math.Max(Top, other.Top);
        return new(left, top, Math.Max(0, Math.Min(Right, other.Right) - left), Math.Max(0, Math.Min(Bottom, other.Bottom) - top));
    }

    /// Returns the largest centred rectangle with this aspect ratio that fits inside.
    public Rect Fit(Vector2 shape)
    {
        var scale = Math.Min(Width / shape.X, Height / shape.Y);
        return Around(new(MidX, MidY), shape.X * scale, shape.Y * scale);
    }
}
