/*
 * Checks the event bus: events posted in one frame wait in a queue and reach the listeners later,
 * in order of priority. Listener registers itself when it awakes and writes its name and the
 * request number to s_received. Other checks look at the queue of ActKZMgr directly, without
 * running a frame, and pin the numbers of the event headers. The constructor clears the shared
 * list and event buffer, which outlive a single check.
 */
using KZ.Act;
using KZ.OrvoShare;
using Xunit;
using UIEvents = KZ.Event.T.UI;

namespace Checks;

public class ActionBusChecks
{
    static readonly List<string> s_received = [];

    sealed class Listener(string name, int priority) : KZBehaviour_A<Listener>
    {
        protected override void KZ_Awake() => OnRegisteLister();
        protected override void KZ_OnEventRegiste() =>
            RegisteEvent((UIEvents.SimpleRequest e) => s_received.Add($"{name}{e.Request}"), priority);
    }

    public ActionBusChecks()
    {
        Headless.Begin();
        s_received.Clear();
        // Earlier tests may have ended within a frame, before their events were released.
        UIEvents.SimpleRequest.Buffer.Clear();
    }

    [Fact]
    public void An_event_is_handled_once_in_the_next_frame_by_priority()
    {
        // Added first but with priority 5, so its place in the result shows that the lower number
        // goes first, whatever the order of creation.
        SceneObject.Create("late").Add(new Listener("late", 5));
        var early = SceneObject.Create("early").Add(new Listener("early", 1));
        KZ.Event.F.UI.SimpleRequest(1, null);
        KZ.Event.F.UI.SimpleRequest(2, null);
        Assert.Empty(s_received);
        // Two events of the same type set one bit, and only in the flag for the next frame.
        Assert.Equal(
            (0ul, 1ul << 18),
            (ActKZMgr.Instance!.GlobalData.FunctionsData.CurrentFlag, ActKZMgr.Instance.GlobalData.FunctionsData.NextFlag));
        Headless.Run(4);
        // The first listener receives both events before the second gets any.
        Assert.Equal(["early1", "early2", "late1", "late2"], s_received);
        // Handled events must go back to the buffer for reuse.
        Assert.DoesNotContain(UIEvents.SimpleRequest.Buffer, static e => e.IsUsing);

        early.OnDestoryLister();
        KZ.Event.F.UI.SimpleRequest(3, null);
        Headless.Run(4);
        Assert.Equal("late3", s_received[^1]);
        // Four entries from before plus "late3": the removed listener received nothing.
        Assert.Equal(5, s_received.Count);
    }

    [Fact]
    public void Removing_a_listener_does_not_create_the_event_bus()
    {
        SceneObject.Create("silent").Add(new SilentListener()).OnDestoryLister();
        Assert.False(ActKZMgr.IsInit);
    }

    /// <summary>
    /// Registers nothing, so that only the removal itself could create the bus.
    /// </summary>
    sealed class SilentListener : KZBehaviour_A<SilentListener>
    {
        protected override void KZ_Awake() { }
        protected override void KZ_OnEventRegiste() { }
    }

    [Fact]
    public void Event_headers_have_the_numbers_of_their_groups()
    {
        Assert.Equal(
            [0, 10000, 10001, 20000, 20001, 30000, 30001, 40000, 40001, 50000, 50001, 50002, 50003, 50004, 50005],
            Enum.GetValues<KZ.Event.K.Header>().Select(static header => (int)header));
        Assert.Equal(
            (50001, 50002, 50003),
            ((int)new UIEvents.UpdateControlAnimation().Header, (int)new UIEvents.SimpleRequest().Header,
                (int)new UIEvents.CloseGroupRequest().Header));
        // UI_End only marks the end of its group and therefore belongs to no sort.
        Assert.Equal(
            (KZ.Event.K.Sort.UI, KZ.Event.K.Sort.None),
            (KZ.Event.Enum.HeaderToSort(KZ.Event.K.Header.UI_SimpleRequest), KZ.Event.Enum.HeaderToSort(KZ.Event.K.Header.UI_End)));
    }

    [Fact]
    public void A_changed_animation_posts_an_event()
    {
        var animation = new KZ.UI.T.ControlAnimation();
        animation.SetAnimationKind(KZ.UI.K.Animation.Show);
        var e = Assert.IsType<UIEvents.UpdateControlAnimation>(Assert.Single(ActKZMgr.Instance!.GlobalData.FunctionsData.NextEvents));
        Assert.Equal((KZ.UI.K.Animation.None, KZ.UI.K.Animation.Show), (e.Data.OldAnimationKind, e.Data.NewAnimationKind));
        animation.SetAnimationKind(KZ.UI.K.Animation.Show);
        // Setting the same kind again adds nothing; the single event is still the first one.
        Assert.Single(ActKZMgr.Instance.GlobalData.FunctionsData.NextEvents);
    }
}
