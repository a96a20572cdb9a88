/*
 * Pays for a store item through its parent storage, and tells whether the payment succeeded.
 */
using T.Storage;
using Result = T.Result.Storage;

namespace Gd.Storage;

partial class StoreItem
{
    public int MaxAmount => StoreDb.MaxAmount;
    /// <summary>
    /// Tells whether a limit applies and is shown, not whether it has been reached.
    /// </summary>
    public bool IsMaxAmount => ShowState == StoreShowState.PeriodAndAmountShow && MaxAmount > 0;

    /// Uses an item that the player already has, or else pays the price.
    public bool UsePrice()
    {
        if (CanUse != Result.Success) return false;
        // The ruby change of 0 costs nothing, but it makes ChangeRuby post its update. It is
        // skipped if the item could not be taken.
        if (HaveCount > 0) return parent.ChangeStoreHaveItem(type, -1) && parent.ChangeRuby(0, ChangeRubyKind.None, StoreItemType.None);
        return PayMethods switch
        {
            StorePayMethods.Ruby => parent.ChangeRuby(-Price, ChangeRubyKind.UseRubyActionByStoreItem, type),
            StorePayMethods.Gold => parent.ChangeGold(-Price, ChangeGoldKind.UseGold),
            _ => false,
        };
    }
}
