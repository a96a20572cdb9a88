namespace ForemostUI;

/// Lists the offers of a shop.
public sealed class ContentStorePanel(ContentStore store) : ListPanel
{
    protected override Element Layout() => List([.. Each(store.MaxOffers, place => new ContentStoreItem(store, place))]);
}
