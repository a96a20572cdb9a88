using static C.R.Map.Enemy;

namespace Api;

// Somebody else plays, or the same player after the server was gone.
// Everybody ends what is his own: at E.LogOut what belongs to whoever leaves, at E.LogoOff, which comes both times, whatever still runs.
// E.ReadyToPlay says that the save of the next one is there.
partial class LogInManager
{
    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.Reconnect _) => ReLogin(true))
        .Registe((E.LogOut e) => LogOut(e.IsLogoutLoadingPage));

    /// Nothing of this player stays here; the server keeps the save.
    public static void LogOut(bool isLogoutLoadingPage)
    {
        FaceBookManager.LogOutWhenLogIn();
        GPGSManager.LogOutWhenLogIn();
        if (Casting.GetCAFromUserId(G.UserId) != T.Server.CA.Guest) HasOthers = true;
        else if (HasOthers) (Guest, s_isRefused) = (G.UserId, G.IsInvalidGoogleToken);
        Server.PutAwayUnheard();
        RemoveLogInInfoAtDisk();
        // What still waits to be sent would go out under the next name.
        Server.RemoveAllPacket();
        Utl.DqData.DeleteAllUserDataAtDisk();
        // Whoever comes next asks for all of his save.
        UserData.ServerValue.UserId = "";
        UserDataRecords.gUserRecord = new();
        foreach (var key in C.Ui.NewIconDiskKey) Disk.SetBool(key, false);
        foreach (var key in (string[])["Representation", "Costume", "AutoTime", "PushTime", "SaveTime", DeathWait, DeathKillCount])
            Disk.DeleteKey(key);
        // Nor is his small game the next player's.
        foreach (var game in T.Server.SmallGame.All) GameManager.Unmark(game.Mark);
        // The boards were his, too.
        UI.G.StartPopupType = T.Dq.StartPopup.None;
        ReLogin(isLogoutLoadingPage);
    }

    /// From the choice of an account to the first tap. The loading screen keeps whom it shows, if it was never left.
    static void ReLogin(bool isLogoutLoadingPage)
    {
        Popup.CloseAll();
        Events.AddEvent(E.MenuWindow.GetFromPool(-1, false));
        Events.AddEvent(E.LogoOff.GetFromPool());
        G.IsLoginSuccess = false;
        Preferences.Flush();
        S.SceneStarter.Instance.Again(isLogoutLoadingPage);
    }
}
