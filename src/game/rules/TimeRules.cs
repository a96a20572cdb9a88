using T.Server;

namespace KZ.K
{
    public enum TimeState { Default, Pause }
}

namespace KZ.T
{
    public sealed class TimeData
    {
        public K.TimeState State;
        public List<TimeZoneInfo> TimeZoneInfos = [];
    }
}

namespace KZ
{
    /// Tells whether a day, a week or a season has passed. All times are UTC; days end at midnight in the device's time zone.
    public static partial class Time
    {
        public static partial class C
        {
            public static readonly DateTime BeginTime = global::C.Time.BeginTime, EndTime = global::C.Time.EndTime;
        }

        public static readonly T.TimeData D = new();

        /// The device's time zone.
        public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

        /// Returns the time on the device's clock, with the daylight saving time of that date. With today's, a late evening in winter could
        /// count as the next day, and the player would lose a day. utcOffset is ignored. DateTime.MinValue, which stands for a gift that was
        /// never taken, is valid in all time zones.
        public static DateTime ToLocalTime(int utcOffset, DateTime utcTime) =>
            TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utcTime, DateTimeKind.Utc), Zone);

        public static bool IsDayPassed(int utcOffset, DateTime utcPrevious, DateTime utcCurrent) =>
            ToLocalTime(utcOffset, utcPrevious).Date != ToLocalTime(utcOffset, utcCurrent).Date;

        /// dayOfWeek is the first day of the week, 0 for Sunday.
        public static bool IsWeekPassed(int dayOfWeek, int utcOffset, DateTime utcPrevious, DateTime utcCurrent)
        {
            return Weekday(utcPrevious) > Weekday(utcCurrent) || utcCurrent - utcPrevious > TimeSpan.FromDays(7);

            int Weekday(DateTime time) => ((int)ToLocalTime(utcOffset, time).AddDays(utcOffset < 0 ? 1 : 0).DayOfWeek + 7 - dayOfWeek) % 7;
        }

        public static bool IsSeasonPassed(DateTime utcPrevious, DateTime utcCurrent)
        {
            return Season(utcPrevious) < Season(utcCurrent);

            // After the last date of the calendar, a new season begins every SeasonPeriod days.
            static int Season(DateTime time) => global::C.Rank.RaidRegularTimes is var starts && time >= starts[^1]
                ? starts.Length - 1 + (time - starts[^1]).Days / global::C.Rank.SeasonPeriod
                : new global::T.Map.RaidInfo { RaidSeasonType = Dq.Lib.Ranking.F.GetRaidSeasonType(time) }.SeasonInt;
        }

        /// Returns the start of the next season.
        public static DateTime NextSeasonStart(DateTime utcCurrent) =>
            global::C.Rank.RaidRegularTimes is var starts && utcCurrent >= starts[^1]
                ? starts[^1].AddDays(((utcCurrent - starts[^1]).Days / global::C.Rank.SeasonPeriod + 1) * global::C.Rank.SeasonPeriod)
                : Array.Find(starts, start => start > utcCurrent);
    }
}

namespace Utl
{
    public static partial class Common
    {
        /// Number of days for which a bought event reward can be taken, once a day.
        const int DaysOfEventReward = 10;

        /// Returns true if no day lies between two logins. The days of the attendance begin at 9:00 UTC.
        public static bool IsContinuityAttendance(DateTime utcPrevious, DateTime utcCurrent) =>
            utcCurrent.AddHours(-9).Date - utcPrevious.AddHours(-9).Date <= TimeSpan.FromDays(1);

        public static Err DailyReward1MonthResult(T.Ud.Server serverUd, out int runningDay) =>
            CheckDailyReward(serverUd.DeadlineCashReward_1, serverUd.DeadlineCashReward_2, C.Game.Month, out runningDay);

        public static Err DailyRewardEventResult(T.Ud.Server serverUd, out int runningDay) =>
            CheckDailyReward(serverUd.DeadlineCashReward_4, serverUd.DeadlineCashReward_5, DaysOfEventReward, out runningDay);

        /// Returns Success if today's reward can be taken. runningDay is then its day, counted from 1, otherwise -1.
        static Err CheckDailyReward(DateTime bought, DateTime lastTaken, int days, out int runningDay)
        {
            runningDay = -1;
            var now = Dq.UtcClock.Now;
            if (bought == C.Time.BeginTime) return Err.NotBuyItem;
            if (!KZ.Time.IsDayPassed(1, lastTaken, now)) return Err.TooShortTime;
            if ((now - bought).Days >= days) return Err.TimeOver;
            runningDay = (now - bought).Days + 1;
            return Err.Success;
        }
    }
}
