using System.Numerics;

namespace Engine;

/// Draws for one element at a time. Its space begins at the upper left corner of the element, in units, with y downwards.
public sealed class Brush(Quads quads)
{
    public Quads Quads => quads;

    /// From the element to the screen.
    public Matrix3x2 Place;

    /// What is left after the alpha of everything above.
    public float Alpha = 1;

    /// The colour for writing on the frame below.
    public Colour Ink;

    /// On something that cannot be used now: pictures turn grey.
    public bool Dull;

    /// Adds light instead of covering.
    public bool Additive;

    /// Nobody sees what it draws: pictures that are not there yet are asked for, and missed until then.
    public bool Rehearses { get; internal init; }
    internal bool Lacks;

    public uint Packed(Colour tint) => tint.Packed(Alpha, Additive);

    /// Covers a box with one colour.
    public void Cover(Rect box, Colour colour)
    {
        if (Plain.Find(this, new(0, 0, 4, 4)) is var (cell, _))
        {
            float across = (cell.Left + cell.Right) / 2, down = (cell.Top + cell.Bottom) / 2;
            quads.Add(Place, box, cell.Page, across, down, across, down, Packed(colour));
        }
    }

    /// Gives something that this frame has drawn already another colour.
    public void Recolour(int quad, Colour colour)
    {
        foreach (ref var corner in quads.At(quad)) corner.Colour = colour.Packed(1);
    }

    static readonly Shape Plain = new White();

    sealed class White : Shape
    {
        protected override void Paint(Painter painter, Rect box) => painter.Round(box.Inset(-1), 0);
    }

    /// Puts the brush on an object of this size. What is not turned or scaled starts at a whole pixel, so that edges stay sharp.
    public void MoveTo(SceneObject at, Vector2 size)
    {
        var world = at.World;
        float halfWidth = size.X / 2, halfHeight = size.Y / 2;
        Place = new(world.M11, -world.M12, -world.M21, world.M22,
            world.M31 - halfWidth * world.M11 + halfHeight * world.M21,
            Screen.Height - world.M32 + halfWidth * world.M12 - halfHeight * world.M22);
        if (world is { M11: 1, M12: 0, M21: 0, M22: 1 })
            (Place.M31, Place.M32) = (Screen.Snap(Place.M31), Screen.Snap(Place.M32));
    }

    /// Whether some of this box lies in the opening through which it is drawn.
    internal bool Sees(Rect box) => OnScreen(box).Meets(quads.Stretches[^1].Opening.Box);

    /// The same box, starting at a whole pixel.
    public Rect Snap(Rect box) => Place is { M11: 1, M12: 0 } ? box with { Left = Screen.Snap(box.Left), Top = Screen.Snap(box.Top) } : box;

    /// The box on the screen that holds this box of the element.
    public Rect OnScreen(Rect box)
    {
        var topLeft = Vector2.Transform(new(box.Left, box.Top), Place);
        var bottomRight = Vector2.Transform(new(box.Right, box.Bottom), Place);
        var least = Vector2.Min(topLeft, bottomRight);
        var most = Vector2.Max(topLeft, bottomRight);
        // Two corners tell all of what stands straight.
        if (Place is not { M12: 0, M21: 0 })
        {
            var topRight = Vector2.Transform(new(box.Right, box.Top), Place);
            var bottomLeft = Vector2.Transform(new(box.Left, box.Bottom), Place);
            least = Vector2.Min(least, Vector2.Min(topRight, bottomLeft));
            most = Vector2.Max(most, Vector2.Max(topRight, bottomLeft));
        }
        return Rect.Between(least.X, least.Y, most.X, most.Y);
    }
}
