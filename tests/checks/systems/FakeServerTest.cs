namespace Checks;

/// A running game with a server whose responses are set by the test.
public abstract class FakeServerTest : ManagerTest
{
    private protected readonly FakeServer _fake = new();
    protected readonly List<E.ConfirmPopupType> _dialogs = [];

    protected FakeServerTest()
    {
        var hub = Headless.Make(new UserData());
        Server.RemoveAllPacket();
        new T.GameObjectEvents(hub, 0).Registe((E.ConfirmPopupRequest e) => _dialogs.Add(e.Type)).EndRegiste();
    }

    public override void Dispose()
    {
        _fake.Dispose();
        base.Dispose();
    }
}
