using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// A text that is broken into lines. It is measured once, so that drawing it in every frame is fast.
public sealed class TextLayout
{
    readonly record struct Placed(Cell Cell, float Left, float Top, Colour? Colour);
    readonly record struct Line(int First, int End, float Width);

    /// A possible line break: the end of a line, and the start of the next one. Previous, LineCount and Cost describe the best way to break
    /// the text up to this point; Previous is the break before it.
    readonly record struct LineBreak(int End, float Right, int Next, float Left)
    {
        internal int Previous { get; init; }
        internal int LineCount { get; init; }
        internal float Cost { get; init; }
    }

    const float Tolerance = .01f;

    readonly List<Markup.Letter> _letters = [];
    readonly List<Line> _lines = [];
    readonly List<LineBreak> _breaks = [];
    readonly List<Placed> _outlines = [], _fills = [];
    TextStyle? _style;
    float _align, _scale;
    Colour _defaultColour;
    Colour? _colour;
    int _epoch = -1;

    public int LineCount => _lines.Count;
    public int LetterCount => _letters.Count;

    /// The number of letters that are drawn. The others keep their place.
    public int VisibleLetters
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _epoch = -1;
        }
    } = int.MaxValue;

    /// The width of the widest line and the height of all lines, before the text is shrunk.
    public Vector2 Size { get; private set; }

    /// Sets the text and breaks it into lines of this width. Without a width, it has only its own line breaks. If plain is true, tags are
    /// shown as text.
    public void Set(string text, TextStyle style, float width = float.PositiveInfinity, bool plain = false)
    {
        _style = style;
        _epoch = -1;
        Markup.Read(text, plain, _letters);
        _lines.Clear();
        // Each paragraph is broken separately.
        for (int first = 0, end; first <= _letters.Count; first = end + 1)
        {
            end = _letters.FindIndex(first, static letter => letter.Rune == '\n');
            if (end < 0) end = _letters.Count;
            Break(first, end, width);
        }
        var widest = 0f;
        foreach (var line in _lines) widest = Math.Max(widest, line.Width);
        Size = new(MathF.Ceiling(widest), _lines.Count * style.LineHeight);
    }

    float Advance(int index)
    {
        var letter = _letters[index];
        return _style!.Font.Find(letter.Rune).Advance * (letter.Size ?? _style.Size);
    }

    /// Uses as few lines as possible, all of about the same length. If that leaves a choice, lines end after a sentence or at least a
    /// phrase.
    void Break(int first, int last, float width)
    {
        var total = 0f;
        for (var i = first; i < last; i++) total += Advance(i);
        if (total <= width)
        {
            _lines.Add(new(first, last, total));
            return;
        }
        var averageWidth = total / MathF.Ceiling(total / width);
        var japanese = _letters.Exists(static letter => LineBreaks.Kana(letter.Rune));
        var chinese = !japanese && _letters.Exists(static letter => LineBreaks.Han(letter.Rune));
        _breaks.Clear();
        _breaks.Add(new(first, 0, first, 0));
        int end = first, word = first, lastLetter = 0;
        float length = 0, right = 0;
        for (var i = first; i < last; i++)
        {
            var rune = _letters[i].Rune;
            var before = i > first ? _letters[i - 1].Rune : 0;
            if (i > first && LineBreaks.CanBreak(before, rune, japanese))
                AddBreak(new(end, right, i, length), LineBreaks.Cost(lastLetter, before, rune, end - word, chinese));
            if (before == ' ') word = i;
            length += Advance(i);
            if (rune != ' ') (end, right) = (i + 1, length);
            if (LineBreaks.IsLetter(rune)) lastLetter = rune;
        }
        AddBreak(new(last, length, last, length), 0);
        var above = _lines.Count;
        for (var i = _breaks.Count - 1; i > 0; i = _breaks[i].Previous)
        {
            var begin = _breaks[_breaks[i].Previous];
            _lines.Insert(above, new(begin.Next, _breaks[i].End, _breaks[i].Right - begin.Left));
        }

        // Find the best previous break from which the line fits, or the nearest one if several are equal. A long word may be wider than the
        // line.
        void AddBreak(LineBreak candidate, float cost)
        {
            candidate = candidate with { LineCount = int.MaxValue };
            for (var i = _breaks.Count - 1; i >= 0; i--)
            {
                var wide = candidate.Right - _breaks[i].Left;
                if (wide > width && i < _breaks.Count - 1) break;
                var (lines, all) = (_breaks[i].LineCount + 1, _breaks[i].Cost + cost + wide * wide / averageWidth / averageWidth);
                if (lines < candidate.LineCount || lines == candidate.LineCount && all < candidate.Cost - Tolerance)
                    candidate = candidate with { Previous = i, LineCount = lines, Cost = all };
            }
            _breaks.Add(candidate);
        }
    }

    /// Returns the scale at which the text fits into a box, at most 1. Letters are lower than their line, so a single line may be higher
    /// than the box.
    public float FitIn(Vector2 box)
    {
        var across = box.X < Size.X ? box.X / Size.X : 1;
        var down = LineCount > 1 && box.Y < Size.Y - 1 ? box.Y / Size.Y : 1;
        return Math.Min(across, down);
    }

    /// Draws the text into the box, centred vertically. If it is too large, it is shrunk down to the smallest scale.
    public void Draw(Brush brush, Rect box, float align, float minScale = .65f)
    {
        if (_style is null || _letters.Count == 0) return;
        var scale = Math.Max(minScale, FitIn(box.Size));
        if (_epoch != Pages.Epoch || _scale != scale || _align != align || _defaultColour != brush.TextColour)
            Place(scale, align, brush.TextColour);
        var left = box.Left + (box.Width - Size.X * scale) * align;
        var at = brush.Snap(new(left, box.MidY - Size.Y * scale / 2, 0, 0));
        if (_outlines.Count > 0) Draw(brush, _outlines, at, _style.Outline);
        Draw(brush, _fills, at, _colour ?? brush.TextColour);
    }

    static void Draw(Brush brush, List<Placed> letters, Rect at, Colour colour)
    {
        var packed = brush.Packed(colour);
        var unit = 1 / Screen.Scale;
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(letters))
        {
            var cell = letter.Cell;
            var box = new Rect(at.Left + letter.Left, at.Top + letter.Top, cell.Width * unit, cell.Height * unit);
            brush.Quads.Add(brush.Transform, box, cell, letter.Colour is { } own ? brush.Packed(own) : packed);
        }
    }

    /// Calculates the position of every letter relative to the upper left corner of the text.
    void Place(float scale, float align, Colour defaultColour)
    {
        _scale = scale;
        _align = align;
        _defaultColour = defaultColour;
        _epoch = -1;
        _colour = MakeReadable(_style!.Colour);
        // Adding a letter can clear a page with letters that are already placed. All of them are then placed again.
        for (var tries = 0; _epoch != Pages.Epoch && tries < 3; tries++)
        {
            _epoch = Pages.Epoch;
            _outlines.Clear();
            _fills.Clear();
            for (var i = 0; i < _lines.Count; i++)
            {
                var left = (Size.X - _lines[i].Width) * scale * align;
                var baseline = i * _style!.LineHeight + _style.LineHeight / 2 + _style.Size * .365f;
                Place(_lines[i], left, baseline * scale, scale);
            }
        }
    }

    /// Text colours are made for dark windows. On light frames they are darkened, unless the text has an outline.
    Colour? MakeReadable(Colour? colour) =>
        colour is { } own && _style!.OutlineWidth == 0 && _defaultColour.Luminance < .5f ? own.DarkenForWhite() : colour;

    void Place(Line line, float pen, float baseline, float scale)
    {
        var pixels = Screen.Scale;
        var row = MathF.Round(baseline * pixels);
        for (var i = line.First; i < Math.Min(line.End, VisibleLetters); i++)
        {
            var letter = _letters[i];
            var source = _style!.Font.Find(letter.Rune);
            var size = (letter.Size ?? _style.Size) * scale;
            var quarters = MathF.Round(pen * pixels * Glyphs.Shifts);
            var whole = MathF.Floor(quarters / Glyphs.Shifts);
            if (source.Face is { } face)
            {
                var shift = (int)(quarters - whole * Glyphs.Shifts);
                var inPixels = size * source.Scale * pixels;
                var outline = _style.OutlineWidth * scale * pixels;
                if (outline > 0) Add(_outlines, Glyphs.Find(face, letter.Rune, inPixels, outline, shift), null);
                Add(_fills, Glyphs.Find(face, letter.Rune, inPixels, 0, shift), MakeReadable(letter.Colour));
            }
            pen += source.Advance * size;

            void Add(List<Placed> letters, Glyphs.Glyph glyph, Colour? colour)
            {
                if (glyph.Cell is { } cell) letters.Add(new(cell, (whole + glyph.Left) / pixels, (row + glyph.Top) / pixels, colour));
            }
        }
    }
}
