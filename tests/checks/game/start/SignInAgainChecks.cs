using LocalServer;
using Wandlight;
using Xunit;
using Popup = E.ConfirmPopupType;
using Step = Dq.StartStep;

namespace Checks;

/// The whole game from the logo on, with its server, for players who leave and come back.
public class SignInAgainChecks : Files.PlayerFolder
{
    readonly Host _server;

    public SignInAgainChecks()
    {
        Gallery.Stock.ShowTables();
        Utl.DqData.LoadTablesOnce();
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        G.IsLoginSuccess = false;
        G.IsDestoryLoadingPanel = false;
        G.IsLogoWait = true;
        G.EMail = "";
        // The step outlives a game, and only a game can tell of it.
        Bus.Begin();
        Dq.Starter.SetStartStep(Step.None, 0, null);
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

    /// He was asked whether he means to leave his old game, and went back to choose once more.
    bool _hasHesitated;

    /// A new guest who agrees to everything and begins at once.
    void Play()
    {
        // Hundreds of frames pass, and the player waits for each.
        var held = 0;
        for (var i = 0; i < 5000 && Dq.Starter.GetStartStep() != Step.Step11_CompleteAll; i++)
        {
            Headless.Run(1, .05);
            var isLoading = Dq.Starter.GetStartStep() is > Step.Step1_FoundationComplete and < Step.Step10_WaitLoadingPanelToInGame;
            Assert.False(isLoading && i > 3 && UI.G.TopWindow == E.WindowType.AttendRewardWindow, "a board lies over the title");
            if (isLoading && UI.G.TopWindow == E.WindowType.None && Clock.TargetFrameRate > 0) held++;
            if (Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete) continue;
            if (Server.GetPacketInfoCount(Server.PacketState.Sending) > 0) Thread.Sleep(1);
            foreach (var e in Api.Events.Instance.EventList.ToArray())
                if (e is E.ConfirmPopupRequest { Type: Popup.BeginNewGame } && !_hasHesitated)
                {
                    _hasHesitated = true;
                    Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Cancel, Popup.BeginNewGame));
                }
                else if (e is E.ConfirmPopupRequest question)
                    Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, question.Type));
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
        Assert.InRange(held, 0, 10);
        Headless.Run(20, .05);
    }

    /// From the lobby and a board of presents. Both would lie over the title, and the next board, too.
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
    public void Who_leaves_makes_room_and_who_was_cut_off_goes_on()
    {
        Play();
        var first = G.UserId;
        var token = G.Token;
        UserData.StorageValue.Gold = 777;
        UserData.MasterValue.Level = 9;

        Leave(E.Reconnect.GetFromPool());
        Play();
        Assert.Equal((first, token, 9), (G.UserId, G.Token, UserData.MasterValue.Level));

        // Nothing leaves in this moment, and what waits must not go out under the next name.
        C.DQServer.Url = "";
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_CallBack, 0, null);
        Leave(E.LogOut.GetFromPool(false));
        Assert.False(Server.IsWaiting(P.Packet.GameBackUp));
        C.DQServer.Url = _server.Address;
        // Also if the game is killed now.
        Restart();
        Assert.Equal(("", 0L), (Api.Disk.GetString("GPGSID", ""), Preferences.Get("T.Ud.Storage.json").Length));
        Assert.False(_hasHesitated);
        Play();
        Assert.True(_hasHesitated);
        Assert.NotEqual(first, G.UserId);
        Assert.Equal((G.UserId, 1, true), (UserData.ServerValue.UserId, UserData.MasterValue.Level, UserData.StorageValue.Gold < 777));
        Assert.Empty(Headless.Errors);
    }

    /// They could never sign in again if he had to stay, and nobody else knows his name.
    [Fact]
    public void A_guest_who_makes_room_for_others_comes_back()
    {
        Play();
        var (guest, rubies) = (G.UserId, UserData.StorageValue.Ruby);
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        // He never heard that a helper came whom he had paid.
        Api.Disk.SetInt("UnheardPurchase_v2", 123);
        _server.Server.Find(guest)!.Unheard["Purchase_v2"] = new(123, 0, null) { Rubies = 77 };
        Leave(E.LogOut.GetFromPool(false));
        // As the login of somebody else does.
        Server.ForgetUnheard();
        Preferences.Flush();
        Restart();
        Play();
        Assert.Equal((guest, false, rubies + 77), (G.UserId, _hasHesitated, UserData.StorageValue.Ruby));
    }

    /// It still runs as he leaves, and the save tells only when it was used.
    [Fact]
    public void A_skill_that_was_paid_to_be_used_again_waits_for_who_comes_back()
    {
        Play();
        var (guest, kind) = (G.UserId, T.Master.SkillKind.CriticalBuff);
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        S.Master.Instance.GetSkillGd(kind)!.Level = 1;
        Api.Events.AddEvent(E.ActiveSkillRequest.GetFromPool(kind, true));
        Headless.Run(3, .05);
        Api.Events.AddEvent(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.All, default, E.CoolTimeReset.EventType.Request));
        Headless.Run(3, .05);
        ForemostUI.Confirmation.Agree(Popup.Logout);
        for (var i = 0; i < 999 && G.UserId == guest; i++)
        {
            Headless.Run(1, .01);
            Thread.Sleep(1);
        }
        Play();
        var skill = S.Master.Instance.GetSkillGd(kind)!;
        Assert.Equal((guest, 1, true), (G.UserId, skill.Level, skill.CanUse));
    }

    /// He was cut off before he heard that his game has moved to an account.
    [Fact]
    public void A_guest_who_has_an_account_by_now_leaves_room_for_a_new_one()
    {
        Play();
        var guest = G.UserId;
        Api.Disk.SetBool(nameof(Api.LogInManager.HasOthers), true);
        _server.Server.Move(_server.Server.Find(guest)!, "FB_ada");
        Api.Events.AddEvent(E.Reconnect.GetFromPool());
        for (var i = 0; i < 999 && !G.IsInvalidGoogleToken; i++)
        {
            Headless.Run(1, .05);
            Thread.Sleep(1);
        }
        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(1, .05);
        Play();
        Assert.Equal((true, false), (_hasHesitated, G.UserId == guest));

        // The new one comes back as any other does.
        var next = G.UserId;
        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(3, .05);
        Play();
        Assert.Equal(next, G.UserId);
    }

    /// Here somebody leaves with a helper from the shop, a dot, a small game and a raid, and he has taken the gift of the day.
    [Fact]
    public void Whoever_comes_next_has_only_what_is_his()
    {
        Play();
        Api.Events.AddEvent(E.RequestAuto.GetFromPool(true));
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Story);
        Api.Disk.SetBool(T.Server.SmallGame.All[0].Mark, true);
        S.PurchaseManager.RememberGifts(1, Clock.UtcNow);
        Api.Events.AddEvent(E.RaidAcceptRequest.GetFromPool(E.RaidAcceptRequest.RequestKind.AcceptRaid));
        for (var i = 0; i < 99 && Dq.Timer.GetState() != T.Timer.State.PlayingStageDoorAnim; i++) Headless.Run(1, .05);
        Assert.Equal((true, false, T.Timer.State.PlayingStageDoorAnim),
            (S.Master.Instance.IsAutoHunt, S.PurchaseManager.IsOpen, Dq.Timer.GetState()));

        Api.Events.AddEvent(E.LogOut.GetFromPool(false));
        Headless.Run(3, .05);
        // Its end would be reported under the next name.
        Assert.False(S.Map.IsRaidMode);
        // As a window does that closes only now.
        Server.Ask(P.Packet.ChangeLobbyBg, 0, static () => P.ChangeLobbyBg.Req.GetFromPool(0), static _ => { });
        Assert.False(Server.IsWaiting(P.Packet.ChangeLobbyBg));
        Play();
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Story);
        Headless.Run(3, .05);
        Assert.Equal((false, true, 0), (S.Master.Instance.IsAutoHunt, S.PurchaseManager.IsOpen,
            Dq.Ask.User.GetMiniGameCount(UserData.ServerValue, T.Server.SmallGame.All[0].Kind)));
        Assert.Equal((true, T.Timer.State.Default), (Api.Disk.GetBool("NewIconStory", false), Dq.Timer.GetState()));
        // The lock that lay on the shop is no dot.
        Assert.False((View.Find("Tuto_Menu4Btn") as Button)?.HasNewIcon);
    }

    [Fact]
    public void Who_begins_a_new_game_does_not_hear_that_it_is_a_copy()
    {
        C.DQServer.IsCopy = true;
        Play();
        Assert.False(Api.Disk.GetBool(C.DQServer.CopyKey, false));
    }

    /// The loading screen shows the unit chosen last, as he was dressed.
    [Theory]
    [InlineData(7, 0), InlineData(7, 1), InlineData(17, 4), InlineData(20, 4), InlineData(39, 2), InlineData(5, 3)]
    public void Who_was_chosen_last_greets(int guardian, int costume)
    {
        Api.Disk.SetInt("Representation", Api.Id.ToId(T.Unit.Type.가디언, guardian));
        Api.Disk.SetInt("Costume", costume);
        for (var i = 0; i < 500 && Dq.Starter.GetStartStep() < Step.Step2_GameSystemComplete; i++) Headless.Run(1, .05);
        var shown = Scenes.GetAll<Engine.Image>().Select(static image => (image.Picture as Sprite)?.Name);
        Assert.Contains($"Guardian_{guardian:D2}{costume:D2}0", shown);
    }
}
