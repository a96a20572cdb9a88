/*
 * Gives uniform access to goals whose progress lies in several records of the save. Achs creates
 * one object per type and returns it by its enum value. The goal objects hold no progress
 * themselves: their properties read and write the save at each access, and their setters limit
 * counts to the highest goal. Some counts are derived from relics, ads, rebirths or stages instead
 * of a stored counter.
 */
using T.Achievement;
using T.Ud;
using Event = Dq.Ask.GameEvent;
using Rules = Dq.Ask.Achievement;

namespace Gd.Achievement;

/// A goal with one or more steps. The progress is stored in the save.
public abstract class Goal
{
    protected static Achievements Ud => UserData.AchievementsValue;
    protected static T.Ud.Server Server => UserData.ServerValue;
}

/// A goal with several steps, each with its own reward.
public abstract partial class SteppedGoal : Goal
{
    public abstract int Step { get; set; }
    /// <summary>
    /// The last valid step and not the number of steps, at least where it is computed from a list:
    /// five entries give 4.
    /// </summary>
    public abstract int MaxStep { get; }
    /// <summary>
    /// Uses &gt;= because a step can be derived, such as the number of servants, and is not limited
    /// to MaxStep.
    /// </summary>
    public bool IsMaxStep => Step >= MaxStep;
}

/// A daily mission.
public sealed class Mission(MissionType type) : Goal
{
    public MissionType Type => type;
    public readonly T.Db.Achievement.Mission Db = DataBase.Achievement.MissionData(type);

    public long Count
    {
        // The mission for completing the others counts how many of missions 1 to 5 are done, so it
        // ranges from 0 to 5. Its value changes through their Complete flags and not through a
        // counter.
        get => type switch
        {
            MissionType.일일_미션_완료 => Enumerable.Range(1, 5).Count(static other => Ud.GetMissionComplete(other)),
            MissionType.엔젤피그_보상_획득 => Dq.Ask.User.GetTinkerBellAdsCount(Server),
            _ => Ud.GetMissionCount(type),
        };
        // Limited only upwards. With a goal of 10, setting 12 stores 10.
        set => Ud.SetMissionCount(type, Math.Min(value, Db.Value));
    }

    public bool Complete { get => Ud.GetMissionComplete(type); set => Ud.SetMissionComplete(type, value); }
}

public sealed partial class Achievement(AchievementType type) : SteppedGoal
{
    public AchievementType Type => type;
    public readonly T.Db.Achievement.Achievement Db = DataBase.Achievement.AchievementData(type);

    /// Each step of 서번트_처치 gives a servant, so its step is the number of servants.
    public override int Step
    {
        get => type == AchievementType.서번트_처치 ? Dq.Ask.Servant.HaveCount(UserData.GuardiansValue) : Ud.GetAchievementStep(type);
        set => Ud.SetAchievementStep(type, value);
    }

    public long Count
    {
        // Relics and rebirths are counted from their own records, so they change without a call to
        // the setter.
        get => type switch
        {
            AchievementType.성물_획득 => Dq.Ask.Relic.HasCount(UserData.RelicsValue, false),
            AchievementType.마스터_환생_횟수 => Server.RebirthCount,
            _ => Ud.GetAchievementCount(type),
        };
        // The limit is the goal of the last step and not of the current one, so the count can run
        // on across steps. With goals of 10, 50 and 100, setting 130 stores 100.
        set => Ud.SetAchievementCount(type, Math.Min(value, Db.Value[MaxStep]));
    }

    public override int MaxStep => Db.Value.Count - 1;
}

/// A goal of the anniversary event. Each goal opens on a certain day of the event. In one edition, the player must also have bought a
/// number of packages.
public sealed class EventAchievement(EventAchievementType type) : SteppedGoal
{
    public EventAchievementType Type => type;
    /// <summary>
    /// Starts from the constants but can be replaced. The limit in Count and MaxStep both follow
    /// the array set here, so it must not be empty.
    /// </summary>
    public int[] Goals { get; set; } = C.AniversityEvent.Value[(int)type];
    public int[] Rewards { get; set; } = C.AniversityEvent.Reward[(int)type];
    public T.Server.Msg RewardType { get; set; } = C.AniversityEvent.MsgType[(int)type];

    /// <summary>
    /// The day is inclusive: a goal with day index 3 opens when the event counter reaches 3. The
    /// package condition applies to one publisher only, and for others the day alone decides.
    /// </summary>
    public bool HasBegun => Event.GetEventCount(Server, Event.EventType.이벤트_일수) >= Rules.GetEventAchievementDayIndex(type)
        && (KZ.App.Act.Publisher != KZ.App.K.Publisher.QuorvulGames
            || Event.GetEventCount(Server, Event.EventType.패키지_구매제한) >= Rules.GetEventAchievementLimit(type));

