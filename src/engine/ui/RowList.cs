using System.Numerics;

namespace Engine;

/// A scrolling list or grid of behaviours of one kind and height.
/// Only as many exist as can be seen, and they are used again while it scrolls.
public sealed class RowList<TRow> : Scroll where TRow : Behaviour, new()
{
    readonly RowField<TRow> _field;
    readonly float _lines;
    Items? _items;

    /// It shows so many lines, or as many as there is room for.
    public RowList(int columns, float lines, float gap) : this(new RowField<TRow>(columns, gap)) => _lines = lines;

    RowList(RowField<TRow> field) : base(field)
    {
        _field = field;
        field.AddRow();
    }

    /// Fills the rows that can be seen. Others read their items when they come into sight.
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> show)
    {
        if (_items is not Items<TItem> same) _items = same = new();
        same.List = items;
        same.Fill = show;
        _field.Count = items.Count;
        Refresh();
    }

    /// Shows the same items anew, without making anything.
    public void Refresh() => Fill(anew: true);

    /// The row that shows this item now, if one does.
    public TRow? RowOf(int index)
    {
        // Rows come with the first layout.
        if (Size.Y > 0) Fill(anew: false);
        return _field.RowOf(index);
    }

    /// Brings this item to the top, or as near as the end of the list allows.
    public void GoTo(int index)
    {
        if (Size.Y > 0) Offset = Math.Min(_field.TopOf(index), Range);
    }

    protected override bool FillsColumn => _lines <= 0;

    protected override Vector2 MeasureContent(float room) => new(room, _lines > 0 ? _field.HeightOf(_lines, room) : 0);

    private protected override void OnSettled() => Fill(anew: false);

    void Fill(bool anew)
    {
        if (_items is not null && Opening is { Box: var seen }) _field.Fill(_items, Offset + seen.Top, Offset + seen.Bottom, anew);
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
