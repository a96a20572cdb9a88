/*
 * Shows the ruby balance above the list of packs, which is cut to a fixed height. Layout ties
 * _ruby to its label, and OpenWinodw writes the balance anew, since it may have changed since the
 * last time.
 */
using MainUI;
using T.Lang.UI;

namespace ForemostUI;

/// Offers packs of rubies if the player has too few.
public sealed class NotEnoughRubyWindow : PopupWindow
{
    const float ListHeight = 612;

    MainUIText _ruby;

    protected override Element Layout()
    {
        var rubies = Label();
        _ruby = new(TextType.Ruby, rubies);
        _panels = [new NotEnoughRubyPanel()];
        return Window(Say(AlertMessage.Text47), CloseBtn, [
            Row([Space(), Balance(Image(Art.Ruby), rubies), Space()]),
            Mask([_panels[0]]).Tall(ListHeight),
        ]);
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _ruby.SetGoods();
    }
}
