/*
 * Creates the dialog with a fixed number of material boards, which OpenWinodw fills or hides to
 * suit the recipe.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class MakeAlchemyWindow
{
    /// <summary>
    /// Matches the longest recipe, a skill stone from level 7: crystals, souls, shards and sources
    /// of life. A fifth material would get no board.
    /// </summary>
    const int MaxMaterials = 4;

    protected override Element Layout()
    {
        _icons = Each(MaxMaterials, _ => Image());
        _requireAmounts = Each(MaxMaterials, _ => Heading().Centred());
        _currentAmounts = Each(MaxMaterials, _ => Small().Centred());
        _boards = Each(MaxMaterials, i =>
            (Element)Panel(Frames.Centred, [_icons[i].Square(Sizes.Portrait), _requireAmounts[i], _currentAmounts[i]]).Grow());
        return Dialog([
            _message = Paragraph().As(Styles.Heading),
            Row(_boards),
            Grid(2, [
                SoftButton(Say(Common.Cancel), CloseBtn),
                _makeBtn = Button(OKBtn, [_make = Label(), Price(Image(Art.Ruby), _price = Small())])
                    .Named("Tuto_SkillStone_UpgradeBtn"),
            ]),
        ]);
    }
}
