namespace Checks;

/// A running game with a server whose responses are set by the test.
public abstract class ServedPlay : Play
{
    protected readonly Transport _usual = Web.Transport;

    private protected readonly Peer _peer = new();
    protected readonly List<E.ConfirmPopupType> _told = [];

    protected ServedPlay()
    {
        var hub = Headless.Make(new UserData());
        Server.RemoveAllPacket();
        new T.GameObjectEvents(hub, 0).Registe((E.ConfirmPopupRequest e) => _told.Add(e.Type)).EndRegiste();
    }

    public override void Dispose()
    {
        _peer.Dispose();
        base.Dispose();
    }
}
