namespace MainUI;

/// The buttons that sort a list. Pressing the selected one again reverses the order.
public sealed class SortButtons(Sorting sorting) : Behaviour
{
    Button[] _sortBtns;
    int _order;
    bool _ascending = true;

    public bool IsDefaultOrder => _order == 0 && _ascending;

    protected override Element Layout() =>
        Row(Sizes.SmallGap, [.. _sortBtns = Each(sorting.Signs.Length, i => Filter(sorting.Signs[i], () => Press(i)).Wide(Sizes.Touch))]);

    protected override void OnCreate() => Mark();

    void Press(int order)
    {
        Api.Popup.Click();
        Sort(order, order != _order || !_ascending);
    }

    /// Sorts the list in its default order.
    public void Reset() => Sort(0, true);

    void Sort(int order, bool ascending)
    {
        _order = order;
        _ascending = ascending;
        Mark();
        sorting.Sort(order, ascending);
    }

    void Mark()
    {
        for (var i = 0; i < _sortBtns.Length; i++) _sortBtns[i].IsSelected = i == _order;
    }
}
