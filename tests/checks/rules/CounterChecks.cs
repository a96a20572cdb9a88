/*
 * Checks the Dq.Ask getters and setters that pack several small numbers into the decimal digits or
 * bits of one stored integer. Many tests store a raw packed number, change one part through Ask
 * and compare the whole, so a spill into a neighbour shows up; others read the parts back. Tests
 * that depend on time replace the static UtcClock.Source and set it back to the real clock at
 * their end.
 */
using Dq;
using T.Achievement;
using T.Guardian;
using T.Master;
using T.Server;
using T.Storage;
using Xunit;
using Ask = Dq.Ask;
using Coin = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;

namespace Checks;

/// Numbers that share a field: writing one must not change the others.
public class CounterChecks
{
    readonly T.Ud.Server _server = new();

    /// <summary>
    /// Runs before, then change, then value, the reverse of the parameter order. Each call has its
    /// own server, so the rows of a table cannot influence each other.
    /// </summary>
    static long After(Func<T.Ud.Server, long> value, Action<T.Ud.Server> change, Action<T.Ud.Server> before)
    {
        var server = new T.Ud.Server();
        before(server);
        change(server);
        return value(server);
    }

    /// <summary>
    /// Some setters cap: 7 free ads become 5, and 12 raid entries become 10 in 5|10|07. Others drop
    /// what does not fit: 10 weekly goods leave the digit as it was. Runner's score stands in the
    /// millions and stops at 2146, since 2_147_999_999 would exceed int.MaxValue. Season taps fill
    /// the lowest five digits, up to 10_000. Packed taps add 300 * 100_000 for the second count,
    /// capped from 500, and 1_000_000_000 for the first flag.
    /// </summary>
    [Fact]
    public void Account_counters_do_not_change_others_in_the_same_field() => Cases.AssertAll(
        ("free ads are capped", After(s => s.FreeAdsCount, s => Ask.User.SetFreeAdsCount(s, 7), s => s.FreeAdsCount = 123_004), 123_005L),
        ("adverts of Angel Pig on a new day",
            After(s => s.TinkerBellAdsCount, s => Ask.User.SetTinkerBellAdsCount(s, 0), s => s.TinkerBellAdsCount = 43_215_417),
            43_215_400L),
        ("ten weekly goods do not fit into a digit",
            After(s => s.FreeAdsCount, s => Ask.User.SetWeekGoodsCount(s, WeekGoods.Goods1, 10), s => s.FreeAdsCount = 1004), 1004L),
        ("weekly goods without a digit",
            After(
                s => s.FreeAdsCount + Ask.User.GetWeekGoodsCount(s, WeekGoods.None),
                s => Ask.User.SetWeekGoodsCount(s, WeekGoods.None, 1),
                s => s.FreeAdsCount = 1004),
            1004L),
        ("entries of the servant raid",
            After(s => s.RaidAccept, s => Ask.User.SetRaidAccept(s, RaidType.ServantRaid, 12), s => s.RaidAccept = 50_307), 51_007L),
        ("potions of Baldr", After(s => s.AncientRune, s => Ask.User.SetBaldrPotion(s, 12_000), s => s.AncientRune = 1234), 99_991_234L),
        ("score of the third mini-game",
            After(s => s.GeneralPerpose1, s => Ask.User.SetMiniGameHighScore(s, MiniGame.Runner, 87), s => s.GeneralPerpose1 = 5_120_077),
            87_120_077L),
        ("score above the digits of the third mini-game",
            After(s => s.GeneralPerpose1, s => Ask.User.SetMiniGameHighScore(s, MiniGame.Runner, 3000), s => s.GeneralPerpose1 = 5_999_999),
            2_146_999_999L),
        ("score above three digits",
            After(s => s.GeneralPerpose1, s => Ask.User.SetMiniGameHighScore(s, MiniGame.Mine, 1200), s => s.GeneralPerpose1 = 5_120_077),
            5_120_999L),
        ("conversions with a doubled limit",
            After(s => Ask.User.GetConvertFruitCount(s), s => Ask.User.SetConvertFruitCount(s, 20, 2), s => s.TinkerBellAdsCount = 0), 9L),
        ("taps of the season",
            After(s => s.RaidTapCount, s => Ask.User.SetRaidTapCount(s, RaidType.SeasonRaid, 20_000), s => s.RaidTapCount = 11_000_300_005),
            11_000_310_000L),
        ("packed taps", Ask.User.GetRaidTapCountFromValues(12_000, 500, true, false), 1_030_010_000L),
        ("an item without limit", Ask.User.GetRaidStoreBuyCount(_server, Msg.루비), int.MaxValue),
        ("guide 31", After(s => s.GetGuideRead(4), s => Ask.User.SetGuideRead(s, 31), s => { }), 10L),
        ("season in which the second package was bought",
            After(
                s => s.OneTimeEvents,
                s => Ask.Server.SetLastestEventPackageBuySession(s, StoreItemType.EventPackage2, 61),
                s => s.OneTimeEvents = 59_058_057),
            59_061_057L),
        ("newcomers' buff", After(s => s.Wealth, s => Ask.User.SetActiveNewbiBuff(s, BuffKind.NewbiTAPplus, true), s => s.Wealth = 12_345),
            112_345L));

