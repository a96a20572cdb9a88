namespace ForemostUI;

/// Lists the offers of a shop.
public sealed class ContentStorePanel(ContentStore store) : ListPanel
{
    protected override Element Layout() => List([ .. Each(store.Most, place => new ContentStoreItem(store, place)) ]);
}
