using System.Text.Json.Nodes;
using T.Dq;
using T.Server;
using T.Storage;
using static E.SetNewIcon;

public sealed partial class Server
{
    /// Applies what any response can contain: changes of the records that only the server writes, and the progress of goals.
    /// Returns false if these cannot be read. Nothing has changed then.
    static bool Merge(P.IRes response)
    {
        if (response.Packet != P.Packet.VersionCheck && UserData.InstanceOrNull is not null)
        {
            if (!TryReadChanges(response.ServerUd, UserData.ServerValue, out var server)
                || !TryReadChanges(response.PostUd, UserData.PostValue, out var post))
                return false;
            if (server is not null) ApplyChanges(server);
            // The response to a login contains all letters. The daily windows show the new ones, so there are no toasts.
            if (post is not null) ApplyChanges(post, postsNewLetters: response is not P.Login.Res);
            if (response.UpdateChallenge is { } challenges) ApplyChanges(challenges);
            if ((G.EventButtonView || KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo)
                && response is { EventAchievementIndex: not -1, EventAchievementCount: not -1 })
                Api.Query.Achievement.UpdateProgress(
                    (T.Achievement.EventAchievementType)response.EventAchievementIndex, response.EventAchievementCount);
        }
        if (response.CompleteCultivate) Api.NewIcon.Set(TargetType.MissionPoint, mode: SetType.Or);
        return true;
    }

    /// Applies the changes to a copy, so that an invalid value does not damage the record. "changed" is null if there are none.
    static bool TryReadChanges<TRecord>(JsonObject? changes, TRecord live, out TRecord? changed) where TRecord : T.IDqData, new()
    {
        changed = null;
        if (changes is not { Count: > 0 }) return true;
        var copy = new TRecord();
        copy.Assign(live, AssignPolicy.Full);
        try
        {
            copy.SetChangeDatas(changes);
        }
        catch (Exception failure) when (IsDataError(failure))
        {
            Dev.LogFormat("{0}: the changes cannot be read: {1}", live.GetKind(), failure.Message);
            return false;
        }
        changed = copy;
        return true;
    }

    static void ApplyChanges(T.Ud.Server changed)
    {
        var live = UserData.ServerValue;
        var gauge = live.AwakenGage;
        var freeAds = Dq.Ask.User.GetFreeAdsCount(live);
        var angelPigAds = Dq.Ask.User.GetTinkerBellAdsCount(live);
        live.Assign(changed, AssignPolicy.Full);
        if (live.AwakenGage != gauge) Api.Events.AddEvent(E.ChangeAwakenGageRequest.GetFromPool(live.AwakenGage));
        if (Dq.Ask.User.GetFreeAdsCount(live) != freeAds) Api.Events.AddEvent(E.ChangeAdsCount.GetFromPool());
        if (Dq.Ask.User.GetTinkerBellAdsCount(live) != angelPigAds) Api.Events.AddEvent(E.ChangeAdsCount.GetFromPool());
        live.DailyMissionReset = true;
    }

    static void ApplyChanges(T.Ud.Post changed, bool postsNewLetters)
    {
        var live = UserData.PostValue;
        var before = CountLetters(live);
        if (postsNewLetters) PostNewLetters(live, changed);
        live.Assign(changed, AssignPolicy.Full);
        live.CheckMsg();
        var after = CountLetters(live);
        if (after == before) return;
        Api.NewIcon.Set(TargetType.Post, after > 0);
        Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(UpdateStorageKind.ChangeMsg, 0, 0, default));
    }

    /// Posts the event that shows a toast for each new letter, except for gacha prizes, which the player has already seen.
    static void PostNewLetters(T.Ud.Post before, T.Ud.Post after)
    {
        for (var i = 0; i < C.Storage.EndMsgBox; i++)
            if (after.GetMsgCount(i) > 0
                && (after.GetMsgId(i), after.GetMsgTakeTime(i)) != (before.GetMsgId(i), before.GetMsgTakeTime(i))
                && after.GetMsgPurpose(i) is not (MsgPurpose.가챠_보상 or MsgPurpose.시즌_가챠_보상))
                Api.Events.AddEvent(E.NewLetter.GetFromPool(after.GetMsg(i), after.GetMsgCount(i)));
    }

    static int CountLetters(T.Ud.Post post)
    {
        var count = 0;
        for (var i = 0; i < C.Storage.EndMsgBox; i++)
            if (post.GetMsgCount(i) > 0) count++;
        return count;
    }

    static void ApplyChanges(List<P.ChallengeMissionInfo> challenges)
    {
        var isNewStep = false;
        foreach (var info in challenges) isNewStep |= Api.Query.Achievement.UpdateProgress(info.CType, info.Count, info.Step);
        if (isNewStep) Api.NewIcon.Set(TargetType.MissionPoint, mode: SetType.Or);
    }
}
