using System.Numerics;

namespace Engine;

/// A line that the player writes. It shows a hint while it is empty.
public sealed class TextField : Element
{
    static TextField? _writing;

    readonly TextStyle _style;
    readonly Frame _frame;
    readonly Colour _hintInk;
    readonly Words _words = new();
    readonly Text _hint;
    int _caret, _version = -1;
    bool _stale = true;
    float _caretAt;

    public TextField(Text hint, TextStyle style, Frame frame, Colour hintInk)
    {
        (_hint, _style, _frame, _hintInk, TakesTouches) = (hint, style, frame, hintInk, true);
        Touch.Click = Begin;
    }

    public int MostLetters { get; init; } = 200;
    public Action? Changed { get; set; }

    /// Enter was pressed.
    public Action? Entered { get; set; }

    public string Typed
    {
        get;
        set
        {
            value = value.Length > MostLetters ? value[..MostLetters] : value;
            if (field == value) return;
            (field, _stale) = (value, true);
            _caret = Math.Min(_caret, value.Length);
            Changed?.Invoke();
        }
    } = "";

    bool Writing => _writing == this;

    protected override bool FillsRow => true;
    protected internal override Opening? Opening => new(Rect.Of(LastSize));
    protected override Vector2 MeasureContent(float room) => new(192, 64);

    public void Begin()
    {
        (_writing, _caret, _stale) = (this, Typed.Length, true);
        Loop.Platform.BeginTyping(new(Middle.X - LastSize.X / 2, Screen.Height - Middle.Y - LastSize.Y / 2, LastSize.X, LastSize.Y));
    }

    static void Leave()
    {
        if (_writing is { } field) field._stale = true;
        _writing = null;
        Loop.Platform.EndTyping();
    }

    protected override void OnDeactivate()
    {
        if (Writing) Leave();
    }

    internal static void Reset() => _writing = null;

    /// A press elsewhere ends the writing; keys go to the field that is written.
    internal static void TakeKeys()
    {
        if (_writing is not { } field) return;
        if (Input.MouseWentDown && View.TouchedAt(Input.MousePosition) != field || Input.WentDown(Key.Escape)) Leave();
        else field.Take();
    }

    void Take()
    {
        var before = _caret;
        if (Input.Typed is { Length: > 0 } typed && Typed.Length + typed.Length <= MostLetters) Replace(_caret, 0, typed);
        if (Input.WentDown(Key.Back) && _caret > 0) Replace(_caret - LetterBefore, LetterBefore, "");
        if (Input.WentDown(Key.Delete) && _caret < Typed.Length) Replace(_caret, char.IsHighSurrogate(Typed[_caret]) ? 2 : 1, "");
        if (Input.WentDown(Key.Left) && _caret > 0) _caret -= LetterBefore;
        if (Input.WentDown(Key.Right) && _caret < Typed.Length) _caret += char.IsHighSurrogate(Typed[_caret]) ? 2 : 1;
        if (Input.WentDown(Key.Home)) _caret = 0;
        if (Input.WentDown(Key.End)) _caret = Typed.Length;
        _stale |= _caret != before;
        if (!Input.WentDown(Key.Enter)) return;
        Leave();
        Entered?.Invoke();
    }

    int LetterBefore => char.IsLowSurrogate(Typed[_caret - 1]) ? 2 : 1;

    void Replace(int at, int length, string by)
    {
        var typed = Typed.Remove(at, length).Insert(at, by);
        _caret = at + by.Length;
        Typed = typed;
    }

    void Set()
    {
        if (!_stale && _version == Text.Version) return;
        (_stale, _version) = (false, Text.Version);
        _words.Set(Typed[.._caret], _style, plain: true);
        _caretAt = _words.Size.X;
        var empty = Typed == "" && !Writing;
        _words.Set(empty ? _hint.ToString() : Typed, _style, plain: !empty);
    }

    protected internal override void Draw(Brush brush)
    {
        Set();
        var box = Rect.Of(LastSize);
        _frame.Draw(brush, box);
        brush.Ink = Typed == "" && !Writing ? _hintInk : _frame.Ink ?? brush.Ink;
        var room = _frame.Inside(box);
        // The caret stays in sight.
        var shift = Writing ? Math.Min(0, room.Width - _caretAt - 4) : 0;
        _words.Draw(brush, room with { Left = room.Left + shift, Width = Math.Max(room.Width, _words.Size.X) }, 0);
        if (Writing && Clock.UtcNow.Millisecond < 600) brush.Cover(new(room.Left + shift + _caretAt + 1, room.MidY - _style.Size * .55f, 2.5f, _style.Size * 1.1f), brush.Ink);
    }
}
