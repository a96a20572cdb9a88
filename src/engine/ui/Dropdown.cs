namespace Engine;

/// An entry of a dropdown.
public readonly record struct Option(Text Text, Picture? Picture = null);

/// A button that shows the selected option, and opens a list to select another one.
public sealed class Dropdown : Button
{
    const float Distance = 6;

    readonly ButtonLook _choice;
    readonly Frame _list;
    readonly TextStyle _style;
    readonly OptionLine _line;
    Element? _open;

    /// Look is for the button, list for the opened list, and choice for the options in it.
    public Dropdown(ButtonLook look, Frame list, ButtonLook choice, TextStyle style, Action<int>? changed = null)
        : base(look, static () => { })
    {
        _list = list;
        _choice = choice;
        _style = style;
        Changed = changed;
        Add(_line = new(style));
    }

    /// Called when the value has changed, by the player or by code.
    public Action<int>? Changed { get; set; }

    public IReadOnlyList<Option> Options
    {
        get;
        set
        {
            field = value;
            Close();
            ShowValue();
            Value = Value;
        }
    } = [];

    /// The index of the selected option.
    public int Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
            if (field == value) return;
            field = value;
            ShowValue();
            Changed?.Invoke(value);
        }
    }

    public bool IsOpen => _open.Exists();

    void ShowValue() => _line.Show(Value < Options.Count ? Options[Value] : default);

    private protected override void Click()
    {
        Open();
        base.Click();
    }

    protected override void OnDeactivate() => Close();

    public void Close()
    {
        _open?.Object.Destroy();
        _open = null;
    }

    /// Opens the list on an element that covers the whole screen and closes the list when touched.
    public void Open()
    {
        // Two fingers in one frame would open two lists, of which only one could be closed.
        Close();
        var rows = new Stack { Gap = 4 };
        for (var i = 0; i < Options.Count; i++) rows.Add(CreateOption(i));
        var list = new Stack(_list) { Width = Size.X };
        list.Add(new Scroll(rows));
        (list.Height, list.Place) = PlaceList(rows.Measure(Size.X - _list.TotalPadding.X).Y + _list.TotalPadding.Y);
        _open = new Layers();
        _open.Touch.Down = _ => Close();
        // Keep touches on the list from closing it.
        list.Touch.Down = static _ => { };
        _open.Add(list);
        _open.Object.Add(new Canvas(int.MaxValue));
        Scenes.Active.Add(_open.Object);
    }

    Button CreateOption(int index)
    {
        var line = new OptionLine(_style);
        line.Show(Options[index]);
        var choice = new Button(_choice, () => { Close(); Value = index; }) { IsSelected = index == Value };
        choice.Add(line);
        return choice;
    }

    /// Places the list below the button, or above it if it does not fit below and has more room there.
    (float Height, Place Place) PlaceList(float height)
    {
        float left = Middle.X - Size.X / 2, top = Screen.Height - Middle.Y - Size.Y / 2, bottom = top + Size.Y;
        float below = Screen.Height - bottom - 2 * Distance, above = top - 2 * Distance;
        var down = below >= Math.Min(height, above);
        height = Math.Min(height, down ? below : above);
        return (height, new(Spot.TopLeft, left, down ? bottom + Distance : top - Distance - height));
    }

    sealed class OptionLine : Row
    {
        readonly Image _picture;
        readonly Label _text;

        internal OptionLine(TextStyle style) =>
            Add(
                _picture = new() { Width = style.LineHeight, Height = style.LineHeight },
                _text = new(default, style) { Grow = 1, Align = 0 });

        internal void Show(Option option)
        {
            _picture.Picture = option.Picture;
            _picture.Shown = option.Picture is not null;
            _text.Text = option.Text;
        }
    }
}
