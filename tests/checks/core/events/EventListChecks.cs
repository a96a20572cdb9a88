/*
 * Checks the list of event types: the numbers of their headers, the link between a type and its
 * header, and the fields that GetFromPool fills in. The first two tests go through the enumeration
 * and the assembly, so a newly added event is checked without a change here. The others pin down
 * single values on which callers depend.
 */
using Xunit;

namespace Checks;

public class EventListChecks
{
    [Fact]
    public void Event_headers_are_numbered_consecutively_in_each_group()
    {
        var headers = Enum.GetValues<E.Header>().Select(static header => (int)header).Where(static header => header > 0);
        // A header is its group times 100,000 plus a number from 0: 70,200,007 is number 7 of
        // group 702.
        var groups = headers.GroupBy(static header => header / 100_000).ToArray();
        // Groups start at 700 without a gap. GetValues returns sorted values, so the groups are in
        // order as well.
        Assert.Equal(Enumerable.Range(700, groups.Length), groups.Select(static group => group.Key));
        Assert.All(groups, static group => Assert.Equal(Enumerable.Range(group.Key * 100_000, group.Count()), group));
        // Fixed samples reveal a header inserted in the middle, which shifts those after it but
        // leaves the numbering consecutive.
        Assert.Equal((70_200_007, 70_200_020, 72_600_001), ((int)E.Header.ButtonClick, (int)E.Header.SavedToast, (int)E.Header.StopVoice));
    }

    [Fact]
    public void Every_event_type_maps_to_its_header()
    {
        var kinds = typeof(E.Event).Assembly.GetTypes()
            .Where(type => type is { Namespace: "E", IsAbstract: false } && type.IsSubclassOf(typeof(E.Event)) && type != typeof(E.None))
            .ToArray();
        // Without a match the loop below would check nothing and the test would pass.
        Assert.NotEmpty(kinds);
        foreach (var kind in kinds)
        {
            // This needs a public constructor without parameters in each event class.
            var e = (E.Event)Activator.CreateInstance(kind)!;
            // The last two digits of the group are the EventSubId: 70,200,007 gives 702 and then
            // 2.
            Assert.Equal(
                (kind, e.Header, (int)e.Header / 100_000 % 100), (kind, S.EventManager.TypeToEventHeader(kind), (int)e.EventSubId));
        }
        Assert.Equal(E.Header.None, S.EventManager.TypeToEventHeader(typeof(string)));
    }

    /// Code that posts hits relies on this default.
    [Fact]
    public void A_new_damage_event_counts_as_real_damage() => Assert.True(new E.EnemyDamagedEvent().IsReallyDamaged);

    [Fact]
    public void GetFromPool_sets_the_fields_that_follow_from_its_arguments()
    {
        // Without an index the message is for all, and MsgIndex is -1.
        var all = E.RequestUseMsg.GetFromPool();
        var one = E.RequestUseMsg.GetFromPool(3);
        Assert.Equal((true, -1, false, 3), (all.ReceiveAll, all.MsgIndex, one.ReceiveAll, one.MsgIndex));

        // The two overloads fill different fields: a step sets Type_v2 and a topic sets Type, and
        // the other one stays None.
        var step = E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_9_환생);
        var topic = E.ShowTutorial.GetFromPool(E.TutorialType.Rebirth, E.ShowTutorial.ShowType.fromUI);
        Assert.Equal((10, E.TutorialType.None, E.ShowTutorial.ShowType.fromEvent), ((int)step.Type_v2, step.Type, step.EventType));
        Assert.Equal((KZ.Tutorial.Tutorial.None, E.TutorialType.Rebirth), (topic.Type_v2, topic.Type));

        Assert.False(E.TutorialMessage.GetFromPool(T.Lang.UI.TutorialMessage.None).View);
        Assert.True(E.TutorialMessage.GetFromPool((T.Lang.UI.TutorialMessage)1).View);
        // The first argument becomes the position, with 0 for z.
        Assert.Equal(new(1, 2, 0), E.SpawnGold.GetFromPool(new(1, 2), 5, new(3, 4)).SpawnPosition);
        Assert.Equal(E.WindowType.None, E.PopupUIRequest.GetFromPool(E.PopupUIRequest.CloseType.BackButton).Type);
    }
}
