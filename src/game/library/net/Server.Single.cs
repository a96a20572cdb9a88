// For tools that ask one thing at a time, without the queue.
public sealed partial class Server
{
    /// Milliseconds. Moving an account takes longest.
    static int Longest(P.Packet kind) => kind switch
    {
        P.Packet.AccountLink => 10_000,
        P.Packet.StageChange_v2 or P.Packet.ResultRaid => 3000,
        _ => 1500,
    };

    /// The packet has its answer, or null, when E.ResponsePacket comes.
    public static IEnumerator<Pause> Send(P.IPacket packet)
    {
        packet.IResData = null;
        if (packet.IsSendToServer() && packet.IReqData is { } req && Post(req, Longest(packet.Type)) is { } request)
        {
            while (!request.Done) yield return Pause.Frame;
            if (request.State == RequestState.Finished) packet.IResData = Read(req, request.Body);
        }
        Api.Events.AddEvent(E.ResponsePacket.GetFromPool(packet));
    }

    /// The first success, or else the last there is.
    public static P.IRes? GetBestResponse(params ReadOnlySpan<P.IRes?> responses)
    {
        P.IRes? best = null;
        foreach (var response in responses)
            if (response is not null && best is not { Result: T.Server.Err.Success }) best = response;
        return best;
    }
}
