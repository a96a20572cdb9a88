/*
 * Holds the stage rules and the records of the reprint dungeon. The stage part works from plain
 * stage numbers: where themes and cycles begin, the chance to warp ahead, and the time and HP
 * figures for the reaper. WarpStageValue gives the base chance, and IsWarpStage adds the blessing
 * and rolls. The dungeon part packs several small numbers into one integer per season and flags
 * rewards as bits in another. Its getters and setters must agree on those positions, and
 * CanRewardLevel decides claims through the getters.
 */
namespace Dq;

public static partial class Ask
{
    public static partial class Map
    {
        /// <summary>
        /// The last stage from which a warp may still start: 5975 can warp, 5976 can't.
        /// </summary>
        const int LastWarpStage = 5975;

        /// Above these stages a kill must be faster to count as fast, in seconds.
        static readonly (int Above, float Offset)[] s_offsets = [(3000, -.5f), (2500, -.4f), (2000, -.3f), (1500, -.2f), (1000, -.1f)];

        public static bool IsThemeEndStage(int stage) => stage % C.Map.StageOneTheme == 0;
        /// <summary>
        /// Stages count from 1, so a cycle starts where the remainder is 1, not 0.
        /// </summary>
        public static bool IsWorldCycleStartStage(int stage) => stage % C.Map.WorldOneCycle == 1;
        public static bool IsLastStage(int stage) => stage >= C.Map.MaxStage;
        /// <summary>
        /// Matches the ten stages that end at 3000 and the ten that end at 6000.
        /// </summary>
        public static bool IsCriticalPoint(int stage) => stage is >= 2991 and <= 3000 or >= 5991 and <= 6000;
        /// <summary>
        /// A boss area is its ordinary number plus BossAreaFlag. This takes the flag off and leaves
        /// other areas as they are.
        /// </summary>
        public static int AreaNotBoss(int area) => IsBossArea(area) ? area - C.Map.BossAreaFlag : area;
        public static bool IsBossArea(int area) => area >= C.Map.BossAreaFlag;

        /// <summary>
        /// The stage number is the list index itself, with no shift by one.
        /// </summary>
        public static T.Db.Map.Stage GetStageDb(T.Db.Map.Map table, int stage) => table.Stages.StageList[stage];
        public static T.Db.Map.Region GetRegionDb(T.Db.Map.Stage row, int area) => row.Get(Casting.AreaToRegion(area));

        /// The chance to leap ahead, in hundredths of a percent: only below the highest stage that was cleared.
        public static int WarpStageValue(T.Ud.Server server, int currentStage)
        {
            // The cap limits the chance but not the ratio below, which uses the real highest
            // stage.
            var highest = Math.Min(server.HighestClearStage, 2000);
            // Also keeps a highest stage of 0 away from the division below.
            if (highest < 100) return 0;
            // Rounds down to whole hundreds: 1750 gives 1700, which is 17 percent.
            var value = highest / 100 * 100;
            // The nearer the player is to the highest stage, the smaller the chance. With a
            // highest stage of 2500 the value is 2000: stage 1900 (.76) keeps 2000, stage 2100
            // (.84) gets 1000, stage 2300 (.92) gets 500 and stage 2500 gets 0.
            return (currentStage / (float)server.HighestClearStage) switch
            {
                < .8f => value,
                < .9f => value / 2,
                < 1 => value / 4,
                _ => 0,
            };
        }

        public static float WarpStageRate(T.Ud.Server server, int currentStage) => WarpStageValue(server, currentStage) * .01f;

        public static bool IsWarpStage(T.Ud.Server server, T.Ud.Master hero, int currentStage)
        {
            // No warp starts in the 25 stages up to 3000 or after LastWarpStage, whatever the
            // blessing adds.
            if (currentStage > LastWarpStage || currentStage is >= 2976 and <= 3000) return false;
            // The blessing is in percent, so it is multiplied by 100 to match the unit of the base
            // chance. It also counts where the base chance is 0.
            var value = WarpStageValue(server, currentStage) + (int)(Blessing.GetValue(hero, T.Master.BlessingKind.WarpRateUp) * 100);
            // The roll runs from 0 to 9999, so a value of 2000 wins one time in five and 10000 or
            // more wins each time.
            return value != 0 && Random.Shared.Next(10_000) < value;
        }

        /// The seconds below which a kill is fast enough to call the reaper.
        internal static double FastKillLimit(int stage, float extraTime, float spawnLimit)
        {
            var offset = 0f;
            // The first match wins because a set offset blocks the later ones, so the table must
            // stay sorted from the highest stage down. Stage 2700 takes -.4; stage 1000 itself
            // takes none.
            foreach (var (above, value) in s_offsets)
                if (stage > above && offset == 0) offset = value;
            // Extra time shortens the limit, and a negative extra time counts as 0. Stage 2700
            // with 1 second extra and a spawn limit of 5 gives -.4 - 1 + 5 = 3.6.
            return (double)offset - Math.Max(0, extraTime) + spawnLimit;
        }

        /// How much more the reaper withstands, the more of them were killed.
        internal static long DeathHpMulty(long damagePerSecond, long enemyHp, float spawnLimit, int killed) =>
            (long)System.Math.Ceiling((killed + 1) * (spawnLimit / (enemyHp / (double)damagePerSecond)) * 10);

