/*
 * Checks when routines, which are iterators that yield a Pause, begin, continue and end. The
 * constructor starts the engine anew at frame 0 and makes one visible host. The routines write to
 * _story through Record while the tests move time on with Headless.Run; then the order and the
 * frame numbers in _story are compared. xUnit creates a new instance for each test, so _story
 * begins empty.
 */
using Xunit;

namespace Checks;

public class RoutineChecks
{
    sealed class Host : Behaviour;

    readonly Host _host;
    readonly List<string> _story = [];

    public RoutineChecks()
    {
        Headless.Begin();
        _host = Headless.Make(new Host());
    }

    /// <summary>
    /// The frame number in front makes a routine that continues one frame early or late fail the
    /// comparison, e.g. "1 r ends".
    /// </summary>
    void Record(string what) => _story.Add($"{Clock.Frame} {what}");

    IEnumerator<Pause> After(Pause pause, string name)
    {
        Record($"{name} begins");
        yield return pause;
        Record($"{name} ends");
    }

    [Fact]
    public void A_routine_runs_to_its_first_pause_inside_Start()
    {
        Headless.Run();
        var routine = _host.Start(After(Pause.Frame, "r"));
        Assert.Equal(["1 r begins"], _story);
        Headless.Run();
        Assert.Equal("2 r ends", _story[^1]);
        Assert.True(routine.Done);
    }

    [Fact]
    public void Waiting_for_a_null_routine_takes_one_frame()
    {
        Routine? none = null;
        // The null arrives as the pause itself, so the iterator yields null, which has to count as
        // one frame instead of failing.
        _host.Start(After(none, "r"));
        Headless.Run();
        Assert.Equal(["0 r begins", "1 r ends"], _story);
    }

    [Fact]
    public void A_pause_can_be_shared_by_several_routines()
    {
        var second = Pause.Seconds(1);
        // Both routines yield the same object, so it must not hold the time at which a wait began.
        // At .1 seconds a frame, one second is ten frames: a waits from frame 0 to 10, b from 5 to
        // 15.
        _host.Start(After(second, "a"));
        Headless.Run(5, .1);
        _host.Start(After(second, "b"));
        Headless.Run(20, .1);
        Assert.Equal(["0 a begins", "5 b begins", "10 a ends", "15 b ends"], _story);
    }

    [Fact]
    public void EndOfFrame_after_EndOfFrame_waits_for_the_next_frame()
    {
        IEnumerator<Pause> Twice()
        {
            yield return Pause.EndOfFrame;
            Record("first end");
            yield return Pause.EndOfFrame;
            Record("second end");
        }
        _host.Start(Twice());
        Headless.Run(2);
        Assert.Equal(["1 first end", "2 second end"], _story);
    }

    [Fact]
    public void A_waiting_routine_continues_in_the_frame_in_which_the_other_ends()
    {
        IEnumerator<Pause> Breaking()
        {
            yield return Pause.Frame;
            throw new InvalidOperationException("broken");
        }
        var other = Headless.Make(new Host());
        var inner = _host.Start(After(Pause.Frame, "inner"));
        // This routine ends by its exception in frame 1. That must count as an end, or y would
        // wait for ever.
        var broken = _host.Start(Breaking());
        var stopped = _host.Start(After(Pause.Seconds(9), "stopped"));
        var lost = other.Start(After(Pause.Frame, "lost"));
        _host.Start(After(inner, "x"));
        _host.Start(After(broken, "y"));
        _host.Start(After(stopped, "z"));
        _host.Start(After(lost, "w"));
        // Stopping a routine and hiding its owner both end it at once, so z and w continue before
        // the next frame runs, still in frame 0. They can do so because their own host stays
        // visible.
        stopped.Stop();
        other.Shown = false;
        Headless.Run();
        Assert.Equal(["0 z ends", "0 w ends", "1 inner ends", "1 x ends", "1 y ends"], _story.Where(s => s.EndsWith("ends")));
        // The inner routine is already done, so the wait is over at once and the new routine runs
        // to its end inside Start.
        _host.Start(After(inner, "late"));
        Assert.Equal("1 late ends", _story[^1]);
    }

    [Fact]
    public void Hiding_an_object_ends_its_routines()
    {
        _host.Start(After(Pause.Frame, "r"));
        _host.Shown = false;
        // A hidden host does not even run a routine to its first pause, so "refused begins" is
        // missing from the story. Showing the host again revives neither routine.
        var refused = _host.Start(After(Pause.Frame, "refused"));
        _host.Shown = true;
        Headless.Run(3);
        Assert.True(refused.Done);
        Assert.Equal(["0 r begins"], _story);
    }

    [Fact]
    public void Time_scale_0_stops_pauses_in_seconds_but_not_in_frames()
    {
        Clock.Scale = 0;
        _host.Start(After(Pause.Seconds(.01), "seconds"));
        _host.Start(After(Pause.Frame, "frame"));
        Headless.Run(10);
        Assert.Equal(["1 frame ends"], _story.Where(s => s.EndsWith("ends")));
    }

    [Fact]
    public void Routines_continue_in_the_order_of_their_start()
    {
        IEnumerator<Pause> Outer()
        {
            // The inner routine reaches its pause before the outer one does, yet the outer one was
            // started first and so continues first in frame 1.
            _host.Start(After(Pause.Frame, "inner"));
            yield return Pause.Frame;
            Record("outer ends");
        }
        _host.Start(Outer());
        Headless.Run();
        Assert.Equal(["0 inner begins", "1 outer ends", "1 inner ends"], _story);
    }

    /// The owners of the two routines can be anywhere in the tree.
    [Theory]
    [InlineData(0, 0), InlineData(0, 1), InlineData(1, 0), InlineData(1, 2), InlineData(2, 1)]
    public void A_waiting_routine_does_not_continue_if_both_owners_are_hidden(int waits, int waitedFor)
    {
        var hosts = new[] { _host, new Host(), new Host() };
        // Hosts 1 and 2 become children of host 0, so hiding host 0 hides all three. The data rows
        // put the waiting owner above, below, beside or on the same object as the other one.
        foreach (var host in hosts[1..]) _host.Object.Add(new SceneObject("part", host));
        hosts[waits].Start(After(hosts[waitedFor].Start(After(Pause.Frame, "first")), "second"));
        // Hiding ends "first", which would normally let "second" continue at once. The story must
        // show no "second ends", whichever of the two owners is reached first.
        _host.Shown = false;
        _host.Shown = true;
        Headless.Run(3);
        Assert.Equal(["0 first begins", "0 second begins"], _story);
    }

    [Fact]
    public void StopRoutines_also_stops_routines_that_wait_for_others()
    {
        _host.Start(After(_host.Start(After(Pause.Frame, "first")), "second"));
        _host.StopRoutines();
        Headless.Run(3);
        Assert.Equal(["0 first begins", "0 second begins"], _story);
    }

    [Fact]
    public void An_exception_in_the_finally_block_of_a_routine_is_logged()
    {
        IEnumerator<Pause> Steps()
        {
            try { yield return Pause.Frame; }
            finally { throw new InvalidOperationException("broken"); }
        }
        _host.Start(Steps());
        // The routine is paused inside the try block, so ending it disposes the iterator and runs
        // the finally block. Its exception must go to the log and not come out of this assignment.
        _host.Shown = false;
        Assert.Single(Headless.Errors, static e => e.Contains("broken"));
    }
}
