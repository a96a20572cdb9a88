using Records;
using T.Dq;

namespace Dq.Game;

public static partial class F
{
    /// Milliseconds to wait for the server when the game is suspended or closed.
    const int SuspendTimeout = 3000;

    /// Sends the records that the client owns to the server, completely or only the changes. The callback gets true if the server has
    /// stored them.
    public static void GameDataBackUp(SendStrategy strategy, int callCount, Action<bool>? calback)
    {
        var hub = UserData.Instance;
        (Record Live, Record Old)[] records =
        [
            (UserData.AchievementsValue, hub.OldAchievementsValue),
            (UserData.MasterValue, hub.OldMasterValue),
            (UserData.GuardiansValue, hub.OldGuardiansValue),
            (UserData.MapValue, hub.OldMapValue),
            (UserData.RelicsValue, hub.OldRelicsValue),
            (UserData.StorageValue, hub.OldStorageValue),
        ];
        var isChange = strategy == SendStrategy.OnlyChange_Callback;
        var sent = Array.ConvertAll(records, record =>
            isChange ? record.Live.GetChangeDatas(record.Old) : Json.Build(writer => record.Live.Write(writer)));
        if (isChange) sent[1].Remove(nameof(T.Ud.Master.SkillsUsedTime));

        // Everything must be on the disk before it is sent. Otherwise the server could be ahead of the save after a crash.
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
        // If neither the hero nor the guardians have changed, only every sixth automatic backup is sent.
        if (callCount % 6 != 1 && sent[1].Count == 0 && sent[2].Count == 0)
        {
            calback?.Invoke(false);
            return;
        }

        // The records may change before the response arrives, so the state that was sent is copied.
        var copies = Array.ConvertAll(records, record => Copy(record.Live));
        void End(P.IRes? response)
        {
            var isDone = response?.Result == T.Server.Err.Success;
            if (isDone)
                for (var i = 0; i < records.Length; i++) records[i].Old.Assign(copies[i], AssignPolicy.Full);
            calback?.Invoke(isDone);
        }

        P.GameBackUp.Req Fill() =>
            P.GameBackUp.Req.GetFromPool(UserDataRecords.gUserRecord, sent[0], sent[1], sent[2], sent[3], sent[4], sent[5]);
        if (strategy == SendStrategy.PullBackUp_Sync) End(SendNow(Fill()));
        else if (strategy == SendStrategy.PullBackUp_CallBack)
        {
            // The caller needs the result, so the request is queued if another backup is pending.
            global::Server.Request(P.Packet.GameBackUp, new object(), Fill, End);
            global::Server.Instance.Start(RetryPendingBackUp());
        }
        else global::Server.AddPacket(Fill(), End, 3, 4000);
    }

    static readonly P.PacketPolicy s_policy = C.Packet.gPacketPolicy[(int)P.Packet.GameBackUp];
    static readonly (int TimeOut, int Tries) s_defaultLimits = (s_policy.TimeOut, s_policy.MaxTryCount), s_retryLimits = (10_000, 3);

    /// An automatic backup is tried only once, because the next one follows soon.
    /// A backup with a callback is repeated, so that one lost response does not count as a failure.
    static IEnumerator<Pause> RetryPendingBackUp()
    {
        (s_policy.TimeOut, s_policy.MaxTryCount) = s_retryLimits;
        try
        {
            while (global::Server.IsWaiting(P.Packet.GameBackUp)) yield return Pause.Frame;
        }
        finally
        {
            // Also runs when a restart of the game stops this routine.
            (s_policy.TimeOut, s_policy.MaxTryCount) = s_defaultLimits;
        }
    }

    /// True if opening a letter of this kind changes data that a backup contains.
    public static bool NeedGameDataBackUp(T.Server.Msg msg) =>
        msg >= 0
        && (int)msg < T.Server.MsgManager.MsgBackUpStrategies.Length
        && T.Server.MsgManager.MsgBackUpStrategies[(int)msg].MsgBackUpPolicy == T.Server.MsgBackUpPolicy.DoBackUp;

    static Record Copy(Record live)
    {
        var copy = (Record)Activator.CreateInstance(live.GetType())!;
        copy.Assign(live, AssignPolicy.Full);
        return copy;
    }

    static P.IRes? SendNow(P.IReq req)
    {
        global::Server.AddLoginAndBalances(req, global::Server.GetPacketInfoCount(global::Server.PacketState.Sending) == 0);
        if (C.DQServer.Url.Length == 0) return null;
        var data = global::Server.MakeData(req, isCompress: true);
        var request = Web.Post(global::Server.MakeUrl(req.Packet), data, SuspendTimeout, ("Content-Type", "application/json"));
        return request.Wait(SuspendTimeout) && request.State == RequestState.Finished ? global::Server.Read(req, request.Body) : null;
    }
}
