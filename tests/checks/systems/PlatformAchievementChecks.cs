/*
 * Checks how progress in the game is turned into platform achievements and when these are
 * reported. Two checks only look up an index or an id, while the last one sets progress, runs the
 * completion check before and after signing in, and reads what the fake service has recorded. The
 * service and the account are static, so the constructor replaces both and Dispose puts fresh ones
 * back.
 */
using Engine.Services;
using T.Achievement;
using Xunit;

namespace Checks;

/// The achievements that the game reports to the platform.
public sealed class PlatformAchievementChecks : ManagerTest
{
    /// <summary>
    /// Answers Load immediately with a fixed table and only records reports. A report does not
    /// change Known.
    /// </summary>
    sealed class FakeAchievements : Achievements
    {
        internal readonly Dictionary<string, bool> Known = new() { ["achievement_tap_100"] = true, ["achievement_tap_200"] = false };
        internal readonly List<string> Reported = [];

        public override bool Available => true;
        public override void Load(Action<IReadOnlyDictionary<string, bool>> done) => done(Known);
        public override void Report(string achievement, double percent, Action<bool> done) => Reported.Add(achievement);
    }

    readonly FakeAchievements _achievements = new();

    public PlatformAchievementChecks() => (Device.Achievements, Device.Account) = (_achievements, new());

    public override void Dispose()
    {
        Device.Achievements = new();
        Device.Account = new();
        base.Dispose();
    }

    [Theory]
    [InlineData(99, -1), InlineData(100, 0), InlineData(1250, 6), InlineData(5000, 9)]
    public void A_hero_level_gives_the_index_of_the_last_reached_achievement(int level, int index) =>
        Assert.Equal(index, Api.GPGSManager.GetGPGSAchievementPirelIndex(level));

    [Theory]
    [InlineData(300, "achievement_stage_300"), InlineData(301, "")]
    public void Only_the_exact_stage_has_an_achievement(int stage, string id) =>
        Assert.Equal(id, Api.GPGSManager.GetGPGSAchievementStageId(stage));

    [Fact]
    public void Missing_achievements_are_reported_after_signing_in()
    {
        UserData.AchievementsValue.SetAchievementCount(AchievementType.마스터_최고_레벨_달성, 450);
        UserData.AchievementsValue.SetAchievementCount(AchievementType.스테이지_레벨_달성, 301);
        for (var g = 1; g <= 40; g++) UserData.GuardiansValue.SetIsOpen(g, g <= 5);
        Api.GPGSManager.CheckCompletedAchievement();
        // Nothing may be reported before the player has signed in.
        Assert.Empty(_achievements.Reported);

        Device.Account.SignIn(static _ => { });
        Headless.Run();
        Api.GPGSManager.CheckCompletedAchievement();
        // Level 450 reaches 100, 200 and 400. The first is already marked as reached in Known, the
        // second is marked as open and the third is missing there, so the last two are reported.
        // Stage 301 has no achievement of its own.
        Assert.Equal(
            ["achievement_tap_200", "achievement_tap_400", "achievement_guardian_1", "achievement_guardian_5"], _achievements.Reported);
    }
}
