using T.Lang.UI;

namespace MainUI;

partial class MenuWindow
{
    protected override Element Layout() => Column(0, [
        _window = Drawer([]).Grow(0).Tall(Sizes.Drawer).Hidden(),
        Menu(_menuBtns = Each(Tabs, type => Tab(MenuList.Signs[type], MenuList.All[(int)type].Title, () => MenuButtonClick((int)type)).Named($"Tuto_Menu{(int)type + 1}Btn"))),
    ]);
}
