using T.Dq;
using T.Lang.UI;
using T.Map;
using T.Server;
using T.SubId;

namespace ForemostUI;

/// Who is best, on five boards: the first places, or those around the player. His own record stands above.
public sealed partial class RankingWindow : PopupWindow
{
    const int Boards = (int)RankingType.MissionPoint + 1;
    const float List = 560;

    static readonly Text[] s_names = [ Say(Ranking.스테이지), Say(Common.Raid), Say(Ranking.NewRaid), Say(Ranking.ServantRaid), Say(Ranking.MissionScore) ];

    readonly Label[] _recordInfoText = new Label[2];
    RankingPanel _panel;
    Label _name;
    Image _recordInfoIcon;
    Button[] _typeMenuBtns, _viewMenuBtns;
    Button _faceBook;

    RankingType _type;
    RankingViewType _viewType;

    internal RankingType Board => _type;

    static Sprite? TypePicture(int type) => R.UI.Sprite(Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconTypeRanking, type));

    protected override Element Layout()
    {
        _panels = [ _panel = new RankingPanel() ];
        return Window(Say(Common.Rankings), CloseBtn, [
            Grid(Boards, _typeMenuBtns = Each(Boards, type => Filter(TypePicture(type)!, () => TypeMenuButtonClick(type)))),
            Card([ Row(Sizes.Gap, [
                _recordInfoIcon = Image().Square(Sizes.Touch),
                Column(Sizes.Hair, [ _name = Heading().ToLeft(), Row([ _recordInfoText[0] = Label().ToLeft().Grow(), _recordInfoText[1] = Label() ]) ]).Grow(),
                _faceBook = SoftButton(Say(Common.Share), ShareFacebook),
            ]) ]),
            Grid(2, _viewMenuBtns = [ Choice(Say(Ranking.BestPlayers), () => ViewMenuButtonClick(RankingViewType.Top)), Choice(Say(Ranking.AroundMe), () => ViewMenuButtonClick(RankingViewType.User)) ]),
            Mask([ _panel ]).Tall(List),
        ]);
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _faceBook.Shown = Device.Forum.Available;
        KnowPlayer();
        SetMenuPanels();
        Show(global::UI.G.FocusRankingType, RankingViewType.Top);
    }

    /// Of the three raids, the one that concerns him stands first.
    void SetMenuPanels()
    {
        var asked = global::UI.G.FocusRankingType;
        var isFree = global::UI.G.PakageType != RegularType.Regular;
        var first = asked == RankingType.ServantRaid || isFree && asked is RankingType.Stage or RankingType.MissionPoint ? RankingType.ServantRaid
            : UserData.ServerValue.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate ? RankingType.NewRaid : RankingType.Raid;
        _typeMenuBtns[(int)first].Object.PlaceLast();
        for (var raid = RankingType.Raid; raid <= RankingType.ServantRaid; raid++)
            if (raid != first) _typeMenuBtns[(int)raid].Object.PlaceLast();
        _typeMenuBtns[(int)RankingType.MissionPoint].Object.PlaceLast();
    }

    /// The forum takes a picture of the board.
    static void ShareFacebook()
    {
        global::UI.G.FocusScreenshot = Pictures.Screen;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.FacebookWindow);
    }

    void TypeMenuButtonClick(int type)
    {
        Api.Popup.Click();
        if (type != (int)_type) Show((RankingType)type, RankingViewType.Top);
    }

    void ViewMenuButtonClick(RankingViewType view)
    {
        Api.Popup.Click();
        if (view != _viewType) Show(_type, view);
    }

    void Show(RankingType type, RankingViewType view)
    {
        (_type, _viewType) = (type, view);
        for (var i = 0; i < Boards; i++) _typeMenuBtns[i].Chosen = i == (int)type;
        for (var i = 0; i < _viewMenuBtns.Length; i++) _viewMenuBtns[i].Chosen = i == (int)view;
        (_recordInfoIcon.Picture, _name.Text) = (TypePicture((int)type), s_names[(int)type]);
        SetMyRecordInfo();
        GetRanking(type, view);
    }

    void SetMyRecordInfo()
    {
        var (rank, value, time) = _myData is not { } me ? default : _type switch
        {
            RankingType.Stage => (me.StageRanking, me.HighestStage, 0),
            RankingType.Raid => (me.RaidRanking, me.RaidDamage, me.RaidClearTime),
            RankingType.NewRaid => (me.NewRaidRanking, me.NewRaidDamage, me.NewRaidClearTime),
            RankingType.ServantRaid => (me.ServantRaidRanking, me.ServantRaidDamage, me.ServantRaidClearTime),
            _ => (me.MissionPointRanking, (long)me.MissionPoint, 0f),
        };
        var place = Dq.Game.F.GetRankText(rank, _type);
        _recordInfoText[0].Text = place == $"{rank}" ? Say(Ranking.순위_위).With(rank) : Text.Verbatim(place);
        _recordInfoText[1].Text = Text.Verbatim(Dq.Game.F.GetRankInfoText(value, time, _type));
    }
}
