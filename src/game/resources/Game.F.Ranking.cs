/*
 * Formats ranks and results for the ranking boards. GetRankInfoText picks a score, raid points or
 * a clear time, which GetClearTimeText formats.
 */
using T.Dq;
using T.Lang.UI;

namespace Dq.Game;

// Texts for the ranking boards.
public static partial class F
{
    const string OutofRank = "순위밖";

    /// <summary>
    /// The limit itself still counts: with a limit of 100, rank 100 is shown, but 0 and 101 are
    /// not.
    /// </summary>
    public static string GetRankText(int rank, RankingType rankType) =>
        rank >= 1 && rank <= C.Rank.MaxStoreRanks[(int)rankType] ? $"{rank}"
        : R.Lang.Current == T.Option.SupportLanguge.KR ? OutofRank
        : C.Ui.Hyphen;

    /// Returns the points, the stage, or the time in which the boss was beaten.
    public static string GetRankInfoText(long value, float clearTime, RankingType rankType)
    {
        // Only points get digit grouping; other units show plain digits.
        if (T.Ranking.Board.Of(rankType) is { Score: not null, Unit: var unit })
            return string.Format(R.Lang.Text(unit), value < 1 ? C.Ui.Hyphen : unit == Ranking.기록_점 ? $"{Text.Number(value)}" : $"{value}");
        var hitPoints = rankType == RankingType.ServantRaid ? DataBase.Common().ServantRaidBossHP : DataBase.Common().RaidBossHP;
        // Points are shown even with a time if value exceeds the boss's hit points; an equal value
        // shows the time.
        if (clearTime is 0 or C.Raid.DefaultClearTime || value > hitPoints)
            return string.Format(R.Lang.Text(Ranking.기록_점), value <= 0 ? C.Ui.Hyphen : $"{Text.Number(value)}");
        return string.Format(R.Lang.Text(Ranking.ClearTime), GetClearTimeText(clearTime));
    }

    /// Returns seconds and hundredths, rounded down.
    public static Text GetClearTimeText(float clearTime) =>
        Text.Verbatim("{0:00.00}").With(((int)clearTime * 100 + (int)(clearTime % 1 * 100)) / 100d);
}
