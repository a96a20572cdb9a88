using KZ.App;
using T.Achievement;

namespace Api;

partial class GPGSManager
{
    // These functions return the achievement for a number, or -1 or an empty id if there is none. Stages and guardians must match the
    // required number exactly. A level may be higher.

    public static int GetGPGSAchievementStageIndex(long stage) => Find(s_stages, goal => goal == stage);
    public static int GetGPGSAchievementPirelIndex(long level) => Find(s_levels, goal => goal <= level);
    public static int GetGPGSAchievementGuardianIndex(int count) => Find(s_guardians, goal => goal == count);
    public static string GetGPGSAchievementStageId(long stage) => GetId(StageIds, GetGPGSAchievementStageIndex(stage));
    public static string GetGPGSAchievementPirelId(long level) => GetId(PirelLevelIds, GetGPGSAchievementPirelIndex(level));
    public static string GetGPGSAchievementGuardianId(int count) => GetId(GuardianOpenIds, GetGPGSAchievementGuardianIndex(count));
    public static string GetGPGSLearderBoardId(AchievementType type) =>
        CanUserGooglePlayAchievementOrRanking() && type == AchievementType.스테이지_레벨_달성 ? "leaderboard_reach_stage" : "";

    static int Find(int[] goals, Predicate<int> isReached) =>
        CanUserGooglePlayAchievementOrRanking() ? Array.FindLastIndex(goals, isReached) : -1;
    static string GetId(string[] ids, int index) => index < 0 ? "" : ids[index];

    public static void SendAchievement(string achievemntId)
    {
        if (Act.IsUseService(KZ.App.K.UseService.GooglePlay) && Device.Account.SignedIn)
            Device.Achievements.Report(achievemntId, 100, static _ => { });
    }

    public static void SendLeaderBoard(long score, string leaderBoardId)
    {
        if (CanUserGooglePlayAchievementOrRanking() && Device.Account.SignedIn)
            Device.Achievements.ReportScore(leaderBoardId, score, static _ => { });
    }

    /// Reports the reached achievements that the platform does not have yet. Stages are only checked while the current one is a goal, and
    /// guardians while their number is.
    public static void CheckCompletedAchievement()
    {
        if (CanUserGooglePlayAchievementOrRanking()) Device.Achievements.Load(CompleteToMissingAchievement);
    }

    static void CompleteToMissingAchievement(IReadOnlyDictionary<string, bool> achievements)
    {
        if (!CanUserGooglePlayAchievementOrRanking() || achievements.Count == 0) return;
        var counts = UserData.AchievementsValue;
        string[] reached =
        [
            .. StageIds[..(GetGPGSAchievementStageIndex(counts.GetAchievementCount(AchievementType.스테이지_레벨_달성)) + 1)],
            .. PirelLevelIds[..(GetGPGSAchievementPirelIndex(counts.GetAchievementCount(AchievementType.마스터_최고_레벨_달성)) + 1)],
            .. GuardianOpenIds[..(GetGPGSAchievementGuardianIndex(Query.Guardian.OpenCount) + 1)],
        ];
        foreach (var id in reached)
            if (!achievements.GetValueOrDefault(id)) SendAchievement(id);
    }
}
