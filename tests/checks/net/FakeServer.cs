using System.Text;
using System.Text.Json.Nodes;

namespace Checks;

/// Replaces the game server and the network. Records all requests, and returns the responses that the test has set. Null is a lost
/// response.
sealed class FakeServer : Transport, IDisposable
{
    readonly Transport _usual = Web.Transport;

    /// Replaces the connection of the game until this object is disposed.
    internal FakeServer() => (Web.Transport, C.DQServer.Url) = (this, "http://127.0.0.1:1/game/");

    public void Dispose() => (Web.Transport, C.DQServer.Url) = (_usual, "");

    internal readonly List<(P.Packet Kind, JsonObject Req)> Sent = [];
    internal Func<P.Packet, string?> Respond = static _ => "{}";
    internal bool Connected = true;

    public override ConnectionType ConnectionType => Connected ? ConnectionType.Local : ConnectionType.None;

    internal IEnumerable<P.Packet> Kinds => Sent.Select(call => call.Kind);

    /// True if a request is waiting in the queue, or for its response.
    internal static bool HasPendingRequests =>
        ((Server.PacketState[])[Server.PacketState.InQueue, Server.PacketState.ReadyToSend, Server.PacketState.Sending])
            .Any(static state => Server.GetPacketInfoCount(state) > 0);

    public override void Send(Request request)
    {
        var kind = Enum.Parse<P.Packet>(request.Address[(request.Address.LastIndexOf('/') + 1)..]);
        var text = JsonNode.Parse(request.Content)!.AsObject();
        if (kind != P.Packet.VersionCheck)
            text = JsonNode.Parse(KZ.Compress.Act.Decompress(Convert.FromBase64String((string)text["Bytes"]!)))!.AsObject();
        Sent.Add((kind, text));
        if (Respond(kind) is { } response)
            request.Complete(RequestState.Finished, 200, kind == P.Packet.VersionCheck ? Encoding.UTF8.GetBytes(response) : Wrap(response));
        else request.Complete(RequestState.Failed);
    }

    /// Compresses a response. Texts that are no response are sent as they are.
    static byte[] Wrap(string response)
    {
        if (!response.StartsWith('{') || response.Contains("Bytes")) return Encoding.UTF8.GetBytes(response);
        var packed = KZ.Compress.Act.Compress(Encoding.UTF8.GetBytes(response));
        return Encoding.UTF8.GetBytes(Dq.Json.ToJson(new T.Packet.PacketText { Bytes = packed }));
    }
}
