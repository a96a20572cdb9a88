using MainUI;
using T.Storage;

namespace ForemostUI;

/// Lists the packs of rubies in the shop.
public sealed class NotEnoughRubyPanel : ListPanel
{
    const int Packs = StoreItemType.루비_10000 - StoreItemType.루비_100 + 1;

    protected override Element Layout() =>
        List([.. Each(Packs, static pack => new CashMenuItem(0, StoreItemType.루비_100 + pack))]);
}
