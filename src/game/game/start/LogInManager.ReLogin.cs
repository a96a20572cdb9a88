using static C.R.Map.Enemy;

namespace Api;

// Logout, and the repeated login after a lost connection or on a new day.
// E.LogOut is only posted for a logout; its listeners clear what belongs to the player. E.LogoOff is posted in both cases; its listeners
// stop what is running. E.ReadyToPlay follows when the next save is loaded.
partial class LogInManager
{
    DateTime _lastTouch = Dq.UtcClock.Now, _lastTry;

    /// True if the player has returned after a pause, and a new day has begun since the last login.
    bool _isBack;

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.Reconnect _) => ReLogin(true))
        .Registe((E.LogOut e) => LogOut(e.IsLogoutLoadingPage))
        .Registe((E.BeginTouch _) => BeginDay());

    /// A day begins with a login, which brings its gifts, missions and events. If the game stays open, it logs in again when the player
    /// returns. During a boss fight, a raid, a lesson or in a window, it waits for the first touch after that.
    void BeginDay()
    {
        _isBack = (_isBack || Dq.UtcClock.Since(_lastTouch).TotalMinutes >= C.Common.RewardLogoutMinTime)
            && KZ.Time.IsDayPassed((int)C.Rank.GameNormUtcOffset, UserData.ServerValue.LoginTime, Dq.UtcClock.Now);
        _lastTouch = Dq.UtcClock.Now;
        // Each try can stop the game for seconds.
        if (!_isBack || Dq.UtcClock.Since(_lastTry).TotalMinutes < 1
            || !Query.CanEnemyDamege || !Query.Stage.CanOtherContents || Query.IsProgressTutorial
            || UI.G.TopWindow != E.WindowType.None || Server.GetPacketInfoCount(Server.PacketState.Sending) > 0
            || S.Storage.Instance.IsGoldDue)
            return;
        _lastTry = Dq.UtcClock.Now;
        // Without a backup, the login would pay gold for the last minutes again. If the server does not answer, the game goes on, and a
        // touch after a minute tries again.
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_Sync, 0, saved =>
        {
            _isBack = !saved;
            if (saved) ReLogin(true);
        });
    }

    /// Removes the player's data from this device. The server keeps the save.
    public static void LogOut(bool isLogoutLoadingPage)
    {
        FaceBookManager.LogOutWhenLogIn();
        GPGSManager.LogOutWhenLogIn();
        if (Casting.GetCAFromUserId(G.UserId) != T.Server.CA.Guest) HasOthers = true;
        else if (HasOthers) (Guest, s_isRefused) = (G.UserId, G.IsInvalidGoogleToken);
        Server.StoreUnanswered();
        RemoveLogInInfoAtDisk();
        // Requests in the queue would be sent with the next player's login.
        Server.RemoveAllPacket();
        Utl.DqData.DeleteAllUserDataAtDisk();
        // Without an id, the next login requests the complete save.
        UserData.ServerValue.UserId = "";
        UserDataRecords.gUserRecord = new();
        foreach (var key in C.Ui.NewIconDiskKey) Disk.SetBool(key, false);
        foreach (var key in (string[])["Representation", "Costume", "AutoTime", "PushTime", "SaveTime", DeathWait, DeathKillCount])
            Disk.DeleteKey(key);
        // An unfinished mini-game must not count for the next player.
        foreach (var game in T.Server.MiniGameInfo.All) GameManager.ClearUnfinishedGame(game.UnfinishedKey);
        // The daily windows belong to this player, too.
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        ReLogin(isLogoutLoadingPage);
    }

    /// Returns to the choice of an account. If isLogoutLoadingPage is true, the loading screen keeps its character.
    static void ReLogin(bool isLogoutLoadingPage)
    {
        Popup.CloseAll();
        Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
        Events.AddEvent(E.LogoOff.GetFromPool());
        G.IsLoginSuccess = false;
        Preferences.Flush();
        S.SceneStarter.Instance.Restart(isLogoutLoadingPage);
    }
}
