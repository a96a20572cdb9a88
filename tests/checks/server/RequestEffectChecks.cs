/*
 * Sends single requests to the server and compares the response, the account on the server (Me)
 * and the client's copies (Profile, PostUd) with the expected effect. The constructor adds a rich
 * account, and checks prepare a case by writing to _me before they send. Time and chance come from
 * the static sources in Dq.UtcClock and Dq.RandomNumbers, which checks replace to move the clock
 * or force a draw. Raid plays a whole raid, from its start to the board, for the checks about
 * records and challenges.
 */
using LocalServer;
using T.Guardian;
using T.Server;
using T.Storage;
using Xunit;
using static T.Server.Err;

namespace Checks;

/// The effects of single requests on the account, and their responses.
public class RequestEffectChecks : ServerTest
{
    readonly Account _me;

    public RequestEffectChecks()
    {
        _me = AddAccount(Gallery.Accounts.WithEverything());
        // The client's copies must start equal to the account, because many checks read them after
        // a request to see what reached the client.
        Profile.Assign(_me.Profile, T.Dq.AssignPolicy.Full);
        PostUd.Assign(_me.Post, T.Dq.AssignPolicy.Full);
        // The seed makes chance repeatable. Checks that need certain draws replace the source
        // again.
        Dq.RandomNumbers.Source = new(3);
    }

    [Fact]
    public void An_equipped_stone_swaps_places_with_the_worn_one()
    {
        var worn = _me.Guardians.GetMagicStoneId(4);
        var stone = _me.Storage.GetInventory(2);
        var response = Send<P.UpdateMagicStone.Res>(P.UpdateMagicStone.Req.GetFromPool(
            P.UpdateMagicStone.UpdateType.Equip, (GuardianType)4, stone));
        Assert.Equal((Success, 2, worn), (response.Result, response.InventoryIndex, response.MagicStoneId));
        // Place 2 now holds the id of the stone worn before. The lock flag is part of a stone's
        // id, and the newly worn stone must have it set.
        Assert.Equal((worn, true), (Me.Storage.GetInventory(2), Api.Id.EquipIdToIsLock(Me.Guardians.GetMagicStoneId(4))));
        // The swap left the number of stored stones unchanged, but a stone that is taken off needs
        // a place of its own. In this account that is 25, and the guardian gets the id that stands
        // for no equipment.
        response = Send<P.UpdateMagicStone.Res>(P.UpdateMagicStone.Req.GetFromPool(
            P.UpdateMagicStone.UpdateType.UnEquip, (GuardianType)4, 0));
        Assert.Equal(
            (Success, 25, C.Storage.gNotHasEquipment.Id()), (response.Result, response.InventoryIndex, Me.Guardians.GetMagicStoneId(4)));
    }

    [Fact]
    public void Only_unlocked_stones_are_sold()
    {
        // In the test account, the stone at place 4 is locked and the one at place 0 is not.
        var locked = _me.Storage.GetInventory(4);
        var common = _me.Storage.GetInventory(0);
        P.UpdateMagicStone.Res Sell(int stone) =>
            Send<P.UpdateMagicStone.Res>(P.UpdateMagicStone.Req.GetFromPool(P.UpdateMagicStone.UpdateType.Sellone, stone));
        // A refused sale must also leave the stone in its place.
        Assert.Equal(InvalidReqValue, Sell(locked).Result);
        Assert.Equal(locked, Me.Storage.GetInventory(4));
        var sold = Sell(common);
        Assert.Equal((0, true, 0), (sold.InventoryIndex, sold.Prices > 0, sold.AddReinforcement));
        Assert.True(Send<P.UpdateMagicStone.Res>(P.UpdateMagicStone.Req.GetFromPool(P.UpdateMagicStone.UpdateType.SellAll)).Prices > 0);
        // Empty places are filtered out first, because they hold no valid id. The condition has
        // two halves because SellAll spares legendary stones even if they are unlocked.
        Assert.All(Enumerable.Range(0, 100).Select(Me.Storage.GetInventory).Where(Dq.Ask.Equip.IsValidEquipId), stone =>
            Assert.True(Api.Id.EquipIdToIsLock(stone) || Api.Id.EquipIdToEquipType(stone) == Equip.전설마석));
    }

