/*
 * Plays upgrades in the game against a local server while a faulty transport stands between them,
 * then compares the two saves. The constructor starts the host, points the game at its address and
 * replaces the static transport; Dispose undoes this. The check copies the game's records to the
 * server, posts requests in eight rounds, and lets WaitForResponses run the game until none is
 * pending. An upgrade that is lost or applied twice would leave the sides with different balances
 * or levels.
 */
using Gallery;
using LocalServer;
using Xunit;

namespace Checks;

/// Connects the running game to a real server. The transport between them loses, truncates and repeats messages.
public class RandomFaultChecks : ManagerTest
{
    readonly Transport _originalTransport = Web.Transport;
    readonly Host _host;

    public RandomFaultChecks()
    {
        _host = new(Folder, new());
        C.DQServer.Url = _host.Address;
        Web.Transport = new RandomFaultTransport(_originalTransport);
        Server.RemoveAllPacket();
        Headless.Make(new UserData());
        Headless.Run(2);
    }

    public override void Dispose()
    {
        Web.Transport = _originalTransport;
        C.DQServer.Url = "";
        _host.Dispose();
        base.Dispose();
    }

    sealed class RandomFaultTransport(Transport inner) : Transport
    {
        /// <summary>
        /// The fixed seed repeats the same series of faults as long as the requests come in the
        /// same order.
        /// </summary>
        readonly Random _random = new(5);
        internal int Faults;

        public override void Send(Request request)
        {
            // 0 fails without reaching the server, 1 loses the response, 2 halves it, 3 sends
            // twice, and 4 to 7 pass, so about half of the requests are disturbed.
            var fault = _random.Next(8);
            if (fault < 4) Faults++;
            if (fault == 0) request.Complete(RequestState.Failed);
            else if (fault > 3) inner.Send(request);
            else
            {
                // The server receives the request, but the response is lost or truncated, or the request is sent twice.
                var copy = new Request(request.Address, request.Content, 20_000, request.Headers)
                {
                    Completed = copy =>
                    {
                        // Half a body still arrives with status 200, so the game must notice the
                        // damage from the content. For fault 3 the original follows after the copy
                        // has completed, and the game sees the second response.
                        if (fault == 1) request.Complete(RequestState.Failed);
                        else if (fault == 2) request.Complete(RequestState.Finished, 200, copy.Body[..(copy.Body.Length / 2)]);
                        else inner.Send(request);
                    },
                };
                inner.Send(copy);
            }
        }
    }

    protected override void Prepare()
    {
        var me = Accounts.WithEverything();
        me.Guardians.SetRebirthLevel(4, 10);
        // Fills the game's static records. The check later copies them to the server's account, so
        // the rebirth level set above reaches both sides.
        foreach (var record in me.Records) T.DqData.Get(record.GetKind())!.Assign(record, T.Dq.AssignPolicy.Full);
        G.UserId = me.Id;
        G.Token = me.Profile.AccessToken!;
    }

    /// Runs the game until every request has its response. Confirms each dialog that asks whether to retry.
    void WaitForResponses()
    {
        // The first 20 rounds run even if nothing is pending, because a posted event may not have
        // become a request yet. The upper limit ends a wait that does not settle.
        for (var i = 0; i < 20_000 && (i < 20 || FakeServer.HasPendingRequests); i++)
        {
            Headless.Run(1, .2);
            // The copy is needed because AddEvent can change the list during the loop.
            foreach (var e in Api.Events.Instance.EventList.ToArray())
                if (e is E.ConfirmPopupRequest { Type: E.ConfirmPopupType.RetryConnecting } dialog)
                    Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, dialog.Type));
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void Game_and_server_have_equal_saves_after_network_faults()
    {
        // The server starts with the same account as the game.
        var me = Accounts.WithEverything();
        foreach (var record in me.Records) record.Assign(T.DqData.Get(record.GetKind())!, T.Dq.AssignPolicy.Full);
        _host.Server.AddOrReplaceAccount(me);
        var ruby = StorageRecord.GetAllRuby();
        var venus = StorageRecord.Venus;
        for (var i = 0; i < 8; i++)
        {
            Post(E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)(i + 1), P.UpdateRelic.UpdateKind.Lock));
            Post(E.UpgradeBlessingRequest.GetFromPool((T.Master.BlessingKind)(i + 1)));
            Post(E.UpgradeCostume.GetFromPool((T.Guardian.GuardianType)3, 2, 0));
            Server.Request(P.Packet.UpgradeGuardianRebirth, i, CreateFruitRequest, response =>
                StorageRecord.Fruit = ((P.UpgradeGuardianRebirth.Res)response!).CurrentFruit);
            WaitForResponses();
        }
        var onServer = _host.Server.FindAccount(G.UserId)!;
        // With fewer than 10 faults the comparison below would prove little.
        Assert.InRange(((RandomFaultTransport)Web.Transport).Faults, 10, 1000);
        // The saves would also be equal if no upgrade had happened, so some Venus must be spent.
        Assert.True(StorageRecord.Venus < venus);
        Assert.Equal(
            (onServer.Storage.Ruby, onServer.Storage.Venus, onServer.Storage.Fruit),
            (StorageRecord.Ruby, StorageRecord.Venus, StorageRecord.Fruit));
        Assert.Empty(UserData.RelicsValue.GetChangeDatas(onServer.Relics));
        Assert.Empty(UserData.PostValue.GetChangeDatas(onServer.Post));
        // Only the client sets this flag to true.
        onServer.Profile.DailyMissionReset = UserData.ServerValue.DailyMissionReset;
        Assert.Empty(UserData.ServerValue.GetChangeDatas(onServer.Profile));
        // Each kind is upgraded in one round, so a repeated request that counted twice would
        // exceed 11.
        Assert.All(Enumerable.Range(1, 8), kind =>
            Assert.Equal((11, 11), (UserData.MasterValue.GetBlessingLevel(kind), onServer.Hero.GetBlessingLevel(kind))));

        static P.IReq CreateFruitRequest() => P.UpgradeGuardianRebirth.Req.GetFromPool(
            P.UpgradeGuardianRebirth.UpgradeType.RebirthLevelUp, (T.Guardian.GuardianType)4, 0, 3);
    }
}
