/*
 * Lays out the bar of tabs and, above it, a hidden drawer whose panels are added by SetPanelShown
 * when first needed.
 */
using Target = E.SetNewIcon.TargetType;

namespace MainUI;

partial class MenuWindow
{
    static Target[] NewIcons(MenuType tab) => tab switch
    {
        MenuType.Guardian => [Target.Guardian],
        MenuType.Shop => [Target.Shop, Target.BanCashBtn],
        _ => [],
    };

    protected override Element Layout() => Column(0, [
        _window = Drawer([_lists = Layers([]).Grow()]).Grow(0).Tall(Sizes.Drawer).Hidden(),
        Menu(_menuBtns = Each(Tabs, type => NewIcon.On(MenuTab(type), NewIcons(type)))),
    ]);

    /// <summary>
    /// The number in the name is the MenuType value plus one, so Master, at index 1, becomes
    /// Tuto_Menu2Btn.
    /// </summary>
    Tab MenuTab(MenuType type) => Tab(MenuList.TabPictures[type], MenuList.All[(int)type].Title, () => MenuButtonClick((int)type))
        .Named($"Tuto_Menu{(int)type + 1}Btn");
}
