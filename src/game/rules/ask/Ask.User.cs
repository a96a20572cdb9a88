/*
 * Reads and writes counters, flags and times of a T.Ud.Server, many of them packed into shared
 * numbers as decimal digits, where digit 1 is the lowest. Getters pick out their digits with Get.
 * Setters usually limit the count, then pass the old field to With and store the result, so that
 * the neighbouring counters survive. Before a counter is added, the digits already taken in its
 * field must be checked across the whole class, because unrelated counters share them. Weekly
 * goods and monthly packages also store the time of purchase, from which the time left is
 * computed.
 */
using T.Map;
using T.Master;
using T.Server;
using T.Storage;
using static Dq.Digits;

namespace Dq;

public static partial class Ask
{
    /// Counters of the account. Many of them share a field, each with some of its digits.
    public static partial class User
    {
        /// <summary>
        /// Digits 1 to 3 belong to the ads. The weekly goods keep their counts in other digits of
        /// the same field.
        /// </summary>
        public static int GetFreeAdsCount(T.Ud.Server ud) => Get(ud.FreeAdsCount, 1, 3);
        public static void SetFreeAdsCount(T.Ud.Server ud, int count) =>
            ud.FreeAdsCount = With(ud.FreeAdsCount, 1, 3, Math.Min(count, C.Game.MaxFreeAdsCount));

        // Weekly goods: how many were bought, and when the last one was.

        public static int GetWeekGoodsCount(T.Ud.Server ud, WeekGoods goods) => Get(ud.FreeAdsCount, (int)goods);
        /// <summary>
        /// The enum value is itself the position of the digit, so renumbering WeekGoods would make
        /// existing saves unreadable. The count has a single digit and is not limited here, so it
        /// must not exceed 9.
        /// </summary>
        public static void SetWeekGoodsCount(T.Ud.Server ud, WeekGoods goods, int count) =>
            ud.FreeAdsCount = With(ud.FreeAdsCount, (int)goods, 1, count);

        /// <summary>
        /// The names of the two fields don't reveal this use. Goods without a field get BeginTime,
        /// and SetWeekGoodsTime ignores them.
        /// </summary>
        public static DateTime GetWeekGoodsTime(T.Ud.Server ud, WeekGoods goods) => goods switch
        {
            WeekGoods.Goods2 => ud.DeadlineCashReward_3,
            WeekGoods.Goods3 => ud.AdsDailyTime,
            _ => C.Time.BeginTime,
        };

        public static void SetWeekGoodsTime(T.Ud.Server ud, WeekGoods goods, DateTime time)
        {
            if (goods == WeekGoods.Goods2) ud.DeadlineCashReward_3 = time;
            else if (goods == WeekGoods.Goods3) ud.AdsDailyTime = time;
        }

        public static int WeekGoodsLeftTime(T.Ud.Server ud, WeekGoods goods) =>
            SecondsLeft(GetWeekGoodsTime(ud, goods), C.Time.OneWeekSecond);
        public static bool IsBuyWeekGoods(T.Ud.Server ud, WeekGoods goods) => WeekGoodsLeftTime(ud, goods) > 0;

        /// <summary>
        /// Adds the period to the negative time since the purchase: 30 seconds into a period of
        /// 100, the result is -30 + 100 = 70, and after 130 seconds it is 0 instead of -30. The
        /// cast drops fractions, so the goods count as expired during their last partial second.
        /// </summary>
        static int SecondsLeft(DateTime bought, int seconds) => (int)Math.Max(0, (bought - UtcClock.Now).TotalSeconds + seconds);

        // Monthly packages.

        public static int GetIndexMonthlyPackage(StoreItemType type) =>
            type is >= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지 ? type - StoreItemType.초심자_패키지 + 1 : 0;
        /// <summary>
        /// Packages are numbered from 1, which leaves 0 to mean that the type is no monthly
        /// package.
        /// </summary>
        public static DateTime GetMonthlyPackageTime(T.Ud.Server ud, StoreItemType type) =>
            GetIndexMonthlyPackage(type) is not 0 and var i ? ud.GetMonthlyPackage(i) : C.Time.BeginTime;
        public static int MonthlyPackageLeftTime(T.Ud.Server ud, StoreItemType type) =>
            SecondsLeft(GetMonthlyPackageTime(ud, type), C.Time.OneMonthSecond);
        public static bool IsBuyMonthlyPackage(T.Ud.Server ud, StoreItemType type) => MonthlyPackageLeftTime(ud, type) > 0;

