/*
 * Keeps the counts of challenges and gives the rewards for achievements, missions, event tasks and
 * adverts. Count, CountIf and CountStreak all lead to SetCount, which limits the count, sends the
 * reward at the target and remembers the challenge in _reportedChallenges. AchievementComplete
 * picks one of four methods by the kind in the request. Each of them checks the claim against its
 * own table and stores the progress before it gives the reward. Adverts are limited by a counter
 * for each kind, and share RewardAwakenGauge with the login mission.
 */
using T.Achievement;
using T.Dq;
using static P.AchievementComplete;

namespace LocalServer;

// Missions, achievements and challenges, and adverts that are watched for a reward.
partial class RequestHandler
{
    /// Challenges whose counts are added to the response.
    readonly HashSet<ChallengeMissionType> _reportedChallenges = [];

    /// Adds to the count of a challenge. The response contains the new count.
    void Count(ChallengeMissionType type, int more = 1) => SetCount(type, Sum(Goals.GetChallengeMissionCount(type), more));

    void CountIf(bool condition, ChallengeMissionType type)
    {
        if (condition) Count(type);
    }

    /// Counts a challenge that needs an unbroken series, or resets it when the series ends.
    void CountStreak(bool continues, ChallengeMissionType type)
    {
        // A count that is already 0 is left alone, because SetCount would add the unchanged
        // challenge to the response.
        if (continues) Count(type);
        else if (Goals.GetChallengeMissionCount(type) != 0) SetCount(type, 0);
    }

    void SetCount(ChallengeMissionType type, int count)
    {
        var row = DataBase.Achievement.ChallengeData(type);
        // After the last step, nothing is counted, rewarded or reported here any more.
        if (Goals.GetChallengeMissionStep(type) >= row.MaxStep) return;
        // With a target of 10, a count of 12 becomes 10. That gives one reward, and the next step
        // starts at 0, so the surplus of 2 is not carried over.
        count = Math.Min(count, row.Value);
        if (count == row.Value)
        {
            // Only one reward type leads to the equipment box. Every other type gives the potion.
            var reward = row.RewardType == ChallengRewardType.전설_마석 ? Msg.전설_장비_상자 : Msg.소환_물약_10_퍼센트;
            SendReward(reward, row.RewardAmount, MsgPurpose.특별_미션_보상);
            Goals.SetChallengeMissionStep(type, Goals.GetChallengeMissionStep(type) + 1);
            count = 0;
        }
        Goals.SetChallengeMissionCount(type, count);
        _reportedChallenges.Add(type);
    }

    P.ChallengeUpdate.Res ChallengeUpdate(P.ChallengeUpdate.Req request)
    {
        // The client may report only the challenges in this range of the enum. Its count is a
        // total that replaces the stored one, not an amount to add.
        Require(request.CType is >= ChallengeMissionType.한_스테이지_나자르_10회_처치 and <= ChallengeMissionType.보스_몬스터_처치 && request.Count >= 0);
        // After a lost response, the client reports a step that is already rewarded.
        if (request.Step >= Goals.GetChallengeMissionStep(request.CType)) SetCount(request.CType, request.Count);
        // The response must contain the current count. Otherwise the client would report again.
        _reportedChallenges.Add(request.CType);
        return new();
    }

    /// <summary>
    /// The index has a different meaning for each kind, so it is cast to the matching enum. A cast
    /// accepts any number, which is why each of the four methods checks the range itself before it
    /// reads its table.
    /// </summary>
    P.AchievementComplete.Res AchievementComplete(P.AchievementComplete.Req request) => request.Kind switch
    {
        AchieveType.Achievement => CompleteAchievement((AchievementType)request.AchievementIndex, request.AchievementCount),
        AchieveType.DailyMission => CompleteMission((MissionType)request.AchievementIndex, request.AchievementCount),
        AchieveType.TranscendenceMission => CompleteTranscendence(request.AchievementIndex),
        AchieveType.EventAchievement => CompleteTask((EventAchievementType)request.AchievementIndex, request.AchievementCount),
        _ => throw new RefusalException(Err.InvalidReqValue),
    };

