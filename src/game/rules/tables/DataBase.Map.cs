/*
 * Answers questions about stages, enemies and raids. Stages and enemies come from the map table,
 * but the raid limits, boss HP and tap counts come from the common table. Both are reached through
 * Tables, which throws until DataBase.Init has run.
 */
using T.Map;
using T.Server;

partial class DataBase
{
    public static partial class Map
    {
        static T.Db.Map.Map Table => Tables.MapValue;

        public static T.Db.Map.Stage Stage(int stageIndex) => Table.Stages.StageList[stageIndex];
        public static T.Db.Map.Enemy? Enemy(int enemyId) => Table.Enemies.Search(enemyId);
        public static T.Db.Map.Enemies Enemies() => Table.Enemies;

        public static partial class Raid
        {
            public static float LimitTime => Common().RaidLimitTime;
            public static float ServantRaidLimitTime => Common().ServantRaidLimitTime;

            /// Returns the HP of the raid's champion.
            public static long BossHp(RaidType raidType) =>
                raidType == RaidType.SeasonRaid ? Common().RaidBossHP : Common().ServantRaidBossHP;

            /// Returns the number of entries or taps that a reward needs.
            public static long MissionCount(RaidRewardType type, RaidType raidType)
            {
                // A daily reward needs a single entry, so neither the raid type nor the common
                // table matters here.
                if (type == RaidRewardType.Daily) return 1;
                return raidType == RaidType.SeasonRaid ? Common().RaidTapCount : Common().ServantRaidTapCount;
            }
        }
    }
}
