using System.Security.Cryptography;
using T.Achievement;
using T.Dq;
using T.Map;

namespace LocalServer;

// Raids of the current season, and replays of past seasons.
partial class RequestHandler
{
    const int BaseRaidReward = 100, RewardPerDigit = 10;

    static bool IsFreeSeason => Dq.Lib.Ranking.F.IsRaidFreeSeason(Dq.Lib.Ranking.F.GetRaidSeasonType(Now));

    P.RaidInfo.Res RaidInfo(P.RaidInfo.Req _)
    {
        var start = C.Rank.RaidRegularTimes[^1];
        var season = start.AddDays(Math.Floor((Now - start).TotalDays / C.Rank.SeasonPeriod) * C.Rank.SeasonPeriod);
        var end = season.AddDays(IsFreeSeason ? C.Rank.SeasonPeriod : C.Rank.RegularPeriod);
        return new() { RaidInfo = new() { RaidSeasonType = Dq.Lib.Ranking.F.GetRaidSeasonType(Now), LimitTime = end } };
    }

    P.StartRaid_v2.Res StartRaid_v2(P.StartRaid_v2.Req request)
    {
        Require(request.RaidType is RaidType.SeasonRaid || request.RaidType is RaidType.ServantRaid && IsFreeSeason);
        var entries = Ask.User.GetRaidAccept(Profile, request.RaidType);
        Require(entries < C.Raid.MaxSessionJoin);
        var response = new P.StartRaid_v2.Res();
        (response.AddRuby, response.CurrentFreeRuby, response.CurrentPaidRuby) = Pay(C.Raid.SessionJoinRuby[entries] * Settings.RaidPrice);
        Ask.User.SetRaidAccept(Profile, request.RaidType, entries + 1);
        RemoveOldRecord(request.RaidType);
        response.RaidKey = account.RaidKey = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & long.MaxValue;
        account.Raid = request.RaidType;
        return response;
    }

    /// Removes a best result from older versions, in which the boss's health grew with the player: it would rank above every current
    /// victory. Such a result has enough damage for a victory, but no clear time.
    void RemoveOldRecord(RaidType raid)
    {
        var (damage, time) = Ask.User.GetBestRaid(Profile, raid);
        if (damage < DataBase.Map.Raid.BossHp(raid) || time < C.Raid.DefaultClearTime) return;
        Ask.User.SetBestRaid(Profile, raid, 0, time);
        server.Boards.Remove(account.Id, raid);
    }

    P.ResultRaid.Res ResultRaid(P.ResultRaid.Req request)
    {
        Require(request.RaidKey != 0 && request.RaidKey == account.RaidKey && request.RaidType == account.Raid, Err.InValidRaidkey);
        account.RaidKey = 0;
        var isSeason = request.RaidType == RaidType.SeasonRaid;
        var damage = Math.Max(0, request.RaidDamage);
        var hasWon = damage >= DataBase.Map.Raid.BossHp(request.RaidType);
        var taps = isSeason && hasWon ? C.Raid.TapsPerVictory : Math.Max(0, request.RaidTapCount);
        var time = float.IsFinite(request.RaidClearTime) && request.RaidClearTime > 0 ? request.RaidClearTime : C.Raid.DefaultClearTime;
        Ask.User.SetRaidTapCount(Profile, request.RaidType, Ask.User.GetRaidTapCount(Profile, request.RaidType) + taps);

        if (request.UserDetail is { } detail && T.Ranking.UserDetail.IsBestRaid(Profile, request.RaidType, damage, time))
        {
            detail.RaidDamage = damage;
            detail.RaidClearTime = time;
            SubmitResult(isSeason ? RankingType.Raid : RankingType.ServantRaid, detail);
            if (isSeason && Profile.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate) SubmitResult(RankingType.NewRaid, detail);
        }
        var best = Ask.User.GetBestRaid(Profile, request.RaidType);
        Ask.User.SetBestRaid(Profile, request.RaidType, Math.Max(best.Damage, damage), Math.Min(best.Time, time));

        var reward = BaseRaidReward + RewardPerDigit * $"{damage}".Length;
        if (isSeason) Profile.MemoryPiece = Sum(Profile.MemoryPiece, reward);
        else Profile.Sapphire = Sum(Profile.Sapphire, reward);
        RaiseCount(ChallengeMissionType.레이드_탭_횟수_500회_달성, (int)Math.Min(taps, int.MaxValue));
        if (isSeason) CountRaid(hasWon, damage, time, request.IsRaidTimeOut);
        else CountServantRaid(hasWon, taps, request.ServantRaidCriticalCount);
        return new();
    }

    /// The guardians of strong players beat the boss within this time in seconds, before the player can strike.
    const float InstantVictory = .5f;

    void CountRaid(bool hasWon, long damage, float time, bool isTimeOut)
    {
        // Damage above the boss's health is only possible with a single hit.
        var isSingleHit = damage > DataBase.Common().RaidBossHP || hasWon && time < InstantVictory;
        CountIf(hasWon, ChallengeMissionType.레이드_보스_첫_격파);
        CountIf(hasWon, ChallengeMissionType.레이드_보스_반복_격파);
        CountIf(isSingleHit, ChallengeMissionType.레이드_보스_첫_페이탈);
        CountIf(isSingleHit, ChallengeMissionType.레이드_보스_반복_페이탈);
        CountIf(isTimeOut, ChallengeMissionType.레이드_보스와_즐거운시간_보내기);
    }

