/*
 * Finds the name of a season's champion by the unit type of the raid costume that belongs to that
 * season.
 */
namespace Dq.Game;

public static partial class F
{
    /// Champions have the name of their season's costume.
    public static string GetSeasonChampionName(int championIndex)
    {
        var (season, isBetter) = Api.Unit.ChampionSeason;
        var costume = Api.Unit.RaidCostume(season, isBetter);
        // championIndex matters only for the first type; a null costume ends in the empty text.
        return costume?.UnitType switch
        {
            T.Unit.Type.시즌_챔피언 => R.Lang.Text(T.SubId.LangChampion.Name, championIndex),
            T.Unit.Type.가디언 => R.Lang.Text(T.SubId.LangGuardianCostume.Title, costume.UnitIndex, costume.CostumeIndex),
            T.Unit.Type.마스터 => R.Lang.Text(T.SubId.LangMasterCostume.Title, costume.UnitIndex, costume.CostumeIndex),
            _ => "",
        };
    }
}
