using System.Numerics;
using Wandlight.Layout;
using Xunit;

namespace Checks.Widgets;

public class TouchChecks
{
    readonly List<string> _story = [];

    public TouchChecks() => Headless.Begin();

    /// A button of 200 x 100 in the middle of a list that covers the screen and has something to scroll.
    (Scroll List, Button Button) ButtonInList()
    {
        var button = new Button(Parts.Look, () => _story.Add("click")) { Width = 200, Height = 100 };
        button.Touch.Down += _ => _story.Add("down");
        button.Touch.Up += _ => _story.Add("up");
        var content = Parts.Box(630, 3000);
        button.Place = new(Spot.TopLeft, 200, 500);
        content.Hold(button);
        var list = Headless.Show(new Scroll(content));
        Headless.Run();
        return (list, button);
    }

    static readonly Vector2 OnButton = new(300, 1120 - 550);

    public static readonly TheoryData<string, Action<Scroll, Button>, string> Presses = new()
    {
        { "nothing happens to it", (_, _) => { }, "down up click" },
        { "it moves as little as a tap does", (_, _) => Input.Move(OnButton + new Vector2(0, 20)), "down up click" },
        { "it scrolls the list", (_, _) => Input.Move(OnButton + new Vector2(0, 22)), "down up" },
        { "it scrolls and comes back", (_, _) =>
        {
            Input.Move(OnButton + new Vector2(0, 80));
            Headless.Run();
            Input.Move(OnButton);
        }, "down up" },
        { "the button is switched off", (_, b) => b.Shown = false, "down up" },
        { "the button is off and on again", (_, b) => { b.Shown = false; Headless.Run(); b.Shown = true; }, "down up" },
        { "the button ends", (_, b) => b.Object.Destroy(), "down" },
        { "the canvas is parked", (l, _) => l.Get<Canvas>()!.Parked = true, "down up" },
        { "something covers it", (_, _) => Headless.Show(Parts.Box(630, 1120), order: 9), "down up" },
        { "a clear picture covers it", (_, _) => Headless.Show(new Image { Tint = Colour.Clear }, order: 9), "down up" },
        { "one that cannot be touched covers it", (_, _) => Headless.Show(new Image().Untouchable(), order: 9), "down up click" },
        { "a notice passes over it", (_, _) => Scenes.Active.Add(Parts.Box(630, 1120).OnCanvas(9, touches: false).Object),
            "down up click" },
        { "the button cannot be pressed any more", (_, b) => b.Interactable = false, "down up" },
        { "the button only looks so", (_, b) => b.Dimmed = true, "down up click" },
    };

