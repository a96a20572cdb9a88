namespace MainUI;

/// One of the lists: its name, or the names of all that stand behind the same tab, the ways to sort it, and its rows.
public sealed partial class MenuPanel(MenuType type, Action<MenuType> select, Action close) : Behaviour
{
    const float Begun = 20, Blink = 1.5f;

    readonly MenuList _list = MenuList.All[(int)type];
    MenuWindowItem[] _menuItems;
    SortButtons? _sortBtns;
    Scroll _scroll;
    Element _arrow;

    float _time;

    /// From its beginning, with everything as it is now.
    public void SetDefaultPos(bool show)
    {
        Shown = show;
        _scroll.Offset = _time = 0;
        if (show) MenuWindowItem.Refresh(_menuItems);
        else if (_sortBtns is { IsFirst: false }) _sortBtns.Reset();
    }

    protected override void OnFrame()
    {
        MenuWindowItem.Refresh(_menuItems);
        BlinkArrow();
    }

    /// There is more below, and the player has not been there.
    void BlinkArrow()
    {
        _arrow.Shown = _scroll.Offset < Begun && _scroll.Range > Begun;
        _time = (_time + Clock.Delta) % Blink;
        _arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }
}
