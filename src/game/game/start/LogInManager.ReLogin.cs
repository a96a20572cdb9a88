using static C.R.Map.Enemy;

namespace Api;

// Logout, and the repeated login after a lost connection.
// E.LogOut is only posted for a logout; its listeners clear what belongs to the player. E.LogoOff is posted in both cases; its listeners
// stop what is running. E.ReadyToPlay follows when the next save is loaded.
partial class LogInManager
{
    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.Reconnect _) => ReLogin(true))
        .Registe((E.LogOut e) => LogOut(e.IsLogoutLoadingPage));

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
