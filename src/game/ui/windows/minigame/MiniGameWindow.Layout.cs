/*
 * Builds the window with its two tabs, the list of games and the shop. The arrays have one place
 * for each game in MiniGameInfo.All, in the same order, and the code that fills the texts and
 * handles the presses relies on that shared index.
 */
using T.Lang.UI;
using T.Server;

namespace ForemostUI;

partial class MiniGameWindow
{
    /// The number of games that fit without scrolling.
    const int Fitting = 4;

    protected override Element Layout()
    {
        var games = MiniGameInfo.All.Length;
        // Banner writes into these three arrays, so they must exist before Each calls it.
        _btnTexts = new Amount[games];
        _scoreTexts = new Label[games];
        _btns = new Button[games];
        _banners = Each(games, Banner);
        // The order must match the menu buttons below, which pass 0 for the games and 1 for the
        // shop to MenuButtonClick.
        _panels = [
            new ContentPanel([(games > Fitting ? Scroll(_banners) : (Element)Column(_banners)).Named("Tuto_MiniGame_Bottom1")]),
            new ContentStorePanel(ContentStore.MiniGame),
        ];
        return Window(Heading(Say(T.SubId.LangGuide.Title, Guide)), CloseBtn, [
            Row(Sizes.SmallGap, [
                .. _menuBtns = [
                    Choice(Art.Picture("things/gamepad"), Say(Common.Games), () => MenuButtonClick(0)).Grow(),
                    Choice(Art.Shop, Say(Common.Shop), () => MenuButtonClick(1)).Grow().Named("Tuto_MiniGame_Top2"),
                ],
                Balance(Image(MiniGames.Coin), _coinText = Heading()).Named("Tuto_MiniGame_Top1"),
            ]),
            Mask([.. Each(_panels, static panel => (Element)panel)]).Tall(PanelHeight),
        ], ContentsGuideBtn());
    }

    /// <summary>
    /// The lambda keeps the index, so a press reaches the right game even after OnFirstFrame has
    /// moved the banners.
    /// </summary>
    Element Banner(int index) => RowCard([Row(Sizes.Edge, [
        Layers([
            Image(R.Named.Sprite(MiniGameInfo.All[index].Portrait)).Square(Sizes.Detail),
            Image(Art.Picture(MiniGameInfo.All[index].Badge)).Square(Sizes.Line).At(Spot.BottomRight, Sizes.SmallGap, Sizes.TinyGap),
        ]).Square(Sizes.Detail),
        Column(Sizes.TinyGap, [
            Heading(Say(MiniGameInfo.All[index].Name)).ToLeft(),
            _scoreTexts[index] = Small().ToLeft().Named("Tuto_MiniGame_Bottom2"),
        ]).Grow(),
        _btns[index] = Button(() => MineGameBtn(index), [Small(Say(Common.Start)), _btnTexts[index] = Price(Art.Ruby)])
            .Wide(Sizes.Buy).Named("Tuto_MiniGame_Bottom3"),
    ])]);
}
