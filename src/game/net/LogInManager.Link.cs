using static Dq.Game.F;
using Dialog = E.ConfirmPopupType;

namespace Api;

// Links a guest to an account, which takes over the progress.
partial class LogInManager
{
    /// The link in progress. Until it ends, other ways to sign in are ignored.
    Routine? _linkRoutine;

    /// "onResponse" is called after any response of the server, even if the link was refused.
    public void Link(Game.LogInType type, Action onResponse)
    {
        var routine = SignIn.CreateRoutine(type, (id, accessToken, idToken) =>
        {
            if (id == "" || _linkRoutine is { Done: false } || Casting.GetCAFromUserId(G.UserId) != T.Server.CA.Guest) return;
            _linkRoutine = Start(LinkAccount(type, id, accessToken, idToken, onResponse));
        });
        if (routine is not null) Start(routine);
    }

    /// The server moves the data that it has stored, so a complete backup is sent first.
    static IEnumerator<Pause> LinkAccount(Game.LogInType type, string id, string accessToken, string idToken, Action onResponse)
    {
        bool? isSafe = null;
        GameDataBackUp(SendStrategy.PullBackUp_CallBack, 0, saved => isSafe = saved);
        while (isSafe is null && Server.IsWaiting(P.Packet.GameBackUp)) yield return Pause.Frame;

        if (isSafe != true) Popup.ShowDialog(Dialog.UnknownErr);
        else Server.Request(P.Packet.AccountLink, id, () => P.AccountLink.Req.GetFromPool(id, accessToken, idToken), response =>
        {
            if (response is null) return;
            if (response.Result == T.Server.Err.Success) SwitchAccount(id);
            else if (response.Result == T.Server.Err.AlreadyLinkedAccount)
            {
                HasOthers = true;
                Popup.ShowDialog(Dialog.AlreadyLinkAccount);
                SignIn.SignOut(type);
            }
            // Server.HandleResponse has already shown a message for these two.
            else if (response.Result is not (T.Server.Err.InValidUserIdOrToken or T.Server.Err.ServerInspect))
                Popup.ShowDialog(Dialog.UnknownErr);
            onResponse();
        });
        while (Server.IsWaiting(P.Packet.AccountLink)) yield return Pause.Frame;
    }

    /// Switches to the account. It keeps its own token, which was in the response.
    static void SwitchAccount(string id)
    {
        var token = UserData.ServerValue.AccessToken ?? "";
        Guest = "";
        SetLogInInfoAtDisk(id, token, token);
        UI.G.LoginType = Casting.CAToLoginType(Casting.GetCAFromUserId(id));
        Utl.DqData.SetOwner(id);
        Popup.ShowDialog(Dialog.LinkComplete);
    }
}
