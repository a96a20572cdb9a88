/*
 * Checks when events exist, and which listeners get them in which order. The constructor starts
 * the bus anew for each test; a test then adds listeners, posts events and lets frames pass with
 * Headless.Run. An event posted in one frame is handled in the next, so a test needs two frames
 * after a post before it compares _log. Events come from pools and go back to them once their
 * frame is over.
 */
using Api;
using T;
using Xunit;

namespace Checks;

public class EventChecks
{
    readonly List<string> _log = [];

    public EventChecks() => EventBus.Begin();

    /// <summary>
    /// The optional action runs in the first frame, for listeners that must register themselves no
    /// earlier than that.
    /// </summary>
    sealed class Listener(Action<Listener>? onFirstFrame = null) : Behaviour
    {
        protected override void OnFirstFrame() => onFirstFrame?.Invoke(this);
    }

    /// Adds a listener that writes "name: index" into _log for each SelectMenu event.
    Listener AddListener(string name, int priority, Action<E.SelectMenu>? andThen = null)
    {
        var listener = Headless.Make(new Listener());
        new GameObjectEvents(listener, priority).Registe<E.SelectMenu>(e =>
        {
            // The entry is written before andThen runs, so a call that throws or destroys its
            // listener is still logged.
            _log.Add($"{name}: {e.Index}");
            andThen?.Invoke(e);
        }).EndRegiste();
        return listener;
    }

    static void Post(int index) => Events.AddEvent(E.SelectMenu.GetFromPool(index));

    [Fact]
    public void A_posted_event_exists_only_in_the_next_frame()
    {
        var posted = E.SelectMenu.GetFromPool(7);
        Events.AddEvent(posted);
        Assert.False(Events.IsExistEvent<E.SelectMenu>());
        Headless.Run();
        // The frame of the post has ended, and the next one begins.
        Assert.Same(posted, Events.GetEvent<E.SelectMenu>());
        Headless.Run();
        Assert.Null(Events.GetEvent<E.SelectMenu>());
        // The pool hands out the same object again, so code must not hold on to an event after its
        // frame.
        Assert.Same(posted, E.SelectMenu.GetFromPool(1));
    }

    [Fact]
    public void An_immediate_event_exists_at_once_until_the_next_frame()
    {
        Events.AddEventImmediately(E.SelectMenu.GetFromPool(7));
        Assert.Equal(7, Events.GetEvent<E.SelectMenu>()!.Index);
        Assert.Null(Events.GetEvent<E.ButtonClick>());
        Headless.Run();
        Assert.False(Events.IsExistEvent<E.SelectMenu>());
    }

    [Fact]
    public void An_event_posted_twice_returns_to_its_pool_once()
    {
        // If the event went back to the pool twice, the two calls below would hand out one object
        // for two events.
        var e = E.SelectMenu.GetFromPool(1);
        Events.AddEvent(e);
        Events.AddEvent(e);
        Headless.Run(2);
        Assert.NotSame(E.SelectMenu.GetFromPool(1), E.SelectMenu.GetFromPool(2));
    }

    [Fact]
    public void Listeners_run_by_priority_and_each_gets_all_events_before_the_next()
    {
        // Lower priorities run first, and equal ones in the order of registration: "late" before
        // "later". The TimerOff event has no listener here and disturbs nothing.
        AddListener("late", 0);
        AddListener("first", -900);
        AddListener("later", 0);
        AddListener("second", -3);
        Post(1);
        Events.AddEvent(E.TimerOff.GetFromPool());
        Post(2);
        Headless.Run(2);
        Assert.Equal(["first: 1", "first: 2", "second: 1", "second: 2", "late: 1", "late: 2", "later: 1", "later: 2"], _log);
    }

    [Fact]
    public void A_listener_gets_events_of_all_kinds_in_the_order_of_posting()
    {
        // Events come in the order of posting, and for each one the matching handlers run in the
        // order of registration: a1, b1, then the toast.
        new GameObjectEvents(Headless.Make(new Listener()), 0)
            .Registe((E.SelectMenu e) => _log.Add($"a{e.Index}"))
            .Registe((E.DevToast e) => _log.Add(e.Message!))
            .Registe((E.SelectMenu e) => _log.Add($"b{e.Index}"))
            .EndRegiste();
        Post(1);
        Events.AddEvent(E.DevToast.GetFromPool("toast"));
        Post(2);
        Headless.Run(2);
        Assert.Equal(["a1", "b1", "toast", "a2", "b2"], _log);
    }

