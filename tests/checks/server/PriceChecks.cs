/*
 * Checks prices, rewards and limits by sending requests for a prepared account and looking at what
 * changed on the server. SendAndDescribe turns the effect of a request into a short text such as
 * "rubies -50, coins +470", or into the name of the error. The large table at the end pairs such
 * texts with functions that first bring the player into the needed state and then build the
 * request. Its rows share one player, so a row must set whatever its result depends on. The other
 * tests deal with dates, refunds, offline gold, limits and a relic.
 */
using T.Server;
using T.Storage;
using Xunit;
using Achieve = P.AchievementComplete;

namespace Checks;

/// What requests cost, and what the player gets for them.
public class PriceChecks : ServerTest
{
    /// A place in the inventory of Accounts.WithEverything.
    const int LegendaryStone = 2;

    (string Name, int Amount)[] Balances =>
    [
        ("rubies", Me.Storage.GetAllRuby()),
        ("venus", Me.Storage.Venus),
        ("fruit", Me.Storage.Fruit),
        ("awaken gauge", Me.Profile.AwakenGage),
        ("summon gauge", Me.Profile.SummonGage),
        ("crystals", Me.Profile.Reinforcement),
        ("souls", Me.Profile.GuardianSoul),
        ("runes", Me.Profile.Rune),
        ("star dust", Me.Profile.StarDust),
        ("coins", Me.Profile.MiniGameMoney),
        ("potions", Me.Profile.TranscendenceStone),
        ("emeralds", Me.Profile.MemoryPiece),
        ("sapphires", Me.Profile.Sapphire),
        ("amethysts", Me.Seasons.ReprintMoney),
        ("coupons", Me.Profile.CostumePiece),
        ("sources", Dq.Ask.User.GetSourceOfLife(Me.Profile)),
    ];

    /// <summary>
    /// Reads the server's mailbox in the order of its places. A place with a count of 0 is empty
    /// and is left out.
    /// </summary>
    string[] Letters
    {
        get
        {
            var places = Enumerable.Range(0, C.Storage.EndUserMsgBox).Where(i => Me.Post.GetMsgCount(i) > 0);
            return [.. places.Select(i => $"letter {Me.Post.GetMsg(i)} {Me.Post.GetMsgCount(i)}")];
        }
    }

    /// Sends a request. Returns the changed balances and the new letters, or the error.
    string SendAndDescribe(P.IReq request)
    {
        // Both properties are computed at each reading, so the state before the request has to be
        // stored now.
        var balances = Balances;
        var letters = Letters;
        var result = Send<P.IRes>(request).Result;
        if (result != Err.Success) return $"{result}";
        // The two lists are paired by position, which works because Balances gives its rows in a
        // fixed order. The format writes the sign in both directions, for example +470 and -50,
        // and unchanged balances are dropped.
        var changes = Balances.Zip(balances, static (now, before) => (now.Name, More: now.Amount - before.Amount))
            .Where(static change => change.More != 0)
            .Select(static change => $"{change.Name} {change.More:+#;-#}");
        // The letters beyond the earlier number are taken as new, which requires that they stand
        // behind the old ones. If nothing has changed, the text is empty, as for the first raid of
        // the day.
        return string.Join(", ", changes.Concat(Letters.Skip(letters.Length)));
    }

    /// The number of days is counted from the beginning of the season.
    [Theory]
    [InlineData(13.9, Err.InvalidReqValue), InlineData(14.1, Err.Success)]
    public void The_newest_costume_is_sold_only_after_the_regular_season(double days, Err result)
    {
        // The costume is paid for with emeralds. With 5000 of them, the date is what decides
        // between refusal and sale.
        AddAccount(Gallery.Accounts.AfterSomeWeeks()).Profile.MemoryPiece = 5000;
        // Counts from the last entry of the regular times. The values 13.9 and 14.1 lie just
        // before and just after the limit of 14 days.
        Dq.UtcClock.Source = () => C.Rank.RaidRegularTimes[^1].AddDays(days);
        Assert.Equal(
            result,
            Send<P.BuyRaidStoreItem.Res>(P.BuyRaidStoreItem.Req.GetFromPool(C.Raid.CurrentStoreList[0], RaidType.SeasonRaid)).Result);
    }

