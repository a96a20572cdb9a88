/*
 * Drives sliders, toggles, dropdowns and gauges without a window and compares what their callbacks
 * report with an expected text. The callbacks append to _story and Story joins the entries, so a
 * missing, extra or misplaced report changes the text. Checks that tap first place the widgets on
 * a screen and run a frame, then send input through Press or Headless.Tap. The gauge is compared
 * step by step, and the last check measures memory.
 */
using Xunit;

namespace Checks.Widgets;

/// Elements with a value call Changed only when it has really changed.
public class ValueChecks
{
    readonly List<string> _story = [];

    /// <summary>
    /// xUnit makes a new instance for each case, so the engine begins again and _story is empty.
    /// </summary>
    public ValueChecks() => Headless.Begin();

    string Story => string.Join(' ', _story);

    /// <summary>
    /// The texts list the values after limiting. With Step 2, 3.1 becomes 4, 4.9 also becomes 4 and
    /// is silent, and 5.2 becomes 6. Raising Max again does not bring 8 back. In the last case the
    /// handler sets the value inside Changed: 2.5 is reported, then 2, and setting 2 once more is
    /// silent, which ends the recursion.
    /// </summary>
    public static readonly TheoryData<Action<Slider>, string> SliderChanges = new()
    {
        { s => { s.Value = 3; s.Value = 3; }, "3" },
        { s => { s.Value = 20; s.Value = 30; s.Value = -1; s.Value = -2; }, "10 0" },
        { s => { s.Step = 2; s.Value = 3.1f; s.Value = 4.9f; s.Value = 5.2f; }, "4 6" },
        { s => { s.Value = 8; s.Max = 5; s.Max = 10; s.Min = 7; }, "8 5 7" },
        { s => { s.Value = 4; s.Value = float.NaN; s.Value = float.NaN; }, "4 0" },
        { s => { s.Changed += v => s.Value = MathF.Floor(v); s.Value = 2.5f; s.Value = 2.9f; }, "2.5 2 2.9 2" },
    };

    [Theory, MemberData(nameof(SliderChanges))]
    public void A_slider_limits_its_value_and_reports_each_change_once(Action<Slider> changes, string reported)
    {
        changes(new(Samples.Bar) { Max = 10, Changed = value => _story.Add($"{value}") });
        Assert.Equal(reported, Story);
    }

    /// <summary>
    /// Switching b on reports a- before b+. In a group, the toggle that is on cannot be switched
    /// off directly, so a second press on it is silent. A destroyed toggle no longer reports, hence
    /// no a- after DestroyNow.
    /// </summary>
    public static readonly TheoryData<Action<Toggle, Toggle>, string> ToggleChanges = new()
    {
        { (a, _) => { a.On = false; a.On = true; a.On = true; }, "a+" },
        { (a, b) => { a.On = true; b.On = true; }, "a+ a- b+" },
        { (a, b) => { a.On = true; a.On = false; b.On = false; }, "a+" },
        { (a, _) => { Press(a); Press(a); }, "a+" },
        { (a, b) => { Press(a); Press(b); Press(a); }, "a+ a- b+ b- a+" },
        { (a, b) => { a.On = true; a.Object.DestroyNow(); b.On = true; }, "a+ b+" },
        { (a, _) => { a.Changed += on => a.On = on; a.On = true; }, "a+" },
    };

    static void Press(Button button) => Headless.Tap(button.Middle);

    [Theory, MemberData(nameof(ToggleChanges))]
    public void A_toggle_group_keeps_one_toggle_on_and_reports_each_change_once(Action<Toggle, Toggle> changes, string reported)
    {
        var group = new ToggleGroup();
        Toggle Make(string name) => new(Samples.Look, on => _story.Add(name + (on ? "+" : "-")), group) { Width = 100, Height = 100 };
        Toggle a = Make("a"), b = Make("b");
        Samples.Screen((a, 0, 0), (b, 300, 0));
        Headless.Run();
        changes(a, b);
        Assert.Equal(reported, Story);
        Assert.True(group.On is { On: true, IsSelected: true });
    }

    [Fact]
    public void A_toggle_without_a_group_can_be_switched_off()
    {
        var toggle = new Toggle(Samples.Look, on => _story.Add($"{on}")) { Width = 100, Height = 100 };
        Samples.Screen((toggle, 0, 0));
        Headless.Run();
        Press(toggle);
        Press(toggle);
        toggle.Interactable = false;
        Press(toggle);
        Assert.Equal("True False", Story);
    }

