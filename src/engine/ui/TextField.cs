using System.Globalization;
using System.Numerics;

namespace Engine;

/// An input field for one line of text.
public sealed partial class TextField : Stack
{
    const double DoublePressTime = .4;

    static TextField? s_focused;

    readonly Line _line;
    int _caret;
    bool _isAllSelected, _wasComposing;
    Vector2 _pressPosition;
    DateTime _lastPress;

    public TextField(Text hint, TextStyle style, Frame frame, Colour hintColour) : base(frame)
    {
        MaxLength = 200;
        Touch.Click = Press;
        Touch.Down = pointer => _pressPosition = pointer.Position;
        Add(_line = new(this, hint, style, hintColour) { Grow = 1 });
    }

    public int MaxLength { get; set; }

    /// Shown while the field is empty.
    public Text Hint
    {
        get => _line.Hint;
        set
        {
            _line.Hint = value;
            _line.MarkChanged();
        }
    }

    public Colour HintColour { get => _line.HintColour; set => _line.HintColour = value; }

    /// The colour of the typed text; null inherits it.
    public Colour? TypedColour { get; set; }

    /// Called when the text has changed, by the player or by code.
    public Action? Changed { get; set; }

    /// Called when Enter is pressed.
    public Action? Submitted { get; set; }

    public string Value
    {
        get;
        set
        {
            value = Cut(value, MaxLength);
            if (field == value) return;
            field = value;
            Select(Math.Min(_caret, value.Length));
            Changed?.Invoke();
        }
    } = "";

    /// True if the field has the keyboard focus.
    public bool HasFocus => s_focused == this;

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(192, 64);

    /// Gives the field the keyboard focus. An inactive field does not get it, because it would take the keys from the rest of the game.
    public void Focus()
    {
        if (HasFocus || !Active) return;
        Unfocus();
        s_focused = this;
        _wasComposing = false;
        Loop.Platform.BeginTyping(new(Middle.X - Size.X / 2, Screen.Height - Middle.Y - Size.Y / 2, Size.X, Size.Y));
        Select(Value.Length);
    }

    static void Unfocus()
    {
        if (s_focused is not { } field) return;
        // Keep the letters that an input method is still composing.
        field.Insert(Input.Composing);
        Input.ClearComposing();
        s_focused = null;
        Loop.Platform.EndTyping();
        field.Select(field._caret);
    }

    protected override void OnDeactivate()
    {
        if (HasFocus) Unfocus();
    }

    internal static void Reset() => s_focused = null;

    /// Ends the input when another element is pressed.
    internal static void UnfocusUnless(Element? pressed)
    {
        if (pressed != s_focused) Unfocus();
    }

    /// Only the focused field gets the keys. Escape therefore leaves the field, not the game.
    internal static void HandleKeys()
    {
        if (s_focused is not { } field) return;
        Guard.Run(field, static f => f.HandleInput());
        Input.ClearKeys();
    }

    void Press()
    {
        var again = HasFocus && (Clock.UtcNow - _lastPress).TotalSeconds < DoublePressTime;
        _lastPress = Clock.UtcNow;
        Focus();
        if (again) Select(Value.Length, all: true);
        else Select(_line.LetterAt(_pressPosition));
    }

    void HandleInput()
    {
        if (Input.TypedText != "") Insert(Input.TypedText);
        var composing = Input.Composing != "";
        // Keys that control an input method do not edit the text.
        if (!composing && !_wasComposing) HandleEditKeys();
        else _line.MarkChanged();
        _wasComposing = composing;
    }

    void HandleEditKeys()
    {
        if (Input.WentDown(Key.Back)) Replace(Before(_caret), _caret, "");
        if (Input.WentDown(Key.Delete)) Replace(_caret, After(_caret), "");
        if (Input.WentDown(Key.Left)) Select(Before(_caret));
        if (Input.WentDown(Key.Right)) Select(After(_caret));
        if (Input.WentDown(Key.Home)) Select(0);
        if (Input.WentDown(Key.End)) Select(Value.Length);
        var entered = Input.WentDown(Key.Enter);
        if (entered || Input.WentDown(Key.Escape)) Unfocus();
        if (entered) Submitted?.Invoke();
    }

    void Select(int caret, bool all = false)
    {
        _caret = caret;
        _isAllSelected = all && Value != "";
        _line.MarkChanged();
    }

    void Insert(string text)
    {
        text = OneLine(text);
        if (text != "") Replace(_caret, _caret, text);
    }

    /// Pasted text can contain line breaks and tabs.
    static string OneLine(string text) => text.Any(char.IsControl) ? string.Concat(text.Where(static c => !char.IsControl(c))) : text;

    void Replace(int from, int to, string by)
    {
        if (_isAllSelected)
        {
            from = 0;
            to = Value.Length;
        }
        by = Cut(by, MaxLength - Value.Length + to - from);
        var typed = Value.Remove(from, to - from).Insert(from, by);
        // Set the caret first, because Changed may set the text again.
        _caret = from + by.Length;
        Value = typed;
    }

    /// Shortens a text without splitting letters that consist of several characters.
    static string Cut(string text, int most)
    {
        if (text.Length <= most) return text;
        int end = 0, next = 0;
        while ((next += StringInfo.GetNextTextElementLength(text, end)) <= most) end = next;
        return text[..end];
    }

    int After(int at) => at < Value.Length ? at + StringInfo.GetNextTextElementLength(Value, at) : at;

    int Before(int at)
    {
        var before = 0;
        for (var next = 0; next < at; next = After(next)) before = next;
        return before;
    }
}
