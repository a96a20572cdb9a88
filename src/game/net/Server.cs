using static E.ConfirmPopupType;

/// Everything that the game asks its server goes through this queue: one request of each kind, and one at a time on the wire.
///
///     Server.Ask(P.Packet.UpgradeBlessing, index,
///         () => P.UpgradeBlessing.Req.GetFromPool(index), answer => Apply((P.UpgradeBlessing.Res?)answer));
///
/// That blessing's way: RelicUpgradeWindow.cs posts what the player wants, S.Master.Requests.cs asks, Server.Send.cs sends, and on the
/// server GameServer.cs and Answers.Hero.cs answer. Server.Merge.cs takes what any answer may bring, and who has asked applies the rest.
///
/// game.packets lists what can be asked. Quick presses wait for their turn, each with its own values; the same key counts once.
/// What was paid lies on the player's disk (S.PurchaseManager.Kept.cs) until the server has given the goods, so neither a kill nor a lost
/// answer costs anything; and the next login tells the server whose answers never came (Server.Unheard.cs). Gold, counts and what acts in
/// battle are the game's own, so the server makes good for them then (Answers.Unheard.cs).
/// BadWay is a bad connection for tests. All that a press may ask stands in PressDay.Table.cs, which tries each row with every fault:
/// a new kind gets its row there.
public sealed partial class Server : Behaviour
{
    /// A kind is refused for so many milliseconds after its answer.
    const int Rest = 500;
    const int MinutesBetweenBackUps = 4;

    static Server? instance;

    public static int PacketOrderIndex = Random.Shared.Next(100_000), GameDataBackUpCount;

    /// A request keeps its place as long as it lives, and a new one takes the first that is free. They leave in the order of their places.
    readonly List<PacketInfo?> _packetInfos = [];
    bool _isCheckNetWork = true;
    DateTime _lastUpdateDataBackPacket = Dq.UtcClock.Now;

    /// Made when first needed; it outlives all scenes.
    public static Server Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var host = Scenes.FindObject(nameof(Server)) ?? SceneObject.Create(nameof(Server));
            Scenes.Keep(host);
            return instance = host.Get<Server>() ?? host.Add<Server>();
        }
    }

    protected override void OnCreate() =>
        UserData.BackUpNow = static () => Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_Sync, 0, null);

    /// Gives back the kind, or End if one of this kind is still in the queue. How long and how often it is tried is up to the kind.
    public static P.Packet AddPacket(P.IReq req, Action<P.IRes?> callBack, int maxTryCount = 0, int waitMiliSecond = 0) =>
        Instance.IsBusy(req.Packet) ? P.Packet.End : Instance.Queue(req, callBack, waitMiliSecond).PacketType;

    public static void RemoveAllPacket()
    {
        Instance._packetInfos.Clear();
        Instance._wishes.Clear();
    }

    public static int GetPacketInfoCount(PacketState state) => Instance._packetInfos.Count(info => info?.State == state);

    /// Somebody's request of this kind has no answer yet.
    public static bool IsWaiting(P.Packet kind) =>
        Instance._wishes.Exists(wish => wish.Kind == kind && wish.Info is null)
        || Instance._packetInfos.Exists(info => info is { IsTold: false } && info.PacketType == kind);

    bool IsBusy(P.Packet kind)
    {
        foreach (var info in _packetInfos)
            if (info?.PacketType == kind) return true;
        return false;
    }

    PacketInfo Queue(P.IReq req, Action<P.IRes?> callBack, int wait)
    {
        req.PacketOrder = PacketOrderIndex;
        Api.Disk.SetInt(s_marks[(int)req.Packet], req.PacketOrder);
        // The server never learns of anything that the player's disk could still lose.
        Preferences.Flush();
        PacketOrderIndex = PacketOrderIndex + 1 == int.MaxValue ? 0 : PacketOrderIndex + 1;
        var info = new PacketInfo(req, callBack, wait);
        var free = _packetInfos.IndexOf(null);
        if (free < 0) _packetInfos.Add(info);
        else _packetInfos[free] = info;
        return info;
    }

    protected override void OnFrame()
    {
        BackUpNowAndThen();
        if (_packetInfos.Count == 0 && _wishes.Count == 0) return;
        for (var i = 0; i < _packetInfos.Count; i++)
            if (_packetInfos[i] is { State: PacketState.None } or { State: PacketState.Close } && IsOver(_packetInfos[i]!))
                _packetInfos[i] = null;
        Grant();
        if (C.DQServer.Url.Length == 0 || First(PacketState.Sending) is not null) return;
        if (First(PacketState.ReadyToSend) is { } ready) Send(ready);
        else if (First(PacketState.InQueue) is { } next)
        {
            _isCheckNetWork = true;
            next.SetPacketState(PacketState.ReadyToSend);
        }
    }

    static bool IsOver(PacketInfo info) => info.State == PacketState.None || Dq.UtcClock.Since(info.CleseTime).TotalMilliseconds > Rest;

    PacketInfo? First(PacketState state)
    {
        foreach (var info in _packetInfos)
            if (info?.State == state) return info;
        return null;
    }

    void Send(PacketInfo info)
    {
        if (!_isCheckNetWork) return;
        if (Web.Reach == Reach.None) Start(WaitForNetwork(info));
        else
        {
            info.SetPacketState(PacketState.Sending);
            Api.Events.AddEvent(E.BeginSendPacket.GetFromPool(info.IReqData));
            Start(SendPacket(info));
        }
    }

    IEnumerator<Pause> WaitForNetwork(PacketInfo info)
    {
        _isCheckNetWork = false;
        yield return Start(Tell(info, InternetState));
        _isCheckNetWork = true;
    }

    /// The player has just pressed the button of this question.
    static bool IsConfirmed(E.ConfirmPopupType question) =>
        Api.Events.GetEvent<E.PopupConfirm>() is { State: E.PopupConfirmState.Confirm } answer && answer.ConfirmPopupType == question;

    void BackUpNowAndThen()
    {
        if (Dq.Starter.GetStartStep() is not (Dq.StartStep.Step10_WaitLoadingPanelToInGame or Dq.StartStep.Step11_CompleteAll)) return;
        if (Dq.UtcClock.Since(_lastUpdateDataBackPacket).TotalMinutes < MinutesBetweenBackUps) return;
        _lastUpdateDataBackPacket = Dq.UtcClock.Now;
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.OnlyChange_Callback, ++GameDataBackUpCount, null);
    }
}
