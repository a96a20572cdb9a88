/*
 * Checks how presses, moves and releases that arrive between frames appear in the frames that
 * follow. The tests feed Input directly, run frames through Headless, and then read the mouse
 * state, the list of touches or the handlers of elements on the screen. Input has to spread events
 * that come too close together over several frames, without losing a press or falling behind.
 */
using System.Numerics;
using Xunit;

namespace Checks;

public class InputChecks
{
    public InputChecks() => Headless.Begin();

    [Theory]
    [InlineData(30, 5), InlineData(30, 90), InlineData(45, 5), InlineData(45, 90)]
    public void No_press_is_lost_however_short(int rate, int heldMilliseconds)
    {
        int pressed = 0, released = 0, sent = 0;
        var down = false;
        for (var millisecond = 0; millisecond < 2000; millisecond++)
        {
            var inPeriod = millisecond % 100;
            if (inPeriod == 0) { Input.Press(new Vector2(100, 100)); sent++; }
            if (inPeriod == heldMilliseconds) Input.Release(new(100, 100));
            // A frame runs only in the millisecond in which the number of elapsed frames grows. At
            // 45 frames a second the first one runs at 22, because 22 * 45 / 1000 is 0 and 23 * 45
            // / 1000 is 1.
            if (millisecond * rate / 1000 == (millisecond + 1) * rate / 1000) continue;
            Headless.Run(1, 1d / rate);
            // The release is checked before the press because one frame can show both: with 90
            // milliseconds held, only 10 lie between a release and the next press.
            if (Input.MouseWentUp) { Assert.True(down); (released, down) = (released + 1, false); }
            if (Input.MouseWentDown) { Assert.False(down); Assert.True(Input.MouseHeld); (pressed, down) = (pressed + 1, true); }
        }
        Headless.Run(3);
        Assert.Equal((20, 20), (sent, pressed));
        // The three frames after the loop are not looked at, so the last release may be missing
        // from the count.
        Assert.InRange(released, 19, 20);
    }

    /// Programs that click for the player can be faster than the frames.
    [Fact]
    public void Too_many_clicks_do_not_delay_the_next_press()
    {
        for (var frame = 0; frame < 200; frame++)
        {
            // If one click were shown per frame and the others were queued, 600 clicks would still
            // be waiting after the loop, and the press at 500 would not be seen within 30 frames.
            for (var click = 0; click < 4; click++)
            {
                Input.Press(new Vector2(100, 100));
                Input.Release(new(100, 100));
            }
            Headless.Run();
            Assert.True(Input.MouseWentDown);
        }
        Input.Press(new Vector2(500, 100));
        Headless.Run(30);
        Assert.Equal((true, 500), (Input.MouseHeld, Input.MousePosition.X));
    }

    [Fact]
    public void A_click_goes_to_the_topmost_element_or_its_nearest_parent_with_a_handler()
    {
        var clicks = new List<string>();
        Element Box(string name, bool hasHandler, params ReadOnlySpan<Element> inside)
        {
            // A box without a handler still takes touches, so the child is hit first and the click
            // has to climb to the window.
            var box = new Layers { TakesTouches = !hasHandler };
            box.Add(inside);
            if (hasHandler) box.Touch.Click = () => clicks.Add(name);
            return box;
        }
        var child = Box("child", false);
        Headless.Show(Box("field", true), order: 0);
        var window = Headless.Show(Box("window", true, child), order: 5);
        Headless.Run();
        Headless.Tap(new(300, 500));
        // This moves the window past the right edge of the screen, so the same tap now reaches the
        // field below.
        window.Object.Position = new Vector3(1000, 0, 0);
        Headless.Run();
        Headless.Tap(new(300, 500));
        Assert.Equal(["window", "field"], clicks);
    }

    [Fact]
    public void Each_finger_reports_its_phases_in_order()
    {
        string Next()
        {
            Headless.Run();
            return string.Join(", ", Input.Touches.Select(static t => $"{t.Id} {t.Phase} {t.Position.X}"));
        }
        // Finger 2 is pressed first and is therefore listed first, whatever its number.
        Input.Press(new(10, 0), finger: 2);
        Input.Press(new(20, 0), finger: 1);
        Assert.Equal("2 Began 10, 1 Began 20", Next());
        Input.Move(new(25, 0), finger: 1);
        Assert.Equal("2 Stationary 10, 1 Moved 25", Next());
        // Three events of finger 2 arrive before one frame. Each gets a frame of its own, so that
        // no phase is skipped: Ended 15, Began 50, Ended 60.
        Input.Release(new(15, 0), finger: 2);
        Input.Press(new(50, 0), finger: 2);
        Input.Release(new(60, 0), finger: 2);
        Input.Cancel(finger: 1);
        Assert.Equal("2 Ended 15, 1 Cancelled 25", Next());
        Assert.Equal("2 Began 50", Next());
        Assert.Equal("2 Ended 60", Next());
        Assert.Equal("", Next());
    }

    /// Mouse movements after a click are not touches.
    [Fact]
    public void A_finger_acts_as_the_mouse_after_a_mouse_click()
    {
        Headless.Tap(new(100, 100));
        // Moving the mouse must not allocate memory, however many moves arrive. They also leave a
        // mouse position behind, which the finger has to replace with its own.
        Assert.Equal(0, Widgets.Samples.GetAllocatedBytes(static i => Input.Move(new(i, 100))));
        Input.Move(new(200, 100));
        Input.Press(new(300, 100), finger: 1);
        Headless.Run();
        Assert.Equal((true, 300), (Input.MouseWentDown, Input.MousePosition.X));
    }

    [Fact]
    public void A_drag_prevents_the_click()
    {
        var story = new List<string>();
        var list = new Layers();
        var button = new Layers();
        list.Add(button);
        button.Touch.Click = () => story.Add("click");
        list.Touch.Drag = p => story.Add($"drag {p.Position.Y - p.PressedAt.Y}");
        Headless.Show(list);
        Headless.Run();
        Input.Press(new Vector2(300, 500));
        Headless.Run();
        // Ten units from the press are not yet a drag, so nothing is recorded here; the move to
        // 540 gives "drag 40". The release is still over the button, but must not click it.
        Input.Move(new(300, 510));
        Headless.Run();
        Input.Move(new(300, 540));
        Headless.Run();
        Input.Release(new(300, 540));
        Headless.Run();
        Assert.Equal(["drag 40"], story);
    }
}
