/*
 * Manages the shop's items: how many of each the player owns, and the order in which they are
 * shown. StoreItems is indexed by type and stays fixed, while StoreSort holds the types in display
 * order. ChangeStoreHaveItem checks a relative change, then passes the new total to
 * SetStoreHaveItemByUdIndex, which writes it and posts the events.
 */
using T.Storage;

namespace Gd.Storage;

// The items of the shop, and how many the player owns: at most 30 kinds, and 99 of each.
public partial class Storage
{
    readonly StoreItem[] StoreItems;
    readonly List<StoreItemType> StoreSort = [.. Enumerable.Range(0, (int)StoreItemType.End).Select(static type => (StoreItemType)type)];

    public Storage()
    {
        // This must run before the first sort: StoreSort is still in enum order here, which is
        // what makes StoreItems[(int)type] find the right item.
        StoreItems = [.. StoreSort.Select(type => new StoreItem(type, this))];
        SortStoreItems();
    }

    public StoreItem GetStoreItem(StoreItemType type) => StoreItems[(int)type];
    public StoreItem GetStoreItemsByDisplayIndex(int displayIndex) => GetStoreItem(StoreSort[displayIndex]);
    public int StoreItemsHaveSortCount => Dq.Ask.Storage.HaveStorageItemSortCount(Ud);

    public void SortStoreItems()
    {
        // Hidden items have int.MaxValue as their order and so end up last.
        StoreSort.Sort((a, b) => GetStoreItem(a).DisplayOrder.CompareTo(GetStoreItem(b).DisplayOrder));
        PostUpdate(UpdateStoreHaveItemKind.Sort, StoreItemType.None);
    }

    static void PostUpdate(UpdateStoreHaveItemKind kind, StoreItemType type) =>
        Api.Events.AddEvent(E.UpdateStoreHaveItem.GetFromPool(kind, type));

    /// <summary>
    /// A kind not yet owned needs a free place, while an owned one needs room in its count: with 97
    /// of 99, adding 2 succeeds and adding 3 fails.
    /// </summary>
    public CanAddStoreItemResult CanChangeStoreHaveItem(StoreItemType type, int changeCount)
    {
        var item = GetStoreItem(type);
        if (item.HaveCount + changeCount < 0) return CanAddStoreItemResult.Failed_ItemCountMinus;
        if (!item.IsHasItem)
            return StoreItemsHaveSortCount < C.Storage.EndHaveStoreItemsSort
                ? CanAddStoreItemResult.Success
                : CanAddStoreItemResult.Failed_OverflowItemSort;
        return item.HaveCount + changeCount <= C.Storage.MaxStoreItem
            ? CanAddStoreItemResult.Success
            : CanAddStoreItemResult.Failed_OverflowItemCount;
    }

    public bool ChangeStoreHaveItem(StoreItemType type, int changeCount) =>
        CanChangeStoreHaveItem(type, changeCount) == CanAddStoreItemResult.Success
        && SetStoreHaveItemByUdIndex(type, changeCount, Dq.Ask.Storage.GetEmptyindex(Ud), GetStoreItem(type).HaveCount + changeCount);

    /// UdIndex is only used if the player does not own the item yet.
    public bool SetStoreHaveItemByUdIndex(StoreItemType type, int changeCount, int UdIndex, int itemCount)
    {
        var item = GetStoreItem(type);
        // An owned item stays in its place, so a kind doesn't occupy two.
        var place = item.IsHasItem ? item.UdIndex : UdIndex;
        if (type == StoreItemType.None
            || itemCount is < 0 or >= C.Storage.EndStoreItemsCount
            || place is < 0 or >= C.Storage.EndHaveStoreItemsSort)
            return false;
        // changeCount matters only for this icon; the amount written is itemCount.
        if (changeCount >= 1 && HasNewIcon(type)) Api.NewIcon.Set(E.SetNewIcon.TargetType.Shop);
        // This has to be read before the write, because IsHasItem looks at the record. Gaining or
        // losing a kind can show or hide it, which requires a new sort; a mere change of amount
        // doesn't.
        var had = item.IsHasItem;
        item.SetHaveCount(place, itemCount);
        if (had != item.IsHasItem) SortStoreItems();
        PostUpdate(UpdateStoreHaveItemKind.Amount, type);
        return true;
    }

    static bool HasNewIcon(StoreItemType type) => type is
        >= StoreItemType.누르기 and <= StoreItemType.소환_물약_10_퍼센트 and not (StoreItemType.골드_충전 or StoreItemType.올리비에_패키지)
        or >= StoreItemType.선택_7레벨_스킬석_상자 and <= StoreItemType.스페셜_가디언_가챠 and not (StoreItemType.봉인석_패키지 or StoreItemType.스킬석_패키지);
}
