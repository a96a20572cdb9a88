/*
 * Feeds the game the events that can start a lesson, a hint or a toast, and checks what follows,
 * including that nothing follows where nothing should. The helpers first put UserData and UI.G
 * into the state an event presupposes, then post a pooled event or open a window; the tests run
 * frames and read Display, UIKZMgr or a list of toasts. TutorialProgress holds one bit per lesson,
 * and a test sets these bits to decide which lessons still count as new. This state is shared and
 * outlives a single trigger, so the order of steps matters: wait for a stage change to end, set
 * the state, post the event, then clear up and restart. The later tests interrupt lessons or
 * change the battle under them, and check that gifts, damage and the current line stay right.
 */
using KZ.UI;
using T.Map.Stage;
using T.Storage;
using Xunit;
using Cash = T.Cash;
using Lesson = KZ.Tutorial.Tutorial;
using Popup = E.WindowType;

namespace Checks.Lessons;

// The events that start lessons.
partial class LessonChecks
{
    /// <summary>
    /// Without a guardian a stone must start no lesson, so the flag chooses between two owned
    /// guardians and none. The event only announces the stone; nothing is written to the inventory
    /// here.
    /// </summary>
    static void AddMagicStone(AddInventoryItemKind how, bool hasGuardian = true)
    {
        OwnGuardians(hasGuardian ? 2 : 0);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.AddItem, Api.Id.ToId(Equip.일반마석, 10, false, 0), how));
    }

    /// <summary>
    /// Sets the flag for ids 1 to 40 in both directions, so the result does not depend on earlier
    /// calls: 2 opens ids 1 and 2 and closes 3 to 40, and 0 closes them all.
    /// </summary>
    static void OwnGuardians(int guardians)
    {
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetIsOpen(g, g <= guardians);
    }

    /// <summary>
    /// Only Relic_Add gets the relic category; any other type is posted as a guardian event, which
    /// fits Guardian_Open.
    /// </summary>
    static void PostCashEvent(Cash.Type type)
    {
        var e = E.UpdateCash.GetFromPool();
        e.Type = type;
        e.Category = type == Cash.Type.Relic_Add ? Cash.Category.Relic : Cash.Category.Guardian;
        Api.Events.AddEvent(e);
    }

    /// <summary>
    /// Ids up to the count get level 1 and the rest up to 42 get level 0, so relics from an earlier
    /// call are taken away. The relic window is already open when the event arrives. One relic must
    /// start a lesson, two must not.
    /// </summary>
    static void OwnRelics(int relics)
    {
        for (var i = 1; i <= 42; i++) UserData.RelicsValue.SetLevel(i, i <= relics ? 1 : 0);
        UI.G.FocusRelicType = (T.Relic.RelicType)1;
        Api.Popup.Open(Popup.RelicWindow);
        PostCashEvent(Cash.Type.Relic_Add);
    }

    /// <summary>
    /// No window is really opened or closed; only the answer that a closing window gives is posted.
    /// The focused inventory is set first, because it alone separates a magic stone in
    /// GetItemWindow, which starts a lesson, from another item, which does not.
    /// </summary>
    static void PostWindowClosed(Popup window, Gd.Storage.InventoryType shown = Gd.Storage.InventoryType.None)
    {
        OwnGuardians(2);
        UI.G.FocusInventory = shown;
        Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, window));
    }

    /// The player enters an area of this stage.
    static void EnterArea(int stage, MoveAreaKind how = MoveAreaKind.NextArea, bool toBoss = false)
    {
        // The stage event comes first and gets two frames before the area or the boss follows. For
        // stage 1 the previous stage is 0.
        Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(RemakeStageKind.GameStart, stage - 1, stage, true));
        Headless.Run(2);
        // A boss fight takes the place of the area event, so the kind of move has no effect when
        // toBoss is set.
        if (toBoss) StartBossFight();
        else Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(2, 1, "", false, how));
    }

    /// The window is closed in the frame in which the lesson would begin, or in the frame before.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_lesson_starts_for_a_window_that_is_closing(bool inTheSameFrame)
    {
        // With every bit set, each lesson counts as done, so opening the window cannot start one
        // by itself.
        UserData.ServerValue.TutorialProgress = -1;
        Api.Popup.Open(Popup.RaidWindow);
        RunUntil(static () => Scenes.GetAll<ForemostUI.RaidWindow>() is [{ Active: true }], "the window does not open");
        Headless.Run(12);
        // Now only the first lesson counts as done, so the raid lesson could start and the closing
        // window is what has to prevent it.
        UserData.ServerValue.TutorialProgress = 1 << (int)Lesson.Step_1_게임_방법_안내;
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Lesson.Step_14_레이드));
        // This frame lets the request be handled before the window closes. Without it, the window
        // closes before the request has had a frame.
        if (inTheSameFrame) Headless.Run();
        Api.Popup.Close();
        Headless.Run(12);
        Assert.Equal((Popup.None, false), (UI.G.TopWindow, UIKZMgr.IsProgressTutorial));
        // The lesson must not be marked as done, or the player would not get it at the next
        // opening.
        Assert.False(UIKZMgr.Me!.IsDoneTutorial(Lesson.Step_14_레이드));
    }

    /// The first stages of a new player, the first items, and windows that open for the first time.
    [Fact]
    public void Each_lesson_starts_with_its_event()
    {
        var server = UserData.ServerValue;
        server.RebirthCount = 0;
        // Each row gives a name, a trigger and the lesson it must start, where default means none.
        // The rows run in order and share state: the rebirth row sets RebirthCount to 1, and the
        // row of the shooting star sets it back to 0, so moving a row across these changes what it
        // tests.
        List<(string Event, Action Trigger, Lesson Expected)> events =
        [
            ("the first area", static () => EnterArea(1), Lesson.Step_2_골드_및_골드_보관함_안내),
            ("an area after the second lesson", () =>
            {
                // The loop has marked only the first lesson as done. Adding the second bit makes
                // the third lesson the next one, whereas the row before gets the second lesson.
                server.TutorialProgress |= 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내;
                EnterArea(2);
            }, Lesson.Step_3_피렐_육성_안내),
            ("a boss", static () => EnterArea(2, toBoss: true), Lesson.Step_4_보스안내),
            ("the boss of stage 5", static () => EnterArea(5, toBoss: true), Lesson.Step_5_가디언_획득_및_안내),
            ("stage 3", static () => EnterArea(3), default),
            ("the boss of stage 3", static () => EnterArea(3, toBoss: true), default),
            ("stage 11", static () => EnterArea(11), default),
            ("the start of the game", static () => EnterArea(1, MoveAreaKind.GameStart), default),
            ("an area after a rebirth", () => { server.RebirthCount = 1; EnterArea(1); }, default),
            ("a magic stone from a mimic", static () => AddMagicStone(AddInventoryItemKind.GetMagicStoneByMimic), Lesson.Step_10_마석),
            ("a magic stone from a boss", static () => AddMagicStone(AddInventoryItemKind.GetMagicStoneByBoss), Lesson.Step_10_마석),
            ("a magic stone from a box", static () => AddMagicStone(AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2), default),
            ("a magic stone without a guardian",
                static () => AddMagicStone(AddInventoryItemKind.GetMagicStoneByBoss, hasGuardian: false), default),
            ("the window of a magic stone closes",
                static () => PostWindowClosed(Popup.GetItemWindow, Gd.Storage.InventoryType.MagicStone), Lesson.Step_10_마석),
            ("the window of another item closes", static () => PostWindowClosed(Popup.GetItemWindow), default),
            ("the rating window closes", static () => PostWindowClosed(Popup.EvaluationWindow), Lesson.Step_8_성물_뽑기),
            ("the first relic", static () => OwnRelics(1), Lesson.Step_8_1_성물_획득),
            ("the second relic", static () => OwnRelics(2), default),
            ("the first guardian", static () => { OwnGuardians(1); PostCashEvent(Cash.Type.Guardian_Open); }, Lesson.Step_6_가디언_육성안내),
            ("the second guardian", static () => { OwnGuardians(2); PostCashEvent(Cash.Type.Guardian_Open); }, default),
            .. s_lessons
                .Where(static pair => pair.Value.Window is not (Popup.None or Popup.AlchemyWindow or Popup.RelicWindow))
                .Select(static pair => ($"{pair.Value.Window}", (Action)(() =>
                {
                    // Some lessons need a state of their own, which must be there before the
                    // window opens.
                    pair.Value.Prepare?.Invoke();
                    Api.Popup.Open(pair.Value.Window);
                }), pair.Key)),
            ("the servant raid before its season", static () =>
            {
                // The raid window serves more than one lesson, so the type of raid is set before
                // it opens.
                UI.G.FocusRaidType = T.Server.RaidType.ServantRaid;
                UI.G.PakageType = T.Map.RegularType.Regular;
                Api.Popup.Open(Popup.RaidWindow);
            }, Lesson.Step_18_서번트_레이드),
            ("the shooting star", () =>
            {
                server.RebirthCount = 0;
                // The earlier row for stage 3 enters the same stage without setting CurrentStage,
                // and expects no lesson.
                UserData.MapValue.CurrentStage = 3;
                EnterArea(3);
            }, Lesson.Step_7_슈팅스타),
            ("Nazar while a window is open", static () =>
            {
                // The same request that would start a lesson must have no effect while a window is
                // open.
                Api.Popup.Open(Popup.GoldStorageUpgradeWindow);
                Headless.Run(12);
                Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Lesson.Step_19_나자르));
            }, default),
        ];
        foreach (var (name, trigger, expected) in events)
        {
            RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the stage change does not end");
            // Progress is reset for each row, since several rows expect the same lesson, such as
            // the one about magic stones, and it would otherwise count as done.
            server.TutorialProgress = 1 << (int)Lesson.Step_1_게임_방법_안내;
            trigger();
            // After a longer time, the battle would reach the next area by itself.
            for (var i = 0; i < (expected == default ? 12 : 100) && !UIKZMgr.IsProgressTutorial; i++) Headless.Run();
            // The name is in both tuples so that a failure tells which row it was.
            Assert.Equal((name, expected), (name, UIKZMgr.IsProgressTutorial ? (Lesson)Display.Lesson : default));
            Clear();
            // Deletes the record of the interrupted lesson.
            Api.Disk.SetString("Tutorial", "");
            RestartGame();
            // The restart can open windows again, so the clearing before it is not enough.
            Clear();
        }
        // Replaces the Regular that the row of the servant raid has set.
        UI.G.PakageType = T.Map.RegularType.Free;

        // Also stops the windows that open one after another when the game starts.
        static void Clear()
        {
            // Set before the windows are closed, so that closing one does not bring up the next.
            UI.G.StartPopupType = T.Dq.StartPopup.None;
            Api.Popup.CloseAll();
            Headless.Run(12);
        }
    }

    /// The hint about gold needs enough gold for ten levels.
    [Theory]
    [InlineData(0, 200, 0, "Is the road too steep?"), InlineData(0, 199, 0, ""), InlineData(1, 200, 0, "")]
    [InlineData(0, 8, 2000, "Too strong?"), InlineData(0, 8, 100, ""), InlineData(1, 8, 2000, "")]
    public void A_lost_boss_fight_shows_a_hint(int rebirths, int level, long gold, string expected)
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the stage change does not end");
        UserData.ServerValue.RebirthCount = rebirths;
        UserData.MasterValue.Level = level;
        UserData.StorageValue.Gold = gold;
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(2, 1, "", true, MoveAreaKind.GiveUpBossClear));
        Headless.Run(4);
        string[] words = ["Is the road too steep?", "Too strong?"];
        // The visible hints are joined, so the comparison also fails if the wrong hint appears or
        // both do. An empty string means that neither is visible.
        Assert.Equal(expected, string.Join(' ', words.Where(static word =>
            Scenes.GetAll<Label>().Any(label => label.Active && $"{label.Text}".StartsWith(word)))));
    }

    /// <summary>
    /// Enters an area three times with the flag set once: in the lobby nothing may appear, the
    /// first entry outside it shows the toast, and the second outside it stays silent.
    /// </summary>
    [Fact]
    public void A_save_restored_from_a_copy_is_reported_once_after_the_lobby()
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the stage change does not end");
        // After a rebirth, entering an area starts no lesson that could get in the way.
        UserData.ServerValue.RebirthCount = 1;
        List<string> toasts = [];
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.DevToast e) => toasts.Add($"{e.Message}")).EndRegiste();
        Api.Disk.SetBool(C.DQServer.RestoredFromBackupKey, true);
        foreach (var isInLobby in (bool[])[true, false, false])
        {
            G.IsLobbyOpen = isInLobby;
            // The marker goes into the same list as the toasts, before the area is entered, so the
            // order of the list shows which entry caused a toast.
            toasts.Add($"{isInLobby}");
            EnterArea(2);
            Headless.Run(4);
        }
        Assert.Equal(["True", "False", "Your saved game was lost. This is its newest copy.", "False"], toasts);
    }

    /// The player stays at the last stage, and can beat its guardian repeatedly.
    [Fact]
    public void Reaching_the_last_stage_is_reported_once()
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the stage change does not end");
        List<string> toasts = [];
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.DevToast e) => toasts.Add($"{e.Message}")).EndRegiste();
        // The toast belongs to the first clearing of stage 6000: clearing 5999, which leads there,
        // shows none, and neither does clearing 6000 again.
        foreach (var cleared in (int[])[C.Map.MaxStage - 1, C.Map.MaxStage, C.Map.MaxStage])
        {
            toasts.Add($"{cleared}");
            Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, cleared, C.Map.MaxStage, true));
            Headless.Run(4);
        }
        Assert.Equal(["5999", "6000", "You walked the road to its very end. Bravo! Start anew, and it begins again.", "6000"], toasts);
    }

    /// The game is restarted several times during the lesson.
    [Fact]
    public void The_gold_of_a_lesson_is_given_once()
    {
        const Lesson lesson = Lesson.Step_3_피렐_육성_안내;
        const string levelUp = "Tuto_Master_LeveLUp";
        var given = 0L;
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.UpdateStorageStatus e) =>
        {
            // Gold of other kinds, such as any that the battle brings in, is left out, so the sum
            // holds only what arrives as SellItem, the kind under which the gifts are posted.
            if (e.Kind == UpdateStorageKind.ChangeGold && e.ChangeKind == (int)ChangeGoldKind.SellItem) given += e.ChangedAmount;
        }).EndRegiste();
        // Both levels start at 1, so that 2 and 2 at the end prove exactly one purchase of each.
        UserData.MasterValue.Level = 1;
        UserData.MasterValue.SkillLevel1 = 1;
        StartNewLesson(lesson);
        for (var starts = 0; starts < 3; starts++)
        {
            PlayLesson(static () => Display.Target == levelUp, "the hand does not appear");
            Headless.Run(3);
            // The sum runs over all passes, so in the second and third pass the same amount proves
            // that resuming gave nothing more.
            Assert.Equal(C.Gold.TutorialLevelGift, given);
            // The restart must come after the progress is stored, because the case to test is a
            // lesson that the server already counts as done.
            RunUntil(static () => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), "the progress is not stored");
            // After the restart the player is only in the lobby, where the lesson does not continue.
            G.IsLobbyOpen = true;
            RestartGame();
            EnterArea(2);
            Headless.Run(12);
            Assert.False(UIKZMgr.IsProgressTutorial);
            // A lesson about a window does not replace the interrupted one.
            if (starts == 0)
            {
                // This other lesson is started and skipped while the first is still interrupted.
                // If it overwrote the record, the wait for the resumed lesson below would fail.
                StartLesson(Lesson.Step_28_계정_연동);
                UIKZMgr.Me!.Skip();
            }
            G.IsLobbyOpen = false;
            // Outside the lobby the lesson must come back by itself, so no call starts it here.
            RestartGame();
            RunUntil(static () => UIKZMgr.IsProgressTutorial, "the lesson is not resumed");
        }
        // The condition is never true, so the lesson is played to its end.
        PlayLesson(static () => false, "the lesson does not end");
        Assert.Equal((2, 2), (UserData.MasterValue.Level, UserData.MasterValue.SkillLevel1));
        // The second gift belongs to a later line, which the player had not reached before.
        Assert.Equal(C.Gold.TutorialLevelGift + C.Gold.TutorialHeroSkillGift, given);
    }

    /// The next line is about the damage of the new guardian, who has to attack.
    [Fact]
    public void The_battle_continues_after_the_first_guardian_has_joined()
    {
        StartNewLesson(Lesson.Step_5_가디언_획득_및_안내);
        // Enemies take no damage at first, so the later wait for damage proves a real change.
        Assert.False(Api.Query.CanEnemyDamege);
        PlayLesson(static () => Display is { ReadingIndex: 2, IsReadingText: true }, "the boss is not beaten");
        RunUntil(static () => Api.Query.CanEnemyDamege, "the battle does not continue");
        // The battle has to go on while this line is still displayed, not because the lesson has
        // moved ahead.
        Assert.Equal(2, Display.ReadingIndex);
    }

    /// The text says that the guardian is already at work. The battle stops when an enemy is beaten.
    [Fact]
    public void A_hired_guardian_fights_during_her_lesson()
    {
        StartNewLesson(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Display is { ReadingIndex: 4, IsReadingText: true }, "no guardian is hired");
        Assert.True(UIKZMgr.s_CanEnemyDamage);
        Api.Events.AddEvent(E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default));
        Headless.Run(3);
        Assert.Equal((false, 4), (UIKZMgr.s_CanEnemyDamage, Display.ReadingIndex));
    }

    /// The guardian's boss does not appear again, so the next area has to start the lesson.
    [Fact]
    public void The_lesson_about_the_first_guardian_starts_even_if_the_game_was_closed_when_she_joined()
    {
        const int doneLessons = 1 << (int)Lesson.Step_1_게임_방법_안내
            | 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내
            | 1 << (int)Lesson.Step_3_피렐_육성_안내;
        UserData.ServerValue.RebirthCount = 0;
        StartNewLesson(Lesson.Step_5_가디언_획득_및_안내);
        PlayLesson(static () => Display is { ReadingIndex: 2, IsReadingText: true }, "the boss is not beaten");
        // Ownership is written directly, with no Guardian_Open event, so the usual trigger of the
        // next lesson is missing, as after a game closed at that moment.
        OwnGuardians(1);
        RestartGame();
        // Added after the restart to whatever progress is there, so that the first three lessons
        // count as done and cannot start in place of the expected one.
        UserData.ServerValue.TutorialProgress |= doneLessons;
        EnterArea(6);
        RunUntil(static () => IsRunning(Lesson.Step_6_가디언_육성안내), "the lesson about the guardian does not start");
    }

    /// The player can close the guardian's window and open that of another one.
    [Fact]
    public void The_lesson_about_stones_continues_whichever_guardian_wears_the_stone()
    {
        StartNewLesson(Lesson.Step_10_마석);
        PlayLesson(static () => Display is { IsReadingText: false, Target: "Tuto_MagicStone_Equip" }, "the hand does not appear");
        // The index is the same while the hand waits and when the text of that line appears; only
        // IsReadingText changes. The saved index therefore shows that the lesson continued with
        // this very line.
        var line = Display.ReadingIndex;
        // The stone is put on guardian 30 directly in the data, without pressing the button the
        // hand points to.
        UserData.GuardiansValue.SetMagicStoneId(30, Api.Id.ToId(Equip.일반마석, 10, false, 0));
        RunUntil(() => Display is { IsReadingText: true } && Display.ReadingIndex == line, "the lesson does not continue");
    }
}
