using T.Server;
using static E.ConfirmPopupType;

public sealed partial class Server
{
    /// Seconds until a question about a failed request answers itself.
    const int Patience = 300;

    /// And until a notice that has not appeared is told again: something else may have been closed in the same moment.
    const int Glance = 10;

    bool IsListed(PacketInfo info) => _packetInfos.Contains(info);

    /// Asks until there is an answer, or as often as the kind wants it. Whoever empties the queue ends this, too.
    IEnumerator<Pause> SendPacket(PacketInfo info)
    {
        var (req, kind) = (info.IReqData, info.PacketType);
        for (var tries = 1; ; tries++)
        {
            var policy = C.Packet.gPacketPolicy[(int)kind];
            Sign(req);
            while (Web.Reach == Reach.None)
            {
                yield return Start(Tell(info, InternetState));
                if (!IsListed(info)) yield break;
            }

            if (Post(req, policy.TimeOut) is not { } request)
            {
                // It would be no better the next time, and others wait.
                info.SetPacketState(PacketState.None);
                Api.Events.AddEvent(E.EndSendPacket.GetFromPool(null));
                yield break;
            }
            while (!request.Done) yield return Pause.Frame;
            if (!IsListed(info)) yield break;

            if (request.State == RequestState.Finished)
            {
                info.IResData = Read(req, request.Body);
                if (info.IResData is { } answer && Take(info, answer, policy))
                {
                    Close(info);
                    yield break;
                }
                if (info.IResData?.Result == Err.ProcessPacketData) yield return Start(Second());
            }
            else if (request.State == RequestState.TimedOut) yield return Start(Second());

            if (tries >= policy.MaxTryCount)
            {
                if (policy.HandleHttpErrorMaxTry == P.HandleHttpErrorMaxTry.Nothing)
                {
                    info.Tell(null);
                    info.SetPacketState(PacketState.Close);
                }
                Api.Events.AddEvent(E.EndSendPacket.GetFromPool(info.IResData));
                // Nothing leaves any more until the player's answer to this empties the queue.
                while (info.State == PacketState.Sending && IsListed(info)) yield return Start(Tell(info, DisconnectServer));
                yield break;
            }

            // A lesson may wait for this very answer, and nobody can press a button beside it.
            if (policy.HandleHttpError == P.HandleHttpError.ShowRetryPopup && !Api.Query.IsProgressTutorial)
            {
                Api.Events.AddEvent(E.DisplayLoading.GetFromPool(false));
                yield return Start(Tell(info, RetryConnecting, Patience));
            }
            yield return Start(Second());
            if (!IsListed(info)) yield break;
            Api.Events.AddEvent(E.DisplayLoading.GetFromPool(true));
        }
    }

    /// Also while the game stands still and asks whether to end: the sign that an answer is due may cover that question.
    static IEnumerator<Pause> Second()
    {
        for (var rest = 1f; rest > 0; rest -= Clock.RealDelta) yield return Pause.Frame;
    }

    /// Until the player has read it, or something else has closed it: the queue never waits for a notice that nobody sees.
    IEnumerator<Pause> Tell(PacketInfo info, E.ConfirmPopupType notice, int patience = int.MaxValue)
    {
        Api.Popup.Tell(notice);
        var waited = 0f;
        for (var isShown = false; ;)
        {
            yield return Pause.Frame;
            // The clock may be set back meanwhile.
            waited += Clock.RealDelta;
            if (!IsListed(info) || IsConfirmed(notice) || isShown && !Api.Query.IsTold(notice)) yield break;
            isShown = Api.Query.IsTold(notice);
            if (!isShown && waited > Glance) yield break;
            if (waited < patience) continue;
            Api.Popup.Close();
            yield break;
        }
    }

    /// Null for what cannot be written, such as a number that is none.
    static Request? Post(P.IReq req, int limit)
    {
        try
        {
            var data = MakeData(req, isCompress: req.Packet != P.Packet.VersionCheck);
            return Web.Post(MakeUrl(req.Packet), data, limit, ("Content-Type", "application/json; charset=UTF-8"));
        }
        catch (Exception failure) when (IsDamage(failure))
        {
            Dev.LogErrorFormat("{0} cannot be sent: {1}", req.Packet, failure.Message);
            return null;
        }
    }

    /// Zeros say that nothing is known, so that the server keeps what it has:
    /// before play begins, and while the answer to somebody else's question may still bring more.
    internal static void Sign(P.IReq req, bool knowsBalances = true)
    {
        req.UserId = G.UserId;
        req.Token = G.Token;
        var storage = UserData.StorageValue;
        knowsBalances &= Dq.Starter.IsPlaying;
        req.CurrentRuby = knowsBalances ? storage.Ruby : 0;
        req.CurrentVenus = knowsBalances ? storage.Venus : 0;
        req.CurrentFruit = knowsBalances ? storage.Fruit : 0;
    }

    /// False if it has to be asked again.
    static bool Take(PacketInfo info, P.IRes answer, P.PacketPolicy policy)
    {
        switch (answer.Result)
        {
            case Err.ProcessPacketData:
            case Err.Unknown when policy.HandleUnknonwError == P.HandleUnknonwError.Retry:
                return false;
            case Err.Unknown:
                return true;
            case Err.InValidUserIdOrToken:
                Api.Popup.Tell(InValidUserIdOrToken);
                return true;
            case Err.ServerInspect:
                if (answer is P.VersionCheck.Res check)
                {
                    UI.G.BeginServerInspect = check.BeginTime;
                    UI.G.EndServerInspect = check.EndTime;
                }
                Api.Popup.Tell(ServerInspect);
                return true;
        }
        if (!Merge(answer)) return false;
        info.Tell(answer);
        Api.Disk.DeleteKey(s_marks[(int)info.PacketType]);
        // The server has counted it. Whoever is killed now must not have forgotten what it brought.
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush(wait: false);
        return true;
    }

    static void Close(PacketInfo info)
    {
        info.SetPacketState(PacketState.Close);
        Api.Events.AddEvent(E.EndSendPacket.GetFromPool(info.IResData));
        if (info.PacketType == P.Packet.AccountLink) info.Tell(info.IResData);
        info.IsTold = true;
    }
}
