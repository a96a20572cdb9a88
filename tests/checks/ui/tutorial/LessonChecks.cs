using System.Numerics;
using ForemostUI;
using Gallery;
using KZ.UI;
using T.Map.Stage;
using T.Option;
using T.Storage;
using Wandlight;
using Wandlight.Layout;
using Xunit;
using Cash = T.Cash;
using Lesson = KZ.Tutorial.Tutorial;
using Popup = E.WindowType;

namespace Checks.Lessons;

/// Lessons in the real game, with a pupil who reads and presses what the hand points at, or does something else at any of their lines.
public sealed class LessonChecks : IDisposable
{
    const int Patience = 1500;
    const string Refusal = """{ "Result": -100000 }""";

    /// What he does in the middle of it.
    public enum Mischief { Skips, Restarts, TapsAnywhere, LosesAnswers, IsRefused }

    /// Where each of them is told, and what must be so.
    static readonly Dictionary<Lesson, (Popup Window, Action? Needs)> s_lessons = new()
    {
        [Lesson.Step_1_게임_방법_안내] = default, [Lesson.Step_2_골드_및_골드_보관함_안내] = default, [Lesson.Step_3_피렐_육성_안내] = (default, HasNoGold),
        [Lesson.Step_4_보스안내] = (default, MeetsBoss), [Lesson.Step_5_가디언_획득_및_안내] = (default, MeetsBoss), [Lesson.Step_6_가디언_육성안내] = (default, HasFirstGuardian),
        [Lesson.Step_7_슈팅스타] = (default, SeesStar), [Lesson.Step_8_성물_뽑기] = default, [Lesson.Step_8_1_성물_획득] = (Popup.RelicWindow, HasRelic), [Lesson.Step_9_환생] = default,
        [Lesson.Step_10_마석] = (default, HasMagicStone), [Lesson.Step_11_업적] = (Popup.MissionsWindow, null), [Lesson.Step_12_서번트] = default, [Lesson.Step_13_컨텐츠] = (Popup.SubContentsWindow, null),
        [Lesson.Step_14_레이드] = (Popup.RaidWindow, static () => UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid), [Lesson.Step_15_탐험] = (Popup.ExplorationWindow, null),
        [Lesson.Step_16_미니게임] = (Popup.MiniGameWindow, null), [Lesson.Step_17_스토리] = (Popup.MainStoryWindow, null),
        [Lesson.Step_18_서번트_레이드] = (Popup.RaidWindow, static () => UI.G.FocusRaidType = T.Server.RaidType.ServantRaid), [Lesson.Step_19_나자르] = (default, CanChallenge), [Lesson.Step_20_크루] = (Popup.MyInfoWindow, HasNoCrew),
        [Lesson.Step_21_컨텐츠_개방_안내] = default, [Lesson.Step_22_컴페니언_안내] = (default, HasNoParty), [Lesson.Step_23_스킬석_생성] = (Popup.AlchemyWindow, null), [Lesson.Step_24_스킬석_장착] = (default, HasSkillStone),
        [Lesson.Step_25_봉인석_생성] = (Popup.AlchemyWindow, null), [Lesson.Step_26_봉인석_장착] = (default, HasSealedStone), [Lesson.Step_27_코믹_스토리] = (Popup.SubStoryWindow, null), [Lesson.Step_28_계정_연동] = (Popup.OptionWindow, null),
    };

    /// Some are told one after the other.
    static readonly Dictionary<Lesson, Lesson> s_next = new()
    {
        [Lesson.Step_5_가디언_획득_및_안내] = Lesson.Step_6_가디언_육성안내, [Lesson.Step_6_가디언_육성안내] = Lesson.Step_22_컴페니언_안내, [Lesson.Step_10_마석] = Lesson.Step_21_컨텐츠_개방_안내,
    };

    public static TheoryData<Lesson> Lessons => [.. s_lessons.Keys];

    readonly Peer _peer = new();

    static KZ.UI.Group.Tutorial.Tutorial Speaker => UIKZMgr.Me!.TutoGroup!;

