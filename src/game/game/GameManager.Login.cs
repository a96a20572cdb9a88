using T.Server;
using static Api.Game.LogInType;
using static E.ConfirmPopupType;

// The steps to a connection with the server: the version check, the choice of an account, and the login.
partial class GameManager
{
    static readonly E.ConfirmPopupType[] s_failedSignIns = [
        FailedGoogleLogin, GoogleLoginInit, PleaseSelectSameAccount, PleaseInstallTwitter,
    ];

    /// Sets G.IsMatchApkVersion to whether the server accepts this version of the game.
    public static IEnumerator<Pause> CheckVersion()
    {
        var responded = Wait.Signal("temp signal");
        Server.AddPacket(P.VersionCheck.Req.GetFromPool(C.ApkVersion, LoginPlatform.Android), response =>
        {
            if (response is not P.VersionCheck.Res check) return;
            G.IsMatchApkVersion = check.Result == Err.Success;
            if (check.TestSreverUrl is { Length: > 0 } address && !C.DQServer.TrySetUrl(address))
                Dev.LogErrorFormat("The server redirects the game to an unknown host: {0}", address);
            Api.Process.SendSignal("temp signal");
        }, 0, 4000);
        yield return responded;
    }

    /// Waits until the player has signed in. Ends immediately if the login of the last run is still stored.
    public static IEnumerator<Pause> UpdateLoginPanel()
    {
        // The server reports the copy only once, so this is stored until the player has read the message.
        if (C.DQServer.IsRestoredFromBackup) Api.Disk.SetBool(C.DQServer.RestoredFromBackupKey, true);
        C.DQServer.IsRestoredFromBackup = false;
        Preferences.Flush();
        while (!Api.LogInManager.HasValidLogInInfoAtDisk())
        {
            UI.G.LoginType = Api.Game.LogInType.None;
            Api.Popup.Open(E.WindowType.SelectLoginWindow);
            yield return Wait.Signal("SelectLogin");
            var isGuest = UI.G.LoginType == Guest;
            if (isGuest && Api.LogInManager.HasLoggedOut && Api.LogInManager.Guest == "")
            {
                // As a guest, the player starts a new game, and could not return to the old one.
                Api.Popup.ShowDialog(BeginNewGame);
                yield return Pause.While(static () => GetConfirmState(BeginNewGame) is null);
                if (GetConfirmState(BeginNewGame) == E.PopupConfirmState.Cancel) continue;
            }
            if (isGuest) Api.Popup.ShowDialog(GuestLogin);
            if (Api.SignIn.CreateRoutine(UI.G.LoginType, Api.LogInManager.SetLogInInfoAtDisk) is not { } signIn) continue;
            yield return Instance.Start(signIn);

            if (!Api.LogInManager.HasValidLogInInfoAtDisk()) yield return Pause.While(static () => !IsConfirmed(s_failedSignIns));
            else if (isGuest) yield return Pause.While(static () => !IsConfirmed(GuestLogin));
        }
        UI.G.LoginType = Casting.CAToLoginType(Casting.GetCAFromUserId(G.UserId));
    }

    static bool IsConfirmed(params ReadOnlySpan<E.ConfirmPopupType> dialogs) => GetConfirmState(dialogs) == E.PopupConfirmState.Confirm;

    static E.PopupConfirmState? GetConfirmState(params ReadOnlySpan<E.ConfirmPopupType> dialogs) =>
        Api.Events.GetEvent<E.PopupConfirm>() is { } confirm && dialogs.Contains(confirm.ConfirmPopupType) ? confirm.State : null;

    /// Logs in to the server, and applies its response to the save. If that fails, a message is shown, and G.IsLoginSuccess stays false.
    public static IEnumerator<Pause> Login()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, .94f, null);
        yield return Pause.Frame;
        yield return Pause.Frame;

        // The key of a mini-game is set from its start until the server has responded to its result.
        var game = Array.FindLast(MiniGameInfo.All, static game => Api.Disk.GetBool(game.UnfinishedKey, false));
        // The result may have arrived, and only the response was lost.
        P.Login.gReq.MiniGameOrder = game is null ? -1 : Api.Disk.GetInt($"{game.UnfinishedKey}Order", -1);
        P.Login.gReq.UnheardOrders = Server.UnansweredOrders;
        foreach (var known in MiniGameInfo.All) ClearUnfinishedGame(known.UnfinishedKey);
        Preferences.Flush();

        var (server, map) = (UserData.ServerValue, UserData.MapValue);
        var responded = Wait.Signal("temp login");
        // The complete save is requested if there is none, or if it belongs to another player.
        var request = P.Login.Req.GetFromPool(G.Token, server.UserId != G.UserId, server.RebirthCount, map.CurrentStage, map.CurrentArea,
            game is null ? 0 : 1, game?.Kind ?? MiniGame.Mine, Device.Id, LoginPlatform.Android, G.IdToken);
        Server.AddPacket(request, response =>
        {
            ApplyLogin(response as P.Login.Res ?? new() { Result = Err.Unknown });
            Api.Process.SendSignal("temp login");
        }, 5, 1000);
        yield return responded;

        if (G.EMail == "")
        {
            var emailFound = Wait.Signal("tempSignalforgpg");
            Instance.Start(UI.G.LoginType == FaceBook
                ? Api.FaceBookManager.GetEmail("tempSignalforgpg")
                : Api.GPGSManager.GetEmail("tempSignalforgpg"));
            yield return emailFound;
            G.EMail = Api.Disk.GetString("Email", G.EMail);
        }

        if (!G.IsLoginSuccess)
            Api.Popup.ShowDialog(G.IsBlockId ? UserBlockState
                : G.IsInvalidGoogleToken ? InvalidGoogleToken
                : G.IsEditTime ? TimeSetErr
                : DisconnectServer);
        else if (Dq.Ask.Common.CheckNickName(UserData.ServerValue.NickName ?? "") != Err.Success)
        {
            // This is a new game, so the player needs no message that a backup copy has replaced the save.
            Api.Disk.DeleteKey(C.DQServer.RestoredFromBackupKey);
            var named = Wait.Signal("ChangeNickName");
            Api.Popup.Open(E.WindowType.NickNameWindow);
            yield return named;
        }
    }
}
