/*
 * Puts a GameServer that runs in the test behind a FaultyTransport, and checks that requests take
 * effect once although messages are lost, cut off, repeated or interrupted by a restart. Requests
 * go from the queue in Server to the faulty connection, then through a DirectTransport to the
 * server. The constructor replaces the shared connection and signs in a guest, and Dispose
 * restores the connection. Most tests set a fault, act, wait with Until, and then call SignIn
 * again to compare the game with what the server has stored.
 */
using LocalServer;
using Xunit;
using Purpose = T.Server.MsgPurpose;

namespace Checks;

/// Tests requests that no press causes, and the data on the disk, with a bad connection between game and server.
public class ConnectionFaultChecks : ManagerTest
{
    /// <summary>
    /// Field initializers run before any constructor body, so this still holds the connection that
    /// Dispose must put back.
    /// </summary>
    readonly Transport _usual = Web.Transport;
    readonly FaultyTransport _connection;
    GameServer _server;

    public ConnectionFaultChecks()
    {
        _server = new(Folder, new());
        // The lambda reads the field for each request. After Restart has replaced the server,
        // requests reach the new one without a new transport.
        Web.Transport = _connection = new(new DirectTransport(() => _server))
        {
            Restart = () =>
            {
                // The old server must be closed first, because the new one opens the same folder
                // and continues with its data.
                _server.Dispose();
                _server = new(Folder, new());
            },
        };
        C.DQServer.Url = "http://127.0.0.1:1/game/";
        var userData = Headless.Make(new UserData());
        Headless.Make(new GameManager());
        Headless.Make(new S.PurchaseManager());
        Server.RemoveAllPacket();
        // Confirms all messages, and enters a name.
        new T.GameObjectEvents(userData, 0)
            .Registe((E.ConfirmPopupRequest e) => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, e.Type)))
            .Registe((E.PopupUIRequest e) => { if (e.Type == E.WindowType.NickNameWindow) Api.Process.SendSignal("ChangeNickName"); })
            .EndRegiste();
        Headless.Run(3);
        SignIn();
    }

    public override void Dispose()
    {
        Web.Transport = _usual;
        C.DQServer.Url = "";
        _server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Runs up to 3000 frames of .1 until the condition holds, and fails the test otherwise. The
    /// condition is evaluated once more at the end, so it must not have side effects.
    /// </summary>
    static void Until(Func<bool> isDone)
    {
        for (var i = 0; i < 3000 && !isDone(); i++) Headless.Run(1, .1);
        Assert.True(isDone());
    }

    /// Logs in as after a restart. The save comes from the server.
    static void SignIn()
    {
        Api.LogInManager.SetLogInInfoAtDisk("GU_tester1", C.Game.GuestToken, "");
        // Without an owner, the save in memory does not count as the save of this player, so the
        // login replaces it. Each_stage_is_cleared_once depends on this: it sets the stage to 1
        // and expects 5 back.
        UserData.ServerValue.UserId = "";
        LogIn();
    }

    static void LogIn()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        var login = GameManager.Instance.Start(GameManager.Login());
        Until(() => login.Done);
        // The routine also ends after a refused login, so its end alone proves nothing.
        Assert.True(G.IsLoginSuccess);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Post(E.ReadyToPlay.GetFromPool());
    }

    static P.StageChange_v2.Res ClearStage()
    {
        P.IRes? received = null;
        var count = 0;
        Server.Request(P.Packet.StageChange_v2, 0, () =>
        {
            var map = UserData.MapValue;
            var req = P.StageChange_v2.Req.GetFromPool(
                T.Dq.StageChangeType.StageClear, T.Dq.RebirthType.Normal, 1, 1, 1, map.CurrentStage, false);
            req.ClientSaveData = null;
            req.CrewDamage = null;
            return req;
        }, response => (received, count) = (response, count + 1));
        // Waits for the queue as well as for the callback. A repeated response could otherwise
        // arrive after the count was checked.
        Until(() => count > 0 && !Server.IsWaiting(P.Packet.StageChange_v2));
        Assert.Equal(1, count);
        return Assert.IsType<P.StageChange_v2.Res>(received);
    }

    /// <summary>
    /// The faults from Refused on are left out because they answer in place of the server, which
    /// then never sees the request.
    /// </summary>
    public static TheoryData<Fault> Faults => [.. Enum.GetValues<Fault>().Where(static fault => fault < Fault.Refused)];

    [Theory]
    [MemberData(nameof(Faults))]
    public void Each_stage_is_cleared_once(Fault fault)
    {
        _connection.Fault = fault;
        // Sends with an odd number get the fault. With LostResponse, the server has already
        // cleared stage 1 when the first send fails, so the retry must return stage 2 again and
        // not 3.
        for (var stage = 2; stage <= 5; stage++)
        {
            var response = ClearStage();
            Assert.Equal((T.Server.Err.Success, stage), (response.Result, response.MapCurrentStage));
            // ClearStage sends the stage from the save, so the next round needs the new value
            // here.
            UserData.MapValue.CurrentStage = response.MapCurrentStage;
        }
        _connection.Fault = Fault.None;
        // Sets a wrong stage, so that the 5 below can only come from the server.
        UserData.MapValue.CurrentStage = 1;
        SignIn();
        Assert.Equal(5, UserData.MapValue.CurrentStage);
        Assert.Empty(Headless.Errors);
    }

    static void Buy(T.Storage.StoreItemType item)
    {
        Api.Events.AddEvent(E.PaymentItem.GetFromPool(item));
        // The event needs some frames to become a request. Without them, Until would find nothing
        // waiting and return at once.
        Headless.Run(5, .1);
        Until(() => !Server.IsWaiting(P.Packet.Purchase_v2));
        Headless.Run(10, .1);
    }

    /// <summary>
    /// Goes through the places of the mailbox and counts those where both the message and the
    /// purpose match, so letters with the same message but another purpose do not count.
    /// </summary>
    static int Letters =>
        Enumerable.Range(0, C.Storage.EndUserMsgBox)
            .Count(place => UserData.PostValue.GetMsg(place) == T.Server.Msg.루비 && UserData.PostValue.GetMsgPurpose(place) == Purpose.구입);

    /// The first purchase arrives once by mail. The second one of the day is delivered on the next day.
    [Theory]
    [MemberData(nameof(Faults))]
    public void Each_purchase_is_delivered_once(Fault fault)
    {
        var usual = Device.Store.Sign;
        try
        {
            // Signs with the server that is current at the time of the purchase, since the Restart
            // fault may have replaced it.
            Device.Store.Sign = (order, product) => _server.Sign(order, product);
            S.PurchaseManager.GiftsPerDay = 2;
            _connection.Fault = fault;
            var before = Letters;
            Buy(T.Storage.StoreItemType.루비_500);
            Buy(T.Storage.StoreItemType.루비_100);
            // One purchase has become a letter. The other is still stored as a PurchaseInfo entry,
            // which must survive until the next day.
            Assert.Equal((before + 1, 1), (Letters, Enumerable.Range(0, 10).Count(place => Preferences.Has($"PurchaseInfo_{place}"))));

            Dq.UtcClock.Source = static () => Clock.UtcNow.AddDays(1);
            SignIn();
            Until(() => !Server.IsWaiting(P.Packet.Purchase_v2));
            // The first login of the new day lets the stored purchase be sent. The second one
            // loads the save again, so the letters counted below are those that the server has
            // kept.
            SignIn();
            Assert.Equal((before + 2, 0), (Letters, Enumerable.Range(0, 10).Count(place => Preferences.Has($"PurchaseInfo_{place}"))));
        }
        finally
        {
            // These values are static, so they must be reset even if an assertion fails, or they
            // would affect other tests.
            Device.Store.Sign = usual;
            S.PurchaseManager.GiftsPerDay = 1;
        }
    }

    /// The server does not repeat a response after a restart, so the gold that a callback adds must be saved immediately.
    [Fact]
    public void Changes_made_by_a_callback_are_saved_immediately()
    {
        var storage = UserData.StorageValue;
        var before = UserData.StorageValue.Gold;
        var received = false;
        Server.Request(P.Packet.GuideUpdate, 1, static () => P.GuideUpdate.Req.GetFromPool(P.GuideUpdate.UpdateType.Read, 1), _ =>
        {
            received = true;
            storage.Gold = before + 500;
        });
        // Stops after the frame in which the callback ran. No later frame can save the gold, so it
        // must already be stored when the preferences are closed.
        Until(() => received);
        Preferences.Close();
        Assert.True(Utl.DqData.SetUserDataFromDisk());
        Assert.Equal(before + 500, UserData.StorageValue.Gold);
    }

    /// The id of a player who signs in with a social network.
    static string LinkedId => $"FB_{Device.Id}";

    /// The guest's id is no longer valid. A login with it must not create an empty account.
    [Fact]
    public void A_linked_guest_can_log_in_with_the_account_after_a_lost_response()
    {
        Headless.Make(new Api.LogInManager());
        // Gives the guest progress that can be recognized: stage 2 must still be there after the
        // login with the account.
        UserData.MapValue.CurrentStage = ClearStage().MapCurrentStage;
        // Removes the earlier requests, so that the waits below find only those that the link
        // sends.
        _connection.Sent.Clear();
        Api.LogInManager.Instance.Link(Api.Game.LogInType.FaceBook, static () => { });
        Until(() => _connection.Sent.Contains(P.Packet.GameBackUp) && !Server.IsWaiting(P.Packet.GameBackUp));
        // IsDown still forwards requests and loses only the responses. The server therefore links
        // the account, while the game sees a failure.
        _connection.IsDown = true;
        Until(() => _connection.Sent.Contains(P.Packet.AccountLink));
        Headless.Run(3, .1);
        // Drops the waiting link request. Otherwise a retry could complete the link once the
        // connection works again.
        Server.RemoveAllPacket();
        _connection.IsDown = false;

        // LogIn cannot be used here because it asserts success, and this login with the old guest
        // id must be refused.
        var login = GameManager.Instance.Start(GameManager.Login());
        Until(() => login.Done);
        Assert.Equal((false, true), (G.IsLoginSuccess, G.IsInvalidGoogleToken));
        Headless.Run(10, .1);
        Api.LogInManager.SetLogInInfoAtDisk(LinkedId, Device.Id, "");
        LogIn();
        Assert.Equal((LinkedId, 2), (UserData.ServerValue.UserId, UserData.MapValue.CurrentStage));
    }

    [Fact]
    public void Only_the_first_of_two_ways_to_sign_in_is_linked()
    {
        Headless.Make(new Api.LogInManager());
        _connection.Sent.Clear();
        // Both links start before another frame runs, so the second one comes while the first is
        // unfinished.
        foreach (var type in (Api.Game.LogInType[])[Api.Game.LogInType.FaceBook, Api.Game.LogInType.Google])
            Api.LogInManager.Instance.Link(type, static () => { });
        Until(() => G.UserId == LinkedId && !Server.IsWaiting(P.Packet.AccountLink));
        // Gives the second link time to send a request, which the count below would reveal.
        Headless.Run(50, .1);
        Assert.Equal((LinkedId, 1), (G.UserId, _connection.Sent.Count(static kind => kind == P.Packet.AccountLink)));
    }

    /// The buttons are pressed repeatedly. The last guide must work like the others.
    [Theory]
    [MemberData(nameof(Faults))]
    public void The_reward_for_a_guide_is_paid_once(Fault fault)
    {
        int[] guides = [3, C.Guide.EndGuideChapter];
        var before = UserData.StorageValue.GetAllRuby();
        _connection.Fault = fault;
        foreach (var type in Enum.GetValues<P.GuideUpdate.UpdateType>())
        {
            for (var press = 0; press < 3; press++)
            {
                foreach (var guide in guides) Api.Events.AddEvent(E.GuideUpdate.GetFromPool(type, guide));
                // Two frames are often too short for a retry, so later presses can come while a
                // request is still waiting.
                Headless.Run(2, .1);
            }
            Until(() => !Server.IsWaiting(P.Packet.GuideUpdate));
        }
        // Six events are sent for each update type, but only two rewards may be paid, one for each
        // guide.
        Assert.Equal(before + guides.Length * C.Guide.RewardRubies, UserData.StorageValue.GetAllRuby());
        Assert.All(guides, static guide => Assert.True(Dq.Ask.User.GetGuideReward(UserData.ServerValue, guide)));
        _connection.Fault = Fault.None;
        // Loads the save from the server, to show that it has paid the same amount as the game.
        SignIn();
        Assert.Equal(before + guides.Length * C.Guide.RewardRubies, UserData.StorageValue.GetAllRuby());
    }
}