    [Fact]
    public void Returning_a_new_relic_refunds_its_venus()
    {
        AddAccount(Gallery.Accounts.AfterSomeWeeks()).Storage.Venus = 1_000_000;
        Me.Storage.Ruby = 100_000;
        var relic = Send<P.UpdateRelic.Res>(P.UpdateRelic.Req.GetFromPool(P.UpdateRelic.UpdateKind.RandomGet, 0)).RelicIndex;
        // Proves that the draw cost something. Otherwise the refund check below would also pass if
        // no venus had moved at all.
        Assert.True(Me.Storage.Venus < 1_000_000);
        Assert.Equal(Err.Success, Send<P.UpdateRelic.Res>(P.UpdateRelic.Req.GetFromPool(P.UpdateRelic.UpdateKind.Return, relic)).Result);
        Assert.InRange(Me.Storage.Venus, 1_000_000, 1_000_100);
    }

    /// Gold is earned for up to eight hours, or until the vault is full.
    [Fact]
    public void Each_achievement_step_has_its_own_reward_and_offline_gold_is_limited()
    {
        AddAccount(Gallery.Accounts.AfterSomeWeeks());
        // Finds an achievement whose first two rewards differ, since paying for the wrong step
        // would go unnoticed with equal ones. It also needs more than two steps and must not be
        // hidden.
        static bool HasSteps(T.Achievement.AchievementType type) =>
            !Dq.Ask.Achievement.IsHide(type)
            && DataBase.Achievement.AchievementData(type) is { RewardAmount: [var first, var second, ..], Value.Count: > 2 }
            && first != second;
        // Lists the values from 1 up to the one before End. If End were 5, this would give 1 to 4.
        var goals = Enumerable.Range(1, (int)T.Achievement.AchievementType.End - 1).Select(static i => (T.Achievement.AchievementType)i);
        var goal = goals.First(HasSteps);
        // Step 1 belongs to index 1, the second entry, in both RewardAmount and Value.
        Me.Goals.SetAchievementStep(goal, 1);
        var row = DataBase.Achievement.AchievementData(goal);
        Assert.Equal(
            $"rubies +{row.RewardAmount[1]}",
            SendAndDescribe(Achieve.Req.GetFromPool(Achieve.AchieveType.Achievement, (int)goal, row.Value[1])));

        Me.Map.CurrentStage = 1;
        // At the highest vault level, time is the limit: 80 hours bring no more than 8, while 4
        // hours bring less.
        Me.Storage.GoldStorageLevel = DataBase.Storage().GoldStorage.Count - 1;
        Assert.Equal(Gold(8), Gold(80));
        Assert.InRange(Gold(4), 1, Gold(8) - 1);
        // In a vault of level 1, the limit is its size, so eight hours bring exactly MaxGold.
        Me.Storage.GoldStorageLevel = 1;
        Assert.Equal(Dq.Ask.Storage.MaxGold(1, Me.Relics), Gold(8));

        // Moves the last backup into the past and logs in again, which pays for the time between.
        // The extra five seconds ensure that the full number of hours has passed.
        long Gold(int hours)
        {
            Me.LastBackUp = Dq.UtcClock.Now.AddHours(-hours).AddSeconds(-5);
            return Login(Token).RewardGold;
        }
    }

    [Fact]
    public void Daily_weekly_and_seasonal_limits_are_enforced()
    {
        // Ends the counting if a limit is not enforced. The limits checked here must be below 30,
        // or the count would stop before any refusal.
        const int MaxTries = 30;
        // Ample rubies and emeralds and an empty summon gauge ensure that a refusal comes from the
        // limit, not from a lack of money or room.
        AddAccount(Gallery.Accounts.AfterSomeWeeks()).Storage.Ruby = 1_000_000;
        (Me.Profile.MemoryPiece, Me.Profile.SummonGage) = (1_000_000, 0);
        // Sends requests until one is refused, and returns how many were successful.
        int CountUntilRefused(Func<P.IReq> create) =>
            Enumerable.Range(0, MaxTries).TakeWhile(_ => Send<P.IRes>(create()).Result == Err.Success).Count();
        static P.IReq WatchAdvert(T.Dq.AdsType type) => P.RewardAds_v2.Req.GetFromPool(type, 0, 0);
        var box = C.Raid.CurrentStoreList.First(static offer => offer.MsgType == Msg.고급_장비_상자);
        // The counts are taken one after another on the same player, before AssertAll compares
        // them with the limits.
        Cases.AssertAll(
            ("adverts", CountUntilRefused(static () => WatchAdvert(T.Dq.AdsType.FreeAds)), C.Game.MaxFreeAdsCount),
            ("Angel Pig's adverts", CountUntilRefused(static () => WatchAdvert(T.Dq.AdsType.TinkerBell)), C.Game.MaxTinkerBellAdsCount),
            ("mini-games",
                CountUntilRefused(static () => P.ResultMiniGame.Req.GetFromPool(MiniGame.Catch, 0, 0, 0)),
                C.Game.MaxMiniGameCount),
            ("raids", CountUntilRefused(static () => P.StartRaid_v2.Req.GetFromPool(RaidType.SeasonRaid, 10)), C.Raid.MaxSessionJoin),
            ("stone boxes",
                CountUntilRefused(() => P.BuyRaidStoreItem.Req.GetFromPool(box, RaidType.SeasonRaid)),
                C.Raid.MaxRareBoxBuyCount),
            ("summon potions",
                CountUntilRefused(static () => P.Purchase_v2.Req.GetFromPool(
                    PurchaseStore.None, StoreItemType.소환_물약_1_퍼센트, 0, "", "", "", 60, false)),
                C.Game.MaxBuySummonPotionCount));
    }

