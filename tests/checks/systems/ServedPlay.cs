namespace Checks;

/// Play with a server that answers as a test says.
public abstract class ServedPlay : Play
{
    protected readonly Transport _usual = Web.Transport;

    private protected readonly Peer _peer = new();
    protected readonly List<E.ConfirmPopupType> _told = [];

    protected ServedPlay()
    {
        Web.Transport = _peer;
        C.DQServer.Url = "http://127.0.0.1:1/game/";
        var hub = Headless.Make(new UserData());
        Server.RemoveAllPacket();
        new T.GameObjectEvents(hub, 0).Registe((E.ConfirmPopupRequest e) => _told.Add(e.Type)).EndRegiste();
    }

    public override void Dispose()
    {
        Web.Transport = _usual;
        C.DQServer.Url = "";
        base.Dispose();
    }
}