    public LessonChecks()
    {
        _peer.Answer = Serve;
        Headless.Begin();
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        R.Lang.Reset(SupportLanguge.US, false);
        // Nobody left in the middle of one.
        Api.Disk.SetString("Tutorial", "");
        GameScenes.Define();
        Classroom.Make().Load();
        Scenes.Append(KZ.Scene.F.MainSceneName(KZ.Scene.K.MainScene.UI));
        Headless.Run(60);
        // Whatever the start has to offer that day.
        Api.Popup.CloseAll();
        Headless.Run(12);
        S.Map.Instance.GetSeaonInfo = new() { RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season };
        UI.G.LoginType = Api.Game.LogInType.Guest;
        UIKZMgr.CanDoBasicTutorial = true;
        for (var lesson = 0; lesson < 32; lesson++) Assert.True(!UIKZMgr.Me!.IsDoneTutorial((Lesson)lesson) || lesson == 0, $"{lesson}");
    }

    public void Dispose()
    {
        // The next lesson may have begun, and it would hold the back key of whoever comes next.
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        Headless.Run(3);
        Assert.False(UIKZMgr.IsProgressTutorial);
        (Clock.Scale, UI.G.LoginType, UIKZMgr.CanDoBasicTutorial) = (1, Api.Game.LogInType.None, false);
        R.Lang.Reset(SupportLanguge.US, false);
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        _peer.Dispose();
    }

    /// What the checker of groups says about the one that players see.
    [Fact]
    public void The_speaker_has_a_control_for_each_key()
    {
        KZ.UI.Controls.IControl[] controls = Speaker.Object.GetAll<KZ.UI.Controls.IControl>();
        Assert.Equal(Speaker.GroupKeysText().Skip(1).Order(), controls.Select(static control => control.Object.Name).Order());
        Assert.Equal("", KZ.UI.CheckAndFixer.Group.GetManualFixError(Speaker) + string.Concat(controls.Select(KZ.UI.CheckAndFixer.Control.GetManualFixError)));
    }

    static void Until(Func<bool> over, string what) => Until(over, () => what);
    static void Until(Func<bool> over, Func<string> what)
    {
        for (var i = 0; i < Patience && !over(); i++)
        {
            Headless.Run();
            Answer();
        }
        Assert.True(over(), what());
    }

    /// As if he had never heard of it.
    static void Ask(Lesson lesson)
    {
        UserData.ServerValue.TutorialProgress = lesson == Lesson.Step_1_게임_방법_안내 ? 0 : 1 << (int)Lesson.Step_1_게임_방법_안내;
        Begin(lesson);
    }

