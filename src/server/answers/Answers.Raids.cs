/*
 * Runs raids from entry to reward, and the stages of past seasons that are played again. A start
 * checks the type and the entries used, charges the ruby price for that entry, raises the count
 * and leaves a key or a running flag behind. The matching result must bring the key back and uses
 * it up, so that one entry yields one result. Raid results feed the rankings, the player's bests,
 * his tap count and the missions. RewardRaid later reads the entries and taps, while
 * RewardReprintLevel relies on what the reprint results have noted in Seasons.
 */
using System.Security.Cryptography;
using T.Achievement;
using T.Dq;
using T.Map;

namespace LocalServer;

// Raids of this season, and those of past ones that are played again.
partial class Answers
{
    const int RaidPay = 100, PayForADigit = 10;

    static bool IsFreeSeason => Dq.Lib.Ranking.F.IsRaidFreeSeason(Dq.Lib.Ranking.F.GetRaidSeasonType(Now));

    P.RaidInfo.Res RaidInfo(P.RaidInfo.Req _)
    {
        // Seasons follow each other from the last listed start without a gap. If a period had 14
        // days, day 30 would give floor(30 / 14) = 2 and so a season that began on day 28.
        var start = C.Rank.RaidRegularTimes[^1];
        var season = start.AddDays(Math.Floor((Now - start).TotalDays / C.Rank.SeasonPeriod) * C.Rank.SeasonPeriod);
        var end = season.AddDays(IsFreeSeason ? C.Rank.SeasonPeriod : C.Rank.RegularPeriod);
        return new() { RaidInfo = new() { RaidSeasonType = Dq.Lib.Ranking.F.GetRaidSeasonType(Now), LimitTime = end } };
    }

    P.StartRaid_v2.Res StartRaid_v2(P.StartRaid_v2.Req ask)
    {
        // Servant raids open in free seasons only. Reprint stages share the entry counters but are
        // refused here, as they have their own start.
        Need(ask.RaidType is RaidType.SeasonRaid || ask.RaidType is RaidType.ServantRaid && IsFreeSeason);
        var entries = Ask.User.GetRaidAccept(Profile, ask.RaidType);
        // The entries used so far are also the index into the price list, so this limit has to be
        // checked before the price is read.
        Need(entries < C.Raid.MaxSessionJoin);
        var answer = new P.StartRaid_v2.Res();
        (answer.AddRuby, answer.CurrentFreeRuby, answer.CurrentPaidRuby) = Pay(C.Raid.SessionJoinRuby[entries] * Settings.RaidPrice);
        Ask.User.SetRaidAccept(Profile, ask.RaidType, entries + 1);
        // Champions once grew with the player. What he did to one of those would stand above every victory of this season.
        if (Profile.RaidHighestDamage >= DataBase.Common().RaidBossHP && Profile.RaidBestClearTime == C.Raid.DefaultClearTime)
        {
            // Both the damage and the boards are cleared, so that ResultRaid measures the next
            // raid against zero and can enter it again.
            Profile.RaidHighestDamage = 0;
            server.Boards.Leave(account.Id, RankingType.Raid, RankingType.NewRaid);
        }
        // The mask clears the sign bit, so the key is not negative. Zero stands for no raid
        // running. A second start overwrites the key, and the earlier raid can then no longer be
        // reported.
        answer.RaidKey = account.RaidKey = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & long.MaxValue;
        account.Raid = ask.RaidType;
        return answer;
    }

