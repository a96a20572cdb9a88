using T.Guardian;
using Xunit;

namespace Checks;

/// What managers ask of the server, and what they make of its answers.
public class RequestChecks : ServedPlay
{
    const GuardianType One = (GuardianType)1;

    public RequestChecks()
    {
        Purse.Ruby = 100_000;
        Purse.Venus = 100_000;
        UserData.GuardiansValue.SetIsOpen(One, true);
        UserData.ServerValue.ServantPotion = 5;
        Headless.Make(new GameManager());
        Headless.Make(new S.PurchaseManager());
        Headless.Make(new S.OrvoAdsManager());
        Headless.Run(3);
    }

    static void Ask(E.Event e)
    {
        Api.Events.AddEvent(e);
        Headless.Run(30, .1);
    }

    /// All others are reborn, so the master relic opens; a level that it has already is kept.
    [Theory]
    [InlineData(0, 1), InlineData(7, 7)]
    public void The_master_relic_begins_once(int level, int after)
    {
        var relics = UserData.RelicsValue;
        for (var i = 1; i <= 42; i++) relics.SetLevel(i, i == 41 ? level : 10_005);
        relics.SetLevel(1, 999);
        _peer.Answer = _ => """{ "RelicIndex": 1, "RelicId": 10999, "AddRuby": -2000, "CurrentFreeRuby": 98000 }""";
        Ask(E.RelicUpgradeRequest.GetFromPool((T.Relic.RelicType)1, P.UpdateRelic.UpdateKind.Rebirth));
        Assert.Equal((10_999, after, 98_000), (relics.GetLevel(1), relics.GetLevel(41), Purse.Ruby));
    }

    /// The server takes one every two seconds. The same letter counts once. The second is special mail.
    [Fact]
    public void Letters_wait_for_each_other()
    {
        const int special = C.Storage.EndUserMsgBox;
        var post = UserData.PostValue;
        foreach (var i in (int[])[0, special])
        {
            post.SetMsgId(i, Api.Id.ToId(T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Day1, i));
            post.SetMsgCount(i, 10);
        }
        var ruby = Purse.Ruby;
        _peer.Answer = _ => $$"""{ "ChangeItemKind": 1, "AddItem": 10, "CurrentItem": {{ruby += 10}} }""";
        foreach (var letter in (int[])[0, special, special]) Api.Events.AddEvent(E.RequestUseMsg.GetFromPool(letter));
        Headless.Run(19, .1);
        Assert.Single(_peer.Asked);
        Headless.Run(6, .1);
        Assert.Equal(2, _peer.Asked.Count);
        Headless.Run(10, .1);
        Assert.Equal((2, 100_020), (_peer.Asked.Count, Purse.Ruby));
        // The last press of a quick hand meets a row whose letter has gone.
        UserData.PostValue.SetMsgId(0, C.Storage.NotExistMsgId);
        Ask(E.RequestUseMsg.GetFromPool(0));
        Assert.Equal(2, _peer.Asked.Count);
    }

    /// A connection that ends takes its questions with it; the letter is still there.
    [Fact]
    public void A_letter_without_an_answer_can_be_opened_again()
    {
        UserData.PostValue.SetMsgId(0, Api.Id.ToId(T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Day1, 0));
        UserData.PostValue.SetMsgCount(0, 10);
        _peer.Answer = _ => null;
        Ask(E.RequestUseMsg.GetFromPool(0));
        Server.RemoveAllPacket();
        _peer.Answer = _ => """{ "ChangeItemKind": 1, "AddItem": 10, "CurrentItem": 100010 }""";
        Ask(E.RequestUseMsg.GetFromPool(0));
        Assert.Equal(100_010, Purse.Ruby);
    }

