using T.Achievement;
using T.Ud;

namespace Dq;

public static partial class Ask
{
    public static partial class Achievement
    {
        const int DayUnit = 10000;

        /// Number of daily missions whose reward was taken today.
        public static long GetMissionCount6(Achievements ud) => ud.MissionCount6 % DayUnit;
        public static void SetMissionCount6(Achievements ud, long rhs) =>
            ud.MissionCount6 += Math.Min(rhs, DayUnit - 1) - GetMissionCount6(ud);

        /// The day of the year of the last daily reset; 0 before the first.
        public static int GetLastMissionUpdateDay(Achievements ud) => (int)(ud.MissionCount6 / DayUnit);
        public static void SetLastMissionUpdateDay(Achievements ud, int day) =>
            ud.MissionCount6 = GetMissionCount6(ud) + (long)day * DayUnit;

        /// True for achievements that are no longer counted. They are not shown.
        public static bool IsHide(AchievementType type) =>
            type is AchievementType.전설_장비_획득 or AchievementType.루비_획득 or >= AchievementType.달빛상점_골드_구매 and <= AchievementType.달빛상점_각성_구매;

        /// Returns the achievement that counts magic stones of this kind.
        public static AchievementType GetMagicStoneAchievement(int id) =>
            Api.Id.EquipIdToEquipType(id) == T.Storage.Equip.고급마석 ? AchievementType.고급_장비_획득 : AchievementType.일반_장비_획득;

        // The anniversary event has two tasks for each of its ten days. Three tasks share a field: a count has three digits, a step one.

        const int MaxCount = 1000;

        static bool IsTask(EventAchievementType type) => type is > EventAchievementType.None and < EventAchievementType.End;

        /// True for tasks whose goal is a stage. They have no counter, because the current stage is their count.
        static bool IsStageTask(EventAchievementType type) => IsTask(type) && (int)type % 4 == 0;

        public static int GetEventAchievementDayIndex(EventAchievementType type)
        {
            if (IsTask(type)) return ((int)type + 1) / 2;
            return type == EventAchievementType.가디언_각성_1회_완료 ? 10 : 0;
        }

        public static int GetEventAchievementIndex(EventAchievementType type) => IsTask(type) ? (int)type / 3 + 1 : 0;
        public static int GetEventAchievementStep(Achievements ud, EventAchievementType type) =>
            Digits.Get(ud.GetEventAchievementStep(GetEventAchievementIndex(type)), (int)type % 3 + 1);

        public static long GetEventAchievementCount(Achievements ud, EventAchievementType type, int currentStage) =>
            IsStageTask(type)
                ? currentStage
                : Digits.Get(ud.GetEventAchievementCount(GetEventAchievementIndex(type)), (int)type % 3 * 3 + 1, 3);

        /// Returns the tasks that are counted together. An exploration counts for all tasks about explorations.
        public static EventAchievementType[] GetRelatedTasks(EventAchievementType type) =>
            type == EventAchievementType.탐험_1회_완료 ? [type, EventAchievementType.탐험_3회_완료, EventAchievementType.탐험_5회_완료] : [type];

        static bool IsTaskOpen(T.Ud.Server server, EventAchievementType type) =>
            GameEvent.GetEventCount(server, GameEvent.EventType.이벤트_일수) >= GetEventAchievementDayIndex(type);

        public static void SetEventAchievementStep(T.Ud.Server serverUd, Achievements ud, EventAchievementType type, int step)
        {
            var place = GetEventAchievementIndex(type);
            if (IsTaskOpen(serverUd, type))
                ud.SetEventAchievementStep(place, Digits.With(ud.GetEventAchievementStep(place), (int)type % 3 + 1, 1, step));
        }

        public static void SetEventAchievementCount(T.Ud.Server serverUd, Achievements ud, EventAchievementType type, long count)
        {
            var place = GetEventAchievementIndex(type);
            if (!IsStageTask(type) && count < MaxCount && IsTaskOpen(serverUd, type))
                ud.SetEventAchievementCount(place, Digits.With(ud.GetEventAchievementCount(place), (int)type % 3 * 3 + 1, 3, count));
        }

        /// Resets the counters of all event tasks, including those of later days.
        public static void ResetEventCounts(Achievements ud)
        {
            for (var place = 1; place <= 8; place++) ud.SetEventAchievementCount(place, 0);
        }

        /// Returns how many packages of the event the player must have bought to do the task.
        public static int GetEventAchievementLimit(EventAchievementType type) => (int)type switch
        {
            _ when KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo => 0,
            2 or 4 or 6 => 1,
            8 or 10 or 12 => 2,
            14 or 16 or 18 or 20 => 3,
            _ => 0,
        };
    }
}
