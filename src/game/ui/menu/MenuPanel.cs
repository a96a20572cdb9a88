namespace MainUI;

/// An open list: the titles of all lists behind its tab, the buttons that sort it, and its rows.
public sealed partial class MenuPanel(MenuType type, Action<MenuType> select, Action close) : Behaviour
{
    readonly MenuList _list = MenuList.All[(int)type];
    MenuWindowItem[] _menuItems;
    SortButtons? _sortBtns;
    Scroll _scroll;

    /// Shows the list from its top with current values, or hides it and resets its order.
    public void SetDefaultPos(bool show)
    {
        Shown = show;
        _scroll.Offset = 0;
        if (show) MenuWindowItem.Refresh(_menuItems);
        else ResetSort();
    }

    public void ResetSort()
    {
        if (_sortBtns is { IsDefaultOrder: false }) _sortBtns.Reset();
    }

    protected override void OnFrame() => MenuWindowItem.Refresh(_menuItems);
}
