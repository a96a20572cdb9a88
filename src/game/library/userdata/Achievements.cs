/*
 * Handles the reward mark of challenge missions, and reports the missions and achievements that
 * differ from an older copy.
 */
using T.Achievement;

namespace T.Ud;

partial class Achievements
{
    /// <summary>
    /// The mark is part of the step number: DivideValue up to 2 * DivideValue - 1 means rewarded.
    /// </summary>
    public bool GetChallengeMissionReward(ChallengeMissionType type) =>
        GetChallengeMissionStep((int)type) is >= DivideValue and < 2 * DivideValue;

    public void SetChallengeMissionReward(ChallengeMissionType type, bool reward) =>
        SetChallengeMissionStep((int)type, GetChallengeMissionStep(type) + (reward ? DivideValue : 0));

    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Achievements)RequireSameType(checkRaw);
        // None and End are left out. A type is reported once even if both of its values differ.
        for (var type = MissionType.None + 1; type < MissionType.End; type++)
            if (GetMissionCount(type) != older.GetMissionCount(type) || GetMissionComplete(type) != older.GetMissionComplete(type))
                Listener?.Mission(type);
        for (var type = AchievementType.None + 1; type < AchievementType.End; type++)
            if (GetAchievementCount(type) != older.GetAchievementCount(type) || GetAchievementStep(type) != older.GetAchievementStep(type))
                Listener?.Achievement(type);
    }
}
