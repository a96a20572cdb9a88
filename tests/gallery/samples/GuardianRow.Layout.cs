namespace Gallery;

partial class GuardianRow
{
    protected override Element Layout() => RowCard([[
        _portrait = Portrait().Square(Sizes.Portrait),
        [
            [ _name = Heading(), _race = Tag() ],
            [ _level = Small().Grow(), _damage = Stat(Art.Swords).Grow(1.5f), _stone = Stat(Art.Stone).Grow() ],
        ],
        _buy = Button(Buy, [ _action = Small(), _price = Price(Art.Coin) ]).Wide(Sizes.Buy).Tall(Sizes.Portrait),
    ]]);
}
