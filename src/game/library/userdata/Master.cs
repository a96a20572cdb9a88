/*
 * Reports changes of the master's level, crew and skills against an older copy.
 */
namespace T.Ud;

public partial class Master
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Master)RequireSameType(checkRaw);
        if (Level != older.Level) Listener?.Cash(Cash.Type.Master_LevelUp);
        // The places are compared in order, so swapping two guardians counts as a change.
        if ((GuardianCrew1, GuardianCrew2, GuardianCrew3) != (older.GuardianCrew1, older.GuardianCrew2, older.GuardianCrew3))
            Listener?.Cash(Cash.Type.Master_GuardianCrewInfo);
        for (var skill = 1; skill <= 5; skill++)
            if (GetSkillLevel(skill) != older.GetSkillLevel(skill)) Listener?.Cash(Cash.Type.Master_SkillLevelUp);
    }
}
