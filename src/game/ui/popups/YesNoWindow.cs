using System.Numerics;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Shows a question, and posts the answer as an event.
public partial class YesNoWindow : PopupWindow
{
    const float AnswerDelay = .5f, DoubleClickTime = .35f, DoubleClickRadius = 10;

    protected Paragraph _message;
    protected Button? _faceBookBtn;

    Confirm _popupType = Confirm.None;
    float _answerDelay, _openTime;
    Vector2 _pointerAtOpening;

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
        _answerDelay = _openTime = 0;
        _pointerAtOpening = Input.MousePosition;
    }

    /// Pauses the game behind the question whether to leave it, but only if this window is in front: windows above it may need time to
    /// open.
    protected override void OnFrame()
    {
        base.OnFrame();
        _answerDelay -= Clock.RealDelta;
        _openTime += Clock.RealDelta;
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
        if (_answerDelay > 0 || IsDoubleClick) return;
        _answerDelay = AnswerDelay;
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(answer, _popupType));
    }

    /// True for the second press of a double click, if the first one has opened this question: the player has not read it yet.
    bool IsDoubleClick =>
        _openTime < DoubleClickTime && Vector2.Distance(Input.MousePosition, _pointerAtOpening) < DoubleClickRadius;

    protected override void CloseBtn() => Answer(E.PopupConfirmState.Cancel);
    protected override void OKBtn() => Answer(E.PopupConfirmState.Confirm);
}
