using T.Achievement;
using T.Ud;

namespace Dq;

partial class Ask
{
    partial class Achievement
    {
        /// Returns the day of the first incomplete task, or 0 if all are complete.
        public static int GetEventAchievementCompleteIndex(Achievements ud)
        {
            for (var type = EventAchievementType.None + 1; type < EventAchievementType.End; type++)
                if (GetEventAchievementStep(ud, type) < 1) return GetEventAchievementDayIndex(type);
            return 0;
        }

        public static bool IsValidOrder(Achievements ud) => true;
    }
}
