public sealed partial class Server
{
    sealed record PendingRequest(P.Packet Kind, object Key, Func<P.IReq> Fill, Action<P.IRes?> CallBack)
    {
        internal PacketInfo? Info;
    }

    readonly List<PendingRequest> _pendingRequests = [];

    /// Only valid in a callback. True if another request of this kind was pending when this one was made. That request may have used up the
    /// same item, so an error needs no message.
    internal static bool WasKindBusy { get; private set; }

    /// Queues a request for something that the player has pressed. While one with the same kind and key is pending, further calls are
    /// ignored.
    /// "fill" creates the request as soon as no other one of its kind is in the queue. "callBack" gets the response. It is not called after
    /// an unknown error, a refused login, or a lost connection.
    public static void Request(P.Packet kind, object key, Func<P.IReq> fill, Action<P.IRes?> callBack)
    {
        // Windows that close after a logout may still make requests.
        if (G.UserId == "" && Dq.Starter.GetStartStep() == Dq.StartStep.Step6_LoginGoogle) return;
        var server = Instance;
        var wasKindBusy = false;
        foreach (var pending in server._pendingRequests)
        {
            if (pending.Kind != kind) continue;
            if (pending.Info is not { IsCallbackDone: true } && pending.Key.Equals(key)) return;
            wasKindBusy = true;
        }
        server._pendingRequests.Add(new(kind, key, fill, response =>
        {
            WasKindBusy = wasKindBusy;
            callBack(response);
        }));
        server.QueuePendingRequests();
    }

    /// Moves each pending request to the queue as soon as the queue contains no other one of its kind.
    void QueuePendingRequests()
    {
        for (var i = 0; i < _pendingRequests.Count; i++)
        {
            var pending = _pendingRequests[i];
            if (pending.Info is { } sent)
            {
                if (sent.State is not (PacketState.Close or PacketState.None) && _packetInfos.Contains(sent)) continue;
                _pendingRequests.RemoveAt(i--);
            }
            else if (!IsBusy(pending.Kind)) pending.Info = Queue(pending.Fill(), pending.CallBack, 0);
        }
    }
}
