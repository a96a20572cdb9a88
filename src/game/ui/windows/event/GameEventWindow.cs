using GameLobby;
using T.Guardian;
using T.Lang.UI;
using T.SubId;
using Coin = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// The winter event: a shop for event coins, missions, a tree that is decorated by purchases, and two backgrounds for the lobby.
public class GameEventWindow : SeasonalEventWindow
{
    const float ListHeight = 600, Tree = 300, BackgroundHeight = 200, BackgroundOffset = 170, Ornament = 30;

    /// The album ids of the two backgrounds.
    static readonly int[] s_eventAlbumIds = [
        Api.Id.AlbumGuardianBgResourceId((GuardianType)3, 2, true),
        Api.Id.AlbumGuardianBgResourceId((GuardianType)18, 2, true),
    ];

    /// The ornaments of the tree. Height is the distance from the top, Side that from the middle, both as a share of the tree's size.
    static readonly (string Thing, int Count, float Height, float Side)[] s_ornaments =
    [
        ("glowing-star", 1, .02f, 0), ("star", 2, .2f, 0), ("bell", 3, .29f, 0), ("ribbon", 2, .38f, 0), ("red-orb", 3, .46f, 0),
        ("green-orb", 4, .54f, 0), ("red-orb", 3, .63f, 0), ("green-orb", 4, .71f, 0), ("candy", 5, .79f, 0), ("gift", 6, .95f, 0),
        ("santa", 1, .9f, -.36f), ("sleigh", 1, .9f, .36f), ("sparkles", 1, .1f, 0),
    ];

    Tab[] _tabs;
    Label _eventCoin1, _eventCoin2;
    Image[] _eventAlbumBgs;
    Image[][] _ornaments;

    protected override Element Layout()
    {
        _panels =
        [
            new EventPanel(EventShopType.Shop_1),
            new EventPanel(EventShopType.Shop_2),
            new AchievementPanel(MissionTypes.EventAchievement),
            new ContentPanel(Content()),
        ];
        return Window(Say(Common.EventShop), CloseBtn, [
            [
                Balance(Image(CoinPicture(Coin.이벤트_하위_코인)), _eventCoin2 = Label()),
                Balance(Image(CoinPicture(Coin.이벤트_코인)), _eventCoin1 = Label()),
                Space(),
                ArticleButton(),
            ],
            Row(Sizes.SmallGap, [.. _tabs =
            [
                Tab(CoinPicture(Coin.이벤트_하위_코인)!, Say(Common.Shop), () => MenuBtnClick(0)),
                Tab(CoinPicture(Coin.이벤트_코인)!, Say(Common.Special), () => MenuBtnClick(1)),
                Tab(Art.Missions, Say(Common.Missions), () => MenuBtnClick(2)),
                Tab(Art.Landscape, Say(Common.Backgrounds), () => MenuBtnClick(3)),
            ]]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(ListHeight),
            ResetRow(),
        ]);
    }

    /// The content of the last tab.
    protected virtual Element[] Content()
    {
        _ornaments =
        [
            .. s_ornaments.Select(static (group, turn) => Each(group.Count, i => CreateOrnament(group, (i + turn) % group.Count))),
        ];
        return
        [
            Tray([Layers([
                Image(Art.Picture("things/christmas-tree")).Square(Tree).At(Spot.Centre),
                .. _ornaments.SelectMany(static images => images),
            ]).Tall(Tree)]),
            Paragraph(Say(Common.TreeExplain)).As(Styles.Small).Centred(),
            BackgroundPictures(),
        ];
    }

    /// Creates the pictures of the two backgrounds. A press opens the album page where the background can be bought.
    protected Element BackgroundPictures()
    {
        _eventAlbumBgs = Each(s_eventAlbumIds.Length, static _ =>
            Image().Wide(Sizes.Page).Tall(Sizes.Page * 16 / 9).At(Spot.Top, 0, -BackgroundOffset));
        return Grid(2, Each(s_eventAlbumIds.Length, i => (Element)Mask([
            _eventAlbumBgs[i],
            Slot(() => BackgroundClick(s_eventAlbumIds[i]), [
                Label(Name(i)).As(Styles.OnSlot).Centred().At(Spot.Bottom, 0, -Sizes.SmallGap),
            ]).Tall(BackgroundHeight),
        ]).Tall(BackgroundHeight)));
    }

    static void BackgroundClick(int albumId)
    {
        Api.Popup.Click();
        global::UI.G.FocusAlbumType = global::UI.AlbumType.Guardian;
        Api.Id.FromId(albumId, out _, out GuardianType guardian, out global::UI.G.FocusCostume);
        global::UI.G.FocusUnitId = Api.Id.ToId(T.Unit.Type.가디언, (int)guardian);
        Api.Popup.Open(E.WindowType.AlbumDetailWindow);
    }

    static Text Name(int index)
    {
        Api.Id.FromId(s_eventAlbumIds[index], out _, out GuardianType guardian, out var costume);
        return Say(LangGuardianCostume.Title, (int)guardian, costume);
    }

    /// Creates ornament i of a group. Higher numbers are further from the middle. The caller begins each group with another number, so that
    /// the first few ornaments are not all in the middle.
    static Image CreateOrnament((string Thing, int Count, float Height, float Side) group, int i)
    {
        var step = group.Count % 2 == 1 ? (i + 1) / 2 : i / 2 + .5f;
        var place = Tree * (group.Side + (i % 2 == 0 ? step : -step) * (.08f + .65f * group.Height) / group.Count);
        return Image(Art.Picture($"things/{group.Thing}")).Square(Ornament).At(Spot.Top, place, (Tree - Ornament) * group.Height).Hidden();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        ShowPanel(0, _tabs);
        SetEventAlbumBgInfo();
    }

    void MenuBtnClick(int index)
    {
        Api.Popup.Click();
        ShowPanel(index, _tabs);
    }

    void SetEventAlbumBgInfo()
    {
        for (var i = 0; i < _eventAlbumBgs.Length; i++) Start(AlbumBg.Show(s_eventAlbumIds[i], _eventAlbumBgs[i]));
    }

    protected override void Refresh()
    {
        base.Refresh();
        _eventCoin1.Text = Text.Number(Dq.Ask.GameEvent.GetEventCount(Account, Coin.이벤트_코인));
        _eventCoin2.Text = Text.Number(Dq.Ask.GameEvent.GetEventCount(Account, Coin.이벤트_하위_코인));
        if (_ornaments is not null) SetXmasTree();
    }

    /// The save has no counter for ornaments, so one is shown for each purchase, taken from all groups in turn. After the first restock of
    /// the shop, all ornaments are shown.
    void SetXmasTree()
    {
        var left = Dq.Ask.Server.GetEventCount(Account, Item.구매_초기화) > 0 ? int.MaxValue : 0;
        for (var item = Item.코스튬_쿠폰; item < Item.구매_초기화 && left < int.MaxValue; item++) left += Dq.Ask.Server.GetEventCount(Account, item);
        for (var turn = 0; turn < _ornaments.Max(static images => images.Length); turn++)
            foreach (var images in _ornaments)
                if (turn < images.Length) images[turn].Shown = left-- > 0;
    }
}
