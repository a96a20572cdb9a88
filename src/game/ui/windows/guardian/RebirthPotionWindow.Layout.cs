/*
 * Builds the dialog with the amount picker, whose changes call ChangedGageValue, and places the
 * level before and after side by side.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class RebirthPotionWindow
{
    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        Balance(_icon = Image(), _amount = Label()).Wide(Sizes.Buy),
        Change(_beforeLevel = Title().Centred(), _afterLevel = Title().Centred()),
        _gage = new AmountPicker(ChangedGageValue),
        Grid(2, [SoftButton(Say(Common.Cancel), CloseBtn), _useBtn = Button(Say(Common.Use), OKBtn)]),
    ]);
}
