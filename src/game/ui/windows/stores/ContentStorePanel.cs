namespace ForemostUI;

/// The shop of a raid, of the past seasons or of the mini-games.
public sealed class ContentStorePanel(ContentStore store) : ListPanel
{
    protected override Element Layout() => List([ .. Each(store.Most, place => new ContentStoreItem(store, place)) ]);
}
