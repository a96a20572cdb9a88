/*
 * Turns storage, stage, kill and upgrade events into counts for missions, achievements and
 * challenges. The handlers are called from Listen, which first checks that Achievements exists, so
 * they use it without checking again. Single happenings are added with Count, while totals that
 * can be read from the save are written with Set or SetRecord. Challenges are counted here
 * directly and passed to ReportWhenDue, which tells the server when a goal is reached.
 */
using T.Achievement;
using T.Guardian;
using T.Map.Enemy;
using T.Map.Stage;
using T.Storage;

namespace S;

// Counts what happens in the game towards missions and achievements.
public sealed partial class Achievement
{
    /// Challenges to beat a number of reapers in one stage.
    static readonly ChallengeMissionType[] s_reaperChallenges = [
        ChallengeMissionType.한_스테이지_나자르_10회_처치,
        ChallengeMissionType.한_스테이지_나자르_25회_처치,
        ChallengeMissionType.한_스테이지_나자르_50회_처치,
    ];

    /// <summary>
    /// The caller lets only amounts of 1 or more through, so spending never lowers a count.
    /// </summary>
    void CountEarnings(E.UpdateStorageStatus e)
    {
        // ChangeKind is a plain number whose meaning depends on Kind. The two are matched
        // together, because the same number can stand for different reasons under gold and ruby.
        switch (e.Kind, e.ChangeKind)
        {
            case (UpdateStorageKind.ChangeGold, (int)ChangeGoldKind.DestoryEnemy):
                Count(AchievementType.골드_획득, e.ChangedAmount);
                break;
            case (UpdateStorageKind.ChangeGold, (int)ChangeGoldKind.ShootingStarReward):
            case (UpdateStorageKind.ChangeRuby, (int)ChangeRubyKind.RewardTinkerBellAds):
                // Counts the reward once, whatever its amount, and whether it was paid in gold or
                // rubies.
                Count(MissionType.엔젤피그_보상_획득, 1);
                Count(AchievementType.엔젤피그_보상_획득, 1);
                break;
        }
    }

    void HandleStageUpdate(E.UpdateStageStatus e)
    {
        if (e.RemakeStageKind == RemakeStageKind.Clear)
        {
            // Keeps the highest stage. With a count of 120, clearing stage 80 leaves 120, and
            // clearing stage 121 raises it.
            Set(AchievementType.스테이지_레벨_달성, Math.Max(Achievements!.GetAchievement(AchievementType.스테이지_레벨_달성).Count, e.CurrentStage));
            RefreshEventGoals(EventAchievementType.스테이지_50층_돌파, EventAchievementType.스테이지_100층_돌파,
                EventAchievementType.스테이지_250층_돌파, EventAchievementType.스테이지_500층_돌파);
            for (var i = 1; i < DataBase.Achievement.Transcendences; i++)
            {
                // One claimable and unclaimed entry is enough to light the icon, so the search
                // stops at the first.
                if (!CanReward(i) || Achievements.GetTranscendence(i).Complete) continue;
                SetNewIcon(true);
                break;
            }
        }
        foreach (var type in s_reaperChallenges)
        {
            // Finished challenges keep their count. Those already at 0 are skipped, as there is no
            // change to post.
            if (Achievements!.GetChallengeMission(type) is not { IsMaxStep: false, Count: > 0 } challenge) continue;
            // The count belongs to a single stage, so it starts again after a clear, a rebirth and
            // a warp.
            challenge.Count = 0;
            Api.Events.AddEvent(E.UpdateChallengeMission.GetFromPool(challenge));
        }
    }

