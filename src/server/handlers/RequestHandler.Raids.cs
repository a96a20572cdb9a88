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

    P.StartRaid_v2.Res StartRaid_v2(P.StartRaid_v2.Req ask)
    {
        Need(ask.RaidType is RaidType.SeasonRaid || ask.RaidType is RaidType.ServantRaid && IsFreeSeason);
        var entries = Ask.User.GetRaidAccept(Profile, ask.RaidType);
        Need(entries < C.Raid.MaxSessionJoin);
        var answer = new P.StartRaid_v2.Res();
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Raid.SessionJoinRuby[entries] * Settings.RaidPrice);
        Ask.User.SetRaidAccept(Profile, ask.RaidType, entries + 1);
        RemoveOldRecord(ask.RaidType);
        answer.RaidKey = account.RaidKey = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & long.MaxValue;
        account.Raid = ask.RaidType;
        return answer;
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

    P.ResultRaid.Res ResultRaid(P.ResultRaid.Req ask)
    {
        Need(ask.RaidKey != 0 && ask.RaidKey == account.RaidKey && ask.RaidType == account.Raid, Err.InValidRaidkey);
        account.RaidKey = 0;
        var isSeason = ask.RaidType == RaidType.SeasonRaid;
        var damage = Math.Max(0, ask.RaidDamage);
        var hasWon = damage >= DataBase.Map.Raid.BossHp(ask.RaidType);
        var taps = isSeason && hasWon ? C.Raid.TapsPerVictory : Math.Max(0, ask.RaidTapCount);
        var time = float.IsFinite(ask.RaidClearTime) && ask.RaidClearTime > 0 ? ask.RaidClearTime : C.Raid.DefaultClearTime;
        Ask.User.SetRaidTapCount(Profile, ask.RaidType, Ask.User.GetRaidTapCount(Profile, ask.RaidType) + taps);

        if (ask.UserDetail is { } detail && T.Ranking.UserDetail.IsBestRaid(Profile, ask.RaidType, damage, time))
        {
            detail.RaidDamage = damage;
            detail.RaidClearTime = time;
            SubmitResult(isSeason ? RankingType.Raid : RankingType.ServantRaid, detail);
            if (isSeason && Profile.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate) SubmitResult(RankingType.NewRaid, detail);
        }
        var best = Ask.User.GetBestRaid(Profile, ask.RaidType);
        Ask.User.SetBestRaid(Profile, ask.RaidType, Math.Max(best.Damage, damage), Math.Min(best.Time, time));

        var pay = BaseRaidReward + RewardPerDigit * $"{damage}".Length;
        if (isSeason) Profile.MemoryPiece = Sum(Profile.MemoryPiece, pay);
        else Profile.Sapphire = Sum(Profile.Sapphire, pay);
        RaiseCount(ChallengeMissionType.레이드_탭_횟수_500회_달성, (int)Math.Min(taps, int.MaxValue));
        if (isSeason) CountRaid(hasWon, damage, ask.IsRaidTimeOut);
        else CountServantRaid(hasWon, taps, ask.ServantRaidCriticalCount);
        return new();
    }

    void CountRaid(bool hasWon, long damage, bool isTimeOut)
    {
        // Damage above the boss's health is only possible with a single hit.
        var isSingleHit = damage > DataBase.Common().RaidBossHP;
        CountIf(hasWon, ChallengeMissionType.레이드_보스_첫_격파);
        CountIf(hasWon, ChallengeMissionType.레이드_보스_반복_격파);
        CountIf(isSingleHit, ChallengeMissionType.레이드_보스_첫_페이탈);
        CountIf(isSingleHit, ChallengeMissionType.레이드_보스_반복_페이탈);
        CountIf(isTimeOut, ChallengeMissionType.레이드_보스와_즐거운시간_보내기);
    }

    /// Counts a servant raid in which every note was a critical hit. A victory may end the raid before the last note.
    void CountServantRaid(bool hasWon, long taps, int criticals)
    {
        if (criticals < taps || taps < C.Raid.Notes && !hasWon) return;
        Count(ChallengeMissionType.서번트_레이드_첫_MAX_크리);
        Count(ChallengeMissionType.서번트_레이드_반복_MAX_크리);
    }

    P.RewardRaid.Res RewardRaid(P.RewardRaid.Req ask)
    {
        var isSeason = ask.RaidType == RaidType.SeasonRaid;
        var isDaily = ask.RewardType == RaidRewardType.Daily;
        Need((isSeason || ask.RaidType == RaidType.ServantRaid) && (isDaily || ask.RewardType == RaidRewardType.Season));
        var (isTaken, purpose) = (isSeason, isDaily) switch
        {
            (false, _) => (Ask.User.GetServantRaidReward(Profile, ask.RewardType), MsgPurpose.서번트_레이드_보상),
            (true, true) => (Profile.RaidDailyReset, MsgPurpose.일간_레이드_보상),
            (true, false) => (Profile.RaidSeasonReward, MsgPurpose.레이드_탭_달성),
        };
        Need(!isTaken, Err.AlreadyRaidReward);
        Need(isDaily
            ? Ask.User.GetRaidAccept(Profile, ask.RaidType) > 0
            : Ask.User.GetRaidTapCount(Profile, ask.RaidType) >= DataBase.Map.Raid.MissionCount(ask.RewardType, ask.RaidType));
        if (!isSeason) Ask.User.SetServantRaidReward(Profile, ask.RewardType, true);
        else if (isDaily) Profile.RaidDailyReset = true;
        else Profile.RaidSeasonReward = true;
        SendReward(Msg.루비, C.Raid.RewardRubies(ask.RewardType), purpose);
        return new();
    }

    P.StartReprint.Res StartReprint(P.StartReprint.Req ask)
    {
        Need(ask.Season is >= 1 and <= C.ReprintDungeon.MaxSeason && ask.Level is >= 1 and <= C.ReprintDungeon.MaxStage);
        Need(ask.Level <= Ask.ReprintDungeon.GetFirstClearLevel(Seasons, ask.Season) + 1);
        var entries = Ask.User.GetRaidAccept(Profile, RaidType.ReprintDungeon);
        Need(entries < C.ReprintDungeon.MaxSessionJoin);
        Pay(C.ReprintDungeon.SessionJoinRuby[entries] * Settings.ReturnPrice);
        Ask.User.SetRaidAccept(Profile, RaidType.ReprintDungeon, entries + 1);
        account.IsReprintRunning = true;
        return new() { ReprintKey = Seasons.ReprintKey = Ask.ReprintDungeon.MakeReprintKey(ask.Season, ask.Level) };
    }

    P.ResultReprint.Res ResultReprint(P.ResultReprint.Req ask)
    {
        Need(account.IsReprintRunning && ask.Key == Seasons.ReprintKey);
        account.IsReprintRunning = false;
        Ask.ReprintDungeon.FromKey(ask.Key, out var season, out var level);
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

    P.RewardReprintLevel.Res RewardReprintLevel(P.RewardReprintLevel.Req ask)
    {
        var season = ask.Season;
        var level = ask.Level;
        Need(season is >= 1 and <= C.ReprintDungeon.MaxSeason && level is >= 0 and <= C.ReprintDungeon.MaxStage);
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
            Need(Ask.ReprintDungeon.GetRewardLevelLoop(Seasons, season, level));
            Ask.ReprintDungeon.SetRewardLevelLoop(Seasons, season, level, false);
            SendReward(Msg.아메디스트, C.ReprintDungeon.RewardMoney[level], MsgPurpose.리턴시즌_보상);
        }
        return new()
        {
            Index = season, ReprintInfo = Seasons.GetReprintSeasonInfo(season), ReprintReward = Seasons.GetReprintSeasonReward(season),
        };
    }
}
