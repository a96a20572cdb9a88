/*
 * Defines the pieces that ranking answers are made of: rows for stages, raids and mission points,
 * the puzzle list with the player's own place, and crew members. The rows pass a UserDetail on to
 * RankingDataCommon.
 */
using T.Guardian;

namespace T.Ranking;

public sealed class ClearStage : RankingDataCommon, IComparer<ClearStage>
{
    public ClearStage() { }
    public ClearStage(UserDetail detail) : base(detail) { }

    /// <summary>
    /// Ascending, so the lowest stage comes first, unlike the points comparers of the boards. Null
    /// arguments throw.
    /// </summary>
    public int Compare(ClearStage? x, ClearStage? y) => x!.HighestStage.CompareTo(y!.HighestStage);
}

public sealed class Raid : RankingDataCommon
{
    public Raid() : base(Kind.RankingPiece_Raid) { }
    public Raid(UserDetail detail) : base(detail) { }
}

public sealed class MissionPoint : RankingDataCommon, IComparer<MissionPoint>
{
    public MissionPoint() : base(Kind.RankingPiece_Mission) { }
    public MissionPoint(UserDetail detail) : base(detail) { }

    public int Compare(MissionPoint? x, MissionPoint? y) => x!.HighestStage.CompareTo(y!.HighestStage);
}

/// <summary>
/// Ranks and Me stay null until they are assigned.
/// </summary>
public sealed class PuzzleRanking() : IDqData(Kind.Ranking_Puzzle)
{
    public List<PuzzleRankingInfo>? Ranks;
    public MyRankingInfo? Me;
}

/// A guardian of the crew in a player's profile.
public sealed class CrewDetail() : IDqData(Kind.RankingPiece_UserDetail)
{
    public int UnitId, Level, RebirthLevel, WpLevel, DPS;
    public Grade Grade;
    public int EquipCostume;
}
