using System.Numerics;

namespace Engine;

/// One line of text. It shrinks if there is too little room.
public class Label(Text text, TextStyle style) : Element
{
    readonly TextLayout _layout = new();
    int _version = -1;
    float _wrapWidth;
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
            if (field.LineHeight != value.LineHeight) Invalidate();
            field = value;
            Reset();
        }
    } = style;

    /// 0 left, 0.5 centre, 1 right; null uses the alignment of the frame behind.
    public float? Align { get; set; }

    /// Shows tags as text instead of applying them, for texts written by players.
    public bool Plain { get; set { field = value; Reset(); } }

    /// The number of visible letters. Hidden ones keep their place, so that nothing moves while a text is typed out.
    public int VisibleLetters { get => _layout.VisibleLetters; set => _layout.VisibleLetters = value; }

    /// The number of letters without tags.
    public int LetterCount => GetLayout(Size).LetterCount;

    /// The smallest scale to which the text shrinks. If that is not enough, it extends beyond its box.
    public float MinScale { get; set; } = .65f;

    /// The scale at which the text fits into its box, at most 1.
    public float FittingScale => GetLayout(LastSize).FitIn(LastSize);

    protected internal override bool CanShrink => Width is null;

    /// Whether the text is broken into lines.
    protected virtual bool IsMultiline => false;

    void Reset()
    {
        _version = -1;
        // With a fixed width, a new text in one line needs no new layout.
        if (Width is null || IsMultiline) Invalidate();
    }

    TextLayout GetLayout(Vector2 room)
    {
        if (!IsMultiline) room = new(float.PositiveInfinity);
        if (_version == Text.Version && (_room == room || _wrapWidth == room.X && _layout.FitIn(room) == 1)) return _layout;
        _version = Text.Version;
        _room = room;
        _wrapWidth = room.X;
        var text = Text.ToString();
        _layout.Set(text, Style, _wrapWidth, Plain);
        // Smaller letters can need fewer lines, so the text is broken again for each size.
        for (var scale = .95f; _layout.FitIn(room) < scale && scale >= MinScale; scale -= .05f)
            _layout.Set(text, Style, _wrapWidth = room.X / scale, Plain);
        return _layout;
    }

    protected override Vector2 MeasureContent(float room) => GetLayout(new(room, float.PositiveInfinity)).Size;

    protected internal override void Draw(Brush brush) =>
        GetLayout(LastSize).Draw(brush, Rect.Of(LastSize), Align ?? BackgroundFrame.Align, MinScale);
}

/// A text in several lines of about the same length. If its height is fixed, it shrinks until it fits.
public sealed class Paragraph(Text text, TextStyle style) : Label(text, style)
{
    protected override bool IsMultiline => true;
}
