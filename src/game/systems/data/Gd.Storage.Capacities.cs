using T.Storage;

namespace Gd.Storage;

// Capacities, and the prices for increasing them.
public partial class Storage
{
    public bool CanUpgrageGlodStorage()
    {
        var next = Ud.GoldStorageLevel + 1;
        return next >= 1 && next < Db.GoldStorage.Count
            && Api.Query.Master.MasterLevel >= Db.GoldStorage[next].CanUpgradeMasterLevel
            && CanChangeGold(-Db.GoldStorage[next - 1].UpgradePrice);
    }

    /// Called after the server has raised the level. If the gold no longer covers the price, it becomes 0.
    public void SetGoldStorage(int level)
    {
        if (level < 1 || level >= Db.GoldStorage.Count) return;
        if (!ChangeGold(-Db.GoldStorage[level - 1].UpgradePrice, ChangeGoldKind.GoldStorageUpgrade)) Ud.Gold = 0;
        Ud.GoldStorageLevel = level;
        PostUpdate(UpdateStorageKind.ChangeGoldStorageLevel, (int)ChangeGoldKind.GoldStorageUpgrade, 1);
    }

    public bool CanUpgrageSecretGoldBox() =>
        BoxLevel + 1 < C.Storage.SecretGoldBoxPrices.Length && CanChangeRuby(-C.Storage.SecretGoldBoxPrices[BoxLevel]);

    public bool CanIncreaseInventorySize
    {
        get
        {
            var next = Size + C.Storage.AddInventorySize;
            return next <= C.Storage.FinalInventorySize && CanChangeRuby(-Dq.Ask.Storage.GetInventoryIncreasePrice(next));
        }
    }

    /// Removes all stones that are neither locked nor legendary. The caller adds the gold for them.
    public void SellAllItems()
    {
        for (var i = 0; i < Size; i++)
        {
            var id = Ud.GetInventory(i);
            if (Api.Id.EquipIdToEquipType(id) is 0 or Equip.전설마석 || Api.Id.EquipIdToIsLock(id)) continue;
            Ud.SetInventory(i, C.Storage.gNotHasEquipment.Id());
        }
        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.UseItem, C.Storage.NotExistMsgId, AddInventoryItemKind.None));
        SortInventory();
    }
}
