/*
 * Reads and writes user values, several of which are packed as decimal digits into one number.
 */
using T.Map;
using T.Server;
using T.Storage;
using static Dq.Digits;

namespace Dq;

partial class Ask
{
    partial class User
    {
        /// <summary>
        /// Count and time are reset together, so that no old time remains beside a count of 0.
        /// </summary>
        public static void ResetWeekGoods(T.Ud.Server ud, WeekGoods goods)
        {
            SetWeekGoodsCount(ud, goods, 0);
            SetWeekGoodsTime(ud, goods, C.Time.BeginTime);
        }

        public static void SetMonthlyPackageTime(T.Ud.Server ud, StoreItemType type, DateTime time) =>
            ud.SetMonthlyPackage(GetIndexMonthlyPackage(type), time);
        public static int GetBuyAncientRuneCount(T.Ud.Server ud) => Get(ud.LimitCount, 1);
        /// <summary>
        /// The count has a single digit in LimitCount, so MaxAncientRuneBuyCount must not exceed 9.
        /// </summary>
        public static void SetBuyAncientRuneCount(T.Ud.Server ud, int count) =>
            ud.LimitCount = With(ud.LimitCount, 1, 1, Math.Min(count, C.Raid.MaxAncientRuneBuyCount));

        /// <summary>
        /// Digits 1 to 5, from the right, hold the season taps and digits 6 to 8 the servant taps.
        /// </summary>
        public static void GetValueFromRaidTapCount(T.Ud.Server ud, out int seasonRaidTapCount, out int servantRaidTapCount,
            out bool servantDailyReward, out bool servantSeasonReward)
        {
            seasonRaidTapCount = Get(ud.RaidTapCount, 1, 5);
            servantRaidTapCount = Get(ud.RaidTapCount, 6, 3);
            servantDailyReward = GetServantRaidReward(ud, RaidRewardType.Daily);
            servantSeasonReward = GetServantRaidReward(ud, RaidRewardType.Season);
        }

        /// <summary>
        /// The counterpart of GetValueFromRaidTapCount. Season 12, servant 3 and a daily reward
        /// give 1,000,300,012. The caps keep each count within its own digits.
        /// </summary>
        public static long GetRaidTapCountFromValues(int season, int servant, bool daily, bool seasonReward) =>
            Math.Min(season, MaxSeasonTaps)
            + Math.Min(servant, MaxServantTaps) * 100_000L
            + (daily ? 1_000_000_000L : 0)
            + (seasonReward ? 10_000_000_000L : 0);

        /// Whether a player in this state can be warned.
        public static bool IsChangeToCautionStateUser(UserState state) => state is UserState.Normal or UserState.NotRegisteRanking;
        public static bool IsDevUserWhenServerShotDown(UserState state) => state is UserState.Developer or UserState.Admin;
    }
}
