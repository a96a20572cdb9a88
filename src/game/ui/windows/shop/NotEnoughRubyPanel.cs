using MainUI;
using T.Storage;

namespace ForemostUI;

/// The packs of rubies that the shop sells.
public sealed class NotEnoughRubyPanel : ListPanel
{
    const int Packs = StoreItemType.루비_10000 - StoreItemType.루비_100 + 1;

    protected override Element Layout() =>
        List([ .. Each(Packs, static pack => new CashMenuItem(0, StoreItemType.루비_100 + pack)) ]);
}
