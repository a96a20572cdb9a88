using System.Numerics;

namespace Engine;

/// Draws the filled part of a picture, for progress bars and cooldown clocks.
static class PartDrawing
{
    /// The amount refers to the box. The cell can be larger, for example because of a shadow.
    internal static void Draw(Brush brush, Cell cell, Rect cellBox, Rect box, uint colour, Filling filling, float amount)
    {
        var part = filling switch
        {
            Filling.Right => cellBox with { Width = box.Left - cellBox.Left + box.Width * amount },
            Filling.Down => cellBox with { Height = box.Top - cellBox.Top + box.Height * amount },
            Filling.Left => Rect.Between(box.Right - box.Width * amount, cellBox.Top, cellBox.Right, cellBox.Bottom),
            Filling.Up => Rect.Between(cellBox.Left, box.Bottom - box.Height * amount, cellBox.Right, cellBox.Bottom),
            _ => default,
        };
        if (part != default)
        {
            Vector2 from = ToPage(cell, cellBox, new(part.Left, part.Top)), to = ToPage(cell, cellBox, new(part.Right, part.Bottom));
            brush.Quads.Add(brush.Transform, part, cell.Page, from.X, from.Y, to.X, to.Y, colour);
            return;
        }
        DrawSlice(brush, cell, cellBox, colour, amount, filling == Filling.Clockwise ? 1 : -1);
    }

    /// Draws triangles from the centre to the edge, each for an eighth of a turn or less.
    static void DrawSlice(Brush brush, Cell cell, Rect box, uint colour, float amount, int direction)
    {
        Pages.Use(cell.Page);
        Vector2 middle = new(box.MidX, box.MidY), last = Edge(box, 0);
        for (float turn = 0; turn < amount;)
        {
            var next = Math.Min(amount, turn + 1 / 8f);
            var point = Edge(box, next * direction);
            var corners = brush.Quads.AddQuad();
            (corners[0], corners[1], corners[2]) = (Corner(middle), Corner(last), Corner(point));
            corners[3] = corners[2];
            (turn, last) = (next, point);
        }

        Vertex Corner(Vector2 at)
        {
            Vector2 on = ToPage(cell, box, at), place = Vector2.Transform(at, brush.Transform);
            return new() { X = place.X, Y = place.Y, U = on.X, V = on.Y, Page = cell.Page, Colour = colour };
        }
    }

    /// Returns the point on the edge of the box after this share of a turn, clockwise from the top.
    static Vector2 Edge(Rect box, float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
        var reach = 1 / Math.Max(Math.Abs(sine), Math.Abs(cosine));
        return new(box.MidX + sine * reach * box.Width / 2, box.MidY - cosine * reach * box.Height / 2);
    }

    static Vector2 ToPage(Cell cell, Rect box, Vector2 at) => new(
        cell.Left + (cell.Right - cell.Left) * (at.X - box.Left) / box.Width,
        cell.Top + (cell.Bottom - cell.Top) * (at.Y - box.Top) / box.Height);
}
