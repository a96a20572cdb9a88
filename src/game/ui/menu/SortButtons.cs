namespace MainUI;

/// The ways to sort a list. Pressed again, one of them turns the order round.
public sealed class SortButtons(Sorting sorting) : Behaviour
{
    Button[] _sortBtns;
    int _order;
    bool _ascending = true;

    public bool IsFirst => _order == 0 && _ascending;

    protected override Element Layout() =>
        Row(Sizes.Near, [ .. _sortBtns = Each(sorting.Signs.Length, i => Filter(sorting.Signs[i], () => Press(i)).Wide(Sizes.Touch)) ]);

    protected override void OnCreate() => Mark();

    void Press(int order)
    {
        Api.Popup.Click();
        Sort(order, order != _order || !_ascending);
    }

    /// Back to the first order, which is asked for anew.
    public void Reset() => Sort(0, true);

    void Sort(int order, bool ascending)
    {
        _order = order;
        _ascending = ascending;
        Mark();
        sorting.Ask(order, ascending);
    }

    void Mark()
    {
        for (var i = 0; i < _sortBtns.Length; i++) _sortBtns[i].Chosen = i == _order;
    }
}
