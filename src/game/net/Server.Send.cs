using T.Server;
using static E.ConfirmPopupType;

public sealed partial class Server
{
    /// Seconds until a message about a failed request is closed automatically.
    const int MessageTimeout = 300;

    /// Seconds until a message that has not appeared is shown again. It may have been closed together with another window.
    const int MessageRetryDelay = 10;

    bool IsQueued(PacketInfo info) => _packetInfos.Contains(info);

    /// Repeats the request until there is a response, or the number of tries is reached. Also ends when the queue is emptied.
    IEnumerator<Pause> SendPacket(PacketInfo info)
    {
        var (req, kind) = (info.IReqData, info.PacketType);
        for (var tries = 1; ; tries++)
        {
            var policy = C.Packet.gPacketPolicy[(int)kind];
            AddLoginAndBalances(req);
            while (Web.ConnectionType == ConnectionType.None)
            {
                yield return Start(ShowMessage(info, InternetState));
                if (!IsQueued(info)) yield break;
            }

            if (Post(req, policy.TimeOut) is not { } request)
            {
                // Another try would fail, too, and would delay the other requests.
                info.SetPacketState(PacketState.None);
                Api.Events.AddEvent(E.EndSendPacket.GetFromPool(null));
                yield break;
            }
            while (!request.Done) yield return Pause.Frame;
            if (!IsQueued(info)) yield break;

            if (request.State == RequestState.Finished)
            {
                info.IResData = Read(req, request.Body);
                if (info.IResData is { } response && HandleResponse(info, response, policy))
                {
                    Close(info);
                    yield break;
                }
                if (info.IResData?.Result == Err.ProcessPacketData) yield return Start(WaitOneSecond());
            }
            else if (request.State == RequestState.TimedOut) yield return Start(WaitOneSecond());

            if (tries >= policy.MaxTryCount)
            {
                if (policy.HandleHttpErrorMaxTry == P.HandleHttpErrorMaxTry.Nothing)
                {
                    info.InvokeCallback(null);
                    info.SetPacketState(PacketState.Close);
                }
                Api.Events.AddEvent(E.EndSendPacket.GetFromPool(info.IResData));
                // No other request is sent until the player confirms this message, which empties the queue.
                while (info.State == PacketState.Sending && IsQueued(info)) yield return Start(ShowMessage(info, DisconnectServer));
                yield break;
            }

            // The tutorial may be waiting for this response, and blocks the buttons of the message.
            if (policy.HandleHttpError == P.HandleHttpError.ShowRetryPopup && !Api.Query.IsProgressTutorial)
            {
                Api.Events.AddEvent(E.DisplayLoading.GetFromPool(false));
                yield return Start(ShowMessage(info, RetryConnecting, MessageTimeout));
            }
            yield return Start(WaitOneSecond());
            if (!IsQueued(info)) yield break;
            Api.Events.AddEvent(E.DisplayLoading.GetFromPool(true));
        }
    }

    /// Waits a second in real time, even while the game is paused. Otherwise the loading sign could cover the question whether to quit.
    static IEnumerator<Pause> WaitOneSecond()
    {
        for (var rest = 1f; rest > 0; rest -= Clock.RealDelta) yield return Pause.Frame;
    }

    /// Shows a message, and waits until it is confirmed or closed.
    IEnumerator<Pause> ShowMessage(PacketInfo info, E.ConfirmPopupType message, int timeout = int.MaxValue)
    {
        Api.Popup.ShowDialog(message);
        var waited = 0f;
        for (var isShown = false; ;)
        {
            yield return Pause.Frame;
            // The system clock may be changed while the message is open, so the frame times are added.
            waited += Clock.RealDelta;
            if (!IsQueued(info) || IsConfirmed(message) || isShown && !Api.Query.IsDialogOpen(message)) yield break;
            isShown = Api.Query.IsDialogOpen(message);
            if (!isShown && waited > MessageRetryDelay) yield break;
            if (waited < timeout) continue;
            Api.Popup.Close();
            yield break;
        }
    }

    /// Returns null if the request cannot be written as JSON, for example because it contains a NaN.
    static Request? Post(P.IReq req, int timeout)
    {
        try
        {
            var data = MakeData(req, isCompress: req.Packet != P.Packet.VersionCheck);
            return Web.Post(MakeUrl(req.Packet), data, timeout, ("Content-Type", "application/json; charset=UTF-8"));
        }
        catch (Exception failure) when (IsDataError(failure))
        {
            Dev.LogErrorFormat("{0} cannot be sent: {1}", req.Packet, failure.Message);
            return null;
        }
    }

    /// Adds the player's login and balances. The balances are 0 if they are not known: before play begins, and while the response to
    /// another request may still change them. The server then keeps its own.
    internal static void AddLoginAndBalances(P.IReq req, bool hasBalances = true)
    {
        req.UserId = G.UserId;
        req.Token = G.Token;
        var storage = UserData.StorageValue;
        hasBalances &= Dq.Starter.IsPlaying;
        req.CurrentRuby = hasBalances ? storage.Ruby : 0;
        req.CurrentVenus = hasBalances ? storage.Venus : 0;
        req.CurrentFruit = hasBalances ? storage.Fruit : 0;
    }

    /// Handles the response. Returns false if the request must be repeated.
    static bool HandleResponse(PacketInfo info, P.IRes response, P.PacketPolicy policy)
    {
        switch (response.Result)
        {
            case Err.ProcessPacketData:
            case Err.Unknown when policy.HandleUnknonwError == P.HandleUnknonwError.Retry:
                return false;
            case Err.Unknown:
                return true;
            case Err.InValidUserIdOrToken:
                Api.Popup.ShowDialog(InValidUserIdOrToken);
                return true;
            case Err.ServerInspect:
                if (response is P.VersionCheck.Res check)
                {
                    UI.G.BeginServerInspect = check.BeginTime;
                    UI.G.EndServerInspect = check.EndTime;
                }
                Api.Popup.ShowDialog(ServerInspect);
                return true;
        }
        if (!Merge(response)) return false;
        info.InvokeCallback(response);
        Api.Disk.DeleteKey(s_unansweredKeys[(int)info.PacketType]);
        // The server has applied the request, so its result must not be lost if the game is killed now.
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush(wait: false);
        return true;
    }

    static void Close(PacketInfo info)
    {
        info.SetPacketState(PacketState.Close);
        Api.Events.AddEvent(E.EndSendPacket.GetFromPool(info.IResData));
        if (info.PacketType == P.Packet.AccountLink) info.InvokeCallback(info.IResData);
        info.IsCallbackDone = true;
    }
}
