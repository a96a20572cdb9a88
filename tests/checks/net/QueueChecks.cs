/*
 * Drives the request queue of Server against a fake server, frame by frame. A test sets what
 * Respond or Connected yields, adds requests, runs frames, and then compares what _fake has
 * recorded with the texts that the callbacks have put into _results. A null from Respond means
 * that no response comes. Later tests use the same set-up for backups, the warning about a full
 * disk, the address of the server and requests sent past the queue.
 */
using Xunit;
using static Server.PacketState;

namespace Checks;

public class QueueChecks : SaveTest
{
    /// <summary>
    /// Field initialisers run before the base constructor, so the fake is in place before anything
    /// else is set up.
    /// </summary>
    readonly FakeServer _fake = new();
    readonly List<string> _results = [];

    public QueueChecks()
    {
        Headless.Make(new UserData());
        // The queue is static and outlives a test: a request still waiting from an earlier one
        // would otherwise be sent to this fake.
        Server.RemoveAllPacket();
        Headless.Run(2);
    }

    public override void Dispose()
    {
        _fake.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Returns the kind if the request was queued, or P.Packet.End if it was refused. The callback
    /// notes "ActiveBuff Success", or "ActiveBuff nothing" when it gets null.
    /// </summary>
    P.Packet Add(P.IReq req) => Server.AddPacket(req, response => _results.Add($"{req.Packet} {response?.Result.ToString() ?? "nothing"}"));

    /// Runs frames of a tenth of a second.
    static void Settle(double seconds = 3) => Headless.Run((int)(seconds * 10), .1);

    /// <summary>
    /// Watches 100 frames of .05, five seconds in all, and counts the request in each frame whose
    /// event list holds it. A result of 1 therefore means that the message was asked for, and not
    /// asked for again.
    /// </summary>
    static int CountDialogs(E.ConfirmPopupType type)
    {
        var count = 0;
        for (var i = 0; i < 100; i++)
        {
            Headless.Run(1, .05);
            foreach (var e in Api.Events.Instance.EventList)
                if (e is E.ConfirmPopupRequest request && request.Type == type) count++;
        }
        return count;
    }

    /// <summary>
    /// Posts the player's answer as an event, so no window has to be open. The frames afterwards
    /// let the queue receive it.
    /// </summary>
    static void Confirm(E.ConfirmPopupType type)
    {
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, type));
        Headless.Run(2);
    }

    [Fact]
    public void The_queue_takes_one_request_of_each_kind_and_sends_them_in_order()
    {
        // The counter is not reset for each test, so the expected numbers are relative to its
        // present value.
        var first = Server.PacketOrderIndex;
        Assert.Equal(P.Packet.ActiveBuff, Add(P.ActiveBuff.Req.GetFromPool(T.Master.BuffKind.GoldDropUp, 1)));
        // The argument differs, but AddPacket goes by the kind alone, and End reports the refusal.
        // The refused request uses up no order number either.
        Assert.Equal(P.Packet.End, Add(P.ActiveBuff.Req.GetFromPool(T.Master.BuffKind.GoldDropUp, 2)));
        Add(P.TutorialProgress.Req.GetFromPool(3));
        Assert.Equal(2, Server.GetPacketInfoCount(InQueue));
        Settle();
        Assert.Equal([P.Packet.ActiveBuff, P.Packet.TutorialProgress], _fake.Kinds);
        Assert.Equal([first, first + 1], _fake.Sent.Select(call => (int)call.Req["PacketOrder"]!));
        Assert.Equal(["ActiveBuff Success", "TutorialProgress Success"], _results);
    }

    [Fact]
    public void Requests_with_different_keys_are_queued_and_equal_ones_are_ignored()
    {
        void Press(int index) =>
            Server.Request(P.Packet.UpgradeBlessing, index, () => P.UpgradeBlessing.Req.GetFromPool(index), _ => _results.Add($"{index}"));
        Press(1);
        Press(2);
        // The key 2 is still queued, so this press is dropped. The one after the responses is
        // accepted, as the key is free again, and makes the fourth result.
        Press(2);
        Press(3);
        Settle();
        Assert.Equal([1, 2, 3], _fake.Sent.Select(call => (int)call.Req["BlessingIndex"]!));
        Assert.Equal(["1", "2", "3"], _results);
        Press(2);
        Settle();
        Assert.Equal(4, _results.Count);
    }

    /// The second press comes before the window has been updated by the first response.
    [Fact]
    public void WasKindBusy_is_true_for_a_request_made_just_after_a_response()
    {
        void Press() => Server.Request(P.Packet.UpgradeBlessing, 1, static () => P.UpgradeBlessing.Req.GetFromPool(1),
            _ => _results.Add($"{Server.WasKindBusy}"));
        Press();
        // Stops in the very frame of the first response, which Settle would run past. The limit
        // ends the loop if no response comes.
        for (var i = 0; i < 1000 && _results.Count == 0; i++) Headless.Run();
        Press();
        Settle();
        Press();
        Settle();
        Assert.Equal(["False", "True", "False"], _results);
    }

    [Fact]
    public void Changed_records_are_applied_before_the_callback_is_called()
    {
        _fake.Respond = _ => """{ "ServerUd": { "AwakenGage": 4321 }, "PostUd": {} }""";
        var seen = 0;
        // The callback reads the save and not the response, so it sees 4321 only if the records
        // were applied before it.
        Server.AddPacket(P.TutorialProgress.Req.GetFromPool(1), _ => seen = UserData.ServerValue.AwakenGage);
        Settle();
        Assert.Equal(4321, seen);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("no JSON")]
    [InlineData("""{ "Bytes": "%%%" }""")]
    [InlineData("""{ "Bytes": "AAAA" }""")]
    [InlineData("""{ "ServerUd": { "AwakenGage": 5, "HighestClearStage": "many" } }""")]
    [InlineData("""{ "Result": -99999 }""")]
    [InlineData("""{ "Result": -9991 }""")]
    public void A_stage_change_is_repeated_until_there_is_a_valid_response(string? bad)
    {
        var tries = 0;
        // The first three tries get the bad response and the fourth an empty but valid one, hence
        // four requests sent.
        _fake.Respond = _ => ++tries < 4 ? bad : "{}";
        // Requests must also be repeated while the game is paused.
        Clock.Scale = 0;
        Add(P.StageChange_v2.Req.GetFromPool(T.Dq.StageChangeType.StageClear, default, 1, 0, 1, 1, false));
        Settle(12);
        Assert.Equal(4, _fake.Sent.Count);
        // A repeated request keeps its order number, so the four tries share one.
        Assert.Single(_fake.Sent.Select(call => (int)call.Req["PacketOrder"]!).Distinct());
        Assert.Equal(["StageChange_v2 Success"], _results);
        // One of the bad responses has a readable AwakenGage of 5 beside an unreadable field.
        // Nothing of such a record may be applied.
        Assert.Equal(0, UserData.ServerValue.AwakenGage);
    }

    [Fact]
    public void The_player_is_asked_before_most_requests_are_repeated()
    {
        _fake.Respond = _ => null;
        Add(P.ActiveBuff.Req.GetFromPool(T.Master.BuffKind.GoldDropUp, 1));
        Assert.Equal(1, CountDialogs(E.ConfirmPopupType.RetryConnecting));
        // Five seconds have passed in CountDialogs without a second try, so only the confirmation
        // below causes it.
        Assert.Single(_fake.Sent);
        _fake.Respond = _ => "{}";
        Confirm(E.ConfirmPopupType.RetryConnecting);
        Settle();
        Assert.Equal((2, "ActiveBuff Success"), (_fake.Sent.Count, _results.Single()));
    }

    [Fact]
    public void After_the_last_try_nothing_is_sent_until_the_queue_is_emptied()
    {
        _fake.Respond = _ => null;
        Add(P.VersionCheck.Req.GetFromPool(C.ApkVersion, default));
        Assert.Equal(1, CountDialogs(E.ConfirmPopupType.DisconnectServer));
        Add(P.TutorialProgress.Req.GetFromPool(1));
        Settle();
        // All three requests sent are tries of VersionCheck, made without asking the player.
        // TutorialProgress was added after the last of them and stays unsent.
        Assert.Equal((3, 0), (_fake.Sent.Count, _results.Count));
        Server.RemoveAllPacket();
        _fake.Respond = _ => "{}";
        Add(P.TutorialProgress.Req.GetFromPool(1));
        Settle();
        // Single also shows that the requests removed from the queue never had their callbacks
        // called.
        Assert.Equal("TutorialProgress Success", _results.Single());
    }

    [Fact]
    public void Some_callbacks_get_null_if_there_is_no_response()
    {
        _fake.Respond = _ => null;
        Add(P.RankingDetail.Req.GetFromPool("somebody", default));
        Settle();
        Assert.Equal(["RankingDetail nothing"], _results);
        // This kind is not repeated: the first failure goes straight to the callback, which must
        // cope with null.
        Assert.Single(_fake.Sent);
    }

    [Fact]
    public void Without_a_network_requests_wait_until_the_player_confirms()
    {
        _fake.Connected = false;
        Add(P.TutorialProgress.Req.GetFromPool(1));
        Assert.Equal(1, CountDialogs(E.ConfirmPopupType.InternetState));
        _fake.Connected = true;
        Settle();
        // The return of the network alone does not send the request within these three seconds.
        Assert.Empty(_fake.Sent);
        Confirm(E.ConfirmPopupType.InternetState);
        Settle();
        Assert.Equal(["TutorialProgress Success"], _results);
    }

    /// The message may have been closed by another window. The clock may be set back in the meantime.
    [Theory, InlineData(0), InlineData(-1)]
    public void The_queue_does_not_wait_for_a_message_that_is_not_shown(int hours)
    {
        _fake.Connected = false;
        Add(P.TutorialProgress.Req.GetFromPool(1));
        Settle(5);
        // With -1 the clock jumps back an hour during the wait. A wait measured against it must
        // not grow by that hour.
        Dq.UtcClock.Source = () => Clock.UtcNow.AddHours(hours);
        Settle(2);
        _fake.Connected = true;
        // Nobody confirms here, so the queue has to go on by itself within this time.
        Settle(12);
        Assert.Equal(["TutorialProgress Success"], _results);
    }

    /// Changes made before the response arrives are not part of the backup.
    [Fact]
    public void A_backup_only_confirms_the_data_that_it_contained()
    {
        UserData.OldAssign(false);
        UserData.MasterValue.Level = 7;
        _fake.Respond = _ =>
        {
            // Level 7 is already in the request when this sets 8, so the response must not mark 8
            // as saved.
            UserData.MasterValue.Level = 8;
            return "{}";
        };
        var results = new List<bool>();
        void BackUp() => Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.OnlyChange_Callback, 0, results.Add);
        BackUp();
        Settle();
        BackUp();
        Settle();
        // The second backup has sent 8 and nothing has changed since. This one sends nothing and
        // reports false at once, without a frame being run.
        BackUp();
        Assert.Equal([7, 8], _fake.Sent.Select(call => (int)call.Req["AllUd"]!["Master"]!["Level"]!));
        Assert.Equal([true, true, false], results);
    }

    /// A single failure can be caused by a virus scanner.
    [Fact]
    public void The_player_is_told_if_the_disk_stays_full_during_the_game()
    {
        var toastCount = 0;
        new T.GameObjectEvents(Server.Instance, 0).Registe((E.DevToast _) => toastCount++).EndRegiste();
        // A folder with the name of the next file has the same effect as a full disk.
        var obstacle = Path.Combine(Folder, "preferences~");
        List<int> counts = [];
        foreach (var isFull in (bool[])[false, true, false, true, true, true, false])
        {
            if (isFull) Directory.CreateDirectory(obstacle);
            else if (Directory.Exists(obstacle)) Directory.Delete(obstacle);
            File.Delete(Path.Combine(Folder, "preferences"));
            // The value is the number of the round, so each round has a change to write.
            Preferences.Set("key", counts.Count);
            // Computed outside the lambda, so the game's clock stands still during a round, while
            // each round begins about five minutes after the last.
            var time = Clock.UtcNow.AddMinutes(5 * (counts.Count + 1));
            Dq.UtcClock.Source = () => time;
            Settle();
            counts.Add(toastCount);
        }
        // The lone failure in the second round is not reported. Of the three in a row, the first
        // is silent and the next two add a toast each; the success at the end adds none.
        Assert.Equal([0, 0, 0, 0, 1, 2, 2], counts);
    }

    [Theory]
    [InlineData("https://127.0.0.1:5/game/", true)]
    [InlineData("http://127.0.0.1:5/game", true)]
    [InlineData("http://elsewhere.example/game/", false)]
    [InlineData("https://elsewhere.example/game/", false)]
    [InlineData("file:///game/", false)]
    [InlineData("nonsense", false)]
    public void The_server_can_redirect_the_game_only_to_known_hosts(string address, bool allowed)
    {
        Assert.Equal(allowed, C.DQServer.TrySetUrl(address));
        // The second address has no slash at its end, so this also shows that one is added.
        Assert.Equal(allowed, C.DQServer.Url.Contains(":5/game/"));
    }

    /// Server.Send does not use the queue, and posts its event with and without a response.
    [Theory]
    [InlineData("""{ "CanPurchaseItem": true }""", true), InlineData("no JSON", false), InlineData(null, false)]
    public void A_request_without_the_queue_contains_its_response(string? response, bool isValid)
    {
        _fake.Respond = _ => response;
        var packet = new P.CanPurchase { IReqData = P.CanPurchase.Req.GetFromPool(T.Storage.StoreItemType.룬, 0) };
        P.IPacket? posted = null;
        new T.GameObjectEvents(Server.Instance, 0).Registe((E.ResponsePacket e) => posted = e.Packet).EndRegiste();
        Server.Instance.Start(Server.Send(packet));
        Settle(1);
        // The event must carry the same packet object even when no response came. The pattern is
        // simply false if IResData is null.
        Assert.Equal((packet, isValid), (posted, packet.IResData is P.CanPurchase.Res { CanPurchaseItem: true }));
    }

    [Fact]
    public void GetBestResponse_returns_the_first_success_or_the_last_failure()
    {
        // No Result is set for good, as the default counts as success.
        P.CanPurchase.Res refused = new() { Result = T.Server.Err.InvalidReqValue },
            later = new() { Result = T.Server.Err.Unknown },
            good = new();
        // Nulls are skipped, and a success wins even if a failure follows it. Without a success
        // the later failure replaces the earlier one, and with nothing but nulls the result is
        // null.
        Cases.AssertAll(
            ("none", Server.GetBestResponse(null, null), null),
            ("the last failure", Server.GetBestResponse(refused, null, later), later),
            ("a success", Server.GetBestResponse(refused, good, later), good));
    }
}
