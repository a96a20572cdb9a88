using T.Map.Stage;
using T.Storage;
using Line = T.Lang.UI.ToastMessage;
using Special = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// Shows toasts about what the player has received or achieved. New ones are added at the top, and the last one is dropped.
public sealed partial class ToastPanel : Behaviour
{
    internal const int Order = 10_020, UpOrder = C.Ui.ForemostUI_UpOrder + 2;
    const int Slots = 4;

    /// The toasts are between the round buttons, and below the stage and the enemy's health. While a window is open they are above it, and
    /// in a guardian's window below her face.
    const float
        Width = Sizes.Window - 2 * (Sizes.Edge + Sizes.Round + Sizes.Edge),
        Top = 276, LessonTop = 214, BelowGuardian = 398, AboveWindow = 20;

    /// How long the toasts keep their place after a window has closed. Another one often follows.
    const float MoveDelay = .15f;

    const float DefaultViewTime = 2, SkillViewTime = 1.5f, SentenceViewTime = 4;

    readonly HashSet<T.Achievement.AchievementType> _achieveTypes = [];
    readonly HashSet<T.Achievement.MissionType> _missionTypes = [];

    ToastMessage[] _toasts;
    Element _column;

    /// Seconds until the boss stops speaking, and since a window was open.
    float _speechTime, _windowlessTime;

    internal Canvas Canvas => Get<Canvas>()!;

    protected override Element Layout() => Layers([
        _column = Column(0, [.. _toasts = Each<ToastMessage>(Slots)]).Wide(Width).At(Spot.Top, 0, Top),
    ]).Named("ToastMessageCanvas").OnCanvas(Order, touches: false);

    bool ViewTutorialMessage => _toasts[0].Type == ToastType.TutorialMessage;

    static bool HasReached(Dq.StartStep step) => Dq.Starter.GetStartStep() >= step;

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Pause> Begin()
    {
        while (!HasReached(Dq.StartStep.Step2_GameSystemComplete)) yield return Pause.Frame;
        new T.GameObjectEvents(this, 0)
            .Registe<E.EndSendPacket>(OnResponse)
            .Registe<E.UpdateInventory>(OnMagicStone)
            .Registe((E.UpdateSealedInventory e) =>
            {
                if (e is { Kind: ChangeSealedInventoryKind.AddItem, AddKind: AddSealedInventoryItemKind.GetMsg })
                    Add(ToastType.GetSealedItem, SealedStone(e.ChangedItemId));
            })
            .Registe((E.UpdateSkillInventory e) =>
            {
                if (e is { Kind: T.SkillStorage.ChangeInventoryKind.AddItem, AddKind: T.SkillStorage.AddInventoryItemKind.GetMsg })
                    Add(ToastType.GetSkillItem, SkillStone(e.ChangedItemId));
            })
            .Registe<E.UpdateStorageStatus>(OnStorage)
            .Registe((E.UpdateAchievement e) =>
            {
                var canReward = Api.Query.Achievement.CanReward(e.Achievement.Type) && !e.Achievement.IsMaxStep;
                if (CanShowToastMessage(_achieveTypes, e.Achievement.Type, canReward))
                    Add(ToastType.AchievementComplete, Achievement(e.Achievement.Type));
            })
            .Registe((E.UpdateMission e) =>
            {
                var canReward = Api.Query.Achievement.CanReward(e.Mission.Type) && !e.Mission.Complete;
                if (CanShowToastMessage(_missionTypes, e.Mission.Type, canReward))
                    Add(ToastType.DailyMissionComplete, Mission(e.Mission.Type));
            })
            .Registe<E.UpdateCash>(OnGuardian)
            .Registe<E.UsedMsg>(OnMail)
            .Registe((E.NewLetter e) =>
                Add(ToastType.NewLetter, Say(Line.NewLetter).With(MainUI.MailText.Of(e.Kind, e.Count)), SentenceViewTime))
            .Registe<E.UpdateStageStatus>(OnStage)
            .Registe((E.ConvertGacha e) => Add(ToastType.GachaConvert, Converted(e.ItemType, e.ItemCount)))
            .Registe((E.PlayCutIn e) =>
            {
                if (Api.Query.Master.GetMasterSkill(e.Type) is { } skill) Add(ToastType.SkillActive, Skill(skill), SkillViewTime);
            })
            .Registe((E.TutorialMessage e) => ShowTutorialMessage(e.View, e.Message))
            .Registe((E.MonsterScript e) => { if (!e.IsAlbumEvent) _speechTime = MainUI.MonsterScript.MaxViewTime; })
            .Registe((E.DevToast e) =>
            {
                var isSaved = e.ToastType == ToastType.Dev_Saved;
                var text = isSaved ? Text.Verbatim("{0} 저장!").With(e.Type) : Text.Verbatim("{0}").With(e.Message ?? "");
                Add(e.ToastType, text, SentenceViewTime);
            })
            .Registe((E.LogoOff _) => Reset())
            .EndRegiste();
    }

