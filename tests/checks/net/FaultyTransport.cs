using System.Text;
using LocalServer;
using T.Server;

namespace Checks;

/// What can happen to a request and its response.
public enum Fault
{
    None, LostRequest, LostResponse, Timeout, TruncatedResponse, InvalidResponse, Repeated, Restart,
    Refused, NotEnoughRuby, UnknownError, EmptyResponse,
}

/// A bad connection, which applies a fault to every second request of each kind.
sealed class FaultyTransport(Transport inner) : Transport
{
    /// The results for the last four faults. EmptyResponse is a success without any contents.
    static readonly Err[] s_refusals = [Err.InvalidReqValue, Err.NotEnoughRuby, Err.Unknown, Err.Success];

    internal Fault Fault = Fault.None;

    /// True if all responses are lost.
    internal bool IsDown;

    internal Action Restart = static () => { };
    internal readonly List<P.Packet> Sent = [];

    public override void Send(Request request)
    {
        var kind = Enum.Parse<P.Packet>(request.Address[(request.Address.LastIndexOf('/') + 1)..]);
        Sent.Add(kind);
        // The second try of a request succeeds.
        var fault = Sent.Count(sent => sent == kind) % 2 == 1 ? Fault : Fault.None;
        if (IsDown) fault = Fault.LostResponse;
        if (fault == Fault.None) inner.Send(request);
        else if (fault == Fault.LostRequest) request.Complete(RequestState.Failed);
        else if (fault >= Fault.Refused) Respond(Encoding.UTF8.GetBytes($$"""{ "Result": {{(int)s_refusals[fault - Fault.Refused]}} }"""));
        else
        {
            var body = Forward(request);
            if (fault == Fault.Repeated) body = Forward(request);
            if (fault == Fault.Restart) Restart();
            if (fault is Fault.LostResponse or Fault.Restart) request.Complete(RequestState.Failed);
            else if (fault == Fault.Timeout) request.Complete(RequestState.TimedOut);
            else if (fault == Fault.TruncatedResponse) Respond(body[..(body.Length / 2)]);
            else if (fault == Fault.InvalidResponse) Respond("<html>"u8.ToArray());
            else Respond(body);
        }

        void Respond(byte[] response) => request.Complete(RequestState.Finished, 200, response);
    }

    byte[] Forward(Request request)
    {
        var copy = new Request(request.Address, request.Content, 10_000, request.Headers);
        inner.Send(copy);
        Xunit.Assert.True(copy.Wait(10_000) && copy.State == RequestState.Finished);
        return copy.Body;
    }
}

/// Calls the server directly instead of using a network, so a response arrives immediately.
sealed class DirectTransport(Func<GameServer> server) : Transport
{
    public override void Send(Request request)
    {
        var kind = Enum.Parse<P.Packet>(request.Address[(request.Address.LastIndexOf('/') + 1)..]);
        var packed = Dq.Json.ToObject<T.Packet.PacketText>(Encoding.UTF8.GetString(request.Content!)).Bytes!;
        var response = server().Handle(kind, Encoding.UTF8.GetString(KZ.Compress.Act.Decompress(packed)));
        request.Complete(RequestState.Finished, 200, Encoding.UTF8.GetBytes(response));
    }
}
