using KZ.OrvoShare;
using KZ.RData.T;
using KZ.UI.Group;
using KZ.UI.Group.K;
using Basic = KZ.UI.K.GroupBasicAnimation;
using Display = KZ.UI.K.OnDisplay;
using ShowStrategy = KZ.UI.K.GroupShowStrategy;
using UnshowStrategy = KZ.UI.K.GroupUnshowStrategy;

namespace KZ.UI;

/// Contains all groups of the interface. It shows and hides them in phases, at most one phase a frame.
public abstract partial class IUIKZMgr : IIKZMgrBehaviourTemplete<IUIKZMgr>
{
    static readonly K.League[] s_leagues = [K.League.None, K.League.MainPopup, K.League.MainUI, K.League.NotDefined];
    static IUIKZMgr? s_uiKZMgr;

    protected readonly IUIGroup?[] _groups = new IUIGroup?[Enum.Group.End];

    /// Groups that are visible, appearing or disappearing. A group that is shown again is added once more.
    readonly List<IUIGroup?> _showGroupsInfo = [];

    /// One for each league, in the order of s_leagues.
    public UILeagueProperty[] LeagueProperties { get; set; } = [];

    /// Returns null until the manager's scene is loaded.
    public static IUIKZMgr? GetMgr()
    {
        if (s_uiKZMgr.Exists()) return s_uiKZMgr;
        if (!App.Act.FindScene(KZ.Scene.K.MainScene.UI).Loaded) return null;
        var found = Orvo.Hierarchy.F.GetComponentsAtLoadedScene<IUIKZMgr>();
        if (found.Count != 1) Dev.LogError($"현재 씬에서 UIKZMgr 개수가 {found.Count}개 이다");
        return s_uiKZMgr = found is [var manager] ? manager : null;
    }

    public void RegisteGroup(int groupIndex, IUIGroup group) => _groups[groupIndex] = group;

    /// Does nothing if there is no object with this name.
    public void ShowGroup(K.Group group)
    {
        if (Orvo.Hierarchy.F.FindGameObjectByNameAtLoadedScenes($"{group}")?.Get<IUIGroup>() is not { } found) return;
        found.SetState(State.Init);
        _showGroupsInfo.Add(found);
    }

    /// Does nothing if the group has not begun to appear.
    public void CloseGroup(IUIGroup group)
    {
        if (!_showGroupsInfo.Contains(group) || group.State is not (State.PreShow or State.Show)) return;
        group.SetIsPreEnd(false);
        group.SetState(State.ReadyToUnshow);
    }

    public bool IsValidLeagueProperties() =>
        LeagueProperties.Select(static league => league?.Kind).SequenceEqual(s_leagues.Select(static kind => (K.League?)kind));

    public void InitWhenInvalid()
    {
        if (IsValidLeagueProperties()) return;
        LeagueProperties =
            [.. s_leagues.Select(kind => Array.Find(LeagueProperties, league => league?.Kind == kind) ?? new() { Kind = kind })];
    }

    protected abstract void KZMgr_Update();

    protected override void KZ_Awake() { }
    protected override void KZ_Start() => InitWhenInvalid();

    protected override void KZ_Update()
    {
        for (var i = 0; i < _showGroupsInfo.Count; i++)
            if (_showGroupsInfo[i] is { } group && group.Exists() && !Advance(group)) _showGroupsInfo[i] = null;
        _showGroupsInfo.RemoveAll(static group => !group.Exists());
        KZMgr_Update();
    }

    /// Runs the next phase of a group. Returns false after the last one.
    static bool Advance(IUIGroup group)
    {
        var property = group.Property;
        switch (group.State)
        {
            case State.Init:
                group.SetState(State.PreShow);
                if (property.GroupShowStrategy is ShowStrategy.ShowManualy or ShowStrategy.ShowAtPrevisibleState)
                {
                    group.KZUI_OnDisplay(Display.PreVisible);
                    group.SetIsPreEnd(property.GroupShowStrategy == ShowStrategy.ShowAtPrevisibleState);
                    group.DisplayGameScreen(property.SortingOrder);
                    group.PlayBasicAnimation(Basic.PreShow);
                }
                else if (property.GroupShowStrategy == ShowStrategy.SkipPrevisible) group.SetIsPreEnd(true);
                break;
            case State.PreShow when IsOver(group):
                group.SetState(State.Show);
                group.KZUI_OnDisplay(Display.Visible);
                group.PlayBasicAnimation(Basic.Show);
                if (property.GroupShowStrategy == ShowStrategy.SkipPrevisible) group.DisplayGameScreen(property.SortingOrder);
                break;
            case State.ReadyToUnshow:
                if (property.GroupUnshowStrategy != UnshowStrategy.None)
                    group.SetIsPreEnd(property.GroupUnshowStrategy == UnshowStrategy.UnshowAutomatic);
                group.SetState(State.Unshowing);
                group.PlayBasicAnimation(Basic.Unshowing);
                break;
            case State.Unshowing when IsOver(group):
                group.SetState(State.Unshow);
                group.KZUI_OnDisplay(Display.Invisible);
                break;
            case State.Unshow:
                group.UndisplayGameScreen(false);
                group.SetState(State.Destory);
                break;
            case State.Destory: return false;
        }
        return true;
    }

    /// True if the phase may end, and its animation is finished.
    static bool IsOver(IUIGroup group) =>
        group.IsPreEnd && group.GetRootGameObject()?.Get<Animator>() is not { Controller: not null, Progress: < 1 };
}
