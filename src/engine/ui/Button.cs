using System.Numerics;

namespace Engine;

/// Holds anything and does something when pressed and released.
public class Button : Stack
{
    readonly Look _look;
    readonly Label? _words;
    Stack? _badge;
    Label? _news;
    bool _held;

    public Button(Look look, Action press) : base(look.Up)
    {
        (_look, TakesTouches) = (look, true);
        Touch.Click = () => { if (Interactable) press(); };
        Touch.Enter = _ => Hold(true);
        Touch.Exit = _ => Hold(false);
    }

    /// With words on it.
    public Button(Look look, Text text, TextStyle style, Action press) : this(look, press) => Hold(_words = new(text, style));

    /// The words, if it was made with some.
    public Text Text
    {
        get => _words?.Text ?? default;
        set { if (_words is not null) _words.Text = value; }
    }

    /// False: it does nothing and looks so.
    public bool Interactable { get; set { field = value; Dress(); } } = true;

    /// It looks as if it did nothing, and tells why when pressed.
    public bool Dimmed { get; set { field = value; Dress(); } }

    public bool Chosen { get; set { field = value; Dress(); } }

    /// How many things wait behind this button; shown on its corner.
    public int News
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowNews();
        }
    }

    protected internal override bool Dull => !Interactable || Dimmed;

    void Hold(bool held)
    {
        _held = held;
        Dress();
    }

    void Dress() => Frame = Dull ? _look.Off : Chosen ? _look.Chosen : _held ? _look.Down : _look.Up;

    void ShowNews()
    {
        if (_news is null)
        {
            _news = new(default, _look.BadgeStyle ?? throw new InvalidOperationException("The look of this button has no badge")) { Align = .5f };
            _badge = new(_look.Badge) { Place = new(Spot.TopRight, 6, -8), TakesTouches = false };
            _badge.Hold(_news);
            Hold(_badge);
        }
        _badge!.Shown = News > 0;
        _news.Text = Text.Verbatim(News.ToString());
    }

    protected override Vector2 MeasureContent(float room) => Vector2.Max(base.MeasureContent(room), new(_look.Least));
}