    void Add(ToastType type, Text text, float seconds = DefaultViewTime) => Insert(ViewTutorialMessage ? 1 : 0, type, text, seconds);

    void Insert(int place, ToastType type, Text text, float seconds)
    {
        for (var i = Slots - 1; i > place; i--) _toasts[i].CopyFrom(_toasts[i - 1]);
        _toasts[place].Show(type, text, seconds);
    }

    /// Replaces the toast of the same type, or adds one if there is none.
    void ReplaceOrAdd(ToastType type, Text text)
    {
        if (Array.Find(_toasts, toast => toast.Type == type) is { } existing) existing.Show(type, text, DefaultViewTime);
        else Add(type, text);
    }

    void ShowTutorialMessage(bool view, T.Lang.UI.TutorialMessage message)
    {
        if (!view) CancelTutorialMessage();
        else if (message == T.Lang.UI.TutorialMessage.OpensAfterStage10) ReplaceOrAdd(ToastType.OpensLater, Say(message));
        else if (ViewTutorialMessage) _toasts[0].Show(ToastType.TutorialMessage, Say(message), DefaultViewTime);
        else Insert(0, ToastType.TutorialMessage, Say(message), DefaultViewTime);
    }

    /// Hides a lesson's message while a window is open, and while a boss appears or speaks. The message stays for long, so it is placed
    /// higher than other toasts, where it does not cover the enemy's head.
    protected override void OnFrame()
    {
        _speechTime -= Clock.Delta;
        var showsLesson = ViewTutorialMessage
            && UI.G.TopWindow == E.WindowType.None
            && _speechTime <= 0
            && Dq.Timer.GetState() != T.Timer.State.PlayingWarningAnim;
        if (ViewTutorialMessage) _toasts[0].Shown = showsLesson;
        if (UI.G.TopWindow != E.WindowType.None) _windowlessTime = 0;
        // The message of a lesson was hidden, and appears at its own place at once.
        else if ((_windowlessTime += Clock.RealDelta) < MoveDelay && !showsLesson) return;
        _column.Place = new(Spot.Top, 0, showsLesson ? LessonTop : UI.G.TopWindow switch
        {
            E.WindowType.None => Top,
            E.WindowType.GuardianInfoWindow => BelowGuardian,
            _ => AboveWindow,
        });
    }

    void CancelTutorialMessage()
    {
        if (!ViewTutorialMessage) return;
        for (var i = 1; i < Slots; i++) _toasts[i - 1].CopyFrom(_toasts[i]);
        _toasts[^1].Hide();
    }

    void Reset()
    {
        _achieveTypes.Clear();
        _missionTypes.Clear();
        CancelTutorialMessage();
    }

    /// Returns true once for each reward that becomes available.
    static bool CanShowToastMessage<TType>(HashSet<TType> announced, TType type, bool canReward)
    {
        if (!HasReached(Dq.StartStep.Step11_CompleteAll)) return false;
        if (canReward) return announced.Add(type);
        announced.Remove(type);
        return false;
    }

