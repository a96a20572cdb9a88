/*
 * Keeps the skill stones in the save record and a separate list of record indexes for display.
 * Sorting rearranges only that list, so a stone keeps its index in the record. Each change writes
 * the record, posts an event and sorts again, which posts a second event.
 */
using T.SkillStorage;

namespace Gd.SkillStorage;

/// The skill stones that the player owns, and their order in the windows.
public sealed partial class SkillStorage
{
    public readonly T.Ud.SkillStorage Ud = UserData.SkillStorageValue;

    /// Indexes in the record, in the order in which windows show them.
    readonly List<int> InventorySort = [.. Enumerable.Range(0, C.SkillStorage.InventorySize)];

    (bool Asc, InventorySortType Type) _order = (true, InventorySortType.SkillType);

    public int InventoryCount => Dq.Ask.SkillStorage.GetInventoryCount(Ud);
    public int GetIndexByDisplayIndex(int displayIndex) => InventorySort[displayIndex];
    public int GetInventoryByDisplayIndex(int displayIndex) => Ud.GetInventory(InventorySort[displayIndex]);

    public bool CanChangeInventory(ChangeInventoryKind kind) => kind switch
    {
        ChangeInventoryKind.AddItem or ChangeInventoryKind.UnEquipItem => InventoryCount < C.SkillStorage.InventorySize,
        ChangeInventoryKind.UseItem => InventoryCount > 0,
        _ => false,
    };

    /// <summary>
    /// Expects an index in the record, not a display index; GetIndexByDisplayIndex converts one to
    /// the other. Free space isn't tested here, so ask CanChangeInventory first.
    /// </summary>
    public void SetInventoryItem(ChangeInventoryKind kind, int inventoryIndex, int skillStoneId, AddInventoryItemKind addKind)
    {
        Ud.SetInventory(inventoryIndex, skillStoneId);
        Api.Events.AddEvent(E.UpdateSkillInventory.GetFromPool(kind, skillStoneId, addKind));
        SortInventory();
    }

    public void SortInventory(bool asc, InventorySortType sType)
    {
        _order = (asc, sType);
        SortInventory();
    }

    /// In ascending order, the first kind and the highest level come first.
    public void SortInventory()
    {
        // Sort puts the greatest key first when Asc is true. Negating the skill type therefore
        // brings the smallest type to the front, while levels still run from high to low.
        Storage.Storage.Sort(InventorySort, Ud.GetInventory, _order.Asc, _order.Type switch
        {
            InventorySortType.SkillType => static id => (-(long)Api.Id.SkillIdToSkillType(id), Api.Id.SkillIdToLevel(id)),
            InventorySortType.Level => static id => (Api.Id.SkillIdToLevel(id), -(long)Api.Id.SkillIdToSkillType(id)),
            _ => static _ => default,
        });
        Api.Events.AddEvent(E.UpdateSkillInventory.GetFromPool(ChangeInventoryKind.ItemSorted, -1, AddInventoryItemKind.None));
    }
}
