/*
 * Tests the offset of a scrolling list: its limits, and how code, fingers, flings and the wheel
 * change it. List fills _column with rows of 100 and shows it on a screen 1120 high, so 20 rows
 * give a greatest offset of 2000 - 1120 = 880. Fling sends a timed finger movement, after which
 * the caller must run frames to let the list coast. Positions of touches count upwards, so a
 * finger that moves up increases the offset.
 */
using System.Numerics;
using Xunit;

namespace Checks.Widgets;

public class ScrollChecks
{
    public ScrollChecks() => Headless.Begin();

    readonly Stack _column = new() { Gap = 0 };

    /// Returns a list as high as the screen, with rows of height 100.
    Scroll List(int rows)
    {
        Add(rows);
        var list = Headless.Show(new Scroll(_column));
        Headless.Run();
        return list;
    }

    void Add(int rows)
    {
        for (var i = 0; i < rows; i++) _column.Add(Samples.Box(630, 100));
    }

    /// <summary>
    /// Acts in the middle of a frame instead of between two frames, and then switches itself off so
    /// that the later frames of the test change nothing.
    /// </summary>
    sealed class ActsOnce(Action act) : Behaviour
    {
        protected override void OnFrame()
        {
            act();
            Enabled = false;
        }
    }

    /// <summary>
    /// The limit is 880 for 20 rows, 1880 for 30 and 180 for the 13 that stay visible. The actions
    /// get the running test as an argument because this data is static, while the column belongs to
    /// one instance.
    /// </summary>
    public static readonly TheoryData<string, Action<ScrollChecks, Scroll>, float> OffsetChanges = new()
    {
        { "past the end", (_, l) => l.Offset = 5000, 880 },
        { "before the start", (_, l) => l.Offset = -5, 0 },
        { "to rows that were just added", (c, l) => { c.Add(10); l.Offset = 1880; }, 1880 },
        { "to rows that are added afterwards", (c, l) => { l.Offset = 1880; c.Add(10); }, 1880 },
        { "by moving the content object", (_, l) => l.Content.Object.Position = new(0, 300, 0), 300 },
        { "to the end, and the content shrinks", (c, l) =>
        {
            l.Offset = 880;
            // The offset of 880 was valid when it was set and becomes too large within the same
            // frame.
            foreach (var row in c._column.Object.Children.Skip(13)) row.Shown = false;
        }, 180 },
    };

    [Theory, MemberData(nameof(OffsetChanges))]
    public void An_offset_set_by_code_is_limited_after_the_layout(string where, Action<ScrollChecks, Scroll> act, float offset)
    {
        var list = List(20);
        var changes = 0;
        list.Scrolled = () => changes++;
        Headless.Make(new ActsOnce(() => act(this, list)));
        Headless.Run();
        Assert.Equal((where, offset), (where, list.Offset));
        Headless.Run(5);
        // Scrolled reports the final offset once, not the unlimited value before it. If the offset
        // ends at 0, where it began, there is no call.
        Assert.Equal((offset, offset == 0 ? 0 : 1), (list.Offset, changes));
    }

    /// Windows show texts of any length in this way, with other elements below.
    [Fact]
    public void A_scroll_with_MaxHeight_is_as_high_as_its_content_up_to_that_limit()
    {
        var list = new Scroll(_column) { MaxHeight = 500 };
        var below = Samples.Box(630, 50);
        Headless.Show(new Layers()).Add(Samples.Column(list, below));
        // The rows add up to 2, 5 and 9. With 9 rows the content is 900 high, which leaves 400 to
        // scroll at a height of 500.
        foreach (var (more, height, range) in ((int, float, float)[])[(2, 200, 0), (3, 500, 0), (4, 500, 400)])
        {
            Add(more);
            Headless.Run();
            Assert.Equal((height, range, list.Box.Bottom), (list.Size.Y, list.MaxOffset, below.Box.Top));
        }
        foreach (var row in _column.Object.Children.Skip(1)) row.Shown = false;
        // No frame runs in between, so reading Size must already take the hidden rows into
        // account.
        Assert.Equal(100, list.Size.Y);
    }

    /// Moves a finger at this speed for 0.1 seconds, with 120 events per second like a real window.
    static void Fling(float speed, int rate)
    {
        const int reports = 12;
        const double pause = 1 / 120d;
        double frame = 1d / rate, shown = 0;
        for (var i = 0; i <= reports + 1; i++)
        {
            var time = i * pause;
            // Runs the frames that are due before this event. At 30 frames per second one frame
            // covers four events, so the speed has to come from the times of the events and not
            // from the frames.
            for (; shown + frame <= time; shown += frame) Headless.Run(1, frame);
            // The last two events share one place: the finger travels a tenth of speed, for
            // example 400 units at 4000, and is lifted there 1/120 second later.
            var at = new Vector2(300, 100 + speed * (float)(Math.Min(i, reports) * pause));
            if (i == 0) Input.Press(at, time: time);
            else if (i <= reports) Input.Move(at, time: time);
            else Input.Release(at, time: time);
        }
    }

