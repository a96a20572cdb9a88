/*
 * Checks the rules for when a day, week, season or reward period is over, mostly with pairs of UTC
 * times on both sides of a limit. The device's time zone is a fixed one, so results do not depend
 * on the machine. Methods that take no current time read Dq.UtcClock, so their tests replace its
 * source first. Zone and clock are static, and Dispose sets both back to those of the system.
 */
using System.Globalization;
using T.Server;
using Xunit;

namespace Checks;

/// The time zone of the device is six hours ahead of UTC.
public sealed class TimeChecks : IDisposable
{
    /// <summary>
    /// Equals DayOfWeek.Friday. On the device, Friday 6 March begins at 18:00 UTC on the 5th. If
    /// the previous time is itself on a Friday, the next Friday does not end the week until more
    /// than seven days have gone by: exactly seven are not enough, one millisecond more is.
    /// </summary>
    const int Friday = 5;

    public TimeChecks() => KZ.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Six", TimeSpan.FromHours(6), "Six", "Six");

    public void Dispose()
    {
        KZ.Time.Zone = TimeZoneInfo.Local;
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
    }

    /// <summary>
    /// The texts have no offset. AssumeUniversal reads them as UTC, and without AdjustToUniversal
    /// the parser would convert the result to the local time of the machine.
    /// </summary>
    const DateTimeStyles InUtc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    static DateTime Utc(string time) => DateTime.Parse(time, null, InUtc);

    /// <summary>
    /// Midnight on the device is 18:00 UTC. The first pair runs from 00:00 to 23:59 of the same
    /// local day. The last pair has the same day and month, so comparing those without the year
    /// would fail.
    /// </summary>
    [Theory]
    [InlineData("2026-03-01 18:00", "2026-03-02 17:59", false)]
    [InlineData("2026-03-01 17:59", "2026-03-01 18:00", true)]
    [InlineData("2026-12-31 17:59", "2026-12-31 18:00", true)]
    [InlineData("2025-03-01 12:00", "2026-03-01 12:00", true)]
    public void A_day_ends_at_midnight_in_the_time_zone_of_the_device(string previous, string current, bool passed) =>
        Assert.Equal(passed, KZ.Time.IsDayPassed(1, Utc(previous), Utc(current)));

