/*
 * Compares each guardian with an older copy and passes the differences to Listener. Changes
 * decides which kinds of update a guardian needs, and GetDifferenceMemberNames forwards them one
 * by one together with the guardian's type.
 */
using T.Guardian;

namespace T.Ud;

partial class Guardians
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Guardians)RequireSameType(checkRaw);
        for (var type = GuardianType.선택안함 + 1; type < GuardianType.End; type++)
            foreach (var change in Changes(older, type)) Listener?.Cash(change, type);
    }

    /// Returns how a guardian has changed. A rebirth or a promotion updates everything, so other changes are left out then.
    IEnumerable<Cash.Type> Changes(Guardians older, GuardianType type)
    {
        var i = (int)type;
        // The order of this chain matters, because the first difference wins. If both the rebirth
        // level and the rebirth experience changed, only Guardian_ChangeRebirthLevel is returned.
        if (IsRebirthed(type) != older.IsRebirthed(type)) yield return Cash.Type.Guardian_StatusUpdate;
        else if (GetRebirthLevel(i) != older.GetRebirthLevel(i)) yield return Cash.Type.Guardian_ChangeRebirthLevel;
        else if (GetRebirthExp(i) != older.GetRebirthExp(i)) yield return Cash.Type.Guardian_StatusUpdate;
        else if (GetBossKillCount(i) != older.GetBossKillCount(i)) yield return Cash.Type.Guardian_Promotion;
        else
        {
            // These tests are independent, so a new level and a new rank give two updates. They
            // test for any difference, so a level that has dropped is also reported as
            // Guardian_LevelUp.
            if (GetLevel(i) != older.GetLevel(i)) yield return Cash.Type.Guardian_LevelUp;
            if (GetRank(i) != older.GetRank(i)) yield return Cash.Type.Guardian_RankUp;
            if (GetMagicStoneId(i) != older.GetMagicStoneId(i)) yield return Cash.Type.Guardian_ChangeEquip;
            if (GetSubStoryRead(i) != older.GetSubStoryRead(i)) yield return Cash.Type.Guardian_ChangeSealed;
            if (GetEquipCostume(i) != older.GetEquipCostume(i)) yield return Cash.Type.Guardian_ChangeEquipCostume;
            if (GetHaveCostume_1(i) != older.GetHaveCostume_1(i)) yield return Cash.Type.Guardian_ChangeHaveCostumes;
            // Each changed skill gives its own update: three changed skills return
            // Guardian_LevelUp three times.
            for (var skill = 0; skill < 7; skill++)
                if (GetSkillLevel(i, skill) != older.GetSkillLevel(i, skill)) yield return Cash.Type.Guardian_LevelUp;
            if (GetIsOpen(i) != older.GetIsOpen(i)) yield return Cash.Type.Guardian_Open;
        }
    }
}
