using T.Option;
using Bundle = KZ.K.AssetBundleR.E;
using Unit = T.Unit.Type;

namespace ForemostUI;

// Who stands there, and in which languages the screen can speak.
partial class LoadingPanel
{
    const string UnitKey = "Representation", CostumeKey = "Costume";

    public void ShowMainUnitFromDiskData()
    {
        _unitId = Api.Disk.GetInt(UnitKey, 0);
        var costume = Api.Disk.GetInt(CostumeKey, 0);
        if (!Api.Unit.IsValidId(_unitId))
        {
            (_unitId, costume) = (C.Unit.DefaultId, 0);
            Api.Disk.SetInt(UnitKey, _unitId);
            Api.Disk.SetInt(CostumeKey, costume);
        }
        Api.Id.FromId(_unitId, out Unit type, out var index);
        if (type != Unit.마스터 && !IsLoaded(type, index, costume))
        {
            Api.Id.FromId(C.Unit.DefaultId, out type, out index);
            costume = 0;
        }
        _charactor.Picture = R.LoadResource.UnitSpriteRequest(Api.Id.UnitLoadResourceId(
            type == Unit.마스터 ? T.SubId.UnitLoadResource.UILargeMaster : T.SubId.UnitLoadResource.MapGuardian, index, costume, T.IdIndexType.UnitLoadResource.Normal));
    }

    /// Its pictures may not have been fetched yet.
    static bool IsLoaded(Unit type, int index, int costume)
    {
        if (costume <= 1) return AssetBundleManager.IsLoadedBundle(Bundle.Guardian);
        if (DataBase.Instance?.GuardiansValue.GetSpecialCostume(type, index, costume) is not { Season: var season }) return false;
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames)
            season = (index, costume) switch { (17 or 20, 4) => 35, (39, 2) => 29, _ => season };
        return AssetBundleManager.GetSeasonBundleEnum(season) is not Bundle.None and var bundle && AssetBundleManager.IsLoadedBundle(bundle);
    }

    void MakeLanguages()
    {
        _languages = [.. Languages.All.Where(static language => Languages.Flag(language) is not null)];
        _selectLang.Options = [.. _languages.Select(static language => new Option(Languages.Name(language), Languages.Flag(language)))];
        _selectLang.Value = Array.IndexOf(_languages, R.Lang.Chosen);
        _selectLang.Changed = option => Languages.Choose(_languages[option]);
        _selectLang.Shown = true;
    }
}