    /// At level 50, the relic doubles a reward. The numbers are for Angel Pig, for another advert, and for the login.
    [Theory]
    [InlineData(KZ.App.K.Publisher.QuorvulGames, 200, 100, 1000)]
    [InlineData(KZ.App.K.Publisher.Sarvo, 200, 200, 2000)]
    public void A_relic_increases_rewards_of_the_awakening_gauge(KZ.App.K.Publisher edition, int angelPig, int advert, int login)
    {
        // This setting is static and applies to the whole process, so it is chosen before the
        // requests whose rewards depend on it.
        KZ.App.Act.Publisher = edition;
        AddAccount(Gallery.Accounts.AfterSomeWeeks()).Relics.SetLevel((int)T.Relic.RelicType.AwakenPointUp, 50);
        // The gauge starts at 0 each time, so its final value is the reward itself. The result of
        // the request is not checked, but a refused one would show up as 0.
        int GetReward(P.IReq request)
        {
            Me.Profile.AwakenGage = 0;
            Send<P.IRes>(request);
            return Me.Profile.AwakenGage;
        }
        // Undoubled, the rewards are 100, 100 and 1000. In the first edition, the relic doubles
        // just the one for Angel Pig's advert, which gives 200, 100 and 1000. In the second it
        // doubles all three.
        Assert.Equal(
            (angelPig, advert, login),
            (GetReward(P.RewardAds_v2.Req.GetFromPool(T.Dq.AdsType.TinkerBell, 0, 0)),
                GetReward(P.RewardAds_v2.Req.GetFromPool(T.Dq.AdsType.FreeAds, 0, 0)),
                GetReward(Achieve.Req.GetFromPool(Achieve.AchieveType.DailyMission, (int)T.Achievement.MissionType.일일_로그인, 1))));
    }

    [Fact]
    public void Requests_change_the_balances_by_their_price_and_reward()
    {
        AddAccount(Gallery.Accounts.WithEverything());
        // Reads Me at the time of the call, so the change goes to the player of the current row.
        void Set(Action<T.Ud.Server> change) => change(Me.Profile);
        // The parameter is the number of games already played. The first is free, the fifth costs
        // 50 rubies, and a sixth is refused. The 470 in the request comes back as coins.
        P.IReq PlayMiniGame(int played)
        {
            Set(ud => Dq.Ask.User.SetMiniGameCount(ud, MiniGame.Catch, played));
            return P.ResultMiniGame.Req.GetFromPool(MiniGame.Catch, 470, 0, 0);
        }
        // The first entry is free, later ones cost 50 rubies, and after ten entries the next is
        // refused.
        P.IReq StartRaid(int entered)
        {
            Set(ud => Dq.Ask.User.SetRaidAccept(ud, RaidType.SeasonRaid, entered));
            return P.StartRaid_v2.Req.GetFromPool(RaidType.SeasonRaid, 10);
        }
        P.IReq FinishExploration(AdventureKind kind)
        {
            Set(ud => ud.SetAdventureServantInfo((int)kind, 401));
            Set(ud => ud.SetAdventureCompleteTime((int)kind, Dq.UtcClock.Now));
            return P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, kind, 1, 0, 0, 0, 0);
        }
        // A conversion takes 25000 from the gauge, which is refilled to 50000 so that the refusal
        // after five conversions cannot come from an empty gauge.
        P.IReq ConvertFruit(int done)
        {
            Set(ud => ud.AwakenGage = 50_000);
            Set(ud => Dq.Ask.User.SetConvertFruitCount(ud, done, 1));
            return P.SpecialPacket_v2.Req.GetFromPool(T.Packet.SpecialPacket.ConversionFruit, 0);
        }
        // One advert counts as already watched. A single reward is 5 rubies and 100 for the gauge,
        // so 20 and 400 with the weekly goods stand for four adverts.
        P.IReq WatchAdvert(bool hasGoods)
        {
            Set(ud => Dq.Ask.User.SetFreeAdsCount(ud, 1));
            Set(ud => Dq.Ask.User.SetWeekGoodsTime(ud, WeekGoods.Goods2, hasGoods ? Dq.UtcClock.Now : C.Time.BeginTime));
            return P.RewardAds_v2.Req.GetFromPool(T.Dq.AdsType.FreeAds, 0, 0);
        }
        // The highest cleared stage decides, not the current one, which is set to 1 here. One
        // missing stage leads to a refusal, none to the reward.
        P.IReq ClaimTranscendence(int missingStages)
        {
            var stage = (int)DataBase.Achievement.TranscendenceData(1).Value;
            Me.Profile.HighestClearStage = stage - missingStages;
            Me.Map.CurrentStage = 1;
            return Achieve.Req.GetFromPool(Achieve.AchieveType.TranscendenceMission, 1, 0);
        }

