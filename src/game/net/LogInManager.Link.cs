using static Dq.Game.F;
using Question = E.ConfirmPopupType;

namespace Api;

// A guest's progress moves to an account.
partial class LogInManager
{
    /// Once, and one at a time: whoever presses a second way meanwhile moves by the first.
    Routine? _move;

    /// "answered" comes with the server's answer, whatever it says.
    public void Link(Game.LogInType type, Action answered)
    {
        var way = SignIn.Way(type, (id, accessToken, idToken) =>
        {
            if (id == "" || _move is { Done: false } || Casting.GetCAFromUserId(G.UserId) != T.Server.CA.Guest) return;
            _move = Start(Move(type, id, accessToken, idToken, answered));
        });
        if (way is not null) Start(way);
    }

    /// The server moves what it knows, so it has to know everything.
    static IEnumerator<Pause> Move(Game.LogInType type, string id, string accessToken, string idToken, Action answered)
    {
        bool? isSafe = null;
        GameDataBackUp(SendStrategy.PullBackUp_CallBack, 0, saved => isSafe = saved);
        while (isSafe is null && Server.IsWaiting(P.Packet.GameBackUp)) yield return Pause.Frame;

        if (isSafe != true) Popup.Tell(Question.UnknownErr);
        else Server.Ask(P.Packet.AccountLink, id, () => P.AccountLink.Req.GetFromPool(id, accessToken, idToken), answer =>
        {
            if (answer is null) return;
            if (answer.Result == T.Server.Err.Success) Become(id);
            else if (answer.Result == T.Server.Err.AlreadyLinkedAccount)
            {
                HasOthers = true;
                Popup.Tell(Question.AlreadyLinkAccount);
                SignIn.Leave(type);
            }
            // The queue has told of these two.
            else if (answer.Result is not (T.Server.Err.InValidUserIdOrToken or T.Server.Err.ServerInspect))
                Popup.Tell(Question.UnknownErr);
            answered();
        });
        while (Server.IsWaiting(P.Packet.AccountLink)) yield return Pause.Frame;
    }

    /// From now on this is who plays. The account keeps its own token, which came with the answer.
    static void Become(string id)
    {
        var token = UserData.ServerValue.AccessToken ?? "";
        Guest = "";
        SetLogInInfoAtDisk(id, token, token);
        UI.G.LoginType = Casting.CAToLoginType(Casting.GetCAFromUserId(id));
        Utl.DqData.SetOwner(id);
        Popup.Tell(Question.LinkComplete);
    }
}
