using System.Numerics;

namespace Engine;

/// Something that can be drawn into a box: a sprite from a file or a shape from a painter.
public abstract class Picture
{
    /// In units; an image that keeps its shape fits this into its box.
    public abstract Vector2 Size { get; }

    /// The box lies in the space of the brush.
    public abstract void Draw(Brush brush, Rect box, Colour tint);
}
