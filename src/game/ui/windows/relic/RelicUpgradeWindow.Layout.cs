/*
 * Builds the upgrade window with the present effect above the next one; the fields are filled by
 * the Show methods, and the button, which has a fixed object name, calls OKBtn.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RelicUpgradeWindow
{
    protected override Element Layout() => Window(_name = Paragraph(), CloseBtn, [
        CentredCard([
            FramedIcon(Sizes.Hero, _frame = Image(), _bg = Image(), _icon = Image(), engrave: _engrave = Image()),
            _before = Paragraph(),
            Image(Sign.Down).Square(Sizes.Sign),
            _after = Paragraph().As(Styles.Heading).Centred(),
        ]),
        ButtonObj = Button(OKBtn, [[Label(Say(Common.LevelUp)), Price(Image(Art.Venus), _price = Small())]])
            .Named("Tuto_SkillStone_OKBtn"),
    ]);
}