        // Raid entries of the day.

        static (int First, int Count, int Max) GetEntryDigits(RaidType type) => type switch
        {
            RaidType.SeasonRaid => (1, 2, C.Raid.MaxSessionJoin),
            RaidType.ServantRaid => (3, 2, C.Raid.MaxSessionJoin),
            RaidType.ReprintDungeon => (5, 6, C.ReprintDungeon.MaxSessionJoin),
            _ => default,
        };

        /// <summary>
        /// A raid type without digits gets the default tuple, whose First is 0. The pattern rejects
        /// it, and the result is 0 entries.
        /// </summary>
        public static int GetRaidAccept(T.Ud.Server ud, RaidType raidType) =>
            GetEntryDigits(raidType) is (var first and > 0, var count, _) ? Get(ud.RaidAccept, first, count) : 0;

        public static void SetRaidAccept(T.Ud.Server ud, RaidType raidType, int count)
        {
            // The servant raid has digits 3 and 4: if the field is 12 and its count becomes 5, the
            // field becomes 512 and the 12 entries of the season raid remain.
            if (GetEntryDigits(raidType) is (var first and > 0, var digits, var max))
                ud.RaidAccept = With(ud.RaidAccept, first, digits, Math.Min(count, max));
        }

        /// <summary>
        /// This field also holds the rounds of the mini-games, each at the digit given by
        /// MiniGameInfo, the summon potions in digit 7 and the fruit conversions in digit 8.
        /// </summary>
        public static int GetTinkerBellAdsCount(T.Ud.Server ud) => Get(ud.TinkerBellAdsCount, 1, 2);
        public static void SetTinkerBellAdsCount(T.Ud.Server ud, int count) =>
            ud.TinkerBellAdsCount = With(ud.TinkerBellAdsCount, 1, 2, Math.Min(count, C.Game.MaxTinkerBellAdsCount));

        // Mini-games.

        public static int GetMiniGameCount(T.Ud.Server ud, MiniGame gameTypes) =>
            MiniGameInfo.Of(gameTypes) is { } game ? Get(ud.TinkerBellAdsCount, game.Digit) : C.Game.MaxMiniGameCount;

        /// <summary>
        /// Games unknown to MiniGameInfo are ignored. GetMiniGameCount returns the maximum for
        /// them, so they appear used up.
        /// </summary>
        public static void SetMiniGameCount(T.Ud.Server ud, MiniGame gameTypes, int count)
        {
            if (MiniGameInfo.Of(gameTypes) is { } game)
                ud.TinkerBellAdsCount = With(ud.TinkerBellAdsCount, game.Digit, 1, Math.Min(count, C.Game.MaxMiniGameCount));
        }

        /// Three high scores share a field, with three digits each. The third has the highest digits of an int: a larger score would
        /// overflow and damage all three.
        static (int First, int Count, int Max) GetScoreDigits(MiniGame game) =>
            ((int)game - 1) % 3 is var place and < 2 ? (3 * place + 1, 3, 999) : (7, 4, int.MaxValue / 1_000_000 - 1);

        /// <summary>
        /// Selects the field, while GetScoreDigits selects the place in it. Places repeat after
        /// every three games, so no more than three consecutive games can share a field.
        /// </summary>
        static bool IsInGeneralPurposeField(MiniGame game) => game <= MiniGame.Runner;

        public static int GetMiniGameHighScore(T.Ud.Server ud, MiniGame gameTypes)
        {
            // Has to come before GetScoreDigits, which doesn't check the game: a value of 0 would
            // give place -1 and first digit -2.
            if (MiniGameInfo.Of(gameTypes) is null) return 0;
            var (first, count, _) = GetScoreDigits(gameTypes);
            return Get(IsInGeneralPurposeField(gameTypes) ? ud.GeneralPerpose1 : ud.MiniGameScore, first, count);
        }

        public static void SetMiniGameHighScore(T.Ud.Server ud, MiniGame gameTypes, int score)
        {
            if (MiniGameInfo.Of(gameTypes) is null) return;
            // Game values 1, 2 and 3 get digits 1 to 3, 4 to 6 and 7 to 10, and 4 starts again at
            // digit 1. The highest third score is 2147 - 1 = 2146, because 2,146,999,999 fits into
            // an int and 2,147,999,999 does not.
            var (first, count, max) = GetScoreDigits(gameTypes);
            if (IsInGeneralPurposeField(gameTypes)) ud.GeneralPerpose1 = With(ud.GeneralPerpose1, first, count, Math.Min(score, max));
            else ud.MiniGameScore = With(ud.MiniGameScore, first, count, Math.Min(score, max));
        }

