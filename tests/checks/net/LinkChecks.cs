/*
 * Checks what linking a guest to a social account sends, stores and shows, with a FakeServer that
 * returns prepared responses. Each test sets Respond, starts a link through Api.LogInManager and
 * runs frames. It then compares the recorded requests, the dialogs and the login info in memory or
 * on the disk. A link first sends a backup and then the link request, and a refusal of either must
 * leave the guest as before.
 */
using Xunit;
using static E.ConfirmPopupType;
using LogIn = Api.Game.LogInType;

namespace Checks;

/// Links a guest to an account, which must keep everything.
public class LinkChecks : SaveTest
{
    /// <summary>
    /// Field initializers run before the base constructor, so the fake connection is already in
    /// place while SaveTest prepares the game.
    /// </summary>
    readonly FakeServer _fake = new();
    readonly List<E.ConfirmPopupType> _dialogs = [];
    int _responseCount;

    public LinkChecks()
    {
        Server.RemoveAllPacket();
        var userData = Headless.Make(new UserData());
        Headless.Make(new Api.LogInManager());
        new T.GameObjectEvents(userData, 0).Registe((E.ConfirmPopupRequest e) => _dialogs.Add(e.Type)).EndRegiste();
        Headless.Run(3);
        // The save and the stored login must name the same guest, whose id the tests expect in the
        // link request.
        Utl.DqData.SetOwner("GU_somebody");
        Api.LogInManager.SetLogInInfoAtDisk("GU_somebody", "guest", "");
    }

    public override void Dispose()
    {
        _fake.Dispose();
        base.Dispose();
    }

    void Link(LogIn type)
    {
        Api.LogInManager.Instance.Link(type, () => _responseCount++);
        // Runs a fixed number of frames instead of waiting for a result, because some tests expect
        // that nothing is sent.
        Headless.Run(60, .1);
    }

    [Theory]
    [InlineData(LogIn.FaceBook, "FB_"), InlineData(LogIn.Google, "")]
    public void A_linked_account_keeps_the_save_and_is_used_at_the_next_start(LogIn type, string origin)
    {
        var id = origin + Device.Id;
        _fake.Respond = kind => kind == P.Packet.AccountLink
            ? $$"""{ "ServerUd": { "UserId": "{{id}}", "AccessToken": "secret", "UserState": 0 } }"""
            : "{}";
        Headless.Make(new S.Storage());
        S.Storage.OfflineGold = 700;
        Link(type);
        Assert.Equal([P.Packet.GameBackUp, P.Packet.AccountLink], _fake.Kinds);
        var request = _fake.Sent[1].Req;
        Assert.Equal(
            ("GU_somebody", "guest", id),
            ((string)request["UserId"]!, (string)request["Token"]!, (string)request["UserIdForAccountLink"]!));
        Assert.Equal((id, "secret", type, 1), (G.UserId, G.Token, UI.G.LoginType, _responseCount));
        // Ud_Min and Ud_End only mark the limits, so neither is read. Each record between them
        // must have the new owner.
        for (var kind = T.IDqData.Kind.Ud_Min + 1; kind < T.IDqData.Kind.Ud_End; kind++)
            Assert.Equal(id, ((Records.Record)T.DqData.Get(kind)!).UserId);
        // The player has also pressed another way to sign in, which takes longer.
        Link(type == LogIn.Google ? LogIn.FaceBook : LogIn.Google);
        // Still two requests and the first id: the second link was dropped without contacting the
        // server.
        Assert.Equal((2, id), (_fake.Sent.Count, G.UserId));
        Assert.Equal([LinkComplete], _dialogs);
        Restart();
        Assert.Equal((id, "secret", 700), (Api.Disk.GetString("GPGSID", ""), Api.Disk.GetString("GPGSToken", ""), S.Storage.OfflineGold));
    }

    [Fact]
    public void A_restart_during_a_link_restores_the_policy_for_backups()
    {
        // Loses all responses, so the link is still unfinished when the game restarts.
        _fake.Respond = static _ => null;
        Api.LogInManager.Instance.Link(LogIn.FaceBook, () => _responseCount++);
        Headless.Run(10);
        // The same object is read before and after the restart, so Loop.Start must change this
        // policy and not replace it. A link raises the limits from 8000 and 1 to 10,000 and 3.
        var policy = C.Packet.gPacketPolicy[(int)P.Packet.GameBackUp];
        Assert.Equal((10_000, 3), (policy.TimeOut, policy.MaxTryCount));
        Loop.Start(Platform.None);
        Assert.Equal((8000, 1), (policy.TimeOut, policy.MaxTryCount));
    }

    [Theory]
    [InlineData(P.Packet.AccountLink, """{ "Result": -99973 }""", 2, 1, AlreadyLinkAccount)]
    [InlineData(P.Packet.GameBackUp, """{ "Result": -9999 }""", 1, 0, UnknownErr)]
    [InlineData(P.Packet.GameBackUp, """{ "Result": -99999 }""", 1, 0, UnknownErr)]
    public void A_refused_link_does_not_change_the_guest(
        P.Packet refused, string response, int requests, int responses, E.ConfirmPopupType dialog)
    {
        _fake.Respond = kind => kind == refused ? response : "{}";
        Link(LogIn.FaceBook);
        Assert.Equal(
            (requests, responses, "GU_somebody", "guest"),
            (_fake.Sent.Count, _responseCount, G.UserId, Api.Disk.GetString("GPGSToken", "")));
        Assert.Equal([dialog], _dialogs);
        var policy = C.Packet.gPacketPolicy[(int)P.Packet.GameBackUp];
        // The player is signed out of the social account only if it already belongs to another
        // link. After other errors the sign-in is kept.
        Assert.Equal((8000, 1, dialog != AlreadyLinkAccount), (policy.TimeOut, policy.MaxTryCount, Device.SocialAccount.SignedIn));
    }
}
