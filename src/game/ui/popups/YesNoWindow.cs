using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Asks a question. What follows from the answer is for others to see to.
public partial class YesNoWindow : PopupWindow
{
    protected Paragraph _message;
    protected Button? _faceBookBtn;

    Confirm _popupType = Confirm.None;
    bool _inited = true;

    protected override void CheckInitPanels()
    {
        _setting = _popupType != Confirm.None;
        if (_setting) ShowWindow();
        else HideWindow();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _popupType = PopupUIConfirmCancel.PopupType;
        SetText();
        _faceBookBtn?.Shown = KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko && _popupType == Confirm.ServerInspect;
        _inited = true;
    }

    void SetText()
    {
        if (!Enum.IsDefined(_popupType) || _popupType == Confirm.None)
        {
            Api.Popup.Close();
            return;
        }
        // The game waits behind its last question.
        if (_popupType == Confirm.ExitGame) Clock.Scale = 0;
        if (_popupType is Confirm.RaidAccept or Confirm.MiniGameAccept or Confirm.ReprintAccept) UI.G.DoingOtherContents = true;
        _message.Text = Confirmation.Says(_popupType);
    }

    protected override void CloseThisWindow()
    {
        if (Clock.Scale == 0) Clock.Scale = 1;
        // Otherwise it would seem to be shown still, and the back key would ask nothing more.
        if (PopupUIConfirmCancel.PopupType == _popupType) PopupUIConfirmCancel.PopupType = Confirm.None;
        // Bosses come by themselves again, unless the game begins now.
        if (_popupType == Confirm.MiniGameAccept) UI.G.DoingOtherContents = UI.G.MiniGameAgreed;
        base.CloseThisWindow();
    }

    void Answer(E.PopupConfirmState answer) => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(answer, _popupType));

    protected override void CloseBtn() => Answer(E.PopupConfirmState.Cancel);

    protected override void OKBtn()
    {
        if (!_inited) return;
        _inited = false;
        Answer(E.PopupConfirmState.Confirm);
    }
}
