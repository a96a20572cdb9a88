using System.Numerics;

namespace Engine;

/// Something that can be drawn into a box, such as a sprite or a shape.
public abstract class Picture
{
    /// The natural size. An image that is not stretched keeps its aspect ratio.
    public abstract Vector2 Size { get; }

    /// Returns the cell and the box that it covers, which is larger than the given one if the picture has a shadow. Null if there is
    /// nothing to draw.
    internal abstract (Cell Cell, Rect Box)? Find(Brush brush, Rect box);

    /// The box is in the coordinates of the brush.
    public virtual void Draw(Brush brush, Rect box, Colour tint)
    {
        if (Find(brush, box) is var (cell, outer)) brush.Quads.Add(brush.Transform, outer, cell, brush.Packed(tint));
    }

    /// Draws only the filled part. The amount is from 0 to 1.
    public void Draw(Brush brush, Rect box, Colour tint, Filling filling, float amount)
    {
        if (amount >= 1 || filling == Filling.None) Draw(brush, box, tint);
        else if (amount > 0 && Find(brush, box) is var (cell, outer))
            PartDrawing.Draw(brush, cell, outer, box, brush.Packed(tint), filling, amount);
    }
}

/// The direction in which a picture fills up. Clockwise and Anticlockwise start at the top.
public enum Filling { None, Right, Left, Up, Down, Clockwise, Anticlockwise }
