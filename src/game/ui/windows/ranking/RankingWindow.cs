/*
 * Shows one ranking board at a time, in one of two views. A change of board or view goes through
 * Show, which marks the buttons, writes the player's own record and calls GetRanking. That fills
 * the panel with the cached rows at once and sends a request if they are missing or out of date.
 * OnResponse stores the answer, rewrites the record and refills the panel if the same board and
 * view are still chosen.
 */
using T.Dq;
using T.Lang.UI;
using T.Map;
using T.Ranking;
using T.Server;
using T.SubId;

namespace ForemostUI;

/// Shows the ranking boards, either the first places or those around the player. The player's own record is above the list.
public sealed partial class RankingWindow : PopupWindow
{
    const float ListHeight = 560;

    /// <summary>
    /// Index 0 holds the place, index 1 the result.
    /// </summary>
    readonly Label[] _recordInfoText = new Label[2];
    RankingPanel _panel;
    Label _name;
    Image _recordInfoIcon;
    Button[] _typeMenuBtns, _viewMenuBtns;
    Button _faceBook;

    RankingViewType _viewType;

    internal Board Board { get; private set; } = Board.All[0];

    static Sprite? PictureOf(Board board) => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconTypeRanking, (int)board.Type);

    protected override Element Layout()
    {
        _panels = [_panel = new RankingPanel()];
        return Window(Say(Common.Rankings), CloseBtn, [
            Grid(Board.All.Length, _typeMenuBtns = Each(Board.All, board => Filter(PictureOf(board)!, () => TypeMenuButtonClick(board)))),
            Card([Row(Sizes.Gap, [
                _recordInfoIcon = Image().Square(Sizes.Touch),
                Column(Sizes.TinyGap, [
                    _name = Heading().ToLeft(),
                    Row([_recordInfoText[0] = Label().ToLeft().Grow(), _recordInfoText[1] = Label()]),
                ]).Grow(),
                _faceBook = SoftButton(Say(Common.Share), ShareFacebook),
            ])]),
            Grid(2, _viewMenuBtns = [
                Choice(Say(Ranking.BestPlayers), () => ViewMenuButtonClick(RankingViewType.Top)),
                Choice(Say(Ranking.AroundMe), () => ViewMenuButtonClick(RankingViewType.User)),
            ]),
            Mask([_panel]).Tall(ListHeight),
        ]);
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _faceBook.Shown = Device.Forum.Available;
        // Must come before Show, which reads _boards and _myData; otherwise the rows and record of
        // the previous player could appear.
        ClearCacheIfPlayerChanged();
        SetMenuPanels();
        Show(Board.Of(global::UI.G.FocusRankingType) ?? Board.All[0], RankingViewType.Top);
    }

    /// Puts the raid board that concerns the player before the other two.
    void SetMenuPanels()
    {
        var requested = global::UI.G.FocusRankingType;
        var isFree = global::UI.G.PakageType != RegularType.Regular;
        // The two types after "is" form one pattern, so isFree is required for both Stage and
        // MissionPoint.
        var isServantRaid = requested == RankingType.ServantRaid || isFree && requested is RankingType.Stage or RankingType.MissionPoint;
        var first = isServantRaid ? RankingType.ServantRaid
            : UserData.ServerValue.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate ? RankingType.NewRaid
            : RankingType.Raid;
        // False sorts before true and the sort is stable, so the board of type first leads and the
        // other raids keep their order.
        var raids = Board.All.Where(static board => board.Score is null).OrderBy(board => board.Type != first);
        // Boards with a score that stand before the first raid are left out here, so their buttons
        // are not moved and stay in front.
        var afterRaids = Board.All.SkipWhile(static board => board.Score is not null).Where(static board => board.Score is not null);
        // Only the buttons on screen change places. The array keeps the order of Board.All, by
        // which Show finds the selected button.
        foreach (var board in raids.Concat(afterRaids)) _typeMenuBtns[Array.IndexOf(Board.All, board)].Object.PlaceLast();
    }

    /// Shares a screenshot of the board in the forum.
    static void ShareFacebook()
    {
        global::UI.G.FocusScreenshot = Pictures.Screenshot;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.FacebookWindow);
    }

    void TypeMenuButtonClick(Board board)
    {
        Api.Popup.Click();
        if (board != Board) Show(board, RankingViewType.Top);
    }

    void ViewMenuButtonClick(RankingViewType view)
    {
        Api.Popup.Click();
        if (view != _viewType) Show(Board, view);
    }

    void Show(Board board, RankingViewType view)
    {
        // Both are set before GetRanking, because OnResponse compares them with its own board and
        // view to decide whether to display the rows.
        Board = board;
        _viewType = view;
        for (var i = 0; i < _typeMenuBtns.Length; i++) _typeMenuBtns[i].IsSelected = Board.All[i] == board;
        for (var i = 0; i < _viewMenuBtns.Length; i++) _viewMenuBtns[i].IsSelected = i == (int)view;
        _recordInfoIcon.Picture = PictureOf(board);
        _name.Text = Say(board.Name);
        SetMyRecordInfo();
        GetRanking(board.Type, view);
    }

    void SetMyRecordInfo()
    {
        // Without a response for this player there is no record, and the default gives rank 0.
        var (rank, value, time) = _myData is { } me ? Board.ReadOwn(me) : default;
        var place = Dq.Game.F.GetRankText(rank, Board.Type);
        // A bare number gets the wording for a place; any other text from GetRankText is shown as
        // it is.
        _recordInfoText[0].Text = place == $"{rank}" ? Say(Ranking.순위_위).With(rank) : Text.Verbatim(place);
        _recordInfoText[1].Text = Text.Verbatim(Dq.Game.F.GetRankInfoText(value, time, Board.Type));
    }
}
