/*
 * Counts the occupied places of the skill stone inventory by testing each slot, so gaps between
 * stones don't matter.
 */
namespace Dq;

public static partial class Ask
{
    public static partial class SkillStorage
    {
        public static int GetInventoryCount(T.Ud.SkillStorage ud)
        {
            var count = 0;
            for (var i = 0; i < C.SkillStorage.InventorySize; i++) count += Equip.IsValidEquipId(ud.GetInventory(i)) ? 1 : 0;
            return count;
        }
    }
}