        // Both gauges stand at the same value with room above it, so the result shows which of
        // them the potion has filled.
        P.IReq UsePotion(StoreItemType potion)
        {
            Set(static ud => (ud.AwakenGage, ud.SummonGage) = (30_000, 30_000));
            return P.Purchase_v2.Req.GetFromPool(PurchaseStore.None, potion, 0, "", "", "", 60, false);
        }
        // The taps provide a raid result that can be rewarded. They are set again for each claim,
        // as both kinds of reward use the same raid.
        P.IReq ClaimRaidReward(T.Map.RaidRewardType reward)
        {
            Set(static ud => Dq.Ask.User.SetRaidTapCount(ud, RaidType.SeasonRaid, 10_000));
            return P.RewardRaid.Req.GetFromPool(reward, RaidType.SeasonRaid);
        }
        // Removes stored draws one by one until none can be taken, because a stored draw would be
        // used instead of rubies. Ten draws at once cost 2200, not ten times 250.
        P.IReq DrawCostume(int times)
        {
            while (Dq.Ask.Storage.CanChangeStoreHaveItem(Me.Storage, StoreItemType.시즌_코스튬_가챠, -1))
                Dq.Ask.Storage.ChangeStoreHaveItem(Me.Storage, StoreItemType.시즌_코스튬_가챠, -1, out _, out _);
            return P.OpenGacha.Req.GetFromPool(GachaType.SeasonCostume, times);
        }

        // Puts a stone of the given level into place 0, the place that the request names. The
        // price depends on the level before the upgrade.
        P.IReq UpgradeSkillStone(int level)
        {
            Me.Party.SetEquipSkillStone(0, Api.Id.ToId(T.SkillStorage.SkillType.난격, level, false));
            return P.UpdateEquipSkill.Req.GetFromPool(P.UpdateEquipSkill.UpdateType.Upgrade, 0);
        }
        // The price follows from the level before the enlargement: 50 rubies at level 0 and 100 at
        // level 1.
        P.IReq EnlargeSecretBox(int level)
        {
            Dq.Ask.Storage.SetSecretGoldBoxLevel(Me.Storage, level);
            return P.ExpansionStorage.Req.GetFromPool(P.ExpansionStorage.ExpansionType.SecretBox);
        }
        // Marks the chapter as not yet rewarded, since its rubies are paid only once.
        P.IReq ReadStory(int chapter)
        {
            Dq.Ask.Master.SetRewardStory(Me.Hero, chapter, false);
            return P.ReadMainStory.Req.GetFromPool(T.Story.Type.Main, chapter);
        }
        // Three shops sell the same box for emeralds, sapphires or amethysts, so the rows differ
        // in the balance that pays. First throws if a shop has no such box.
        static T.Dq.GameStoreInfo FindStoneBox(T.Dq.GameStoreInfo[] shop) => shop.First(static offer => offer.MsgType == Msg.고급_장비_상자);
        // The expected text is worked out from this offer for three purchases. With a price of 20
        // and a Count of 0, it would be coins -60 and a letter with 3 pieces, because a Count of 0
        // is treated as 1.
        var material = C.MiniGame.StoreList.First(static offer => offer.MsgType != Msg.가디언_코스튬);
        var costume = C.Store.SpecialCostumeList[0];

