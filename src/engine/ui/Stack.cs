/*
 * Lays out elements one after another, down a column or across a row: it first measures the room
 * they need, then places them in the box that was granted. IsVertical picks the direction for both
 * steps. A row calls Share in each step to turn free or missing room into one width per element,
 * while a column hands out spare height in ArrangeDown. Group takes its direction from its parent
 * and, once it has column widths, uses them instead of sharing.
 */
using System.Numerics;

namespace Engine;

/// Arranges elements in a column, with an optional frame behind them. A Row puts them side by side.
public class Stack : Element
{
    public Stack(Frame? frame = null) => Frame = frame;

    /// True for a column, false for a row.
    protected virtual bool IsVertical => true;

    public Frame? Frame
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            field = value;
            // This only switches touches on; removing the frame later does not switch them off.
            TakesTouches |= value is { Visible: true };
            Invalidate();
        }
    }

    public float? Gap { get; set { field = value; Invalidate(); } }

    public override Frame BackgroundFrame => Frame ?? base.BackgroundFrame;
    protected internal override Colour? TextColour => Frame?.TextColour;

    float ActualGap => Gap ?? Frame?.Gap ?? Frame.None.Gap;
    /// <summary>
    /// An empty stack has no gaps, where count - 1 alone would give a negative one.
    /// </summary>
    float Gaps(int count) => ActualGap * Math.Max(0, count - 1);

    protected override Vector2 MeasureContent(float room)
    {
        var pad = Frame?.TotalPadding ?? default;
        room -= pad.X;
        var count = Flow.Count;
        float width = 0, height = 0;
        if (IsVertical)
        {
            foreach (var element in Flow)
            {
                var size = element.Measure(room);
                width = Math.Max(width, size.X);
                height += size.Y;
            }
            return new(width + pad.X, height + Gaps(count) + pad.Y);
        }
        Span<float> widths = count <= 64 ? stackalloc float[count] : new float[count];
        // Heights are measured at the widths after sharing, because a text in a narrower box can
        // need more lines.
        Share(widths, room, share: true);
        var i = 0;
        foreach (var element in Flow) height = Math.Max(height, element.Measure(widths[i++]).Y);
        // The reported width counts growing elements at their measured width. With shared widths,
        // a single one would make the row claim all the room.
        Share(widths, room, share: false);
        foreach (var one in widths) width += one;
        return new(width + Gaps(count) + pad.X, height + pad.Y);
    }

    protected override void ArrangeContent(Vector2 size)
    {
        var inner = Frame?.GetContentBox(Rect.Of(size)) ?? Rect.Of(size);
        if (IsVertical) ArrangeDown(inner);
        else ArrangeAcross(inner);
        ArrangeFloating(size);
    }

    protected internal override void Draw(Brush brush) => Frame?.Draw(brush, Rect.Of(LastSize));

    void ArrangeDown(Rect inner)
    {
        float rest = inner.Height, shares = 0;
        var count = 0;
        foreach (var element in Flow)
        {
            rest -= element.Measure(inner.Width).Y;
            shares += element.ShareOfColumn;
            count++;
        }
        rest = Math.Max(0, rest - Gaps(count));
        // If nothing grows, the elements are centred vertically. If they are too high, rest is 0
        // and they run over the lower end.
        var y = inner.Top + (shares > 0 ? 0 : rest / 2);
        foreach (var element in Flow)
        {
            var width = element.Width ?? inner.Width;
            // Growth comes on top of the measured height: with 60 left and shares of 1 and 2,
            // elements gain 20 and 40.
            var height = element.Measure(inner.Width).Y + (shares > 0 ? rest * element.ShareOfColumn / shares : 0);
            SetBox(element, new(inner.Left + (inner.Width - width) * BackgroundFrame.Align, y, width, height));
            y += height + ActualGap;
        }
    }

    void ArrangeAcross(Rect inner)
    {
        var count = Flow.Count;
        Span<float> widths = count <= 64 ? stackalloc float[count] : new float[count];
        Share(widths, inner.Width, share: true);
        var rest = inner.Width - Gaps(count);
        foreach (var width in widths) rest -= width;
        // Room is left over only if nothing grows. A row that is too wide starts at the left edge.
        var x = inner.Left + Math.Max(0, rest) * BackgroundFrame.Align;
        var i = 0;
        foreach (var element in Flow)
        {
            var width = widths[i++];
            // A group gets the full height to arrange its own elements in; others are centred and
            // at most as high as the row.
            var height = element is Group ? inner.Height : Math.Min(inner.Height, element.Measure(width).Y);
            SetBox(element, new(x, inner.MidY - height / 2, width, height));
            x += width + ActualGap;
        }
    }

    /// Calculates the widths in a row. If share is true, growing elements share the free room. If there is too little room, texts become
    /// narrower.
    private protected virtual void Share(Span<float> widths, float room, bool share)
    {
        room -= Gaps(widths.Length);
        float rest = room, shares = 0, shrinkable = 0;
        var i = 0;
        foreach (var element in Flow)
        {
            var grows = share && element.ShareOfRow > 0;
            var width = widths[i++] = grows ? 0 : element.Measure(room).X;
            rest -= width;
            if (grows) shares += element.ShareOfRow;
            if (element.CanShrink) shrinkable += width;
        }
        i = 0;
        foreach (var element in Flow)
        {
            // With 200 left, shares of 1 and 3 give widths of 50 and 150. With 100 missing,
            // shrinkable widths of 150 and 100 become 90 and 60, and the others stay.
            if (rest > 0 && share && element.ShareOfRow > 0) widths[i] = rest * element.ShareOfRow / shares;
            else if (rest < 0 && element.CanShrink && shrinkable > 0) widths[i] += rest * widths[i] / shrinkable;
            i++;
        }
    }
}

public class Row(Frame? frame = null) : Stack(frame)
{
    protected override bool IsVertical => false;
}

/// Created by a collection expression such as [a, b]. It is a row inside a column, and a column inside a row.
public sealed class Group : Stack
{
    /// <summary>
    /// Nested groups alternate, as each asks the one above. Without a parent, it is a row.
    /// </summary>
    protected override bool IsVertical => Parent is Row or Group { IsVertical: false };
    protected override bool FillsRow => true;
    protected internal override bool CanShrink => true;

    float[] _columns = [];

    /// Called by Table, because all of its lines have the same column widths.
    internal void SetColumnWidths(ReadOnlySpan<float> widths)
    {
        if (widths.SequenceEqual(_columns)) return;
        _columns = widths.ToArray();
        InvalidateArrange();
    }

    /// <summary>
    /// Column widths apply unchanged, whatever the room. A line may have fewer elements than there
    /// are columns; with more, AsSpan throws.
    /// </summary>
    private protected override void Share(Span<float> widths, float room, bool share)
    {
        if (_columns.Length == 0) base.Share(widths, room, share);
        else _columns.AsSpan(0, widths.Length).CopyTo(widths);
    }

    public static Group Of(ReadOnlySpan<Element> elements)
    {
        var group = new Group { Source = elements.IsEmpty ? default : elements[0].Source };
        group.Add(elements);
        return group;
    }
}

/// Empty room that keeps other elements apart.
public sealed class Space : Element;
