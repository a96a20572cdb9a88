using T.Lang.UI;

namespace ForemostUI;

/// Pauses the game while it is open, and shows a tip.
[FrameOrder(1)] // after YesNoWindow, which lets the game continue if another window covers it
public sealed class PauseWindow : PopupWindow
{
    Paragraph _message;

    protected override Element Layout() => Dialog([
        LargePicture(Art.Picture("things/teapot")),
        _message = Paragraph().As(Styles.Heading),
        Button(Say(Common.Back), CloseBtn).Wide(Sizes.Page / 2),
    ]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _message.Text = Text.Verbatim("{0}\n\n{1}").With(Say(Common.일시정지_문구), Say(TipPanel.GetRandomTip()));
    }

    /// Pauses in each frame, because the game continues when the player returns to it, and this window may still be open then.
    protected override void OnFrame()
    {
        base.OnFrame();
        Clock.Scale = 0;
    }

    protected override void CloseThisWindow()
    {
        Clock.Scale = 1;
        base.CloseThisWindow();
    }
}
