using T.Dq;
using T.Lang.UI;
using T.Ranking;

namespace ForemostUI;

/// Lists the places of a ranking board. The first three are shown even if they are free. If showsRecord is true, the panel lists the
/// player's own results by season instead.
public sealed class RankingPanel(bool showsRecord = false) : PopupPanel
{
    const int MinTopPlaces = 3, RowsAbovePlayer = 1, MaxWaitFrames = 60;

    readonly List<(int Place, RankingDataCommon? Result)> _rows = [];
    readonly RankingDataCommonComparer _comparer = new();
    RowList<RankingListItem> _list;
    Image _hero;
    Element _onlyPlayerMessage, _notListed;
    Button[] _sortBtns = [];
    List<RankingDataCommon>? _board;

    protected override Element Layout()
    {
        var list = Layers([
            Horizon(),
            _content = _list = Rows<RankingListItem>(),
            _onlyPlayerMessage = Column(Sizes.Gap, [
                Layers([
                    Image(new Rays(Colours.Spark)).Square(Sizes.Hero * 1.4f).At(Spot.Centre),
                    _hero = Image().Square(Sizes.Hero).At(Spot.Centre),
                ]).Tall(Sizes.Hero),
                Paragraph(Say(Ranking.Alone)).Centred(),
            ]).At(Spot.Bottom, 0, -Sizes.LargeGap).Untouchable().Hidden(),
            _notListed = Paragraph(Say(Ranking.NotListed)).Centred().At(Spot.Centre).Untouchable().Hidden(),
        ]).Grow();
        if (!showsRecord) return list;
        _sortBtns = [
            Filter(Art.Down, () => SortButtonClick(0)).Wide(Sizes.Touch),
            Filter(Art.Up, () => SortButtonClick(1)).Wide(Sizes.Touch),
        ];
        return Column(Sizes.SmallGap, [Row(Sizes.SmallGap, [Heading(Say(Common.Raid)).ToLeft().Grow(), .. _sortBtns]), list]);
    }

    protected override bool ShowsHorizon => !_onlyPlayerMessage.Shown && !_notListed.Shown;

    /// Waits for the board before the window is shown, but not for long: the player must be able to close it if the connection is bad.
    protected override IEnumerator<Pause> Init()
    {
        for (var i = 0; i < MaxWaitFrames && _board is null && !showsRecord; i++) yield return Pause.Frame;
        Setting = true;
    }

    /// Shows the board. Null means that it is still loading.
    internal void Show(RankingType type, RankingViewType view, List<RankingDataCommon>? board)
    {
        _board = board;
        _rows.Clear();
        foreach (var row in board ?? [])
            if (row is not null) _rows.Add((row.Ranking, row));
        var players = _rows.Count;
        var own = _rows.FindIndex(static row => row.Result!.NickName == UserData.ServerValue.NickName);
        _notListed.Shown = board is not null && view == RankingViewType.User && players == 0;
        _onlyPlayerMessage.Shown = view == RankingViewType.Top && players == 1 && own == 0;
        if (_onlyPlayerMessage.Shown) _hero.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetId(UserData.MasterValue.EquipCostume));
        if (board is not null && view == RankingViewType.Top)
            while (_rows.Count < MinTopPlaces) _rows.Add((_rows.Count + 1, null));
        _list.Show(_rows, (item, row) => item.SetData(type, row.Place, row.Result));
        _list.Offset = 0;
        if (view == RankingViewType.User && own > RowsAbovePlayer + 1) _list.ScrollTo(own - RowsAbovePlayer);
    }

    /// Shows the player's results, followed by an announcement of more seasons.
    internal void ShowRecord(List<RankingDataCommon>? board, bool newestFirst = true)
    {
        _board = board;
        for (var i = 0; i < _sortBtns.Length; i++) _sortBtns[i].IsSelected = i == 0 == newestFirst;
        _comparer.SetConfig(newestFirst);
        board?.Sort(_comparer);
        _rows.Clear();
        foreach (var row in board ?? [])
            if (row is not null && _rows.Count < C.Game.PastEventSeason) _rows.Add((row.Season, row));
        if (board is not null) _rows.Add((0, null));
        _list.Show(_rows, static (item, row) => item.SetRecord(row.Place, row.Result));
        _list.Offset = 0;
    }

    void SortButtonClick(int index)
    {
        if (_board is null) return;
        Api.Popup.Click();
        ShowRecord(_board, index == 0);
    }
}
