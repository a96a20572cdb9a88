/*
 * Turns a guest account into a normal one under a platform id once the id's tokens have passed
 * RequireValidToken, which the separate login check runs too.
 */
namespace LocalServer;

// Links a guest account to a platform account.
partial class RequestHandler
{
    const int LinkRubies = 100;

    P.CheckValidLoginData.Res CheckValidLoginData(P.CheckValidLoginData.Req request)
    {
        RequireValidToken(request.UserIdValidCheck, request.AccessToken, request.IdToken);
        return new();
    }

    void RequireValidToken(string? id, string? accessToken, string? idToken)
    {
        Require(GameServer.IsId(id));
        // The account already stored under the id, or null if there is none, takes part in the
        // token check.
        Require(Tokens.IsValid(id!, accessToken, idToken, server.FindAccount(id!), Settings), Err.InvalidGoogleAccessToken);
    }

    P.AccountLink.Res AccountLink(P.AccountLink.Req request)
    {
        RequireValidToken(request.UserIdForAccountLink, request.AccessToken, request.IdToken);
        var id = request.UserIdForAccountLink!;
        Require(Profile.UserState == UserState.Guest && Casting.GetCAFromUserId(id) != CA.Guest);
        Require(server.FindAccount(id) is null, Err.AlreadyLinkedAccount);
        // Every check comes before this line, so a refused request earns no reward.
        SendReward(Msg.루비, LinkRubies, MsgPurpose.계정_연동_보상);
        Profile.UserState = UserState.Normal;
        server.ChangeId(account, id);
        return new();
    }
}
