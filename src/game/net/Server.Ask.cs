public sealed partial class Server
{
    sealed record Wish(P.Packet Kind, object Key, Func<P.IReq> Fill, Action<P.IRes?> CallBack)
    {
        internal PacketInfo? Info;
    }

    readonly List<Wish> _wishes = [];

    /// Valid in a callback. True if another request of this kind was pending when this one was made.
    /// That request may have used up the same item, so an error needs no message.
    internal static bool IsOvertaken { get; private set; }

    /// Queues a request for something that the player has pressed. While one with the same kind and key is pending, further calls are
    /// ignored.
    /// "fill" creates the request when the kind is free. "callBack" gets the response. It is not called after an unknown error, a refused
    /// login, or a lost connection.
    public static void Ask(P.Packet kind, object key, Func<P.IReq> fill, Action<P.IRes?> callBack)
    {
        // Windows that close after a logout may still make requests.
        if (G.UserId == "" && Dq.Starter.GetStartStep() == Dq.StartStep.Step6_LoginGoogle) return;
        var server = Instance;
        var isOvertaken = false;
        foreach (var wish in server._wishes)
        {
            if (wish.Kind != kind) continue;
            if (wish.Info is not { IsTold: true } && wish.Key.Equals(key)) return;
            isOvertaken = true;
        }
        server._wishes.Add(new(kind, key, fill, answer =>
        {
            IsOvertaken = isOvertaken;
            callBack(answer);
        }));
        server.Grant();
    }

    /// Moves requests to the queue when their kind is free.
    void Grant()
    {
        for (var i = 0; i < _wishes.Count; i++)
        {
            var wish = _wishes[i];
            if (wish.Info is { } sent)
            {
                if (sent.State is not (PacketState.Close or PacketState.None) && _packetInfos.Contains(sent)) continue;
                _wishes.RemoveAt(i--);
            }
            else if (!IsBusy(wish.Kind)) wish.Info = Queue(wish.Fill(), wish.CallBack, 0);
        }
    }
}
