using Badge = E.SetNewIcon.TargetType;

namespace MainUI;

partial class MenuWindow
{
    static Badge[] Badges(MenuType tab) => tab switch { MenuType.Guardian => [Badge.Guardian], MenuType.Shop => [Badge.Shop, Badge.BanCashBtn], _ => [] };

    protected override Element Layout() => Column(0, [
        _window = Drawer([ _lists = Layers([]).Grow() ]).Grow(0).Tall(Sizes.Drawer).Hidden(),
        Menu(_menuBtns = Each(Tabs, type => NewIcon.On(Tab(MenuList.Signs[type], MenuList.All[(int)type].Title, () => MenuButtonClick((int)type)).Named($"Tuto_Menu{(int)type + 1}Btn"), Badges(type)))),
    ]);
}
