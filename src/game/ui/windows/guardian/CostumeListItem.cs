/*
 * Shows the level, magic power and state of one costume for the guardian that find returns, which
 * can change while the row exists. SetMenu rewrites the picture and name only when the guardian's
 * type changes, since the costume of a row is fixed. A click on the button stores the costume in
 * UI.G and opens the upgrade window.
 */
using MainUI;
using T.Guardian;
using T.Lang.UI;
using T.SubId;

namespace ForemostUI;

/// A row for a costume that the guardian owns. Most costumes can be enhanced.
public sealed class CostumeListItem(Func<Gd.Guardian.Guardian?> find, int costume) : MenuWindowItem
{
    static readonly Text s_format = Text.Verbatim("<color=#FFB3BDFF>{0}</color> {1}");

    Image _complete;
    GuardianType _wearer;
    /// <summary>
    /// Starts at -1, so that a first value of 0 still counts as a change and gets its text.
    /// </summary>
    int _value = -1;

    /// Costumes from StartCostumeIndex on must also be in the table.
    public override bool IsListed => find() is { } guardian && guardian.HasCostume(costume)
        && (costume < C.CostumeState.StartCostumeIndex
            || DataBase.Instance!.GuardiansValue.GetSpecialCostume(T.Unit.Type.가디언, (int)guardian.Type, costume) is not null);

    protected override Element Buttons() => Layers([
        _button = Button(ButtonClick, [_action = Small(Say(Common.Enhance))]).Wide(Sizes.Buy).Tall(Sizes.Portrait),
        _complete = Image(Art.Check).Square(Sizes.Icon).At(Spot.Centre),
    ]).Wide(Sizes.Buy).Tall(Sizes.Portrait);

    protected override void SetMenu()
    {
        if (find() is not { } guardian || Api.Query.CostumeState.GetGameData() is not { } costumes) return;
        if (SetIfChanged(ref _wearer, guardian.Type))
        {
            Dq.Game.F.SetAlbumIcons(guardian.UnitType(), guardian.UnitIndex(), guardian.UnitRace(), costume, true, _image, null, null);
            _nameText.Text = Say(LangGuardianCostume.Title, guardian.UnitIndex(), costume);
        }
        // Green marks the costume that the guardian is wearing, and yellow the others.
        _nameText.Tint(guardian.EquipCostume() == costume ? C.Ui.Green : C.Ui.Yellow);
        SetLevel(costumes.GetCostumeLevel(guardian.Type, costume));
        if (SetIfChanged(ref _value, costumes.GetCostumeValue(guardian.Type, costume)))
            _infoText.Text = s_format.With(Say(Common.MagicPower), _value);
        // The button and the check mark exclude each other: a costume that can't be upgraded shows
        // the check mark, and ButtonClick then does nothing.
        _interactable = _button.Shown = costumes.CanCostumeUpgrade(guardian.Type, costume);
        _complete.Shown = !_interactable;
    }

    protected override void ButtonClick()
    {
        if (!_interactable) return;
        PlayClickSound(true);
        UI.G.FocusItemUpgradeType = UI.ItemUpgradeType.Costume;
        UI.G.FocusCostume = costume;
        Api.Popup.Open(E.WindowType.SelectUpgradeWindow);
    }
}