    [Fact]
    public void Weekly_goods_expire_after_seven_days()
    {
        // With a fixed clock the rest is exact: seven days less six leave 86_400 seconds. After 31
        // days the monthly package gives 0, not a negative number.
        UtcClock.Source = () => Headless.Start;
        Ask.User.SetWeekGoodsTime(_server, WeekGoods.Goods2, Headless.Start.AddDays(-6));
        Ask.User.SetMonthlyPackageTime(_server, StoreItemType.중급자_패키지, Headless.Start.AddDays(-31));
        Cases.AssertAll(
            ("seconds left", Ask.User.WeekGoodsLeftTime(_server, WeekGoods.Goods2), 86_400),
            ("goods without a time", Ask.User.IsBuyWeekGoods(_server, WeekGoods.Goods1), false),
            ("monthly package after 31 days", Ask.User.MonthlyPackageLeftTime(_server, StoreItemType.중급자_패키지), 0));
        UtcClock.Source = () => DateTime.UtcNow;
    }

    [Fact]
    public void The_event_counts_days_coins_and_bingo()
    {
        _server.ForTempEvent2 = 230_321;
        _server.ForTempEvent4 = 120_034;
        Cases.AssertAll(
            ("day", Ask.GameEvent.GetEventCount(_server, Coin.출석_이벤트), 1),
            ("packages", Ask.GameEvent.GetEventCount(_server, Coin.패키지_구매제한), 2),
            ("board", Ask.GameEvent.GetEventCount(_server, Coin.빙고판_번호), 3),
            ("lines", Ask.GameEvent.GetEventCount(_server, Coin.빙고_횟수), 23),
            ("coins", Ask.GameEvent.GetEventCount(_server, Coin.이벤트_코인), 12),
            ("small coins", Ask.GameEvent.GetEventCount(_server, Coin.이벤트_하위_코인), 34));
        // Lines are capped at 50 and packages at 3, which gives 50|0|3|3|1. The day of the tasks
        // leaves this number alone, so it is kept elsewhere.
        Ask.GameEvent.SetEventCount(_server, Coin.빙고_횟수, 70);
        Ask.GameEvent.SetEventCount(_server, Coin.패키지_구매제한, 5);
        Ask.GameEvent.SetEventCount(_server, Coin.이벤트_일수, 7);
        Cases.AssertAll(
            ("capped, the others stay", _server.ForTempEvent2, 500_331),
            ("the day of the tasks", Ask.GameEvent.GetEventCount(_server, Coin.이벤트_일수), 7));
    }

    [Fact]
    public void A_bingo_board_counts_rows_columns_and_diagonals()
    {
        Assert.Equal(0, Ask.GameEvent.GetBingoCount(_server));
        Ask.GameEvent.SetEventCount(_server, Coin.빙고판_번호, 1);
        var board = Ask.GameEvent.GetBingoBoard(1)!;
        // Marks the first row and a diagonal. They share board[0][0], so 13 numbers complete two
        // lines.
        for (var i = 0; i < 7; i++)
        {
            Ask.GameEvent.SetCheckNumber(_server, board[0][i], true);
            Ask.GameEvent.SetCheckNumber(_server, board[i][i], true);
        }
        Assert.Equal(2, Ask.GameEvent.GetBingoCount(_server));
        for (var number = 1; number <= 49; number++) Ask.GameEvent.SetCheckNumber(_server, number, true);
        // Seven rows, seven columns and two diagonals make 16 lines. The 49 marks take 30 bits of
        // ForTempEvent3 and 19 of ForTempEvent; bit 0 stays clear in both.
        Cases.AssertAll(
            ("all lines", Ask.GameEvent.GetBingoCount(_server), 16),
            ("numbers left to mark", Ask.GameEvent.CanSetNumber(_server), false),
            ("bits", (_server.ForTempEvent3, _server.ForTempEvent), (int.MaxValue - 1, 0b11111111111111111110)));
    }

