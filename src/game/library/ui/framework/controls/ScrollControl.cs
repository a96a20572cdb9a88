/*
 * Gives access to the rows of a scrolling list and adds new ones.
 */
namespace KZ.UI.Controls;

partial class ScrollControl
{
    public List<IScrollItem> GrowItems => _growItems;

    /// <summary>
    /// Gives null for a row of another type, but throws for an index outside the list.
    /// </summary>
    public TItem? GetItemByIndex<TItem>(int index) where TItem : IScrollItem => _growItems[index] as TItem;

    /// Adds a row to the list, above FixedBottomItem.
    protected TItem CreateItem<TItem>(Element row) where TItem : IScrollItem, new()
    {
        var item = new TItem { Index = ItemCounts, Object = row.Object };
        // Links each control in the row to its item.
        foreach (var control in row.Object.GetAll<IControl>()) control.SetScrollItem(item);
        _growItems.Add(item);
        var content = ScrollRect!.Content.Object;
        row.Object.SetParent(content, at: content.Child("FixedBottomItem")?.Order ?? -1);
        return item;
    }
}
