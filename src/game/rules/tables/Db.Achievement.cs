/*
 * Holds the achievement table, whose rows pair values with reward amounts. DataBase.Achievement
 * takes missions, achievements and challenges by the number of their type, and transcendences by
 * plain position. It does not search, so each row must stand at the index that its type names.
 */
using T.Achievement;

namespace T.Db.Achievement;

public sealed class Achs() : Row(Kind.Db_Achievement)
{
    public List<Transcendence> Transcendences;
    public List<Mission> Missions;
    public List<Achievement> Achievements;
    public List<Challenge> Challenges;
}

public sealed class Transcendence() : KeyedRow(Kind.DbPiece_Achievement)
{
    public int Type;
    public long Value;
    public int RewardAmount;

    /// <summary>
    /// Used by KeyedRow to compare and sort. Two rows with the same Type count as equal there,
    /// whatever their values are.
    /// </summary>
    protected internal override int Key => Type;
}

public sealed class Mission() : KeyedRow(Kind.DbPiece_Achievement)
{
    public MissionType Type;
    public long Value;
    public int RewardAmount;

    protected internal override int Key => (int)Type;
}

/// An achievement in several steps. The lists have the goal and the reward of each.
public sealed class Achievement() : KeyedRow(Kind.DbPiece_Achievement)
{
    public AchievementType Type;
    public List<long> Value;
    public List<int> RewardAmount;

    protected internal override int Key => (int)Type;
}

public sealed class Challenge() : KeyedRow(Kind.DbPiece_Achievement)
{
    public ChallengeMissionType Type;
    public ChallengRewardType RewardType;
    public int Value, MaxStep, RewardAmount, MissionPoint;

    protected internal override int Key => (int)Type;
}
