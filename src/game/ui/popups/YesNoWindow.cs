using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Asks a question. What follows from the answer is for others to see to.
public partial class YesNoWindow : PopupWindow
{
    const float Rest = .5f;

    protected Paragraph _message;
    protected Button? _faceBookBtn;

    Confirm _popupType = Confirm.None;
    float _rest;

    /// From when it is told to open until it is told to close; None then.
    internal Confirm Asked { get; private set; } = Confirm.None;

    protected override void CheckInitPanels()
    {
        _setting = _popupType != Confirm.None;
        if (_setting) ShowWindow();
        else HideWindow();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Asked = _popupType = UI.G.Question;
        SetText();
        _faceBookBtn?.Shown = KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko && _popupType == Confirm.ServerInspect;
        _rest = 0;
    }

    /// The game waits behind its last question, but not behind whatever comes before that: it may need time to open.
    protected override void OnFrame()
    {
        base.OnFrame();
        _rest -= Clock.RealDelta;
        if (Asked != Confirm.ExitGame) return;
        // A door that closes over it has to open first.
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
        _message.Text = Confirmation.Says(_popupType);
    }

    protected override void CloseThisWindow()
    {
        if (Clock.Scale == 0) Clock.Scale = 1;
        Asked = Confirm.None;
        // Otherwise it would seem to be shown still, and the back key would ask nothing more.
        if (PopupUIConfirmCancel.PopupType == _popupType) PopupUIConfirmCancel.PopupType = Confirm.None;
        base.CloseThisWindow();
    }

    /// Once: the second press would close whatever lies below. But a notice that came in the same moment may have been closed in its place.
    void Answer(E.PopupConfirmState answer)
    {
        if (_rest > 0) return;
        _rest = Rest;
        Api.Events.AddEvent(E.PopupConfirm.GetFromPool(answer, _popupType));
    }

    protected override void CloseBtn() => Answer(E.PopupConfirmState.Cancel);
    protected override void OKBtn() => Answer(E.PopupConfirmState.Confirm);
}
