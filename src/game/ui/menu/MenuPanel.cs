namespace MainUI;

/// One of the lists: its name, or the names of all that stand behind the same tab, the ways to sort it, and its rows.
public sealed partial class MenuPanel(MenuType type, Action<MenuType> select, Action close) : Behaviour
{
    const float Begun = 20, Blink = 1.5f;

    readonly MenuList _list = MenuList.All[(int)type];
    MenuWindowItem[] _menuItems;
    Button[] _sortBtns = [];
    Scroll _scroll;
    Element _arrow;

    int _sort;
    bool _ascending = true;
    float _time;

    /// From its beginning, with everything as it is now.
    public void SetDefaultPos(bool show)
    {
        Shown = show;
        (_scroll.Offset, _time) = (0, 0);
        if (show) Refresh();
        else if (_sort != 0 || !_ascending) Sort(0, true);
    }

    protected override void OnFrame()
    {
        Refresh();
        BlinkArrow();
    }

    /// What came gets its row, what went gives it back.
    void Refresh()
    {
        foreach (var row in _menuItems)
        {
            row.Shown = row.IsListed;
            if (row.Shown) row.Refresh();
        }
    }

    /// There is more below, and the player has not been there.
    void BlinkArrow()
    {
        _arrow.Shown = _scroll.Offset < Begun && _scroll.Range > Begun;
        _time = (_time + Clock.Delta) % Blink;
        _arrow.Alpha = Dq.Game.F.Alpha(_time, Blink, 1);
    }

    /// Pressed again it turns the order round.
    void SortClick(int order)
    {
        Api.Events.AddEvent(E.ButtonClick.GetFromPool(ButtonClickType.EnableButton));
        Sort(order, order != _sort || !_ascending);
    }

    void Sort(int order, bool ascending)
    {
        (_sort, _ascending) = (order, ascending);
        for (var i = 0; i < _sortBtns.Length; i++) _sortBtns[i].Chosen = i == order;
        _list.Sorting?.Ask(order, ascending);
    }
}
