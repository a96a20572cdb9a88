/*
 * Lays out the question above its No and Yes buttons.
 */
using T.Lang.UI;

namespace ForemostUI;

partial class YesNoWindow
{
    /// <summary>
    /// _message must be assigned here, because SetText writes to it.
    /// </summary>
    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        Grid(2, [SoftButton(Say(Common.No), CloseBtn), Button(Say(Common.Yes), OKBtn).Named("Tuto_CommonPopup_OKBtn")]),
    ]);
}
