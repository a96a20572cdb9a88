/*
 * Posts game events, lets simulated time pass in `PostAndWait` or `Headless.Run`, and then
 * compares the requests in `_fake.Sent` with the records, toasts and dialogs that followed. The
 * constructor fills the records and makes the managers, so a test body starts from known balances.
 * `_fake.Respond` supplies the answer as JSON, or null for no answer, and has to be set before the
 * time in which the request goes out. Listeners registered through `T.GameObjectEvents` collect
 * what the player would see, and they too must be in place before the event is posted.
 */
using T.Guardian;
using Xunit;

namespace Checks;

/// The managers' requests, and how they handle the responses.
public class RequestChecks : FakeServerTest
{
    const GuardianType One = (GuardianType)1;

    public RequestChecks()
    {
        // The expected ruby balances below are counted from this start, for example 100,000 -
        // 2,000 = 98,000 after the rebirth of a relic.
        StorageRecord.Ruby = 100_000;
        StorageRecord.Venus = 100_000;
        UserData.GuardiansValue.SetIsOpen(One, true);
        UserData.ServerValue.ServantPotion = 5;
        // The managers are made after the records are filled, and they get three frames before a
        // test posts its first event.
        Headless.Make(new GameManager());
        Headless.Make(new S.PurchaseManager());
        Headless.Make(new S.OrvoAdsManager());
        Headless.Run(3);
    }

    /// <summary>
    /// Thirty steps of 0.1 seconds make three seconds. That is longer than the two seconds between
    /// requests, so a request posted here is not still held back when the method returns.
    /// </summary>
    static void PostAndWait(E.Event e)
    {
        Api.Events.AddEvent(e);
        Headless.Run(30, .1);
    }

