/*
 * Compares balances, storage level and store items with an older copy, and notifies Listener for
 * each kind that differs.
 */
using T.Storage;

namespace T.Ud;

partial class Storage
{
    public override void GetDifferenceMemberNames(IDqData checkRaw)
    {
        var older = (Storage)RequireSameType(checkRaw);
        NotifyIfChanged(Gold != older.Gold, UpdateStorageKind.ChangeGold);
        NotifyIfChanged(GoldStorageLevel != older.GoldStorageLevel, UpdateStorageKind.ChangeGoldStorageLevel);
        NotifyIfChanged(Ruby != older.Ruby, UpdateStorageKind.ChangeRuby);
        // Both sorts of ruby share one kind, so Listener is told twice if both changed.
        NotifyIfChanged(PayedRuby != older.PayedRuby, UpdateStorageKind.ChangeRuby);
        NotifyIfChanged(Venus != older.Venus, UpdateStorageKind.ChangeVenus);
        // The 30 store items are checked together and cause one notification at most.
        var differs = Enumerable.Range(0, 30).Any(i => GetOwnStoreItem(i) != older.GetOwnStoreItem(i));
        NotifyIfChanged(differs, UpdateStorageKind.ChangeRubyItemStack);
    }

    static void NotifyIfChanged(bool differs, UpdateStorageKind kind)
    {
        if (differs) Listener?.Storage(kind);
    }
}
