using System.Text;
using LocalServer;
using T.Server;

namespace Checks;

/// What can happen to a request and its response.
public enum Fault { None, LostRequest, LostResponse, Timeout, TruncatedResponse, InvalidResponse, Repeated, Restart, Refused, NotEnoughRuby, UnknownError, EmptyResponse }

/// A bad connection, which applies a fault to every second request of each kind.
sealed class FaultyTransport(Transport way) : Transport
{
    /// The results for the last four faults. Emptiness is a success without any contents.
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
        if (fault == Fault.None) way.Send(request);
        else if (fault == Fault.LostRequest) request.Answer(RequestState.Failed);
        else if (fault >= Fault.Refused) Answer(Encoding.UTF8.GetBytes($$"""{ "Result": {{(int)s_refusals[fault - Fault.Refused]}} }"""));
        else
        {
            var body = Ask(request);
            if (fault == Fault.Repeated) body = Ask(request);
            if (fault == Fault.Restart) Restart();
            if (fault is Fault.LostResponse or Fault.Restart) request.Answer(RequestState.Failed);
            else if (fault == Fault.Timeout) request.Answer(RequestState.TimedOut);
            else if (fault == Fault.TruncatedResponse) Answer(body[..(body.Length / 2)]);
            else if (fault == Fault.InvalidResponse) Answer("<html>"u8.ToArray());
            else Answer(body);
        }

        void Answer(byte[] answer) => request.Answer(RequestState.Finished, 200, answer);
    }

    byte[] Ask(Request request)
    {
        var inner = new Request(request.Address, request.Content, 10_000, request.Headers);
        way.Send(inner);
        Xunit.Assert.True(inner.Wait(10_000) && inner.State == RequestState.Finished);
        return inner.Body;
    }
}

/// Calls the server directly instead of using a network, so a response arrives immediately.
sealed class DirectTransport(Func<GameServer> server) : Transport
{
    public override void Send(Request request)
    {
        var kind = Enum.Parse<P.Packet>(request.Address[(request.Address.LastIndexOf('/') + 1)..]);
        var question = Dq.Json.ToObject<T.Packet.PacketText>(Encoding.UTF8.GetString(request.Content!)).Bytes!;
        var answer = server().Answer(kind, Encoding.UTF8.GetString(KZ.Compress.Act.Decompress(question)));
        request.Answer(RequestState.Finished, 200, Encoding.UTF8.GetBytes(answer));
    }
}
