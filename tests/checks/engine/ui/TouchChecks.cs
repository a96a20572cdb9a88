/*
 * Tests how presses, moves and releases of fingers become clicks, drags and the state of the
 * mouse. Input calls describe what the fingers do, and the frames run afterwards let buttons,
 * sliders and lists react. Handlers write to _story, so a test can compare the order of events as
 * well as their number. Positions have their origin at the lower left corner of a screen 1120
 * high, while elements are placed from the upper left.
 */
using System.Numerics;
using Wandlight.Layout;
using Xunit;

namespace Checks.Widgets;

public class TouchChecks
{
    readonly List<string> _story = [];

    public TouchChecks() => Headless.Begin();

    /// A button of 200 x 100 units in a list that covers the screen and can be scrolled.
    (Scroll List, Button Button) ButtonInList()
    {
        var button = new Button(Samples.Look, () => _story.Add("click")) { Width = 200, Height = 100 };
        button.Touch.Down += _ => _story.Add("down");
        button.Touch.Up += _ => _story.Add("up");
        var content = Samples.Box(630, 3000);
        button.Place = new(Spot.TopLeft, 200, 500);
        content.Add(button);
        var list = Headless.Show(new Scroll(content));
        Headless.Run();
        return (list, button);
    }

    /// <summary>
    /// The middle of the button from ButtonInList: 200 + 100 across, and 500 + 50 below the upper
    /// edge.
    /// </summary>
    static readonly Vector2 OnButton = new(300, 1120 - 550);

    /// <summary>
    /// Each case acts between press and release and names the events expected in total. A drag
    /// begins between 20 and 22 units, and once it has begun, returning to the button does not
    /// bring the click back. A destroyed button gets no up event, unlike a hidden one.
    /// </summary>
    public static readonly TheoryData<string, Action<Scroll, Button>, string> Presses = new()
    {
        { "the finger does not move", (_, _) => { }, "down up click" },
        { "it moves less than a drag", (_, _) => Input.Move(OnButton + new Vector2(0, 20)), "down up click" },
        { "it drags the list", (_, _) => Input.Move(OnButton + new Vector2(0, 22)), "down up" },
        { "it drags the list and returns", (_, _) =>
        {
            Input.Move(OnButton + new Vector2(0, 80));
            Headless.Run();
            Input.Move(OnButton);
        }, "down up" },
        { "the button is hidden", (_, b) => b.Shown = false, "down up" },
        { "the button is hidden and shown again", (_, b) => { b.Shown = false; Headless.Run(); b.Shown = true; }, "down up" },
        { "the button is destroyed", (_, b) => b.Object.Destroy(), "down" },
        { "the canvas is hidden", (l, _) => l.Get<Canvas>()!.IsHidden = true, "down up" },
        { "an element covers the button", (_, _) => Headless.Show(Samples.Box(630, 1120), order: 9), "down up" },
        { "a transparent picture covers the button", (_, _) => Headless.Show(new Image { Tint = Colour.Clear }, order: 9), "down up" },
        { "an untouchable picture covers the button", (_, _) => Headless.Show(new Image().Untouchable(), order: 9), "down up click" },
        { "an untouchable canvas covers the button", (_, _) => Scenes.Active.Add(Samples.Box(630, 1120).OnCanvas(9, touches: false).Object),
            "down up click" },
        { "the button is not interactable", (_, b) => b.Interactable = false, "down up" },
        { "the button is dimmed", (_, b) => b.Dimmed = true, "down up click" },
    };

    [Theory, MemberData(nameof(Presses))]
    public void A_click_needs_press_and_release_on_the_same_button(string what, Action<Scroll, Button> happens, string story)
    {
        var (list, button) = ButtonInList();
        Input.Press(OnButton);
        Headless.Run();
        happens(list, button);
        // The finger is still down during these frames, so the change must end the press by itself
        // and not with the release.
        Headless.Run(2);
        // The button looks pressed exactly as long as lifting the finger would click it.
        Assert.True(button.Touch.Pressed == story.EndsWith("click") || !button.Interactable, what);
        Input.Release(OnButton);
        Headless.Run(2);
        Assert.Equal(story, string.Join(' ', _story));
        Assert.False(button.Touch.Pressed);
        Assert.Empty(Headless.Errors);
    }

    [Fact]
    public void A_cancelled_touch_does_not_click()
    {
        ButtonInList();
        Input.Press(OnButton, finger: 3);
        Headless.Run();
        // The button learns that the press is over, but a cancel is not a release and so causes no
        // click.
        Input.Cancel(3);
        Headless.Run();
        Assert.Equal(["down", "up"], _story);
    }

    [Fact]
    public void A_press_without_a_release_ends_with_the_next_press()
    {
        ButtonInList();
        Input.Press(OnButton);
        Headless.Run(2);
        // The same finger goes down again without having been lifted. The first press ends with up
        // and without a click, and the tap then counts as usual.
        Headless.Tap(OnButton);
        Assert.Equal(["down", "up", "down", "up", "click"], _story);
    }

    [Fact]
    public void A_flick_within_one_frame_scrolls_and_does_not_click()
    {
        var (list, _) = ButtonInList();
        Input.Press(OnButton);
        Input.Move(OnButton + new Vector2(0, 40));
        // All three events wait for one frame. They must be handled one after the other, because
        // the last position alone would not show whether this was a drag.
        Input.Release(OnButton + new Vector2(0, 45));
        Headless.Run(2);
        Assert.Equal(["down", "up"], _story);
        Assert.True(list.Offset > 0);
    }