    [Theory, MemberData(nameof(Presses))]
    public void A_click_needs_press_and_release_on_the_same_button_while(string what, Action<Scroll, Button> happens, string story)
    {
        var (list, button) = ButtonInList();
        Input.Press(OnButton);
        Headless.Run();
        happens(list, button);
        Headless.Run(2);
        // The button looks pressed exactly as long as letting go would click it.
        Assert.True(button.Touch.Pressed == story.EndsWith("click") || !button.Interactable, what);
        Input.Release(OnButton);
        Headless.Run(2);
        Assert.Equal(story, string.Join(' ', _story));
        Assert.False(button.Touch.Pressed);
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void A_cancelled_touch_lets_go_without_a_click()
    {
        ButtonInList();
        Input.Press(OnButton, finger: 3);
        Headless.Run();
        Input.Cancel(3);
        Headless.Run();
        Assert.Equal(["down", "up"], _story);
    }

    [Fact]
    public void A_press_whose_release_got_lost_ends_with_the_next_one()
    {
        ButtonInList();
        Input.Press(OnButton);
        Headless.Run(2);
        Headless.Tap(OnButton);
        Assert.Equal(["down", "up", "down", "up", "click"], _story);
    }

    [Fact]
    public void A_flick_that_begins_and_ends_within_a_frame_is_no_click()
    {
        var (list, _) = ButtonInList();
        Input.Press(OnButton);
        Input.Move(OnButton + new Vector2(0, 40));
        Input.Release(OnButton + new Vector2(0, 45));
        Headless.Run(2);
        Assert.Equal(["down", "up"], _story);
        Assert.True(list.Offset > 0);
    }

    [Fact]
    public void Every_finger_has_its_own_button()
    {
        Button[] buttons = [.. "abc".Select(name => new Button(Parts.Look, () => _story.Add($"{name}")) { Width = 100, Height = 100 })];
        Parts.Screen((buttons[0], 0, 0), (buttons[1], 200, 0), (buttons[2], 400, 0));
        Headless.Run();
        for (var i = 0; i < 3; i++) Input.Press(new Vector2(50 + 200 * i, 1070), i);
        Headless.Run();
        Assert.All(buttons, b => Assert.True(b.Touch.Pressed));
        Input.Move(new(250, 1070), 0);
        Headless.Run();
        Assert.False(buttons[0].Touch.Pressed);
        for (var i = 2; i >= 0; i--) Input.Release(new(i == 0 ? 250 : 50 + 200 * i, 1070), i);
        Headless.Run();
        Assert.Equal(["b", "c"], _story);
    }

    [Theory]
    [InlineData(60, 10, 39, 0)]
    [InlineData(10, 60, 0, 39)]
    public void A_drag_goes_to_the_list_of_its_direction(float left, float up, float across, float down)
    {
        var inner = new Scroll(Parts.Box(2000, 200), across: true) { Height = 200 };
        var outer = Headless.Show(new Scroll(Parts.Column(inner, Parts.Box(630, 3000))));
        Headless.Run();
        Input.Press(new Vector2(300, 1020));
        Headless.Run();
        Input.Move(new(300 - left, 1020 + up));
        Headless.Run();
        // The part of the way in which it could have been a tap moves nothing.
        Assert.Equal((across, down), (MathF.Round(inner.Offset), MathF.Round(outer.Offset)));
    }

    [Fact]
    public void A_slider_in_a_list_keeps_the_finger()
    {
        var slider = new Slider(Parts.Bar, Frame.None, 40) { Width = 440 };
        var list = Headless.Show(new Scroll(Parts.Column(slider, Parts.Box(630, 3000))));
        Headless.Run();
        var middle = slider.Middle;
        Input.Press(middle);
        Headless.Run();
        Assert.Equal(.5f, slider.Value, 2);
        Input.Move(middle + new Vector2(100, 90));
        Headless.Run();
        Assert.Equal((.75f, 0), (slider.Value, list.Offset));
        Input.Release(middle + new Vector2(100, 90));
        Headless.Run();
        // Taken at its edge, the knob does not jump.
        Input.Press(middle + new Vector2(115, 0), finger: 1);
        Headless.Run();
        Assert.Equal(.75f, slider.Value);
        // The second finger leads, and what the first does then changes nothing.
        Input.Press(middle, finger: 2);
        Headless.Run();
        Input.Move(middle - new Vector2(100, 0), finger: 1);
        Headless.Run();
        Input.Release(middle - new Vector2(100, 0), finger: 1);
        Headless.Run();
        Assert.Equal(.5f, slider.Value, 2);
    }

    [Fact]
    public void A_picture_button_shows_its_state_and_keeps_what_code_gives_it()
    {
        Sprite[] pictures = [.. "abcd".Select(name => new Sprite($"{name}", null!))];
        var image = new Image(pictures[0]) { Width = 50, Height = 50 };
        var button = new Button(Parts.Look, static () => { })
        {
            Width = 100, Height = 100, Swap = new(image, pressed: pictures[1], disabled: pictures[2]),
        };
        Parts.Screen((button, 0, 0));
        string Name() => ((Sprite)image.Picture!).Name;
        Headless.Run();
        image.Picture = pictures[3];
        Input.Press(button.Middle);
        Headless.Run();
        _story.Add(Name());
        Input.Release(button.Middle);
        Headless.Run();
        _story.Add(Name());
        button.Interactable = false;
        _story.Add(Name());
        Assert.Equal(["b", "d", "c"], _story);
    }

    [Fact]
    public void The_mouse_follows_one_finger_and_does_not_jump_to_another()
    {
        Input.Press(new Vector2(10, 10), 1);
        Headless.Run();
        Input.Press(new Vector2(500, 500), 2);
        Input.Release(new(10, 10), 1);
        Headless.Run();
        Assert.True(Input.MouseWentUp);
        Headless.Run();
        Assert.Equal((false, new Vector2(10, 10)), (Input.MouseHeld, Input.MousePosition));
        Assert.Equal(2, Assert.Single(Input.Touches).Id);
    }
}
