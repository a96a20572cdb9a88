namespace MainUI;

/// One of the lists: its name, or the names of all that stand behind the same tab, the ways to sort it, and its rows.
public sealed partial class MenuPanel(MenuType type, Action<MenuType> select, Action close) : Behaviour
{
    readonly MenuList _list = MenuList.All[(int)type];
    MenuWindowItem[] _menuItems;
    SortButtons? _sortBtns;
    Scroll _scroll;

    /// From its beginning, with everything as it is now.
    public void SetDefaultPos(bool show)
    {
        Shown = show;
        _scroll.Offset = 0;
        if (show) MenuWindowItem.Refresh(_menuItems);
        else ResetSort();
    }

    public void ResetSort()
    {
        if (_sortBtns is { IsFirst: false }) _sortBtns.Reset();
    }

    protected override void OnFrame() => MenuWindowItem.Refresh(_menuItems);
}
