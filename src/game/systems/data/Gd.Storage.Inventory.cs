/*
 * Stores magic stones and sealed stones in the save record, and keeps a list of record indexes for
 * each as the display order. Setters write the record, post an event for the change and then sort,
 * which posts another event. Both inventories, and the skill stones too, share the static Sort,
 * which receives a function for the id and one for the sort key. The chosen order is remembered,
 * so later changes keep it.
 */
using T.Storage;

namespace Gd.Storage;

// The two inventories of stones. The lists contain indexes in the record, in the order in which windows show them.
public partial class Storage
{
    /// <summary>
    /// Covers the final size from the start, so enlarging the inventory doesn't require a longer
    /// list.
    /// </summary>
    readonly List<int> InventorySort = [.. Enumerable.Range(0, C.Storage.FinalInventorySize)];
    readonly List<int> SealedSort = [.. Enumerable.Range(0, C.Storage.SealedInventorySize)];

    (bool Asc, InventorySortType Type) _order = (true, InventorySortType.Power);
    (bool Asc, SealedInventorySortType Type) _sealedOrder = (false, SealedInventorySortType.None);

    int Size => Dq.Ask.Storage.GetCurrentInventorySize(Ud);

    public int InventoryCount => Dq.Ask.Storage.GetCurrentInventoryCount(Ud);
    public int SealedInventoryCount => Dq.Ask.Storage.GetSealedInventoryCount(Ud);
    public int GetIndexByDisplayIndex(int displayIndex) => InventorySort[displayIndex];
    public int GetInventoryByDisplayIndex(int displayIndex) => Ud.GetInventory(InventorySort[displayIndex]);
    public int GetSealedIndexByDisplayIndex(int displayIndex) => SealedSort[displayIndex];
    public int GetSealedInventoryByDisplayIndex(int displayIndex) => Ud.GetSealedInventory(SealedSort[displayIndex]);

    /// <summary>
    /// Taking off an item needs a free place just as adding one does. The limit is the current
    /// size, which can grow, unlike that of the sealed inventory.
    /// </summary>
    public bool CanChangeInventory(ChangeInventoryKind kind) => kind switch
    {
        ChangeInventoryKind.AddItem or ChangeInventoryKind.UnEquipItem => InventoryCount < Size,
        ChangeInventoryKind.UseItem => InventoryCount > 0,
        _ => false,
    };

    /// <summary>
    /// The index is one in the record, not a display index. The write has to come before the sort,
    /// which reads the ids back from the record.
    /// </summary>
    public void SetInventoryItem(ChangeInventoryKind kind, int inventoryIndex, int magicStoneId, AddInventoryItemKind addKind)
    {
        Ud.SetInventory(inventoryIndex, magicStoneId);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(kind, magicStoneId, addKind));
        SortInventory();
    }

    public void SetSealedInventoryItem(ChangeSealedInventoryKind kind, int inventoryIndex, int sealedStoneId,
        AddSealedInventoryItemKind addKind)
    {
        Ud.SetSealedInventory(inventoryIndex, sealedStoneId);
        Api.Events.AddEvent(E.UpdateSealedInventory.GetFromPool(kind, sealedStoneId, addKind));
        SortSealedInventory();
    }

    public bool CanChangeSealedInventory(ChangeSealedInventoryKind kind) => kind switch
    {
        ChangeSealedInventoryKind.AddItem or ChangeSealedInventoryKind.UnEquipItem => SealedInventoryCount < C.Storage.SealedInventorySize,
        ChangeSealedInventoryKind.UseItem => SealedInventoryCount > 0,
        _ => false,
    };

    public void SortInventory(bool asc, InventorySortType sType)
    {
        _order = (asc, sType);
        SortInventory();
    }

    /// <summary>
    /// The second part of each key breaks ties in the first: by Power, stones of equal value are
    /// ordered by Kind. Any other order type gives equal keys, which only separates stones from
    /// empty places.
    /// </summary>
    public void SortInventory()
    {
        Sort(InventorySort, Ud.GetInventory, _order.Asc, _order.Type switch
        {
            InventorySortType.Power => static id => (Power(id), Kind(id)),
            InventorySortType.Rank => static id => (Kind(id), Power(id)),
            _ => static _ => default,
        });
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.ItemSortedOrRebirth, -1, AddInventoryItemKind.None));
    }

    public void SortSealedInventory(bool asc, SealedInventorySortType sType)
    {
        _sealedOrder = (asc, sType);
        SortSealedInventory();
    }

    /// <summary>
    /// Until an order is chosen, the type is None, so the stones come before the empty places but
    /// have no defined order among themselves.
    /// </summary>
    public void SortSealedInventory()
    {
        Sort(SealedSort, Ud.GetSealedInventory, _sealedOrder.Asc, _sealedOrder.Type switch
        {
            SealedInventorySortType.Standard => static id => ((long)Api.Id.SealedIdToSkillType(id), Api.Id.SealedIdToLevel(id)),
            SealedInventorySortType.Grade => static id => (Api.Id.SealedIdToLevel(id), (long)Api.Id.SealedIdToSkillType(id)),
            _ => static _ => default,
        });
        Api.Events.AddEvent(E.UpdateSealedInventory.GetFromPool(ChangeSealedInventoryKind.ItemSorted, -1, AddSealedInventoryItemKind.None));
    }

    static long Power(int id) => DataBase.Equipment.EquipmentData(id).Value;
    /// <summary>
    /// The integer division drops the lower part of the id: if the divisor were 100, 1234 and 1299
    /// would both give 12.
    /// </summary>
    static long Kind(int id) => id / C.Equipment.DivideRank;

    /// If "asc" is true, the greatest comes first: the windows call this order ascending. Empty places always come last.
    internal static void Sort(List<int> places, Func<int, int> id, bool asc, Func<int, (long, long)> key) => places.Sort((x, y) =>
    {
        var (a, b) = (id(x), id(y));
        var (hasA, hasB) = (Dq.Ask.Equip.IsValidEquipId(a), Dq.Ask.Equip.IsValidEquipId(b));
        // With only x filled, this compares false with true and returns a negative number, so x
        // comes first whatever asc says. Two empty places are equal. Returning here also means
        // that key isn't called with an invalid id.
        if (!hasA || !hasB) return hasB.CompareTo(hasA);
        // Tuples compare by their first parts, then by their second. Swapping the sides reverses
        // the order: with asc, keys 5 and 3 compare as 3 to 5, which puts 5 first.
        return asc ? key(b).CompareTo(key(a)) : key(a).CompareTo(key(b));
    });
}
