/*
 * Finds the first inventory slot without a valid equip id, or -1 if there is none.
 */
namespace Dq;

partial class Ask
{
    partial class SkillStorage
    {
        public static int CurrentEmptyIndex(T.Ud.SkillStorage ud)
        {
            for (var i = 0; i < C.SkillStorage.InventorySize; i++)
                if (!Equip.IsValidEquipId(ud.GetInventory(i))) return i;
            return -1;
        }
    }
}
