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
    /// When a day, a week or a season has turned. All times are UTC; days turn at midnight where the device is.
    public static partial class Time
    {
        public static partial class C
        {
            public static readonly DateTime BeginTime = global::C.Time.BeginTime, EndTime = global::C.Time.EndTime;
        }

        public static readonly T.TimeData D = new();

        /// Where the device is.
        public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

        /// What the clock there showed at that time. If today's summer time held for the winter, too, a late evening would count as
        /// the next day, and a day would be lost.
        public static DateTime ToLocalTime(int utcOffset, DateTime utcTime) =>
            utcTime + Zone.GetUtcOffset(DateTime.SpecifyKind(utcTime, DateTimeKind.Utc));

        public static bool IsDayPassed(int utcOffset, DateTime utcPrevious, DateTime utcCurrent) =>
            ToLocalTime(utcOffset, utcPrevious).Date != ToLocalTime(utcOffset, utcCurrent).Date;

        /// The day of the week at which it turns counts from 0, Sunday.
        public static bool IsWeekPassed(int dayOfWeek, int utcOffset, DateTime utcPrevious, DateTime utcCurrent)
        {
            return DaysIn(utcPrevious) > DaysIn(utcCurrent) || utcCurrent - utcPrevious > TimeSpan.FromDays(7);

            int DaysIn(DateTime time) => ((int)ToLocalTime(utcOffset, time).AddDays(utcOffset < 0 ? 1 : 0).DayOfWeek + 7 - dayOfWeek) % 7;
        }

        public static bool IsSeasonPassed(DateTime utcPrevious, DateTime utcCurrent)
        {
            return Season(utcPrevious) < Season(utcCurrent);

            // The last one of the calendar comes again and again, and is a new one each time.
            static int Season(DateTime time) => global::C.Rank.RaidRegularTimes is var starts && time >= starts[^1]
                ? starts.Length - 1 + (time - starts[^1]).Days / global::C.Rank.SeasonPeriod
                : new global::T.Map.RaidInfo { RaidSeasonType = Dq.Lib.Ranking.F.GetRaidSeasonType(time) }.SeasonInt;
        }

        /// When the next season begins.
        public static DateTime SeasonEnd(DateTime utcCurrent) => global::C.Rank.RaidRegularTimes is var starts && utcCurrent >= starts[^1]
            ? starts[^1].AddDays(((utcCurrent - starts[^1]).Days / global::C.Rank.SeasonPeriod + 1) * global::C.Rank.SeasonPeriod)
            : Array.Find(starts, start => start > utcCurrent);
    }
}

namespace Utl
{
    public static partial class Common
    {
        /// Like a month's reward, this one is bought once and taken daily.
        const int DaysOfEventReward = 10;

        /// The day of the attendance turns at 9 o'clock UTC.
        public static bool IsContinuityAttendance(DateTime utcPrevious, DateTime utcCurrent) =>
            utcCurrent.AddHours(-9).Date - utcPrevious.AddHours(-9).Date <= TimeSpan.FromDays(1);

        public static Err DailyReward1MonthResult(T.Ud.Server serverUd, out int runningDay) =>
            DailyReward(serverUd.DeadlineCashReward_1, serverUd.DeadlineCashReward_2, C.Game.Month, out runningDay);

        public static Err DailyRewardEventResult(T.Ud.Server serverUd, out int runningDay) =>
            DailyReward(serverUd.DeadlineCashReward_4, serverUd.DeadlineCashReward_5, DaysOfEventReward, out runningDay);

        /// Whether today's reward may be taken, and then which day of the reward it is.
        static Err DailyReward(DateTime bought, DateTime lastTaken, int days, out int runningDay)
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
