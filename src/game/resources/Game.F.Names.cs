using T.Guardian;

namespace Dq.Game;

public static partial class F
{
    /// A champion is called by the costume of his season.
    public static string GetSeasonChampionName(int championIndex)
    {
        const int lastWithTwo = 7;
        var isRaid = Api.Query.Stage.IsRaidStage;
        var season = (isRaid ? Api.Query.Raid.GetRaidBossData()?.cType
            : Api.Query.Stage.IsWarpStage ? Api.Query.Raid.GetWarpBossData()?.cType
            : G.ReprintDungeon.Season)
            ?? 0;
        var isFiner = season <= lastWithTwo && (!isRaid || Ask.User.GetRaidAccept(UserData.ServerValue, T.Server.RaidType.SeasonRaid) > 1);
        var costume = Ask.Guardian.GetRaidCostume(
            DataBase.Instance!.GuardiansValue, season, isFiner ? SpecialCostumeType.RaidGrade2 : SpecialCostumeType.RaidGrade1);
        return costume?.UnitType switch
        {
            T.Unit.Type.시즌_챔피언 => R.Lang.Text(T.SubId.LangChampion.Name, championIndex),
            T.Unit.Type.가디언 => R.Lang.Text(T.SubId.LangGuardianCostume.Title, costume.UnitIndex, costume.CostumeIndex),
            T.Unit.Type.마스터 => R.Lang.Text(T.SubId.LangMasterCostume.Title, costume.UnitIndex, costume.CostumeIndex),
            _ => "",
        };
    }
}