    P.ResultRaid.Res ResultRaid(P.ResultRaid.Req ask)
    {
        // Without the test for zero, a request with key 0 would match an account that has no raid
        // running. The type must be the one that was paid for.
        Need(ask.RaidKey != 0 && ask.RaidKey == account.RaidKey && ask.RaidType == account.Raid, Err.InValidRaidkey);
        // The key is used up here, so a repeated report of the same raid is refused.
        account.RaidKey = 0;
        var isSeason = ask.RaidType == RaidType.SeasonRaid;
        var damage = Math.Max(0, ask.RaidDamage);
        // A victory over the season's champion counts a fixed number of taps, whatever the client
        // reports. Otherwise its count is taken, but not below zero.
        var taps = isSeason && damage >= DataBase.Common().RaidBossHP ? C.Raid.TapsOfVictory : Math.Max(0, ask.RaidTapCount);
        // NaN, infinity, zero and negative times become the default. A NaN would otherwise pass
        // through Math.Min below and stay as the best time.
        var time = float.IsFinite(ask.RaidClearTime) && ask.RaidClearTime > 0 ? ask.RaidClearTime : C.Raid.DefaultClearTime;
        Ask.User.SetRaidTapCount(Profile, ask.RaidType, Ask.User.GetRaidTapCount(Profile, ask.RaidType) + taps);

        var mostDamage = isSeason ? Profile.RaidHighestDamage : Profile.ServantRaidHighestDamage;
        var bestTime = isSeason ? Profile.RaidBestClearTime : Profile.ServantRaidBestClearTime;
        // This compares with the bests from before this raid, so it has to run before they are
        // updated. A tie is entered again.
        if (ask.UserDetail is { } detail && Points(damage, time) >= Points(mostDamage, bestTime))
        {
            // The detail comes from the client, so its damage and time are replaced by the bounded
            // values before it reaches a board.
            detail.RaidDamage = damage;
            detail.RaidClearTime = time;
            Enter(isSeason ? RankingType.Raid : RankingType.ServantRaid, detail);
            if (isSeason && Profile.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate) Enter(RankingType.NewRaid, detail);
        }
        mostDamage = Math.Max(mostDamage, damage);
        bestTime = Math.Min(bestTime, time);
        if (isSeason) (Profile.RaidHighestDamage, Profile.RaidBestClearTime) = (mostDamage, bestTime);
        else (Profile.ServantRaidHighestDamage, Profile.ServantRaidBestClearTime) = (mostDamage, bestTime);

        // Grows with the digits of the damage: 12345 has five and pays 100 + 5 * 10 = 150, while 0
        // still has one and pays 110.
        var pay = RaidPay + PayForADigit * $"{damage}".Length;
        if (isSeason) Profile.MemoryPiece = Sum(Profile.MemoryPiece, pay);
        else Profile.Sapphire = Sum(Profile.Sapphire, pay);
        // Taps are a long and the counter takes an int. Without the cap, 3000000000 would turn
        // negative in the cast.
        CountUpTo(ChallengeMissionType.레이드_탭_횟수_500회_달성, (int)Math.Min(taps, int.MaxValue));
        if (isSeason) CountRaid(damage, ask.IsRaidTimeOut);
        else CountServantRaid(taps, ask.ServantRaidCriticalCount, damage);
        return new();

        long Points(long damage, float time) => T.Ranking.UserDetail.ComputeRaidRankingPoint(damage, time, ask.RaidType);
    }

    /// <summary>
    /// Damage equal to the champion's life is a victory, and anything above it counts for two more
    /// missions. With a life of 1000, 1000 counts the first two and 1001 all four. Running out of
    /// time counts apart from the damage.
    /// </summary>
    void CountRaid(long damage, bool isTimeOut)
    {
        var life = DataBase.Common().RaidBossHP;
        CountIf(damage >= life, ChallengeMissionType.레이드_보스_첫_격파);
        CountIf(damage >= life, ChallengeMissionType.레이드_보스_반복_격파);
        CountIf(damage > life, ChallengeMissionType.레이드_보스_첫_페이탈);
        CountIf(damage > life, ChallengeMissionType.레이드_보스_반복_페이탈);
        CountIf(isTimeOut, ChallengeMissionType.레이드_보스와_즐거운시간_보내기);
    }

    /// Every note must be hit well, or as many as the champion withstands.
    void CountServantRaid(long taps, int criticals, long damage)
    {
        // Two ways lead past this line, both with at least as many criticals as taps: the full
        // number of notes, or fewer notes with enough damage to beat the champion.
        if (criticals < taps || taps < C.Raid.Notes && damage < DataBase.Common().ServantRaidBossHP) return;
        Count(ChallengeMissionType.서번트_레이드_첫_MAX_크리);
        Count(ChallengeMissionType.서번트_레이드_반복_MAX_크리);
    }