    [Fact]
    public void A_failing_or_destroyed_listener_does_not_affect_others()
    {
        // An exception does not remove the listener: it gets the second event as well. It throws
        // twice, but one error is recorded.
        AddListener("fails", -2, _ => throw new InvalidOperationException("on purpose"));
        var gone = AddListener("gone", -1);
        AddListener("fine", 0);
        gone.Object.DestroyNow();
        Post(1);
        Post(2);
        Headless.Run(2);
        Assert.Equal(["fails: 1", "fails: 2", "fine: 1", "fine: 2"], _log);
        Assert.Single(Headless.Errors);
    }

    [Fact]
    public void A_listener_destroyed_by_an_event_does_not_get_the_next()
    {
        // Declared before it is assigned, because the lambda refers to the listener that
        // AddListener is still to return.
        Listener? closes = null;
        closes = AddListener("closes", 0, _ => closes!.Object.DestroyNow());
        AddListener("stays", 0);
        Post(1);
        Post(2);
        Headless.Run(2);
        Assert.Equal(["closes: 1", "stays: 1", "stays: 2"], _log);
    }

    [Fact]
    public void An_immediate_event_reaches_only_listeners_that_run_later()
    {
        AddListener("before", -1);
        // The second event appears while "poster" has its turn. "before" has already had its turn
        // and misses it for good, as the event is gone in the next frame.
        AddListener("poster", 0, e => { if (e.Index == 1) Events.AddEventImmediately(E.SelectMenu.GetFromPool(2)); });
        AddListener("after", 1);
        Post(1);
        // The third frame would show an event that was wrongly kept or delivered again.
        Headless.Run(3);
        Assert.Equal(["before: 1", "poster: 1", "after: 1", "after: 2"], _log);
    }

    [Fact]
    public void Listeners_added_during_an_event_run_last()
    {
        // In the frame in which it is added, "new" runs last in spite of its priority of -5. From
        // then on its priority counts, so it gets event 2 first.
        AddListener("old", 0, e => { if (e.Index == 1) AddListener("new", -5); });
        AddListener("other", 1);
        Post(1);
        Headless.Run(2);
        Post(2);
        Headless.Run(2);
        Assert.Equal(["old: 1", "other: 1", "new: 1", "new: 2", "old: 2", "other: 2"], _log);
    }

    /// A window is shown in the same frame in which its event is posted, but registers its listeners only in its first frame.
    [Fact]
    public void An_event_reaches_a_listener_enabled_in_the_same_frame()
    {
        var window = new Listener(me =>
            new GameObjectEvents(me, 0).Registe<E.SelectMenu>(e => _log.Add($"{Clock.Frame}: {e.Index}")).EndRegiste());
        // While the object is not shown, its first frame does not come, so nothing is registered
        // yet.
        var closed = new SceneObject("window", window) { Shown = false };
        Scenes.Active.Add(closed);
        AddListener("opener", 0, e =>
        {
            // The opener also gets the event it posts itself; without this check it would post
            // another in every frame.
            if (e.Index != 1) return;
            closed.Shown = true;
            // The index is the frame of the post. The window logs the frame of arrival before it,
            // so an entry such as "12: 11" means a delay of one frame.
            Post(Clock.Frame);
        });
        Post(1);
        Headless.Run(3);
        Assert.Equal($"{Clock.Frame}: {Clock.Frame - 1}", _log[^1]);
    }

    [Fact]
    public void Do_calls_the_action_for_the_exact_type_of_each_event()
    {
        Post(1);
        Events.AddEvent(E.BeginTouch.GetFromPool(3, new(1, 2)));
        Post(2);
        Headless.Run();
        // BeginTouch goes to its own action and not to that of its base class Touch, so "base" is
        // never logged. The log keeps the order of posting: 1, 3, 2.
        Events.Do<E.SelectMenu, E.Touch, E.BeginTouch>(
            e => _log.Add($"{e.Index}"), _ => _log.Add("base"), e => _log.Add($"{e.Identity}"));
        Assert.Equal(["1", "3", "2"], _log);
        Assert.Null(Events.GetEvent<E.Touch>());
    }

    [Fact]
    public void Posting_and_handling_events_allocates_nothing()
    {
        var calls = 0;
        new GameObjectEvents(Headless.Make(new Listener()), 0).Registe<E.SelectMenu>(_ => calls++).EndRegiste();
        void Frame()
        {
            for (var i = 0; i < 20; i++) Post(i);
            Headless.Run();
        }
        // These frames fill the pools and let lists grow to their final size, so that the measured
        // ones need no new memory.
        for (var i = 0; i < 100; i++) Frame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // 200 frames post 20 events each, but those of the last frame are not handled yet: 20 *
        // 199 = 3,980 calls.
        Assert.Equal(20 * 199, calls);
    }
}
