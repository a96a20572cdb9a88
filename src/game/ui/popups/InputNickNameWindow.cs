using T.Lang.UI;
using T.Server;

namespace ForemostUI;

/// Asks for the player's name. The start-up sequence waits until the server has accepted one.
public sealed partial class InputNickNameWindow : PopupWindow
{
    const float TimeLimit = 2;

    Paragraph _alertMessage;
    TextField _nickName;
    float _showTime;

    /// True if the name was accepted while another window was in front. This one closes when it is in front again.
    bool _isDone;

    protected override void OnCreate() => _nickName.Submitted = ButtonClick;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // Stays true if the window was only covered, but an account without a valid name has to enter one.
        _isDone &= Dq.Ask.Common.CheckNickName(UserData.ServerValue.NickName ?? "") == Err.Success;
        _nickName.Value = "";
        _nickName.Focus();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_isDone && global::UI.G.TopWindow == Type) End();
        if (!_alertMessage.Shown || (_showTime += Dq.Timer.DeltaTime(T.Timer.Type.Default)) < TimeLimit) return;
        _showTime = 0;
        _alertMessage.Shown = false;
    }

    void ButtonClick()
    {
        if (Server.IsWaiting(P.Packet.ChangeNickName)) return;
        var error = Dq.Ask.Common.CheckNickName(_nickName.Value);
        if (error == Err.Success)
        {
            SetNickName(_nickName.Value);
            return;
        }
        Api.Popup.Click(isEnabled: false);
        ShowError(error);
    }

    void SetNickName(string s) => Server.Request(
        P.Packet.ChangeNickName, s, () => P.ChangeNickName.Req.GetFromPool(s), response => OnResponse(response?.Result ?? Err.Unknown));

    void OnResponse(Err result)
    {
        if (result != Err.Success)
        {
            ShowError(result);
            return;
        }
        Api.Process.SendSignal("ChangeNickName");
        if (Dq.Starter.IsPlaying) Api.Popup.ShowDialog(E.ConfirmPopupType.NickNameChangeComplete);
        if (global::UI.G.TopWindow == Type) End();
        else _isDone = true;
    }

    void End()
    {
        _isDone = false;
        CloseBtn();
    }

    void ShowError(Err error)
    {
        _alertMessage.Text = error switch
        {
            Err.InvalidNickName => Say(CheckNickName.사용할_수_없는_이름입니다),
            Err.TooShortNickName => Say(CheckNickName.이름이_너무_짧습니다),
            Err.TooLongNickName => Say(CheckNickName.이름이_너무_깁니다),
            Err.AlreadyUseNickName => Say(CheckNickName.이미_생성된_이름입니다),
            _ => Say(AlertMessage.알_수_없는_오류가_발생했습니다),
        };
        _showTime = 0;
        _alertMessage.Shown = true;
        _nickName.Focus();
    }
}
