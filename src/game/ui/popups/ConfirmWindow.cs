using T.Lang.UI;

namespace ForemostUI;

/// Says something that the player can only take note of.
public sealed class ConfirmWindow : YesNoWindow
{
    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        _faceBookBtn = SoftButton(Say(Common.Details), OKBtn).Hidden(),
        Button(Say(Common.Ok), OKBtn).Wide(Sizes.Page / 2),
    ]);
}