    [Fact]
    public void The_event_shop_limits_purchases()
    {
        // In 210 the units count the first item and the hundreds the third. 352_127 splits into
        // resets 3, coins 52, potions 12 and crystals 7.
        _server.ForTempEvent = 210;
        _server.ForTempEvent3 = 352_127;
        Cases.AssertAll(
            ("first", Ask.Server.GetEventCount(_server, Item.코스튬_쿠폰), 0),
            ("third", Ask.Server.GetEventCount(_server, Item.일반_아이템_상자), 2),
            ("crystals", Ask.Server.GetEventCount(_server, Item.마력_결정), 7),
            ("potions", Ask.Server.GetEventCount(_server, Item.소환_포션), 12),
            ("coins", Ask.Server.GetEventCount(_server, Item.이벤트_코인), 52),
            ("resets", Ask.Server.GetEventCount(_server, Item.구매_초기화), 3),
            ("gold is unlimited", Ask.Server.CanBuyLimitItem(_server, Item.골드_10만), true));

        _server.ForTempEvent = 112_551;
        // The summands are one reset, ten coins and one hundred for ten potions. After one reset
        // another is allowed, after two it is not.
        _server.ForTempEvent3 = 100_000 + 10_000 + 100;
        Assert.True(Ask.Server.CanBuyLimitItem(_server, Item.구매_초기화));
        Ask.Server.SetEventCount(_server, Item.구매_초기화, 2);
        Assert.False(Ask.Server.CanBuyLimitItem(_server, Item.구매_초기화));

        _server.ForTempEvent = 0;
        Ask.GameEvent.SetEventCount(_server, Coin.이벤트_하위_코인, 1000);
        Assert.False(Ask.Server.CanBuyItem(_server, Item.고대_룬));
        Assert.True(Ask.Server.CanBuyItem(_server, Item.코스튬_쿠폰));
    }

    [Fact]
    public void Gacha_boxes_count_the_drawn_items()
    {
        // Each item has two digits, from the right 4, 3, 2 and 1. Writing 7 at index 1 turns 03
        // into 07.
        _server.SetGachaInfo(1, 1_020_304);
        Ask.Gacha.SetGachaItemCount(_server, 1, 1, 7);
        Assert.Equal(1_020_704, _server.GetGachaInfo(1));
        // The sum is 4 + 7 + 2 + 1 = 14 and the limit is 100 draws: 86 more reach it exactly, 87
        // exceed it.
        Cases.AssertAll(
            ("third", Ask.Gacha.GetGachaItemCount(_server, SeasonCostumeGachaItem.전설_마석_상자, GachaType.SeasonCostume), 2),
            ("all", Ask.Gacha.GetAllGachaItemCount(_server, GachaType.SeasonCostume), 14),
            ("86 more", Ask.Gacha.CanOpenGacha(_server, GachaType.SeasonCostume, 86), true),
            ("87 more", Ask.Gacha.CanOpenGacha(_server, GachaType.SeasonCostume, 87), false),
            ("reward instead of an owned costume", Ask.Gacha.GetGrade(Msg.이계의_기운, 30), Equip.전설마석),
            ("same item as an ordinary reward", Ask.Gacha.GetGrade(Msg.이계의_기운, 10), Equip.고급마석),
            ("not in the box", Ask.Gacha.GetGachaItemIndex(GachaType.EventGacha, Msg.가디언_코스튬), -1));
    }

