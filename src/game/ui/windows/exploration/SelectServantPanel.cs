/*
 * Creates one row for each servant number and sorts the numbers behind the rows, which read theirs
 * through the indexer. Rows whose servant fails CanChoose are not listed.
 */
using MainUI;
using T.Guardian;

namespace ForemostUI;

/// Lists the servants who are not away, and whose grade is high enough for the exploration.
public sealed class SelectServantPanel : ListPanel
{
    /// <summary>
    /// Starts at 1, because 0 stands for an empty place.
    /// </summary>
    readonly int[] _datas = [.. Enumerable.Range(1, C.Adventure.MaxServant)];
    readonly ServantComparer _comparer = new();
    SortButtons _sortBtns;

    public int this[int place] => _datas[place];

    protected override Element Layout() => Column(Sizes.SmallGap, [
        Row([Space(), _sortBtns = new SortButtons(new([Art.Dust, Art.Up, Art.Picture("things/medal")], ServantSort))]),
        List([.. Each(C.Adventure.MaxServant, place => new SelectServantItem(this, place))]),
    ]);

    public bool CanChoose(int servant) =>
        !ExplorationWindow.isInExploration(servant)
            && Dq.Ask.Adventure.CanAdventure(UserData.ServerValue, UserData.GuardiansValue, servant, global::UI.G.FocusAdventureKind);

    protected override IEnumerator<Pause> Init()
    {
        _sortBtns.Reset();
        return base.Init();
    }

    void ServantSort(int order, bool ascending)
    {
        // The position of a sort button is cast to ServantSortType, so the order of the pictures
        // in Layout must match the enum.
        _comparer.SetConfig(ascending, (ServantSortType)order);
        Array.Sort(_datas, _comparer);
    }
}
