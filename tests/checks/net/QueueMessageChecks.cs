using Xunit;

namespace Checks.Popups;

/// A lesson of the tutorial, a new stage or the back key may close a message of the queue before the player has read it.
public class QueueMessageChecks : WindowTest
{
    [Fact]
    public void The_queue_continues_after_its_message_was_closed()
    {
        _fake.Respond = _ => _fake.Sent.Count > 1 ? "{}" : null;
        Server.Request(P.Packet.TutorialProgress, 1, static () => P.TutorialProgress.Req.GetFromPool(1), static _ => { });
        for (var i = 0; i < 200 && UI.G.TopWindow != E.WindowType.ConfirmWindow; i++) Headless.Run();
        Assert.Equal((E.WindowType.ConfirmWindow, 1), (UI.G.TopWindow, _fake.Sent.Count));
        Headless.Run(200);
        Assert.Single(_fake.Sent);

        Api.Popup.CloseAll();
        Headless.Run(100);
        Assert.Equal(2, _fake.Sent.Count);
        Assert.False(Server.IsWaiting(P.Packet.TutorialProgress));
    }
}
