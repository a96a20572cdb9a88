namespace MainUI;

partial class MenuPanel
{
    protected override Element Layout()
    {
        var family = MenuList.Behind(_list.Tab);
        return Column(Sizes.Near, [
            Row(Sizes.Near, [
                .. family.Count > 1 ? Each(family, SubTab) : [ Title(_list.Title).ToLeft().Grow() ],
                .. _list.Goods is { } goods ? [ Goods(goods.Kind, goods.Picture) ] : (Element[])[],
                .. _sortBtns = _list.Sorting is { } sorting ? Each(sorting.Signs.Length, i => Sign(sorting.Signs[i], i)) : [],
                RoundButton(Art.Cross, close),
            ]),
            Layers([
                _scroll = Scroll([ .. _menuItems = _list.Rows() ]),
                _arrow = Image(Art.Down).Square(Sizes.Sign).At(Spot.Bottom).Untouchable(),
            ]).Grow(),
        ]).Grow();
    }

    Element SubTab(MenuType sister)
    {
        var tab = Choice(MenuList.All[(int)sister].Title, () => select(sister)).Grow();
        tab.Chosen = sister == type;
        return tab;
    }

    Button Sign(Picture picture, int order)
    {
        var button = Filter(picture, () => SortClick(order));
        button.Chosen = order == 0;
        return button;
    }

    static Element Goods(TextType kind, Picture picture)
    {
        var amount = Label();
        _ = new MainUIText(kind, amount);
        return Purse(Image(picture), amount);
    }
}
