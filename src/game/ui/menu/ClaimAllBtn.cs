using T.Lang.UI;

namespace MainUI;

/// Opens all letters at once, as long as there are any.
public sealed class ClaimAllBtn : Behaviour
{
    Button _button;

    protected override Element Layout() => _button = Choice(Say(Common.ClaimAll), ReceiveAllMsg);

    protected override void OnFrame() => _button.Dimmed = !UserData.Server.HaveMessage;

    static void ReceiveAllMsg()
    {
        Api.Popup.Click(UserData.Server.HaveMessage);
        if (UserData.Server.HaveMessage) Api.Events.AddEvent(E.RequestUseMsg.GetFromPool());
    }
}
