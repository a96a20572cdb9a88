using System.Numerics;

namespace Engine;

/// A vector picture. It is painted once for each size it has on the screen, and cached on the picture pages.
public abstract class Shape : PagePicture
{
    public override Vector2 Size => new(1, 1);

    /// How far shadows, glows and lines extend beyond the box.
    protected virtual float Overhang => 0;

    /// If not null, only this much of the left and right end is painted, and the middle is stretched. Wide frames then need little room on
    /// the pages.
    protected virtual float? GetEndWidth(float height) => null;

    /// Called on any thread.
    protected abstract void Paint(Painter painter, Rect box);

    internal override (Cell Cell, Rect Box)? Find(Brush brush, Rect box)
    {
        if (box.Width <= 0 || box.Height <= 0) return null;
        var (width, height, margin) = GetPixelSize(box);
        return Find(brush, width, height) is { } cell ? (cell, Outer(brush.Snap(box), width, height, margin)) : null;
    }

    public override void Draw(Brush brush, Rect box, Colour tint)
    {
        var (width, height, margin) = GetPixelSize(box);
        if (GetEndWidth(box.Height) is not { } ends || (int)MathF.Ceiling(ends * Screen.Scale) is var end && width <= 2 * end + 2)
        {
            base.Draw(brush, box, tint);
            return;
        }
        if (box.Height <= 0 || Find(brush, 2 * end + 2, height) is not { } cell) return;
        var outer = Outer(brush.Snap(box), width, height, margin);
        var side = (end + margin) / Screen.Scale;
        var middle = (cell.Left + cell.Right) / 2;
        var share = (cell.Right - cell.Left) * (end + margin) / (2 * (end + margin + 1));
        var colour = brush.Packed(tint);
        Add(outer.Left, side, cell.Left, cell.Left + share);
        Add(outer.Left + side, outer.Width - 2 * side, middle, middle);
        Add(outer.Right - side, side, cell.Right - share, cell.Right);

        void Add(float left, float wide, float from, float to) =>
            brush.Quads.Add(brush.Transform, new(left, outer.Top, wide, outer.Height), cell.Page, from, cell.Top, to, cell.Bottom, colour);
    }

    (int Width, int Height, int Margin) GetPixelSize(Rect box) =>
        (Math.Max(1, (int)MathF.Round(box.Width * Screen.Scale)), Math.Max(1, (int)MathF.Round(box.Height * Screen.Scale)), Margin);

    int Margin => (int)MathF.Ceiling(Overhang * Screen.Scale);

    /// The box with its overhang, at whole pixels.
    static Rect Outer(Rect box, int width, int height, int margin) => new(
        box.Left - margin / Screen.Scale, box.Top - margin / Screen.Scale,
        (width + 2 * margin) / Screen.Scale, (height + 2 * margin) / Screen.Scale);

    private protected override Func<Pixels> Maker(Raster raster, int width, int height)
    {
        var scale = Screen.Scale;
        var margin = Margin;
        // A large window can show a shape larger than a page.
        var shrink = Math.Min(1, Pages.MaxPictureSide / (float)(Math.Max(width, height) + 2 * margin));
        return () => raster.Paint((int)((width + 2 * margin) * shrink), (int)((height + 2 * margin) * shrink), scale * shrink,
            painter => Paint(painter, new(margin / scale, margin / scale, width / scale, height / scale)));
    }
}