    /// All other relics are enchanted, which unlocks the master relic. If it already has a level, it keeps it.
    [Theory]
    [InlineData(0, 1), InlineData(7, 7)]
    public void The_last_rebirth_of_a_relic_unlocks_the_master_relic(int level, int after)
    {
        var relics = UserData.RelicsValue;
        // Index 41 is the master relic and gets the level of the test case. After the next line,
        // relic 1 is the last one that is not enchanted, so its rebirth completes the set.
        for (var i = 1; i <= 42; i++) relics.SetLevel(i, i == 41 ? level : 10_005);
        relics.SetLevel(1, 999);
        _fake.Respond = _ => """{ "RelicIndex": 1, "RelicId": 10999, "AddRuby": -2000, "CurrentFreeRuby": 98000 }""";
        PostAndWait(E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)1, P.UpdateRelic.UpdateKind.Rebirth));
        // Relic 1 goes from 999 to the 10,999 of the response. The master relic rises from 0 to 1,
        // but a level of 7 stays 7.
        Assert.Equal((10_999, after, 98_000), (relics.GetLevel(1), relics.GetLevel(41), StorageRecord.Ruby));
    }

    /// The server accepts one request every two seconds. A second press on the same letter is ignored. The second letter is in the places
    /// for special mail.
    [Fact]
    public void Letters_are_opened_one_every_two_seconds()
    {
        const int special = C.Storage.EndUserMsgBox;
        var post = UserData.PostValue;
        foreach (var i in (int[])[0, special])
        {
            post.SetMsgId(i, Api.Id.ToId(T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Day1, i));
            post.SetMsgCount(i, 10);
        }
        var ruby = StorageRecord.Ruby;
        // The balance grows with each answer: 100,010, then 100,020. An unwanted third answer
        // would therefore show up in the rubies as well as in the number of requests.
        _fake.Respond = _ => $$"""{ "ChangeItemKind": 1, "AddItem": 10, "CurrentItem": {{ruby += 10}} }""";
        // All three presses are queued before any time passes, so the repeated one arrives while
        // its letter is still waiting to be sent.
        foreach (var letter in (int[])[0, special, special]) Api.Events.AddEvent(E.RequestUseMsg.GetFromPool(letter));
        // After 1.9 seconds the second letter must still wait. At 2.5 seconds it must have been
        // sent.
        Headless.Run(19, .1);
        Assert.Single(_fake.Sent);
        Headless.Run(6, .1);
        Assert.Equal(2, _fake.Sent.Count);
        Headless.Run(10, .1);
        Assert.Equal((2, 100_020), (_fake.Sent.Count, StorageRecord.Ruby));
        // A quick press may arrive after the letter was removed.
        UserData.PostValue.SetMsgId(0, C.Storage.NotExistMsgId);
        // This wait brings the total to 6.5 seconds. That is also long enough for the repeated
        // press to have caused a third request, had it been kept.
        PostAndWait(E.RequestUseMsg.GetFromPool(0));
        Assert.Equal(2, _fake.Sent.Count);
    }

    /// Requests are removed when the connection is lost, but the letter still exists.
    [Fact]
    public void A_letter_can_be_opened_again_after_a_lost_connection()
    {
        UserData.PostValue.SetMsgId(0, Api.Id.ToId(T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Day1, 0));
        UserData.PostValue.SetMsgCount(0, 10);
        // With null, the request gets no answer and stays pending until `RemoveAllPacket` drops
        // it. The second press must then be accepted, although the first one never finished.
        _fake.Respond = _ => null;
        PostAndWait(E.RequestUseMsg.GetFromPool(0));
        Server.RemoveAllPacket();
        _fake.Respond = _ => """{ "ChangeItemKind": 1, "AddItem": 10, "CurrentItem": 100010 }""";
        PostAndWait(E.RequestUseMsg.GetFromPool(0));
        Assert.Equal(100_010, StorageRecord.Ruby);
    }

    /// The first request may have used up what the second one needs. A later error without such a request is shown.
    [Fact]
    public void Errors_caused_by_an_earlier_request_are_not_shown()
    {
        // A request is already in `Sent` when its answer is created, so the count is 1 for the
        // first request. It succeeds, and all later ones fail.
        _fake.Respond = kind => _fake.Sent.Count == 1 ? "{}" : $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""";
        void Press(E.RequestGuardianUpgrade.RequestKind kind) => Api.Events.AddEvent(E.RequestGuardianUpgrade.GetFromPool(kind, One, 1));
        // Both presses are queued before a frame runs, so the second is made without knowing the
        // result of the first. Its error is hidden, whereas the third press below has no such
        // predecessor.
        Press(E.RequestGuardianUpgrade.RequestKind.Promotion);
        Press(E.RequestGuardianUpgrade.RequestKind.Transcendence);
        Headless.Run(30, .1);
        Assert.Equal((2, 0), (_fake.Sent.Count, _dialogs.Count));
        Press(E.RequestGuardianUpgrade.RequestKind.Transcendence);
        Headless.Run(30, .1);
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _dialogs);
    }

    [Fact]
    public void A_full_inventory_causes_one_toast_until_there_is_room_again()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        List<string> shown = [];
        // Toasts go into the same list as the "mimic" marks, so the list also shows which attempt
        // caused a toast.
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.DevToast e) => shown.Add(e.Message!)).EndRegiste();
        var found = Api.Id.ToId(T.Storage.Equip.일반마석, 7, false, 0);
        for (var place = 0; place < C.Storage.FinalInventorySize; place++) StorageRecord.SetInventory(place, found);
        // -1 means that no stone was received. The first attempt shows the toast and the second
        // stays silent. The third delivers a stone, which makes the fourth show the toast again.
        foreach (var stone in (int[])[-1, -1, found, -1])
        {
            shown.Add("mimic");
            _fake.Respond = _ => $$"""{ "InventoryIndex": {{(stone < 0 ? -1 : 0)}}, "MagicStoneId": {{stone}} }""";
            PostAndWait(E.AddInventoryItem.GetFromPool(T.Storage.AddInventoryItemKind.GetMagicStoneByMimic));
        }
        const string full = "Your bag is full. Sell a stone or make room.";
        Assert.Equal(["mimic", full, "mimic", "mimic", "mimic", full], shown);
    }

    [Fact]
    public void A_found_fruit_is_shown()
    {
        List<string> shown = [];
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.UsedMsg e) => shown.Add($"{e.Kind} {e.Count}")).EndRegiste();
        _fake.Respond = _ => """{ "InventoryIndex": -1, "MagicStoneId": -1, "AddFruit": 1, "CurrentFruit": 51 }""";
        PostAndWait(E.AddInventoryItem.GetFromPool(T.Storage.AddInventoryItemKind.GetMagicStoneByMimic));
        // The message shows the added amount, 1, and the record holds the new total, 51. `Single`
        // also fails if a second message appears.
        Assert.Equal((51, "이그드라실열매 1"), (StorageRecord.Fruit, shown.Single()));
    }

    [Theory]
    [InlineData(50, false, 1), InlineData(49, false, 0), InlineData(49, true, 0)]
    public void A_toast_appears_if_a_reward_waits_because_of_a_full_mailbox(int letters, bool isThere, int times)
    {
        var toastCount = 0;
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.DevToast _) => toastCount++).EndRegiste();
        void Send(T.Ud.Post post) =>
            Dq.Ask.Msg.Add(post, T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Year1, 1);
        for (var i = 0; i < letters; i++) Send(UserData.PostValue);
        // The new letter goes into a copy, so the player's mailbox stays as it was until the
        // response is handled. `GetChangeDatas` then yields the difference between the two for the
        // response.
        var after = new T.Ud.Post();
        after.Assign(UserData.PostValue, T.Dq.AssignPolicy.Full);
        if (isThere) Send(after);
        var json = Dq.Json.ToJson(new P.RewardRaid.Res { PostUd = isThere ? after.GetChangeDatas(UserData.PostValue) : null });
        _fake.Respond = _ => json;
        PostAndWait(E.RequestRaidReward.GetFromPool(T.Map.RaidRewardType.Daily, T.Server.RaidType.SeasonRaid));
        // The count of requests proves that the cases without a toast did not pass merely because
        // nothing was sent.
        Assert.Equal((1, times), (_fake.Sent.Count, toastCount));
    }

    /// During a battle, there is nearly always a pending request.
    [Fact]
    public void Errors_are_shown_while_requests_of_other_kinds_are_pending()
    {
        _fake.Respond = kind => kind == P.Packet.UpgradeBlessing ? $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""" : "{}";
        Api.Events.AddEvent(E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.Promotion, One, 1));
        // One frame lets the promotion start first. Unlike two upgrades of a guardian, it must not
        // hide the error of the blessing.
        Headless.Run(1);
        PostAndWait(E.UpgradeBlessingRequest.GetFromPool(T.Master.BlessingKind.TotalDpsIncrease));
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _dialogs);
    }

    /// Unknown errors are ignored. The next kill sends the report again.
    [Fact]
    public void A_challenge_is_reported_again_after_an_unknown_error()
    {
        var challenge = S.Achievement.Instance.Achievements!.GetChallengeMission(T.Achievement.ChallengeMissionType.일반_몬스터_처치);
        // The goal is already reached, so the next kill reports the challenge.
        challenge.Count = challenge.Db.Value;
        _fake.Respond = _ => """{ "Result": -99999 }""";
        for (var i = 0; i < 2; i++) PostAndWait(E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default));
        Assert.Equal([P.Packet.ChallengeUpdate, P.Packet.ChallengeUpdate], _fake.Kinds);
    }

    /// This works even if another window is open.
    [Fact]
    public void The_back_key_closes_the_selection_of_backgrounds()
    {
        G.IsLobbyOpen = true;
        UI.G.TopWindow = E.WindowType.YesNoWindow;
        // Starts as true, so the test fails if no event arrives at all.
        var stays = true;
        new T.GameObjectEvents(GameManager.Instance, 0).Registe((E.ShowLobbyPopup e) => stays = e.Show).EndRegiste();
        Input.Press(Key.Escape);
        Headless.Run(3);
        // Both values are put back before the assertion, so that a failure does not carry them
        // into other tests.
        G.IsLobbyOpen = false;
        UI.G.TopWindow = E.WindowType.None;
        Assert.False(stays);
    }

    /// The back key waits for the result window of a raid. After an error or a new login, there is none.
    [Theory]
    [InlineData("""{ "Result": -99982 }"""), InlineData("""{ "Result": -99999 }"""), InlineData("{}"), InlineData(null)]
    public void The_back_key_works_after_every_raid(string? response)
    {
        _fake.Respond = _ => response;
        PostAndWait(E.UpdateAreaStatus.GetFromPool(1, 1, null, false, T.Map.Stage.MoveAreaKind.EndRaid));
        // Without a response the raid request would stay pending. Dropping it stands for the new
        // login.
        if (response is null) Server.RemoveAllPacket();
        Assert.Equal(1, PressBackKey());
    }

    [Fact]
    public void The_back_key_does_nothing_until_the_result_of_a_raid_appears()
    {
        Api.Events.AddEvent(E.UpdateAreaStatus.GetFromPool(1, 1, null, false, T.Map.Stage.MoveAreaKind.EndRaid));
        // Just 0.2 seconds pass here, so the result has not appeared when the presses begin.
        Headless.Run(2, .1);
        Assert.Equal(0, PressBackKey(times: 15));
    }

    /// Returns how often the game has reacted.
    static int PressBackKey(int times = 1)
    {
        var closed = 0;
        new T.GameObjectEvents(GameManager.Instance, 0)
            .Registe((E.PopupUIRequest e) =>
            {
                // Other popup requests may pass through the same event, so the type and the way of
                // closing must both match.
                if (e is { Type: E.WindowType.None, CType: E.PopupUIRequest.CloseType.BackButton }) closed++;
            })
            .EndRegiste();
        for (var i = 0; i < times; i++)
        {
            Input.Press(Key.Escape);
            Headless.Run(3);
        }
        return closed;
    }
}
