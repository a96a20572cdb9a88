/*
 * Lists guardians in a fixed number of rows, each of which looks up its place in _datas when
 * asked. GuardianSort, the callback of the sort buttons, refills and orders _datas and then marks
 * the rows stale. Until it has run, _datas is empty and each row finds null.
 */
using MainUI;
using T.Guardian;

namespace ForemostUI;

/// Lists the guardians who can join the crew.
public sealed class SelectCrewPanel : ListPanel
{
    const int Count = (int)GuardianType.End - 1;

    readonly GuardianComparer _comparer = new();
    readonly List<Gd.Guardian.Guardian> _datas = new(Count);
    SortButtons _sortBtns;

    protected override Element Layout() => Column(Sizes.SmallGap, [
        Row([
            RoundButton(Art.Left, Back),
            Space(),
            _sortBtns = new SortButtons(new(Sorting.Guardians(default).Signs, (order, asc) => GuardianSort(asc, (GuardianSortType)order))),
        ]),
        List([.. Each(Count, place => new SelectCrewItem(() => place < _datas.Count ? _datas[place] : null))]),
    ]);

    protected override IEnumerator<Pause> Init()
    {
        _sortBtns.Reset();
        return base.Init();
    }

    static void Back()
    {
        Api.Popup.Click();
        Api.Events.AddEvent(E.SelectMenu.GetFromPool(0));
    }

    void GuardianSort(bool asc, GuardianSortType sortType)
    {
        _datas.Clear();
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
            if (Api.Query.Guardian.GetGameData(type) is { } guardian) _datas.Add(guardian);
        // Sort reads the direction and the criterion from the comparer, so they are set first.
        // List.Sort may swap items that the comparer calls equal.
        _comparer.SetConfig(asc, sortType);
        _datas.Sort(_comparer);
        MarkRowsStale();
    }
}
