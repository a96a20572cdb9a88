/*
 * Lays out the field of the star game: the falling objects, two copies of Pirel and the two
 * steering buttons. Field also fills the arrays that the game logic works on, so it has to run
 * before a round is prepared.
 */
using T.Lang.UI;
using T.Orvo;

namespace ForemostUI;

partial class AvoidGameWindow
{
    const float FieldWidth = 480, FieldHeight = 680, Ground = -190, Figure = 190, GoldSize = 60, SilverSize = 48, BadSize = 54;

    protected override Common Instruction => Common.CatchTheStars;

    protected override Element[] Field()
    {
        // The order must match the constants Bad = 0, Silver = 1 and Gold = 2, which index this
        // array. It is filled before the elements below, which spread it into the mask.
        _pools = [
            _badObjects = Each(12, static _ => new DropObject(Tags.BadObject, Art.Picture("things/clock"), BadSize)),
            _silverStars = Each(12, static _ => new DropObject(Tags.SilverStar, R.Named.Sprite("DropStar"), SilverSize)),
            _goldStars = Each(3, static _ => new DropObject(Tags.GoldStar, R.Named.Sprite("DropStarB"), GoldSize)),
        ];
        return [
            Row(Sizes.SmallGap, [
                Space(),
                Mask([
                    Panel(Frames.Tray, []),
                    new StarBackGround(),
                    .. _charactor = Each(2, Pirel),
                    .. _pools.SelectMany(static pool => pool).Select(static item => (Element)item),
                ]).Wide(FieldWidth).Tall(FieldHeight),
                Space(),
            ]),
            Grid(2, [HoldButton(Art.Left, PressLeft), HoldButton(Art.Right, PressRight)]),
        ];
    }

    /// <summary>
    /// Only the figure is kept in _images, so hopping and turning leave the bucket still.
    /// </summary>
    Element Pirel(int index) => Layers([
        _images[index] = Image(R.Named.Sprite("Master_01000")).Square(Figure).At(Spot.Centre, 0, 50).Untouchable(),
        Image(Art.Picture("things/bucket")).Square(BasketWidth).At(Spot.Centre, 0, -30).Untouchable(),
    ]).Square(Figure).At(Spot.Centre).Named("Pirel");

    /// Creates a button that is held down. The finger can slide from one button to the other.
    static Button HoldButton(Picture way, Action<bool> press)
    {
        // The click does nothing; Enter and Exit report when holding starts and ends.
        var button = Button(static () => { }, [Image(way).Square(Sizes.Icon)]);
        button.Touch.Enter = _ => press(true);
        button.Touch.Exit = _ => press(false);
        return button;
    }
}
