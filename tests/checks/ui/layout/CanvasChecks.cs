/*
 * Checks which elements lie under a point, from top to bottom, and how alpha passes from a window
 * to its content. The constructor shows two windows with canvases of equal order, the first
 * holding a list on a canvas of order 5. Each case changes this tree, runs a frame and compares
 * the names that View.At finds.
 */
using Wandlight.Layout;
using Xunit;
using static Wandlight.Layout.Build;

namespace Checks.Screens;

public sealed class CanvasChecks
{
    /// Two windows of the same order that cover the screen; the first holds a list on a canvas of its own, above both.
    readonly Element _list = Build.Layers([]).Named("list").OnCanvas(5), _first, _second;

    public CanvasChecks()
    {
        Headless.Begin();
        _first = Layers([_list]).Named("first");
        _second = Layers([]).Named("second");
        Headless.Show(Layers([_first.OnCanvas(1), _second.OnCanvas(1)]).Named("all"));
    }

    public static readonly TheoryData<string, Action<CanvasChecks>, string> Cases = new()
    {
        { "higher orders first, then later elements of the tree", _ => { }, "list second first all" },
        { "an element keeps its place when it is hidden and shown again", c =>
        {
            // The frame between hiding and showing makes the element really leave the screen, so
            // its return to the old place is tested.
            c._first.Shown = false;
            Headless.Run();
            c._first.Shown = true;
        }, "list second first all" },
        { "PlaceLast moves an element to the front", c => c._first.Object.PlaceLast(), "list first second all" },
        { "a hidden canvas hides the canvases in it", c => c._first.Get<Canvas>()!.IsHidden = true, "second all" },
        { "a disabled canvas hides the canvases in it", c => c._first.Get<Canvas>()!.Enabled = false, "second all" },
        { "an inner canvas can be hidden alone", c => c._list.Get<Canvas>()!.IsHidden = true, "second first all" },
    };

    /// <summary>
    /// The rule stands in both compared tuples so that a failure names its case.
    /// </summary>
    [Theory, MemberData(nameof(Cases))]
    public void Elements_at_a_point_are_sorted_from_top_to_bottom(string rule, Action<CanvasChecks> change, string order)
    {
        Headless.Run();
        change(this);
        Headless.Run();
        Assert.Equal((rule, order), (rule, string.Join(' ', View.At(new(300, 500)).Select(e => e.Object.Name))));
    }

    /// Lessons do this with the button that they explain.
    [Fact]
    public void An_added_canvas_lifts_an_element_until_it_is_removed()
    {
        Element button = Layers([]).Named("button"), dim = Layers([]).Named("dim");
        _second.Add(button, dim);
        string Topmost() => string.Join(' ', View.At(new(300, 500)).Select(e => e.Object.Name));
        // Order 9 beats the 5 of the list, so the button comes first. Once the canvas is gone, the
        // button lies in its window again, below dim, which was added after it.
        button.Object.Add(new Canvas(9));
        Headless.Run();
        Assert.Equal("button list dim second first all", Topmost());
        button.Get<Canvas>()!.DestroyNow();
        Headless.Run();
        Assert.Equal("list dim button second first all", Topmost());
    }

    sealed class AlphaRecorder : Element
    {
        internal float DrawnAlpha;
        /// <summary>
        /// Keeps the alpha that reaches this element when it is drawn, after its parents have had
        /// their effect.
        /// </summary>
        protected internal override void Draw(Brush brush) => DrawnAlpha = brush.Alpha;
    }

    [Fact]
    public void Elements_fade_with_their_window()
    {
        AlphaRecorder inWindow = new(), inList = new();
        _first.Add(inWindow);
        _list.Add(inList);
        // Animations can overshoot 0 and 1.
        _first.Alpha = .5f;
        _list.Alpha = 1.2f;
        _second.Alpha = -.1f;
        Headless.Run();
        // The list's 1.2 counts as 1, so its content is drawn with .5 * 1 = .5 and not .6. The -.1
        // reads back as 0.
        Assert.Equal((.5f, .5f, 0), (inWindow.DrawnAlpha, inList.DrawnAlpha, _second.Alpha));
    }
}