    /// Legendary stones of enemies have a level of at least 150, so the challenge can only be completed with a box.
    [Fact]
    public void A_box_can_complete_the_challenge_for_a_legendary_stone_of_a_low_level()
    {
        Dq.Ask.Storage.ChangeStoreHaveItem(_me.Storage, StoreItemType.전설_장비_상자, 1, out _, out _);
        // Set after the constructor's seeded source, so that the box yields a stone with the
        // lowest possible draws.
        Dq.RandomNumbers.Source = new LowestNumbers();
        Send<P.Purchase_v2.Res>(P.Purchase_v2.Req.GetFromPool(
            PurchaseStore.None, StoreItemType.전설_장비_상자, 0, "", "", "", 60, false));
        Assert.Equal(1, Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.전설마석_레벨20이하));
    }

    /// <summary>
    /// Forces the smallest result of a draw from a range. NextDouble is not overridden and still
    /// varies.
    /// </summary>
    sealed class LowestNumbers : Random
    {
        public override int Next(int maxValue) => 0;
        public override int Next(int minValue, int maxValue) => minValue;
    }

    [Fact]
    public void Fruits_beyond_the_highest_level_are_not_used_up()
    {
        // Two levels are missing to 1000, but 900,000 fruits are offered. The server must stop at
        // 1000 with no experience left over, and take just the fruits that these two levels cost.
        _me.Guardians.SetRebirthLevel(5, 998);
        _me.Guardians.SetRebirthExp(5, 0);
        var before = _me.Storage.Fruit;
        var response = Send<P.UpgradeGuardianRebirth.Res>(P.UpgradeGuardianRebirth.Req.GetFromPool(
            P.UpgradeGuardianRebirth.UpgradeType.RebirthLevelUp, (GuardianType)5, 0, 900_000));
        Assert.Equal((Success, 1000, 0), (response.Result, response.RebirthLevel, response.RebirthExp));
        // The upper bound lies far below the 900,000 offered, so using up all of them would fail
        // here.
        Assert.InRange(before - response.CurrentFruit, 1, 50_000);
        // Transcendence follows at level 1000 and takes the guardian to 1001, beyond the limit
        // that stopped the fruits.
        response = Send<P.UpgradeGuardianRebirth.Res>(P.UpgradeGuardianRebirth.Req.GetFromPool(
            P.UpgradeGuardianRebirth.UpgradeType.Transcendence, (GuardianType)5, 0, 0));
        Assert.Equal(
            (Success, (int)Grade.Platinum, 1, 1001),
            (response.Result, response.GuardianGrade, response.TranscendenceGrade, response.RebirthLevel));
    }

    /// <summary>
    /// The old host is disposed first, because the new one uses the same folder. The accounts must
    /// be added again afterwards, as both callers do.
    /// </summary>
    void StartShopEvent()
    {
        Host.Dispose();
        Host = new(Folder, new() { Event = GameEvents.Shop });
    }

    [Theory]
    [InlineData(FreeSeasonPackage.루비_할인, Msg.루비), InlineData(FreeSeasonPackage.각성_포션_40, Msg.각성_물약_40_퍼센트)]
    public void An_event_package_contains_the_chosen_present(FreeSeasonPackage choice, Msg present)
    {
        StartShopEvent();
        AddAccount(_me);
        // The choice is no argument of the request but is read from this static field, so it must
        // be set before the requests are created.
        G.FreeSeasonType = choice;
        // The package can be bought once, and only in the current session, which is 60.
        var results = Array.ConvertAll([59, 60, 60, 61], session => Send<P.Purchase_v2.Res>(P.Purchase_v2.Req.GetFromPool(
            PurchaseStore.None, StoreItemType.EventPackage3, 0, "event", "event", "", session, false)).Result);
        // ConvertAll has sent all four requests by now. A lazy Select would run them after this
        // reset and lose the choice. Without the reset, later checks would inherit it.
        G.FreeSeasonType = FreeSeasonPackage.None;
        Assert.Equal([InvalidStoreItem, Success, AlreadyParticeSpecialEvent, InvalidStoreItem], results);
        // Three of the four purchases fail, so exactly one letter with the chosen present may
        // exist.
        var letters = Enumerable.Range(0, 50).Where(i => PostUd.GetMsgPurpose(i) == MsgPurpose.이벤트_패키지 && PostUd.GetMsgCount(i) > 0);
        Assert.Equal([present], letters.Select(PostUd.GetMsg));
    }

    [Theory]
    [InlineData(29, Success), InlineData(30, NotBuyItem)]
    public void An_expired_monthly_pass_can_be_bought_again(int days, Err state)
    {
        (_me.Profile.DeadlineCashReward_1, _me.Profile.DeadlineCashReward_2) = (Dq.UtcClock.Now.AddDays(-days), C.Time.BeginTime);
        // With the last login a day ago, the login below counts as the first of a new day.
        _me.Profile.LoginTime = Dq.UtcClock.Now.AddDays(-1);
        Login(Token);
        // Success means that the pass is still running, NotBuyItem that it counts as not bought. A
        // pass bought 29 days ago still runs, while one bought 30 days ago has ended.
        Assert.Equal(state, Utl.Common.DailyReward1MonthResult(Profile, out _));
    }

    [Fact]
    public void A_rebirth_gives_venus_and_resets_stage_and_level()
    {
        // Read before the request, which changes both values on the account.
        var venus = _me.Storage.Venus;
        var stage = _me.Map.CurrentStage;
        var req = P.StageChange_v2.Req.GetFromPool(T.Dq.StageChangeType.Rebirth, T.Dq.RebirthType.Normal, 1, 1, 1, stage, true);
        // The server must accept a rebirth without save data and crew damage.
        req.ClientSaveData = null;
        req.CrewDamage = null;
        var response = Send<P.StageChange_v2.Res>(req);
        Assert.Equal(
            (Success, T.Dq.StageChangeType.Rebirth, venus + response.AddVenus, 1),
            (response.Result, response.Type, response.CurrentVenus, response.AllUd!.Master!.Level));
        // RebirthCount is read from the client's copy, so this also shows that the response
        // updated it. The number depends on the test account.
        Assert.True(response.AddVenus > 0 && response.AllUd.Map!.CurrentStage < stage && Profile.RebirthCount == 321);
    }

    /// The fight raises the guardian's rank as well, and both together would exceed gold.
    [Fact]
    public void An_awakening_ticket_skips_the_boss_whose_awakening_fight_has_begun()
    {
        _me.Map.CurrentStage = 5400;
        _me.Map.IsAwakenGuardianBossStage = true;
        // Silver leaves one step to gold, which the fight will use.
        _me.Guardians.SetRank(_me.Map.GuardianBoss, Grade.Silver);
        Host.Server.AddOrReplaceAccount(_me);
        var ticket = P.Purchase_v2.Req.GetFromPool(PurchaseStore.None, StoreItemType.각성_랜덤_뽑기권, 0, "", "", "", 60, false);
        // The refusal shows two things: the account has no other guardian to awaken, and the one
        // whose fight has begun is not chosen.
        Assert.Equal(HasNotAwakenableGuardian, Send<P.Purchase_v2.Res>(ticket).Result);
        Assert.Equal(Grade.Gold, Clear(5400).AwakenGrade);
    }

    [Fact]
    public void A_letter_can_be_opened_once()
    {
        // The letter at place 0 contains one fruit, so the balance must grow by exactly 1.
        var fruit = _me.Storage.Fruit;
        var letter = _me.Post.GetMsgId(0);
        var response = Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool(letter));
        Assert.Equal(
            (Success, P.UseMsg_v2.ChangeItemKind.Fruit, 1, fruit + 1),
            (response.Result, response.ChangeItemKind, response.AddItem, response.CurrentItem));
        Assert.Equal(InValidMsgId, Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool(letter)).Result);
        // Without an id, the request opens all remaining letters, here five. The client's mailbox
        // must be empty afterwards.
        Assert.Equal(5, Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool()).UsedMsgInfos!.Length);
        Assert.Equal(0, Dq.Ask.Msg.Count(PostUd));
    }

    [Fact]
    public void A_purchase_needs_a_signed_and_unused_receipt()
    {
        // Builds the purchase of 500 rubies. The last string is the receipt's signature, which
        // belongs to an order and a product.
        P.Purchase_v2.Req Buy(string order, string token) =>
            P.Purchase_v2.Req.GetFromPool(PurchaseStore.GooglePlay, StoreItemType.루비_500, 0, order, "ruby_500", token, 60, false);
        // A refused signature must not use up the order, because the same order succeeds in the
        // next step.
        Assert.Equal(NotIncluePaymentInfo, Send<P.Purchase_v2.Res>(Buy("order-1", "false")).Result);
        Assert.Equal(Success, Send<P.Purchase_v2.Res>(Buy("order-1", Host.Server.Sign("order-1", "ruby_500"))).Result);
        Assert.Equal(AlreadyUsePayInfo, Send<P.Purchase_v2.Res>(Buy("order-1", Host.Server.Sign("order-1", "ruby_500"))).Result);
        Assert.Equal(InvalidReqValue, Send<P.Purchase_v2.Res>(Buy("order-2", Host.Server.Sign("order-2", "ruby_500"))).Result);
        // Of the four attempts one succeeded, so the letters contain 500 rubies in total, not
        // 1000.
        Assert.Equal(500, Enumerable.Range(0, 50).Where(i => PostUd.GetMsg(i) == Msg.루비).Sum(PostUd.GetMsgCount));
    }

    [Fact]
    public void A_new_player_can_buy_any_buff_with_a_source_of_life()
    {
        // These two values make the rich account look like that of a new player.
        _me.Profile.HighestClearStage = 0;
        _me.Map.CurrentStage = 1;
        // There is exactly one source, and the buff costs it, so the balance must end at 0.
        Dq.Ask.User.SetSourceOfLife(_me.Profile, 1);
        Assert.Equal(Success, Send<P.ActiveBuff.Res>(P.ActiveBuff.Req.GetFromPool(T.Master.BuffKind.TotalDPSplus, 1)).Result);
        Assert.True(Dq.Ask.Buff.IsBuffActive(Me.Profile, T.Master.BuffKind.TotalDPSplus));
        Assert.Equal(0, Dq.Ask.User.GetSourceOfLife(Me.Profile));
    }

    [Theory]
    [InlineData(0, 10, 10), InlineData(9995, 4, 9999)]
    public void Event_coins_are_limited_to_9999(int held, int found, int after)
    {
        StartShopEvent();
        // The account is prepared for the new host, which gets it in the next step.
        Dq.Ask.GameEvent.SetEventCount(_me.Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인, held);
        AddAccount(_me);
        // The response names the coins that were really added. With 9995 held, 10 found coins
        // shrink to 9999 - 9995 = 4.
        Assert.Equal(
            (found, after),
            (Clear(_me.Map.CurrentStage).AddEvent, Dq.Ask.GameEvent.GetEventCount(Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인)));
    }

    [Fact]
    public void A_gacha_box_yields_exactly_its_contents()
    {
        // Starts with an empty mailbox, so that old letters take no space.
        _me.Post.Assign(new T.Ud.Post(), T.Dq.AssignPolicy.Full);
        var found = new List<GachaInfo>();
        // Ten requests with ten draws each take 100 items from the box.
        for (var i = 0; i < 10; i++)
        {
            found.AddRange(Send<P.OpenGacha.Res>(P.OpenGacha.Req.GetFromPool(GachaType.SeasonCostume, 10)).GachaInfos!);
            // Emptied after each request, so that a full mailbox cannot disturb the next draws.
            Me.Post.Assign(new T.Ud.Post(), T.Dq.AssignPolicy.Full);
        }
        // The box is empty after 100 draws, so even a single further one is refused.
        Assert.Equal(InvalidReqValue, Send<P.OpenGacha.Res>(P.OpenGacha.Req.GetFromPool(GachaType.SeasonCostume, 1)).Result);
        // The items come in random order, so the counts per type are compared, not the sequence.
        foreach (var item in C.Gacha.SeasonCostumeGacha.ItemList)
            Assert.Equal(item.ItemCount, found.Count(drawn => drawn.ItemType == item.ItemType));
        // The player already has the costume and gets another item, but the response still names the costume.
        var costume = found.Single(static drawn => drawn.ItemType == Msg.가디언_코스튬);
        Assert.True(Dq.Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(costume.ItemType, costume.ItemCount).CostumeIndex > 0);
    }

    [Fact]
    public void A_raid_result_is_accepted_once_and_enters_the_board()
    {
        // The clock was once 70 years ahead. Seasons must still end after it was corrected.
        Dq.UtcClock.Source = static () => Clock.UtcNow.AddYears(70);
        // This request makes the server work with the wrong time, so that the season must recover
        // from it afterwards.
        Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool());
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        var start = Send<P.StartRaid_v2.Res>(P.StartRaid_v2.Req.GetFromPool(RaidType.SeasonRaid, 1));
        // The client sends a foreign nickname with its result. The board must show the name from
        // the account, Carolina, instead.
        var somebody = new T.Ranking.UserDetail { Nickname = "somebody else", HighestStage = 6000 };
        P.ResultRaid.Req Result(long key, long damage) =>
            P.ResultRaid.Req.GetFromPool(RaidType.SeasonRaid, key, 120, damage, 10_000, 120, 0, somebody);
        // A wrong key is refused and must not use up the right one, which is accepted next.
        Assert.Equal(InValidRaidkey, Send<P.ResultRaid.Res>(Result(start.RaidKey + 1, 5)).Result);
        Assert.Equal(Success, Send<P.ResultRaid.Res>(Result(start.RaidKey, 123_456)).Result);
        // The key is used up by the accepted result, so even a higher damage cannot be sent with
        // it.
        Assert.Equal(InValidRaidkey, Send<P.ResultRaid.Res>(Result(start.RaidKey, 123_457)).Result);
        var board = Send<P.GetRanking.Res>(P.GetRanking.Req.GetFromPool(T.Dq.RankingType.Raid, T.Dq.RankingViewType.Top)).RData!;
        var row = Assert.Single(board.Ranks!);
        Assert.Equal(("Carolina", 1, 123_456L, 1), (row.NickName, row.Ranking, row.Damage, board.Me!.RaidRanking));

        // The board shows an alias, because the real id would allow others to sign in as the player.
        Assert.DoesNotContain(Me.Id, row.UserId);
        // The alias must still lead to the player's details.
        var detail = Send<P.RankingDetail.Res>(P.RankingDetail.Req.GetFromPool(row.UserId!, T.Dq.RankingType.Raid));
        Assert.Equal("Carolina", detail.RankingUserDetail!.Nickname);

        // Three weeks later the season has ended: the board is empty, the result is stored, and the player gets a reward.
        var now = Clock.UtcNow;
        Dq.UtcClock.Source = () => now.AddDays(C.Rank.SeasonPeriod);
        // The Record view lists past seasons. The result is found there as season 1, while the
        // rank in the current season is 0.
        board = Send<P.GetRanking.Res>(P.GetRanking.Req.GetFromPool(T.Dq.RankingType.Raid, T.Dq.RankingViewType.Record)).RData!;
        Assert.Equal((1, 123_456L, 0), (board.Ranks!.Single().Season, board.Ranks!.Single().Damage, board.Me!.RaidRanking));
        // The reward is given with the first RaidInfo request after the end of the season.
        Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool());
        Assert.Contains(Enumerable.Range(0, 50), i => PostUd.GetMsgPurpose(i) == MsgPurpose.레이드_럥킹_보상);
    }

    /// The season ends in the middle of the player's day, which must not reset it again with each request.
    [Fact]
    public void A_season_is_reset_only_once()
    {
        // The last regular start plus the length of a season gives the moment of the reset. The
        // check plays ten minutes before and ten minutes after it.
        var seasonEnd = C.Rank.RaidRegularTimes[^1].AddDays(C.Rank.SeasonPeriod);
        Dq.UtcClock.Source = () => seasonEnd.AddMinutes(-10);
        Raid(2000, C.Raid.DefaultClearTime);
        Dq.UtcClock.Source = () => seasonEnd.AddMinutes(10);
        // The lower damage can replace the 2000 only because the reset has emptied the board.
        Assert.Equal((1000, C.Raid.DefaultClearTime), Raid(1000, C.Raid.DefaultClearTime));
        Assert.Equal(Success, Send<P.RewardRaid.Res>(P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Daily, RaidType.SeasonRaid)).Result);
        // Both values were written after the reset. Another reset by a later request would lose
        // them.
        Assert.Equal((1, 1000L), (Dq.Ask.User.GetRaidAccept(Me.Profile, RaidType.SeasonRaid), Me.Profile.RaidHighestDamage));
    }

    /// In older versions the boss's health grew with the player, so an old record can contain more damage than is possible now.
    [Theory]
    [InlineData(RaidType.SeasonRaid), InlineData(RaidType.ServantRaid)]
    public void A_victory_replaces_a_record_from_an_older_version(RaidType raid)
    {
        // One day after the last of these times, both kinds of raid can be played.
        Dq.UtcClock.Source = static () => C.Rank.RaidFreeTimes[^1].AddDays(1);
        var health = DataBase.Map.Raid.BossHp(raid);
        // The default clear time marks a defeat. This one has twice the damage that a victory can
        // reach now, so comparing damage alone would keep it forever.
        Assert.Equal((2 * health, C.Raid.DefaultClearTime), Raid(2 * health, C.Raid.DefaultClearTime, raid: raid));
        Assert.Equal((health, 30), Raid(health, 30, raid: raid));
    }

    [Fact]
    public void The_tap_challenge_needs_500_taps_in_a_single_raid()
    {
        const T.Achievement.ChallengeMissionType mission = T.Achievement.ChallengeMissionType.레이드_탭_횟수_500회_달성;
        Raid(1000, C.Raid.DefaultClearTime, 400);
        Raid(1000, C.Raid.DefaultClearTime, 300);
        // The best single raid counts: 400 stays, and the second raid neither adds up to 700 nor
        // lowers the count to 300.
        Assert.Equal((400, 0), (Me.Goals.GetChallengeMissionCount(mission), Me.Goals.GetChallengeMissionStep(mission)));
        Raid(1000, C.Raid.DefaultClearTime, 500);
        Assert.Equal(1, Me.Goals.GetChallengeMissionStep(mission));
    }

    [Fact]
    public void Eleanor_is_picked_77_times_over_several_rounds()
    {
        const T.Achievement.ChallengeMissionType mission = T.Achievement.ChallengeMissionType.젬스톤_캐치_일레노아_77번_선택하기;
        // The rounds build on each other: 60 picks are stored, a round without picks keeps them,
        // and 20 more reach 80. This completes the challenge, and the 3 surplus picks are dropped
        // because the count restarts at 0.
        foreach (var (picks, count, step) in new[] { (60, 60, 0), (0, 60, 0), (20, 0, 1) })
        {
            Send<P.ResultMiniGame.Res>(P.ResultMiniGame.Req.GetFromPool(MiniGame.Catch, 0, picks, 0));
            Assert.Equal((count, step), (Me.Goals.GetChallengeMissionCount(mission), Me.Goals.GetChallengeMissionStep(mission)));
        }
    }

    [Theory]
    [InlineData(1, 1, 0), InlineData(100, 99, 0), InlineData(100, 100, 1)]
    public void The_max_critical_challenge_needs_a_critical_hit_on_every_note(int notes, int criticals, int counted)
    {
        Dq.UtcClock.Source = static () => C.Rank.RaidFreeTimes[^1].AddDays(1);
        // The notes are passed as taps. A single critical note is not enough, and with 100 notes
        // one miss already prevents the step.
        Raid(1000, C.Raid.DefaultClearTime, notes, criticals, RaidType.ServantRaid);
        Assert.Equal(counted, Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.서번트_레이드_첫_MAX_크리));
    }

    /// Plays a raid, and returns the player's result on the board.
    (long Damage, float Time) Raid(long damage, float time, int taps = 120, int criticals = 0, RaidType raid = RaidType.SeasonRaid)
    {
        // A result needs the key of a started raid, so each call starts its own.
        var start = Send<P.StartRaid_v2.Res>(P.StartRaid_v2.Req.GetFromPool(raid, 1));
        var result = P.ResultRaid.Req.GetFromPool(raid, start.RaidKey, taps, damage, time, taps, criticals, new());
        Assert.Equal(Success, Send<P.ResultRaid.Res>(result).Result);
        // The two raids have separate boards.
        var type = raid == RaidType.SeasonRaid ? T.Dq.RankingType.Raid : T.Dq.RankingType.ServantRaid;
        var board = Send<P.GetRanking.Res>(P.GetRanking.Req.GetFromPool(type, T.Dq.RankingViewType.Top)).RData!;
        var row = board.Ranks!.Single();
        // This is the best result on the board, which can come from an earlier raid than the one
        // just played.
        return (row.Damage, row.ClearTime);
    }

    /// A victory ranks above a defeat, a fast victory above a slow one, and a victory with a single hit above all others.
    [Fact]
    public void The_board_keeps_the_best_raid_result()
    {
        var health = DataBase.Common().RaidBossHP;
        (int Victories, int SingleHits) CountedChallenges() => (
            Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.레이드_보스_첫_격파),
            Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.레이드_보스_첫_페이탈));

        // The parts of a tuple are evaluated from left to right, so the raid is played before the
        // challenges are counted.
        Assert.Equal(((1000, C.Raid.DefaultClearTime), (0, 0)), (Raid(1000, C.Raid.DefaultClearTime), CountedChallenges()));
        Assert.Equal(((health, 30), (1, 0)), (Raid(health, 30), CountedChallenges()));
        // A slower victory does not replace the result.
        Assert.Equal(((health, 30), (1, 0)), (Raid(health, 50), CountedChallenges()));
        // The damage exceeds the boss's health by one, which counts as a single hit. The victories
        // above dealt exactly the health and did not count as one.
        Assert.Equal(((health + 1, 2), (1, 1)), (Raid(health + 1, 2), CountedChallenges()));
        // A victory counts as a fixed number of taps, because a fast one needs only a few. Here one raid was lost and three were won.
        Assert.Equal(120 + 3 * C.Raid.TapsPerVictory, Dq.Ask.User.GetRaidTapCount(Me.Profile, RaidType.SeasonRaid));
    }

    /// Strong guardians leave the hero no time for a strike.
    [Theory]
    [InlineData(1, 0), InlineData(.02f, 1)]
    public void A_raid_boss_who_falls_at_once_was_beaten_in_one_blow(float time, int counted)
    {
        // The damage equals the health exactly, so just the time decides: 1 is too slow to count,
        // .02 is not.
        Raid(DataBase.Common().RaidBossHP, time);
        Assert.Equal(counted, Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.레이드_보스_첫_페이탈));
    }

    [Fact]
    public void A_relic_from_a_letter_adds_its_levels_to_the_existing_relic()
    {
        // Level 3 and the 2 levels in the letter must give 5, not replace each other.
        Dq.Ask.Relic.SetLevel(_me.Relics, 5, 3);
        Assert.True(Dq.Ask.Msg.AddMsgRelicLevel(_me.Post, MsgPurpose.이벤트_패키지, MsgExprirationKind.Year1, (T.Relic.RelicType)5, 2));
        // Single also makes sure that the account had no other letter of this kind. The request
        // needs the id of the letter, not its place.
        var place = Enumerable.Range(0, C.Storage.EndUserMsgBox).Single(i => _me.Post.GetMsg(i) == Msg.성물_레벨);
        Assert.Equal(Success, Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool(_me.Post.GetMsgId(place))).Result);
        Assert.Equal(5, Dq.Ask.Relic.GetLevel(Me.Relics, 5));
    }

    [Fact]
    public void A_daily_mission_is_rewarded_once_a_day()
    {
        Err ClaimMission()
        {
            var req = P.AchievementComplete.Req.GetFromPool(P.AchievementComplete.AchieveType.DailyMission, 1, 500);
            return Send<P.AchievementComplete.Res>(req).Result;
        }
        // The claims run in the order of the array, so the second meets a mission that is already
        // rewarded.
        Assert.Equal([Success, InvalidReqValue], [ClaimMission(), ClaimMission()]);
        var now = Clock.UtcNow;
        Dq.UtcClock.Source = () => now.AddDays(1);
        // The login on the new day comes before the next claim, so that the daily missions can
        // start again.
        Assert.True(Login(Token).IsGetAttendReward);
        Assert.Equal(Success, ClaimMission());
    }

    [Fact]
    public void Servants_return_only_after_the_end_of_their_exploration()
    {
        P.Advanture.Req Exploration(P.AdvantureKind kind, int servant = 0) =>
            P.Advanture.Req.GetFromPool(kind, AdventureKind.Level7, servant, 0, 0, 0, 0);
        // The refused servant 5 must not occupy the exploration, which servant 4 begins next.
        Assert.Equal(InValudServant, Send<P.Advanture.Res>(Exploration(P.AdvantureKind.Act, 5)).Result);
        Assert.Equal(Success, Send<P.Advanture.Res>(Exploration(P.AdvantureKind.Act, 4)).Result);
        Assert.Equal(TimeSetErr, Send<P.Advanture.Res>(Exploration(P.AdvantureKind.GetItem)).Result);
        var now = Clock.UtcNow;
        // One and a half days are longer than this exploration takes.
        Dq.UtcClock.Source = () => now.AddDays(1.5);
        var response = Send<P.Advanture.Res>(Exploration(P.AdvantureKind.GetItem));
        Assert.Equal((Success, C.Adventure.RewardStarDust, 4), (response.Result, response.AddStarDust, response.servantIndexs!.Single()));
    }

    [Fact]
    public void Times_stored_while_the_clock_was_ahead_are_corrected()
    {
        var now = Clock.UtcNow;
        Dq.UtcClock.Source = () => now.AddYears(10);
        // The mailbox is emptied, so that the letter added below is found at place 0.
        _me.Post.Assign(new T.Ud.Post(), T.Dq.AssignPolicy.Full);
        _me.Profile.CreateUserTime = Dq.UtcClock.Now;
        Assert.True(Dq.Ask.Msg.Add(_me.Post, Msg.루비, MsgPurpose.구입, MsgExprirationKind.Month1, 7));
        const AdventureKind exploration = AdventureKind.Level7;
        // The time of completion is now stored about ten years too late.
        Send<P.Advanture.Res>(P.Advanture.Req.GetFromPool(P.AdvantureKind.Act, exploration, 4, 0, 0, 0, 0));

        Dq.UtcClock.Source = () => now;
        // The first request after the clock was set back corrects the stored times.
        Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool());
        // The remaining wait must be the full length of the exploration, so the stored time moved
        // by exactly the ten years.
        Assert.Equal(
            TimeSpan.FromSeconds(C.Adventure.AdventureTime[(int)exploration]),
            Me.Profile.GetAdventureCompleteTime((int)exploration) - now);
        // The wait for an expensive product is corrected, too.
        Assert.InRange(Dq.Ask.Storage.DaysUntilGift(StoreItemType.루비_10000, Me.Profile, now.AddYears(10)), 1, 100);

        // A machine with an empty battery can start with a time in the past. This must not delete letters.
        Dq.UtcClock.Source = () => now.AddYears(-10);
        Send<P.RaidInfo.Res>(P.RaidInfo.Req.GetFromPool());
        Dq.UtcClock.Source = () => now;
        // The letter expires after a month, but it survives both jumps of the clock with its 7
        // rubies.
        Assert.Equal(7, Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool(_me.Post.GetMsgId(0))).AddItem);
    }

    /// Only platinum servants can exceed level 100. A failed exploration gives less experience, and a blessing adds a tenth.
    [Theory]
    [InlineData(Grade.Gold, 0, 100, 0), InlineData(Grade.Platinum, 0, 101, 263), InlineData(Grade.Platinum, .999, 101, 78)]
    public void Explorations_give_experience_to_servants(Grade grade, double luck, int level, int exp)
    {
        // The source returns the given luck: 0 lets the exploration succeed, .999 lets it fail.
        Dq.RandomNumbers.Source = new FixedRandom(luck);
        _me.Guardians.SetServantGrade(4, grade);
        _me.Guardians.SetServantLevel(4, 100);
        // One point is missing to the next level, so the expected remainder is the gain minus 1:
        // 263 means that 264 were gained, and 78 means 79. A gold servant stays at 100, and its
        // experience becomes 0.
        _me.Guardians.SetServantExp(4, DataBase.Instance!.GuardiansValue.servantExp[100] - 1);
        // The number holds the grade in the hundreds and the servant below them.
        _me.Profile.SetAdventureServantInfo((int)AdventureKind.Level2, 100 * (int)grade + 4);
        // The exploration ends now, so its reward can be collected at once.
        _me.Profile.SetAdventureCompleteTime((int)AdventureKind.Level2, Dq.UtcClock.Now);
        var response = Send<P.Advanture.Res>(P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, AdventureKind.Level2, 0, 0, 0, 0, 0));
        Assert.Equal((level, exp), (response.servantLevels!.Single(), response.servantExps!.Single()));
    }

    /// A missed day resets the count. The time of day does not matter.
    [Fact]
    public void The_attendance_challenge_needs_seven_days_in_a_row()
    {
        var now = Clock.UtcNow;
        (int, int) LoginOnDay(int day)
        {
            // Odd days are moved five hours back, so logins on neighbouring days are 19 or 29
            // hours apart.
            Dq.UtcClock.Source = () => now.AddDays(day).AddHours(day % 2 * -5);
            var changed = Login(Token).UpdateChallenge!;
            var challenge = changed.Single(static challenge => challenge.CType == T.Achievement.ChallengeMissionType.연속_7일_출석);
            return (challenge.Count, challenge.Step);
        }
        // Day 3 is missing, so day 4 starts again at 1. Day 10 is the seventh in a row: the step
        // rises and the count returns to 0.
        Assert.Equal(
            [(1, 0), (2, 0), (1, 0), (2, 0), (3, 0), (4, 0), (5, 0), (6, 0), (0, 1)],
            new[] { 1, 2, 4, 5, 6, 7, 8, 9, 10 }.Select(LoginOnDay));
    }

    [Fact]
    public void Hours_bought_for_an_active_buff_extend_it()
    {
        Dq.Ask.User.SetSourceOfLife(_me.Profile, 9999);
        // The buff ended nine hours ago. The first purchase must count from now, not from the old
        // end, and the second from the end of the first, which gives 2 + 3 = 5 hours.
        Dq.Ask.Buff.SetFinishTime(_me.Profile, T.Master.BuffKind.GoldDropUp, Dq.UtcClock.Now.AddHours(-9));
        foreach (var hours in (int[])[2, 3])
            Assert.Equal(Success, Send<P.ActiveBuff.Res>(P.ActiveBuff.Req.GetFromPool(T.Master.BuffKind.GoldDropUp, hours)).Result);
        // The lower bound allows for the time that passes during the check.
        Assert.InRange((Dq.Ask.Buff.GetFinishTime(Me.Profile, T.Master.BuffKind.GoldDropUp) - Dq.UtcClock.Now).TotalHours, 4.9, 5);
    }

    [Fact]
    public void Linking_a_guest_account_keeps_its_save()
    {
        _me.Profile.UserState = UserState.Guest;
        Host.Server.AddOrReplaceAccount(_me);
        var link = P.AccountLink.Req.GetFromPool("somebody", "", "somebody");
        Assert.Equal(Success, Send<P.AccountLink.Res>(link).Result);
        // After a lost response, the client repeats the request with the old id.
        var again = SendUnchanged<P.AccountLink.Res>(link);
        // The repeated request must return the new id and the token as if it were the first, so
        // that the client can go on.
        Assert.Equal(("somebody", Token), ((string)again.ServerUd!["UserId"]!, (string)again.ServerUd["AccessToken"]!));
        // From here on the requests must carry the new id.
        User = "somebody";
        var login = Login("", "somebody");
        // The nickname and the fruits show that the linked account still has the guest's save.
        Assert.Equal((Success, "Carolina", 1_000_000), (login.Result, Profile.NickName, login.AllUd!.Storage!.Fruit));
    }

    [Fact]
    public void A_challenge_counted_by_the_server_is_rewarded_by_mail()
    {
        // One short of the ten that complete the challenge. The next stone raises the step and
        // sets the count back to 0.
        _me.Goals.SetChallengeMissionCount((int)T.Achievement.ChallengeMissionType.봉인석_제작, 9);
        var response = Send<P.MakeSealedStone.Res>(P.MakeSealedStone.Req.GetFromPool(StoreItemType.일반_봉인석_상자));
        var challenge = response.UpdateChallenge!.Single(challenge => challenge.CType == T.Achievement.ChallengeMissionType.봉인석_제작);
        Assert.Equal((0, 1), (challenge.Count, challenge.Step));
        Assert.Contains(Enumerable.Range(0, 50), i => PostUd.GetMsgPurpose(i) == MsgPurpose.특별_미션_보상);
    }

    /// Lobby backgrounds can be bought before their guardian is found. Costumes that do not exist are refused.
    [Fact]
    public void A_lobby_background_is_paid_once()
    {
        // The guardian counts as not found, which must not prevent the purchase.
        _me.Guardians.SetIsOpen(30, false);
        var before = _me.Storage.GetAllRuby();
        Err ChooseBackground(int costume)
        {
            var background = Api.Id.AlbumGuardianBgResourceId((GuardianType)30, costume, true);
            return Send<P.ChangeLobbyBg.Res>(P.ChangeLobbyBg.Req.GetFromPool(background)).Result;
        }
        // The second choice of the same background succeeds without payment, and costume 9 does
        // not exist.
        Assert.Equal([Success, Success, InvalidReqValue], [ChooseBackground(0), ChooseBackground(0), ChooseBackground(9)]);
        // The price is subtracted once, although two requests succeeded.
        Assert.Equal(
            (true, before - C.CostumeState.GuardianBgPrice),
            (Dq.Ask.CostumeState.HaveCostumeBg((GuardianType)30, 0, Me.Costumes), Me.Storage.GetAllRuby()));
    }

    /// A blessing lets a warp skip one land by chance.
    [Theory]
    [InlineData(129, 120), InlineData(130, 130)]
    public void A_warp_skips_no_land_beyond_the_highest_cleared_stage(int highest, int farthest)
    {
        _me.Hero.SetBlessingLevel((int)T.Master.BlessingKind.WarpStageUp, 50);
        int Warp()
        {
            // The state is set again before each warp, because the previous one has moved the
            // player on.
            Me.Profile.HighestClearStage = highest;
            Me.Map.CurrentStage = 112;
            Me.Map.IsAwakenGuardianBossStage = false;
            Me.MayWarp = true;
            return Clear(112, T.Dq.StageChangeType.Warp).MapCurrentStage;
        }
        // A warp from 112 reaches 120, and a skipped land would lead to 130. With 129 as the
        // highest cleared stage, none of the 40 tries may get there. With 130, at least one must,
        // because the skip happens by chance.
        Assert.Equal(farthest, Enumerable.Range(0, 40).Max(_ => Warp()));
    }

    [Theory]
    [InlineData(4499, T.Dq.StageChangeType.StageClear, 0)]
    [InlineData(4500, T.Dq.StageChangeType.StageClear, 1), InlineData(4500, T.Dq.StageChangeType.Warp, 1)]
    public void The_challenge_to_clear_stage_4500_can_also_be_completed_by_a_warp(int stage, T.Dq.StageChangeType type, int steps)
    {
        // The highest cleared stage lies below both tested stages, so the step can only come from
        // this request.
        _me.Profile.HighestClearStage = 4498;
        _me.Map.CurrentStage = stage;
        _me.MayWarp = true;
        Clear(stage, type);
        Assert.Equal(steps, Me.Goals.GetChallengeMissionStep(T.Achievement.ChallengeMissionType.스테이지_4500클리어));
    }

    /// The guardian's fight is at the last stage of the land.
    [Theory]
    [InlineData(112, T.Dq.StageChangeType.Warp), InlineData(119, T.Dq.StageChangeType.StageClear)]
    public void A_warp_stops_at_an_awakened_guardian(int stage, T.Dq.StageChangeType type)
    {
        // High enough that it does not limit the warp. Only the guardian can stop it at 120.
        _me.Profile.HighestClearStage = 2000;
        _me.Hero.SetBlessingLevel((int)T.Master.BlessingKind.WarpStageUp, 50);
        // The skip happens by chance, so one try would prove little.
        for (var i = 0; i < 40; i++)
        {
            Me.Map.CurrentStage = stage;
            Me.Map.IsAwakenGuardianBossStage = true;
            Me.MayWarp = true;
            var response = Clear(stage, type);
            // Both ways end at 120 with the fight still ahead. The response names StageClear even
            // if a warp was requested.
            Assert.Equal(
                (Success, 120, true, T.Dq.StageChangeType.StageClear),
                (response.Result, response.MapCurrentStage, response.MapIsAwakenGuardianBossStage, response.Type));
        }
    }
}
