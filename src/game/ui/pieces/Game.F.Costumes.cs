using T.Db.Guardian;
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Publisher = KZ.App.K.Publisher;
using Unit = T.Unit.Type;

namespace Dq.Game;

// Names, explanations and icons of costumes.
public static partial class F
{
    public enum CostumeStoreInfoType { Name, Explain }

    /// Special guardian costumes up to this number belong to no season.
    const int LastWithoutSeason = 29;
    const int FromRaid = 0, Limited = 2, FromShop = 3, Special = 4;

    static bool IsPartnerEdition => KZ.App.Act.Publisher != Publisher.QuorvulGames;

    /// Returns "" for other units, because they have no costumes.
    static string GetCostumeText(LangGuardianCostume what, Unit unitType, int unitIndex, int costumeIndex) => unitType switch
    {
        Unit.마스터 => R.Lang.Text((LangMasterCostume)what, unitIndex, costumeIndex),
        Unit.가디언 => R.Lang.Text(what, unitIndex, costumeIndex),
        _ => "",
    };

    public static string GetCostumeName(Unit unitType, int unitIndex, int costumeIndex) =>
        GetCostumeText(LangGuardianCostume.Title, unitType, unitIndex, costumeIndex);

    /// Returns the text for the kind of a costume: standard, from the guardian's awakening, or limited.
    public static Common KindOfCostume(Unit unitType, int costumeIndex) => costumeIndex switch
    {
        0 => Common.일반,
        1 when unitType == Unit.가디언 => Common.각성,
        _ => Common.한정,
    };

    /// Returns the guardian's picture in the current special costume. Without one, isAwake selects the standard or the awakened picture.
    public static Sprite? GetPortrait(Gd.Guardian.Guardian guardian, bool isAwake)
    {
        var costume = guardian.EquipCostume();
        if (costume <= 1) costume = isAwake ? 1 : 0;
        return R.UI.Sprite(Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, guardian.Type, costume, silhouette: false));
    }

    /// With useSilhoutte, a costume that the player does not own is a silhouette. Returns -1 for units without costumes.
    public static int GetCostumeIconId(Unit unitType, int unitIndex, int costumeIndex, bool useSilhoutte)
    {
        if (unitType == Unit.가디언 && Api.Query.Guardian.GetGameData((GuardianType)unitIndex) is { } guardian)
        {
            var isOwned = costumeIndex == 0 ? guardian.IsOpen : guardian.HasCostume(costumeIndex);
            return Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, guardian.Type, costumeIndex, useSilhoutte && !isOwned);
        }
        if (unitType == Unit.마스터 && Api.Query.Master.GetGameData is { } hero)
        {
            var isOwned = hero.HasCostume(costumeIndex);
            return Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconMaster, (T.Master.Type)1, costumeIndex, useSilhoutte && !isOwned);
        }
        return -1;
    }

    /// Id 0 is the default background, which every player has.
    public static bool GetHaveCostumeBg(T.Ud.CostumeState costumeStateUd, int bgId)
    {
        if (bgId == 0) return true;
        Api.Id.FromId(bgId, out BgLoadResource _, out GuardianType guardian, out var costume);
        return Ask.CostumeState.HaveCostumeBg(guardian, costume, costumeStateUd);
    }

    public static string GetUnitCostumeExplain(Unit unitType, int unitIndex, int costumeIndex)
    {
        var isOwn = costumeIndex == 0 || costumeIndex == 1 && unitType == Unit.가디언;
        if (isOwn) return GetCostumeText(LangGuardianCostume.Explain, unitType, unitIndex, costumeIndex);
        var costume = DataBase.Instance!.GuardiansValue.GetSpecialCostume(unitType, unitIndex, costumeIndex);
        return costume is null ? "" : GetUnitCostumeExplain(costume);
    }

    public static string GetUnitCostumeExplain(SpecialCostume sc) =>
        GetOriginText(sc) is not { } text ? GetDefaultCostumeExplain(sc.UnitType, sc.UnitIndex, sc.CostumeIndex)
        : HasNoSeason(sc) && SplitAtSeason(text) is var (_, rest) ? rest
        : string.Format(text, SeasonOf(sc));

    /// Returns the explanation without a season.
    public static string GetDefaultCostumeExplain(Unit unitType, int unitIndex, int costumeIndex) =>
        unitType is not (Unit.마스터 or Unit.가디언) ? ""
        : SplitAtSeason(R.Lang.Text(LangSeasonCostume.Detail, FromShop)) is var (_, rest) ? rest
        : GetCostumeText(LangGuardianCostume.Explain, unitType, unitIndex, costumeIndex);

    /// Returns a text for the shops' lists. The name begins with the season.
    public static string GetGuardianCostumeStoreInfo(SpecialCostume sc, CostumeStoreInfoType type)
    {
        var name = GetCostumeName(sc.UnitType, sc.UnitIndex, sc.CostumeIndex);
        var isName = type == CostumeStoreInfoType.Name;
        if (isName && HasNoSeason(sc)) return name;
        if (GetOriginText(sc) is { } text && SplitAtSeason(text) is var (first, rest))
            return isName ? string.Format(R.Lang.Text(T.Lang.UI.Common.KindAndName), $"{first}{SeasonOf(sc)}", name) : rest;
        return isName ? name : GetDefaultCostumeExplain(sc.UnitType, sc.UnitIndex, sc.CostumeIndex);
    }

    static bool HasNoSeason(SpecialCostume sc) =>
        !IsPartnerEdition && sc is { SpecialCostumeType: SpecialCostumeType.SpecialGuardianCostume, Season: <= LastWithoutSeason };
    static int SeasonOf(SpecialCostume sc) => sc.Season - (KZ.App.Act.Publisher == Publisher.Sarvo ? 1 : 0);

    /// Returns the text about the costume's origin, with {0} for the season. Null if it belongs to none.
    static string? GetOriginText(SpecialCostume sc) => sc.UnitType is not (Unit.마스터 or Unit.가디언) ? null : sc.SpecialCostumeType switch
    {
        SpecialCostumeType.RaidGrade1 => R.Lang.Text(LangSeasonCostume.Detail, FromRaid),
        SpecialCostumeType.RaidGrade2 when !IsPartnerEdition => R.Lang.Text(LangSeasonCostume.Detail, FromRaid),
        SpecialCostumeType.Limit or SpecialCostumeType.SpecialLimit => R.Lang.Text(LangSeasonCostume.Detail, Limited),
        SpecialCostumeType.SpecialGuardianCostume => R.Lang.Text(LangSeasonCostume.Detail, Special),
        _ => null,
    };

    /// Returns the parts before and after {0}, or null if there is no {0}.
    static (string First, string Second)? SplitAtSeason(string text) =>
        text.Split("{0}") is [var first, var rest, ..] ? (first, rest.TrimStart(' ')) : null;
}