    P.RewardRaid.Res RewardRaid(P.RewardRaid.Req ask)
    {
        var isSeason = ask.RaidType == RaidType.SeasonRaid;
        var isDaily = ask.RewardType == RaidRewardType.Daily;
        // The lines below tell only two raid types and two reward types apart by booleans, so
        // other values must be stopped here or they would pass for one of these.
        Need((isSeason || ask.RaidType == RaidType.ServantRaid) && (isDaily || ask.RewardType == RaidRewardType.Season));
        var (isTaken, purpose) = (isSeason, isDaily) switch
        {
            (false, _) => (Ask.User.GetServantRaidReward(Profile, ask.RewardType), MsgPurpose.서번트_레이드_보상),
            (true, true) => (Profile.RaidDailyReset, MsgPurpose.일간_레이드_보상),
            (true, false) => (Profile.RaidSeasonReward, MsgPurpose.레이드_탭_달성),
        };
        Need(!isTaken, Err.AlreadyRaidReward);
        // The daily reward needs one entry, the other one enough taps added up by ResultRaid.
        Need(isDaily
            ? Ask.User.GetRaidAccept(Profile, ask.RaidType) > 0
            : Ask.User.GetRaidTapCount(Profile, ask.RaidType) >= DataBase.Map.Raid.MissionCount(ask.RewardType, ask.RaidType));
        if (!isSeason) Ask.User.SetServantRaidReward(Profile, ask.RewardType, true);
        else if (isDaily) Profile.RaidDailyReset = true;
        else Profile.RaidSeasonReward = true;
        Give(Msg.루비, C.Raid.RewardRubies(ask.RewardType), purpose);
        return new();
    }

    P.StartReprint.Res StartReprint(P.StartReprint.Req ask)
    {
        Need(ask.Season is >= 1 and <= C.ReprintDungeon.MaxSeason && ask.Level is >= 1 and <= C.ReprintDungeon.MaxStage);
        // Stages open one after another: with level 3 as the highest cleared, 4 may be started and
        // 5 may not.
        Need(ask.Level <= Ask.ReprintDungeon.GetFirstClearLevel(Seasons, ask.Season) + 1);
        var entries = Ask.User.GetRaidAccept(Profile, RaidType.ReprintDungeon);
        Need(entries < C.ReprintDungeon.MaxSessionJoin);
        Pay(C.ReprintDungeon.SessionJoinRuby[entries] * Settings.ReturnPrice);
        Ask.User.SetRaidAccept(Profile, RaidType.ReprintDungeon, entries + 1);
        // The key stays in Seasons after the result, so it is this flag that tells whether a stage
        // is still open.
        account.IsReprintRunning = true;
        return new() { ReprintKey = Seasons.ReprintKey = Ask.ReprintDungeon.MakeReprintKey(ask.Season, ask.Level) };
    }

    P.ResultReprint.Res ResultReprint(P.ResultReprint.Req ask)
    {
        Need(account.IsReprintRunning && ask.Key == Seasons.ReprintKey);
        account.IsReprintRunning = false;
        Ask.ReprintDungeon.FromKey(ask.Key, out var season, out var level);
        Ask.ReprintDungeon.SetClearCount(Seasons, season, Math.Min(99, Ask.ReprintDungeon.GetClearCount(Seasons, season) + 1));
        // Playing a lower level again must not lower the record: level 2 after level 5 leaves 5.
        Ask.ReprintDungeon.SetFirstClearLevel(Seasons, season, Math.Max(level, Ask.ReprintDungeon.GetFirstClearLevel(Seasons, season)));
        // Once the first reward of a level has been taken, a further clear opens the repeated one.
        // It is a flag and not a count, so two clears before a collection yield one reward.
        if (Ask.ReprintDungeon.GetRewardLevel(Seasons, season, level)) Ask.ReprintDungeon.SetRewardLevelLoop(Seasons, season, level, true);
        // The entry was paid at the start, whose answer has no room for it.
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
        // Level 0 is allowed here, unlike at the start. It stands for the season's costume, which
        // becomes open to buy instead of an item being given.
        Need(season is >= 1 and <= C.ReprintDungeon.MaxSeason && level is >= 0 and <= C.ReprintDungeon.MaxStage);
        if (Ask.ReprintDungeon.CanRewardLevel(Seasons, season, level))
        {
            if (level == 0) Ask.ReprintDungeon.SetBuyCostumeLock(Seasons, season, false);
            else
            {
                Ask.ReprintDungeon.SetRewardLevel(Seasons, season, level, true);
                var reward = C.ReprintDungeon.RewardItemList[level];
                Give(reward.MsgType, reward.Count, MsgPurpose.리턴시즌_초회_보상);
            }
        }
        else
        {
            // The first reward is not due, so the request can only mean the repeated one, which a
            // clear must have opened. Taking it closes it until the next clear.
            Need(Ask.ReprintDungeon.GetRewardLevelLoop(Seasons, season, level));
            Ask.ReprintDungeon.SetRewardLevelLoop(Seasons, season, level, false);
            Give(Msg.아메디스트, C.ReprintDungeon.RewardMoney[level], MsgPurpose.리턴시즌_보상);
        }
        return new()
        {
            Index = season, ReprintInfo = Seasons.GetReprintSeasonInfo(season), ReprintReward = Seasons.GetReprintSeasonReward(season),
        };
    }
}
