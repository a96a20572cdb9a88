using System.Numerics;

namespace Engine;

/// One line of text. It shrinks if its place is too narrow.
/// A text is typed out by raising Seen from 0 to Letters: no word changes its line on the way.
public class Label(Text text, TextStyle style) : Element
{
    readonly Words _words = new();
    int _version = -1;
    float _brokenAt;
    Vector2 _room;

    public Text Text
    {
        get;
        set
        {
            if (field.Equals(value)) return;
            field = value;
            Reset();
        }
    } = text;

    public TextStyle Style
    {
        get;
        set
        {
            if (ReferenceEquals(field, value)) return;
            if (field.Line != value.Line) Invalidate();
            field = value;
            Reset();
        }
    } = style;

    /// 0 left, 0.5 in the middle, 1 right; without it the ground decides.
    public float? Align { get; set; }

    /// Written by players: tags in it are letters like all others.
    public bool Plain { get; set { field = value; Reset(); } }

    /// How many of its letters are seen. The others keep their place, so that nothing jumps while a text is typed out.
    public int Seen { get => _words.Seen; set => _words.Seen = value; }

    /// How many letters it has, without the tags in it.
    public int Letters => Set(Size).Letters;

    /// The smallest share of its size to which a text shrinks before it sticks out.
    public float Smallest { get; set; } = .65f;

    /// The share of its size at which the text is drawn.
    public float Fit => Set(LastSize).FitIn(LastSize);

    protected internal override bool Yields => Width is null;

    /// True breaks the text into lines.
    protected virtual bool Breaks => false;

    void Reset()
    {
        _version = -1;
        // A label whose size the code or a row decides needs no new layout for new words.
        if (Width is null || Breaks) Invalidate();
    }

    Words Set(Vector2 room)
    {
        if (!Breaks) room = new(float.PositiveInfinity);
        if (_version == Text.Version && (_room == room || _brokenAt == room.X && _words.FitIn(room) == 1)) return _words;
        _version = Text.Version;
        _room = room;
        _brokenAt = room.X;
        var text = Text.ToString();
        _words.Set(text, Style, _brokenAt, Plain);
        // Smaller letters need fewer lines as well.
        for (var scale = .95f; _words.FitIn(room) < scale && scale >= Smallest; scale -= .05f)
            _words.Set(text, Style, _brokenAt = room.X / scale, Plain);
        return _words;
    }

    protected override Vector2 MeasureContent(float room) => Set(new(room, float.PositiveInfinity)).Size;

    protected internal override void Draw(Brush brush) => Set(LastSize).Draw(brush, Rect.Of(LastSize), Align ?? Ground.Align, Smallest);
}

/// Text in as many lines as it needs, all of about the same length. In a place of a fixed height it shrinks until it fits.
public sealed class Paragraph(Text text, TextStyle style) : Label(text, style)
{
    protected override bool Breaks => true;
}
