namespace Dq;

public static partial class Ask
{
    public static partial class Map
    {
        const int LastWarpStage = 5975;

        /// Above these stages a kill must be faster to count as fast, in seconds.
        static readonly (int Above, float Offset)[] s_offsets = [(3000, -.5f), (2500, -.4f), (2000, -.3f), (1500, -.2f), (1000, -.1f)];

        public static bool IsThemeEndStage(int stage) => stage % C.Map.StageOneTheme == 0;
        public static bool IsCriticalPoint(int stage) => stage is >= 2991 and <= 3000 or >= 5991 and <= 6000;
        public static bool IsBossArea(int area) => area >= C.Map.BossAreaFlag;

        public static T.Db.Map.Stage GetStageDb(T.Db.Map.Map table, int stage) => table.Stages.StageList[stage];
        public static T.Db.Map.Region GetRegionDb(T.Db.Map.Stage row, int area) => row.Get(Casting.AreaToRegion(area));

        /// The chance to leap ahead, in hundredths of a percent: only below the highest stage that was cleared.
        public static int WarpStageValue(T.Ud.Server server, int currentStage)
        {
            var highest = Math.Min(server.HighestClearStage, 2000);
            if (highest < 100) return 0;
            var value = highest / 100 * 100;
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
            if (currentStage > LastWarpStage || currentStage is >= 2976 and <= 3000) return false;
            var value = WarpStageValue(server, currentStage) + (int)(Blessing.GetValue(hero, T.Master.BlessingKind.WarpRateUp) * 100);
            return value != 0 && Luck.Source.Next(10_000) < value;
        }

        /// The seconds below which a kill is fast enough to call the reaper.
        internal static double FastKillLimit(int stage, float extraTime, float spawnLimit)
        {
            var offset = 0f;
            foreach (var (above, value) in s_offsets)
                if (stage > above && offset == 0) offset = value;
            return (double)offset - Math.Max(0, extraTime) + spawnLimit;
        }

        /// How much more the reaper withstands, the more of them were killed.
        internal static long DeathHpMulty(long damagePerSecond, long enemyHp, float spawnLimit, int killed) =>
            (long)System.Math.Ceiling((killed + 1) * (spawnLimit / (enemyHp / (double)damagePerSecond)) * 10);

        /// The first stage of the theme in which this share of the way lies.
        public static int RebirthStage(int stage, int percent) => stage * percent / 100 is var reached ? reached - (reached - 1) % 10 : 0;

        /// Where every stage begins.
        public static int StartArea(T.Ud.Relics relicsUd) =>
            1 + (int)Relic.GetValue(T.Relic.RelicType.DecreaseStage, DataBase.Instance!.RelicsValue, relicsUd);
    }
}
