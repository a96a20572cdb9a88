using T.Achievement;
using static E.ShowTutorial;

/// Opens the help pages: when the player selects one, and once automatically when the player first meets the subject.
public sealed class TutorialManager : S.Manager<TutorialManager>
{
    E.TutorialType _tutorialType;

    /// The page that is open or about to open.
    public static E.TutorialType TutorialType
    {
        get => InstanceOrNull?._tutorialType ?? E.TutorialType.None;
        set => InstanceOrNull?._tutorialType = value;
    }

    protected override void Listen(T.GameObjectEvents events) => events.Registe((E.ShowTutorial e) =>
    {
        if (e.Type is >= E.TutorialType.MainView and <= E.TutorialType.RaidRanking) ShowTutorialWindow(e.EventType, e.Type);
    });

    public static string GetTutorialKey(E.TutorialType tutorialType) => $"Tutorial_{tutorialType}";

    public void ShowTutorialWindow(ShowType type, E.TutorialType tutorialType)
    {
        if (type == ShowType.fromEvent)
        {
            if (!ShouldShow(tutorialType)) return;
            Api.Disk.SetBool(GetTutorialKey(tutorialType), true);
            Preferences.Flush();
        }
        _tutorialType = tutorialType;
        UI.G.ShowTutorialType = type;
        Api.Popup.Open(E.WindowType.TutorialWindow, hideOthers: type == ShowType.fromUI);
    }

    /// True if the page has to be shown. After the first rebirth, players need no help.
    bool ShouldShow(E.TutorialType page) =>
        _tutorialType == E.TutorialType.None
        && Dq.Starter.IsPlaying
        && UserData.ServerValue.RebirthCount < 1
        && (page != E.TutorialType.Awaken || UserData.AchievementsValue.GetAchievementCount(AchievementType.엔젤피그_보상_획득) == 0)
        && !Api.Disk.GetBool(GetTutorialKey(page), false);
}
