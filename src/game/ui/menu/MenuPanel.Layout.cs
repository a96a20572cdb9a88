/*
 * Builds the header and the scrolling rows of one list. The header adapts to the MenuList entry,
 * whose null properties leave out their elements. Layout also fills _menuItems, _scroll and
 * _sortBtns, which SetDefaultPos and OnFrame use later.
 */
namespace MainUI;

partial class MenuPanel
{
    protected override Element Layout()
    {
        // Looks up the tab, not the list itself: the wand gets three sub-tabs, while the mailbox
        // is alone and gets a plain title.
        var lists = MenuList.GetListsOfTab(_list.Tab);
        return Column(Sizes.SmallGap, [
            Row(Sizes.SmallGap, [
                .. lists.Count > 1 ? Each(lists, SubTab) : [Title(_list.Title).ToLeft().Grow()],
                .. _list.Goods is { } goods ? [Goods(goods.Kind, goods.Picture)] : (Element[])[],
                .. _list.Sorting is { } sorting ? [_sortBtns = new SortButtons(sorting)] : (Element[])[],
                .. _list.More is { } more ? [more()] : (Element[])[],
                RoundButton(Art.Cross, close).Named(type == MenuType.SelectParty ? "Tuto_Companion_CloseBtn" : "Close"),
            ]),
            Layers([
                _scroll = Scroll([.. _menuItems = _list.Rows()]).Named(type == MenuType.Master ? "Tuto_PirelMenuScroll" : "List"),
                new MoreHint(_scroll, MoreRows()),
            ]).Grow(),
        ]).Grow();
    }

    Element SubTab(MenuType list)
    {
        var tab = Choice(MenuList.All[(int)list].Title, () => select(list)).Grow();
        // Set once, because each list has its own panel.
        tab.IsSelected = list == type;
        return tab;
    }

    static Element Goods(TextType kind, Picture picture)
    {
        var amount = Label();
        _ = new MainUIText(kind, amount);
        return Balance(Image(picture), amount).Named(kind == TextType.Star ? "Tuto_SOLText" : $"{kind}");
    }
}