    /// For bingo, CurrentFreeRuby contains the number of lines that were just completed.
    void OnResponse(E.EndSendPacket e)
    {
        if (e.Res is P.UseMsg_v2.Res { UsedMsgInfos: { Length: > 1 } mails } && Received(mails) is { } all)
            Add(ToastType.UsedMsg, all, SentenceViewTime);
        if (!HasReached(Dq.StartStep.Step10_WaitLoadingPanelToInGame)) return;
        if (e.Res is P.SpecialEvent.Res { eventType: Special.빙고_빈칸_체우기 or Special.빙고_랜덤_뽑기, CurrentFreeRuby: > 0 and var lines })
            Add(ToastType.BingoClear, Bingo(lines));
    }

    /// Stones from boxes are shown in GetItemWindow instead.
    void OnMagicStone(E.UpdateInventory e)
    {
        if (e.Kind != ChangeInventoryKind.AddItem) return;
        if (e.AddKind is AddInventoryItemKind.GetMagicStoneByMimic or AddInventoryItemKind.GetMagicStoneByBoss)
            Add(ToastType.GetItem, MagicStone(e.ChangedItemId));
    }

    void OnStorage(E.UpdateStorageStatus e)
    {
        if (e is { Kind: UpdateStorageKind.ChangeRuby, ChangeKind: (int)ChangeRubyKind.GetDailyReward1Month })
            Add(ToastType.GetDailyReward, Coloured(Line.월정액보상, UI.G.RunningDay, e.ChangedAmount));
        if (e.Kind != UpdateStorageKind.ChangeGold) return;
        switch ((ChangeGoldKind)e.ChangeKind)
        {
            // Replaces the toast that the gold is available.
            case ChangeGoldKind.TimeReward: ReplaceOrAdd(ToastType.GetTimeGold, Coloured(Line.휴식골드보상, e.ChangedAmount)); break;
            case ChangeGoldKind.ShootingStarReward: Add(ToastType.ShootingStarReward, Coloured(Line.슈팅스타골드보상, e.ChangedAmount)); break;
            case ChangeGoldKind.SellAllItem: Add(ToastType.AllSellEquip, Coloured(Line.아이템_판매_골드획득, e.ChangedAmount)); break;
        }
    }

    void OnGuardian(E.UpdateCash e)
    {
        if (e.Category != T.Cash.Category.Guardian) return;
        var (guardian, ud) = (e.GuardianType, UserData.GuardiansValue);
        switch (e.Type)
        {
            case T.Cash.Type.Guardian_RankUp:
                Add(ToastType.RankUpGuardian, Coloured(Line.가디언_각성단계_달성, Name(guardian), Grade(ud.GetRank(guardian))));
                break;
            case T.Cash.Type.Guardian_Promotion:
                var promotion = Say(T.SubId.LangGuardian.Scale, (int)ud.GetScale(guardian));
                Add(ToastType.PromotionGuardian, Coloured(Line.가디언_승급, Name(guardian), promotion));
                break;
            case T.Cash.Type.Guardian_Open when guardian <= T.Guardian.GuardianType.Rainer: AddGuardian(guardian); break;
        }
    }

    void AddGuardian(T.Guardian.GuardianType guardian) => Add(ToastType.GetGuardian, Coloured(Line.가디언을_획득했습니다, Name(guardian)));

    void OnMail(E.UsedMsg e)
    {
        if (IsStone(e.Kind)) return;
        var guardian = Dq.Ask.Msg.MsgTypeAndMsgCountToGuardianLevelResult(e.Kind, e.Count).GuardianType;
        if (guardian > T.Guardian.GuardianType.Rainer && UserData.GuardiansValue.GetLevel(guardian) == 1) AddGuardian(guardian);
        else Add(ToastType.UsedMsg, Received(e.Kind, e.Count));
    }

    void OnStage(E.UpdateStageStatus e)
    {
        if (e is not { IsFinish: true, RemakeStageKind: RemakeStageKind.Clear or RemakeStageKind.Warp }) return;
        var story = Array.FindIndex(DataBase.Story.GetMainPart().Films, film => film.LimitStage == e.CurrentStage - 1);
        // The first chapter is not announced: the list of chapters shows no stage for it.
        if (story > 0 && story >= Dq.Ask.Master.GetReadStory(UserData.MasterValue, T.Story.Type.Main))
            Add(ToastType.StoryUnlock, Coloured(Line.메인스토리_개방, story, Say(T.SubId.LangStory.MainTitle, story)));
    }
}
