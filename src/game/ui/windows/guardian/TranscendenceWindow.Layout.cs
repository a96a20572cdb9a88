/*
 * Builds the dialog with the unit's icon, the change of level and the button with its price. The
 * window's other half fills the fields set here each time it opens.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class TranscendenceWindow
{
    /// <summary>
    /// The three coins stand in the order of UnitUpgradeType, because OpenWinodw shows the one
    /// whose index equals the kind.
    /// </summary>
    protected override Element Layout() => Dialog([
        FramedIcon(Sizes.Hero, _frame = Image(), null, _icon = Image()),
        _message = Paragraph().As(Styles.Heading),
        Column([Change(_beforeLevel = Title().Centred(), _afterLevel = Title().Centred()), _detail = Paragraph()]),
        Grid(2, [
            SoftButton(Say(Common.Cancel), CloseBtn),
            _buyBtn = Button(OKBtn, [
                _action = Label(),
                Panel(Frames.Price, [Row(Sizes.SmallGap, [
                    .. _priceIcons = [Coin(Art.Lemonade), Coin(Art.Juice), Coin(Art.Ruby)],
                    _price = Small(),
                ])]),
            ]),
        ]),
    ]);

    static Image Coin(Picture picture) => Image(picture).Square(Sizes.Badge);
}
