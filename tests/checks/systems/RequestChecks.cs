using T.Guardian;
using Xunit;

namespace Checks;

/// What managers ask of the server, and what they make of its answers.
public class RequestChecks : ServedPlay
{
    const GuardianType One = (GuardianType)1;

    public RequestChecks()
    {
        (Purse.Ruby, Purse.Venus) = (100_000, 100_000);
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

    static string Save() => string.Join("\n", FullAccount.Kinds.Select(kind => Dq.Json.ToSavedJson(T.DqData.Get(kind)!)));

    static readonly (P.Packet Kind, Func<E.Event> Wish)[] s_wishes =
    [
        (P.Packet.UpdateRelic, () => E.SummonRelicRequest.GetFromPool(true)),
        (P.Packet.UpgradeCostume, () => E.UpgradeCostume.GetFromPool(One, 2, 0)),
        (P.Packet.ChangeLobbyBg, () => E.BuyCostumeBg.GetFromPool(5)),
        (P.Packet.UseMsg_v2, () => E.RequestUseMsg.GetFromPool()),
        (P.Packet.SpecialPacket_v2, () => E.ConvertAwakeGage.GetFromPool(E.ConvertType.Yimir, 1)),
        (P.Packet.SpecialPacket_v2, E.RequestDailyRuby.GetFromPool),
        (P.Packet.RewardRaid, () => E.RequestRaidReward.GetFromPool(T.Map.RaidRewardType.Season, T.Server.RaidType.SeasonRaid)),
        (P.Packet.ExpansionStorage, () => E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox)),
        (P.Packet.DropMagicStone_v2, () => E.AddInventoryItem.GetFromPool(T.Storage.AddInventoryItemKind.GetMagicStoneByMimic)),
        (P.Packet.MakeSealedStone, () => E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.NormalSealedStone, 0)),
        (P.Packet.OpenGacha, () => E.OpenGacha.GetFromPool(T.Server.GachaType.SeasonCostume, 1)),
        (P.Packet.UpgradeGoldStorage, E.UpgradeGoldStorage.GetFromPool),
        (P.Packet.MakeSkillStone, () => E.MakeAlchemyEvent.GetFromPool(UI.AlchemyMakeType.NormalSkillStone, 0)),
        (P.Packet.UpdateEquipSkill, () => E.RequestUpdateEquipSkill.GetFromPool(0, E.RequestUpdateEquipSkill.Type.Lock)),
        (P.Packet.UpdateSkillStone, () => E.RequestChangeSkillStone.GetFromPool(0, 60_100_001, E.RequestChangeSkillStone.Type.Equip)),
        (P.Packet.ChangePartyMember, () => E.RequestPartyMember.GetFromPool(One, 0, true)),
        (P.Packet.AchievementComplete, () => E.RewardMissionRequest.GetFromPool(T.Achievement.MissionType.탭_공격_횟수)),
        (P.Packet.UpdateMagicStone, () => E.RequestChangeEquipment.GetFromPool(Gd.Storage.InventoryType.MagicStone, One, 10_100_001, E.RequestChangeEquipment.Type.Equip)),
        (P.Packet.UpdateSealedStone, () => E.RequestChangeEquipment.GetFromPool(Gd.Storage.InventoryType.SealedStone, One, 1, E.RequestChangeEquipment.Type.UnEquip)),
        (P.Packet.UpdateMagicStone, () => E.RequestStoneLock.GetFromPool(Gd.Storage.InventoryType.MagicStone, 0, 10_100_001, true)),
        (P.Packet.UpdateSealedStone, () => E.RequestStoneLock.GetFromPool(Gd.Storage.InventoryType.SealedStone, 0, 50_100_001, true)),
        (P.Packet.UpdateSkillStone, () => E.RequestStoneLock.GetFromPool(Gd.Storage.InventoryType.SkillStone, 0, 60_100_001, true)),
        (P.Packet.UpdateEquip, () => E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.MagicStone, One, 1)),
        (P.Packet.UpdateEquipSealed, () => E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.SealedLock, One, 1)),
        (P.Packet.UpgradeGuardianRebirth, () => E.RequestGuardianUpgrade.GetFromPool(E.RequestGuardianUpgrade.RequestKind.Promotion, One, 1)),
        (P.Packet.ServantGetOrUpgrade, () => E.GetOrUpgradeServant.GetFromPool(E.GetOrUpgradeServant.EventType.Get, 0)),
        (P.Packet.ReadMainStory, () => E.RewardStoryRequest.GetFromPool(T.Story.Type.Main, 2)),
        (P.Packet.UpgradeBlessing, () => E.UpgradeBlessingRequest.GetFromPool(T.Master.BlessingKind.TapPercentUp)),
        (P.Packet.UpgradeMagicStick, () => E.UpgradeMagicStickRequest.GetFromPool(E.UpgradeMagicStickRequest.UpgradeType.LevelUp, 0)),
        (P.Packet.ActiveBuff, () => E.ActiveBuff.GetFromPool(T.Master.BuffKind.GoldDropUp, 1)),
        (P.Packet.Purchase_v2, () => E.UseFreeItem.GetFromPool(T.Storage.StoreItemType.골드_충전)),
        (P.Packet.RewardAds_v2, () => E.ResultOrvoAds.GetFromPool(true)),
        (P.Packet.SelectCountry, () => E.SelectCountry.GetFromPool(T.Option.Country.DEU)),
        (P.Packet.GuideUpdate, () => E.GuideUpdate.GetFromPool(P.GuideUpdate.UpdateType.Reward, 3)),
        (P.Packet.ResultMiniGame, () => E.EndMiniGame.GetFromPool(T.Server.MiniGame.Catch, 90, 1)),
        (P.Packet.RewardReprintLevel, () => E.RewardReprintMission.GetFromPool(5, 1)),
    ];

    /// Each wish in turn is refused, not understood or lost; nothing is paid and nothing is gained.
    [Theory]
    [InlineData("""{ "Result": -100000 }"""), InlineData("""{ "Result": -49990 }"""), InlineData("""{ "Result": -99999 }"""), InlineData("""{ "Bytes": "AAAA" }"""), InlineData(null)]
    public void A_wish_that_fails_leaves_the_save_as_it_was(string? answer)
    {
        _peer.Answer = _ => answer;
        var before = Save();
        foreach (var (kind, wish) in s_wishes)
        {
            _peer.Asked.Clear();
            Ask(wish());
            Assert.Equal([kind], _peer.Kinds.Distinct());
            Server.RemoveAllPacket();
            Assert.True(before == Save(), $"{kind} has changed the save");
        }
        Assert.Empty(Headless.Errors);
    }

    /// And the next press asks again.
    [Fact]
    public void Whoever_is_refused_is_told_so()
    {
        _peer.Answer = _ => """{ "Result": -100000 }""";
        foreach (var (kind, wish) in s_wishes)
        {
            for (var press = 1; press <= 2; press++)
            {
                _peer.Asked.Clear();
                _told.Clear();
                Ask(wish());
                Assert.True((_peer.Asked.Count, _told.Count) == (1, 1), $"{kind}, press {press}: {_peer.Asked.Count} questions, {_told.Count} words");
            }
        }
    }

    /// An answer that says nothing new changes nothing either, and breaks nothing.
    [Fact]
    public void An_empty_answer_is_understood()
    {
        _peer.Answer = _ => "{}";
        foreach (var (_, wish) in s_wishes) Ask(wish());
        Assert.Empty(Headless.Errors);
        Assert.Equal((100_000, 100_000), (Purse.Ruby, Purse.Venus));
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

    /// The server takes one every two seconds. The same letter counts once.
    [Fact]
    public void Letters_wait_for_each_other()
    {
        var post = UserData.PostValue;
        for (var i = 0; i < 2; i++)
        {
            post.SetMsgId(i, Api.Id.ToId(T.Server.Msg.루비, T.Server.MsgPurpose.이벤트_보상, T.Server.MsgExprirationKind.Day1, i));
            post.SetMsgCount(i, 10);
        }
        var ruby = Purse.Ruby;
        _peer.Answer = _ => $$"""{ "ChangeItemKind": 1, "AddItem": 10, "CurrentItem": {{ruby += 10}} }""";
        foreach (var letter in (int[])[0, 1, 1]) Api.Events.AddEvent(E.RequestUseMsg.GetFromPool(letter));
        Headless.Run(10, .1);
        Assert.Single(_peer.Asked);
        Headless.Run(40, .1);
        Assert.Equal((2, 100_020), (_peer.Asked.Count, Purse.Ruby));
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

    /// No result is shown of a raid that the server did not take, so nothing has to wait for it.
    [Theory]
    [InlineData("""{ "Result": -99982 }"""), InlineData("""{ "Result": -99999 }"""), InlineData("{}")]
    public void The_way_back_is_open_after_every_raid(string answer)
    {
        _peer.Answer = _ => answer;
        Ask(E.UpdateAreaStatus.GetFromPool(1, 1, null, false, T.Map.Stage.MoveAreaKind.EndRaid));
        var closed = 0;
        new T.GameObjectEvents(GameManager.Instance, 0).Registe((E.PopupUIRequest e) => closed += e.CType == E.PopupUIRequest.CloseType.BackButton ? 1 : 0).EndRegiste();
        Input.Press(Key.Escape);
        Headless.Run(3);
        Assert.Equal(1, closed);
    }
}
