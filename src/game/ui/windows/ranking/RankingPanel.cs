using T.Dq;
using T.Lang.UI;
using T.Ranking;

namespace ForemostUI;

/// The places of one board. While few have come there, the first three stand there all the same and wait.
public sealed class RankingPanel : PopupPanel
{
    const int Podium = 3, Above = 1, Patience = 60;

    readonly List<(int Place, RankingDataCommon? Who)> _rows = [];
    RowList<RankingListItem> _list;
    Image _self;
    Element _alone, _notListed;
    bool _hasBoard;

    protected override Element Layout() => Layers([
        _list = Rows<RankingListItem>(),
        _alone = Column(Sizes.Gap, [ Layers([ Image(new Rays(Colours.Spark)).Square(Sizes.Hero * 1.4f).At(Spot.Centre), _self = Image().Square(Sizes.Hero).At(Spot.Centre) ]).Tall(Sizes.Hero), Paragraph(Say(Ranking.Alone)).Centred() ]).At(Spot.Bottom, 0, -Sizes.Far).Untouchable().Hidden(),
        _notListed = Paragraph(Say(Ranking.NotListed)).Centred().At(Spot.Centre).Untouchable().Hidden(),
    ]).Grow();

    /// The window comes with its board, but not too late either: it can be closed while the way to the server is bad.
    protected override IEnumerator<Pause> Init()
    {
        for (var i = 0; i < Patience && !_hasBoard; i++) yield return Pause.Frame;
        Setting = true;
    }

    /// Nothing, as long as the board is on its way.
    internal void Show(RankingType type, RankingViewType view, List<RankingDataCommon>? board)
    {
        _hasBoard = board is not null;
        _rows.Clear();
        foreach (var row in board ?? [])
            if (row is not null) _rows.Add((row.Ranking, row));
        var players = _rows.Count;
        var own = _rows.FindIndex(static row => row.Who!.NickName == UserData.ServerValue.NickName);
        _notListed.Shown = _hasBoard && view == RankingViewType.User && players == 0;
        _alone.Shown = view == RankingViewType.Top && players == 1 && own == 0;
        if (_alone.Shown) _self.Picture = R.UI.Sprite(Utl.Resource.Icon.Master.GetId(UserData.MasterValue.EquipCostume));
        if (_hasBoard && view == RankingViewType.Top)
            while (_rows.Count < Podium) _rows.Add((_rows.Count + 1, null));
        _list.Show(_rows, (item, row) => item.SetData(type, row.Place, row.Who));
        _list.Offset = 0;
        if (view == RankingViewType.User && own > Above + 1) _list.GoTo(own - Above);
    }
}
