/*
 * Offers all waiting mail for claiming in one press. The button is dimmed while no message waits,
 * and a press then queues no request.
 */
using T.Lang.UI;

namespace MainUI;

/// Claims all mail at once.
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
