/*
 * Shows the guardian that the current sort order puts at this place, and turns presses into
 * requests. SetMenu looks the guardian up again and keeps it in _data, which the press handlers
 * use without a null check, so they need a SetMenu that found one. A new sort order marks the row
 * as stale.
 */
using T.Lang.UI;

namespace MainUI;

/// The guardian at this place of the list's current order. The button hires the guardian, raises the level or teaches a skill.
public sealed partial class GuardianMenuItem(int place) : MultiUpgradeMenuItem
{
    readonly GuardianCard _card = new();
    Gd.Guardian.Guardian? _data;

    /// <summary>
    /// Looks the guardian up instead of reading _data, which is null until SetMenu has run.
    /// </summary>
    public override bool IsListed => Find() is { IsOpen: true };

    protected override Element Picture() => _card.Picture;
    protected override Element FighterLines() => _card.Lines;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Only the first row gets these names, so a search by name can't match several places.
        if (place != 0) return;
        _button.Named("Tuto_Guardian_LevelUp");
        _card.Picture.Named("Tuto_Guardian_Info");
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) => events.Registe((E.SortedGuardians _) => MarkStale());

    Gd.Guardian.Guardian? Find() => S.GameSystem.Guardian.SortList is { } order ? Api.Query.Guardian.GetGameData(order[place]) : null;

    protected override void SetMenu()
    {
        // Must be read before _data is replaced. If sorting brought another guardian here, the x10
        // button is hidden, so that a press can't go to the wrong one.
        var before = _data;
        if ((_data = Find()) is not { } data) return;
        _card.Show(data);
        var action = Say(data.Level == 0 ? Common.Hire : IsSkillNext ? Common.Learn : Common.LevelUp);
        SetButton(action, data.Price(data.Level, 1), data.CanUpgrade(1), data.IsMaxLevel);
        SetMulPrice(data.Price(data.Level, LevelsAtOnce), data.IsMaxLevel, data.CanUpgrade(LevelsAtOnce));
        if (!CanUpgradeMore || before != data) HideMulBtn();
    }

    bool IsSkillNext => _data is { } data && data.IsSkillLevel(data.Level);
    protected override bool CanUpgradeMore => _interactable && _data is { Level: > 0 } && !IsSkillNext;

    protected override void Upgrade() => RequestLevels(1);
    /// <summary>
    /// The count goes through GetAddLevelToLimitSkillLevel, so don't assume that it equals
    /// LevelsAtOnce.
    /// </summary>
    protected override void UpgradeMore() => RequestLevels(_data!.GetAddLevelToLimitSkillLevel(_data.Level, LevelsAtOnce));

    void RequestLevels(int levels) => Api.Events.AddEvent(E.GuardianUpgradeRequest.GetFromPool(_data!.Type, levels, false, 0));

    /// Hides the list while the guardian's window is open.
    protected override void MenuClick()
    {
        PlayClickSound(true);
        UI.G.FocusUnitId = _data!.UnitId();
        Api.Popup.Open(E.WindowType.GuardianInfoWindow);
        Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MenuType.Guardian, false));
    }
}