    void CountKill(EnemyType enemy)
    {
        switch (enemy)
        {
            case EnemyType.Monster:
                Count(MissionType.일반_몬스터_처치, 1);
                Count(AchievementType.일반_몬스터_처치, 1);
                Count(ChallengeMissionType.일반_몬스터_처치);
                break;
            case EnemyType.MBossHigh or EnemyType.MBoss or EnemyType.GBoss or EnemyType.AGBoss:
                Count(AchievementType.보스_몬스터_처치, 1);
                Count(ChallengeMissionType.보스_몬스터_처치);
                // These two kinds count twice, as a boss and towards this achievement. GBoss and
                // AGBoss count only as bosses.
                if (enemy is EnemyType.MBossHigh or EnemyType.MBoss) Count(AchievementType.서번트_처치, 1);
                break;
            case EnemyType.Mimic:
                // The count and the icon change as usual, but no UpdateMission event is posted.
                Count(MissionType.미믹_처치, 1, postsEvent: false);
                break;
            case EnemyType.Death:
                foreach (var type in s_reaperChallenges)
                {
                    if (Achievements!.GetChallengeMission(type) is not { IsMaxStep: false } challenge) continue;
                    // One kill counts for all unfinished challenges of the list. The count must
                    // rise before the report is considered, or the kill that reaches the goal
                    // would not be reported.
                    challenge.Count++;
                    ReportWhenDue(challenge);
                }
                break;
        }
    }

    /// <summary>
    /// Keeps counting and posting after the last step. Only the report to the server ends there.
    /// </summary>
    void Count(ChallengeMissionType type)
    {
        var challenge = Achievements!.GetChallengeMission(type);
        challenge.Count++;
        Api.Events.AddEvent(E.UpdateChallengeMission.GetFromPool(challenge));
        if (!challenge.IsMaxStep) ReportWhenDue(challenge);
    }

    void HandleCashUpdate(E.UpdateCash e)
    {
        switch (e.Type)
        {
            case T.Cash.Type.Guardian_Init or T.Cash.Type.Guardian_RankUp or T.Cash.Type.Guardian_RandomRankUp:
                // The total is calculated anew from all ranks, so a repeated event cannot count an
                // awakening twice.
                Set(AchievementType.가디언_각성_횟수, CountAwakenings());
                break;
            case T.Cash.Type.Guardian_LevelUp or T.Cash.Type.Guardian_AllLevelUp:
                // The event does not tell how many levels were gained, so the number stored at the
                // request is used. It must be set before this event arrives.
                Count(MissionType.가디언_레벨업, _levelUpCount);
                CountEvent(EventAchievementType.가디언_레벨업_20회_달성, _levelUpCount);
                // A single upgrade can only raise the record of that guardian. After an upgrade of
                // all, the highest level among them is compared.
                SetRecord(AchievementType.가디언_최고_레벨_달성, e.Type == T.Cash.Type.Guardian_LevelUp
                    ? UserData.GuardiansValue.GetLevel(e.GuardianType) : Dq.Ask.Guardian.GetGuardianMaxLevel(UserData.GuardiansValue));
                break;
            case T.Cash.Type.Relic_Add or T.Cash.Type.Relic_MsgAdd:
                Set(AchievementType.성물_획득, Dq.Ask.Relic.HasCount(UserData.RelicsValue, false));
                RefreshEventGoals(EventAchievementType.성물_1개_이상_보유, EventAchievementType.성물_3개_이상_보유, EventAchievementType.성물_5개_이상_보유);
                break;
            case T.Cash.Type.Master_LevelUp:
                SetRecord(AchievementType.마스터_최고_레벨_달성, Api.Query.Master.MasterLevel);
                break;
        }
        if (e.Category == T.Cash.Category.Guardian) SetRecord(AchievementType.가디언_총합_레벨_달성, Api.Query.Guardian.GetTotalLevel());
        // Damage raised by a temporary skill is not a record.
        if (Api.Query.Master.GetMasterSkill(T.Master.SkillKind.TapDamageUp) is not { IsActive: true })
            SetRecord(AchievementType.마스터_TAP_최고_데미지, Api.Cash.Master.총_순수_데미지);
        // Like the other records below the switch, this is compared on any cash update, since many
        // kinds of upgrade can raise the damage.
        SetRecord(AchievementType.가디언_DPS_최고_데미지, Api.Cash.Guardians.모든_가디언의_순수_데미지);
    }

    /// Counts silver guardians once, and gold and higher ones twice.
    static int CountAwakenings()
    {
        var sum = 0;
        // Leaves out the two marker values at the ends. Guardians at Normal, one rank above and
        // four ranks above give 0 + 1 + 2 = 3, and ranks below Normal also give 0.
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
            sum += Math.Clamp((int)UserData.GuardiansValue.GetRank(type) - (int)Grade.Normal, 0, 2);
        return sum;
    }
}
