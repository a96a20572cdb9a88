/*
 * Lays out the row as one card: portrait, name above level and damage, then two buttons. The
 * fields are assigned while the elements are built, and the x10 button starts hidden.
 */
namespace MainUI;

partial class GuardianMenuItem
{
    protected override Element Layout() => RowCard([[
        _image = _portrait = Portrait().Square(Sizes.Portrait),
        [
            [ _nameText = Heading().ToLeft() ],
            [ _levelText = Small().ToLeft().Grow(), Stat(Image(Art.Swords), _infoText = Small()).Grow(1.5f) ],
        ],
        _mulBtn = Button(MulButtonClick, [ Small(Text.Verbatim("x10")), _mulPriceText = Small().As(Styles.Badge) ]).Wide(Sizes.Portrait).Tall(Sizes.Portrait).Hidden(),
        _button = Button(ButtonClick, [ _action = Small(), Price(Image(Art.Coin), _priceText = Small().As(Styles.Badge)) ]).Wide(Sizes.Buy).Tall(Sizes.Portrait),
    ]]).Named($"{nameof(GuardianMenuItem)}");
}
