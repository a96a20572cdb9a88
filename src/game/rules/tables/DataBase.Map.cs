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

    public static class Achievement
    {
        static T.Db.Achievement.Achs Table => Tables.AchievementsValue;

        public static T.Db.Achievement.Challenge ChallengeData(T.Achievement.ChallengeMissionType type) => Table.Challenges[(int)type];
        public static T.Db.Achievement.Achievement AchievementData(T.Achievement.AchievementType type) => Table.Achievements[(int)type];
        public static T.Db.Achievement.Mission MissionData(T.Achievement.MissionType type) => Table.Missions[(int)type];
        public static T.Db.Achievement.Transcendence TranscendenceData(int index) => Table.Transcendences[index];
    }

    public static class Relic
    {
        static T.Db.Relic.Relics Table => Tables.RelicsValue;

        public static T.Db.Relic.Relic GetRelic(T.Relic.RelicType type) => Table.RelicInfo[(int)type];
        public static int SummonPrice(int openCount) => Table.Prices[openCount];
        public static int ResetPrice(int openCount) => Table.Rubys[openCount];
        public static int GetRetireReward(T.Relic.RelicType type, int Level) => GetRelic(type).Prices.Take(Level + 1).Sum();
    }

    public static class Story
    {
        public static T.Db.Story.MainPart GetMainPart() => Tables.StoryValue.MainStory;
        public static T.Db.Story.SubPart GetSubPart() => Tables.StoryValue.SubStory;
    }

    public static class Puzzle
    {
        static T.Db.Puzzle.Datas Table => Tables.PuzzleValue;

        public static T.Db.Puzzle.Thumbnail? GetThumbnail(T.Puzzle.ThumbnailType thumb, int index) => Array.Find(Table.Thumbnails, t => t.Type == thumb && t.ThumbNailIndex == index);
        public static T.Db.Puzzle.Frame? GetFrame(T.Puzzle.FrameType frame, int index) => Array.Find(Table.Frames, f => f.Type == frame && f.FrameIndex == index);
        public static T.Db.Puzzle.Achievement? GetAchievement(T.Puzzle.AchievementType achieve) => Array.Find(Table.Achievements, a => a.AchievementType == achieve);
    }
}
