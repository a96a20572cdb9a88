/*
 * Gives the mini-games a common window: instruction, coins, timer, the field of the game, and
 * above them the warning and the result banners. Layout is sealed, so a game adds its own part
 * through Instruction and Field. A game with tiles calls Board from Field, which fills _gemStones
 * and _frames for its logic to change later.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class GameWindow
{
    /// <summary>
    /// Static fields are initialised in the order written, so s_timerStyle must stay before the
    /// style derived from it.
    /// </summary>
    static readonly TextStyle
        s_timerStyle = Styles.OnArt,
        s_timerWarningStyle = s_timerStyle with { Outline = Colours.RedLow },
        s_victory = Styles.Damage with { Outline = Colours.GoldLip };
    static readonly Frame s_alarm = new() { Top = Colours.Red, Bottom = Colours.RedLow, Radius = 30 };

    /// The tiles of a board, normal and pressed.
    static readonly Frame
        s_tile = Frames.Card with { Radius = 16, Depth = 4 },
        s_pressedTile = s_tile with { Top = Colours.Spark, Bottom = Colours.Gold, Lip = Colours.GoldLip };

    /// <summary>
    /// Both arrays stay empty in a game that does not call Board.
    /// </summary>
    protected Image[] _gemStones = [];
    protected Element[] _frames = [];
    protected Gauge _timer;
    protected Label _timerText, _info;
    Element _timeOver, _victory, _warning;

    /// The instruction for the player.
    protected abstract Common Instruction { get; }

    protected abstract Element[] Field();

    /// <summary>
    /// The warning and the banners are untouchable, so they do not take touches from the game below
    /// them.
    /// </summary>
    protected sealed override Element Layout() => Layers([
        Window(Say(T.Server.MiniGameInfo.Of(Game)!.Name), CloseBtn, [
            Paragraph(Say(Instruction)).As(Styles.Heading).Centred(),
            Row(Sizes.Edge, [
                Balance(Image(MiniGames.Coin), _info = Heading().Wide(Sizes.Icon)),
                _timer = Gauge(Bars.Progress),
                _timerText = Label().As(s_timerStyle).Wide(Sizes.Line).Centred(),
            ]),
            .. Field(),
        ]),
        _warning = Panel(s_alarm, []).Untouchable(),
        _timeOver = ResultBanner(Common.TimeIsUp, Styles.Damage),
        _victory = ResultBanner(Common.Victory, s_victory),
    ]);

    static Element ResultBanner(Common words, TextStyle style) =>
        Panel(Frames.Toast, [Label(Say(words)).As(style)]).Untouchable().At(Spot.Centre);

    /// Creates a grid of tiles. touched is called when the finger goes down, because the tile may have changed when it goes up.
    protected Grid Board(int columns, int count, float height, Action<int> touched)
    {
        _gemStones = Each(count, _ => Image().Square(height * .8f).At(Spot.Centre));
        // The pressed look lies ready on each tile, switched off; the game enables it by index.
        _frames = Each(count, _ => (Element)new Stack(s_pressedTile) { Enabled = false });
        // Place reads both arrays, so they are filled before the grid is built. One index stands
        // for the same tile in both and in touched.
        return new Grid(columns, Sizes.SmallGap).Holding(Each(count, Place));

        Element Place(int index)
        {
            var place = Slot(static () => { }, [Panel(s_tile, []), _frames[index], _gemStones[index]]).Tall(height).Named("Place");
            place.Touch.Down = _ => touched(index);
            return place;
        }
    }
}
