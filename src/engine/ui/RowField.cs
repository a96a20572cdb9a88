using System.Numerics;

namespace Engine;

/// The content of a RowList. It is as long as all items together, but has rows only for the visible ones.
/// The index of an item decides which row shows it. Scrolling by a line therefore changes only the rows that left the view.
sealed class RowField<TRow>(int columns, float gap) : Element where TRow : Behaviour, new()
{
    readonly List<(TRow Row, int Item)> _rows = [];
    float _cellWidth, _height;

    internal int Count { get; set { if (field != value) { field = value; Invalidate(); } } }

    float Pitch => _height + gap;

    internal float TopOf(int item) => item / columns * Pitch;
    internal TRow? RowOf(int item) =>
        item >= 0 && _rows.Count > 0 && _rows[item % _rows.Count] is var (row, shown) && shown == item ? row : null;

    /// All rows are as high as the first one.
    internal float HeightOf(float lines, float room)
    {
        _cellWidth = (room - gap * (columns - 1)) / columns;
        _height = ((Element)_rows[0].Row).Measure(_cellWidth).Y;
        return Math.Max(0, lines * Pitch - gap);
    }

    internal void AddRow()
    {
        var row = new TRow { Shown = false };
        _rows.Add((row, -1));
        Add((Element)row);
    }

    protected override Vector2 MeasureContent(float room) => new(room, HeightOf((Count + columns - 1) / columns, room));

    protected override void ArrangeContent(Vector2 size)
    {
        foreach (var (row, item) in _rows)
            if (item >= 0) PutRow(row, item);
    }

    void PutRow(TRow row, int item)
    {
        var (line, column) = Math.DivRem(item, columns);
        SetBox(row, new(column * (_cellWidth + gap), line * Pitch, _cellWidth, _height));
    }

    /// Shows the items between two heights. If anew is true, rows that show the right item are filled again, too.
    internal void Fill(RowList<TRow>.Items items, float top, float bottom, bool anew)
    {
        if (_height <= 0) return;
        // The most lines that can be visible at the same time.
        var needed = Math.Min(Count, ((int)((bottom - top) / Pitch) + 2) * columns);
        if (needed > _rows.Count)
        {
            while (_rows.Count < needed) AddRow();
            anew = true;
        }
        var first = Math.Clamp((int)(top / Pitch) * columns, 0, Math.Max(0, Count - 1));
        for (var i = 0; i < _rows.Count; i++)
        {
            var (row, shown) = _rows[i];
            var item = first + (i - first % _rows.Count + _rows.Count) % _rows.Count;
            if (item >= Count) item = -1;
            if (item == shown && !anew) continue;
            _rows[i] = (row, item);
            row.Shown = item >= 0;
            if (item < 0) continue;
            items.Show(row, item);
            PutRow(row, item);
        }
    }
}
