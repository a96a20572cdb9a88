/*
 * Lays out ten marks for the turns, a road with six places for sweets, the runner and the verdict,
 * and a board of 15 foods in 5 columns and 3 rows. The places and the runner start at the centre;
 * SetStage and SetRunningSide move them.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RunnerGameWindow
{
    const int Columns = 5;
    const float Place = 78, Stone = 100, Road = 190, Runner = 170, RunEndX = 375, Verdict = 150;

    protected override Common Instruction => Common.RememberTheRow;

    protected override Element[] Field() => [
        Layers([Row(Sizes.SmallGap, [.. _playCounts = Each(MaxPlayCount, _ => Image().Square(Sizes.Sign))]).At(Spot.Centre)])
            .Tall(Sizes.Sign),
        Mask([
            Panel(Frames.Tray, []),
            .. _showList = Each(MaxShowList, _ => Image().Square(Place).At(Spot.Centre).Named("Sweet")),
            _moveAlay = Image(R.Named.Sprite("Guardian_32000")).Square(Runner).At(Spot.Centre).Untouchable(),
            _finish = Image().Square(Verdict).At(Spot.Centre).Untouchable(),
        ]).Tall(Road),
        Board(Columns, Foods, Stone, Touched),
    ];
}
