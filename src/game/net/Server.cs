using static E.ConfirmPopupType;

/// Sends the game's requests to the server. The queue contains at most one request of each kind, and sends one at a time.
///
///     Server.Request(P.Packet.UpgradeBlessing, index,
///         () => P.UpgradeBlessing.Req.GetFromPool(index), response => Apply((P.UpgradeBlessing.Res?)response));
///
/// The path of this request: RelicUpgradeWindow.cs posts an event, S.Master.Requests.cs calls Request, and Server.Send.cs sends the
/// request. On the server, GameServer.cs and RequestHandler.Hero.cs handle it. Server.Merge.cs applies what any response can contain, and
/// the callback applies the rest.
///
/// game.packets lists all kinds. While a request is pending, further ones of its kind wait; those with the same key are ignored.
/// Nothing is lost if the game is killed or a response does not arrive. Purchases stay on the disk until they are delivered
/// (S.PurchaseManager.Stored.cs). The next login tells the server which responses are missing (Server.Unanswered.cs), and the server
/// repeats changes of gold, counts and effects in battle, which only the client stores (RequestHandler.LostResponses.cs).
/// The tests use FaultyTransport as a bad connection. TestGame.Table.cs lists the requests that a press can cause, and each is tested with
/// every fault. Add new kinds there.
public sealed partial class Server : Behaviour
{
    /// Milliseconds after a response until the next request of its kind is accepted.
    const int Delay = 500;
    const int MinutesBetweenBackUps = 4;

    static Server? instance;

    public static int PacketOrderIndex = Random.Shared.Next(100_000), GameDataBackUpCount;

    /// Requests are sent in the order of this list. A finished one is replaced by null, and its place is used again.
    readonly List<PacketInfo?> _packetInfos = [];
    bool _isCheckNetWork = true;
    DateTime _lastUpdateDataBackPacket = Dq.UtcClock.Now;

    /// False if the save could not be written at the last periodic backup.
    bool _isSaved = true;

    /// Created at the first access, and kept when the scene changes.
    public static Server Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var sceneObject = Scenes.FindObject(nameof(Server)) ?? SceneObject.Create(nameof(Server));
            Scenes.Keep(sceneObject);
            return instance = sceneObject.Get<Server>() ?? sceneObject.Add<Server>();
        }
    }

    protected override void OnCreate() =>
        UserData.BackUpNow = static () => Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_Sync, 0, null);

    /// Returns the kind, or End if a request of this kind is still in the queue. The last two parameters have no effect: the timeout and
    /// the number of tries come from C.Packet.gPacketPolicy.
    public static P.Packet AddPacket(P.IReq req, Action<P.IRes?> callBack, int maxTryCount = 0, int waitMiliSecond = 0) =>
        Instance.IsBusy(req.Packet) ? P.Packet.End : Instance.Queue(req, callBack, waitMiliSecond).PacketType;

    public static void RemoveAllPacket()
    {
        Instance._packetInfos.Clear();
        Instance._pendingRequests.Clear();
    }

    public static int GetPacketInfoCount(PacketState state) => Instance._packetInfos.Count(info => info?.State == state);

    /// True if a request of this kind has no response yet.
    public static bool IsWaiting(P.Packet kind) =>
        Instance._pendingRequests.Exists(pending => pending.Kind == kind && pending.Info is null)
        || Instance._packetInfos.Exists(info => info is { IsCallbackDone: false } && info.PacketType == kind);

    bool IsBusy(P.Packet kind)
    {
        foreach (var info in _packetInfos)
            if (info?.PacketType == kind) return true;
        return false;
    }

    PacketInfo Queue(P.IReq req, Action<P.IRes?> callBack, int wait)
    {
        req.PacketOrder = PacketOrderIndex;
        Api.Disk.SetInt(s_unansweredKeys[(int)req.Packet], req.PacketOrder);
        // Everything must be on the disk before a request is sent. Otherwise the server could be ahead of the save after a crash.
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
        BackUpPeriodically();
        if (_packetInfos.Count == 0 && _pendingRequests.Count == 0) return;
        for (var i = 0; i < _packetInfos.Count; i++)
            if (_packetInfos[i] is { State: PacketState.None } or { State: PacketState.Close } && CanRemove(_packetInfos[i]!))
                _packetInfos[i] = null;
        QueuePendingRequests();
        if (C.DQServer.Url.Length == 0 || First(PacketState.Sending) is not null) return;
        if (First(PacketState.ReadyToSend) is { } ready) Send(ready);
        else if (First(PacketState.InQueue) is { } next)
        {
            _isCheckNetWork = true;
            next.SetPacketState(PacketState.ReadyToSend);
        }
    }

    static bool CanRemove(PacketInfo info) => info.State == PacketState.None || Dq.UtcClock.Since(info.CleseTime).TotalMilliseconds > Delay;

    PacketInfo? First(PacketState state)
    {
        foreach (var info in _packetInfos)
            if (info?.State == state) return info;
        return null;
    }

    void Send(PacketInfo info)
    {
        if (!_isCheckNetWork) return;
        if (Web.ConnectionType == ConnectionType.None) Start(WaitForNetwork(info));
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
        yield return Start(ShowMessage(info, InternetState));
        _isCheckNetWork = true;
    }

    /// True if the player has just confirmed this message.
    static bool IsConfirmed(E.ConfirmPopupType message) =>
        Api.Events.GetEvent<E.PopupConfirm>() is { State: E.PopupConfirmState.Confirm } confirm && confirm.ConfirmPopupType == message;

    void BackUpPeriodically()
    {
        if (Dq.Starter.GetStartStep() is not (Dq.StartStep.Step10_WaitLoadingPanelToInGame or Dq.StartStep.Step11_CompleteAll)) return;
        if (Dq.UtcClock.Since(_lastUpdateDataBackPacket).TotalMinutes < MinutesBetweenBackUps) return;
        _lastUpdateDataBackPacket = Dq.UtcClock.Now;
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.OnlyChange_Callback, ++GameDataBackUpCount, null);
        WarnIfNothingIsSaved();
    }

    /// Warns at the second failure in a row, because a virus scanner can hold the file for a moment. It is a toast, because a dialog would
    /// interrupt a raid or a mini-game.
    void WarnIfNothingIsSaved()
    {
        var wasSaved = _isSaved;
        _isSaved = Preferences.Flush();
        if (!_isSaved && !wasSaved) Api.Popup.ShowToast(Say(T.Lang.UI.AlertMessage.NothingSaved));
    }
}
