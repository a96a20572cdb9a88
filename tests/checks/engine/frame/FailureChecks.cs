/*
 * Puts a part that throws beside one that works, runs frames without a screen, and checks both the
 * log and the working neighbour.
 */
using Xunit;

namespace Checks;

/// An exception in one part of a frame is logged and does not affect the others.
public class FailureChecks
{
    public FailureChecks() => Headless.Begin();

    sealed class Breaker : Behaviour
    {
        internal int Calls;

        protected override void OnFrame()
        {
            Calls++;
            throw new InvalidOperationException("broken");
        }
    }

    sealed class Counter : Behaviour
    {
        internal int Frames;
        protected override void OnFrame() => Frames++;
    }

    [Fact]
    public void A_failing_hook_is_logged_and_all_others_run()
    {
        var breaker = Headless.Make(new Breaker());
        var other = Headless.Make(new Counter());
        Headless.Run(2);
        Assert.Equal((2, 2), (breaker.Calls, other.Frames));
        // The hook throws in both frames and is called again after the first failure, but the same
        // error is logged only once.
        Assert.Single(Headless.Errors, e => e.Contains("broken"));
    }

    [Fact]
    public void A_window_that_throws_while_drawn_does_not_hide_the_others()
    {
        Headless.Show(new Narrow(), order: 1).Add(new Broken());
        var other = Headless.Show(new Layers { TakesTouches = true }, order: 2);
        Headless.Run();
        Assert.Single(Headless.Errors, static e => e.Contains("no ink"));
        Assert.Same(other, View.TouchedAt(new(300, 500)));
        // The failing content sits in a window clipped to 10 by 10. The last range must cover the
        // whole screen again, so the clip area has to be undone even when drawing throws.
        Assert.Equal(Screen.Box, View.Quads.ClippedRanges[^1].ClipArea.Box);
    }

    sealed class Narrow : Layers
    {
        protected internal override ClipArea? ClipArea => new(new(0, 0, 10, 10));
    }

    sealed class Broken : Layers
    {
        protected internal override void Draw(Brush brush) => throw new InvalidOperationException("no ink");
    }
}
