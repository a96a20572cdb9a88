/*
 * Checks which events of the game start a lesson, show a hint or report something, and what
 * happens to a lesson when the game is closed in the middle of it. The small helpers at the top
 * imitate events by changing UserData and sending the event that the game would send. One test
 * runs a table of such events, and the others play a lesson up to a certain line and then
 * interfere. Lessons count as done by their bit in TutorialProgress, so the tests set this mask
 * before the event. Most of the state is static and survives RestartGame, so the order of steps
 * matters.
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
    /// Sends the news of a stone without putting one into the inventory. Without a guardian,
    /// Open(0) locks all 40, so that nobody could wear it.
    /// </summary>
    static void Gets(AddInventoryItemKind how, bool hasGuardian = true)
    {
        Open(hasGuardian ? 2 : 0);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.AddItem, Api.Id.ToId(Equip.일반마석, 10, false, 0), how));
    }

    static void Open(int guardians)
    {
        // Also locks the guardians above the number: Open(2) opens 1 and 2 and locks 3 to 40,
        // whatever an earlier step has opened.
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetIsOpen(g, g <= guardians);
    }

    static void Tell(Cash.Type news)
    {
        var e = E.UpdateCash.GetFromPool();
        e.Type = news;
        // Everything except Relic_Add is sent as news of a guardian, so a type of another category
        // needs its own case here.
        e.Category = news == Cash.Type.Relic_Add ? Cash.Category.Relic : Cash.Category.Guardian;
        Api.Events.AddEvent(e);
    }

    static void OwnRelics(int relics)
    {
        // Relics above the number go back to level 0. The levels are written before the news is
        // sent, so that a listener can tell a first relic from a second one.
        for (var i = 1; i <= 42; i++) UserData.RelicsValue.SetLevel(i, i <= relics ? 1 : 0);
        UI.G.FocusRelicType = (T.Relic.RelicType)1;
        Api.Popup.Open(Popup.RelicWindow);
        Tell(Cash.Type.Relic_Add);
    }

    /// <summary>
    /// Sends the response of a closed window without opening it. FocusInventory is set first,
    /// because it is what tells a shown stone from another item.
    /// </summary>
    static void Closes(Popup window, Gd.Storage.InventoryType shown = Gd.Storage.InventoryType.None)
    {
        Open(2);
        UI.G.FocusInventory = shown;
        Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, window));
    }

    /// The player enters an area of this stage.
    static void Comes(int stage, MoveAreaKind how = MoveAreaKind.NextArea, bool toBoss = false)
    {
        // The stage is announced as a step from the one before, such as 4 to 5 for stage 5, and
        // gets two frames before the area or the boss follows. With toBoss, the value of how is
        // not used.
        Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(RemakeStageKind.GameStart, stage - 1, stage, true));
        Headless.Run(2);
        if (toBoss) MeetsBoss();
        else Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(2, 1, "", false, how));
    }

    /// The window is closed in the frame in which the lesson would begin, or in the frame before.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_lesson_starts_for_a_window_that_is_closing(bool inTheSameFrame)
    {
        // All bits of -1 are set, so every lesson counts as done and the window can open without
        // starting its own lesson.
        UserData.ServerValue.TutorialProgress = -1;
        Api.Popup.Open(Popup.RaidWindow);
        RunUntil(static () => Scenes.GetAll<ForemostUI.RaidWindow>() is [{ Active: true }], "the window does not open");
        Headless.Run(12);
        // Makes the lesson about raids possible again, now that the window is open. Without this,
        // the test would pass because the lesson is already done.
        UserData.ServerValue.TutorialProgress = 1 << (int)Lesson.Step_1_게임_방법_안내;
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Lesson.Step_14_레이드));
        if (inTheSameFrame) Headless.Run();
        Api.Popup.Close();
        Headless.Run(12);
        Assert.Equal((Popup.None, false), (UI.G.TopWindow, UIKZMgr.IsProgressTutorial));
        // The lesson must not count as done either, or the player would miss it at the next visit.
        Assert.False(UIKZMgr.Me!.IsDoneTutorial(Lesson.Step_14_레이드));
    }

    /// The first stages of a new player, the first items, and windows that open for the first time.
    [Fact]
    public void Each_lesson_starts_with_its_event()
    {
        // The rows run in order and share this object. RebirthCount becomes 1 in the row of the
        // second life and stays so until the row of the star sets it back to 0, so a row that is
        // moved across these two runs under another condition. A row that brings default expects
        // no lesson.
        var server = UserData.ServerValue;
        server.RebirthCount = 0;
        List<(string Sign, Action Happens, Lesson Brings)> signs =
        [
            ("an area", static () => Comes(1), Lesson.Step_2_골드_및_골드_보관함_안내),
            ("an area after the second lesson", () =>
            {
                // Adds to the mask that the loop has just reset. With the first two lessons done,
                // the same kind of event brings the third.
                server.TutorialProgress |= 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내;
                Comes(2);
            }, Lesson.Step_3_피렐_육성_안내),
            ("a boss", static () => Comes(2, toBoss: true), Lesson.Step_4_보스안내),
            ("the boss with a guardian", static () => Comes(5, toBoss: true), Lesson.Step_5_가디언_획득_및_안내),
            ("the stage of the star", static () => Comes(3), default),
            ("its boss", static () => Comes(3, toBoss: true), default),
            ("a later stage", static () => Comes(11), default),
            ("the start", static () => Comes(1, MoveAreaKind.GameStart), default),
            ("a second life", () => { server.RebirthCount = 1; Comes(1); }, default),
            ("a stone of a mimic", static () => Gets(AddInventoryItemKind.GetMagicStoneByMimic), Lesson.Step_10_마석),
            ("a stone of a boss", static () => Gets(AddInventoryItemKind.GetMagicStoneByBoss), Lesson.Step_10_마석),
            ("a stone of a box", static () => Gets(AddInventoryItemKind.GetMagicStoneByEquipBox_Grade2), default),
            ("a stone for nobody", static () => Gets(AddInventoryItemKind.GetMagicStoneByBoss, hasGuardian: false), default),
            ("a stone was shown", static () => Closes(Popup.GetItemWindow, Gd.Storage.InventoryType.MagicStone), Lesson.Step_10_마석),
            ("something else was shown", static () => Closes(Popup.GetItemWindow), default),
            ("the game was rated", static () => Closes(Popup.EvaluationWindow), Lesson.Step_8_성물_뽑기),
            ("a first relic", static () => OwnRelics(1), Lesson.Step_8_1_성물_획득),
            ("a second relic", static () => OwnRelics(2), default),
            ("a first guardian", static () => { Open(1); Tell(Cash.Type.Guardian_Open); }, Lesson.Step_6_가디언_육성안내),
            ("a second guardian", static () => { Open(2); Tell(Cash.Type.Guardian_Open); }, default),
            .. s_lessons
                .Where(static of => of.Value.Window is not (Popup.None or Popup.AlchemyWindow or Popup.RelicWindow))
                .Select(static of => ($"{of.Value.Window}", (Action)(() =>
                {
                    // The state comes before the window, since two lessons share the raid window
                    // and FocusRaidType decides between them. The relic window has its own rows,
                    // and the alchemy window is left out because its two lessons differ by tab.
                    of.Value.Needs?.Invoke();
                    Api.Popup.Open(of.Value.Window);
                }), of.Key)),
            ("the servants' raid before its season", static () =>
            {
                UI.G.FocusRaidType = T.Server.RaidType.ServantRaid;
                UI.G.PakageType = T.Map.RegularType.Regular;
                Api.Popup.Open(Popup.RaidWindow);
            }, Lesson.Step_18_서번트_레이드),
            ("a star", () =>
            {
                // Ends the second life of the earlier row. Unlike the row of the star's stage,
                // this one also sets CurrentStage.
                server.RebirthCount = 0;
                UserData.MapValue.CurrentStage = 3;
                Comes(3);
            }, Lesson.Step_7_슈팅스타),
            ("Nazar, while he is in a shop", static () =>
            {
                // The lesson is requested directly, but another window is on top by then, so it
                // must not begin.
                Api.Popup.Open(Popup.GoldStorageUpgradeWindow);
                Headless.Run(12);
                Api.Events.AddEvent(E.ShowTutorial.GetFromPool(Lesson.Step_19_나자르));
            }, default),
        ];
        foreach (var (sign, happens, brings) in signs)
        {
            RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
            // Each row starts with the first lesson alone done, whatever the row before has
            // changed.
            server.TutorialProgress = 1 << (int)Lesson.Step_1_게임_방법_안내;
            happens();
            // After a longer time, the battle would reach the next area by itself.
            for (var i = 0; i < (brings == default ? 12 : 100) && !UIKZMgr.IsProgressTutorial; i++) Headless.Run();
            // The sign is on both sides, so that a failure names its row. An expected lesson has
            // up to 100 frames to begin, and the absence of one is checked after 12.
            Assert.Equal((sign, brings), (sign, UIKZMgr.IsProgressTutorial ? (Lesson)Speaker.Lesson : default));
            Clear();
            // Deletes the record of the interrupted lesson.
            Api.Disk.SetString("Tutorial", "");
            RestartGame();
            Clear();
        }
        // One row has set this to Regular. It is static and would reach later tests.
        UI.G.PakageType = T.Map.RegularType.Free;

        // Also stops the windows that open one after another when the game starts.
        static void Clear()
        {
            UI.G.StartPopupType = T.Dq.StartPopup.None;
            Api.Popup.CloseAll();
            Headless.Run(12);
        }
    }

    /// The hint about gold needs enough gold for ten levels.
    [Theory]
    [InlineData(0, 200, 0, "Is the road too steep?"), InlineData(0, 199, 0, ""), InlineData(1, 200, 0, "")]
    [InlineData(0, 8, 2000, "Too strong?"), InlineData(0, 8, 100, ""), InlineData(1, 8, 2000, "")]
    public void A_lost_boss_fight_shows_a_hint(int rebirths, int level, long gold, string hears)
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
        UserData.ServerValue.RebirthCount = rebirths;
        UserData.MasterValue.Level = level;
        UserData.StorageValue.Gold = gold;
        // Reports the area as left by giving up a boss fight, which is the event that the hints
        // wait for.
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(2, 1, "", true, MoveAreaKind.GiveUpBossClear));
        Headless.Run(4);
        string[] words = ["Is the road too steep?", "Too strong?"];
        // Collects all hints that are visible, so two at once would fail as well. At level 200 the
        // first hint needs no gold, and at level 199 nothing appears. At level 8, 2000 gold is
        // enough for the second hint and 100 is not. After a rebirth both stay away.
        Assert.Equal(hears, string.Join(' ', words.Where(static word =>
            Scenes.GetAll<Label>().Any(label => label.Active && $"{label.Text}".StartsWith(word)))));
    }

    [Fact]
    public void A_save_restored_from_a_copy_is_reported_once_after_the_lobby()
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
        UserData.ServerValue.RebirthCount = 1;
        List<string> told = [];
        // Messages go into the same list as the markers of the loop, so the final comparison
        // checks when a message came and not just that it came.
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.DevToast e) => told.Add($"{e.Message}")).EndRegiste();
        Api.Disk.SetBool(C.DQServer.RestoredFromBackupKey, true);
        // The first round is in the lobby and has to stay silent without using up the report. The
        // second brings the message, and the third shows that it is not repeated. The last value
        // leaves the lobby closed.
        foreach (var isInLobby in (bool[])[true, false, false])
        {
            G.IsLobbyOpen = isInLobby;
            told.Add($"{isInLobby}");
            Comes(2);
            Headless.Run(4);
        }
        Assert.Equal(["True", "False", "Your saved game was lost. This is its newest copy.", "False"], told);
    }

    /// The player stays at the last stage, and can beat its guardian repeatedly.
    [Fact]
    public void Reaching_the_last_stage_is_reported_once()
    {
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
        List<string> told = [];
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.DevToast e) => told.Add($"{e.Message}")).EndRegiste();
        // Clearing the stage before the last one reports nothing, the first clear of the last one
        // brings the message, and the second clear is silent.
        foreach (var cleared in (int[])[C.Map.MaxStage - 1, C.Map.MaxStage, C.Map.MaxStage])
        {
            told.Add($"{cleared}");
            Api.Events.AddEvent(E.UpdateStageStatus.GetFromPool(RemakeStageKind.Clear, cleared, C.Map.MaxStage, true));
            Headless.Run(4);
        }
        // The numbers are written out, so this line has to change together with C.Map.MaxStage.
        Assert.Equal(["5999", "6000", "You walked the road to its very end. Bravo! Start anew, and it begins again.", "6000"], told);
    }

    /// The game is restarted several times during the lesson.
    [Fact]
    public void The_gold_of_a_lesson_is_given_once()
    {
        const Lesson growing = Lesson.Step_3_피렐_육성_안내;
        const string levelUp = "Tuto_Master_LeveLUp";
        var given = 0L;
        new T.GameObjectEvents(UIKZMgr.Me!, 0).Registe((E.UpdateStorageStatus e) =>
        {
            // Counts the presents alone: they arrive as gold of the kind SellItem, and other
            // changes of gold are left out.
            if (e.Kind == UpdateStorageKind.ChangeGold && e.ChangeKind == (int)ChangeGoldKind.SellItem) given += e.ChangedAmount;
        }).EndRegiste();
        // Both levels start at 1, so that the 2 at the end proves one step of each.
        UserData.MasterValue.Level = 1;
        UserData.MasterValue.SkillLevel1 = 1;
        Ask(growing);
        for (var starts = 0; starts < 3; starts++)
        {
            // Stops while the hand points to the button, before it is pressed. The present has
            // been given by then, and each round comes back to this same line.
            PlayLesson(static () => Speaker.Target == levelUp, "he is to grow");
            Headless.Run(3);
            Assert.Equal(C.Gold.TutorialLevel, given);
            // The server counts the lesson as done although it is still running. That it goes on
            // after a restart therefore cannot depend on this bit.
            RunUntil(static () => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)growing), "the server does not hear of it");
            // After the restart the player is only in the lobby, where the lesson does not continue.
            G.IsLobbyOpen = true;
            RestartGame();
            Comes(2);
            Headless.Run(12);
            Assert.False(UIKZMgr.IsProgressTutorial);
            // A lesson about a window does not replace the interrupted one.
            if (starts == 0)
            {
                // Another lesson begins and is skipped between two starts. The interrupted one
                // still has to come back below.
                Begin(Lesson.Step_28_계정_연동);
                UIKZMgr.Me!.Skip();
            }
            G.IsLobbyOpen = false;
            RestartGame();
            RunUntil(static () => UIKZMgr.IsProgressTutorial, "it does not go on");
        }
        // The condition is never true, so the lesson is played to its end.
        PlayLesson(static () => false, "he grows");
        Assert.Equal((2, 2), (UserData.MasterValue.Level, UserData.MasterValue.SkillLevel1));
        // The second present belongs to a later line, which the player had not reached before.
        Assert.Equal(C.Gold.TutorialLevel + C.Gold.TutorialHeroSkill, given);
    }

    /// The next line is about the damage of the new guardian, who has to attack.
    [Fact]
    public void The_battle_continues_after_the_first_guardian_has_joined()
    {
        Ask(Lesson.Step_5_가디언_획득_및_안내);
        Assert.False(Api.Query.CanEnemyDamege);
        PlayLesson(static () => Speaker is { ReadingIndex: 2, IsReadingText: true }, "the boss stands");
        // Nothing is pressed here, so the fight has to go on while the text is still open. The
        // next line checks that the index has not moved.
        RunUntil(static () => Api.Query.CanEnemyDamege, "nobody fights");
        Assert.Equal(2, Speaker.ReadingIndex);
    }

    /// The text says that the guardian is already at work. The battle stops when an enemy is beaten.
    [Fact]
    public void A_hired_guardian_fights_during_her_lesson()
    {
        Ask(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Speaker is { ReadingIndex: 4, IsReadingText: true }, "nobody is hired");
        Assert.True(UIKZMgr.s_CanEnemyDamage);
        Api.Events.AddEvent(E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default));
        Headless.Run(3);
        // The battle has stopped, and the beaten enemy has not moved the lesson to another line.
        Assert.Equal((false, 4), (UIKZMgr.s_CanEnemyDamage, Speaker.ReadingIndex));
    }

    /// The guardian's boss does not appear again, so the next area has to start the lesson.
    [Fact]
    public void The_lesson_about_the_first_guardian_comes_even_if_the_game_is_closed_when_she_joins()
    {
        // The first three lessons count as done, so that none of them takes the place of the one
        // about the guardian.
        const int known = 1 << (int)Lesson.Step_1_게임_방법_안내 | 1 << (int)Lesson.Step_2_골드_및_골드_보관함_안내 | 1 << (int)Lesson.Step_3_피렐_육성_안내;
        UserData.ServerValue.RebirthCount = 0;
        Ask(Lesson.Step_5_가디언_획득_및_안내);
        PlayLesson(static () => Speaker is { ReadingIndex: 2, IsReadingText: true }, "the boss stands");
        // The guardian has joined, but the game closes before the lesson that normally follows can
        // begin.
        Open(1);
        RestartGame();
        // Adds the bits and keeps those that the interrupted lesson may have set.
        UserData.ServerValue.TutorialProgress |= known;
        Comes(6);
        RunUntil(static () => IsRunning(Lesson.Step_6_가디언_육성안내), "nobody tells of her");
    }

    /// The player can close the guardian's window and open that of another one.
    [Fact]
    public void The_lesson_about_stones_continues_whichever_guardian_wears_the_stone()
    {
        Ask(Lesson.Step_10_마석);
        PlayLesson(static () => Speaker is { IsReadingText: false, Target: "Tuto_MagicStone_Equip" }, "nobody is to wear it");
        var line = Speaker.ReadingIndex;
        // Writes the stone straight to guardian 30, without the window that the hand points into.
        UserData.GuardiansValue.SetMagicStoneId(30, Api.Id.ToId(Equip.일반마석, 10, false, 0));
        // The line keeps its index while it changes from waiting for a press to showing text, so
        // both are compared.
        RunUntil(() => Speaker is { IsReadingText: true } && Speaker.ReadingIndex == line, "she waits");
    }
}