    [Fact]
    public void Explorations_accept_only_servants_that_are_owned_and_free()
    {
        // A member takes three digits, the grade before two for the servant: 403 is Platinum and
        // servant 3. In 431 servant 31 is invalid and gives -1. Servant 7 with Gold is added in
        // front as 307.
        const long party = 403_215;
        Ask.Adventure.GetFromAdventureServantInfo(party, 1, out var servant, out var grade);
        Ask.Adventure.GetFromAdventureServantInfo(431, 0, out var invalid, out _);
        Cases.AssertAll(
            ("second member", (servant, grade), (3, Grade.Platinum)),
            ("invalid servant", invalid, -1),
            ("party with another member", Ask.Adventure.SetServantInfo(party, Grade.Gold, 7), 307_403_215L));

        var guardians = new T.Ud.Guardians();
        guardians.SetServantGrade(7, Grade.Gold);
        UtcClock.Source = () => Headless.Start;
        // The order of the rows matters, because arguments are evaluated from top to bottom. The
        // first start fails, as servant 8 is not owned; the second succeeds and makes servant 7
        // busy for the rows after it.
        Cases.AssertAll(
            ("party with a servant that is not owned",
                Ask.Adventure.ActiveAdventure(AdventureKind.Level1, _server, guardians, 7, 8, 0, 0, 0, 0), false),
            ("party of owned servants", Ask.Adventure.ActiveAdventure(AdventureKind.Level1, _server, guardians, 7, 0, 0, 0, 0, 0), true),
            ("servant in another exploration", Ask.Adventure.CanAdventure(_server, guardians, 7, AdventureKind.Level2), false),
            ("reward before the end", Ask.Adventure.CanTakeItem(AdventureKind.Level1, _server), false));
        UtcClock.Source = () => Headless.Start.AddHours(3);
        Assert.True(Ask.Adventure.CanTakeItem(AdventureKind.Level1, _server));
        UtcClock.Source = () => DateTime.UtcNow;

        var info = new Ask.Adventure.AdventureInfo(AdventureKind.Level2);
        info.Add(Grade.Silver, 1);
        info.Add(Grade.Platinum, 2);
        Assert.Equal(84, Ask.Adventure.SuccessPercent(info, 14));
    }

    [Fact]
    public void Past_seasons_store_clears_and_rewards()
    {
        var reprint = new T.Ud.Reprint();
        // 10_523 holds 23 clears in the last two digits and level 5 above them. The 1 in front
        // means that the costume is not locked.
        reprint.SetReprintSeasonInfo(1, 10_523);
        reprint.SetReprintSeasonInfo(2, 4950);
        // Bit 3 marks the reward of level 3 as taken; bit 13, ten higher, is what
        // GetRewardLevelLoop reports for the same level.
        reprint.SetReprintSeasonReward(1, 1 << 3 | 1 << 13);
        Cases.AssertAll(
            ("clears", Ask.ReprintDungeon.GetClearCount(reprint, 1), 23),
            ("level", Ask.ReprintDungeon.GetFirstClearLevel(reprint, 1), 5),
            ("costume", Ask.ReprintDungeon.GetBuyCostumeLock(reprint, 1), false),
            ("costume can be unlocked", Ask.ReprintDungeon.CanRewardLevel(reprint, 2, 0), true),
            ("no such season", Ask.ReprintDungeon.GetClearCount(reprint, 31), -1),
            ("reward was taken", Ask.ReprintDungeon.CanRewardLevel(reprint, 1, 3), false),
            ("reward for a repetition", Ask.ReprintDungeon.GetRewardLevelLoop(reprint, 1, 3), true),
            ("level after the last", Ask.ReprintDungeon.GetRewardLevelLoop(reprint, 1, 11), false));
        // 100 clears do not fit into two digits and are dropped, so 23 stays. The level becomes 6
        // and the lock removes the 10_000, which leaves 623.
        Ask.ReprintDungeon.SetClearCount(reprint, 1, 100);
        Ask.ReprintDungeon.SetFirstClearLevel(reprint, 1, 6);
        Ask.ReprintDungeon.SetBuyCostumeLock(reprint, 1, true);
        Assert.Equal(623, reprint.GetReprintSeasonInfo(1));
    }

