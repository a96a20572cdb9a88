/*
 * Looks up a guardian's skills in the shared Skills array, by position or by SType. A type that is
 * not in the array changes nothing in UpgradeSkill and gives 0 in GetSkillValue.
 */
using T.Guardian;

namespace Gd.Guardian;

partial class Guardian
{
    public bool IsGuardianSkillExist(int index) => Skills[index].Level > 0;

    public void UpgradeSkill(GuardianSkillType skillType, int addLevel)
    {
        if (Array.Find(Skills, skill => skill.SType == skillType) is { } found) found.Level += addLevel;
    }

    public double GetSkillValue(GuardianSkillType skillType) => Array.Find(Skills, skill => skill.SType == skillType)?.Value ?? 0;
    /// <summary>
    /// Levels keep the order of Skills: with levels 3, 1, 0, 2, OpenSkillCount is 2, as counting
    /// stops at the 0.
    /// </summary>
    public int[] SkillLevels => [.. Skills.Select(skill => skill.Level)];

    /// Counts the skills up to the first one that is locked.
    public int OpenSkillCount => Skills.TakeWhile(skill => skill.Level >= 1).Count();
}
