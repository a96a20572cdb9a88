using System.Numerics;

namespace Engine;

/// A scrolling list or grid of behaviours with the same class and height. Only visible rows exist, and they are reused while scrolling.
public sealed class RowList<TRow> : Scroll where TRow : Behaviour, new()
{
    readonly RowField<TRow> _field;
    readonly float _lines;
    Items? _items;

    /// Lines is the number of visible lines; 0 fills the available height.
    public RowList(int columns, float lines, float gap) : this(new RowField<TRow>(columns, gap)) => _lines = lines;

    RowList(RowField<TRow> field) : base(field)
    {
        _field = field;
        field.AddRow();
    }

    /// Sets the items. The callback fills a row when its item becomes visible.
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> show)
    {
        if (_items is not Items<TItem> same) _items = same = new();
        same.List = items;
        same.Fill = show;
        _field.Count = items.Count;
        Refresh();
    }

    /// Fills the visible rows again with the same items.
    public void Refresh() => Fill(anew: true);

    /// Returns the row that shows this item, or null if it is not visible.
    public TRow? RowOf(int index)
    {
        // Rows can be filled only after the first layout.
        if (Size.Y > 0) Fill(anew: false);
        return _field.RowOf(index);
    }

    /// Scrolls until this item is at the top, or as far as possible.
    public void ScrollTo(int index)
    {
        if (Size.Y > 0) Offset = Math.Min(_field.TopOf(index), MaxOffset);
    }

    protected override bool FillsColumn => _lines <= 0;

    protected override Vector2 MeasureContent(float room) => new(room, _lines > 0 ? _field.HeightOf(_lines, room) : 0);

    private protected override void OnOffsetUpdated() => Fill(anew: false);

    void Fill(bool anew)
    {
        if (_items is not null && ClipArea is { Box: var seen }) _field.Fill(_items, Offset + seen.Top, Offset + seen.Bottom, anew);
    }

    internal abstract class Items
    {
        internal abstract void Show(TRow row, int index);
    }

    sealed class Items<TItem> : Items
    {
        internal IReadOnlyList<TItem> List = [];
        internal Action<TRow, TItem> Fill = static (_, _) => { };

        internal override void Show(TRow row, int index)
        {
            // The list may have become shorter since it was shown.
            if (index < List.Count) Fill(row, List[index]);
        }
    }
}
