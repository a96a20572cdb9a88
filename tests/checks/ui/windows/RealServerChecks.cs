/*
 * Runs the client's windows against a game server in the same process and checks that both sides
 * end up with the same records. Prepare fills the client records from a full sample account, and
 * the constructor copies the client records into the server's account and connects the transport.
 * A test then sets the static focus values in UI.G, opens a window, presses buttons and waits for
 * the server before it compares UserData with _account. Where a test edits records by hand, it
 * mostly edits both sides, because an edit on one side would show up as a difference.
 */
using ForemostUI;
using Gallery;
using LocalServer;
using T.Guardian;
using T.Server;
using Wandlight.Layout;
using Xunit;
using Anim = UI.AnimationType;
using Make = UI.AlchemyMakeType;
using Popup = E.WindowType;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

/// The windows and managers with a real server. After each request, client and server must have equal records.
public sealed partial class RealServerChecks : WindowTest
{
    const GuardianType SampleGuardian = (GuardianType)5;

    readonly Settings _settings = new();
    readonly GameServer _server;
    /// <summary>
    /// The server's side of the player. Tests read it to see what the server stored, and edit it
    /// together with the client records.
    /// </summary>
    readonly LocalServer.Account _account;

    static T.Ud.Guardians Guardians => UserData.GuardiansValue;
    static T.Ud.Server Profile => UserData.ServerValue;

    public RealServerChecks()
    {
        _server = new(Folder, _settings);
        _account = Accounts.WithEverything();
        // The transport asks for the server through a function, so the field is read when it is
        // needed and not captured here.
        Web.Transport = new DirectTransport(() => _server);
        // The copy runs from client to server, so the account starts with whatever the client
        // records hold at this moment. It must come before the account is handed to the server.
        foreach (var record in _account.Records) record.Assign(T.DqData.Get(record.GetKind())!, T.Dq.AssignPolicy.Full);
        _server.AddOrReplaceAccount(_account);
    }

