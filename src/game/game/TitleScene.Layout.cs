/*
 * Builds the title screen from a meadow, sparks sized 12 to 33 by index, and the logo.
 */
namespace Wandlight;

partial class TitleScene
{
    protected override Element Layout() => Layers([
        Image(Art.Picture("scenes/meadow")),
        .. _sparks = Each(Sparks, i => Image(Sign.Spark).Square(12 + i * 7 % 22).At(Spot.Centre)),
        _logo = Image(Art.Picture("logo/wandlight")).Wide(560).Tall(300).At(Spot.Top, 0, 20),
    ]).OnCanvas();
}
