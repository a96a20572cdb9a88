/*
 * Builds the relic window and fills the image, text and button fields that OpenWinodw and
 * ButtonClick use, so Layout has to run before either of them.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RelicWindow
{
    protected override Element Layout() => Window(_name = Heading(), CloseBtn, [
        CentredCard([FramedIcon(Sizes.Hero, _frame = Image(), _bg = Image(), _icon = Image()), _info = Paragraph()]),
        _retireButton = StopButton(ButtonClick, [[
            Label(Say(Common.Sell)),
            Price(Image(Art.Ruby), _price = Small()),
            Image(Sign.Right).Square(Sizes.Badge),
            Price(Image(Art.Venus), _refund = Small()),
        ]]).Named("Tuto_RelicInfo_Sell"),
    ]);
}