    [Fact]
    public void Several_fingers_can_press_different_buttons()
    {
        Button[] buttons = [.. "abc".Select(name => new Button(Samples.Look, () => _story.Add($"{name}")) { Width = 100, Height = 100 })];
        Samples.Screen((buttons[0], 0, 0), (buttons[1], 200, 0), (buttons[2], 400, 0));
        Headless.Run();
        for (var i = 0; i < 3; i++) Input.Press(new Vector2(50 + 200 * i, 1070), i);
        Headless.Run();
        Assert.All(buttons, b => Assert.True(b.Touch.Pressed));
        // Finger 0 slides from the first button to the second, which finger 1 already holds.
        Input.Move(new(250, 1070), 0);
        Headless.Run();
        Assert.False(buttons[0].Touch.Pressed);
        // The fingers are lifted in the order 2, 1, 0, but the clicks are expected as b, c. Finger
        // 0 is lifted over the second button and must not click it again, as its press began
        // elsewhere.
        for (var i = 2; i >= 0; i--) Input.Release(new(i == 0 ? 250 : 50 + 200 * i, 1070), i);
        Headless.Run();
        Assert.Equal(["b", "c"], _story);
    }

    /// <summary>
    /// Of the 60 units along the main direction, 21 are used up before the drag begins, which
    /// leaves 39. The 10 units to the side move neither list.
    /// </summary>
    [Theory]
    [InlineData(60, 10, 39, 0)]
    [InlineData(10, 60, 0, 39)]
    public void A_drag_scrolls_the_list_of_its_direction(float left, float up, float across, float down)
    {
        var inner = new Scroll(Samples.Box(2000, 200), across: true) { Height = 200 };
        var outer = Headless.Show(new Scroll(Samples.Column(inner, Samples.Box(630, 3000))));
        Headless.Run();
        // This is 100 below the upper edge and so inside the inner list, which is 200 high. Both
        // lists could take the drag.
        Input.Press(new Vector2(300, 1020));
        Headless.Run();
        Input.Move(new(300 - left, 1020 + up));
        Headless.Run();
        // The first part of a drag, which could still have been a tap, does not scroll.
        Assert.Equal((across, down), (MathF.Round(inner.Offset), MathF.Round(outer.Offset)));
    }

    [Fact]
    public void Dragging_a_slider_does_not_scroll_the_list_around_it()
    {
        var slider = new Slider(Samples.Bar, Frame.None, 40) { Width = 440 };
        var list = Headless.Show(new Scroll(Samples.Column(slider, Samples.Box(630, 3000))));
        Headless.Run();
        var middle = slider.Middle;
        Input.Press(middle);
        Headless.Run();
        Assert.Equal(.5f, slider.Value, 2);
        Input.Move(middle + new Vector2(100, 90));
        Headless.Run();
        // The value changes by a quarter for 100 units, so the whole way is 400, the width of 440
        // less 40. The 90 units upwards would be enough to drag the list but must not.
        Assert.Equal((.75f, 0), (slider.Value, list.Offset));
        Input.Release(middle + new Vector2(100, 90));
        Headless.Run();
        // The knob does not jump when it is touched at its edge.
        Input.Press(middle + new Vector2(115, 0), finger: 1);
        Headless.Run();
        Assert.Equal(.75f, slider.Value);
        // The second finger takes over, and the first one has no effect any more.
        Input.Press(middle, finger: 2);
        Headless.Run();
        // If finger 1 still counted, this would set the value to .25.
        Input.Move(middle - new Vector2(100, 0), finger: 1);
        Headless.Run();
        Input.Release(middle - new Vector2(100, 0), finger: 1);
        Headless.Run();
        Assert.Equal(.5f, slider.Value, 2);
    }

    [Fact]
    public void PictureSwap_shows_the_state_and_keeps_a_picture_set_by_code()
    {
        // Just the names of these sprites are compared, so they need no source.
        Sprite[] pictures = [.. "abcd".Select(name => new Sprite($"{name}", null!))];
        var image = new Image(pictures[0]) { Width = 50, Height = 50 };
        var button = new Button(Samples.Look, static () => { })
        {
            Width = 100, Height = 100, Swap = new(image, pressed: pictures[1], disabled: pictures[2]),
        };
        Samples.Screen((button, 0, 0));
        string Name() => ((Sprite)image.Picture!).Name;
        Headless.Run();
        // Set while the button is at rest, this replaces the picture to return to: after the
        // release d is expected, not a.
        image.Picture = pictures[3];
        Input.Press(button.Middle);
        Headless.Run();
        _story.Add(Name());
        Input.Release(button.Middle);
        Headless.Run();
        _story.Add(Name());
        button.Interactable = false;
        // No frame runs before this, so the change of Interactable must swap the picture at once.
        _story.Add(Name());
        Assert.Equal(["b", "d", "c"], _story);
    }

    [Fact]
    public void The_mouse_follows_the_first_finger_only()
    {
        Input.Press(new Vector2(10, 10), 1);
        Headless.Run();
        Input.Press(new Vector2(500, 500), 2);
        // Finger 2 is already down when the first one is lifted, yet the mouse must go up and not
        // pass to finger 2.
        Input.Release(new(10, 10), 1);
        Headless.Run();
        Assert.True(Input.MouseWentUp);
        Headless.Run();
        // The mouse stays where the first finger left it, although finger 2 is still listed as a
        // touch.
        Assert.Equal((false, new Vector2(10, 10)), (Input.MouseHeld, Input.MousePosition));
        Assert.Equal(2, Assert.Single(Input.Touches).Id);
    }
}