    [Theory]
    [InlineData(300, true)]
    [InlineData(1000, false)]
    public void A_dropdown_opens_where_there_is_room_and_closes_on_a_touch_elsewhere(float top, bool down)
    {
        var dropdown = new Dropdown(Samples.Look, Frame.None, Samples.Look, Samples.Style, value => _story.Add($"{value}"))
        {
            Width = 200, Height = 60, Options = [new(Text.Verbatim("a")), new(Text.Verbatim("b")), new(Text.Verbatim("c"))],
        };
        // Lies behind the dropdown and covers the point (10, 10). The final text has no "below",
        // so the touch that closes the list must not reach this button.
        var below = new Button(Samples.Look, () => _story.Add("below")) { Width = 630, Height = 1120 };
        Samples.Screen((below, 0, 0), (dropdown, 200, top));
        Headless.Run();
        Press(dropdown);
        Assert.True(dropdown.IsOpen);
        Headless.Tap(new(10, 10));
        Assert.False(dropdown.IsOpen);
        Press(dropdown);
        var second = Scenes.GetAll<Label>().Last(l => l.Text.ToString() == "b").Middle;
        // Y grows upwards: the options of a list that opens downwards have a smaller Y than the
        // dropdown.
        Assert.Equal(down, second.Y < dropdown.Middle.Y);
        Headless.Tap(second);
        Assert.Equal(("1", 1, false), (Story, dropdown.Value, dropdown.IsOpen));
    }

    /// Two fingers can press the button in the same frame.
    [Fact]
    public void A_dropdown_pressed_twice_in_a_frame_opens_one_list()
    {
        var dropdown = new Dropdown(Samples.Look, Frame.None, Samples.Look, Samples.Style)
        {
            Width = 200, Height = 60, Options = [new(Text.Verbatim("a"))],
        };
        var below = new Button(Samples.Look, () => _story.Add("below")) { Width = 630, Height = 1120 };
        Samples.Screen((below, 0, 0), (dropdown, 200, 100));
        Headless.Run();
        // Both fingers press and release before a frame runs; i tells them apart.
        for (var i = 0; i < 2; i++)
        {
            Input.Press(dropdown.Middle, i);
            Input.Release(dropdown.Middle, i);
        }
        Headless.Run(2);
        // The first tap closes the list and is swallowed, the second reaches the button. A second
        // open list would swallow that one too and leave the text empty.
        Headless.Tap(new(10, 10));
        Headless.Tap(new(10, 10));
        Assert.Equal("below", Story);
    }

    [Fact]
    public void A_dropdown_selects_another_option_if_its_own_is_removed()
    {
        Option[] options = [new(Text.Verbatim("a")), new(Text.Verbatim("b")), new(Text.Verbatim("c"))];
        var dropdown = new Dropdown(Samples.Look, Frame.None, Samples.Look, Samples.Style) { Options = options, Value = 2 };
        // Attached after Value is set, so that 2 is not recorded. Cutting the options to two moves
        // the value to 1, and restoring the third keeps it there.
        dropdown.Changed = value => _story.Add($"{value}");
        dropdown.Options = options[..2];
        dropdown.Options = options;
        Assert.Equal(("1", 1), (Story, dropdown.Value));
    }

    /// The end of the pale part for a series of values, with 0.1 seconds between them.
    [Theory]
    [InlineData("1 .5 .5 .5 .5 .5 .5 .5 .5", "1 1 1 1 .94 .82 .7 .58 .5")]
    [InlineData("1 .9 .8 .7 .6 .5 .4 .3 .2", "1 1 1 1 .94 .82 .7 .58 .46")]
    [InlineData("1 .5 1 1", "1 1 1 1")]
    public void A_gauge_shows_the_lost_part_for_a_moment(string values, string pale)
    {
        // The pale end holds for about 0.25 seconds after the first loss, then falls by 1.2 per
        // second: after 0.3 seconds it is 1 - 0.05 * 1.2 = 0.94, then 0.12 less per step. Further
        // losses do not restart the wait, as the second row shows.
        var gauge = new Gauge(Samples.Bar, Samples.Style);
        foreach (var (value, before) in values.Split(' ').Zip(pale.Split(' ')))
        {
            gauge.Value = float.Parse(value);
            Assert.Equal(float.Parse(before), Math.Max(gauge.Value, gauge.LossEnd), .01f);
            Headless.Run(1, .1);
        }
    }

    [Fact]
    public void Frames_with_widgets_allocate_nothing()
    {
        var field = new TextField(Text.Verbatim("hint"), Samples.Style, Frame.None, Colour.Black);
        var gauge = new Gauge(Samples.Bar, Samples.Style);
        var button = new Button(Samples.Look, Text.Verbatim("words"), Samples.Style, static () => { }) { NewCount = 3 };
        var slider = new Slider(Samples.Bar, Frame.None, 40);
        var dropdown = new Dropdown(Samples.Look, Frame.None, Samples.Look, Samples.Style);
        Headless.Show(new Scroll(Samples.Column(field, gauge, button, slider, new Toggle(Samples.Look), dropdown)));
        Headless.Run();
        // The button stays held and the field focused during the measurement, so these states are
        // covered too. The frames before it keep the cost of setting up out of the count.
        Input.Press(button.Middle);
        Headless.Run();
        field.Focus();
        Assert.True(button.Touch.Pressed && field.HasFocus);
        Assert.Equal(0, Samples.GetAllocatedBytes(i => gauge.Value = i % 10 / 10f));
    }
}
