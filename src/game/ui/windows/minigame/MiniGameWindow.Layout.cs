using T.Lang.UI;
using T.Server;

namespace ForemostUI;

partial class MiniGameWindow
{
    /// Who plays along, and with what.
    static readonly (Sprite Who, Picture What)[] s_pictures =
    [
        (R.Named.Sprite("IconStoryUnit_02000"), Art.Picture("stones/water")),
        (R.Named.Sprite("IconGuardian_22000"), Art.Picture("stones/fire")),
        (R.Named.Sprite("IconGuardian_32000"), Art.Picture("things/cupcake")),
        (R.Named.Sprite("IconMaster_01000"), Art.Picture("things/star")),
    ];

    protected override Element Layout()
    {
        (_btnTexts, _scoreTexts, _btns) = (new Amount[Games], new Label[Games], new Button[Games]);
        _panels = [ new Leaf([ Column(_banners = Each(Games, Banner)).Named("Tuto_MiniGame_Bottom1") ]), new ContentStorePanel(ContentStore.MiniGame) ];
        return Window(Heading(Say(T.SubId.LangGuide.Title, Guide)), CloseBtn, [
            Row(Sizes.Near, [
                .. _menuBtns = [ Choice(Art.Picture("things/gamepad"), Say(Common.Games), () => MenuButtonClick(0)).Grow(), Choice(Art.Shop, Say(Common.Shop), () => MenuButtonClick(1)).Grow().Named("Tuto_MiniGame_Top2") ],
                Purse(Image(MiniGames.Coin), _coinText = Heading()).Named("Tuto_MiniGame_Top1"),
            ]),
            Mask([ .. Each(_panels, static panel => (Element)panel) ]).Tall(Room),
        ], ContentsGuideBtn());
    }

    Element Banner(int index) => RowCard([ Row(Sizes.Edge, [
        Layers([ Image(s_pictures[index].Who).Square(Sizes.Detail), Image(s_pictures[index].What).Square(Sizes.Line).At(Spot.BottomRight, Sizes.Near, Sizes.Hair) ]).Square(Sizes.Detail),
        Column(Sizes.Hair, [ Heading(Say(MiniGames.Name(MiniGame.Mine + index))).ToLeft(), _scoreTexts[index] = Small().ToLeft().Named("Tuto_MiniGame_Bottom2") ]).Grow(),
        _btns[index] = Button(() => MineGameBtn(index), [ Small(Say(Common.Start)), _btnTexts[index] = Price(Art.Ruby) ]).Wide(Sizes.Buy).Named("Tuto_MiniGame_Bottom3"),
    ]) ]);
}
