/*
 * Carries a ranking board from the server to the windows. Each of the three responses has the rows
 * of a board and the player's own places in Me, and the rows of all of them share one class. A row
 * is usually a flat copy of a UserDetail, with its points already computed.
 */
using T.Dq;
using T.Guardian;

namespace T.Ranking;

/// A row of a ranking board, as the windows show it.
public class RankingDataCommon : IDqData
{
    public string? UserId;
    public int Ranking;
    public Grade UnitGrade;
    public int UnitId, EquipCostume;
    public string? NickName;
    public int RebirthLevel, RebirthCount, HighestStage;
    public long Damage;
    public float ClearTime;
    /// <summary>
    /// Not filled by the constructor that takes a UserDetail, so it stays 0 there until someone
    /// sets it.
    /// </summary>
    public int Season;
    public Option.Country Country;
    public long RankPoint;

    public RankingDataCommon() : this(Kind.RankingPiece_ClearStage) { }
    public RankingDataCommon(Kind kind) : base(kind) { }

    /// <summary>
    /// The base class needs the Kind first, so it is chosen from the board here. Both raid boards,
    /// the servant raid and types without a case become raid rows.
    /// </summary>
    public RankingDataCommon(UserDetail detail) : base(detail.RankingType switch
    {
        RankingType.Stage => Kind.RankingPiece_ClearStage,
        RankingType.MissionPoint => Kind.RankingPiece_Mission,
        _ => Kind.RankingPiece_Raid,
    })
    {
        UserId = detail.UserId;
        NickName = detail.Nickname;
        Ranking = detail.Ranking;
        Country = detail.Country;
        // Computed once from the result and UpdateTime, so later changes to the detail do not
        // reach this row.
        RankPoint = detail.RankingPoint();
        UnitId = detail.MainUnitId;
        UnitGrade = detail.MainUnitGrade;
        EquipCostume = detail.MainEquipCostume;
        RebirthLevel = detail.MainRebirthLevel;
        RebirthCount = detail.RebirthCount;
        HighestStage = detail.HighestStage;
        Damage = detail.RaidDamage;
        ClearTime = detail.RaidClearTime;
    }
}

// Responses of the server when a board is opened.

public sealed class ClearStages() : IDqData(Kind.Ranking_ClearStage)
{
    public List<RankingDataCommon>? Ranks;
    public MyRankingInfo? Me;
}

public sealed class Raids() : IDqData(Kind.Ranking_Raid)
{
    public List<RankingDataCommon>? Ranks;
    public MyRankingInfo? Me;
}

public sealed class MissionPoints() : IDqData(Kind.Ranking_Mission)
{
    public List<RankingDataCommon>? Ranks;
    public MyRankingInfo? Me;
}
