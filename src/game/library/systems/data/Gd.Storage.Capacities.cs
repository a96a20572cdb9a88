/*
 * Sells more capacity: gold storage for gold, the secret gold box for rubies, and inventory slots
 * through a store item. Each method checks, then pays, and only then raises the level or size and
 * announces it, so a refused payment leaves the capacity unchanged.
 */
using T.Storage;

namespace Gd.Storage;

partial class Storage
{
    public bool UpgrageGoldStorage()
    {
        // The price belongs to the current level, so it must be read before the increment below.
        // The || skips the payment when the check fails.
        if (!CanUpgrageGlodStorage() || !ChangeGold(-Db.GoldStorage[Ud.GoldStorageLevel].UpgradePrice, ChangeGoldKind.GoldStorageUpgrade))
            return false;
        Ud.GoldStorageLevel++;
        PostUpdate(UpdateStorageKind.ChangeGoldStorageLevel, (int)ChangeGoldKind.GoldStorageUpgrade, 1);
        return true;
    }

    public bool UpgrageSecretGoldBox()
    {
        if (!CanUpgrageSecretGoldBox()
            || !ChangeRuby(-C.Storage.SecretGoldBoxPrices[BoxLevel], ChangeRubyKind.SecretGoldBoxUpgrade, StoreItemType.None))
            return false;
        Dq.Ask.Storage.SetSecretGoldBoxLevel(Ud, BoxLevel + 1);
        PostUpdate(UpdateStorageKind.ChangeSecretGoldBoxLevel, (int)ChangeRubyKind.SecretGoldBoxUpgrade, 1);
        return true;
    }

    public bool IncreaseInventorySize()
    {
        if (!CanIncreaseInventorySize || !GetStoreItem(StoreItemType.인벤토리_확장).UsePrice()) return false;
        Dq.Ask.Storage.SetCurrentInventorySize(Ud, Size + C.Storage.AddInventorySize);
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.IncreaseInventory, -1, AddInventoryItemKind.None));
        return true;
    }
}