    P.AchievementComplete.Res CompleteAchievement(AchievementType type, long sentCount)
    {
        Require(type is > AchievementType.None and < AchievementType.End && !Ask.Achievement.IsHide(type));
        var row = DataBase.Achievement.AchievementData(type);
        var step = Goals.GetAchievementStep(type);
        // The larger count is used and stored, so a client that is ahead moves the progress on,
        // and one that is behind cannot lower it.
        var count = Math.Max(sentCount, Goals.GetAchievementCount(type));
        Goals.SetAchievementCount(type, count);
        if (type == AchievementType.서번트_처치)
        {
            // The reward is a servant, which the client requests next.
            var owned = Ask.Servant.HaveCount(Guardians);
            // The step of this achievement follows the servants owned, not the stored step. With 4
            // owned, entry 4 must be reached and the answer is step 5. No servant is added here,
            // so asking again before it is fetched gives the same answer.
            Require(owned < C.Adventure.MaxServant && count >= row.Value[owned]);
            Goals.SetAchievementStep(type, owned + 1);
            return new() { AchievementStep = owned + 1 };
        }
        // The last value is only the limit of the count, not a step.
        Require(step < row.Value.Count - 1 && count >= row.Value[step]);
        Goals.SetAchievementStep(type, step + 1);
        var response = new P.AchievementComplete.Res { AchievementStep = step + 1 };
        // One publisher has a formula instead of the table: steps 0, 1 and 2 give 10, 20 and 30
        // rubies. Both ways use the step just completed, not the new one.
        var rubies = KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko ? step * 10 + 10 : row.RewardAmount[step];
        (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(rubies);
        return response;
    }

    P.AchievementComplete.Res CompleteMission(MissionType type, long sentCount)
    {
        Require(type is > MissionType.None and < MissionType.End && !Goals.GetMissionComplete(type));
        var row = DataBase.Achievement.MissionData(type);
        // Unlike for achievements, the sent count is only compared here and not stored.
        Require(Math.Max(sentCount, Goals.GetMissionCount(type)) >= row.Value);
        Goals.SetMissionComplete(type, true);
        var response = new P.AchievementComplete.Res();
        // The login mission fills the awaken gauge instead of giving rubies. A setting of 1.5
        // makes 1500 points out of 1000, before RewardAwakenGauge applies the relic and the limit.
        if (type == MissionType.일일_로그인) RewardAwakenGauge((int)(DailyGauge * Settings.MultipleLoginAwakenGauge));
        else (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(row.RewardAmount);
        return response;
    }

    const int DailyGauge = 1000;

    P.AchievementComplete.Res CompleteTranscendence(int index)
    {
        Require(index is > 0 and < C.Achievement.TranscendenceMissionCount && !Ask.User.GetTranscendenceComplete(Profile, index));
        var row = DataBase.Achievement.TranscendenceData(index);
        // The stage before the current one counts as cleared, even if the stored record is lower.
        // A mission for stage 100 is met by a record of 90 when the player is at stage 101.
        Require(Math.Max(Profile.HighestClearStage, Map.CurrentStage - 1) >= row.Value);
        Ask.User.SetTranscendenceComplete(Profile, index, true);
        Profile.TranscendenceStone = Sum(Profile.TranscendenceStone, row.RewardAmount);
        return new();
    }

    P.AchievementComplete.Res CompleteTask(EventAchievementType type, long sentCount)
    {
        Require(Settings.Event != GameEvents.None && type is > EventAchievementType.None and < EventAchievementType.End);
        // An event task has a single step: 0 means open and 1 means rewarded. That is why only
        // entry 0 of its values and rewards is read below.
        Require(Ask.Achievement.GetEventAchievementStep(Goals, type) == 0 && IsTaskOpen(type));
        var place = (int)type;
        var count = Math.Max(sentCount, Ask.Achievement.GetEventAchievementCount(Goals, type, Map.CurrentStage));
        Require(count >= C.AniversityEvent.Value[place][0]);
        Ask.Achievement.SetEventAchievementStep(Profile, Goals, type, 1);
        Send(C.AniversityEvent.MsgType[place], C.AniversityEvent.Reward[place][0], MsgPurpose.이벤트_보상);
        return new() { AchievementStep = 1 };
    }

    P.RewardAds_v2.Res RewardAds_v2(P.RewardAds_v2.Req request)
    {
        var isAngelPig = request.AdsType == AdsType.TinkerBell;
        Require(isAngelPig || request.AdsType == AdsType.FreeAds);
        var (seen, most) = isAngelPig
            ? (Ask.User.GetTinkerBellAdsCount(Profile), C.Game.MaxTinkerBellAdsCount)
            : (Ask.User.GetFreeAdsCount(Profile), C.Game.MaxFreeAdsCount);
        // Players with this weekly product see no adverts, and get all remaining rewards of the day at once.
        var count = !isAngelPig && Ask.User.IsBuyWeekGoods(Profile, T.Storage.WeekGoods.Goods2) ? most - seen : 1;
        // With 2 of 5 adverts seen, the weekly product makes count 3 and the counter goes straight
        // to 5. At the limit count would be 0, and this check refuses that before anything is
        // stored.
        Require(seen < most, isAngelPig ? Err.TinkerBellAds : Err.OverflowFreeAds);
        if (isAngelPig) Ask.User.SetTinkerBellAdsCount(Profile, seen + count);
        else Ask.User.SetFreeAdsCount(Profile, seen + count);

        // The gauge and the rubies both grow with count, so three adverts at once give three times
        // the reward of one.
        RewardAwakenGauge(C.Game.RewardAwakenPoint, count, isAngelPig);
        if (isAngelPig) _achievements.Add(T.Achievement.AchievementType.엔젤피그_보상_획득);
        var response = new P.RewardAds_v2.Res();
        var rubies = isAngelPig ? C.Game.TinkerBellAdsRewardAmount : C.Game.FreeAdsRewardAmount;
        (response.AddRuby, response.CurrentFreeRuby, _) = AddRubies(count * rubies);
        return response;
    }

    /// A relic increases what Angel Pig gives, and in the Sarvo edition all rewards.
    void RewardAwakenGauge(int gauge, int times = 1, bool isAngelPig = false)
    {
        // The relic's share is rounded up for a single reward and multiplied afterwards. 5 percent
        // of 50 adds 3, so three rewards give 3 times 53, which is 159.
        if (isAngelPig || KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo)
        {
            var more = Ask.Relic.GetValue(T.Relic.RelicType.AwakenPointUp, DataBase.Instance!.RelicsValue, Relics);
            gauge += (int)Math.Ceiling(more * gauge * .01f);
        }
        // Points beyond the maximum are lost.
        Profile.AwakenGage = Math.Min(C.Game.MaxAwakenGage, Profile.AwakenGage + gauge * times);
    }
}
