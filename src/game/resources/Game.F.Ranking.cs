using T.Dq;
using T.Lang.UI;
using T.SubId;

namespace Dq.Game;

// Texts for the ranking boards and relics.
public static partial class F
{
    const string OutofRank = "순위밖";

    /// Returns a row for Say(LangRelic.Explain, GetRelicRow(...)), whose text changes with the language.
    public static int GetRelicRow(LangRelic value, T.Relic.RelicType relicType)
    {
        // In one edition, this relic has another effect and therefore another text.
        const int another = 43;
        var isAnother = relicType == T.Relic.RelicType.AwakenPointUp && KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo;
        return isAnother && value == LangRelic.Explain ? another : (int)relicType;
    }

    public static string GetRankText(int rank, RankingType rankType) =>
        rank >= 1 && rank <= C.Rank.MaxStoreRanks[(int)rankType] ? $"{rank}"
        : R.Lang.Current == T.Option.SupportLanguge.KR ? OutofRank
        : C.Ui.Hyphen;

    /// Returns the points, the stage, or the time in which the boss was beaten.
    public static string GetRankInfoText(long value, float clearTime, RankingType rankType)
    {
        if (T.Ranking.Board.Of(rankType) is { Score: not null, Unit: var unit })
            return string.Format(R.Lang.Text(unit), value < 1 ? C.Ui.Hyphen : unit == Ranking.기록_점 ? $"{Text.Number(value)}" : $"{value}");
        var hitPoints = rankType == RankingType.ServantRaid ? DataBase.Common().ServantRaidBossHP : DataBase.Common().RaidBossHP;
        if (clearTime is 0 or C.Raid.DefaultClearTime || value > hitPoints)
            return string.Format(R.Lang.Text(Ranking.기록_점), value <= 0 ? C.Ui.Hyphen : $"{Text.Number(value)}");
        return string.Format(R.Lang.Text(Ranking.ClearTime), GetClearTimeText(clearTime));
    }

    /// Returns seconds and hundredths, rounded down.
    public static Text GetClearTimeText(float clearTime) =>
        Text.Verbatim("{0:00.00}").With(((int)clearTime * 100 + (int)(clearTime % 1 * 100)) / 100d);
}
