using LocalServer;
using Wandlight;
using Xunit;
using Popup = E.ConfirmPopupType;
using Step = Dq.StartStep;

namespace Checks;

/// Runs the whole game with its server, from the logo on, for players who log out or lose the connection.
public class SignInAgainChecks : Files.DataFolderTest
{
    readonly Host _server;

    public SignInAgainChecks()
    {
        Gallery.LoadedAssets.RestoreTables();
        Utl.DqData.LoadTablesOnce();
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        G.IsLoginSuccess = false;
        G.IsDestoryLoadingPanel = false;
        G.IsLogoWait = true;
        G.EMail = "";
        // The start step and the timer are static, and must be reset. That posts an event, which needs a running game.
        EventBus.Begin();
        Dq.Starter.SetStartStep(Step.None, 0, null);
        Dq.Timer.SetState(T.Timer.State.Default);
        Headless.Begin();
        _server = new(Folder, new());
        C.DQServer.Url = _server.Address;
        GameScenes.Define();
        Scenes.Load("Logo");
    }

    public override void Dispose()
    {
        C.DQServer.Url = "";
        _server.Dispose();
        base.Dispose();
    }

    /// True if the player was asked whether to begin a new game, and has declined the first time.
    bool _hasDeclinedNewGame;

    /// Starts the game as a guest who confirms all questions.
    void Play()
    {
        // The start takes hundreds of frames. "slowFrames" counts those that the frame limit would slow down.
        var slowFrames = 0;
        for (var i = 0; i < 5000 && Dq.Starter.GetStartStep() != Step.Step11_CompleteAll; i++)
        {
            Headless.Run(1, .05);
            var isLoading = Dq.Starter.GetStartStep() is > Step.Step1_FoundationComplete and < Step.Step10_WaitLoadingPanelToInGame;
            var isCovered = isLoading && i > 3 && UI.G.TopWindow == E.WindowType.AttendRewardWindow;
            Assert.False(isCovered, "the window with daily rewards covers the title screen");
            if (isLoading && UI.G.TopWindow == E.WindowType.None && Clock.TargetFrameRate > 0) slowFrames++;
            if (Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete) continue;
            if (Server.GetPacketInfoCount(Server.PacketState.Sending) > 0) Thread.Sleep(1);
            foreach (var e in Api.Events.Instance.EventList.ToArray())
                if (e is E.ConfirmPopupRequest { Type: Popup.BeginNewGame } && !_hasDeclinedNewGame)
                {
                    _hasDeclinedNewGame = true;
                    Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Cancel, Popup.BeginNewGame));
                }
                else if (e is E.ConfirmPopupRequest dialog)
                    Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, dialog.Type));
                else if (e is E.PopupUIRequest { Type: E.WindowType.SelectLoginWindow })
                {
                    UI.G.LoginType = Api.Game.LogInType.Guest;
                    Api.Process.SendSignal("SelectLogin");
                }
                else if (e is E.PopupUIRequest { Type: E.WindowType.NickNameWindow }) Api.Process.SendSignal("ChangeNickName");
            if (Dq.Starter.GetStartStep() == Step.Step10_WaitLoadingPanelToInGame) Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool());
        }
        var reached = Dq.Starter.GetStartStep();
        Assert.True(reached == Step.Step11_CompleteAll, $"{reached}: {string.Join('\n', Headless.Errors)}");
        Assert.InRange(slowFrames, 0, 10);
        Headless.Run(20, .05);
    }

    /// Posts the event while the lobby and the window with daily rewards are open. Both must close, because they would cover the title
    /// screen.
    static void Leave(E.Event e)
    {
        Api.Events.AddEvent(E.ShowGameLobby.GetFromPool(true));
        UI.G.StartPopupType = T.Dq.StartPopup.NewbiAttendBoard;
        Api.Popup.Open(E.WindowType.AttendRewardWindow);
        Headless.Run(9, .05);
        Assert.Equal(E.WindowType.AttendRewardWindow, UI.G.TopWindow);
        Api.Events.AddEvent(e);
        Headless.Run(3, .05);
        Assert.False(G.IsLobbyOpen);
        Assert.InRange(Dq.Starter.GetStartStep(), Step.Step6_LoginGoogle, Step.Step9_WaitSceneLoadComplete);
    }

    [Fact]
    public void A_reconnect_keeps_the_player_and_a_logout_removes_all_data()
    {
        Play();
        var first = G.UserId;
        var token = G.Token;
        UserData.StorageValue.Gold = 777;
        UserData.MasterValue.Level = 9;

        Leave(E.Reconnect.GetFromPool());
        Play();
        Assert.Equal((first, token, 9), (G.UserId, G.Token, UserData.MasterValue.Level));

        // No request can be sent now. Those in the queue must not be sent with the next player's login.
        C.DQServer.Url = "";
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_CallBack, 0, null);
        Leave(E.LogOut.GetFromPool(false));
        Assert.False(Server.IsWaiting(P.Packet.GameBackUp));
        C.DQServer.Url = _server.Address;
        // The data must be removed even if the game is killed now.
        Restart();
        Assert.Equal(("", 0L), (Api.Disk.GetString("GPGSID", ""), Preferences.Get("T.Ud.Storage.json").Length));
        Assert.False(_hasDeclinedNewGame);
        Play();
        Assert.True(_hasDeclinedNewGame);
        Assert.NotEqual(first, G.UserId);
        Assert.Equal((G.UserId, 1, true), (UserData.ServerValue.UserId, UserData.MasterValue.Level, UserData.StorageValue.Gold < 777));
        Assert.Empty(Headless.Errors);
    }

    /// The guest's id is stored nowhere else, so a logout must keep it.
    [Fact]
    public void A_guest_can_log_out_and_in_again()
    {
        Play();
        var (guest, rubies) = (G.UserId, UserData.StorageValue.Ruby);
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        // The response to a purchase was lost.
        Api.Disk.SetInt("UnheardPurchase_v2", 123);
        _server.Server.FindAccount(guest)!.Unheard["Purchase_v2"] = new(123, 0, null) { Rubies = 77 };
        Leave(E.LogOut.GetFromPool(false));
        // The login of another player does the same.
        Server.ClearUnanswered();
        Preferences.Flush();
        Restart();
        Play();
        Assert.Equal((guest, false, rubies + 77), (G.UserId, _hasDeclinedNewGame, UserData.StorageValue.Ruby));
    }

    /// The skill is still active at the logout, and the save only contains the time of its use.
    [Fact]
    public void A_paid_cooldown_reset_survives_a_logout()
    {
        Play();
        var (guest, kind) = (G.UserId, T.Master.SkillKind.CriticalBuff);
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        S.Master.Instance.GetSkillGd(kind)!.Level = 1;
        Api.Events.AddEvent(E.ActiveSkillRequest.GetFromPool(kind, true));
        Headless.Run(3, .05);
        Api.Events.AddEvent(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.All, default, E.CoolTimeReset.EventType.Request));
        Headless.Run(3, .05);
        ForemostUI.Confirmation.RunConfirmAction(Popup.Logout);
        for (var i = 0; i < 999 && G.UserId == guest; i++)
        {
            Headless.Run(1, .01);
            Thread.Sleep(1);
        }
        Play();
        var skill = S.Master.Instance.GetSkillGd(kind)!;
        Assert.Equal((guest, 1, true), (G.UserId, skill.Level, skill.CanUse));
    }

    /// The guest was linked to an account, but the response was lost.
    [Fact]
    public void A_new_guest_is_created_if_the_old_one_was_linked()
    {
        Play();
        var guest = G.UserId;
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        _server.Server.ChangeId(_server.Server.FindAccount(guest)!, "FB_ada");
        Api.Events.AddEvent(E.Reconnect.GetFromPool());
        for (var i = 0; i < 999 && !G.IsInvalidGoogleToken; i++)
        {
            Headless.Run(1, .05);
            Thread.Sleep(1);
        }
        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(1, .05);
        Play();
        Assert.Equal((true, false), (_hasDeclinedNewGame, G.UserId == guest));

        // The new guest can log out and in again, too.
        var next = G.UserId;
        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(3, .05);
        Play();
        Assert.Equal(next, G.UserId);
    }

    /// The player logs out with an active auto hunt, a red dot, an unfinished mini-game and a raid, and has taken the gift of the day.
    [Fact]
    public void A_logout_leaves_nothing_for_the_next_player()
    {
        Play();
        Api.Events.AddEvent(E.RequestAuto.GetFromPool(true));
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Story);
        Api.Disk.SetBool(T.Server.MiniGameInfo.All[0].UnfinishedKey, true);
        S.PurchaseManager.SaveGiftCount(1, Clock.UtcNow);
        Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        for (var i = 0; i < 99 && Dq.Timer.GetState() != T.Timer.State.PlayingStageDoorAnim; i++) Headless.Run(1, .05);
        Assert.Equal((true, false, T.Timer.State.PlayingStageDoorAnim),
            (S.Master.Instance.IsAutoHunt, S.PurchaseManager.HasGiftLeft, Dq.Timer.GetState()));

        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(3, .05);
        // The result of the raid would be sent with the next player's login.
        Assert.False(S.Map.IsRaidMode);
        // A window that closes only now may make a request like this one.
        Server.Request(P.Packet.ChangeLobbyBg, 0, static () => P.ChangeLobbyBg.Req.GetFromPool(0), static _ => { });
        Assert.False(Server.IsWaiting(P.Packet.ChangeLobbyBg));
        Play();
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Story);
        Headless.Run(3, .05);
        Assert.Equal((false, true, 0), (S.Master.Instance.IsAutoHunt, S.PurchaseManager.HasGiftLeft,
            Dq.Ask.User.GetMiniGameCount(UserData.ServerValue, T.Server.MiniGameInfo.All[0].Kind)));
        Assert.Equal((true, T.Timer.State.Default), (Api.Disk.GetBool("NewIconStory", false), Dq.Timer.GetState()));
        // The lock on the shop must not leave a red dot.
        Assert.False((View.Find("Tuto_Menu4Btn") as Button)?.HasNewIcon);
    }

    /// The game stays open between two touches. In the time zone of the tests, days begin at 18:30.
    [Theory]
    [InlineData("18:20", "18:40", false, 2)]
    [InlineData("18:20", "18:40", true, 1)]
    [InlineData("18:29", "18:31", false, 1)]
    [InlineData("14:00", "18:00", false, 1)]
    public void A_player_who_returns_on_a_new_day_gets_its_gifts_but_not_during_a_raid(string last, string next, bool isRaid, int gifts)
    {
        Play();
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        Api.Popup.CloseAll();
        Touch(last);
        if (isRaid) Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        WaitForServer();
        Assert.Equal((isRaid, T.Timer.State.Default), (S.Map.IsRaidMode, Dq.Timer.GetState()));
        S.Storage.OfflineGold = 0;
        Touch(next);
        WaitForServer();
        Touch();
        Play();
        Assert.Equal((gifts, last != "18:29"), (UserData.ServerValue.AttendPosition, S.Storage.OfflineGold > 0));
    }

    [Fact]
    public void A_player_who_returns_without_a_connection_gets_the_gifts_later()
    {
        Play();
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        Api.Popup.CloseAll();
        Touch("18:20");
        Touch("18:40");
        WaitForServer();
        C.DQServer.Url = "";
        Touch();
        Assert.True(Dq.Starter.IsPlaying);
        C.DQServer.Url = _server.Address;
        WaitForServer();
        Touch("18:42");
        Play();
        Assert.Equal(2, UserData.ServerValue.AttendPosition);
    }

    /// The backup after the sleep fails, so the server still counts the gold from the one before.
    [Fact]
    public void A_reconnect_after_sleep_does_not_give_the_gold_again()
    {
        Play();
        C.DQServer.Url = "http://127.0.0.1:1/";
        Dq.UtcClock.Source = static () => Clock.UtcNow.AddHours(1);
        WaitForServer();
        Assert.True(S.Storage.OfflineGold > 0);
        S.Storage.OfflineGold = 0;
        C.DQServer.Url = _server.Address;
        Api.Events.AddEvent(E.Reconnect.GetFromPool());
        Headless.Run(3, .05);
        Play();
        Assert.Equal(0, S.Storage.OfflineGold);
    }

    /// If a time is given, the touch is made in the last frame before a pause, and arrives at this time.
    static void Touch(string? time = null)
    {
        Api.Events.AddEvent(E.BeginTouch.GetFromPool(1, default));
        Headless.Run(1, .05);
        if (time != null)
        {
            var change = Headless.Start.Date + TimeSpan.Parse(time) - Clock.UtcNow;
            Dq.UtcClock.Source = () => Clock.UtcNow + change;
        }
        Headless.Run(3, .05);
    }

    static void WaitForServer()
    {
        for (var i = 0; i < 200 || Server.GetPacketInfoCount(Server.PacketState.Sending) > 0; i++)
        {
            Headless.Run(1, .05);
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void A_new_game_shows_no_message_about_a_backup_copy()
    {
        C.DQServer.IsRestoredFromBackup = true;
        Play();
        Assert.False(Api.Disk.GetBool(C.DQServer.RestoredFromBackupKey, false));
    }

    [Theory]
    [InlineData(7, 0), InlineData(7, 1), InlineData(17, 4), InlineData(20, 4), InlineData(39, 2), InlineData(5, 3)]
    public void The_loading_screen_shows_the_main_character_in_its_costume(int guardian, int costume)
    {
        Api.Disk.SetInt("Representation", Api.Id.ToId(T.Unit.Type.가디언, guardian));
        Api.Disk.SetInt("Costume", costume);
        for (var i = 0; i < 500 && Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete; i++) Headless.Run(1, .05);
        var shown = Scenes.GetAll<Engine.Image>().Select(static image => (image.Picture as Sprite)?.Name);
        Assert.Contains($"Guardian_{guardian:D2}{costume:D2}0", shown);
    }
}
