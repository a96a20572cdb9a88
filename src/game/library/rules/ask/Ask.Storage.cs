/*
 * Finds the first sealed inventory slot without a valid equip id, or -1 if all are taken.
 */
namespace Dq;

partial class Ask
{
    partial class Storage
    {
        public static bool IsValidOrder(T.Ud.Storage ud) => true;

        public static int CurrentSealedEmptyIndex(T.Ud.Storage ud)
        {
            for (var i = 0; i < C.Storage.SealedInventorySize; i++)
                if (!Equip.IsValidEquipId(ud.GetSealedInventory(i))) return i;
            return -1;
        }
    }
}