    static void Begin(Lesson lesson)
    {
        var (window, needs) = s_lessons[lesson];
        needs?.Invoke();
        if (window != Popup.None && UI.G.TopWindow != window)
        {
            Api.Popup.CloseAll();
            Headless.Run(12);
            Api.Popup.Open(window);
        }
        Headless.Run(12);
        // The alchemists have a page for each kind of stone.
        if (window == Popup.AlchemyWindow) Headless.Tap(Scenes.GetAll<AlchemyWindow>()[0].Object.GetAll<Tab>()[lesson == Lesson.Step_25_봉인석_생성 ? 0 : 2].Middle);
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(lesson));
        Until(static () => UIKZMgr.IsProgressTutorial, () => $"{lesson} does not begin: {UI.G.TopWindow} is on top, area {UserData.MapValue.CurrentArea}, {Dq.Timer.GetState()}, moves: {Api.Query.Map.IsStageOrAreaMoving}, done: {UIKZMgr.Me!.IsDoneTutorial(lesson)}");
    }

    /// His vault holds whatever he may need.
    static void HasNoGold() => (UserData.StorageValue.Gold, UserData.StorageValue.GoldStorageLevel) = (0, Api.Query.Storage.GetGameData()!.Db.GoldStorage.Count - 1);

    static void HasFirstGuardian()
    {
        HasNoGold();
        HasNoParty();
    }

    static void MeetsBoss()
    {
        if (Api.Query.Stage.IsBossRegion) return;
        Until(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
        UserData.MapValue.CurrentArea = 10;
        Api.Events.AddEvent(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.ChallengeBoss, true));
        Until(static () => Api.Query.Stage.IsBossRegion && !Api.Query.Map.IsStageOrAreaMoving, "no boss comes");
        // It stands as long as there is something to be read before it.
        S.Map.Instance.Enemy!.Hp = long.MaxValue / 2;
    }

    /// He has met the boss of this stage, and fights on before him.
    static void CanChallenge()
    {
        MeetsBoss();
        Api.Events.AddEvent(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.GiveUpBossClear, false));
        Until(static () => !Api.Query.Stage.IsBossRegion && View.Find("Tuto_ChallengeBtn") is not null, "he does not get away");
    }

    static void HasRelic() => UI.G.FocusRelicType = (T.Relic.RelicType)1;

    /// It flies past every few minutes.
    static void SeesStar()
    {
        for (var i = 0; i < Patience && View.Find("Tuto_ShootingStar") is null; i++) Headless.Run(1, .25);
        Headless.Run(60);
    }

    static void HasMagicStone()
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetMagicStoneId(g, s_nothing);
        for (var i = 0; i < 100; i++) UserData.StorageValue.SetInventory(i, i == 0 ? Api.Id.ToId(T.Storage.Equip.일반마석, 10, false, 0) : s_nothing);
        Api.Query.Storage.GetGameData()!.SortInventory();
    }

    static void HasSealedStone()
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetSealedStoneId((T.Guardian.GuardianType)g, s_nothing);
        for (var i = 0; i < C.Storage.SealedInventorySize; i++) UserData.StorageValue.SetSealedInventory(i, i == 0 ? Api.Id.ToId(C.Storage.SealedStoneType[0], 1, false) : s_nothing);
        Api.Query.Storage.GetGameData()!.SortInventory();
    }

    static void HasSkillStone()
    {
        for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) UserData.SkillStorageValue.SetEquipSkillStone(i, s_nothing);
        for (var i = 0; i < C.SkillStorage.InventorySize; i++) UserData.SkillStorageValue.SetInventory(i, i == 0 ? Api.Id.ToId(T.SkillStorage.SkillType.DPS, 1, false) : s_nothing);
        S.SkillStorage.Instance.GameData!.SortInventory();
    }

    static void HasNoCrew()
    {
        for (var i = 0; i < C.Master.EndGuardianCrews; i++) UserData.MasterValue.SetGuardianCrew(i, 0);
    }

    static void HasNoParty()
    {
        for (var i = 0; i < C.SkillStorage.MaxPartyMember; i++) UserData.SkillStorageValue.SetPartyMember(i, 0);
    }

    static readonly Vector2 s_middle = new(Screen.Width / 2, Screen.Height / 2);
    static readonly int s_nothing = C.Storage.gNotHasEquipment.Id();

    /// What the server would say to somebody who does as he is told.
    string Serve(P.Packet kind)
    {
        var ask = _peer.Asked[^1].Req;
        return kind switch
        {
            P.Packet.TutorialProgress => $$"""{ "ServerUd": { "TutorialProgress": {{UserData.ServerValue.TutorialProgress | 1 << (int)ask["TutorialIndex"]!}} } }""",
            P.Packet.StageChange_v2 => Dq.Json.ToJson(new P.StageChange_v2.Res { MapCurrentStage = UserData.MapValue.CurrentStage + 1, MapCurrentArea = 1, MapGuardianBoss = UserData.MapValue.GuardianBoss }),
            P.Packet.UpdateMagicStone => Dq.Json.ToJson(new P.UpdateMagicStone.Res { InventoryIndex = 0, MagicStoneId = s_nothing }),
            // Off already: the second of two quick presses.
            P.Packet.UpdateSkillStone when (int)ask["Type"]! == (int)P.UpdateSkillStone.UpdateType.UnEquip && UserData.SkillStorageValue.GetEquipSkillStone(UI.G.FocusPartyIndex) == s_nothing => Refusal,
            P.Packet.UpdateSkillStone => Dq.Json.ToJson(new P.UpdateSkillStone.Res
            {
                InventoryIndex = 0, SkillStoneId = (int)ask["Type"]! == (int)P.UpdateSkillStone.UpdateType.UnEquip ? UserData.SkillStorageValue.GetEquipSkillStone(UI.G.FocusPartyIndex) : s_nothing,
            }),
            _ => "{}",
        };
    }

    /// Notices about the connection come first.
    static bool Answer()
    {
        if (Array.Find(Scenes.GetAll<PopupWindow>(), static window => window is ConfirmWindow or YesNoWindow && window.Active && UI.G.TopWindow == window.Type) is not { } notice) return false;
        Headless.Tap(notice.Object.GetAll<Button>(alsoOff: false)[^1].Middle);
        return true;
    }

    /// He reads, and presses what he is shown.
    static void GoOn()
    {
        if (Answer()) return;
        if (!Speaker.IsReadingText && Speaker.Target != "" && !Speaker.IsInSight) Headless.Run(2);
        // Who has left the boss by mistake challenges him again.
        else if (!Speaker.IsReadingText && Speaker.Target == "" && S.Map.Instance.CanChallenge && View.Find("Tuto_ChallengeBtn") is { } challenge) Headless.Tap(challenge.Middle);
        else if (Speaker.IsReadingText || View.Find("ArrowPosition") is null)
        {
            if (!Speaker.IsReadingText && Api.Query.Stage.IsBossRegion) S.Map.Instance.Enemy!.Hp = long.Min(S.Map.Instance.Enemy.Hp, 1);
            Input.Press(s_middle);
            Input.Release(s_middle);
            Headless.Run(2, Speaker.IsReadingText ? .1 : .02);
        }
        else if (View.Find("RectFocus") is { } frame)
        {
            Headless.Tap(frame.Middle);
            Headless.Run(4);
        }
    }

    /// Until something is so, or to the end.
    static void Learn(Func<bool> enough, string what)
    {
        for (var i = 0; i < Patience && UIKZMgr.IsProgressTutorial && !enough(); i++) GoOn();
        Assert.True(!UIKZMgr.IsProgressTutorial || enough(), $"{what}: {Speaker.Lesson} waits at {Speaker.ReadingIndex} for {Speaker.Target}, with {UI.G.TopWindow} on top");
    }

    /// Closes the game and starts it again. Nobody could answer for a boss here.
    static void Leave()
    {
        UserData.MapValue.CurrentArea = 1;
        Api.Popup.CloseAll();
        Server.RemoveAllPacket();
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        Headless.Run(2);
        Assert.False(UIKZMgr.IsProgressTutorial);
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
        Dq.Starter.SetStartStep(Dq.StartStep.Step9_WaitSceneLoadComplete, 1, null);
        Headless.Run(2);
        Until(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle does not begin");
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool());
        Headless.Run(2);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Run(2);
    }

    static void Gets(AddInventoryItemKind how, bool hasGuardian = true)
    {
        Open(hasGuardian ? 2 : 0);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.AddItem, Api.Id.ToId(Equip.일반마석, 10, false, 0), how));
    }

    static void Open(int guardians)
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetIsOpen(g, g <= guardians);
    }

    static void Tell(Cash.Type news)
    {
        var e = E.UpdateCash.GetFromPool();
        (e.Type, e.Category) = (news, news == Cash.Type.Relic_Add ? Cash.Category.Relic : Cash.Category.Guardian);
        Api.Events.AddEvent(e);
    }

    static void OwnRelics(int relics)
    {
        for (var i = 1; i <= 42; i++) UserData.RelicsValue.SetLevel(i, i <= relics ? 1 : 0);
        UI.G.FocusRelicType = (T.Relic.RelicType)1;
        Api.Popup.Open(Popup.RelicWindow);
        Tell(Cash.Type.Relic_Add);
    }

    static void Closes(Popup window, Gd.Storage.InventoryType shown = Gd.Storage.InventoryType.None)
    {
        Open(2);
        UI.G.FocusInventory = shown;
        Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, window));
    }

    /// Somebody comes to an area of this stage.
    static void Comes(int stage, MoveAreaKind how = MoveAreaKind.NextArea, bool toBoss = false)
    {
        Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(RemakeStageKind.GameStart, stage - 1, stage, true));
        Headless.Run(2);
        if (toBoss) MeetsBoss();
        else Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(2, 1, "", false, how));
    }

    /// The road of a new player, his first things, and the windows that he opens for the first time.
    [Fact]
    public void Lessons_come_by_their_signs()
    {
        var server = UserData.ServerValue;
        server.RebirthCount = 0;
        List<(string Sign, Action Happens, Lesson Brings)> signs =
        [
            ("an area", static () => Comes(1), Lesson.Step_2_골드_및_골드_보관함_안내),
            ("an area after the second lesson", () => { server.TutorialProgress |= 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내; Comes(2); }, Lesson.Step_3_피렐_육성_안내),
            ("a boss", static () => Comes(2, toBoss: true), Lesson.Step_4_보스안내), ("the boss with a guardian", static () => Comes(5, toBoss: true), Lesson.Step_5_가디언_획득_및_안내),
            ("the stage of the star", static () => Comes(3), default), ("its boss", static () => Comes(3, toBoss: true), default), ("a later stage", static () => Comes(11), default), ("the start", static () => Comes(1, MoveAreaKind.GameStart), default),
            ("a second life", () => { server.RebirthCount = 1; Comes(1); }, default),
            ("a stone of a mimic", static () => Gets(AddInventoryItemKind.GetMagicStoneByMimic), Lesson.Step_10_마석), ("a stone of a boss", static () => Gets(AddInventoryItemKind.GetMagicStoneByBoss), Lesson.Step_10_마석),
            ("a stone of a box", static () => Gets(AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2), default), ("a stone for nobody", static () => Gets(AddInventoryItemKind.GetMagicStoneByBoss, hasGuardian: false), default),
            ("a stone was shown", static () => Closes(Popup.GetItemWindow, Gd.Storage.InventoryType.MagicStone), Lesson.Step_10_마석), ("something else was shown", static () => Closes(Popup.GetItemWindow), default),
            ("the game was rated", static () => Closes(Popup.EvaluationWindow), Lesson.Step_8_성물_뽑기),
            ("a first relic", static () => OwnRelics(1), Lesson.Step_8_1_성물_획득), ("a second relic", static () => OwnRelics(2), default),
            ("a first guardian", static () => { Open(1); Tell(Cash.Type.Guardian_Open); }, Lesson.Step_6_가디언_육성안내), ("a second guardian", static () => { Open(2); Tell(Cash.Type.Guardian_Open); }, default),
            .. s_lessons.Where(static of => of.Value.Window is not (Popup.None or Popup.AlchemyWindow or Popup.RelicWindow)).Select(static of => ($"{of.Value.Window}", (Action)(() => { of.Value.Needs?.Invoke(); Api.Popup.Open(of.Value.Window); }), of.Key)),
        ];
        foreach (var (sign, happens, brings) in signs)
        {
            Until(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
            server.TutorialProgress = 1 << (int)Lesson.Step_1_게임_방법_안내;
            happens();
            // Not much longer, or the battle itself comes to the next area.
            for (var i = 0; i < (brings == default ? 12 : 100) && !UIKZMgr.IsProgressTutorial; i++) Headless.Run();
            Assert.Equal((sign, brings), (sign, UIKZMgr.IsProgressTutorial ? (Lesson)Speaker.Lesson : default));
            Clear();
            // Nobody left in the middle of one.
            Api.Disk.SetString("Tutorial", "");
            Leave();
            Clear();
        }

        // Also of what the day has to offer.
        static void Clear()
        {
            UI.G.StartPopupType = T.Dq.StartPopup.None;
            Api.Popup.CloseAll();
            Headless.Run(12);
        }
    }

    /// What she speaks of and what is to be pressed: all of it is on the screen, and neither her words nor "Skip" lie on it.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void What_a_lesson_points_at_is_in_sight_in_all_languages(Lesson lesson)
    {
        Ask(lesson);
        List<string> hidden = [];
        HashSet<(int Line, string Target)> seen = [];
        for (var steps = 0; Hears(lesson) && steps < Patience; GoOn(), steps++)
        {
            // The next line has begun by then, and lists have slid in.
            Headless.Run(2);
            for (var frames = 0; Speaker.Target != "" && !Speaker.IsInSight && frames < 60; frames++) Headless.Run();
            var now = (Speaker.ReadingIndex, Speaker.Target);
            if (!Speaker.IsReadingText && now.Target == "" || !seen.Add(now)) continue;
            for (var language = SupportLanguge.KR; language < SupportLanguge.End; language++)
            {
                if (!R.Lang.Reset(language, true)) continue;
                Headless.Run(2);
                if (now.Target == "") continue;
                if (View.Find("RectFocus") is null || View.Find(now.Target) is not { } target) hidden.Add($"{now} {language}: not to be seen");
                else if (Room(target) is var room && (!Screen.Box.Contains(new(room.Left, room.Top)) || !Screen.Box.Contains(new(room.Right, room.Bottom)))) hidden.Add($"{now} {language}: beside the screen");
                else if (Array.Find(["ExplainTextBG", "SkipBtn"], name => View.Find(name) is { } cover && Room(cover).Meets(room)) is { } covers) hidden.Add($"{now} {language}: below {covers}");
            }
            R.Lang.Reset(SupportLanguge.US, true);
        }
        Assert.False(Hears(lesson), $"{lesson} waits at {Speaker.ReadingIndex} for {Speaker.Target}");
        Assert.Equal([], hidden);
        // One edition has a line more about accounts.
        Assert.Equal(R.Lang.TextLength((T.SubId.LangTutorial)lesson) - (lesson == Lesson.Step_28_계정_연동 ? 1 : 0), seen.Select(static now => now.Line).Distinct().Count());
        Assert.Empty(Headless.Errors);

        // Frames may touch each other.
        static Rect Room(Element element) => Rect.Around(new(element.Middle.X, Screen.Height - element.Middle.Y), element.Size.X, element.Size.Y).Inset(1);
    }

    /// He has it still when he comes back.
    [Fact]
    public void The_gold_of_a_lesson_is_given_once()
    {
        const Lesson growing = Lesson.Step_3_피렐_육성_안내;
        const string levelUp = "Tuto_Master_LeveLUp";
        var given = 0L;
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.UpdateStorageStatus e) => { if (e.Kind == UpdateStorageKind.ChangeGold && e.ChangeKind == (int)ChangeGoldKind.SellItem) given += e.ChangedAmount; }).EndRegiste();
        (UserData.MasterValue.Level, UserData.MasterValue.SkillLevel1) = (1, 0);
        Ask(growing);
        for (var starts = 0; starts < 3; starts++)
        {
            Learn(static () => Speaker.Target == levelUp, "he is to grow");
            Headless.Run(3);
            Assert.Equal(C.Gold.TutorialLevel, given);
            Until(static () => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)growing), "the server does not hear of it");
            Leave();
            Until(static () => UIKZMgr.IsProgressTutorial, "it does not go on");
        }
        Learn(static () => false, "he grows");
        Assert.Equal((2, 1), (UserData.MasterValue.Level, UserData.MasterValue.SkillLevel1));
        // The fight may have paid for the rest by then.
        Assert.InRange(given, C.Gold.TutorialLevel, C.Gold.TutorialLevel + C.Gold.TutorialHeroSkill);
    }

    /// What she says next is about the damage of the new friend, who shows it.
    [Fact]
    public void The_fight_goes_on_once_the_first_guardian_is_won()
    {
        Ask(Lesson.Step_5_가디언_획득_및_안내);
        Assert.False(Api.Query.CanEnemyDamege);
        Learn(static () => Speaker is { ReadingIndex: 2, IsReadingText: true }, "the boss stands");
        Until(static () => Api.Query.CanEnemyDamege, "nobody fights");
        Assert.Equal(2, Speaker.ReadingIndex);
    }

    /// Her boss does not come again, so the next area has to tell of her.
    [Fact]
    public void Who_leaves_as_the_first_guardian_joins_hears_of_her_the_next_time()
    {
        const int known = 1 << (int)Lesson.Step_1_게임_방법_안내 | 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내 | 1 << (int)Lesson.Step_3_피렐_육성_안내;
        UserData.ServerValue.RebirthCount = 0;
        Ask(Lesson.Step_5_가디언_획득_및_안내);
        Learn(static () => Speaker is { ReadingIndex: 2, IsReadingText: true }, "the boss stands");
        Open(1);
        Leave();
        UserData.ServerValue.TutorialProgress |= known;
        Comes(6);
        Until(static () => Hears(Lesson.Step_6_가디언_육성안내), "nobody tells of her");
    }

    /// Whatever he does there, or before the next line while something is to be pressed: the battle goes on afterwards, the back key leads back, and what comes next does come.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void Nobody_gets_stuck_at_any_line(Lesson lesson)
    {
        for (var line = 0; ; line++)
        {
            var waits = false;
            foreach (var mischief in Enum.GetValues<Mischief>())
            {
                if (!GetTo(lesson, line, false, mischief)) return;
                waits |= !Speaker.IsReadingText;
                Misbehave(lesson, line, mischief);
            }
            foreach (var mischief in Enum.GetValues<Mischief>())
                if (waits && GetTo(lesson, line, true, mischief)) Misbehave(lesson, line, mischief);
        }
    }

    /// False if he has heard all of it before.
    bool GetTo(Lesson lesson, int line, bool reads, Mischief mischief)
    {
        // A lesson that begins asks, too.
        MeetTrouble(mischief);
        Ask(lesson);
        Learn(() => !Hears(lesson) || Speaker.ReadingIndex >= line && (!reads || Speaker.IsReadingText), $"{lesson}, to line {line}, {mischief}");
        Headless.Run(2);
        return Hears(lesson);
    }

    static bool Hears(Lesson lesson) => UIKZMgr.IsProgressTutorial && Speaker.Lesson == (T.SubId.LangTutorial)lesson;

    void Misbehave(Lesson lesson, int line, Mischief mischief)
    {
        var what = $"{lesson}, line {line}, {mischief}";
        MeetTrouble(mischief);
        _peer.Asked.Clear();
        Do(mischief, lesson, line, what);
        Learn(static () => false, what);
        if (s_next.TryGetValue(lesson, out var next))
        {
            Until(() => HasBegun(next), $"{what}: {next} does not follow");
            Learn(static () => false, what);
        }
        // The server hears of all of it in the end.
        Until(static () => !Server.IsWaiting(P.Packet.TutorialProgress), what);
        Assert.True(mischief == Mischief.IsRefused || Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
        Until(static () => Api.Query.CanEnemyDamege, $"{what}: no enemy can be hurt");
        Assert.False(UIKZMgr.s_TimerStop || UIKZMgr.s_StopStar, what);
        GoBack(what);
        Leave();
    }

    /// What the server does from now on.
    void MeetTrouble(Mischief mischief)
    {
        HashSet<int> lost = [];
        var refused = 0;
        _peer.Answer = kind =>
            mischief == Mischief.LosesAnswers && lost.Add((int)_peer.Asked[^1].Req["PacketOrder"]!) ? null
            : mischief == Mischief.IsRefused && refused++ == 0 ? Refusal
            : Serve(kind);
    }

    bool HasBegun(Lesson lesson) => _peer.Asked.Exists(call => call.Kind == P.Packet.TutorialProgress && (int)call.Req["TutorialIndex"]! == (int)lesson);

    /// Out of whatever has been left open, to the question whether he wants to leave, and back from there.
    static void GoBack(string what)
    {
        for (var presses = 0; presses < 8 && !Api.Query.IsTold(E.ConfirmPopupType.ExitGame); presses++) Back();
        Assert.True(Api.Query.IsTold(E.ConfirmPopupType.ExitGame), $"{what}: the back key leaves him before {UI.G.TopWindow}");
        for (var presses = 0; presses < 3 && UI.G.TopWindow != Popup.None; presses++) Back();
        Assert.True(UI.G.TopWindow == Popup.None, $"{what}: the back key does not close {PopupUIConfirmCancel.PopupType}");

        static void Back()
        {
            Input.Press(Key.Escape);
            Headless.Run(6);
        }
    }

    static void Skip(Lesson lesson, string what)
    {
        Headless.Tap(View.Find("SkipBtn")!.Middle);
        Headless.Run(3);
        // The next one may follow at once.
        Assert.False(Hears(lesson), what);
    }

    static void Do(Mischief mischief, Lesson lesson, int line, string what)
    {
        var luck = new Random(line);
        if (mischief == Mischief.Skips) Skip(lesson, what);
        if (mischief == Mischief.Restarts)
        {
            // The server counts it as told, but he has not heard its end.
            Until(() => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
            Leave();
            Begin(lesson);
        }
        for (var i = 0; mischief == Mischief.TapsAnywhere && i < 20 && UIKZMgr.IsProgressTutorial; i++) Headless.Tap(new(luck.Next((int)Screen.Width), luck.Next((int)Screen.Height)));
    }
}
