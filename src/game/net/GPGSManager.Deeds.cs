using KZ.App;
using T.Achievement;

namespace Api;

// The platform keeps a list of great deeds, for players who have signed in there.
public sealed partial class GPGSManager
{
    /// What must be reached for each: a stage, a level of the hero, so many guardians.
    static readonly int[] s_stages = [300, 600, 900, 1200, 1500, 1800, 2100, 2400, 2700, 3000], s_levels = [100, 200, 400, 600, 800, 1000, 1250, 1500, 1750, 2000], s_guardians = [1, 5, 10, 20, 30];

    static readonly string[] StageIds = Ids("stage", s_stages), PirelLevelIds = Ids("tap", s_levels), GuardianOpenIds = Ids("guardian", s_guardians);

    static string[] Ids(string deed, int[] counts) => Array.ConvertAll(counts, count => $"achievement_{deed}_{count}");

    public static bool IsPlayServicesAvailable() => Device.Achievements.Available;
    public static bool CanUserGooglePlayAchievementOrRanking() => Act.IsUseService(KZ.App.K.UseService.GooglePlay) && C.PurchaseStore == T.Server.PurchaseStore.GooglePlay && IsPlayServicesAvailable();

    // Which of its kind a count has just reached: -1 or an empty name for none. Only levels may have been passed by.

    public static int GetGPGSAchievementStageIndex(long stage) => Find(s_stages, needed => needed == stage);
    public static int GetGPGSAchievementPirelIndex(long level) => Find(s_levels, needed => needed <= level);
    public static int GetGPGSAchievementGuardianIndex(int count) => Find(s_guardians, needed => needed == count);
    public static string GetGPGSAchievementStageId(long stage) => Name(StageIds, GetGPGSAchievementStageIndex(stage));
    public static string GetGPGSAchievementPirelId(long level) => Name(PirelLevelIds, GetGPGSAchievementPirelIndex(level));
    public static string GetGPGSAchievementGuardianId(int count) => Name(GuardianOpenIds, GetGPGSAchievementGuardianIndex(count));
    public static string GetGPGSLearderBoardId(AchievementType type) => CanUserGooglePlayAchievementOrRanking() && type == AchievementType.스테이지_레벨_달성 ? "leaderboard_reach_stage" : "";

    static int Find(int[] counts, Predicate<int> reaches) => CanUserGooglePlayAchievementOrRanking() ? Array.FindLastIndex(counts, reaches) : -1;
    static string Name(string[] ids, int place) => place < 0 ? "" : ids[place];

    /// Whoever begins to play is signed in there without being asked.
    protected override void Listen(T.GameObjectEvents events) => events.Registe((E.ReadyToPlay _) => GPGSauthenticate());

    public static void GPGSauthenticate()
    {
        if (CanUserGooglePlayAchievementOrRanking() && !Device.Account.SignedIn) Device.Account.SignIn(static done => Dev.LogFormat("The platform knows the player: {0}", done));
    }

    public static void SendAchievement(string achievemntId)
    {
        if (Act.IsUseService(KZ.App.K.UseService.GooglePlay) && Device.Account.SignedIn) Device.Achievements.Report(achievemntId, 100, static _ => { });
    }

    public static void SendLeaderBoard(long score, string leaderBoardId)
    {
        if (CanUserGooglePlayAchievementOrRanking() && Device.Account.SignedIn) Device.Achievements.ReportScore(leaderBoardId, score, static _ => { });
    }

    /// What was reached while the platform could not hear of it is reported now.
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
