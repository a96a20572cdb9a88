/*
 * Builds two cards, one for each entry of s_options, which Open and SetUI address by the same
 * index.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class SelectGachaWindow
{
    protected override Element Layout()
    {
        // The arrays come first, because the buttons and DrawOption pick their parts from them.
        _priceIcons = Each(2, static _ => Image());
        _icons = Each(2, static _ => Image());
        _amounts = Each(2, static _ => Small());
        _tickets = Each(2, static _ => Small());
        // ButtonState merely carries the index of the option here, and Open turns it back into a
        // number.
        _btns = Each(2, i => Button(() => Open((ButtonState)i), [
            Label(Say(Common.Draws).With(s_options[i].Draws)),
            Price(_priceIcons[i], _amounts[i]),
        ]));
        return Window(_title = Heading(), CloseBtn, [
            Pieces.Banner(_banner = Image(), _explain = Paragraph()),
            Card([[Icon(Art.Clock), _timeText = Heading().ToLeft().Grow(), SoftButton(Say(Common.Details), ShowContents)]]),
            Grid(2, [DrawOption(0, "package"), DrawOption(1, "gift")]),
        ]);
    }

    Stack DrawOption(int option, string box) =>
        CentredCard([Image(Art.Picture($"things/{box}")).Square(Sizes.Hero), Stat(_icons[option], _tickets[option]), _btns[option]]);
}
