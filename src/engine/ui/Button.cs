using System.Numerics;

namespace Engine;

/// Holds anything and does something when pressed and released.
/// Most buttons only look disabled (Dimmed) and still answer, to tell why. Interactable = false is for the few that must not, and Idle for
/// a row that looks as always and leads nowhere now. Whatever can be pressed answers, and be it by a sound that says no: a test presses all
/// of them.
public class Button : Stack
{
    readonly Look _look;
    readonly Label? _words;
    readonly Action _click;
    ButtonNewIcon? _newIcon;

    public Button(Look look, Action press) : base(look.Up)
    {
        _look = look;
        Press = press;
        TakesTouches = true;
        Touch.Click = _click = () => { if (Interactable) Click(); };
        Touch.PressedChanged = Dress;
    }

    /// With words on it.
    public Button(Look look, Text text, TextStyle style, Action press) : this(look, press) => Hold(_words = new(text, style));

    /// What it does; more can be added.
    public Action Press { get; set; }

    /// The words, if it was made with some.
    public Text Text
    {
        get => _words?.Text ?? default;
        set { if (_words is not null) _words.Text = value; }
    }

    /// False: it does nothing and looks so.
    public bool Interactable { get; set { field = value; Dress(); } } = true;

    /// There is nothing to press now: it looks as always, and does not give way to a finger.
    public bool Idle { get => Touch.Click is null; set => Touch.Click = value ? null : _click; }

    /// It looks as if it did nothing, and tells why when pressed.
    public bool Dimmed { get; set { field = value; Dress(); } }

    public bool Chosen { get; set { field = value; Dress(); } }

    /// How many things wait behind this button; shown on its corner.
    public int NewCount { get => _newIcon?.NewCount ?? 0; set => ShowNewIcon(value, HasNewIcon); }

    /// Something waits behind it that nobody counts: a dot.
    public bool HasNewIcon { get => _newIcon?.Dot ?? false; set => ShowNewIcon(NewCount, value); }

    /// A picture on it that changes with its state.
    public PictureSwap? Swap { get; set { field = value; Dress(); } }

    protected internal override bool Dull => !Interactable || Dimmed;

    private protected virtual void Click() => Press();

    void Dress()
    {
        var held = Interactable && Touch.Pressed;
        if (Dull) Frame = _look.Off;
        else if (Chosen) Frame = held ? _look.ChosenDown : _look.Chosen;
        else Frame = held ? _look.Down : _look.Up;
        Swap?.Show(Interactable, held);
    }

    void ShowNewIcon(int count, bool dot)
    {
        if (_newIcon is null && count <= 0 && !dot) return;
        if (_newIcon is null) Hold(_newIcon = new(_look));
        _newIcon.Show(count, dot);
    }

    protected override Vector2 MeasureContent(float room) => Vector2.Max(base.MeasureContent(room), new(_look.Least));
}
