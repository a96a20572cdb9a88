using T.Lang.UI;
using T.Map.Stage;
using T.Server;
using T.Storage;
using T.SubId;
using Cash = T.Cash.Type;
using Lesson = KZ.Tutorial.Tutorial;

namespace KZ.UI;

using Window = E.WindowType;

// The events that start lessons.
partial class UIKZMgr
{
    const int GuardianStage = 5, StarStage = 3;

    /// The hint to spend the gold appears if it is enough for this many levels.
    const int AffordableLevels = 10;

    bool _isEndExplained;

    void RegisteEvent() => new global::T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.IsPlaying) SetDefaultTutorialMessage(true);
        })
        .Registe((E.ShowTutorial e) => SetTutorial(e.Type_v2))
        .Registe<E.UpdateStageStatus>(OnStage)
        .Registe<E.UpdateAreaStatus>(OnArea)
        .Registe((E.UpdateInventory e) =>
        {
            if (e.Kind == ChangeInventoryKind.AddItem
                && e.AddKind is AddInventoryItemKind.GetMagicStoneByMimic or AddInventoryItemKind.GetMagicStoneByBoss)
                OnMagicStone();
        })
        .Registe<E.UpdateCash>(OnRelicOrGuardian)
        .Registe((E.CompleteOpenPopup e) => { if (GetWindowLesson(e.PopupWindowType) is { } lesson) SetTutorial(lesson); })
        .Registe((E.PopupWindowResponse e) =>
        {
            if (e is { IsOpen: false, PopupWindowType: Window.EvaluationWindow }) SetTutorial(Lesson.Step_8_성물_뽑기);
            if (e is { IsOpen: false, PopupWindowType: Window.GetItemWindow }
                && global::UI.G.FocusInventory == Gd.Storage.InventoryType.MagicStone)
                OnMagicStone();
        })
        .EndRegiste();

    /// The lesson needs a guardian who can wear the stone.
    void OnMagicStone()
    {
        if (Api.Query.Guardian.OpenCount > 0) SetTutorial(Lesson.Step_10_마석);
    }

    void OnRelicOrGuardian(E.UpdateCash e)
    {
        if (e.Type == Cash.Relic_Add && Dq.Ask.Relic.HasCount(UserData.RelicsValue, false) == 1) SetTutorial(Lesson.Step_8_1_성물_획득);
        if (e.Type == Cash.Guardian_Open && Api.Query.Guardian.OpenCount <= 1) SetTutorial(Lesson.Step_6_가디언_육성안내);
    }

    static Lesson? GetWindowLesson(Window window) => window switch
    {
        Window.RaidWindow => global::UI.G.FocusRaidType == RaidType.SeasonRaid ? Lesson.Step_14_레이드 : Lesson.Step_18_서번트_레이드,
        // The lessons of these windows are started by other events.
        Window.AlchemyWindow or Window.RelicWindow => null,
        _ => s_windows.FirstOrDefault(pair => pair.Value == window) is { Value: not Window.None } found ? found.Key : null,
    };

    void OnStage(E.UpdateStageStatus e)
    {
        _stage = e.CurrentStage;
        if (e.RemakeStageKind != RemakeStageKind.GameStart && _stage <= LastBasicStage && Dq.Game.F.IsTutorialLock())
            SetDefaultTutorialMessage(true);
        // Not after the first land, because lessons begin then. EndTutorial shows the next guardian after them.
        if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.Clear }
            && _stage % C.Map.StageOneTheme == 1
            && _stage > LastBasicStage + 1)
            ShowNextGuardian();
        // From now on the last guardian appears repeatedly. The toast explains the reason.
        if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.Clear, BeforeStage: C.Map.MaxStage } && !_isEndExplained)
        {
            _isEndExplained = true;
            Api.Popup.ShowToast(Say(Common.EndOfTheRoad));
        }
    }

    /// Starts the lessons for new players, depending on the stage and area.
    void OnArea(E.UpdateAreaStatus e)
    {
        if (e.MoveAreaKind == MoveAreaKind.GameStart || _focusTutorial != Lesson.None || _queuedLessons.Count > 0) return;
        // The lobby would cover the toast.
        if (!G.IsLobbyOpen && Api.Disk.GetBool(C.DQServer.RestoredFromBackupKey, false))
        {
            Api.Disk.DeleteKey(C.DQServer.RestoredFromBackupKey);
            Api.Popup.ShowToast(Say(Common.SaveIsCopy));
        }
        if (e.MoveAreaKind == MoveAreaKind.GiveUpBossClear && UserData.ServerValue.RebirthCount == 0) SuggestNextStep();
        var isBoss = e.CurrentArea >= C.Map.BossAreaFlag;
        if (!isBoss && CanResume(_interrupted)) SetTutorial(_interrupted);
        else if (_stage is > LastBasicStage or StarStage || UserData.ServerValue.RebirthCount > 0) return;
        else if (isBoss) SetTutorial(_stage == GuardianStage ? Lesson.Step_5_가디언_획득_및_안내 : Lesson.Step_4_보스안내);
        else if (!IsDoneTutorial(Lesson.Step_2_골드_및_골드_보관함_안내)) SetTutorial(Lesson.Step_2_골드_및_골드_보관함_안내);
        else if (!IsDoneTutorial(Lesson.Step_3_피렐_육성_안내)) SetTutorial(Lesson.Step_3_피렐_육성_안내);
        // The game was closed just after the first guardian had joined.
        else if (Api.Query.Guardian.OpenCount > 0) SetTutorial(Lesson.Step_6_가디언_육성안내);
    }

    /// After the first lessons, shows which guardian joins next, and at which stage.
    static void ShowNextGuardian()
    {
        if (!Dq.Game.F.IsTutorialLock() && global::UI.G.TopWindow == Window.None && Api.Query.Guardian.NextAppearance is var (who, stage))
            Api.Popup.ShowToast(Say(LangMenuInfo.Guardian, 0).With(Say(LangGuardian.Name, (int)who), stage));
    }

    /// Called after a lost boss fight. Suggests a rebirth, or spending the gold.
    static void SuggestNextStep()
    {
        if (Api.Query.Master.CanRebirth()) Api.Popup.ShowToast(Say(Common.StartAnewIfStuck));
        else if (Api.Query.Master.CanMasterLevelUp(AffordableLevels)) Api.Popup.ShowToast(Say(Common.SpendGoldIfStuck));
    }

    /// False for lessons whose event comes again, or that have become useless.
    static bool CanResume(Lesson lesson) =>
        lesson is not (Lesson.None or Lesson.Step_4_보스안내 or Lesson.Step_5_가디언_획득_및_안내 or Lesson.Step_7_슈팅스타 or Lesson.Step_19_나자르)
        && !s_windows.ContainsKey(lesson);
}
