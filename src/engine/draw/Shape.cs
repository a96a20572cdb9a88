using System.Numerics;

namespace Engine;

/// A vector that is painted once for each size in which it stands on the screen, and kept on the picture pages.
public abstract class Shape : Picture
{
    sealed record Copy(int Width, int Height, bool Grey, Cell Cell);

    readonly List<Copy> _copies = [];

    public override Vector2 Size => new(1, 1);

    /// How far it reaches out of its box: shadows, glows, lines.
    protected virtual float Overhang => 0;

    /// If set, only so much at the left and the right end is painted, and what lies between is stretched. Wide frames then take little room.
    protected virtual float? Ends(float height) => null;

    protected abstract void Paint(Painter painter, Rect box);

    public override void Draw(Brush brush, Rect box, Colour tint)
    {
        if (box.Width <= 0 || box.Height <= 0) return;
        var scale = Screen.Scale;
        box = brush.Snap(box);
        int height = Math.Max(1, (int)MathF.Round(box.Height * scale)), width = Math.Max(1, (int)MathF.Round(box.Width * scale)), margin = (int)MathF.Ceiling(Overhang * scale);
        var end = Ends(box.Height) is { } ends ? (int)MathF.Ceiling(ends * scale) : width;
        var stretched = width > 2 * end + 2;
        if (Find(stretched ? 2 * end + 2 : width, height, margin, brush.Dull) is not { } cell) return;

        var colour = brush.Packed(tint);
        var outer = new Rect(box.Left - margin / scale, box.Top - margin / scale, (width + 2 * margin) / scale, (height + 2 * margin) / scale);
        if (!stretched)
        {
            brush.Quads.Add(brush.Place, outer, cell, colour);
            return;
        }
        float side = (end + margin) / scale, share = (cell.Right - cell.Left) / cell.Width;
        float left = cell.Left + (end + margin) * share, right = cell.Right - (end + margin) * share, middle = (left + right) / 2;
        brush.Quads.Add(brush.Place, outer with { Width = side }, cell.Page, cell.Left, cell.Top, left, cell.Bottom, colour);
        brush.Quads.Add(brush.Place, new(outer.Left + side, outer.Top, outer.Width - 2 * side, outer.Height), cell.Page, middle, cell.Top, middle, cell.Bottom, colour);
        brush.Quads.Add(brush.Place, new(outer.Right - side, outer.Top, side, outer.Height), cell.Page, right, cell.Top, cell.Right, cell.Bottom, colour);
    }

    Cell? Find(int width, int height, int margin, bool grey)
    {
        foreach (var copy in _copies)
            if (copy.Width == width && copy.Height == height && copy.Grey == grey && copy.Cell.Alive) return copy.Cell;
        return Loop.Platform.Raster is { } raster ? Make(raster, width, height, margin, grey) : null;
    }

    Cell Make(Raster raster, int width, int height, int margin, bool grey)
    {
        _copies.RemoveAll(static c => !c.Cell.Alive);
        var scale = Screen.Scale;
        var pixels = raster.Paint(width + 2 * margin, height + 2 * margin, scale, painter => Paint(painter, new(margin / scale, margin / scale, width / scale, height / scale)));
        var cell = Pages.Add(grey ? pixels.Greyed() : pixels);
        _copies.Add(new(width, height, grey, cell));
        return cell;
    }
}
