/*
 * Copies progress values into the game data of challenges and event achievements, and queues an
 * event for each entry it updates.
 */
using T.Achievement;

namespace Api;

public static partial class Query
{
    static partial class Achievement
    {
        /// Applies the server's values for a challenge. Returns true if its step has changed.
        public static bool UpdateProgress(ChallengeMissionType type, int count, int step)
        {
            if (type is < 0 or >= ChallengeMissionType.End || GetChallengMission(type) is not { } mission) return false;
            // Compared before the assignment below, which would make both steps equal.
            var isNewStep = mission.Step != step;
            (mission.Count, mission.Step) = (count, step);
            Events.AddEvent(E.UpdateChallengeMission.GetFromPool(mission));
            return isNewStep;
        }

        public static void UpdateProgress(EventAchievementType type, long count)
        {
            if (type is < 0 or >= EventAchievementType.End) return;
            foreach (var each in Dq.Ask.Achievement.GetRelatedTasks(type))
            {
                // With three goals, a task at step 2 is updated and one at step 3 is finished and
                // skipped.
                if (GetEventAchievement(each) is not { } task || task.Step >= task.Goals.Length) continue;
                task.Count = count;
                Events.AddEvent(E.UpdateEventAchievement.GetFromPool(task));
            }
        }
    }
}
