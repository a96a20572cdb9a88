/*
 * Adds and removes stones in the normal and the sealed inventory. The Change...Item methods are
 * the checked way in: they test the change, write a slot, add an event and sort. The slots are
 * reached through get and set delegates, which lets Put and Take serve both inventories and the
 * skill stones too.
 */
using T.Storage;

namespace Gd.Storage;

partial class Storage
{
    /// <summary>
    /// Adding and unequipping both fill a slot, using an item empties one, and other kinds do
    /// nothing.
    /// </summary>
    public void ChangeInventory(ChangeInventoryKind kind, int magicStoneId)
    {
        if (kind is ChangeInventoryKind.AddItem or ChangeInventoryKind.UnEquipItem)
            Put(Size, Ud.GetInventory, Ud.SetInventory, magicStoneId);
        else if (kind == ChangeInventoryKind.UseItem) Take(Size, Ud.GetInventory, Ud.SetInventory, magicStoneId);
    }

    public void ChangeSealedInventory(ChangeSealedInventoryKind kind, int sealedStoneId)
    {
        if (kind is ChangeSealedInventoryKind.AddItem or ChangeSealedInventoryKind.UnEquipItem)
            Put(C.Storage.SealedInventorySize, Ud.GetSealedInventory, Ud.SetSealedInventory, sealedStoneId);
        else if (kind == ChangeSealedInventoryKind.UseItem)
            Take(C.Storage.SealedInventorySize, Ud.GetSealedInventory, Ud.SetSealedInventory, sealedStoneId);
    }

    /// Puts the item into the first empty slot.
    internal static void Put(int size, Func<int, int> get, Action<int, int> set, int id)
    {
        // With slots 5, empty, 7, the id 9 goes into the second. If no slot is empty, the id is
        // dropped without a sign to the caller.
        for (var i = 0; i < size; i++)
        {
            if (Dq.Ask.Equip.IsValidEquipId(get(i))) continue;
            set(i, id);
            return;
        }
    }

    /// Removes one item with this id.
    internal static void Take(int size, Func<int, int> get, Action<int, int> set, int id)
    {
        for (var i = 0; i < size; i++)
        {
            // Only the first match is cleared: taking 5 from 5, 7, 5 leaves the last 5 in place.
            // An id that is not found changes nothing.
            if (get(i) != id) continue;
            set(i, C.Storage.gNotHasEquipment.Id());
            return;
        }
    }

    public bool ChangeInventoryItem(ChangeInventoryKind kind, int magicStoneId, AddInventoryItemKind addKind)
    {
        // ChangeInventory reports no failure, so this check alone decides the result.
        if (!CanChangeInventory(kind)) return false;
        ChangeInventory(kind, magicStoneId);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(kind, magicStoneId, addKind));
        SortInventory();
        return true;
    }

    public bool ChangeSealedInventoryItem(ChangeSealedInventoryKind kind, int sealedStoneId, AddSealedInventoryItemKind addKind)
    {
        if (!CanChangeSealedInventory(kind)) return false;
        ChangeSealedInventory(kind, sealedStoneId);
        Api.Events.AddEvent(E.UpdateSealedInventory.GetFromPool(kind, sealedStoneId, addKind));
        SortSealedInventory();
        return true;
    }
}
