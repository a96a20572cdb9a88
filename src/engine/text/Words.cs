using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// A text set in lines for one place: measured once, and drawn in every frame without looking anything up.
public sealed class Words
{
    readonly record struct Placed(Cell Cell, float Left, float Top, Colour? Colour);
    readonly record struct Line(int First, int End, float Width);

    /// How much longer than others a line may get to end with a sentence.
    const float Uneven = 1.5f;

    readonly List<Markup.Letter> _letters = [];
    readonly List<Line> _lines = [];
    readonly List<Placed> _outlines = [], _fills = [];
    TextStyle? _style;
    float _align, _scale;
    Colour _groundInk;
    Colour? _ink;
    int _epoch = -1;

    public int Lines => _lines.Count;
    public int Letters => _letters.Count;

    /// How many letters are drawn, from the first. All of them keep their place.
    public int Seen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _epoch = -1;
        }
    } = int.MaxValue;

    /// The width of the widest line and the height of all, before any shrinking.
    public Vector2 Size { get; private set; }

    /// Sets the text anew. Lines are broken to the width, all about equally long; no width means that only the text itself breaks them.
    public void Set(string text, TextStyle style, float width = float.PositiveInfinity, bool plain = false)
    {
        _style = style;
        _epoch = -1;
        Markup.Read(text, plain, _letters);
        _lines.Clear();
        // What stands between two breaks of the text is evened out for itself.
        for (int first = 0, end; first <= _letters.Count; first = end + 1)
        {
            end = _letters.FindIndex(first, static letter => letter.Rune == '\n');
            if (end < 0) end = _letters.Count;
            Even(first, end, width, style.Size);
        }
        Size = new(MathF.Ceiling(Widest(0)), _lines.Count * style.Line);
    }

    bool IsJapanese => _letters.Exists(static letter => LineBreaks.Kana(letter.Rune));
    bool IsChinese => !IsJapanese && _letters.Exists(static letter => LineBreaks.Han(letter.Rune));

    /// Pulling the margin in until another line were needed leaves no word alone at the end.
    void Even(int first, int last, float width, float step)
    {
        var above = _lines.Count;
        Break(first, last, width, LineBreaks.End.Word);
        var count = _lines.Count;
        if (count == above + 1 || !float.IsFinite(width)) return;
        // A line ends with a sentence, or at least with a phrase, if that needs no more lines and makes none much longer than the others.
        // Chinese would tear words apart: there the length of phrases does not matter.
        var fair = Math.Min(width, Uneven * _lines.Skip(above).Average(static line => line.Width));
        var (end, margin) = (LineBreaks.End.Sentence, fair);
        for (Again(margin); end > LineBreaks.End.Word && (_lines.Count > count || Widest(above) > margin); Again(margin))
        {
            end--;
            margin = end == LineBreaks.End.Word || IsChinese ? width : fair;
        }
        for (var tighter = margin - step; tighter > step; tighter -= step)
        {
            Again(tighter);
            if (_lines.Count <= count && Widest(above) <= tighter) continue;
            Again(tighter + step);
            break;
        }

        void Again(float margin)
        {
            _lines.RemoveRange(above, _lines.Count - above);
            Break(first, last, margin, end);
        }
    }

    float Widest(int from)
    {
        var widest = 0f;
        for (var i = from; i < _lines.Count; i++) widest = Math.Max(widest, _lines[i].Width);
        return widest;
    }

    float Advance(int index)
    {
        var letter = _letters[index];
        return _style!.Font.Find(letter.Rune).Advance * (letter.Size ?? _style.Size);
    }

    void Break(int first, int last, float width, LineBreaks.End least)
    {
        int chance = first, said = 0;
        float length = 0, atChance = 0;
        var japanese = IsJapanese;
        for (var i = first; i < last; i++)
        {
            var rune = _letters[i].Rune;
            if (i > first && MayBreak(_letters[i - 1].Rune, rune)) (chance, atChance) = (i, length);
            if (LineBreaks.Says(rune)) said = rune;
            var advance = Advance(i);
            if (length + advance > width && rune != ' ' && chance > first)
            {
                var end = chance;
                for (; end > first && _letters[end - 1].Rune == ' '; end--) atChance -= Advance(end - 1);
                _lines.Add(new(first, end, atChance));
                length = 0;
                for (var j = first = chance; j < i; j++) length += Advance(j);
            }
            length += advance;
        }
        _lines.Add(new(first, last, length));

        bool MayBreak(int before, int after) =>
            LineBreaks.Allowed(before, after, japanese) && LineBreaks.Between(said, before, after) >= least;
    }

    /// The share of its size at which it fits into a box. Letters need less height than their line, so a single line may be higher.
    public float FitIn(Vector2 box)
    {
        var across = box.X < Size.X ? box.X / Size.X : 1;
        var down = Lines > 1 && box.Y < Size.Y - 1 ? box.Y / Size.Y : 1;
        return Math.Min(across, down);
    }

    /// Writes into the box, in its middle from top to bottom. A text that is too large shrinks.
    public void Draw(Brush brush, Rect box, float align, float smallest = .65f)
    {
        if (_style is null || _letters.Count == 0) return;
        var scale = Math.Max(smallest, FitIn(box.Size));
        if (_epoch != Pages.Epoch || _scale != scale || _align != align || _groundInk != brush.Ink) Place(scale, align, brush.Ink);
        var left = box.Left + (box.Width - Size.X * scale) * align;
        var at = brush.Snap(new(left, box.MidY - Size.Y * scale / 2, 0, 0));
        if (_outlines.Count > 0) Draw(brush, _outlines, at, _style.Outline);
        Draw(brush, _fills, at, _ink ?? brush.Ink);
    }

    static void Draw(Brush brush, List<Placed> letters, Rect at, Colour colour)
    {
        var ink = brush.Packed(colour);
        var unit = 1 / Screen.Scale;
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(letters))
        {
            var cell = letter.Cell;
            var box = new Rect(at.Left + letter.Left, at.Top + letter.Top, cell.Width * unit, cell.Height * unit);
            brush.Quads.Add(brush.Place, box, cell, letter.Colour is { } own ? brush.Packed(own) : ink);
        }
    }

    /// Finds the place of every letter, seen from the upper left corner of the text, at whole pixels.
    void Place(float scale, float align, Colour groundInk)
    {
        _scale = scale;
        _align = align;
        _groundInk = groundInk;
        _epoch = -1;
        _ink = Readable(_style!.Ink);
        // A page that starts anew on the way takes letters with it that have their place already.
        for (var tries = 0; _epoch != Pages.Epoch && tries < 3; tries++)
        {
            _epoch = Pages.Epoch;
            _outlines.Clear();
            _fills.Clear();
            for (var i = 0; i < _lines.Count; i++)
            {
                var left = (Size.X - _lines[i].Width) * scale * align;
                var baseline = i * _style!.Line + _style.Line / 2 + _style.Size * .365f;
                Place(_lines[i], left, baseline * scale, scale);
            }
        }
    }

    /// The colours of texts are made for dark windows. Where the frame asks for dark ink they get darker; an outline makes its own ground.
    Colour? Readable(Colour? colour) =>
        colour is { } own && _style!.OutlineWidth == 0 && _groundInk.Luminance < .5f ? own.OnLight() : colour;

    void Place(Line line, float pen, float baseline, float scale)
    {
        var pixels = Screen.Scale;
        var row = MathF.Round(baseline * pixels);
        for (var i = line.First; i < Math.Min(line.End, Seen); i++)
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
                Add(_fills, Glyphs.Find(face, letter.Rune, inPixels, 0, shift), Readable(letter.Colour));
            }
            pen += source.Advance * size;

            void Add(List<Placed> letters, Glyphs.Glyph glyph, Colour? colour)
            {
                if (glyph.Cell is { } cell) letters.Add(new(cell, (whole + glyph.Left) / pixels, (row + glyph.Top) / pixels, colour));
            }
        }
    }
}