    [Fact]
    public void Three_anniversary_tasks_share_a_field()
    {
        // The last four digits are the count, those above them the day: 123 and 17 become 124 and
        // 40. A count of 10_000 is capped at 9999, so it does not carry into the day.
        var ud = new T.Ud.Achievements { MissionCount6 = 1_230_017 };
        Ask.Achievement.SetMissionCount6(ud, 40);
        Ask.Achievement.SetLastMissionUpdateDay(ud, 124);
        Assert.Equal(1_240_040, ud.MissionCount6);
        Ask.Achievement.SetMissionCount6(ud, 10_000);
        Assert.Equal((9999L, 124), (Ask.Achievement.GetMissionCount6(ud), Ask.Achievement.GetLastMissionUpdateDay(ud)));

        // Field 3 holds tasks 6, 7 and 8 in groups of three digits from the right: 345, 012 and 7.
        // Task 8 returns the stage passed in, not its stored 7. Steps take one digit each, so task
        // 4 reads the middle of 321 in field 2.
        ud.SetEventAchievementCount(3, 7_012_345);
        ud.SetEventAchievementStep(2, 321);
        Cases.AssertAll(
            ("task 6", Ask.Achievement.GetEventAchievementCount(ud, (EventAchievementType)6, 0), 345L),
            ("task 7", Ask.Achievement.GetEventAchievementCount(ud, (EventAchievementType)7, 0), 12L),
            ("task with a stage as its goal", Ask.Achievement.GetEventAchievementCount(ud, (EventAchievementType)8, 812), 812L),
            ("step", Ask.Achievement.GetEventAchievementStep(ud, (EventAchievementType)4), 2));

        // While the event has no day, the write is ignored. Once day 4 is set, the same call goes
        // through, but 1000 for task 6 does not fit into three digits and leaves 345.
        Ask.Achievement.SetEventAchievementCount(_server, ud, (EventAchievementType)7, 13);
        Assert.Equal(7_012_345, ud.GetEventAchievementCount(3));
        Ask.GameEvent.SetEventCount(_server, Coin.이벤트_일수, 4);
        Ask.Achievement.SetEventAchievementCount(_server, ud, (EventAchievementType)7, 13);
        Ask.Achievement.SetEventAchievementCount(_server, ud, (EventAchievementType)6, 1000);
        Assert.Equal(7_013_345, ud.GetEventAchievementCount(3));
    }

    [Fact]
    public void Inventory_size_and_shop_items_share_fields_with_other_values()
    {
        var storage = new T.Ud.Storage { CurrentInventorySize = 7045 };
        Cases.AssertAll(("size", Ask.Storage.GetCurrentInventorySize(storage), 45), ("box", Ask.Storage.GetSecretGoldBoxLevel(storage), 7));
        Ask.Storage.SetCurrentInventorySize(storage, 50);
        Assert.Equal(7050, storage.CurrentInventorySize);

        // A slot holds the item type times 100_000 plus the count, and data returns its new value.
        Ask.Storage.ChangeStoreHaveItem(storage, StoreItemType.누르기, 90, out var place, out var data);
        Assert.Equal((0, (int)StoreItemType.누르기 * 100_000 + 90), (place, data));
        // Adding ten more is refused: data is 0 and the slot keeps its 90.
        Ask.Storage.ChangeStoreHaveItem(storage, StoreItemType.누르기, 10, out _, out data);
        Assert.Equal((0, 90), (data, Ask.Storage.ItemToCount(storage.GetOwnStoreItem(0))));
        // Taking all 90 clears the slot to 0, yet data still carries the item type with count 0.
        Ask.Storage.ChangeStoreHaveItem(storage, StoreItemType.누르기, -90, out place, out data);
        Assert.Equal((0, (int)StoreItemType.누르기 * 100_000, 0), (place, data, storage.GetOwnStoreItem(0)));
        // Prices are rounded down to a multiple of five, as 199 to 195. Factor 0 leaves the price
        // at 100 instead of making it free.
        Cases.AssertAll(
            ("price for 100 points", Ask.Storage.GetMultipleRebirthRubyPrice(100, 1), 95),
            ("price is a multiple of five", Ask.Storage.GetMultipleRebirthRubyPrice(120, 1), 100),
            ("price for 1,000 points", Ask.Storage.GetMultipleRebirthRubyPrice(1000, 2), 1000),
            ("price of a background", Ask.Storage.GetCostumeBgPrice(199, 1), 195),
            ("price with a factor", Ask.Storage.GetCostumeBgPrice(100, 1.5f), 150),
            ("price with factor 0", Ask.Storage.GetCostumeBgPrice(100, 0), 100));
    }
}
