/*
 * Sends reward claims and challenge reports to the server and stores what it answers. Claim serves
 * all four kinds of reward: the ruby part is common, then a switch updates the entry of that kind
 * and posts its event. Local entries change only after a successful response, so a refused claim
 * leaves them as they were. ReportWhenDue is called by the counting code after a challenge count
 * has risen.
 */
using T.Achievement;
using T.Server;
using static P.AchievementComplete;

namespace S;

// Claims rewards, and reports the challenges, whose steps the server stores.
public sealed partial class Achievement
{
    /// <summary>
    /// The index is the enum value of the achievement, mission or event achievement, or the number
    /// of the transcendence entry. The callback uses it to find the entry again.
    /// </summary>
    void Claim(AchieveType kind, int index, long count) =>
        Server.Request(P.Packet.AchievementComplete, (kind, index), () => Req.GetFromPool(kind, index, count), response =>
        {
            if (Response.Check<Res>(response, Err.InvalidReqValue, Err.NotEnoughUserMsgBox) is not { } res) return;
            // Transcendence and event rewards are booked as mission rewards too.
            var reason = kind == AchieveType.Achievement
                ? T.Storage.ChangeRubyKind.RewardAchievement
                : T.Storage.ChangeRubyKind.RewardMission;
            Dq.Ask.Storage.SetFreeRuby(UserData.StorageValue, reason, res.CurrentFreeRuby, res.AddRuby);
            // This only announces the rubies. The balance was set in the line before.
            ShowReward(Msg.루비, res.AddRuby);
            switch (kind)
            {
                case AchieveType.Achievement:
                    var entry = Achievements!.GetAchievement((AchievementType)index);
                    // -1 leaves the step as it is. Any other value replaces it, so the server
                    // decides how far a claim advances.
                    if (res.AchievementStep != -1) entry.Step = res.AchievementStep;
                    Api.Events.AddEvent(E.UpdateAchievement.GetFromPool(entry));
                    if (entry.Type == AchievementType.서번트_처치)
                        Api.Events.AddEvent(E.GetOrUpgradeServant.GetFromPool(E.GetOrUpgradeServant.EventType.Get, 0));
                    break;
                case AchieveType.DailyMission:
                    var mission = Achievements!.GetMission((MissionType)index);
                    // Must be set before the count of completed missions is read below, or this
                    // one would be missing from it.
                    mission.Complete = true;
                    if (mission.Type == MissionType.일일_로그인) ShowReward(Msg.각성_물약_2_퍼센트, (int)G.MultipleLoginAwakenGauge);
                    Api.Events.AddEvent(E.UpdateMission.GetFromPool(mission));
                    // The count of this mission is the number of completed ones. The assignment stores it.
                    var all = Achievements.GetMission(MissionType.일일_미션_완료);
                    all.Count = all.Count;
                    Api.Events.AddEvent(E.UpdateMission.GetFromPool(all));
                    break;
                case AchieveType.TranscendenceMission:
                    // The amount shown comes from the local table, not from the response.
                    ShowReward(Msg.이미르_포션, Achievements!.GetTranscendence(index).Db.RewardAmount);
                    Response.Refresh(res.Packet);
                    break;
                case AchieveType.EventAchievement:
                    var task = Achievements!.GetEventAchievement((EventAchievementType)index);
                    if (res.AchievementStep != -1) task.Step = res.AchievementStep;
                    Api.Events.AddEvent(E.UpdateEventAchievement.GetFromPool(task));
                    Response.Refresh(res.Packet);
                    break;
            }
        });

    static void ShowReward(Msg reward, int count)
    {
        // Rewards of 0 or less are not announced, so callers can pass an amount without checking
        // it.
        if (count > 0) Api.Events.AddEvent(E.UsedMsg.GetFromPool(reward, count));
    }

    /// Reports a challenge that has reached its goal. If another report is pending, the next count is reported instead.
    static void ReportWhenDue(Gd.Achievement.ChallengeMission challenge)
    {
        // With a goal of 10, a count of 9 sends nothing and 10 sends a report. If that one is
        // still pending at 11, nothing is sent, and a later count tries again.
        if (challenge.Count < challenge.Db.Value || Server.IsWaiting(P.Packet.ChallengeUpdate)) return;
        // Copies the values at this moment, so that a further kill or the reset at the end of a
        // stage cannot change what is reported.
        var type = challenge.Type;
        var count = challenge.Count;
        var step = challenge.Step;
        // A successful response changes nothing here. Check is called only to show an error.
        Server.Request(P.Packet.ChallengeUpdate, type,
            () => P.ChallengeUpdate.Req.GetFromPool(type, count, step),
            static response => Response.Check<P.ChallengeUpdate.Res>(response, Err.InvalidReqValue));
    }
}