    public long Count
    {
        // A goal that has not begun reports 0, whatever is stored. The three relic goals share one
        // count and differ only in their targets.
        get => !HasBegun ? 0 : type switch
        {
            EventAchievementType.성물_1개_이상_보유 or EventAchievementType.성물_3개_이상_보유 or EventAchievementType.성물_5개_이상_보유 =>
                Dq.Ask.Relic.HasCount(UserData.RelicsValue, false),
            _ => Rules.GetEventAchievementCount(Ud, type, Server.HighestClearStage),
        };
        set
        {
            // Writes before the goal begins are dropped and not kept for later. Afterwards the
            // last entry of Goals is the upper limit.
            if (HasBegun) Rules.SetEventAchievementCount(Server, Ud, type, Math.Min(value, Goals[^1]));
        }
    }

    public override int Step
    {
        get => Rules.GetEventAchievementStep(Ud, type);
        set => Rules.SetEventAchievementStep(Server, Ud, type, value);
    }

    public override int MaxStep => Goals.Length - 1;
    /// <summary>
    /// Goes through the getter and setter of Count, so the start condition and the limit apply here
    /// too.
    /// </summary>
    public void AddCount(long count) => Count += count;
}

public sealed partial class ChallengeMission(ChallengeMissionType type) : SteppedGoal
{
    public ChallengeMissionType Type => type;
    public readonly T.Db.Achievement.Challenge Db = DataBase.Achievement.ChallengeData(type);

    public override int Step { get => Ud.GetChallengeMissionStep(type); set => Ud.SetChallengeMissionStep(type, value); }
    /// <summary>
    /// Db.Value is a single number here and not a list, so the same limit holds at each step.
    /// </summary>
    public int Count { get => Ud.GetChallengeMissionCount(type); set => Ud.SetChallengeMissionCount(type, Math.Min(value, Db.Value)); }
    public override int MaxStep => Db.MaxStep;
}

/// A goal for the number of cleared stages.
public sealed class Transcendence(int type) : Goal
{
    public int Type => type;
    public readonly T.Db.Achievement.Transcendence Db = DataBase.Achievement.TranscendenceData(type);

    /// <summary>
    /// The current stage is not cleared yet, so it is left out: at stage 1 the count is 0, at stage
    /// 101 it is 100.
    /// </summary>
    public long Count => UserData.MapValue.CurrentStage - 1;
    public bool Complete => Dq.Ask.User.GetTranscendenceComplete(Server, type);
}

/// All goals, indexed by type.
public sealed class Achs
{
    /// <summary>
    /// End serves as the number of types. This works only while the enum values run from 0 without
    /// gaps and End stays last.
    /// </summary>
    readonly Mission[] _missions = Make((int)MissionType.End, static i => new Mission((MissionType)i));
    readonly Achievement[] _achs = Make((int)AchievementType.End, static i => new Achievement((AchievementType)i));
    readonly EventAchievement[] _eventAchs = Make((int)EventAchievementType.End, static i => new EventAchievement((EventAchievementType)i));
    readonly ChallengeMission[] _challengeMissions =
        Make((int)ChallengeMissionType.End, static i => new ChallengeMission((ChallengeMissionType)i));
    /// <summary>
    /// Has no enum, so the number is fixed. Valid indexes are 0 to 45, and others throw in
    /// GetTranscendence.
    /// </summary>
    readonly Transcendence[] _trans = Make(46, static i => new Transcendence(i));

    /// <summary>
    /// Builds the whole array at once, in index order. Most of these goals read their DataBase
    /// entry on creation, so the tables must be loaded before Achs is constructed.
    /// </summary>
    static TGoal[] Make<TGoal>(int count, Func<int, TGoal> make) => [.. Enumerable.Range(0, count).Select(make)];

    /// <summary>
    /// The enum value is the array index, so passing End throws. The same holds for the three enum
    /// lookups below.
    /// </summary>
    public Mission GetMission(MissionType type) => _missions[(int)type];
    public Achievement GetAchievement(AchievementType type) => _achs[(int)type];
    public EventAchievement GetEventAchievement(EventAchievementType type) => _eventAchs[(int)type];
    public ChallengeMission GetChallengeMission(ChallengeMissionType type) => _challengeMissions[(int)type];
    public Transcendence GetTranscendence(int index) => _trans[index];
}
