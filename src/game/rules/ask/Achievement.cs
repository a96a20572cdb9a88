using T.Ud;

namespace Dq;

public static partial class Ask
{
    public static partial class Achievement
    {
        const int DayUnit = 10000;

        /// The daily missions whose reward was taken today.
        public static long GetMissionCount6(Achievements ud) => ud.MissionCount6 % DayUnit;
        public static void SetMissionCount6(Achievements ud, long rhs) => ud.MissionCount6 += Math.Min(rhs, DayUnit - 1) - GetMissionCount6(ud);

        /// The day of the year of the last daily reset; 0 before the first.
        public static int GetLastMissionUpdateDay(Achievements ud) => (int)(ud.MissionCount6 / DayUnit);
        public static void SetLastMissionUpdateDay(Achievements ud, int day) => ud.MissionCount6 = GetMissionCount6(ud) + (long)day * DayUnit;
    }
}