        (string Changes, Func<P.IReq> Create)[] cases =
        [
            ("coins +470", () => PlayMiniGame(0)),
            ("rubies -50, coins +470", () => PlayMiniGame(4)),
            ("InvalidReqValue", () => PlayMiniGame(5)),
            ("", () => StartRaid(0)),
            ("rubies -50", () => StartRaid(1)),
            ("rubies -50", () => StartRaid(9)),
            ("InvalidReqValue", () => StartRaid(10)),
            ("letter 루비 100", () => ClaimRaidReward(T.Map.RaidRewardType.Daily)),
            ("letter 루비 500", () => ClaimRaidReward(T.Map.RaidRewardType.Season)),
            ("star dust +100", () => FinishExploration(AdventureKind.Level7)),
            ("sources +5", () => FinishExploration(AdventureKind.Level8)),
            ("fruit +100, awaken gauge -25000", () => ConvertFruit(4)),
            ("InvalidReqValue", () => ConvertFruit(5)),
            ("summon gauge +5000", () => UsePotion(StoreItemType.소환_물약_10_퍼센트)),
            ("awaken gauge +5000", () => UsePotion(StoreItemType.각성_물약_10_퍼센트)),
            // With the weekly goods, one request brings the rewards of all remaining adverts of the day.
            ("rubies +5, awaken gauge +100", () => WatchAdvert(false)),
            ("rubies +20, awaken gauge +400", () => WatchAdvert(true)),
            ("InvalidReqValue", () => ClaimTranscendence(1)),
            ("potions +5", () => ClaimTranscendence(0)),
            ("rubies -20", static () => P.ResetCoolDownSkill.Req.GetFromPool(T.Master.SkillKind.StrikeAttack)),
            ("awaken gauge +1000",
                static () => Achieve.Req.GetFromPool(Achieve.AchieveType.DailyMission, (int)T.Achievement.MissionType.일일_로그인, 1)),
            ("crystals +3",
                () => P.UpdateMagicStone.Req.GetFromPool(P.UpdateMagicStone.UpdateType.Sellone, Me.Storage.GetInventory(LegendaryStone))),
            ("rubies -100, crystals -10, souls -1", () => UpgradeSkillStone(2)),
            ("rubies -200, crystals -15, souls -15", () => UpgradeSkillStone(3)),
            ("rubies -50", () => EnlargeSecretBox(0)),
            ("rubies -100", () => EnlargeSecretBox(1)),
            ("rubies +50", () => ReadStory(0)),
            ($"coins {-3 * material.Price}, letter {material.MsgType} {3 * Math.Max(1, material.Count)}",
                () => P.BuyMiniGameItem.Req.GetFromPool(material, 3)),
            ("emeralds -100, letter 고급_장비_상자 1",
                static () => P.BuyRaidStoreItem.Req.GetFromPool(FindStoneBox(C.Raid.CurrentStoreList), RaidType.SeasonRaid)),
            ("sapphires -100, letter 고급_장비_상자 1",
                static () => P.BuyRaidStoreItem.Req.GetFromPool(FindStoneBox(C.Raid.ServantStoreList), RaidType.ServantRaid)),
            ("amethysts -500, letter 고급_장비_상자 1",
                static () => P.BuyReprintItem.Req.GetFromPool(FindStoneBox(C.ReprintDungeon.ItemStoreList), ReprintStore.Item)),
            ($"coupons -10, letter 가디언_코스튬 {costume.Count}", () => P.BuySpeicalCostume.Req.GetFromPool(costume)),
            ("rubies -250", () => DrawCostume(1)),
            ("rubies -2200", () => DrawCostume(10)),
        ];
        // Cuts off the letters where the text starts with rubies: "rubies -250, letter X 1"
        // becomes "rubies -250". Texts that start with another balance or with a letter are
        // compared in full.
        string Run((string, Func<P.IReq> Create) row)
        {
            var changes = SendAndDescribe(row.Create());
            // The contents of a box are random.
            return changes.StartsWith("rubies") ? changes.Split(", letter")[0] : changes;
        }
        // The rows run in the order of the table. Only differences are compared, so balances left
        // over from earlier rows do not matter.
        Assert.Equal(cases.Select(static row => row.Changes), cases.Select(Run));
    }
}