    /// Local times: half an hour before midnight in March, half an hour after it in October, and each time the next noon.
    [Theory]
    [InlineData("2026-03-28 22:30", "2026-03-29 10:00", true)]
    [InlineData("2026-10-24 22:30", "2026-10-25 11:00", false)]
    public void No_day_is_skipped_or_repeated_when_daylight_saving_time_changes(string previous, string current, bool passed)
    {
        // Week 5 in a floating rule means the last such weekday of the month.
        static TimeZoneInfo.TransitionTime LastSunday(int month, int hour) =>
            TimeZoneInfo.TransitionTime.CreateFloatingDateRule(new(1, 1, 1, hour, 0, 0), month, 5, DayOfWeek.Sunday);
        var summer = TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue.Date, DateTime.MaxValue.Date, TimeSpan.FromHours(1), LastSunday(3, 2), LastSunday(10, 3));
        // Each time needs the offset of its own date. With two hours for both, 22:30 in March
        // would become 00:30 on the 29th and no day would pass. With one hour for both, 22:30 in
        // October would become 23:30 on the 24th and a day would pass.
        KZ.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("One", TimeSpan.FromHours(1), "One", "One", "Two", [summer]);
        Dq.UtcClock.Source = () => Utc(current);
        Assert.Equal(passed, KZ.Time.IsDayPassed(1, Utc(previous), Utc(current)));
    }

    /// The time of a gift that was never taken. An exception would leave the shop empty.
    [Fact]
    public void A_day_has_passed_since_the_earliest_time_in_a_time_zone_behind_UTC()
    {
        // The default DateTime is the earliest one possible, so subtracting five hours from it
        // would leave the valid range.
        KZ.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Minus five", TimeSpan.FromHours(-5), "Minus five", "Minus five");
        Assert.True(KZ.Time.IsDayPassed(1, default, Utc("2026-03-01 12:00")));
    }

    /// 6 March 2026 is a Friday.
    [Theory]
    [InlineData("2026-03-05 17:59", "2026-03-05 18:00", true)]
    [InlineData("2026-03-06 04:00", "2026-03-13 03:00", false)]
    [InlineData("2026-03-06 04:00", "2026-03-13 04:00", false)]
    [InlineData("2026-03-06 04:00:00", "2026-03-13 04:00:00.001", true)]
    [InlineData("2026-03-07 04:00", "2026-03-11 04:00", false)]
    public void A_week_ends_on_Friday_or_after_seven_days(string previous, string current, bool passed) =>
        Assert.Equal(passed, KZ.Time.IsWeekPassed(Friday, 1, Utc(previous), Utc(current)));

    /// <summary>
    /// For this previous time the limit is 47 hours: a minute less is still continuous.
    /// </summary>
    [Theory]
    [InlineData("2026-03-01 10:00", "2026-03-02 08:00", true)]
    [InlineData("2026-03-01 10:00", "2026-03-02 10:00", true)]
    [InlineData("2026-03-01 10:00", "2026-03-03 08:59", true)]
    [InlineData("2026-03-01 10:00", "2026-03-03 09:00", false)]
    public void Attendance_is_continuous_if_no_day_is_missed(string previous, string current, bool isContinuous) =>
        Assert.Equal(isContinuous, Utl.Common.IsContinuityAttendance(Utc(previous), Utc(current)));

    /// Weeks begin on Friday at 15:00 UTC.
    [Theory]
    [InlineData("2026-03-06 14:59", "2026-03-06 15:00", true)]
    [InlineData("2026-03-06 14:59", "2026-03-06 14:59:30", false)]
    [InlineData("2026-03-06 15:00", "2026-03-12 23:00", false)]
    [InlineData("2026-03-04 15:00", "2026-03-07 01:00", true)]
    public void A_week_begins_on_Saturday_in_Korea(string previous, string current, bool passed) =>
        Assert.Equal(passed, Utl.Common.KoreaTimeOneWeekPassed(Utc(previous), Utc(current)));

    /// <summary>
    /// 19 March 2026 23:00 is 153 times 21 days after 1 June 2017 23:00, which lies within the
    /// first pair.
    /// </summary>
    [Theory]
    [InlineData("2017-05-31 23:00", "2017-06-02 00:00", true)]
    [InlineData("2017-06-02 00:00", "2017-06-20 00:00", false)]
    [InlineData("2026-03-01 00:00", "2026-03-19 22:59", false)]
    [InlineData("2026-03-19 22:59", "2026-03-19 23:00", true)]
    public void A_season_begins_every_three_weeks(string previous, string current, bool passed) =>
        Assert.Equal(passed, KZ.Time.IsSeasonPassed(Utc(previous), Utc(current)));

    /// <summary>
    /// Ties the two methods together: the returned time already belongs to the new season, and the
    /// second before it to the old one. The date in 2016 covers times before those of the test
    /// above.
    /// </summary>
    [Theory]
    [InlineData("2016-11-20"), InlineData("2019-03-01"), InlineData("2026-12-23"), InlineData("2031-01-01")]
    public void IsSeasonPassed_is_true_from_NextSeasonStart_on(string now)
    {
        var end = KZ.Time.NextSeasonStart(Utc(now));
        Assert.False(KZ.Time.IsSeasonPassed(Utc(now), end.AddSeconds(-1)));
        Assert.True(KZ.Time.IsSeasonPassed(Utc(now), end));
    }

    [Theory]
    [InlineData("2026-03-01 14:30", "2026-03-01 15:00")]
    [InlineData("2026-03-01 15:30", "2026-03-01 15:00")]
    [InlineData("2026-03-01 16:00", "2026-03-02 15:00")]
    public void The_day_of_the_server_begins_at_15_00_UTC(string now, string reset)
    {
        // The result can lie in the past: at 15:30 it is still 15:00 of the same day, and only the
        // 16:00 case gives the next day.
        Dq.UtcClock.Source = () => Utc(now);
        Assert.Equal(Utc(reset), KZ.Time.ResetTime());
    }

    /// bought and taken are the hours since the purchase and since the last reward.
    [Theory]
    [InlineData(0.0, 48, Err.Success, 1)]
    [InlineData(29.9 * 24, 48, Err.Success, 30)]
    [InlineData(30 * 24.0, 48, Err.TimeOver, -1)]
    [InlineData(40 * 24.0, 1, Err.TooShortTime, -1)]
    [InlineData(null, 48, Err.NotBuyItem, -1)]
    public void A_bought_reward_can_be_taken_once_a_day(double? bought, double taken, Err result, int day)
    {
        // Days count from 1, so 29.9 days after the purchase is day 30, and at 30 days the offer
        // is over. Errors give day -1. In the fourth case both limits are broken, and the recent
        // reward decides the result. BeginTime stands for no purchase.
        var now = Utc("2026-03-10 12:00");
        Dq.UtcClock.Source = () => now;
        var account = new T.Ud.Server
        {
            DeadlineCashReward_1 = bought is { } hours ? now.AddHours(-hours) : C.Time.BeginTime,
            DeadlineCashReward_2 = now.AddHours(-taken),
        };
        // Tuple elements are evaluated from left to right, so running is set before it is read.
        Assert.Equal((result, day), (Utl.Common.DailyReward1MonthResult(account, out var running), running));
        account.DeadlineCashReward_4 = now.AddDays(-10);
        Assert.Equal(Err.TimeOver, Utl.Common.DailyRewardEventResult(account, out _));
    }
}
