using GameLobby;
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Coin = Dq.Ask.GameEvent.EventType;
using Item = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// A winter's event: its coins, a tree that every purchase decorates, and two lands for the lobby.
public class GameEventWindow : SeasonWindow
{
    const float List = 600, Tree = 300, Land = 200, Above = 170, Ornament = 30;

    /// Who lives in the lands that can be won.
    static readonly int[] s_eventAlbumIds = [Api.Id.AlbumGuardianBgResourceId((GuardianType)3, 2, true), Api.Id.AlbumGuardianBgResourceId((GuardianType)18, 2, true)];

    /// What hangs on the tree, how many of it find a place there, and where the first one does.
    static readonly (Item Item, string Thing, int Count, float Height)[] s_ornaments =
    [
        (Item.큰_별, "glowing-star", 1, .02f), (Item.작은_별, "star", 4, .2f), (Item.실버_벨, "bell", 4, .33f), (Item.장식_끈, "ribbon", 4, .42f), (Item.작은_붉은_방울, "red-orb", 5, .5f), (Item.작은_초록_방울, "green-orb", 5, .58f),
        (Item.붉은_방울, "red-orb", 5, .66f), (Item.초록_방울, "green-orb", 5, .74f), (Item.리본끈_장식_지팡이, "candy", 4, .82f), (Item.선물_상자, "gift", 6, .92f),
        (Item.산타_인형, "santa", 1, .86f), (Item.루돌프_인형, "sleigh", 1, .96f), (Item.트리_전구, "sparkles", 1, .1f),
    ];

    Tab[] _tabs;
    Label _eventCoin1, _eventCoin2;
    Image[] _eventAlbumBgs;
    Image[][] _ornaments;

    protected override Element Layout() => Window(Say(Common.EventShop), CloseBtn, [
        [ Purse(Image(CoinPicture(Coin.이벤트_하위_코인)), _eventCoin2 = Label()), Purse(Image(CoinPicture(Coin.이벤트_코인)), _eventCoin1 = Label()), Space(), Page() ],
        Row(Sizes.Near, [ .. _tabs =
        [
            Tab(CoinPicture(Coin.이벤트_하위_코인)!, Say(Common.Shop), () => MenuBtnClick(0)), Tab(CoinPicture(Coin.이벤트_코인)!, Say(Common.Special), () => MenuBtnClick(1)),
            Tab(Art.Missions, Say(Common.Missions), () => MenuBtnClick(2)), Tab(Art.Landscape, Say(Common.Backgrounds), () => MenuBtnClick(3)),
        ] ]),
        Mask([ .. Each<PopupPanel, Element>(_panels = [ new EventPanel(EventShopType.Shop_1), new EventPanel(EventShopType.Shop_2), new AchievementPanel(MissionTypes.EventAchievement), new Leaf(Content()) ], static panel => panel) ]).Tall(List),
        ResetRow(),
    ]);

    /// What the event shows beside its lists.
    sealed class Leaf(Element[] content) : PopupPanel
    {
        protected override Element Layout() => Column(content);
    }

    protected virtual Element[] Content() =>
    [
        Tray([ Layers([
            Image(Art.Picture("things/christmas-tree")).Square(Tree).At(Spot.Centre),
            .. (_ornaments = [ .. s_ornaments.Select(static group => Each(group.Count, i => Hang(group, i))) ]).SelectMany(static images => images),
        ]).Tall(Tree) ]),
        Lands(),
    ];

    protected Element Lands()
    {
        _eventAlbumBgs = Each(s_eventAlbumIds.Length, static _ => Image().Wide(Sizes.Page).Tall(Sizes.Page * 16 / 9).At(Spot.Top, 0, -Above));
        return Grid(2, Each(s_eventAlbumIds.Length, i => (Element)Mask([ _eventAlbumBgs[i], Label(Name(i)).As(Styles.OnSlot).Centred().At(Spot.Bottom, 0, -Sizes.Near) ]).Tall(Land)));
    }

    static Text Name(int land)
    {
        Api.Id.FromId(s_eventAlbumIds[land], out _, out GuardianType guardian, out var costume);
        return Say(LangGuardianCostume.Title, (int)guardian, costume);
    }

    static Image Hang((Item Item, string Thing, int Count, float Height) group, int i)
    {
        var width = Tree * (.12f + .7f * group.Height);
        return Image(Art.Picture($"things/{group.Thing}")).Square(Ornament).At(Spot.Top, group.Count == 1 ? 0 : width * (i / (group.Count - 1f) - .5f), (Tree - Ornament) * group.Height).Hidden();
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

    void SetXmasTree()
    {
        for (var group = 0; group < _ornaments.Length; group++)
        {
            var count = Dq.Ask.Server.GetEventCount(Account, s_ornaments[group].Item);
            for (var i = 0; i < _ornaments[group].Length; i++) _ornaments[group][i].Shown = i < count;
        }
    }
}