        // Purchases and exchanges with a weekly limit.

        public static int GetBuySummonPotionCount(T.Ud.Server ud) => Get(ud.TinkerBellAdsCount, 7);
        public static void SetBuySummonPotionCount(T.Ud.Server ud, int count) =>
            ud.TinkerBellAdsCount = With(ud.TinkerBellAdsCount, 7, 1, Math.Min(count, C.Game.MaxBuySummonPotionCount));
        public static int GetConvertFruitCount(T.Ud.Server ud) => Get(ud.TinkerBellAdsCount, 8);
        /// <summary>
        /// The multiple raises or lowers the weekly limit, not the count. The caller passes the new
        /// total, not an increase.
        /// </summary>
        public static void SetConvertFruitCount(T.Ud.Server ud, int count, float multiple) =>
            ud.TinkerBellAdsCount = With(ud.TinkerBellAdsCount, 8, 1, ApplyWeeklyLimit(count, multiple, C.Game.MaxConvertFruitCount));
        public static int GetExtractionCount(T.Ud.Server ud) => Get(ud.LimitCount, 2);
        public static void SetExtractionCount(T.Ud.Server ud, int count, float multiple) =>
            ud.LimitCount = With(ud.LimitCount, 2, 1, ApplyWeeklyLimit(count, multiple, C.Game.MaxExtractionCount));
        public static int GetConvertStarPieceCount(T.Ud.Server ud) => Get(ud.LimitCount, 3);
        public static void SetConvertStarPieceCount(T.Ud.Server ud, int count, float multiple) =>
            ud.LimitCount = With(ud.LimitCount, 3, 1, ApplyWeeklyLimit(count, multiple, C.Game.MaxExtractionCount));

        /// <summary>
        /// With a max of 5, a multiple of 1.5 allows 7, since 7.5 is cut off, and a multiple of 2
        /// allows 9 instead of 10.
        /// </summary>
        static int ApplyWeeklyLimit(int count, float multiple, int max) => Math.Min(count, WeeklyLimit(multiple, max));

        /// The save counts conversions with a single digit, so 9 is the highest possible limit.
        public static int WeeklyLimit(float multiple, int max) => Math.Min(9, (int)(multiple * max));

        // The first rounds and entries of a day are free.

        public static bool IsFree(T.Ud.Server ud, MiniGame game) => IsFree(C.MiniGame.MiniGameAccept, GetMiniGameCount(ud, game));
        /// <summary>
        /// Both other raids share one price list. The entries already made are the index of the
        /// next price.
        /// </summary>
        public static bool IsFree(T.Ud.Server ud, RaidType raid) => IsFree(
            raid == RaidType.ReprintDungeon ? C.ReprintDungeon.SessionJoinRuby : C.Raid.SessionJoinRuby, GetRaidAccept(ud, raid));

        /// <summary>
        /// With prices of 0, 0 and 50, the first two entries are free and the third is not. Beyond
        /// the end of the list nothing is free, and the length check also prevents an index out of
        /// range.
        /// </summary>
        static bool IsFree(int[] prices, int entries) => entries < prices.Length && prices[entries] == 0;

        // Items that the raid shops sell only a few times in a season. Each has a digit of RankingShopInfo.

        static readonly (T.Server.Msg Item, int Max)[]
            s_raidItems = [
                (T.Server.Msg.고급_장비_상자, C.Raid.MaxRareBoxBuyCount),
                (T.Server.Msg.전설_장비_상자, C.Raid.MaxLegendBoxBuyCount),
                (T.Server.Msg.소환_물약_10_퍼센트, C.Raid.MaxSummonPotionBuyCount),
            ],
            s_servantItems = [
                (T.Server.Msg.고급_장비_상자, C.Raid.MaxRareBoxBuyCount),
                (T.Server.Msg.전설_장비_상자, C.Raid.MaxLegendBoxBuyCount),
                (T.Server.Msg.고대_룬, C.Raid.MaxAncientRuneBuyCount),
                (T.Server.Msg.이그드라실_씨앗, 2),
                (T.Server.Msg.발드르_포션, 1),
            ];

