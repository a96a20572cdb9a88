/*
 * Feeds single events to the running managers and checks which goal counts move. Counts takes a
 * snapshot under short keys, and GetChanges takes one before and one after the event and joins the
 * differences into a string. The tests compare this string as a whole, so an expected text must
 * list missions first, then achievements, then challenges, in rising order.
 */
using T.Map.Enemy;
using T.Storage;
using Xunit;

namespace Checks;

/// Tests which events count towards missions, achievements and challenges. "M2+1 A1+1" means that the counts of mission 2 and achievement 1
/// have increased by 1. C stands for challenges.
public class AchievementCountChecks : ManagerTest
{
    static Dictionary<string, long> Counts()
    {
        var goals = S.Achievement.Instance.Achievements!;
        Dictionary<string, long> counts = [];
        for (var i = 1; i < (int)T.Achievement.MissionType.End; i++) counts[$"M{i}"] = goals.GetMission((T.Achievement.MissionType)i).Count;
        for (var i = 1; i < (int)T.Achievement.AchievementType.End; i++)
            counts[$"A{i}"] = goals.GetAchievement((T.Achievement.AchievementType)i).Count;
        // Only challenges 2 to 6 are in the snapshot, so a change in another one would not show up
        // in any expected text.
        for (var i = 2; i <= 6; i++) counts[$"C{i}"] = goals.GetChallengeMission((T.Achievement.ChallengeMissionType)i).Count;
        return counts;
    }

    /// <summary>
    /// The difference keeps its sign: a count that falls from 1 to 0 gives "C2+-1". An event that
    /// changes nothing gives an empty string.
    /// </summary>
    static string GetChanges(E.Event e)
    {
        var before = Counts();
        Post(e);
        var changed = Counts().Where(count => count.Value != before[count.Key]);
        return string.Join(' ', changed.Select(count => $"{count.Key}+{count.Value - before[count.Key]}"));
    }

    [Theory]
    [InlineData(EnemyType.Monster, "M2+1 A1+1 C5+1")]
    [InlineData(EnemyType.GBoss, "A2+1 C6+1")]
    [InlineData(EnemyType.MBoss, "A2+1 A21+1 C6+1")]
    [InlineData(EnemyType.Mimic, "M3+1")]
    [InlineData(EnemyType.Death, "C2+1 C3+1 C4+1")]
    [InlineData(EnemyType.SeasonChampion, "")]
    public void A_kill_counts_towards_missions_achievements_and_challenges(EnemyType enemy, string expected) =>
        Assert.Equal(expected, GetChanges(E.EnemyDead.GetFromPool(1, enemy, default)));

    /// Reapers are counted within one stage. A raid does not change the stage.
    [Theory]
    [InlineData(T.Map.Stage.RemakeStageKind.Rebirth, "C2+-1 C3+-1 C4+-1"), InlineData(T.Map.Stage.RemakeStageKind.AcceptRaid, "")]
    public void Only_a_new_stage_resets_the_count_of_reapers(T.Map.Stage.RemakeStageKind kind, string expected)
    {
        // This first kill raises the reaper counts to 1, so that there is something to reset. Its
        // result is dropped, because the next call takes its own snapshot.
        GetChanges(E.EnemyDead.GetFromPool(1, EnemyType.Death, default));
        Assert.Equal(expected, GetChanges(E.UpdateStageStatus.GetFromPool(kind, 1, 1, true)));
    }

    /// <summary>
    /// The rows show two ways of counting: A15 grows by the amount of gold, while A14 grows by one
    /// per reward, whatever the amount.
    /// </summary>
    [Theory]
    [InlineData(UpdateStorageKind.ChangeGold, (int)ChangeGoldKind.DestoryEnemy, 70, "A15+70")]
    [InlineData(UpdateStorageKind.ChangeGold, (int)ChangeGoldKind.DestoryEnemy, -70, "")]
    [InlineData(UpdateStorageKind.ChangeGold, (int)ChangeGoldKind.ShootingStarReward, 70, "A14+1")]
    [InlineData(UpdateStorageKind.ChangeRuby, (int)ChangeRubyKind.RewardTinkerBellAds, 5, "A14+1")]
    [InlineData(UpdateStorageKind.ChangeRuby, (int)ChangeRubyKind.RewardMission, 5, "")]
    public void Earnings_count_depending_on_their_source(UpdateStorageKind kind, int reason, long amount, string expected) =>
        Assert.Equal(expected, GetChanges(E.UpdateStorageStatus.GetFromPool(kind, reason, amount, StoreItemType.None)));
}
