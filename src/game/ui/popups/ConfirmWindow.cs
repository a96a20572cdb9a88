using T.Lang.UI;

namespace ForemostUI;

/// Says something that the player can only take note of.
public sealed class ConfirmWindow : YesNoWindow
{
    /// What was still being read when something newer came. It is told again, the last one first.
    readonly Stack<E.ConfirmPopupType> _earlier = [];

    protected override void OpenWinodw()
    {
        if (Asked != E.ConfirmPopupType.None && Asked != UI.G.Question) _earlier.Push(Asked);
        base.OpenWinodw();
        // After these the game begins anew or ends.
        if (Confirmation.IsFatal(Asked)) _earlier.Clear();
    }

    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        if (_earlier.TryPop(out var notice)) Api.Popup.Tell(notice);
    }

    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        _faceBookBtn = SoftButton(Say(Common.Details), OKBtn).Hidden(),
        Button(Say(Common.Ok), OKBtn).Wide(Sizes.Page / 2),
    ]);
}
