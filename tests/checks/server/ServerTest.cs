/*
 * Plays the part of the game's client for the server tests. Send fills in the common fields,
 * SendUnchanged encodes the request, passes it to Post and applies the changes in the response to
 * Profile and PostUd; Login and Clear build on Send. User, Token and Order are shared by all
 * requests of a test, so AddAccount or Login must set the player before requests that need one.
 */
using System.Net.Http.Headers;
using LocalServer;

namespace Checks;

/// Base class for tests that send requests to a server over HTTP, as the game does. Every test has its own accounts.
public abstract class ServerTest : Files.DataFolderTest
{
    protected const string Guest = "GU_tester1";
    static readonly HttpClient s_http = new() { Timeout = TimeSpan.FromSeconds(20) };

    /// <summary>
    /// Setting a new host also updates Address, so the next request reaches it.
    /// </summary>
    protected Host Host { get; set => Address = (field = value).Address; }
    protected string Address = "";
    protected string User = Guest, Token = C.Game.GuestToken;
    protected T.Ud.Server Profile = new();
    protected T.Ud.Post PostUd = new();
    protected int Order;

    protected ServerTest()
    {
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        Gallery.LoadedAssets.RestoreTables();
        Host = new(Folder, new());
    }

    public override void Dispose()
    {
        Host.Dispose();
        // The source is static and would otherwise carry over from a test that replaced it to the
        // next.
        Dq.RandomNumbers.Source = Random.Shared;
        base.Dispose();
    }

    /// Adds an account to the server, and sends all further requests as its player.
    protected Account AddAccount(Account account)
    {
        User = account.Id;
        Token = account.Profile.AccessToken!;
        Host.Server.AddOrReplaceAccount(account);
        return account;
    }

    /// The player's account on the server.
    protected Account Me => Host.Server.FindAccount(User)!;

    /// Fills in the fields that all requests have, and sends the request.
    protected TRes Send<TRes>(P.IReq req) where TRes : P.IRes
    {
        (req.UserId, req.Token, req.PacketOrder, req.CurrentRuby, req.CurrentVenus, req.CurrentFruit) =
            (User, Token, ++Order, int.MaxValue, int.MaxValue, int.MaxValue);
        return SendUnchanged<TRes>(req);
    }

    /// <summary>
    /// For requests whose common fields the caller has set itself. Parts that are absent from the
    /// response leave the local copies as they are.
    /// </summary>
    protected TRes SendUnchanged<TRes>(P.IReq req) where TRes : P.IRes
    {
        var response = (TRes)Server.Read(req, Post($"{req.Packet}", Server.MakeData(req, req.Packet != P.Packet.VersionCheck)).Body)!;
        if (response.ServerUd is { } profile) Profile.SetChangeDatas(profile);
        if (response.PostUd is { } mail) PostUd.SetChangeDatas(mail);
        return response;
    }

    /// <summary>
    /// Waits for the response and returns its status, even for an error, instead of throwing. A
    /// timeout still throws.
    /// </summary>
    protected (int Status, byte[] Body) Post(string path, byte[] body, string type = "application/json; charset=UTF-8")
    {
        using var content = new ByteArrayContent(body);
        content.Headers.ContentType = MediaTypeHeaderValue.Parse(type);
        using var response = s_http.PostAsync(Address + path, content).GetAwaiter().GetResult();
        return ((int)response.StatusCode, response.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult());
    }

    protected P.Login.Res Login(string accessToken = C.Game.GuestToken, string idToken = "")
    {
        var response = Send<P.Login.Res>(P.Login.Req.GetFromPool(
            accessToken, true, 0, 1, 1, 0, T.Server.MiniGame.Mine, "device", T.Server.LoginPlatform.Android, idToken));
        // SendUnchanged has already applied the response to Profile, so the new token is there.
        // After a failed login the old token stays in use.
        if (response.Result == T.Server.Err.Success) Token = Profile.AccessToken!;
        return response;
    }

    protected P.StageChange_v2.Res Clear(int stage, T.Dq.StageChangeType type = T.Dq.StageChangeType.StageClear)
    {
        var req = P.StageChange_v2.Req.GetFromPool(type, T.Dq.RebirthType.Normal, 1, 1, 1, stage, false);
        // GetFromPool has no parameters for these two fields, so they are cleared here.
        req.ClientSaveData = null;
        req.CrewDamage = null;
        return Send<P.StageChange_v2.Res>(req);
    }
}
