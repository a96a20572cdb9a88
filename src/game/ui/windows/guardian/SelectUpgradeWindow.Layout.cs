/*
 * Builds two pages, of which OpenWinodw shows one: the choice of a method for magic stones, and a
 * pair of priced offers for costumes and awakenings.
 */
using T.Lang.UI;
using Kind = UI.MagicStoneUpgradeType;

namespace ForemostUI;

partial class SelectUpgradeWindow
{
    protected override Element Layout()
    {
        _materialIcons = Each(2, _ => Image());
        _priceIcons = Each(2, _ => Image());
        _actions = Each(2, _ => Label());
        // Comes after the arrays above, because each button takes its label and price icon from
        // them. The int argument selects the overload for offers, and a Kind selects the one for
        // magic stones.
        _btns = Each(2, i => Button(() => SelectUpgradeBtn(i), [_actions[i], Price(_priceIcons[i], _texts[6 + i] = Small())]));
        // OpenWinodw relies on this order: the page for magic stones is 0, the offers are 1.
        return Window(_title = Heading(), CloseBtn, [.. _objects =
        [
            Grid(2, [
                MagicStoneOption(0, Art.Crystal, Common.Enhance, Kind.Reinforce),
                MagicStoneOption(1, Art.Rune, Common.Engrave, Kind.Engrave),
            ]),
            Grid(2, Each(2, i => (Element)CentredCard([
                _materialIcons[i].Square(Sizes.Detail),
                _texts[2 + i] = Label(),
                _texts[4 + i] = Small(),
                Space(),
                _btns[i],
            ]))),
        ]]);
    }

    Element MagicStoneOption(int place, Picture material, Common name, Kind kind) => CentredCard([
        Image(material).Square(Sizes.Detail),
        _texts[place] = Paragraph().As(Styles.Small),
        Space(),
        Button(Say(name), () => SelectUpgradeBtn(kind)),
    ]);
}