    /// Counts a servant raid in which every note was a critical hit. A victory may end the raid before the last note.
    void CountServantRaid(bool hasWon, long taps, int criticals)
    {
        if (criticals < taps || taps < C.Raid.NoteCount && !hasWon) return;
        Count(ChallengeMissionType.서번트_레이드_첫_MAX_크리);
        Count(ChallengeMissionType.서번트_레이드_반복_MAX_크리);
    }

    P.RewardRaid.Res RewardRaid(P.RewardRaid.Req request)
    {
        var isSeason = request.RaidType == RaidType.SeasonRaid;
        var isDaily = request.RewardType == RaidRewardType.Daily;
        Require((isSeason || request.RaidType == RaidType.ServantRaid) && (isDaily || request.RewardType == RaidRewardType.Season));
        var (isTaken, purpose) = (isSeason, isDaily) switch
        {
            (false, _) => (Ask.User.GetServantRaidReward(Profile, request.RewardType), MsgPurpose.서번트_레이드_보상),
            (true, true) => (Profile.RaidDailyReset, MsgPurpose.일간_레이드_보상),
            (true, false) => (Profile.RaidSeasonReward, MsgPurpose.레이드_탭_달성),
        };
        Require(!isTaken, Err.AlreadyRaidReward);
        Require(isDaily
            ? Ask.User.GetRaidAccept(Profile, request.RaidType) > 0
            : Ask.User.GetRaidTapCount(Profile, request.RaidType) >= DataBase.Map.Raid.MissionCount(request.RewardType, request.RaidType));
        if (!isSeason) Ask.User.SetServantRaidReward(Profile, request.RewardType, true);
        else if (isDaily) Profile.RaidDailyReset = true;
        else Profile.RaidSeasonReward = true;
        SendReward(Msg.루비, C.Raid.RewardRubies(request.RewardType), purpose);
        return new();
    }

    P.StartReprint.Res StartReprint(P.StartReprint.Req request)
    {
        Require(request.Season is >= 1 and <= C.ReprintDungeon.MaxSeason && request.Level is >= 1 and <= C.ReprintDungeon.MaxStage);
        Require(request.Level <= Ask.ReprintDungeon.GetFirstClearLevel(Seasons, request.Season) + 1);
        var entries = Ask.User.GetRaidAccept(Profile, RaidType.ReprintDungeon);
        Require(entries < C.ReprintDungeon.MaxSessionJoin);
        Pay(C.ReprintDungeon.SessionJoinRuby[entries] * Settings.ReturnPrice);
        Ask.User.SetRaidAccept(Profile, RaidType.ReprintDungeon, entries + 1);
        account.IsReprintRunning = true;
        return new() { ReprintKey = Seasons.ReprintKey = Ask.ReprintDungeon.MakeReprintKey(request.Season, request.Level) };
    }

    P.ResultReprint.Res ResultReprint(P.ResultReprint.Req request)
    {
        Require(account.IsReprintRunning && request.Key == Seasons.ReprintKey);
        account.IsReprintRunning = false;
        Ask.ReprintDungeon.FromKey(request.Key, out var season, out var level);
        Ask.ReprintDungeon.SetClearCount(Seasons, season, Math.Min(99, Ask.ReprintDungeon.GetClearCount(Seasons, season) + 1));
        Ask.ReprintDungeon.SetFirstClearLevel(Seasons, season, Math.Max(level, Ask.ReprintDungeon.GetFirstClearLevel(Seasons, season)));
        if (Ask.ReprintDungeon.GetRewardLevel(Seasons, season, level)) Ask.ReprintDungeon.SetRewardLevelLoop(Seasons, season, level, true);
        // StartReprint has taken the price, but its response has no fields for the balance.
        return new()
        {
            Index = season, ReprintInfo = Seasons.GetReprintSeasonInfo(season), ReprintReward = Seasons.GetReprintSeasonReward(season),
            AddRuby = 0, CurrentFreeRuby = Storage.Ruby, CurrentPaidRuby = Storage.PayedRuby,
        };
    }

    P.RewardReprintLevel.Res RewardReprintLevel(P.RewardReprintLevel.Req request)
    {
        var season = request.Season;
        var level = request.Level;
        Require(season is >= 1 and <= C.ReprintDungeon.MaxSeason && level is >= 0 and <= C.ReprintDungeon.MaxStage);
        if (Ask.ReprintDungeon.CanRewardLevel(Seasons, season, level))
        {
            if (level == 0) Ask.ReprintDungeon.SetBuyCostumeLock(Seasons, season, false);
            else
            {
                Ask.ReprintDungeon.SetRewardLevel(Seasons, season, level, true);
                var reward = C.ReprintDungeon.RewardItemList[level];
                SendReward(reward.MsgType, reward.Count, MsgPurpose.리턴시즌_초회_보상);
            }
        }
        else
        {
            Require(Ask.ReprintDungeon.GetRewardLevelLoop(Seasons, season, level));
            Ask.ReprintDungeon.SetRewardLevelLoop(Seasons, season, level, false);
            SendReward(Msg.아메디스트, C.ReprintDungeon.RewardMoney[level], MsgPurpose.리턴시즌_보상);
        }
        return new()
        {
            Index = season, ReprintInfo = Seasons.GetReprintSeasonInfo(season), ReprintReward = Seasons.GetReprintSeasonReward(season),
        };
    }
}
