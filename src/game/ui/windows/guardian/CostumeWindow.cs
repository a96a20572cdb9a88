/*
 * Shows a character in one costume at a time and requests the change when the player equips it.
 * Show runs on opening and again for each step of the arrows, which FigureWindow handles. Until
 * ShowPicture has finished loading, _loadComplete blocks both paging and the hit picture.
 */
using T.Unit;

namespace ForemostUI;

/// Lets the player choose a costume for the hero or a guardian.
public sealed partial class CostumeWindow : FigureWindow
{
    Button _checkBtn;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // If the focused unit isn't found, the previous one stays. Without either, nothing is
        // drawn.
        _unit = Api.Unit.GetById(UI.G.FocusUnitId) ?? _unit;
        if (_unit is { } unit) Show(unit, unit.EquipCostume());
    }

    protected override void Show(IUnit unit, int costume)
    {
        _costumeIndex = costume;
        SetTexts(unit.UnitType(), unit.UnitIndex(), costume);
        // Missing costumes can be viewed, but neither equipped nor clicked for the hit picture.
        _interactable = Owns(unit, costume);
        _checkBtn.Dimmed = _figure.IsInert = !_interactable;
        ShowHit(false);
        Start(ShowPicture(unit, costume));
    }

    IEnumerator<Pause> ShowPicture(IUnit unit, int costume)
    {
        _loadComplete = false;
        Dq.Game.F.SetAlbumIcons(unit.UnitType(), unit.UnitIndex(), unit.UnitRace(), costume, true, _icon, _frame, null);
        yield return Start(LoadFigure(unit.UnitType(), unit.UnitIndex(), costume));
        _loadComplete = true;
    }

    void ImageClick()
    {
        if (_loadComplete && _interactable) ShowHit(true);
    }

    void CheckBtn()
    {
        if (!_interactable || _unit is not { } unit)
        {
            Api.Popup.Click(isEnabled: false);
            return;
        }
        if (unit is Gd.Guardian.Guardian guardian)
            Api.Events.AddEvent(E.RequestGuardianCostume.GetFromPool(
                E.RequestGuardianCostume.RequestKind.Equip, guardian.Type, _costumeIndex));
        else Api.Events.AddEvent(E.RequestMasterCostume.GetFromPool(E.RequestMasterCostume.RequestKind.Equip, _costumeIndex));
        // Only a change to the main unit needs this flag.
        if (unit.UnitId() == UserData.MasterValue.MainUnit) UI.G.IsChangeMainUnit = true;
        CloseBtn();
    }
}
