/*
 * Changes the skill stone inventory with the slot helpers of Storage. ChangeInventoryItem is the
 * checked way in: it tests the change, writes the slot, adds an event and sorts.
 */
using T.SkillStorage;

namespace Gd.SkillStorage;

partial class SkillStorage
{
    /// <summary>
    /// Does no check and returns no result; kinds other than these three leave the slots as they
    /// are.
    /// </summary>
    public void ChangeInventory(ChangeInventoryKind kind, int skillStoneId)
    {
        if (kind is ChangeInventoryKind.AddItem or ChangeInventoryKind.UnEquipItem)
            Storage.Storage.Put(C.SkillStorage.InventorySize, Ud.GetInventory, Ud.SetInventory, skillStoneId);
        else if (kind == ChangeInventoryKind.UseItem)
            Storage.Storage.Take(C.SkillStorage.InventorySize, Ud.GetInventory, Ud.SetInventory, skillStoneId);
    }

    public bool ChangeInventoryItem(ChangeInventoryKind kind, int skillStoneId, AddInventoryItemKind addKind)
    {
        if (!CanChangeInventory(kind)) return false;
        ChangeInventory(kind, skillStoneId);
        Api.Events.AddEvent(E.UpdateSkillInventory.GetFromPool(kind, skillStoneId, addKind));
        SortInventory();
        return true;
    }
}
