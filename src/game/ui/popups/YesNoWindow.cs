using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Shows a question, and posts the answer as an event.
public partial class YesNoWindow : PopupWindow
{
    const float AnswerDelay = .5f;

    protected Paragraph _message;
    protected Button? _faceBookBtn;

    Confirm _popupType = Confirm.None;
    float _answerDelay;

    /// The question or notice that is shown; None while the window is closed.
    internal Confirm Question { get; private set; } = Confirm.None;

    protected override void CheckInitPanels()
    {
        _setting = _popupType != Confirm.None;
        if (_setting) ShowWindow();
        else HideWindow();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Question = _popupType = UI.G.Question;
        SetText();
        _faceBookBtn?.Shown = KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko && _popupType == Confirm.ServerInspect;
        _answerDelay = 0;
    }

    /// Pauses the game behind the question whether to leave it, but only if this window is in front: windows above it may need time to
    /// open.
    protected override void OnFrame()
    {
        base.OnFrame();
        _answerDelay -= Clock.RealDelta;
        if (Question != Confirm.ExitGame) return;
        // A stage door that covers the window has to open first.
        var isCovered = Dq.Timer.GetState() == T.Timer.State.PlayingStageDoorAnim;
        Clock.Scale = !isCovered && Object.Order == Object.Parent!.Children.Count - 1 ? 0 : 1;
    }

    void SetText()
    {
        if (!Enum.IsDefined(_popupType) || _popupType == Confirm.None)
        {
            Api.Popup.Close();
            return;
        }
        _message.Text = Confirmation.GetText(_popupType);
    }

    protected override void CloseThisWindow()
    {
        if (Question == Confirm.ExitGame) Clock.Scale = 1;
        Question = Confirm.None;
        // Otherwise the back key would no longer ask whether to leave the game.
        if (PopupUIConfirmCancel.PopupType == _popupType) PopupUIConfirmCancel.PopupType = Confirm.None;
        base.CloseThisWindow();
    }

    /// Ignores a second press, which would close the window below. The buttons work again after AnswerDelay seconds, because the first
    /// press may have closed a notice above this window instead.
    void Answer(E.PopupConfirmState answer)
    {
        if (_answerDelay > 0) return;
        _answerDelay = AnswerDelay;
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(answer, _popupType));
    }

    protected override void CloseBtn() => Answer(E.PopupConfirmState.Cancel);
    protected override void OKBtn() => Answer(E.PopupConfirmState.Confirm);
}
