public sealed partial class Server
{
    sealed record Wish(P.Packet Kind, object Key, Func<P.IReq> Fill, Action<P.IRes?> CallBack)
    {
        internal PacketInfo? Info;
    }

    readonly List<Wish> _wishes = [];

    /// When he asked who hears his answer now, others of its kind were still due, or answered in that very moment.
    /// They may have used up what he pointed at, so a refusal need not be told.
    internal static bool IsOvertaken { get; private set; }

    /// For whatever a player presses: quick presses wait for their turn, each with its own values, and the same press on the same thing
    /// counts once.
    /// "fill" writes the request when its turn has come; "callBack" hears the answer as that of AddPacket does.
    public static void Ask(P.Packet kind, object key, Func<P.IReq> fill, Action<P.IRes?> callBack)
    {
        // Windows that close behind a player who has left ask for something, too.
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

    /// Queues whatever has its turn.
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
