using T.Ranking;

namespace ForemostUI;

/// Sorts the player's own results by season, the newest first or last. Null comes last.
public sealed class RankingDataCommonComparer : IComparer<RankingDataCommon?>
{
    bool _newestFirst = true;

    public void SetConfig(bool asc) => _newestFirst = asc;

    public int Compare(RankingDataCommon? x, RankingDataCommon? y)
    {
        if (x is null || y is null) return (x is null).CompareTo(y is null);
        return _newestFirst ? y.Season.CompareTo(x.Season) : x.Season.CompareTo(y.Season);
    }
}