    /// He sells a stone and puts it on before the first answer comes. Only who asks for nothing else hears that it did not work.
    [Fact]
    public void What_an_earlier_press_has_used_up_is_no_failure()
    {
        _peer.Answer = kind => _peer.Asked.Count == 1 ? "{}" : $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""";
        void Press(E.RequestGuardianUpgrade.RequestKind kind) => Api.Events.AddEvent(E.RequestGuardianUpgrade.GetFromPool(kind, One, 1));
        Press(E.RequestGuardianUpgrade.RequestKind.Promotion);
        Press(E.RequestGuardianUpgrade.RequestKind.Transcendence);
        Headless.Run(30, .1);
        Assert.Equal((2, 0), (_peer.Asked.Count, _told.Count));
        Press(E.RequestGuardianUpgrade.RequestKind.Transcendence);
        Headless.Run(30, .1);
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _told);
    }

    /// Until he has made room.
    [Fact]
    public void Whoever_has_no_room_for_the_stones_of_mimics_hears_it_once()
    {
        R.Lang.Reset(T.Option.SupportLanguge.US, false);
        List<string> told = [];
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.DevToast e) => told.Add(e.Message!)).EndRegiste();
        var found = Api.Id.ToId(T.Storage.Equip.일반마석, 7, false, 0);
        for (var place = 0; place < C.Storage.FinalInventorySize; place++) Purse.SetInventory(place, found);
        foreach (var stone in (int[])[-1, -1, found, -1])
        {
            told.Add("mimic");
            _peer.Answer = _ => $$"""{ "InventoryIndex": {{(stone < 0 ? -1 : 0)}}, "MagicStoneId": {{stone}} }""";
            Ask(E.AddInventoryItem.GetFromPool(T.Storage.AddInventoryItemKind.GetMagicStoneByMimic));
        }
        const string full = "Your bag is full. Sell a stone or make room.";
        Assert.Equal(["mimic", full, "mimic", "mimic", "mimic", full], told);
    }

    [Fact]
    public void Whoever_finds_a_fruit_hears_of_one()
    {
        List<string> told = [];
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.UsedMsg e) => told.Add($"{e.Kind} {e.Count}")).EndRegiste();
        _peer.Answer = _ => """{ "InventoryIndex": -1, "MagicStoneId": -1, "AddFruit": 1, "CurrentFruit": 51 }""";
        Ask(E.AddInventoryItem.GetFromPool(T.Storage.AddInventoryItemKind.GetMagicStoneByMimic));
        Assert.Equal((51, "이그드라실열매 1"), (Purse.Fruit, told.Single()));
    }

    /// There he would look for it in vain.
    [Theory]
    [InlineData(50, false, 1), InlineData(49, false, 0), InlineData(49, true, 0)]
    public void Whoever_claims_a_reward_with_a_full_mailbox_hears_that_it_waits(int letters, bool isThere, int times)
    {
        var told = 0;
        new T.GameObjectEvents(S.Storage.Instance, 0).Registe((E.DevToast _) => told++).EndRegiste();
        void Send(T.Ud.Post post) =>
            Dq.Ask.Msg.Add(post, T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Year1, 1);
        for (var i = 0; i < letters; i++) Send(UserData.PostValue);
        var after = new T.Ud.Post();
        after.Assign(UserData.PostValue, T.Dq.AssignPolicy.Full);
        if (isThere) Send(after);
        var news = Dq.Json.ToJson(new P.RewardRaid.Res { PostUd = isThere ? after.GetChangeDatas(UserData.PostValue) : null });
        _peer.Answer = _ => news;
        Ask(E.RequestRaidReward.GetFromPool(T.Map.RaidRewardType.Daily, T.Server.RaidType.SeasonRaid));
        Assert.Equal((1, times), (_peer.Asked.Count, told));
    }

    /// In a battle something is always on its way.
    [Fact]
    public void A_refusal_is_told_whatever_else_was_asked_before()
    {
        _peer.Answer = kind => kind == P.Packet.UpgradeBlessing ? $$"""{ "Result": {{(int)T.Server.Err.InvalidReqValue}} }""" : "{}";
        Api.Events.AddEvent(E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.Promotion, One, 1));
        Headless.Run(1);
        Ask(E.UpgradeBlessingRequest.GetFromPool(T.Master.BlessingKind.TotalDpsIncrease));
        Assert.Equal([E.ConfirmPopupType.InvalidReq], _told);
    }

    /// Some failures pass in silence. The next kill reports once more.
    [Fact]
    public void A_challenge_is_reported_until_the_server_has_heard_of_it()
    {
        var challenge = S.Achievement.Instance.Achievements!.GetChallengeMission(T.Achievement.ChallengeMissionType.일반_몬스터_처치);
        challenge.Count = challenge.Db.Value;
        _peer.Answer = _ => """{ "Result": -99999 }""";
        for (var i = 0; i < 2; i++) Ask(E.EnemyDead.GetFromPool(1, T.Map.Enemy.EnemyType.Monster, default));
        Assert.Equal([P.Packet.ChallengeUpdate, P.Packet.ChallengeUpdate], _peer.Kinds);
    }

    /// Whatever lies above it.
    [Fact]
    public void The_back_key_also_leaves_the_choice_of_lands()
    {
        G.IsLobbyOpen = true;
        UI.G.TopWindow = E.WindowType.YesNoWindow;
        var stays = true;
        new T.GameObjectEvents(GameManager.Instance, 0).Registe((E.ShowLobbyPopup e) => stays = e.Show).EndRegiste();
        Input.Press(Key.Escape);
        Headless.Run(3);
        G.IsLobbyOpen = false;
        UI.G.TopWindow = E.WindowType.None;
        Assert.False(stays);
    }

    /// No result is shown of a raid that the server did not take, so nothing has to wait for it; nor does whoever signs in anew.
    [Theory]
    [InlineData("""{ "Result": -99982 }"""), InlineData("""{ "Result": -99999 }"""), InlineData("{}"), InlineData(null)]
    public void The_way_back_is_open_after_every_raid(string? answer)
    {
        _peer.Answer = _ => answer;
        Ask(E.UpdateAreaStatus.GetFromPool(1, 1, null, false, T.Map.Stage.MoveAreaKind.EndRaid));
        if (answer is null) Server.RemoveAllPacket();
        var closed = 0;
        new T.GameObjectEvents(GameManager.Instance, 0)
            .Registe((E.PopupUIRequest e) => closed += e.CType == E.PopupUIRequest.CloseType.BackButton ? 1 : 0)
            .EndRegiste();
        Input.Press(Key.Escape);
        Headless.Run(3);
        Assert.Equal(1, closed);
    }
}
