/*
 * Builds the refill dialog and assigns the labels and the button that the rest of the class
 * updates.
 */
using MainUI;

namespace ForemostUI;

partial class ChargeGoldWindow
{
    protected override Element Layout() => Dialog([
        LargePicture(Art.Picture("things/gold-bag")),
        _increaseGold = Heading(),
        [Icon(Art.Coin), Gold(), Icon(Art.Right), _maxGold = Heading()],
        Grid(2, [
            SoftButton(Say(T.Lang.UI.Common.Close), CloseBtn),
            _buyBtn = Button(BuyBtn, [Label(Say(T.Lang.UI.Common.Buy)), Price(Image(Art.Ruby), _priceText = Small())]),
        ]),
    ]);

    /// <summary>
    /// Returns the bare label for the layout and keeps its MainUIText wrapper in _gold, through
    /// which OpenWinodw sets the goods.
    /// </summary>
    Label Gold()
    {
        var label = Heading();
        _gold = new(TextType.Gold, label);
        return label;
    }
}
