using T.Lang.UI;

namespace ForemostUI;

/// Pauses the game while it is open, and shows a tip.
public sealed class PauseWindow : PopupWindow
{
    Paragraph _message;

    protected override Element Layout() => Dialog([
        Hero(Art.Picture("things/teapot")),
        _message = Paragraph().As(Styles.Heading),
        Button(Say(Common.Back), CloseBtn).Wide(Sizes.Page / 2),
    ]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Clock.Scale = 0;
        _message.Text = Text.Verbatim("{0}\n\n{1}").With(Say(Common.일시정지_문구), Say(TipPanel.GetRandomTip()));
    }

    protected override void CloseThisWindow()
    {
        Clock.Scale = 1;
        base.CloseThisWindow();
    }
}
