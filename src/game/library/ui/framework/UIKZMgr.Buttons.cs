/*
 * ButtonEvent maps each button type to one action. Most buttons open a window of the main scene
 * and hide the others, while the rest call a helper class, explain a topic or skip. StageEvent
 * ends a special battle by adding an end request that is marked as time over.
 */
using MainUI;
using Info = UI.InformationType;

namespace KZ.UI;

using Window = E.WindowType;

// Runs the actions of the main screen's buttons.
partial class UIKZMgr
{
    public void ButtonEvent(ButtonType bType)
    {
        // There is no default case, so a button type that is not listed does nothing.
        switch (bType)
        {
            case ButtonType.MyInfoButton: MainUIScene.Open(Window.MyInfoWindow, hideOthers: true); break;
            case ButtonType.RankingButton: MainUIScene.Open(Window.RankingWindow, hideOthers: true); break;
            case ButtonType.MissionButton: MainUIScene.Open(Window.MissionsWindow, hideOthers: true); break;
            case ButtonType.ContentsButton: MainUIScene.Open(Window.SubContentsWindow, hideOthers: true); break;
            case ButtonType.OptionButton: MainUIScene.Open(Window.OptionWindow, hideOthers: true); break;
            case ButtonType.GuideButton: MainUIScene.Open(Window.LibraryWindow, hideOthers: true); break;
            case ButtonType.TopStorageButton: MainUIScene.Open(Window.GoldStorageUpgradeWindow, hideOthers: true); break;
            case ButtonType.TopGoldButton: MainUIScene.Open(Window.ChargeGoldWindow, hideOthers: true); break;
            case ButtonType.CafeButton: CafeBtn.ExecuteHome(); break;
            // The method is handed over without being called, which leaves it to GoogleBtn whether
            // and when it runs.
            case ButtonType.GoogleAchievement: GoogleBtn.Show(Device.Achievements.Show); break;
            case ButtonType.GoogleRanking: GoogleBtn.Show(Device.Achievements.ShowRankings); break;
            case ButtonType.AdsButton: AdsRewardBtn.OfferAdvert(hasAdvert: false); break;
            // The four buttons from here on share one window and differ only in the topic.
            case ButtonType.DevilButton: Explain(Info.MonsterHP); break;
            case ButtonType.BagButton: Explain(Info.Inventory); break;
            case ButtonType.ExplorButton: Explain(Info.Explore); break;
            case ButtonType.BuffButton: Explain(Info.BuffInfo); break;
            // CanChallenge is read at the moment of the press, so the choice follows the current
            // state of the map.
            case ButtonType.ChallengeButton: ChallengeBtn.ChallengeOrGiveUp(S.Map.Instance.CanChallenge); break;
            case ButtonType.SkipButton: Skip(); break;
        }
    }

    static void Explain(Info topic)
    {
        // The topic must be stored before the window opens, or the window could start with the
        // topic of the previous button.
        global::UI.G.FocusInfoType = topic;
        NewIcon.Open(Window.InfomationWindow);
    }

    /// Ends the current special battle without a question.
    public void StageEvent() => Api.Events.AddEvent(Api.Query.Stage.Special.CreateEndRequest(isTimeOver: true));
}
