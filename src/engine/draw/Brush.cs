using System.Numerics;

namespace Engine;

/// Draws one element at a time. Coordinates are units from the upper left corner of that element, with y downwards.
public sealed class Brush(Quads quads)
{
    public Quads Quads => quads;

    /// Transforms from the element to the screen.
    public Matrix3x2 Transform;

    /// The alpha of the element, multiplied by that of all its parents.
    public float Alpha = 1;

    /// The text colour that suits the frame behind the element.
    public Colour TextColour;

    /// Draws pictures in grey, as on a disabled button.
    public bool IsGreyedOut;

    /// Adds colours to the background instead of covering it.
    public bool Additive;

    /// True if the result is not shown. Missing pictures are then made by other threads, and HasMissingPictures is set until they are
    /// ready.
    public bool IsPreloading { get; internal init; }
    internal bool HasMissingPictures;

    public uint Packed(Colour tint) => tint.Packed(Alpha, Additive);

    /// Fills a box with one colour.
    public void FillBox(Rect box, Colour colour)
    {
        if (Plain.Find(this, new(0, 0, 4, 4)) is var (cell, _))
        {
            float across = (cell.Left + cell.Right) / 2, down = (cell.Top + cell.Bottom) / 2;
            quads.Add(Transform, box, cell.Page, across, down, across, down, Packed(colour));
        }
    }

    /// Changes the colour of a quad that is already drawn in this frame.
    public void Recolour(int quad, Colour colour)
    {
        foreach (ref var corner in quads.At(quad)) corner.Colour = colour.Packed(1);
    }

    static readonly Shape Plain = new White();

    sealed class White : Shape
    {
        protected override void Paint(Painter painter, Rect box) => painter.RoundedBox(box.Inset(-1), 0);
    }

    /// Prepares for drawing an object of this size. If it is not rotated or scaled, it starts at a whole pixel so that edges stay sharp.
    public void SetTransform(SceneObject at, Vector2 size)
    {
        var world = at.World;
        float halfWidth = size.X / 2, halfHeight = size.Y / 2;
        Transform = new(world.M11, -world.M12, -world.M21, world.M22,
            world.M31 - halfWidth * world.M11 + halfHeight * world.M21,
            Screen.Height - world.M32 + halfWidth * world.M12 - halfHeight * world.M22);
        if (world is { M11: 1, M12: 0, M21: 0, M22: 1 })
            (Transform.M31, Transform.M32) = (Screen.Snap(Transform.M31), Screen.Snap(Transform.M32));
    }

    /// True if a part of the box is inside the current clip area.
    internal bool IsVisible(Rect box) => ToScreen(box).Intersects(quads.ClippedRanges[^1].ClipArea.Box);

    /// Moves the box to a whole pixel.
    public Rect Snap(Rect box) =>
        Transform is { M11: 1, M12: 0 } ? box with { Left = Screen.Snap(box.Left), Top = Screen.Snap(box.Top) } : box;

    /// Returns the smallest upright box on the screen that contains this box of the element.
    public Rect ToScreen(Rect box)
    {
        var topLeft = Vector2.Transform(new(box.Left, box.Top), Transform);
        var bottomRight = Vector2.Transform(new(box.Right, box.Bottom), Transform);
        var least = Vector2.Min(topLeft, bottomRight);
        var most = Vector2.Max(topLeft, bottomRight);
        // Two corners are enough if nothing is rotated.
        if (Transform is not { M12: 0, M21: 0 })
        {
            var topRight = Vector2.Transform(new(box.Right, box.Top), Transform);
            var bottomLeft = Vector2.Transform(new(box.Left, box.Bottom), Transform);
            least = Vector2.Min(least, Vector2.Min(topRight, bottomLeft));
            most = Vector2.Max(most, Vector2.Max(topRight, bottomLeft));
        }
        return Rect.Between(least.X, least.Y, most.X, most.Y);
    }
}