    protected override void Prepare()
    {
        var me = Accounts.WithEverything();
        // Here the copy runs the other way, from the sample account into the client's shared
        // records. The id and token below come from the same account, so that requests are sent as
        // that player.
        foreach (var record in me.Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        G.UserId = me.Id;
        G.Token = me.Profile.AccessToken!;
    }

    public override void Dispose()
    {
        // These values are static and would outlive the test, so they are reset before the server
        // and the base class are torn down.
        G.EventButtonView = false;
        UI.G.MiniGameArray = null;
        _server.Dispose();
        base.Dispose();
    }

    /// Opens a window, presses a button, and asserts that the value has changed.
    void AssertChanges(Popup window, string buttonText, Func<long> value, Action? prepare = null)
    {
        // The focus is set before prepare runs, so a caller can replace it, and both come before
        // Open because the window reads the focus values.
        UI.G.FocusUnitId = UnitOf((int)SampleGuardian);
        prepare?.Invoke();
        Open(window);
        // Windows without an amount picker have nothing to set here. Pickers of closed windows can
        // still be in the scene, hence the filter.
        foreach (var picker in Scenes.GetAll<AmountPicker>().Where(static p => p.Active)) picker.Value = 7;
        // The value is read after the window has opened, so a change made by opening it does not
        // count as the effect of the button.
        var before = value();
        Press(buttonText);
        WaitForServer();
        Assert.True(
            value() != before,
            $"{window} {buttonText}: still {before}; dialogs: {string.Join(' ', _dialogs)}; {string.Join('\n', Headless.Errors)}");
        // The next call opens its own window and finds its button by text, so nothing may stay
        // open from this one.
        Api.Popup.CloseAll();
        Headless.Run(6);
    }

    /// <summary>
    /// The upgrades run one after another on the same guardian and account, and the records are
    /// compared once at the end. Each call proves that its button had an effect; without that,
    /// equal records could simply mean that nothing happened.
    /// </summary>
    [Fact]
    public void Client_and_server_have_equal_records_after_upgrades()
    {
        AssertChanges(Popup.RebirthPotionWindow, "Use",
            static () => Guardians.GetMagicStoneId(SampleGuardian), static () => UI.G.FocusConvertType = E.ConvertType.Cristal);
        // The engraving is part of the magic stone's id, so it is extracted from the id. Comparing
        // whole ids would also accept a change of another part of the stone.
        AssertChanges(Popup.RelicAnimWindow, "Engrave +1",
            static () => Api.Id.EquipIdToEngrave(Guardians.GetMagicStoneId(SampleGuardian)),
            static () => UI.G.FocusAnimationType = Anim.Engrave);
        AssertChanges(Popup.RelicAnimWindow, "Engrave", static () => Profile.Rune, static () => UI.G.FocusAnimationType = Anim.Engrave);
        AssertChanges(Popup.RelicAnimWindow, "Enhance",
            static () => Guardians.GetSealedStoneId(SampleGuardian), static () => UI.G.FocusAnimationType = Anim.SealedUpgrade);
        AssertChanges(Popup.TranscendenceWindow, "Transcend",
            static () => Guardians.GetTranscendenceGrade(SampleGuardian),
            static () => UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianTrans);
        AssertChanges(Popup.TranscendenceWindow, "Promote",
            static () => (long)Guardians.GetScale(SampleGuardian),
            static () => UI.G.FocusUnitUpgradeType = UI.UnitUpgradeType.GuardianPromo);
        // Experience alone can drop when a level is gained, so level and experience are joined in
        // one number: level 3 with 50 is 300,050, and level 4 with 50 is 400,050.
        AssertChanges(Popup.RebirthPotionWindow, "Use",
            static () => Guardians.GetRebirthExp(SampleGuardian) + 100_000L * Guardians.GetRebirthLevel(SampleGuardian),
            static () => UI.G.FocusConvertType = E.ConvertType.Yggdrasil);
        // The relic type chosen in the preparation is 4, so the value watched is Level4; the two
        // must be changed together.
        AssertChanges(Popup.RelicUpgradeWindow, "Level up", static () => UserData.RelicsValue.Level4, static () =>
        {
            UI.G.FocusUpgradeType = UI.UpgradeType.Relic;
            UI.G.FocusRelicType = (T.Relic.RelicType)4;
        });
        AssertChanges(Popup.SelectUpgradeWindow, "Enhance", static () => Profile.Rune, static () =>
        {
            UI.G.FocusItemUpgradeType = UI.ItemUpgradeType.Costume;
            UI.G.FocusCostume = 2;
        });
        AssertChanges(Popup.ConversionGageWindow, "Exchange",
            static () => UserData.StorageValue.Fruit, static () => UI.G.FocusConvertType = E.ConvertType.Yggdrasil);
        AssertChanges(Popup.MakeAlchemyWindow, "Make",
            static () => Api.Query.Storage.GetGameData()!.SealedInventoryCount, static () => UI.G.FocusMakeType = Make.NormalSealedStone);
        // Making a skill stone adds to an inventory, so the count is watched. The skill to make is
        // passed as an id through FocusEquipId.
        AssertChanges(Popup.MakeAlchemyWindow, "Make",
            static () => Dq.Ask.SkillStorage.GetInventoryCount(UserData.SkillStorageValue),
            static () =>
            {
                UI.G.FocusMakeType = Make.NormalSkillStone;
                UI.G.FocusEquipId = Api.Id.ToId((T.SkillStorage.SkillType)3, 1, false);
            });
        AssertChanges(Popup.InventoryUpgradeWindow, "Buy", static () => StorageRecord.CurrentInventorySize);

        // GetChangeDatas lists the entries in which two records differ, so an empty list means
        // that they are equal.
        Assert.Empty(Guardians.GetChangeDatas(_account.Guardians));
        Assert.Empty(UserData.RelicsValue.GetChangeDatas(_account.Relics));
        Assert.Empty(UserData.SkillStorageValue.GetChangeDatas(_account.Party));
        // Storage may differ in AllRuby and the profile in DailyMissionReset; a difference under
        // another key fails the test.
        Assert.DoesNotContain(StorageRecord.GetChangeDatas(_account.Storage), static change => change.Key != "AllRuby");
        Assert.DoesNotContain(
            Profile.GetChangeDatas(_account.Profile), static change => change.Key != nameof(T.Ud.Server.DailyMissionReset));
    }

    /// <summary>
    /// The three steps depend on their order: a locked stone has to be unlocked before it can be
    /// taken off, and it has to be off before it can be equipped. Each step must change the id of
    /// the worn stone on the client, and the server must then hold the same id.
    /// </summary>
    [Fact]
    public void A_stone_can_be_unlocked_taken_off_and_equipped_again()
    {
        UI.G.FocusUnitId = UnitOf((int)SampleGuardian);
        Open(Popup.GuardianInfoWindow);
        Headless.Run(20);
        Press("Magic stone");
        var worn = Guardians.GetMagicStoneId(SampleGuardian);
        // The stone is legendary, so it is locked while a guardian wears it.
        foreach (var word in new[] { "", "Take off", "Equip" })
        {
            // The empty word stands for the lock, which is a picture without a caption and is
            // therefore tapped by position.
            if (word == "") Headless.Tap(Scenes.GetAll<Image>().First(IsLock).Middle);
            else Press(word);
            WaitForServer();
            Assert.NotEqual(worn, Guardians.GetMagicStoneId(SampleGuardian));
            // The new id becomes the reference for the next step, so each step is compared with
            // the one before it and not with the start.
            worn = Guardians.GetMagicStoneId(SampleGuardian);
            Assert.Equal(worn, _account.Guardians.GetMagicStoneId(SampleGuardian));
        }
        Assert.DoesNotContain(StorageRecord.GetChangeDatas(_account.Storage), static change => change.Key != "AllRuby");

        // A lock picture counts only if it is visible and lies inside a GuardianEquipItem; other
        // rows may show the same picture.
        static bool IsLock(Image image) =>
            image.Active && image.Picture == Signs.Lock && image.Object.GetInParents<GuardianEquipItem>() is not null;
    }

    /// Five servants leave, return with a reward, and leave again. The dot is shown until the reward is claimed.
    [Fact]
    public void An_exploration_brings_a_reward_and_can_be_repeated()
    {
        var button = Headless.Show(Build.Button(Text.Verbatim(""), static () => { }), order: -1);
        var compass = new MainUI.NewIcon(E.SetNewIcon.TargetType.ExplorEx, button);
        const int place = (int)AdventureKind.Level8;
        UI.G.FocusAdventureKind = AdventureKind.Level8;
        UI.G.FocusInfoType = UI.InformationType.None;
        Open(Popup.ExplorationWindow);
        for (var i = 0; i < C.Adventure.MaxValidServant; i++)
        {
            // The first press selects slot i, the second takes the first servant on offer. The
            // list is searched anew each round because the offer can change after a choice.
            PressRow(Scenes.GetAll<ExplorationItem>()[i]);
            PressRow(Scenes.GetAll<SelectServantItem>().First(static row => row.Active));
        }
        // A copy is taken because the array is shared state, and the same party is expected again
        // after the second departure.
        var party = UI.G.ExplorationArray.ToArray();
        Press("Start");
        Agree();
        Assert.Equal(party, Dq.Ask.Adventure.MakeAdventureInfoFromServerUd(UI.G.FocusAdventureKind, _account.Profile).ServantIndexes);
        Assert.Equal((false, true), (Words.Contains("Start"), Words.Contains("Cancel")));
        Open(Popup.AdventureWindow);
        Assert.Contains(Words, static words => words.StartsWith("23 "));
        Api.Popup.Close();

        // The end is moved one second into the past on both sides, so the exploration is complete
        // at once. With the client alone changed, the server would still count it as running.
        foreach (var side in new[] { Profile, _account.Profile }) side.SetAdventureCompleteTime(place, Dq.UtcClock.Now.AddSeconds(-1));
        Headless.Run(250, .05);
        compass.SetIconExploreComplete();
        Assert.True(button.HasNewIcon);
        Press("Claim");
        WaitForServer();
        // Zero on both sides means that no servants are recorded for this place any more, so the
        // claim has ended the exploration.
        Assert.Equal((0, 0), (Profile.GetAdventureServantInfo(place), _account.Profile.GetAdventureServantInfo(place)));
        Assert.False(button.HasNewIcon);
        Headless.Run(10);
        Press("OK");
        // Confirming the question after the reward sends the same party out again, which the saved
        // copy proves on the server.
        Agree();
        Assert.Equal(party, Dq.Ask.Adventure.MakeAdventureInfoFromServerUd(UI.G.FocusAdventureKind, _account.Profile).ServantIndexes);
    }

    /// This awakening needs no battle.
    [Fact]
    public void The_adventure_board_shows_an_awakening_with_otherworld_energy()
    {
        const string awake = "This guardian is as awake as can be.";
        // Both sides start from the same rank, so the request has an awakening left to perform and
        // the sentence is not on the board yet.
        foreach (var side in new[] { Guardians, _account.Guardians }) side.SetRank(UserData.MapValue.GuardianBoss, Grade.Silver);
        Open(Popup.SubContentsWindow);
        Assert.DoesNotContain(awake, Words);
        Post(E.RankUpGuardianRequest.GetFromPool(0, UI.AwakenType.UseAnotherMomentum));
        WaitForServer();
        // The window is not opened again between the two checks, so the board itself has to react
        // to the awakening.
        Assert.Contains(awake, Words);
    }

    /// With two fingers or the back key, windows can open and close in any frame.
    [Fact]
    public void Windows_can_be_closed_after_opening_and_closing_in_any_order()
    {
        // The fixed seed gives the same sequence in each run on the same runtime, so a failure can
        // be repeated.
        var (previousSink, random) = (Log.Sink, new Random(1));
        List<string> warnings = [];
        Log.Sink = (level, text) => { if (level > LogLevel.Note) warnings.Add(text); };
        Popup[] windows = [Popup.SelectGachaWindow, Popup.MyInfoWindow, Popup.EventWindow, Popup.MissionsWindow];
        for (var i = 0; i < 1000; i++)
        {
            // Zero to three presses fall between two runs of one to three frames, so several
            // windows can open and close within one frame, or while an earlier animation is still
            // going.
            for (var press = random.Next(4); press > 0; press--)
                if (random.Next(2) == 0) Api.Popup.Open(windows[random.Next(windows.Length)], hideOthers: random.Next(2) == 0);
                else Api.Popup.Close();
            Headless.Run(random.Next(1, 4));
        }
        // The limit of 20 turns a window that refuses to close into a failed assertion instead of
        // an endless loop.
        for (var i = 0; i < 20 && UI.G.TopWindow != Popup.None; i++)
        {
            Api.Popup.Close();
            Headless.Run(10);
        }
        // The sink is static, so it is put back before the assertions; a failing one then leaves
        // the log as it was.
        Log.Sink = previousSink;
        // A time scale other than 1 would mean that a window slowed or stopped the clock and did
        // not restore it on closing.
        Assert.Equal((Popup.None, 1f), (UI.G.TopWindow, Clock.Scale));
        Assert.DoesNotContain(Scenes.GetAll<PopupWindow>(), static window => window.Active);
        Assert.Empty(warnings);
    }

    [Fact]
    public void The_dot_of_the_mailbox_disappears_with_the_last_mail()
    {
        // Both mailboxes are emptied and given the same two mails, so that an index names the same
        // mail on client and server.
        foreach (var post in new[] { UserData.PostValue, _account.Post })
        {
            post.Assign(new T.Ud.Post { UserId = post.UserId }, T.Dq.AssignPolicy.Full);
            foreach (var count in new[] { 30, 40 })
                Dq.Ask.Msg.Add(post, T.Server.Msg.루비, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1, count);
        }
        var mailButton = new MainUI.RewardBtn(MainUI.RewardBtn.Type.Post);
        Headless.Show((Element)mailButton);
        Headless.Run(3);
        Post(E.SetNewIcon.GetFromPool(E.SetNewIcon.TargetType.Post, true, E.SetNewIcon.SetType.Set));
        for (var mail = 0; mail < 2; mail++)
        {
            Post(E.RequestUseMsg.GetFromPool(mail));
            WaitForServer();
            Headless.Run(60, .05);
            // The dot must stay after the first claim, when one mail is left, and disappear after
            // the second.
            Assert.Equal(mail == 0, mailButton.Object.GetAll<Button>()[0].HasNewIcon);
        }
    }

    [Fact]
    public void Claiming_all_mail_without_room_shows_the_reason()
    {
        foreach (var (post, storage) in new[] { (UserData.PostValue, StorageRecord), (_account.Post, _account.Storage) })
        {
            post.Assign(new T.Ud.Post { UserId = post.UserId }, T.Dq.AssignPolicy.Full);
            Dq.Ask.Msg.AddMsgSealedStone(post, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1, GuardianSkillType.마력_변환, 3);
            // Fifty slots are filled on both sides, so the three stones in the mail find no room.
            for (var i = 0; i < 50; i++) storage.SetSealedInventory(i, Api.Id.ToId(GuardianSkillType.마력_변환, 1, false));
        }
        Dq.Ask.Msg.RecomputeDisplayIndex(UserData.PostValue);
        // The event carries no index here, unlike the claim of a single mail, and so asks for all
        // of them.
        Post(E.RequestUseMsg.GetFromPool());
        WaitForServer();
        // The list must match exactly: one notice with the reason, and no second dialog.
        Assert.Equal([E.ConfirmPopupType.NotEnoughSealedStoneInventory], _dialogs);
    }

    [Fact]
    public void Each_button_of_the_adventure_board_opens_its_window()
    {
        List<Popup> requested = [];
        Headless.Make(new S.Map());
        TestEvents.Listen((E.PopupUIRequest e) => requested.Add(e.Type));
        Open(Popup.SubContentsWindow);
        foreach (var (caption, window) in new[]
        {
            ("Season raid", Popup.RaidWindow),
            ("Servant raid", Popup.RaidWindow),
            ("Return season", Popup.ReprintListWindow),
            ("Mini-games", Popup.MiniGameWindow),
            ("Exploration", Popup.AdventureWindow),
            ("Main story", Popup.MainStoryWindow),
            ("Side stories", Popup.SubStoryWindow),
            ("Alchemy lab", Popup.AlchemyWindow),
        })
        {
            // The raid type is static and would keep the value of the previous button, so it is
            // cleared before each press.
            UI.G.FocusRaidType = RaidType.None;
            var (button, list) = (Find(caption), Find(caption).Object.GetInParents<Scroll>()!);
            // A button is cut off if its centre is closer to the right edge than half its width:
            // on a screen 700 wide, a button of 100 is cut off beyond 650. The list is then
            // scrolled to its end.
            if (button.Middle.X > Screen.Width - button.Size.X / 2) list.Offset = list.MaxOffset;
            Headless.Run(2);
            Press(caption);
            WaitForServer();
            Headless.Run(30);
            // Only the latest request counts, because the list also holds those of earlier buttons
            // and of the board itself.
            Assert.True(
                requested[^1] == window,
                $"{caption}: {string.Join(" ", requested)}; dialogs: {string.Join(" ", _dialogs)}; {string.Join("\n", Headless.Errors)}");
            Assert.Equal(
                caption == "Season raid" ? RaidType.SeasonRaid : caption == "Servant raid" ? RaidType.ServantRaid : RaidType.None,
                UI.G.FocusRaidType);
            // If the assembly has no class with the window's name, nothing can appear on the
            // screen, so the request alone is checked.
            if (typeof(PopupWindow).Assembly.GetType($"ForemostUI.{window}") is null) continue;
            Assert.Equal(window, UI.G.TopWindow);
            Headless.Tap(View.Find("Close")!.Middle);
            Headless.Run(40);
            // Closing the window must lead back to the board, which the next round needs to find
            // its button.
            Assert.Equal(Popup.SubContentsWindow, UI.G.TopWindow);
        }
    }

    static void PressRow(Behaviour row)
    {
        // The action button is the last visible one in the row. Hidden buttons are left out, since
        // one of them could otherwise be the last.
        Headless.Tap(row.Object.GetAll<Button>(includeHidden: false)[^1].Middle);
        Headless.Run(10);
    }

    void Agree()
    {
        // The frames give the question time to appear before its button is searched.
        Headless.Run(20);
        Press("Yes");
        WaitForServer();
    }

    [Fact]
    public void A_past_season_that_ends_replaces_the_one_on_the_screen()
    {
        const int played = 5, level = 7;
        Dq.Ask.ReprintDungeon.SetFirstClearLevel(UserData.ReprintValue, played, level);
        // Levels 1 to 6 are marked as taken, so level 7 is the first with a reward to claim. That
        // is the number the mission panel must show.
        for (var taken = 1; taken < level; taken++) Dq.Ask.ReprintDungeon.SetRewardLevel(UserData.ReprintValue, played, taken, true);
        Headless.Make(new GameManager());
        G.ReprintDungeon.Season = played;
        // The screen starts on season 12 while the season that ends is 5, so the expected texts
        // can only come from a switch. "Level 8" follows the cleared level 7.
        UI.G.FocusReprintSeason = 12;
        Open(Popup.ReprintWindow);
        Post(E.UpdateStageStatus.GetFromPool(T.Map.Stage.RemakeStageKind.EndReprint, 1, 1, true));
        Headless.Run(20);
        Assert.Contains("Level 8", Words);
        Assert.Equal(level, Scenes.GetAll<ReprintMissionPanel>().Single()[1]);
    }

    /// The raid, the window with the shop, the button of the shop, and the goods.
    [Theory]
    [InlineData(RaidType.SeasonRaid, Popup.RaidWindow, "Shop", "Season\u00A059 : Windblown Farmer")]
    [InlineData(RaidType.ServantRaid, Popup.RaidWindow, "Shop", "Stone-Skip Pilot")]
    [InlineData(RaidType.ReprintDungeon, Popup.ReprintListWindow, "Items", "Legendary magic stone box")]
    public void Each_shop_has_its_own_currency(RaidType raid, Popup window, string shop, string goods)
    {
        // The three currencies keep a fixed order, so that arrays taken before and after, or from
        // client and server, can be compared by position.
        static int[] Money(T.Ud.Server profile, T.Ud.Reprint seasons) => [profile.MemoryPiece, profile.Sapphire, seasons.ReprintMoney];
        UI.G.FocusRaidType = raid;
        Headless.Make(new S.Map()).GetSeaonInfo = new() { RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season };
        Open(window);
        Press(shop);
        Headless.Run(8);
        var before = Money(Profile, UserData.ReprintValue);
        var row = Scenes.GetAll<ContentStoreItem>().First(row => row.Object.GetAll<Label>().Any(label => label.Text.ToString() == goods));
        PressRow(row);
        Agree();
        var money = Money(Profile, UserData.ReprintValue);
        // A lower sum proves that something was paid; if not, the dialogs in the message show why
        // the purchase stopped.
        Assert.True(money.Sum() < before.Sum(), string.Join(' ', _dialogs));
        Assert.Equal(money, Money(_account.Profile, _account.Seasons));
        Assert.Equal(_account.Seasons.ReprintShopInfo, UserData.ReprintValue.ReprintShopInfo);
        Headless.Run(4);
        // Except keeps the amounts that were not there before, and Single fails if more than one
        // currency changed. From 2000, 300, 50 to 2000, 200, 50 it leaves 200, which must be on
        // the screen.
        Assert.Contains($"{money.Except(before).Single():n0}", Words);
        // If a costume was bought, the row shows the next one.
        var words = row.Object.GetAll<Label>().Select(static label => label.Text.ToString()).ToArray();
        // The old goods may stay in the row only if it is marked as sold out.
        Assert.True(words.Contains("Sold out") || !words.Contains(goods), string.Join(' ', words));
    }

    /// The player could pay for it, and is told when it will be sold.
    [Fact]
    public void The_newest_costume_is_only_sold_in_free_seasons()
    {
        UI.G.FocusRaidType = RaidType.SeasonRaid;
        Profile.MemoryPiece = 2000;
        Headless.Make(new S.Map()).GetSeaonInfo = new()
        {
            RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season,
            LimitTime = Dq.UtcClock.Now.AddDays(6).AddMinutes(1),
        };
        Open(Popup.RaidWindow);
        Press("Shop");
        Headless.Run(8);
        var row = Scenes.GetAll<ContentStoreItem>().First(static row => row.Active);
        // The button is not dimmed although the purchase is refused, which shows that the money
        // suffices and the season is the reason.
        Assert.False(row.Object.GetAll<Button>(includeHidden: false)[^1].Dimmed);
        PressRow(row);
        Assert.Contains("This is sold in free seasons only. The next one begins in 6 d 00:00.", Words);
    }

    [Fact]
    public void A_locked_costume_shows_what_it_requires()
    {
        // All seasons are locked, so the first visible row is a locked one whichever season it
        // shows.
        for (var season = 1; season <= C.ReprintDungeon.MaxSeason; season++)
            Dq.Ask.ReprintDungeon.SetBuyCostumeLock(UserData.ReprintValue, season, true);
        Open(Popup.ReprintListWindow);
        Headless.Run(8);
        PressRow(Scenes.GetAll<ContentStoreItem>().First(static row => row.Active));
        Headless.Run(8);
        Assert.Contains("Clear this season 50 times", Words);
    }

    [Fact]
    public void The_result_of_a_raid_shows_its_reward()
    {
        G.PlayRaidType = RaidType.SeasonRaid;
        // Client and account get the same key, and the account the same kind of raid, so that both
        // sides speak of one raid when its end is reported.
        S.Master.RaidKey = 7;
        _account.RaidKey = 7;
        _account.Raid = RaidType.SeasonRaid;
        var before = Profile.MemoryPiece;
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(1, 1, "", false, T.Map.Stage.MoveAreaKind.EndRaid));
        WaitForServer();
        Headless.Run(60, .05);
        Assert.True(Profile.MemoryPiece > before);
        // The reward shown must equal the gain: from 500 to 620 pieces, the text is "+120".
        Assert.Contains($"+{Profile.MemoryPiece - before}", Words);
    }
}
