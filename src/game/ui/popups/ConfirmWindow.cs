using T.Lang.UI;

namespace ForemostUI;

/// Shows a notice that the player can only confirm.
public sealed class ConfirmWindow : YesNoWindow
{
    /// Notices that a newer one has replaced before the player closed them. They are shown again afterwards, latest first.
    readonly Stack<E.ConfirmPopupType> _replacedNotices = [];

    protected override void OpenWinodw()
    {
        if (Question != E.ConfirmPopupType.None && Question != UI.G.Question) _replacedNotices.Push(Question);
        base.OpenWinodw();
        // A fatal notice restarts or ends the game.
        if (Confirmation.IsFatal(Question)) _replacedNotices.Clear();
    }

    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        if (_replacedNotices.TryPop(out var notice)) Api.Popup.ShowDialog(notice);
    }

    protected override Element Layout() => Dialog([
        _message = Paragraph().As(Styles.Heading),
        _faceBookBtn = SoftButton(Say(Common.Details), OKBtn).Hidden(),
        Button(Say(Common.Ok), OKBtn).Wide(Sizes.Page / 2),
    ]);
}
