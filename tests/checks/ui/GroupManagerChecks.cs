/*
 * Drives the UI manager through showing and closing groups, external functions, close requests and
 * league properties. The constructor loads the manager from a scene defined on the spot, and Make
 * puts a hidden SampleGroup with chosen strategies into that scene. After ShowGroup or CloseGroup
 * the state moves on as frames run, so the checks step frames and then compare states and recorded
 * events.
 */
using KZ.RData.T;
using KZ.UI;
using KZ.UI.Group.K;
using KZ.UI.K;
using Xunit;
using ShowStrategy = KZ.UI.K.GroupShowStrategy;
using UnshowStrategy = KZ.UI.K.GroupUnshowStrategy;

namespace Checks;

public class GroupManagerChecks
{
    readonly UIKZMgr _manager;

    public GroupManagerChecks()
    {
        Headless.Begin();
        Scenes.Define("Scene_UI", static () => [new SceneObject(nameof(UIKZMgr), new UIKZMgr())]);
        // No manager exists until its scene is loaded, so GetMgr must give null here.
        Assert.Null(IUIKZMgr.GetMgr());
        Scenes.LoadAdditive("Scene_UI");
        Headless.Run(2);
        _manager = UIKZMgr.Me!;
    }

    static SampleGroup Make(ShowStrategy show, UnshowStrategy unshow)
    {
        var group = new SampleGroup { Property = new() { GroupShowStrategy = show, GroupUnshowStrategy = unshow, SortingOrder = 120 } };
        group.Object.Name = $"{KZ.UI.K.Group.MissionWindow}";
        Scenes.Find("Scene_UI").Add(group.Object);
        Headless.Run();
        // The group starts hidden, so a later 1 in the visible string comes from the manager.
        group.UndisplayGameScreen(false);
        return group;
    }

    /// One phase a frame. visible has a 1 for each frame in which the group is on the screen.
    [Theory]
    [InlineData(ShowStrategy.ShowAtPrevisibleState, "PreVisible Visible Invisible", "11110")]
    [InlineData(ShowStrategy.SkipPrevisible, "Visible Invisible", "01110")]
    public void A_group_appears_and_disappears_in_phases(ShowStrategy show, string events, string visible)
    {
        var group = Make(show, UnshowStrategy.UnshowAutomatic);
        List<State> states = [];
        var wasVisible = "";
        void Step()
        {
            Headless.Run();
            states.Add(group.State);
            wasVisible += group.IsDisplayGameScreen() ? "1" : "0";
        }

        _manager.ShowGroup(KZ.UI.K.Group.MissionWindow);
        Step();
        // This group does not exist, so nothing happens.
        _manager.ShowGroup(KZ.UI.K.Group.OptionWindow);
        Step();
        _manager.CloseGroup(group);
        for (var i = 0; i < 3; i++) Step();
        Assert.Equal([State.PreShow, State.Show, State.Unshowing, State.Unshow, State.Destory], states);
        // With ShowAtPrevisibleState the group is on the screen from PreShow to Unshow, 11110;
        // SkipPrevisible hides it during PreShow, 01110. Make adds no control for Root, so "all"
        // is missing from Calls.
        Assert.Equal((events, visible), (string.Join(' ', group.Calls), wasVisible));
        _manager.CloseGroup(group);
        Headless.Run(3);
        Assert.Equal(State.Destory, group.State);
    }

    [Fact]
    public void External_functions_run_only_while_they_are_registered()
    {
        List<int> calls = [];
        void Call(int value) => KZ.UI.Group.Extern.F.CommonPopup.Aaa(value);
        // 1 is lost without an error, since nothing is registered yet. 2 and 3 arrive, because
        // removing MainUpper leaves CommonPopup alone, and 4 is lost again.
        Call(1);
        // The functions of the other groups fail the check when called, so a call must be matched
        // by group as well as by name.
        foreach (var group in (string[])["CommonPopup", "MainUpper", "Unknown"])
            _manager.RegisteGroupExternFunction(group, "Aaa", group == "CommonPopup" ? calls.Add : static (int _) => Assert.Fail());
        _manager.RegisteGroupExternFunction("CommonPopup", "Bbb", static (int _) => Assert.Fail());
        Call(2);
        _manager.UnRegisteGroupExternFunction("MainUpper");
        Call(3);
        _manager.UnRegisteGroupExternFunction("CommonPopup");
        Call(4);
        Assert.Equal([2, 3], calls);
    }

    [Fact]
    public void Manual_phases_wait_for_SetIsPreEnd()
    {
        var group = Make(ShowStrategy.ShowManualy, UnshowStrategy.UnshowManualy);
        _manager.ShowGroup(KZ.UI.K.Group.MissionWindow);
        Headless.Run(5);
        Assert.Equal(State.PreShow, group.State);
        // Five frames do not end the manual phase; this flag does. It does not carry over to
        // closing, where the group waits in Unshowing again.
        group.SetIsPreEnd(true);
        Headless.Run(2);
        Assert.Equal(State.Show, group.State);
        _manager.CloseGroup(group);
        Headless.Run(5);
        Assert.Equal(State.Unshowing, group.State);
    }

    [Fact]
    public void A_close_request_hides_the_group()
    {
        // The manual strategy holds the group in Unshowing, so the state can still be seen after
        // three frames.
        var group = Make(ShowStrategy.ShowAtPrevisibleState, UnshowStrategy.UnshowManualy);
        // The manager must listen before the requests are posted. The null request is ignored and
        // does not stop the next one.
        _manager.OnRegisteLister();
        _manager.ShowGroup(KZ.UI.K.Group.MissionWindow);
        Headless.Run(3);
        KZ.Event.F.UI.CloseGroupRequest(null);
        KZ.Event.F.UI.CloseGroupRequest(group);
        Headless.Run(3);
        Assert.Equal(State.Unshowing, group.State);
    }

    [Fact]
    public void Invalid_league_properties_are_repaired()
    {
        UILeagueProperty popups = new() { Kind = League.MainPopup, MaxShow = 3 };
        // MainPopup appears twice and one entry is null. The repair keeps the first MainPopup
        // object with its MaxShow, drops the other two and adds the missing kinds, one entry per
        // kind in the order below.
        _manager.LeagueProperties = [popups, new() { Kind = League.MainPopup }, null!];
        Assert.False(_manager.IsValidLeagueProperties());
        _manager.InitWhenInvalid();
        Assert.Equal(
            [League.None, League.MainPopup, League.MainUI, League.NotDefined],
            _manager.LeagueProperties.Select(static league => league.Kind));
        Assert.Same(popups, _manager.LeagueProperties[1]);
    }
}
