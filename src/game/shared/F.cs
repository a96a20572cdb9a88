/*
 * Turns the stored state of a player into a ranking entry and works out points and raid seasons
 * from a time. MakeUserDetail gathers the data of several tables into one UserDetail, whose
 * RankingPoint later calls RankPoint for boards with a score. The season methods depend only on
 * the given time and the calendar in C.Rank, so the same time gives the same season.
 */
using T.Dq;
using T.Guardian;
using T.Ranking;

namespace Dq.Lib.Ranking;

/// Computes ranking points, the entries of players, and the raid season at a given time.
public static partial class F
{
    const int LastGuardian = (int)GuardianType.End - 1;

    /// Decreases with time, so that the earlier of two equal results ranks higher.
    public static int RankingSubTime(DateTime time) => (int)((C.Time.EndTime - time).TotalSeconds % C.Rank.RankingSubTimeRest);

    /// <summary>
    /// The time part stays below RankingSubTimeRest up to EndTime, so it only decides between equal
    /// values: one more point of value outweighs any difference in time.
    /// </summary>
    internal static long RankPoint(int value, DateTime time) => value * C.Rank.RankingSubTimeRest + RankingSubTime(time);

    /// <summary>
    /// Leaves Ranking and UpdateTime unset. RankingPoint reads UpdateTime on boards with a score,
    /// so it has to be right before the points are computed.
    /// </summary>
    public static UserDetail MakeUserDetail(T.Ud.Server serverUd, RankingType rankingType, T.Ud.Master masterUd,
        T.Ud.Guardians guardianUd, T.Ud.Relics relics, int[]? crewDamage, long tapDamage, long totalDps, float raidBestClearTime,
        long raidHighestDamage)
    {
        var isServantRaid = rankingType == RankingType.ServantRaid;
        var detail = new UserDetail
        {
            UserId = (isServantRaid ? C.Rank.ServerRankUserIdPrefix : "") + serverUd.UserId, RankingType = rankingType,
            HighestStage = Board.GetScore(rankingType, serverUd),
            MainUnitId = masterUd.MainUnit, MainUnitGrade = Grade.Normal, MainEquipCostume = masterUd.EquipCostume,
            Nickname = serverUd.NickName, RebirthCount = serverUd.RebirthCount, Country = serverUd.Country,
            RaidClearTime = raidBestClearTime, RaidDamage = raidHighestDamage, TapDamage = tapDamage, TotalDPS = totalDps,
            MagicStickLevel = masterUd.MagicStickLevel % 10_000, MagicStickSkill = masterUd.MagicStickSkill,
        };
        Api.Id.FromId(masterUd.MainUnit, out T.Unit.Type unitType, out var unit);
        // Only a guardian has a rank, costume and rebirth level of its own. For other units the
        // normal grade and the master's costume from above remain.
        if (unitType == T.Unit.Type.가디언 && unit is >= 0 and <= LastGuardian)
        {
            detail.MainUnitGrade = guardianUd.GetRank(unit);
            detail.MainEquipCostume = guardianUd.GetEquipCostume(unit);
            detail.MainRebirthLevel = guardianUd.GetRebirthLevel(unit);
        }
        // On the board of the servant raid, the fields of the relics contain the servants.
        for (var i = 1; i < (int)T.Relic.RelicType.End; i++)
            if (!isServantRaid) detail.SetRelicLevel(i, relics.GetLevel(i));
            else detail.SetRelicLevel(i, i <= C.Adventure.MaxServant ? guardianUd.GetHaveCostume_2(i) : 0);
        for (var i = 1; i < (int)T.Master.BlessingKind.End; i++) detail.SetBlessingLevel(i, masterUd.GetBlessingLevel(i));
        for (var i = 0; i < C.Master.EndGuardianCrews; i++)
        {
            var g = (int)masterUd.GetGuardianCrew(i);
            if (g is < 0 or > LastGuardian) continue;
            // An empty place gets an id of type None and nothing else, while a number outside the
            // range writes nothing at all.
            detail.SetCrewUnitId(i, Api.Id.ToId(g == 0 ? T.Unit.Type.None : T.Unit.Type.가디언, g));
            if (g == 0) continue;
            // Packs two numbers into one: level 1500 with scale 2 becomes 201500. They can be
            // separated again only while the level is below 100,000.
            detail.SetCrewLevel(i, guardianUd.GetLevel(g) + (int)guardianUd.GetScale(g) * 100_000);
            detail.SetCrewRebirthLevel(i, guardianUd.GetRebirthLevel(g));
            detail.SetCrewWpLevel(i, guardianUd.GetMagicStoneId(g));
            detail.SetCrewGrade(i, guardianUd.GetRank(g));
            detail.SetCrewEquipCostume(i, guardianUd.GetEquipCostume(g));
            // Without damage data, or with fewer entries than places, the damage is 0.
            detail.SetCrewDPS(i, crewDamage?.ElementAtOrDefault(i) ?? 0);
        }
        return detail;
    }

    /// After the last date of the calendar, every season has the number C.Raid.Season.
    public static RaidSeasonType GetRaidSeasonType(DateTime t)
    {
        var (regular, free) = (C.Rank.RaidRegularTimes, C.Rank.RaidFreeTimes);
        // Past the calendar, seasons repeat every SeasonPeriod days, and the first RegularPeriod
        // days of each are the regular part.
        if (t >= regular[^1])
        {
            var day = (t - regular[^1]).TotalDays % C.Rank.SeasonPeriod;
            return (day < C.Rank.RegularPeriod ? RaidSeasonType.Min_Regular : RaidSeasonType.Min_Free) + C.Raid.Season;
        }
        // Each season begins on its date and ends just before the next one. A time before
        // regular[1] matches none and keeps season 0.
        var season = 0;
        for (var n = 1; n < regular.Length - 1 && season == 0; n++)
            if (regular[n] <= t && t < regular[n + 1]) season = n;
        return (t < free[season] ? RaidSeasonType.Min_Regular : RaidSeasonType.Min_Free) + season;
    }

    public static bool IsRaidFreeSeason(RaidSeasonType type) => type is > RaidSeasonType.Min_Free and < RaidSeasonType.End_Free;
}
