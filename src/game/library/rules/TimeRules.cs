namespace KZ.K
{
    public enum TimeType { Default, DependanceAnimation }
}

namespace KZ.T
{
    public sealed class TimeInnerData;
}

namespace KZ.TimeF
{
    public static class F
    {
        public static DateTime Now() => Dq.UtcClock.Now;
        public static int UnixTimestampNow() => (int)(Now() - DateTime.UnixEpoch).TotalSeconds;
    }
}

namespace KZ
{
    partial class Time
    {
        partial class C
        {
            public const int KoreaUtcTime = 9, UtcAddTime = 15, OneWeekSecond = 604800;
        }

        public static readonly T.TimeInnerData InnerD = new();

        public static K.TimeState GetState() => D.State;
        public static void SetState(K.TimeState state) => D.State = state;

        /// The next midnight, UTC.
        public static DateTime AdsResetTime() => Dq.UtcClock.Now.Date.AddDays(1);

        /// The next midnight in Korea. During the first hour of the day, it is still the midnight that has just passed.
        public static DateTime ResetTime() =>
            (Dq.UtcClock.Now.Hour <= C.UtcAddTime ? Dq.UtcClock.Now.Date : AdsResetTime()).AddHours(C.UtcAddTime);
    }
}

namespace Utl
{
    partial class Common
    {
        public static bool KoreaTimeIsFriday(DateTime utcCurrent) => utcCurrent.DayOfWeek == DayOfWeek.Friday;

        /// Whether a week has ended between two times. Weeks end on Fridays at 15:00 UTC. If utcPrevious is more than a day before the end,
        /// the result is true during the whole Friday. If it is less than a day before, the result is false until 15:00 UTC of each day.
        public static bool KoreaTimeOneWeekPassed(DateTime utcPrevious, DateTime utcCurrent)
        {
            var sinceFriday = (utcCurrent.DayOfWeek - DayOfWeek.Friday + 7) % 7;
            var weekStart = utcCurrent.Date.AddHours(KZ.Time.C.UtcAddTime).AddDays(-sinceFriday);
            return utcPrevious < weekStart.AddDays(-1) || utcPrevious < weekStart && utcCurrent.AddDays(-sinceFriday) >= weekStart;
        }

        public static bool UtcTimeOneDayPassed(DateTime utcPrevious, DateTime utcCurrent) => utcPrevious < utcCurrent.Date;
    }
}
