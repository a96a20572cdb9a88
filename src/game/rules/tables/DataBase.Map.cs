using T.Map;
using T.Server;

partial class DataBase
{
    public static class Map
    {
        static T.Db.Map.Map Table => Tables.MapValue;

        public static T.Db.Map.Stage Stage(int stageIndex) => Table.Stages.StageList[stageIndex];
        public static int MaxStage() => Table.Stages.StageList.Count;
        public static T.Db.Map.Enemy? Enemy(int enemyId) => Table.Enemies.Search(enemyId);
        public static T.Db.Map.Enemies Enemies() => Table.Enemies;
        public static int[] MimicAppearprobabilityList(int index) => Table.MimicAppearprobabilityList[index];

        public static class Raid
        {
            public static float LimitTime => Common().RaidLimitTime;
            public static float ServantRaidLimitTime => Common().ServantRaidLimitTime;

            public static T.Db.Map.RaidBoss GetRaidBoss(int seasonNumber) => Table.Raid.RaidBosses.BossList[seasonNumber];
            public static T.Db.Map.RaidBoss? GetRaidBoss(T.Champion.Type type) => Table.Raid.RaidBosses.BossList.Find(b => b.cType == (int)type);

            /// How often one must enter, or tap, for a reward.
            public static long MissionCount(RaidRewardType type, RaidType raidType) =>
                type == RaidRewardType.Daily ? 1 : raidType == RaidType.SeasonRaid ? Common().RaidTapCount : Common().ServantRaidTapCount;
        }
    }
}
