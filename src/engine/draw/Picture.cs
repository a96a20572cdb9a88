using System.Numerics;

namespace Engine;

/// Something that can be drawn into a box: a sprite from a file or a shape from a painter.
public abstract class Picture
{
    /// In units; an image that keeps its shape fits this into its box.
    public abstract Vector2 Size { get; }

    /// Its cell, and the box that the whole cell covers if the picture fills this one. Null if there is nothing to see.
    internal abstract (Cell Cell, Rect Box)? Find(Brush brush, Rect box);

    /// The box lies in the space of the brush.
    public virtual void Draw(Brush brush, Rect box, Colour tint)
    {
        if (Find(brush, box) is var (cell, outer)) brush.Quads.Add(brush.Place, outer, cell, brush.Packed(tint));
    }

    /// Only the part that a filling has reached.
    public void Draw(Brush brush, Rect box, Colour tint, Filling filling, float amount)
    {
        if (amount >= 1 || filling == Filling.None) Draw(brush, box, tint);
        else if (amount > 0 && Find(brush, box) is var (cell, outer))
            PartDrawing.Draw(brush, cell, outer, box, brush.Packed(tint), filling, amount);
    }
}

/// How a picture fills up: from one side, or clockwise from the top.
public enum Filling { None, Right, Left, Up, Down, Clockwise, Anticlockwise }
