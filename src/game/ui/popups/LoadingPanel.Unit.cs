/*
 * Chooses the character picture from two ids on the local disk, and fills the language dropdown.
 * Begin calls ShowMainUnitFromDiskData early in the start, and MakeLanguages once the language is
 * known. LoadComplete later stores the current main unit under the same keys, for the next start.
 */
using T.Option;
using Unit = T.Unit.Type;

namespace ForemostUI;

// The character on the loading screen, and the list of languages.
partial class LoadingPanel
{
    const string UnitKey = "Representation", CostumeKey = "Costume";

    public void ShowMainUnitFromDiskData()
    {
        _unitId = Api.Disk.GetInt(UnitKey, 0);
        var costume = Api.Disk.GetInt(CostumeKey, 0);
        // The costume belongs to the rejected character, so both are replaced together.
        if (!Api.Unit.IsValidId(_unitId))
        {
            _unitId = C.Unit.DefaultId;
            costume = 0;
            Api.Disk.SetInt(UnitKey, _unitId);
            Api.Disk.SetInt(CostumeKey, costume);
        }
        // If the default picture is used here, _unitId still keeps the stored character, whose
        // voice LoadComplete plays.
        _charactor.Picture = Portrait(_unitId, costume) ?? Portrait(C.Unit.DefaultId, 0);
    }

    /// Returns null if the character's bundle is not downloaded yet. Does not use the tables, because they may not be loaded.
    static Sprite? Portrait(int unit, int costume)
    {
        Api.Id.FromId(unit, out Unit type, out var index);
        var imageKind = type == Unit.마스터 ? T.SubId.UnitLoadResource.UILargeMaster : T.SubId.UnitLoadResource.MapGuardian;
        return R.LoadResource.UnitSpriteRequest(
            Api.Id.UnitLoadResourceId(imageKind, index, costume, T.IdIndexType.UnitLoadResource.Normal));
    }

    void MakeLanguages()
    {
        _languages = [.. Language.All.Where(static language => Languages.Flag(language) is not null)];
        _selectLang.Options = [.. _languages.Select(static language => new Option(Text.Verbatim(language.Name), Languages.Flag(language)))];
        ShowLanguage();
        _selectLang.Changed = option => Languages.Choose(_languages[option].Kind);
        _selectLang.Shown = true;
    }

    /// <summary>
    /// Gives -1 if the current language was left out for lack of a flag.
    /// </summary>
    void ShowLanguage() => _selectLang.Value = Array.FindIndex(_languages, static language => language.Kind == R.Lang.Current);
}
