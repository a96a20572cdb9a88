/*
 * Checks the ranking rules in F and UserDetail: seasons by date, points, merging of boards, ranks
 * and stored profiles. Tests that need the game's environment call Headless.Begin first. The clock
 * and the boards in F are static, so the test that changes them puts them back at its end.
 */
using Dq;
using Dq.Lib.Ranking;
using Dq.Lib.Ranking.Ty;
using T.Dq;
using T.Guardian;
using T.Ranking;
using T.Server;
using Xunit;

namespace Checks;

public class RankingChecks
{
    static DateTime Utc(int year, int month, int day, int hour = 0) => new(year, month, day, hour, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The first season starts on 17 November 2016 at 23:00 UTC, with three regular weeks and then
    /// a free one. In the numbers of the enum, a regular season is 100 plus its number and a free
    /// week 10,000 plus it, so 170 and 10070 both give 70. Numbers outside the range give 0.
    /// </summary>
    [Fact]
    public void Raid_seasons_follow_the_calendar_and_the_last_one_repeats() => Cases.AssertAll(
        ("before the first season", F.GetRaidSeasonType(Utc(2016, 11, 17, 22)), RaidSeasonType.Min_Free),
        ("first season", F.GetRaidSeasonType(Utc(2016, 11, 17, 23)), RaidSeasonType.Regular_1),
        ("free week of the first season", F.GetRaidSeasonType(Utc(2016, 12, 8, 23)), RaidSeasonType.Free_1),
        ("second season", F.GetRaidSeasonType(Utc(2016, 12, 15, 23)), RaidSeasonType.Regular_2),
        ("season 60", F.GetRaidSeasonType(Utc(2020, 4, 30, 22)), RaidSeasonType.Regular_60),
        ("end of the calendar", F.GetRaidSeasonType(Utc(2020, 11, 12, 23)), RaidSeasonType.Regular_60),
        ("two weeks later", F.GetRaidSeasonType(Utc(2020, 11, 26, 23)), RaidSeasonType.Free_60),
        ("three weeks later", F.GetRaidSeasonType(Utc(2020, 12, 3, 23)), RaidSeasonType.Regular_60),
        ("a regular season", F.RaidSeasonTypeToRaidSeason((RaidSeasonType)170), 70),
        ("number above the last season", F.RaidSeasonTypeToRaidSeason((RaidSeasonType)171), 0),
        ("a free week", F.RaidSeasonTypeToRaidSeason((RaidSeasonType)10070), 70),
        ("before the first", F.RaidSeasonTypeToRaidSeason((RaidSeasonType)100), 0));

    [Fact]
    public void Ranking_points_sort_by_result_and_then_by_time()
    {
        Headless.Begin();
        TestTables.Install();
        var detail = new UserDetail { RankingType = RankingType.Stage, HighestStage = 6000, UpdateTime = Utc(2019, 1, 1) };
        // The stage is multiplied by 10^9, so the part for the time, 609,462,861, only decides
        // between equal stages. A victory loses 1000 points a second: 8,000,000 - 60 * 1000 =
        // 7,940,000, and for servants 1,080,000 - 10 * 1000 = 1,070,000. Just over 60 seconds,
        // only the 500 remains.
        Cases.AssertAll(
            ("stage", detail.RankingPoint(), 6_000_609_462_861L),
            ("victory", UserDetail.ComputeRaidRankingPoint(500, 60, RaidType.SeasonRaid), 7_940_000L),
            ("victory after more than 60 seconds", UserDetail.ComputeRaidRankingPoint(500, 60.001f, RaidType.SeasonRaid), 500L),
            ("damage above the boss's HP", UserDetail.ComputeRaidRankingPoint(7_000_001, 10, RaidType.SeasonRaid), 8_000_001L),
            ("servants", UserDetail.ComputeRaidRankingPoint(80_000, 10, RaidType.ServantRaid), 1_070_000L));
    }

    [Fact]
    public void An_updated_board_keeps_its_length_and_the_best_entries()
    {
        List<RankingData> board = [.. Enumerable.Range(0, 3).Select(_ => RankingData.CreateDefault(RankingType.Stage))], updates = [];
        F.AddOrDropOrUpdateNewRanking(ref updates, new("b", RankingType.Stage, 7));
        // A lower result for a player who is already in the list must not replace the 7.
        F.AddOrDropOrUpdateNewRanking(ref updates, new("b", RankingType.Stage, 6));
        F.AddOrDropOrUpdateNewRanking(ref updates, new("a", RankingType.Stage, 5));
        F.MakeRankingData(ref board, RankingType.Stage, updates, false);
        // The two updates push out two of the three default entries; the remaining one, with no id
        // and -1 points, keeps the length at three.
        Assert.Equal([("b", 7L, 1), ("a", 5L, 2), ("", -1L, 3)], board.Select(e => (e.UserId!, e.RankPoint, e.Ranking)));

        // One player leaves and one improves. Both must be found, although the list changes in between.
        F.MakeRankingData(
            ref board, RankingType.Stage,
            [new("b", RankingType.Stage, -1), new("a", RankingType.Stage, 9), new("c", RankingType.Stage, 8)], false);
        // The -1 removes b, a rises from 5 to 9, and c enters with 8. One empty entry is left, so
        // the length is still three.
        Assert.Equal(["a", "c", ""], board.Select(e => e.UserId));
    }

    [Fact]
    public void Equal_points_share_the_better_rank()
    {
        F.SelectTimes.Clear();
        F.StatcInit();
        // The board that is read depends on the date, so the clock is fixed before the board is
        // filled.
        UtcClock.Source = () => Utc(2026, 1, 1);
        var board = F.RankingDatas[(int)RankSortFull.OddRaid];
        board.AddRange(new long[] { 100, 90, 90, 80 }.Select(point => new RankingData("x", RankingType.Raid, point)));
        int Rank(long point) => F.ComputeUserRank(RankingType.Raid, point);
        // A rank is one plus the number of entries with more points: 95 has only 100 above it and
        // gets 2, while 85 has three above it and gets 4. Below the last entry there is no rank,
        // so 79 gives -1 and not 5.
        Assert.Equal([1, 1, 2, 2, 4, 4, -1], new long[] { 120, 100, 95, 90, 85, 80, 79 }.Select(Rank));
        UtcClock.Source = () => Utc(2026, 1, 1).AddMinutes(5);
        // The same board gives no rank five minutes later, not even for 120, which was first
        // before.
        Assert.Equal(-1, Rank(120));
        UtcClock.Source = () => DateTime.UtcNow;
        board.Clear();
    }

    [Fact]
    public void A_profile_contains_the_crew_and_is_stored_for_its_season()
    {
        Headless.Begin();
        var hero = new T.Ud.Master { MagicStickLevel = 1_234_567, EquipCostume = 2 };
        hero.SetGuardianCrew(1, GuardianType.Ariel);
        var guardians = new T.Ud.Guardians();
        // Number 25 is the guardian in place 1 of the crew: its level 300 returns as the end of
        // 200_300, and its number as the end of 30_500_025.
        guardians.SetLevel(25, 300);
        guardians.SetScale(25, Scale.Myth);
        guardians.SetHaveCostume_2(30, 1_000_003);
        // The id gets a prefix for the kind of ranking, the list [5, 6] supplies the crew's damage
        // by place, and of the wand's level only the last four digits are kept.
        var detail = F.MakeUserDetail(new() { UserId = "me" }, RankingType.ServantRaid, hero, guardians, new(), [5, 6], 1, 2, 3, 4);
        Cases.AssertAll(
            ("id", detail.UserId, "SR_me"),
            ("empty place in the crew", detail.GetCrewUnitId(0), 30_000_000),
            ("a guardian", (detail.GetCrewUnitId(1), detail.GetCrewLevel(1), detail.GetCrewDPS(1)), (30_500_025, 200_300, 6)),
            ("servants", (detail.GetRelicLevel(30), detail.GetRelicLevel(31)), (1_000_003, 0)),
            ("wand", detail.MagicStickLevel, 4567),
            ("main", (detail.MainUnitGrade, detail.MainEquipCostume), (Grade.Normal, 2)));

        var stored = F.MakeDbSetInstance(Utc(2017, 1, 10), detail);
        // The date lies two days before 12 January 2017, when the third season would start if the
        // second lasts four weeks like the first. The entry already belongs to season 3.
        Assert.IsType<RankingRaidSeason3>(stored);
        Assert.Equal("SR_me", stored.UserId);
        detail.RankingType = RankingType.Puzzle;
        // A puzzle ranking has no such entry, so callers must expect null.
        Assert.Null(F.MakeDbSetInstance(Utc(2017, 1, 10), detail));
    }
}