        /// <summary>
        /// The digit is first plus the place in the list, so 고대_룬 of the servant raid has 4 + 2 =
        /// 6. Reordering a list would give saved counts to other items, and a fourth season item
        /// would run into the servant raid's digits. An item that is not listed yields
        /// int.MaxValue, which is above any limit.
        /// </summary>
        static int GetBoughtCount(T.Ud.Server ud, (T.Server.Msg Item, int Max)[] items, int first, T.Server.Msg item) =>
            Array.FindIndex(items, i => i.Item == item) is >= 0 and var place ? Get(ud.RankingShopInfo, first + place) : int.MaxValue;

        static void SetBoughtCount(T.Ud.Server ud, (T.Server.Msg Item, int Max)[] items, int first, T.Server.Msg item, int count)
        {
            // Each item has one digit, so no Max in the lists may exceed 9.
            if (Array.FindIndex(items, i => i.Item == item) is >= 0 and var place)
                ud.RankingShopInfo = With(ud.RankingShopInfo, first + place, 1, Math.Min(count, items[place].Max));
        }

        public static bool IsSoldOut(T.Ud.Server ud, RaidType raid, T.Server.Msg item)
        {
            var (items, first) = raid == RaidType.SeasonRaid ? (s_raidItems, 1) : (s_servantItems, 4);
            // Items that are not listed have no limit and are never sold out. The search must
            // succeed first, as items[place] would fail with -1.
            return Array.FindIndex(items, i => i.Item == item) is >= 0 and var place
                && GetBoughtCount(ud, items, first, item) >= items[place].Max;
        }

        public static int GetRaidStoreBuyCount(T.Ud.Server ud, T.Server.Msg itemTypes) => GetBoughtCount(ud, s_raidItems, 1, itemTypes);
        public static void SetRaidStoreBuyCount(T.Ud.Server ud, T.Server.Msg itemTypes, int count) =>
            SetBoughtCount(ud, s_raidItems, 1, itemTypes, count);
        public static int GetServantRaidStoreBuyCount(T.Ud.Server ud, T.Server.Msg itemTypes) =>
            GetBoughtCount(ud, s_servantItems, 4, itemTypes);
        public static void SetServantRaidStoreBuyCount(T.Ud.Server ud, T.Server.Msg itemTypes, int count) =>
            SetBoughtCount(ud, s_servantItems, 4, itemTypes, count);

        // Guides. Ten of them share a field.

        public static bool GetGuideRead(T.Ud.Server ud, int guideIndex) =>
            Get(ud.GetGuideRead(guideIndex / 10 + 1), guideIndex % 10 + 1) != 0;
        /// <summary>
        /// Index 23 is in field 23 / 10 + 1 = 3, at digit 23 % 10 + 1 = 4. Ten digits of 0 or 1
        /// reach at most 1,111,111,111, which still fits into an int.
        /// </summary>
        public static void SetGuideRead(T.Ud.Server ud, int guideIndex) =>
            ud.SetGuideRead(guideIndex / 10 + 1, With(ud.GetGuideRead(guideIndex / 10 + 1), guideIndex % 10 + 1, 1, 1));
        public static bool GetGuideReward(T.Ud.Server ud, int guideIndex) =>
            Get(ud.GetGuideReward(guideIndex / 10 + 1), guideIndex % 10 + 1) != 0;
        public static void SetGuideReward(T.Ud.Server ud, int guideIndex) =>
            ud.SetGuideReward(guideIndex / 10 + 1, With(ud.GetGuideReward(guideIndex / 10 + 1), guideIndex % 10 + 1, 1, 1));

        // The season's taps in both raids, and which rewards of the servant raid were taken.

        const int MaxSeasonTaps = 10_000, MaxServantTaps = 300;

        /// <summary>
        /// Digits 1 to 5 count the season raid and 6 to 8 the servant raid, which also stands in
        /// for every other type. Digits 10 and 11 are the reward flags.
        /// </summary>
        public static long GetRaidTapCount(T.Ud.Server ud, RaidType raidType) =>
            raidType == RaidType.SeasonRaid ? Get(ud.RaidTapCount, 1, 5) : Get(ud.RaidTapCount, 6, 3);

