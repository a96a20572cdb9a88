/*
 * Builds the element tree of the loading screen and keeps the parts that change later in fields,
 * so that the rest of LoadingPanel can fill texts, bars, the character and the dropdown. The
 * loading, download and login boards share one column, and SetDownloadMode swaps the first two.
 * The login board, download board and dropdown start hidden, until the start has come far enough
 * for them.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class LoadingPanel
{
    const float UnitSize = 460, LanguageWidth = 212;

    static readonly Sprite Shadow = R.Named.Sprite("CharacterShadow");

    protected override Element Layout()
    {
        var screen = Layers([
            new TitleBackground(),
            Image(Shadow).Wide(UnitSize * .5f).Tall(60).At(Spot.Bottom, 0, -258),
            _charactor = Image().Square(UnitSize).At(Spot.Bottom, 0, -258),
            Column(Sizes.SmallGap, [
                _loadingBoard = Column([_loadingText = Label().As(Styles.OnArt).Centred(), _loadingBar = new Slider(Bars.Progress)]),
                _downloadBoard = Column([
                    _downloadText = Label().As(Styles.OnArt).Centred(),
                    _downloadBar = new Slider(Bars.Progress),
                ]).Hidden(),
                _loginBoard = SoftButton(Say(Common.계정_변경), SelectAccount).Hidden(),
                _versionText = Label().As(Styles.OnSlot).Centred(),
                Label(Text.Verbatim("© Wandlight Studio")).As(Styles.OnSlot).Centred(),
            ]).Wide(Sizes.Page).At(Spot.Bottom, 0, -Sizes.LargeGap),
            _selectLang = Dropdown(static _ => { }).Wide(LanguageWidth).At(Spot.TopRight, -Sizes.Edge, Sizes.Edge).Hidden(),
            _tipPanel = new TipPanel(),
        ]);
        // Set on the whole screen, not on a button; DisplayLoading ignores touches until loading
        // is complete.
        screen.Touch.Click = DisplayLoading;
        return screen;
    }
}
