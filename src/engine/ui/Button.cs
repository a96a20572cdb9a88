using System.Numerics;

namespace Engine;

/// An element that can be clicked and contain anything.
///
/// A button that cannot be used now should be Dimmed: it looks disabled, but a click still tells the player why. Interactable = false is
/// for the few that must not react at all, and IsInert for rows that look normal but do nothing. A test clicks all buttons and expects a
/// reaction, at least a sound.
public class Button : Stack
{
    readonly ButtonLook _look;
    readonly Label? _label;
    readonly Action _click;
    ButtonNewIcon? _newIcon;

    public Button(ButtonLook look, Action press) : base(look.Normal)
    {
        _look = look;
        Press = press;
        TakesTouches = true;
        Touch.Click = _click = () => { if (Interactable) Click(); };
        Touch.PressedChanged = UpdateLook;
    }

    public Button(ButtonLook look, Text text, TextStyle style, Action press) : this(look, press) => Add(_label = new(text, style));

    /// Called when the button is clicked. More actions can be added with +=.
    public Action Press { get; set; }

    /// Stays empty if the button was created without a text.
    public Text Text
    {
        get => _label?.Text ?? default;
        set { if (_label is not null) _label.Text = value; }
    }

    /// False makes the button look disabled and ignore clicks.
    public bool Interactable { get; set { field = value; UpdateLook(); } } = true;

    /// True makes the button ignore touches but look as usual.
    public bool IsInert { get => Touch.Click is null; set => Touch.Click = value ? null : _click; }

    /// Makes the button look disabled, although it can be clicked.
    public bool Dimmed { get; set { field = value; UpdateLook(); } }

    public bool IsSelected { get; set { field = value; UpdateLook(); } }

    /// The number on the corner of the button; 0 shows none.
    public int NewCount { get => _newIcon?.NewCount ?? 0; set => ShowNewIcon(value, HasNewIcon); }

    /// Shows a dot without a number.
    public bool HasNewIcon { get => _newIcon?.Dot ?? false; set => ShowNewIcon(NewCount, value); }

    /// Changes a picture on the button with its state.
    public PictureSwap? Swap { get; set { field = value; UpdateLook(); } }

    protected internal override bool IsGreyedOut => !Interactable || Dimmed;

    private protected virtual void Click() => Press();

    void UpdateLook()
    {
        var held = Interactable && Touch.Pressed;
        if (IsGreyedOut) Frame = _look.Disabled;
        else if (IsSelected) Frame = held ? _look.SelectedPressed : _look.Selected;
        else Frame = held ? _look.Pressed : _look.Normal;
        Swap?.Show(Interactable, held);
    }

    void ShowNewIcon(int count, bool dot)
    {
        if (_newIcon is null && count <= 0 && !dot) return;
        if (_newIcon is null) Add(_newIcon = new(_look));
        _newIcon.Show(count, dot);
    }

    protected override Vector2 MeasureContent(float room) => Vector2.Max(base.MeasureContent(room), new(_look.MinSize));
}