        /// <summary>
        /// The limits keep each count within its digits: 10,000 needs all five, and 300 needs
        /// three.
        /// </summary>
        public static void SetRaidTapCount(T.Ud.Server ud, RaidType raidType, long tapCount) =>
            ud.RaidTapCount = raidType == RaidType.SeasonRaid
                ? With(ud.RaidTapCount, 1, 5, Math.Min(tapCount, MaxSeasonTaps))
                : With(ud.RaidTapCount, 6, 3, Math.Min(tapCount, MaxServantTaps));

        /// Returns the highest damage of the season and the shortest clear time.
        public static (long Damage, float Time) GetBestRaid(T.Ud.Server ud, RaidType raidType) => raidType == RaidType.SeasonRaid
            ? (ud.RaidHighestDamage, ud.RaidBestClearTime)
            : (ud.ServantRaidHighestDamage, ud.ServantRaidBestClearTime);

        /// <summary>
        /// Replaces both values without comparing them to the stored ones, so the caller must pass
        /// the better of each.
        /// </summary>
        public static void SetBestRaid(T.Ud.Server ud, RaidType raidType, long damage, float time)
        {
            if (raidType == RaidType.SeasonRaid) (ud.RaidHighestDamage, ud.RaidBestClearTime) = (damage, time);
            else (ud.ServantRaidHighestDamage, ud.ServantRaidBestClearTime) = (damage, time);
        }

        public static bool GetServantRaidReward(T.Ud.Server ud, RaidRewardType type) =>
            Get(ud.RaidTapCount, type == RaidRewardType.Daily ? 10 : 11) != 0;
        /// <summary>
        /// Every type except Daily uses digit 11.
        /// </summary>
        public static void SetServantRaidReward(T.Ud.Server ud, RaidRewardType type, bool getReward) =>
            ud.RaidTapCount = With(ud.RaidTapCount, type == RaidRewardType.Daily ? 10 : 11, 1, getReward ? 1 : 0);

        // Materials that the player owns.

        const int MaxRunes = 9999;

        /// <summary>
        /// Runes and Baldr potions share the field with four digits each: 12 runes and 3 potions
        /// are stored as 30,012.
        /// </summary>
        public static int GetAncientRuneCount(T.Ud.Server ud) => Get(ud.AncientRune, 1, 4);
        public static void SetAncientRuneCount(T.Ud.Server ud, int count) =>
            ud.AncientRune = With(ud.AncientRune, 1, 4, Math.Min(count, MaxRunes));
        public static int GetBaldrPotion(T.Ud.Server ud) => Get(ud.AncientRune, 5, 4);
        public static void SetBaldrPotion(T.Ud.Server ud, int count) =>
            ud.AncientRune = With(ud.AncientRune, 5, 4, Math.Min(count, MaxRunes));
        /// <summary>
        /// The source of life has the lowest four digits of Wealth. The newbie buffs follow from
        /// digit 5.
        /// </summary>
        public static int GetSourceOfLife(T.Ud.Server ud) => Get(ud.Wealth, 1, 4);
        public static void SetSourceOfLife(T.Ud.Server ud, int count) => ud.Wealth = With(ud.Wealth, 1, 4, Math.Min(count, MaxRunes));

        /// <summary>
        /// Returns 0 for other buffs, which the getter reports as inactive and the setter ignores.
        /// The digit comes from the distance between the enum values, so their order matters to
        /// saves.
        /// </summary>
        static int GetBuffDigit(BuffKind kind) =>
            kind is BuffKind.NewbiTotalDPSplus or BuffKind.NewbiTAPplus ? 5 + (kind - BuffKind.NewbiTotalDPSplus) : 0;

        public static bool GetActiveNewbiBuff(T.Ud.Server ud, BuffKind kind) =>
            GetBuffDigit(kind) is > 0 and var digit && Get(ud.Wealth, digit) == 1;

        public static void SetActiveNewbiBuff(T.Ud.Server ud, BuffKind kind, bool active)
        {
            if (GetBuffDigit(kind) is > 0 and var digit) ud.Wealth = With(ud.Wealth, digit, 1, active ? 1 : 0);
        }

        /// <summary>
        /// One bit per index, unlike the decimal digits used elsewhere in this class.
        /// </summary>
        public static bool GetTranscendenceComplete(T.Ud.Server ud, int index) => Bit(ud.TranscendenceMissionv2, index);
        public static void SetTranscendenceComplete(T.Ud.Server ud, int index, bool state) =>
            ud.TranscendenceMissionv2 = WithBit(ud.TranscendenceMissionv2, index, state);
    }
}