        /// The first stage of the theme in which this share of the way lies.
        public static int RebirthStage(int stage, int percent) => stage * percent / 100 is var reached ? reached - (reached - 1) % 10 : 0;

        /// Where every stage begins.
        public static int StartArea(T.Ud.Relics relicsUd) => 1 + (int)Relic.GetValue(T.Relic.RelicType.DecreaseStage, DataBase.Instance!.RelicsValue, relicsUd);

        public static bool IsValidOrder(T.Ud.Map ud) => true;
    }

    public static partial class ReprintDungeon
    {
        /// <summary>
        /// Season 3, level 7 becomes 307. The level must stay below 100, or FromKey would give back
        /// another season.
        /// </summary>
        public static int MakeReprintKey(int season, int level) => season * 100 + level;
        public static void FromKey(int key, out int season, out int level) => (season, level) = (key / 100, key % 100);

        static bool IsSeason(int season) => season is >= 1 and <= C.ReprintDungeon.MaxSeason;

        /// <summary>
        /// The season number keeps the clear count in two digits from position 1, the first clear
        /// level in two from position 3, and the costume flag as 10000. An unknown season gives -1,
        /// which tells it apart from no clears.
        /// </summary>
        public static int GetClearCount(T.Ud.Reprint ud, int season) => IsSeason(season) ? Digits.Get(ud.GetReprintSeasonInfo(season), 1, 2) : -1;
        public static void SetClearCount(T.Ud.Reprint ud, int season, int count) => ud.SetReprintSeasonInfo(season, Digits.With(ud.GetReprintSeasonInfo(season), 1, 2, count));
        public static int GetFirstClearLevel(T.Ud.Reprint ud, int season) => IsSeason(season) ? Digits.Get(ud.GetReprintSeasonInfo(season), 3, 2) : -1;
        public static void SetFirstClearLevel(T.Ud.Reprint ud, int season, int level) => ud.SetReprintSeasonInfo(season, Digits.With(ud.GetReprintSeasonInfo(season), 3, 2, level));
        /// <summary>
        /// Below 10000 the costume is locked, and an unknown season counts as locked too.
        /// </summary>
        public static bool GetBuyCostumeLock(T.Ud.Reprint ud, int season) => !IsSeason(season) || ud.GetReprintSeasonInfo(season) < 10_000;
        /// <summary>
        /// The remainder drops the old flag before the new one is added, so unlocking twice is
        /// harmless: 523 becomes 10523 and stays 10523.
        /// </summary>
        public static void SetBuyCostumeLock(T.Ud.Reprint ud, int season, bool isLock) => ud.SetReprintSeasonInfo(season, ud.GetReprintSeasonInfo(season) % 10_000 + (isLock ? 0 : 10_000));

        public static bool GetRewardLevel(T.Ud.Reprint ud, int season, int level) => Digits.Bit(ud.GetReprintSeasonReward(season), level);
        public static void SetRewardLevel(T.Ud.Reprint ud, int season, int level, bool flag) => ud.SetReprintSeasonReward(season, Digits.WithBit(ud.GetReprintSeasonReward(season), level, flag));
        /// <summary>
        /// Loop rewards use the bits MaxStage places above the first rewards. The range check keeps
        /// a level from reading a bit of the other group.
        /// </summary>
        public static bool GetRewardLevelLoop(T.Ud.Reprint ud, int season, int level) => level is >= 1 and <= C.ReprintDungeon.MaxStage && GetRewardLevel(ud, season, level + C.ReprintDungeon.MaxStage);
        /// <summary>
        /// Does no range check, so the caller must pass a level from 1 to MaxStage.
        /// </summary>
        public static void SetRewardLevelLoop(T.Ud.Reprint ud, int season, int level, bool flag) => SetRewardLevel(ud, season, level + C.ReprintDungeon.MaxStage, flag);

        /// Level 0 is the season's costume.
        public static bool CanRewardLevel(T.Ud.Reprint ud, int season, int level) => level == 0
            ? GetClearCount(ud, season) >= C.ReprintDungeon.LockClear && GetBuyCostumeLock(ud, season)
            : GetFirstClearLevel(ud, season) >= level && !GetRewardLevel(ud, season, level);

        /// <summary>
        /// Just one item is counted; any other reads as int.MaxValue, and the setter ignores it.
        /// </summary>
        public static int GetReprintStoreBuyCount(T.Ud.Reprint ud, T.Server.Msg item) => item == T.Server.Msg.전설_장비_상자 ? Digits.Get(ud.ReprintShopInfo, 1) : int.MaxValue;

        public static void SetReprintStoreBuyCount(T.Ud.Reprint ud, T.Server.Msg item, int count)
        {
            // The count is stored in a single digit, so MaxLegendBoxBuyCount must not go above 9.
            if (item == T.Server.Msg.전설_장비_상자) ud.ReprintShopInfo = Digits.With(ud.ReprintShopInfo, 1, 1, Math.Min(count, C.ReprintDungeon.MaxLegendBoxBuyCount));
        }
    }
}
