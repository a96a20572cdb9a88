using Xunit;

namespace Checks.Widgets;

public class TextFieldChecks
{
    readonly List<string> _story = [];
    readonly TextField _field;
    readonly Button _button;

    public TextFieldChecks()
    {
        Headless.Begin();
        _field = new(Text.Verbatim("hint"), Samples.Style, Frame.None, Colour.Black) { Width = 400, MaxLength = 8 };
        _field.Changed = () => _story.Add(_field.Value);
        _field.Submitted = () => _story.Add($"{_field.Value}!");
        _button = new(Samples.Look, () => _story.Add($"press {_field.Value}")) { Width = 100, Height = 100 };
        Samples.Screen((_field, 0, 0), (_button, 0, 500));
        Headless.Run();
        Headless.Tap(new(390, 1090));
    }

    /// < and > move the caret, - and x delete before and after it, [ and ] go to the ends, and _ is Enter. Other letters are typed.
    static void Type(string keys)
    {
        foreach (var key in keys)
        {
            if ("<>-x[]_".IndexOf(key) is >= 0 and var special)
                Input.Press(new[] { Key.Left, Key.Right, Key.Back, Key.Delete, Key.Home, Key.End, Key.Enter }[special]);
            else Input.Type($"{key}");
            Headless.Run();
        }
    }

    [Theory]
    [InlineData("ab<c", "acb")]
    [InlineData("abc<-", "ac")]
    [InlineData("abc[x>d]e", "bdce")]
    [InlineData("가나-다", "가다")]
    [InlineData("123456789", "12345678")]
    [InlineData("<->x", "")]
    public void Keys_edit_the_text(string keys, string text)
    {
        Type(keys);
        Assert.Equal(text, _field.Value);
    }

    [Theory]
    [InlineData("one\r\n\ttwo", "onetwo")]
    [InlineData("1234567👍", "1234567")]
    [InlineData("123456👍", "123456👍")]
    public void Pasted_text_becomes_one_line_and_is_cut_between_letters(string pasted, string text)
    {
        Input.Type(pasted);
        Headless.Run();
        Assert.Equal(text, _field.Value);
        Type("-");
        Assert.Equal(text.EndsWith("👍") ? "123456" : text[..^1], _field.Value);
    }

    [Fact]
    public void Enter_ends_the_input_and_calls_Submitted()
    {
        Type("a_b");
        Assert.Equal(["a", "a!"], _story);
        Assert.False(_field.HasFocus);
    }

    [Fact]
    public void Editing_keys_do_not_change_the_text_while_letters_are_composed()
    {
        Input.Compose("ㅎ");
        Headless.Run();
        Input.Press(Key.Back);
        Input.Compose("");
        Input.Type("하");
        Headless.Run();
        Input.Compose("나");
        Headless.Run();
        Assert.Equal("하", _field.Value);
        // A line break must not reach the field, which has only one line.
        Input.Compose($"{new string('다', 40)}\n{new string('다', 40)}");
        Headless.Run();
        Assert.Empty(Headless.Errors);
        Input.Compose("나");
        Headless.Run();
        // Pressing a button adds the letters that are still being composed.
        Headless.Tap(_button.Middle);
        Assert.Equal(["하", "하나", "press 하나"], _story);
        // Some input methods do not report their end. The field must not add the same letters again.
        _field.Focus();
        Headless.Tap(_button.Middle);
        Assert.Equal("하나", _field.Value);
    }

    [Fact]
    public void A_click_sets_the_caret_and_a_double_click_selects_all()
    {
        Type("abcd");
        Headless.Run(30);
        // Without a font a letter is 11 wide.
        Headless.Tap(new(23, 1090));
        Type("x");
        Assert.Equal("abd", _field.Value);
        Headless.Run(30);
        Headless.Tap(new(23, 1090));
        Headless.Tap(new(23, 1090));
        Type("z");
        Assert.Equal("z", _field.Value);
    }

    [Fact]
    public void Escape_leaves_the_field_before_it_reaches_the_game()
    {
        Input.Press(Key.Escape);
        Headless.Run();
        Assert.Equal((false, false), (_field.HasFocus, Input.WentDown(Key.Escape)));
        Input.Press(Key.Escape);
        Headless.Run();
        Assert.True(Input.WentDown(Key.Escape));
    }

    /// The window for the player's name focuses its field when the name is refused, even if it has been closed since.
    [Fact]
    public void A_hidden_field_does_not_get_the_keyboard_focus()
    {
        _field.Shown = false;
        _field.Focus();
        Type("a");
        _field.Shown = true;
        Type("b");
        Assert.Equal("", _field.Value);
    }
}
