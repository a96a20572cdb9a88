/*
 * Shows one blessing with its level, value and price in Venus, and leads to the upgrade window.
 * Both the button and the row go through Open, which stores the chosen mode and blessing in UI.G
 * before the window opens.
 */
using T.Lang.UI;
using T.Master;
using T.SubId;
using Rules = Dq.Ask.Blessing;

namespace MainUI;

/// A blessing. The button upgrades it for Venus, and the row opens its details.
public sealed class BlessingMenuItem(BlessingKind kind) : MenuWindowItem
{
    /// <summary>
    /// Starts at -1 so that the text is also written for level 0.
    /// </summary>
    int _shown = -1;

    protected override void OnCreate()
    {
        _nameText.Text = Say(LangMaster.BlessingName, (int)kind);
        _currency.Picture = Art.Venus;
        _image.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetBlessingId(kind));
    }

    protected override void SetMenu()
    {
        var hero = UserData.MasterValue;
        int level = Rules.GetLevel(hero, kind), price = Rules.UpgradePrice(hero, kind);
        SetLevel(level);
        // One of these texts also contains the level.
        if (SetIfChanged(ref _shown, level))
            _infoText.Text = Say(LangMaster.BlessingDetail, (int)kind).With(Rules.GetValue(hero, kind), level);
        SetButton(Say(Common.LevelUp), price, CanPayVenus(price), Rules.IsMaxLevel(kind, level));
    }

    protected override void ButtonClick() => Open(UI.UpgradeType.Blessing, _interactable);
    /// <summary>
    /// Passes true, so the details can be opened even when the upgrade cannot be paid or the level
    /// is at its maximum.
    /// </summary>
    protected override void MenuClick() => Open(UI.UpgradeType.BlessingDetail, true);

    void Open(UI.UpgradeType what, bool can)
    {
        if (!PlayClickSound(can)) return;
        UI.G.FocusUpgradeType = what;
        UI.G.FocusBlessing = kind;
        Api.Popup.Open(E.WindowType.RelicUpgradeWindow, hideOthers: true);
    }
}
