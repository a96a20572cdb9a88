namespace Dq;

public static partial class Ask
{
    public static partial class Map
    {
        const int LastWarpStage = 5975;

        /// Seconds that are added to the time limit for fast kills, for stages above these.
        static readonly (int Above, float Offset)[] s_offsets = [(3000, -.5f), (2500, -.4f), (2000, -.3f), (1500, -.2f), (1000, -.1f)];

        public static bool IsThemeEndStage(int stage) => stage % C.Map.StageOneTheme == 0;
        public static bool IsCriticalPoint(int stage) => stage is >= 2991 and <= 3000 or >= 5991 and <= 6000;
        public static bool IsBossArea(int area) => area >= C.Map.BossAreaFlag;

        public static T.Db.Map.Stage GetStageDb(T.Db.Map.Map table, int stage) => table.Stages.StageList[stage];
        public static T.Db.Map.Region GetRegionDb(T.Db.Map.Stage row, int area) => row.Get(Casting.AreaToRegion(area));

        /// Returns the chance of a warp, in hundredths of a percent. It is 0 from the highest cleared stage on.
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
            return value != 0 && RandomNumbers.Source.Next(10_000) < value;
        }

        /// Returns the time below which a kill counts for the reaper, in seconds.
        internal static double FastKillLimit(int stage, float extraTime, float spawnLimit)
        {
            var offset = 0f;
            foreach (var (above, value) in s_offsets)
                if (stage > above && offset == 0) offset = value;
            return (double)offset - Math.Max(0, extraTime) + spawnLimit;
        }

        /// Returns the factor for the reaper's HP, which rises with each killed reaper.
        internal static long DeathHpMulty(long damagePerSecond, long enemyHp, float spawnLimit, int killed) =>
            (long)System.Math.Ceiling((killed + 1) * (spawnLimit / (enemyHp / (double)damagePerSecond)) * 10);

        /// Returns the first stage of the land at this percentage of the given stage.
        public static int RebirthStage(int stage, int percent) => stage * percent / 100 is var reached ? reached - (reached - 1) % 10 : 0;

        /// Returns the area in which every stage begins.
        public static int StartArea(T.Ud.Relics relicsUd) =>
            1 + (int)Relic.GetValue(T.Relic.RelicType.DecreaseStage, DataBase.Instance!.RelicsValue, relicsUd);
    }
}
