namespace Gallery;

partial class BagWindow
{
    protected override Element Layout() => Window(L.Bag, Close, [
        Grid(2, _tabs = [ Choice(L.Stones, () => OpenTab(0)), Choice(L.Runes, () => OpenTab(1)) ]),
        Grid(6, [
            _all = Filter(L.All, () => FilterBy(null)),
            .. _elements = Each(Nature.All, e => Filter(e.Picture, () => FilterBy(e))),
        ]),
        Tray([ _stones = Rows<StoneSlot>(columns: 5, lines: 3.5f), _none = Label(L.None).At(Spot.Centre) ]),
        Card([
            [
                _picture = Portrait().Square(Sizes.Detail),
                [
                    [ _name = Heading(), _rarity = Tag(), Space(), _level = Heading() ],
                    [ _damage = Small().Grow(), _critical = Small().Grow() ],
                    _wearer = Small(),
                ],
            ],
            Grid(3, [ _lock = SoftButton(L.Lock, Lock), _wear = SoftButton(L.Wear, Wear), Button(L.Enhance, Enhance) ]),
        ]),
    ]);
}
