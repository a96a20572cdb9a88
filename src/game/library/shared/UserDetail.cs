/*
 * Stamps new profiles and puzzle entries with the current UTC time, and counts opened relics.
 */
using Dq;

namespace T.Ranking;

partial class UserDetail
{
    partial void Begin() => UpdateTime = UtcClock.Now;

    public bool IsRelicOpen(Relic.RelicType type) => GetRelicLevel(type) > 0;

    public int RelicOpenCount()
    {
        var count = 0;
        // Relic numbers start at 1; level 0 means closed.
        for (var i = 1; i <= 42; i++) count += GetRelicLevel(i) > 0 ? 1 : 0;
        return count;
    }
}

partial class PuzzleRankingInfo
{
    partial void Begin() => UpdateTime = UtcClock.Now;
}