    [Theory]
    [InlineData(600), InlineData(2500), InlineData(6000)]
    public void A_fling_ends_at_the_same_place_at_every_frame_rate(float speed)
    {
        var ends = new List<float>();
        foreach (var rate in new[] { 30, 45, 60 })
        {
            Headless.Begin();
            // A new instance brings its own empty column, so the rows of the previous rate do not
            // add up.
            var list = new ScrollChecks().List(100);
            Fling(speed, rate);
            Headless.Run(rate * 6, 1d / rate);
            ends.Add(list.Offset);
        }
        // The finger itself covers just speed * .1, so the rest must come from coasting.
        Assert.True(ends[0] > speed * .3f, $"{ends[0]}");
        Assert.All(ends, end => Assert.Equal(ends[0], end, 3f));
    }

    [Fact]
    public void A_fling_beyond_the_end_returns_to_the_end()
    {
        var list = List(15);
        var most = 0f;
        list.Scrolled = () => most = Math.Max(most, list.Offset);
        Fling(4000, 45);
        Headless.Run(90);
        // 15 rows end at 380. The fling has to overshoot by at least 10, or the return would not
        // be tested, and by 200 at most.
        Assert.InRange(most, 390, 380 + 200);
        Assert.Equal(380, list.Offset);
    }

    [Fact]
    public void A_fling_is_stopped_by_setting_Offset_by_hiding_the_list_and_by_a_touch()
    {
        var clicks = 0;
        var list = List(100);
        foreach (var row in _column.Elements) row.Touch.Click = () => clicks++;
        Fling(4000, 45);
        Headless.Run(5);
        list.Offset = 100;
        Headless.Run(45);
        Assert.Equal(100, list.Offset);

        Fling(4000, 45);
        Headless.Run(5);
        var closed = list.Offset;
        list.Shown = false;
        Headless.Run(5);
        list.Shown = true;
        Headless.Run(5);
        Assert.Equal(closed, list.Offset);

        Fling(4000, 45);
        Headless.Run(5);
        // This tap meets a moving list, so it stops the list and must not click the row under it.
        // The same tap on the resting list below does click.
        Headless.Tap(new(300, 500));
        var stopped = list.Offset;
        Headless.Run(45);
        Assert.Equal((stopped, 0), (list.Offset, clicks));
        Headless.Tap(new(300, 500));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Offset_can_be_set_while_a_list_is_dragged()
    {
        var list = List(20);
        Input.Press(new Vector2(300, 300));
        Headless.Run();
        Input.Move(new(300, 400));
        Headless.Run();
        list.Offset = 5000;
        Headless.Run();
        Assert.Equal(880, list.Offset);
        Input.Move(new(300, 300));
        Headless.Run();
        // The drag goes on from the offset set by code: 100 units down from 880 give 780.
        Assert.Equal(780, list.Offset);
    }

    [Fact]
    public void A_list_follows_the_finger_less_and_less_beyond_its_ends()
    {
        var list = List(20);
        Input.Press(new Vector2(300, 900));
        Headless.Run();
        Input.Move(new(300, 600));
        Headless.Run();
        // The finger is 300 below its start, but the list follows about half of that. At 800 it
        // follows even less.
        Assert.InRange(list.Offset, -160, -100);
        Input.Move(new(300, 100));
        Headless.Run();
        Assert.InRange(list.Offset, -400, -250);
        Input.Move(new(300, 900));
        Headless.Run();
        // Back at its start the finger finds the list near 0 again. Up to 21 units may remain, the
        // part of a drag that does not scroll.
        Assert.InRange(list.Offset, 0, 21);
    }

    /// This happens if a menu closes while its list is dragged.
    [Fact]
    public void A_list_can_get_height_0_while_it_is_dragged()
    {
        Add(20);
        var list = new Scroll(_column) { Height = 500 };
        Headless.Show(new Layers()).Add(Samples.Column(list));
        Headless.Run();
        Input.Press(new Vector2(300, 600));
        Headless.Run();
        Input.Move(new(300, 700));
        Headless.Run();
        list.Height = 0;
        Headless.Run();
        // The finger goes on moving while the list has no height, and the offset must still be
        // usable when the height returns.
        Input.Move(new(300, 750));
        Headless.Run();
        Input.Release(new(300, 750));
        list.Height = 500;
        Headless.Run();
        Assert.InRange(list.Offset, 50, 200);
    }

    [Fact]
    public void The_wheel_scrolls_the_list_under_the_mouse_up_to_its_end()
    {
        var list = List(20);
        Input.Move(new(300, 300));
        Input.TurnWheel(-2);
        Headless.Run(30);
        // One step of the wheel is worth 90 units. The 40 steps below would be 3600, far beyond
        // the end at 880.
        Assert.Equal(180, list.Offset, 1f);
        Input.TurnWheel(-40);
        Headless.Run(60);
        Assert.Equal(880, list.Offset);
    }
}
