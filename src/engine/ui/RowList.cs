using System.Numerics;

namespace Engine;

/// A scrolling list or grid of behaviours of one kind. Only as many exist as can be seen, and they are used again while it scrolls.
public sealed class RowList<TRow> : Scroll where TRow : Behaviour, new()
{
    readonly RowField _field;
    readonly float _lines;

    /// It shows so many lines, or as many as there is room for.
    public RowList(int columns, float lines, float gap) : this(new RowField(columns, gap)) => _lines = lines;

    RowList(RowField field) : base(field) => _field = field;

    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> show) => _field.Show(items.Count, (row, index) => show(row, items[index]));

    /// Shows the same items anew, without making anything.
    public void Refresh() => _field.Refresh();

    /// The row that shows this item now, if one does.
    public TRow? RowOf(int index) => _field.RowOf(index);

    public void GoTo(int index) => Offset = Math.Clamp(_field.TopOf(index), 0, Range);

    protected override Vector2 MeasureContent(float room) => new(room, _lines * _field.Pitch(room));

    protected override void ArrangeContent(Vector2 size)
    {
        _field.Window = size.Y;
        base.ArrangeContent(size);
    }

    private protected override void Moved() => _field.Offset = Offset;

    sealed class RowField(int columns, float gap) : Element
    {
        readonly List<(TRow Row, int Item)> _rows = [];
        Action<TRow, int>? _show;
        int _count;

        internal float Window { get; set; }

        internal float Offset
        {
            get;
            set
            {
                var before = First;
                field = value;
                if (First != before) Fill();
            }
        }

        float _pitch;
        int First => _pitch > 0 ? Math.Max(0, (int)(Offset / _pitch)) * columns : 0;
        float Cell(float width) => (width - gap * (columns - 1)) / columns;

        /// From the top of one line to the next; the first row tells it for all.
        internal float Pitch(float width)
        {
            if (_rows.Count == 0) AddRow();
            return ((Element)_rows[0].Row).Measure(Cell(width)).Y + gap;
        }

        internal float TopOf(int index) => index / columns * _pitch;
        internal TRow? RowOf(int index) => _rows.Find(r => r.Item == index).Row;

        internal void Show(int count, Action<TRow, int> show)
        {
            (_count, _show) = (count, show);
            Refresh();
            Invalidate();
        }

        internal void Refresh()
        {
            for (var i = 0; i < _rows.Count; i++)
                if (_rows[i] is var (row, item) && item >= 0 && item < _count) _show!(row, item);
        }

        void AddRow()
        {
            var row = new TRow();
            _rows.Add((row, -1));
            Hold((Element)row);
        }

        protected override Vector2 MeasureContent(float room) =>
            new(room, _count == 0 ? 0 : (_count + columns - 1) / columns * Pitch(room) - gap);

        protected override void ArrangeContent(Vector2 size)
        {
            _pitch = Pitch(size.X);
            var wanted = Math.Min(_count, ((int)MathF.Ceiling(Window / _pitch) + 1) * columns);
            while (_rows.Count < wanted) AddRow();
            Fill();
        }

        /// An item has always the same row among those that exist, so a scrolled line changes only the rows that left.
        void Fill()
        {
            var first = First;
            for (var i = 0; i < _rows.Count; i++)
            {
                var (row, shown) = _rows[i];
                var item = first + (i - first % _rows.Count + _rows.Count) % _rows.Count;
                row.Shown = item < _count;
                if (item >= _count) continue;
                if (item != shown)
                {
                    _rows[i] = (row, item);
                    _show!(row, item);
                }
                var (line, column) = Math.DivRem(item, columns);
                var cell = Cell(LastSize.X);
                Put(row, new(column * (cell + gap), line * _pitch, cell, _pitch - gap));
            }
        }
    }
}
