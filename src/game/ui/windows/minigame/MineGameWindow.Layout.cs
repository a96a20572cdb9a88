/*
 * Lays out the field of the pairs game: the portrait above a board of 6 columns, which 42 stones
 * fill in 7 rows.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class MineGameWindow
{
    const int Columns = 6;
    const float Stone = 84, Portrait = 150;

    protected override Common Instruction => Common.FindThePairs;

    protected override Element[] Field() => [
        Layers([_nazar = Image(_nazarSprites[0]).Square(Portrait).At(Spot.Centre).Untouchable()]).Tall(Portrait),
        Board(Columns, AllCount, Stone, Touched),
    ];
}
