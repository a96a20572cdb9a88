using System.Numerics;

namespace Engine;

/// Lines such as [a, b, c] whose cells are aligned in columns.
public sealed class Table(float gap = 10) : Element
{
    const int MaxColumns = 16;

    protected override Vector2 MeasureContent(float room)
    {
        Span<float> widths = stackalloc float[MaxColumns];
        widths = widths[..Share(widths, room)];
        var height = 0f;
        foreach (var line in Flow) height += LineHeight(line, widths);
        return new(room, height);
    }

    protected override void ArrangeContent(Vector2 size)
    {
        Span<float> widths = stackalloc float[MaxColumns];
        widths = widths[..Share(widths, size.X)];
        var y = 0f;
        foreach (var line in Flow)
        {
            var height = LineHeight(line, widths);
            ((Group)line).SetColumnWidths(widths);
            SetBox(line, new(0, y, size.X, height));
            y += height;
        }
        ArrangeFloating(size);
    }

    static float LineHeight(Element line, ReadOnlySpan<float> widths)
    {
        float height = 0;
        var i = 0;
        foreach (var cell in line.Flow) height = Math.Max(height, cell.Measure(widths[i++]).Y);
        return height;
    }

    /// Returns the number of columns. Each is as wide as its widest cell, and growing ones share the free room.
    int Share(Span<float> widths, float room)
    {
        Span<float> shares = stackalloc float[MaxColumns];
        var columns = 0;
        foreach (var line in Flow)
        {
            var i = 0;
            foreach (var cell in line.Flow)
            {
                widths[i] = Math.Max(widths[i], cell.Measure(room).X);
                shares[i] = Math.Max(shares[i], cell.ShareOfRow);
                columns = Math.Max(columns, ++i);
            }
        }
        float rest = room - gap * (columns - 1), allShares = 0;
        for (var i = 0; i < columns; i++) (rest, allShares) = (rest - widths[i], allShares + shares[i]);
        for (var i = 0; i < columns && allShares > 0; i++) widths[i] += rest * shares[i] / allShares;
        return columns;
    }
}
