using Api;
using LogIn = Api.Game.LogInType;

namespace ForemostUI;

/// Chooses how to sign in. While the game runs, it links a guest's account instead.
public sealed partial class SelectLoginWindow : PopupWindow
{
    Element _closeBtn;
    Button _guestBtn;
    Button[] _loginBtns;

    static bool IsStarting => Dq.Starter.GetStartStep() < Dq.StartStep.Step10_WaitLoadingPanelToInGame;

    protected override void OpenWinodw()
    {
        _closeBtn.Shown = !IsStarting;
        _guestBtn.Shown = IsStarting;
        base.OpenWinodw();
    }

    void SelectLoginBtn(int index)
    {
        Popup.Click();
        var types = Dq.Game.F.GetLogInTypes();
        Login(types[Math.Clamp(index, 0, types.Length - 1)]);
    }

    void GuestLogin()
    {
        Popup.Click();
        Login(LogIn.Guest);
    }

    void Login(LogIn type)
    {
        if (!IsStarting)
        {
            // Linking takes a while, and the player may have opened another window by then.
            LogInManager.Instance.Link(type, () => { if (UI.G.TopWindow == Type) CloseBtn(); });
            return;
        }
        UI.G.LoginType = type;
        CloseBtn();
        Process.SendSignal(C.Disk.SelectLogin);
    }
}
