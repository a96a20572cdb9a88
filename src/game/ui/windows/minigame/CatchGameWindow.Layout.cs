using System.Numerics;
using T.Lang.UI;

namespace ForemostUI;

partial class CatchGameWindow
{
    const int Columns = 7, Places = 7;
    const float Stone = 76, Stage = 264, Runner = 124, Visitor = 270, Target = 108, Waiting = 50;

    /// The points between which Eleanor runs, and the places where she stands and hides when she appears.
    static readonly Vector3 RightPos = new(225, 64, 0), LeftPos = new(-225, 64, 0), AppearPos = default, DisappearPos = new(0, -Stage, 0);

    protected override Common Instruction => Common.HandOverTheLargeGem;

    protected override Element[] Field() => [
        Mask([
            Panel(Frames.Tray, []),
            _moveIlenoar = Image(_ilenoarSprites[0]).Square(Runner).At(Spot.Centre).Untouchable(),
            _hideIlenoar = Image(_ilenoarSprites[0]).Square(Visitor).At(Spot.Centre).Untouchable().Named("Visitor"),
            _queue = Row(Sizes.Edge, [.. _showList = Each(Places, Place)]).At(Spot.Bottom, 0, -Sizes.SmallGap),
        ]).Tall(Stage),
        Board(Columns, Gems + 1, Stone, Touched),
    ];

    /// The requested gem is the large one in the middle.
    static Image Place(int index) => index == Center ? Image().Square(Target).Named("Asked") : Image().Square(Waiting);
}
