// Sends single requests without the queue, for tools.
public sealed partial class Server
{
    /// The timeout in milliseconds. Linking an account takes longest.
    static int TimeoutMilliseconds(P.Packet kind) => kind switch
    {
        P.Packet.AccountLink => 10_000,
        P.Packet.StageChange_v2 or P.Packet.ResultRaid => 3000,
        _ => 1500,
    };

    /// Sends a request. IResData has the response, or null after a failure, when E.ResponsePacket is posted.
    public static IEnumerator<Pause> Send(P.IPacket packet)
    {
        packet.IResData = null;
        if (packet.IsSendToServer() && packet.IReqData is { } req && Post(req, TimeoutMilliseconds(packet.Type)) is { } request)
        {
            while (!request.Done) yield return Pause.Frame;
            if (request.State == RequestState.Finished) packet.IResData = Read(req, request.Body);
        }
        Api.Events.AddEvent(E.ResponsePacket.GetFromPool(packet));
    }

    /// Returns the first successful response, or else the last one.
    public static P.IRes? GetBestResponse(params ReadOnlySpan<P.IRes?> responses)
    {
        P.IRes? best = null;
        foreach (var response in responses)
            if (response is not null && best is not { Result: T.Server.Err.Success }) best = response;
        return best;
    }
}
