namespace LocalServer;

// Links a guest account to a platform account.
partial class RequestHandler
{
    const int LinkRubies = 100;

    P.CheckValidLoginData.Res CheckValidLoginData(P.CheckValidLoginData.Req ask)
    {
        NeedValidToken(ask.UserIdValidCheck, ask.AccessToken, ask.IdToken);
        return new();
    }

    void NeedValidToken(string? id, string? accessToken, string? idToken)
    {
        Need(GameServer.IsId(id));
        Need(Proof.IsValid(id!, accessToken, idToken, server.Find(id!), Settings), Err.InvalidGoogleAccessToken);
    }

    P.AccountLink.Res AccountLink(P.AccountLink.Req ask)
    {
        NeedValidToken(ask.UserIdForAccountLink, ask.AccessToken, ask.IdToken);
        var id = ask.UserIdForAccountLink!;
        Need(Profile.UserState == UserState.Guest && Casting.GetCAFromUserId(id) != CA.Guest);
        Need(server.Find(id) is null, Err.AlreadyLinkedAccount);
        SendReward(Msg.루비, LinkRubies, MsgPurpose.계정_연동_보상);
        Profile.UserState = UserState.Normal;
        server.ChangeId(account, id);
        return new();
    }
}
