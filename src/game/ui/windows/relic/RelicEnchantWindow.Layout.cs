/*
 * Builds the enchanting window and keeps its images and labels in fields for OpenWinodw to fill;
 * the button leads to Upgrade.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RelicEnchantWindow
{
    protected override Element Layout() => Window(Say(Common.Enchant), CloseBtn, [
        CentredCard([
            FramedIcon(Sizes.Hero, _frame = Image(), _bg = Image(), _icon = Image()),
            Change(_beforeMaxLevel = Title().Centred(), _afterMaxLevel = Title().Centred()),
            _rebirthBonus = Label(),
        ]),
        _upgradeBtn = Button(Upgrade, [[Label(Say(Common.EnchantRelic)), Price(Image(Art.Ruby), _upgradePrice = Small())]]),
    ]);
}
