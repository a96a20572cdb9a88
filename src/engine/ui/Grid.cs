using System.Numerics;

namespace Engine;

/// Arranges elements in columns of equal width.
public sealed class Grid(int columns, float gap = 10) : Element
{
    /// Elements of the grid that draw something below all cells, such as a glow.
    public List<Element> Behind { get; } = [];

    protected internal override void Draw(Brush brush)
    {
        foreach (var element in Behind)
        {
            if (!element.Exists() || !element.Active) continue;
            brush.SetTransform(element.Object, element.LastSize);
            element.DrawBehind(brush);
        }
    }

    protected override Vector2 MeasureContent(float room)
    {
        float height = 0, cellWidth = CellWidth(room);
        for (var (line, lines) = (0, Lines); line < lines; line++) height += LineHeight(line, cellWidth) + (line > 0 ? gap : 0);
        return new(room, height);
    }

    protected override void ArrangeContent(Vector2 size)
    {
        float cellWidth = CellWidth(size.X), y = 0;
        int count = Flow.Count, at = 0;
        foreach (var element in Flow)
        {
            var (line, column) = Math.DivRem(at++, columns);
            // The last line may be incomplete. The frame around the grid decides how it is aligned.
            var missing = Math.Max(0, (line + 1) * columns - count);
            var height = LineHeight(line, cellWidth);
            SetBox(element, new((column + missing * BackgroundFrame.Align) * (cellWidth + gap), y, cellWidth, height));
            if (column == columns - 1) y += height + gap;
        }
        ArrangeFloating(size);
    }

    float CellWidth(float width) => (width - gap * (columns - 1)) / columns;
    int Lines => (Flow.Count + columns - 1) / columns;

    float LineHeight(int line, float cellWidth)
    {
        var height = 0f;
        var at = 0;
        foreach (var element in Flow)
            if (at++ / columns == line) height = Math.Max(height, element.Measure(cellWidth).Y);
        return height;
    }
}
