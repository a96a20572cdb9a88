/*
 * Keeps a player's progress in the reprinted seasons in a few packed numbers. Each season has one
 * number for clear count, first clear level and costume lock, and a second one whose bits mark the
 * rewards taken. CanRewardLevel combines both to decide about a reward, and the caller records it
 * with the setters afterwards. The purchases of the one limited shop item are counted in a digit
 * of their own.
 */
namespace Dq;

public static partial class Ask
{
    public static partial class ReprintDungeon
    {
        /// <summary>
        /// Season 3, level 7 gives 307, and FromKey splits it again. The level must stay below 100,
        /// or it would spill into the season.
        /// </summary>
        public static int MakeReprintKey(int season, int level) => season * 100 + level;
        public static void FromKey(int key, out int season, out int level) => (season, level) = (key / 100, key % 100);

        static bool IsSeason(int season) => season is >= 1 and <= C.ReprintDungeon.MaxSeason;

        /// <summary>
        /// The lowest two digits. An invalid season gives -1, which fails the minimum tests in
        /// CanRewardLevel.
        /// </summary>
        public static int GetClearCount(T.Ud.Reprint ud, int season) =>
            IsSeason(season) ? Digits.Get(ud.GetReprintSeasonInfo(season), 1, 2) : -1;
        public static void SetClearCount(T.Ud.Reprint ud, int season, int count) =>
            ud.SetReprintSeasonInfo(season, Digits.With(ud.GetReprintSeasonInfo(season), 1, 2, count));
        /// <summary>
        /// Digits 3 and 4: 11_512 means 12 clears, first clear level 15 and an unlocked costume.
        /// </summary>
        public static int GetFirstClearLevel(T.Ud.Reprint ud, int season) =>
            IsSeason(season) ? Digits.Get(ud.GetReprintSeasonInfo(season), 3, 2) : -1;
        public static void SetFirstClearLevel(T.Ud.Reprint ud, int season, int level) =>
            ud.SetReprintSeasonInfo(season, Digits.With(ud.GetReprintSeasonInfo(season), 3, 2, level));
        public static bool GetBuyCostumeLock(T.Ud.Reprint ud, int season) => !IsSeason(season) || ud.GetReprintSeasonInfo(season) < 10_000;
        /// <summary>
        /// The remainder keeps both counters and drops the old flag, so unlocking twice still adds
        /// 10_000 only once.
        /// </summary>
        public static void SetBuyCostumeLock(T.Ud.Reprint ud, int season, bool isLock) =>
            ud.SetReprintSeasonInfo(season, ud.GetReprintSeasonInfo(season) % 10_000 + (isLock ? 0 : 10_000));

        public static bool GetRewardLevel(T.Ud.Reprint ud, int season, int level) => Digits.Bit(ud.GetReprintSeasonReward(season), level);
        public static void SetRewardLevel(T.Ud.Reprint ud, int season, int level, bool flag) =>
            ud.SetReprintSeasonReward(season, Digits.WithBit(ud.GetReprintSeasonReward(season), level, flag));
        /// <summary>
        /// The loop rewards use the bits after the first MaxStage levels. Without the range check,
        /// level 0 would read the ordinary reward bit of MaxStage.
        /// </summary>
        public static bool GetRewardLevelLoop(T.Ud.Reprint ud, int season, int level) =>
            level is >= 1 and <= C.ReprintDungeon.MaxStage && GetRewardLevel(ud, season, level + C.ReprintDungeon.MaxStage);
        public static void SetRewardLevelLoop(T.Ud.Reprint ud, int season, int level, bool flag) =>
            SetRewardLevel(ud, season, level + C.ReprintDungeon.MaxStage, flag);

        /// Returns true if the reward of a level can be taken. Level 0 stands for unlocking the season's costume.
        public static bool CanRewardLevel(T.Ud.Reprint ud, int season, int level) => level == 0
            ? GetClearCount(ud, season) >= C.ReprintDungeon.LockClear && GetBuyCostumeLock(ud, season)
            : GetFirstClearLevel(ud, season) >= level && !GetRewardLevel(ud, season, level);

        /// <summary>
        /// For items without a counter this is int.MaxValue, so callers must ask IsSoldOut, which
        /// tests the item first, and not compare the count themselves.
        /// </summary>
        public static int GetReprintStoreBuyCount(T.Ud.Reprint ud, T.Server.Msg item) =>
            item == T.Server.Msg.전설_장비_상자 ? Digits.Get(ud.ReprintShopInfo, 1) : int.MaxValue;

        public static bool IsSoldOut(T.Ud.Reprint ud, T.Server.Msg item) =>
            item == T.Server.Msg.전설_장비_상자 && GetReprintStoreBuyCount(ud, item) >= C.ReprintDungeon.MaxLegendBoxBuyCount;

        public static void SetReprintStoreBuyCount(T.Ud.Reprint ud, T.Server.Msg item, int count)
        {
            if (item == T.Server.Msg.전설_장비_상자)
                ud.ReprintShopInfo = Digits.With(ud.ReprintShopInfo, 1, 1, Math.Min(count, C.ReprintDungeon.MaxLegendBoxBuyCount));
        }
    }
}
