/*
 * Builds the dialog and assigns the labels and pictures that OpenWinodw fills, with the price on
 * the left of the change and the goods on the right.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class ConversionGageWindow
{
    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        Change(PictureAndAmount(_potion = Image(), _beforeLevel = Title()), PictureAndAmount(_icon = Image(), _afterLevel = Title())),
        _count = Label(),
        Grid(2, [SoftButton(Say(Common.Cancel), CloseBtn), Button(Say(Common.Exchange), OKBtn)]),
    ]);

    static Stack PictureAndAmount(Image picture, Label amount) => Column([picture.Square(Sizes.Detail), amount]);
}
