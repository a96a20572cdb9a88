using T.Ranking;

namespace T.Map;

/// The current season of the raids.
public sealed class RaidInfo
{
    public RaidSeasonType RaidSeasonType;
    public DateTime LimitTime;
    public int RaidNoticeNumber = -1;

    /// The number of the season, or 0 before the first.
    public int SeasonInt => RaidSeasonType switch
    {
        > RaidSeasonType.Min_Regular and < RaidSeasonType.End_Regular => RaidSeasonType - RaidSeasonType.Min_Regular,
        > RaidSeasonType.Min_Free and < RaidSeasonType.End_Free => RaidSeasonType - RaidSeasonType.Min_Free,
        _ => 0,
    };

    public RegularType RegularType =>
        RaidSeasonType is > RaidSeasonType.Min_Regular and < RaidSeasonType.End_Regular ? RegularType.Regular : RegularType.Free;
}
