/*
 * Pulls each field back into its range directly in the records, without reporting what was
 * changed. DataBase must be loaded before the call, since some limits are read from its tables.
 */
using T.Guardian;

namespace Dq;

public static partial class Updater
{
    /// Limits the values that the client counts to the range of the tables. A save may come from another version of the game, or be forged.
    public static void ClampRecords(T.Ud.Master hero, T.Ud.Guardians guardians, T.Ud.Map map, T.Ud.Storage storage)
    {
        hero.Level = Math.Clamp(hero.Level, 1, C.Master.MaxLevel);
        for (var skill = T.Master.SkillKind.None + 1; skill < T.Master.SkillKind.End; skill++)
            hero.SetSkillLevel(skill, Math.Clamp(hero.GetSkillLevel(skill), 0, DataBase.Master.Skill.MaxLevel(skill)));
        // An invalid crew member is replaced by the empty choice; clamping would put some other
        // guardian in the slot.
        for (var slot = 0; slot < C.Master.EndGuardianCrews; slot++)
            if (hero.GetGuardianCrew(slot) is < 0 or >= GuardianType.End) hero.SetGuardianCrew(slot, GuardianType.선택안함);
        hero.EquipCostume = Math.Clamp(hero.EquipCostume, 0, C.Master.EndCostume - 1);

        for (var g = GuardianType.선택안함 + 1; g < GuardianType.End; g++)
        {
            guardians.SetLevel(g, Math.Clamp(guardians.GetLevel(g), 0, C.Guardian.MaxGuardianLevel[^1]));
            for (var slot = 0; slot < C.Guardian.EndHaveSkill; slot++)
                guardians.SetSkillLevel(g, slot, Math.Clamp(guardians.GetSkillLevel(g, slot), 0, C.Guardian.MaxSkillLevel));
            guardians.SetEquipCostume(g, Math.Clamp(guardians.GetEquipCostume(g), 0, C.Guardian.MaxCostumeIndex));
        }
        map.CurrentStage = Math.Clamp(map.CurrentStage, 1, C.Map.MaxStage);
        // Areas above BossAreaFlag are valid, as they stand for the boss, so the limit lies beyond
        // the flag.
        map.CurrentArea = Math.Clamp(map.CurrentArea, 1, C.Map.BossAreaFlag * 2);
        // The list must not be empty: its last index would be -1, and Math.Clamp throws if the
        // maximum is below the minimum.
        var lastIndex = DataBase.Instance!.MapValue.MimicAppearprobabilityList.Length - 1;
        map.MimicAppearprobabilityIndex = Math.Clamp(map.MimicAppearprobabilityIndex, 0, lastIndex);
        storage.Gold = Math.Max(0, storage.Gold);
    }
}
