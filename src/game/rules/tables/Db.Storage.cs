using T.Storage;

namespace T.Db.Storage;

public sealed class Storage() : Row(Kind.Db_Storage)
{
    [ReplaceWhole] public List<Store> Stores;
    [ReplaceWhole] public List<GoldStorage> GoldStorage;
    [ReplaceWhole] public int[]? RubyToGold;
    [ReplaceWhole] public int[]? RelicResetPrices;

    /// Returns null if there is no such item. Allocates nothing, because the shop calls it during the battle.
    public Store? FindItem(StoreItemType type)
    {
        foreach (var item in Stores)
            if (item.Type == type) return item;
        return null;
    }
}

public sealed class GoldStorage() : Row(Kind.DbPiece_Storage)
{
    public int CanUpgradeMasterLevel, UpgradePrice, MaxGold;
}

/// An item of the shop.
public sealed class Store() : Row(Kind.DbPiece_Store)
{
    public StoreItemType Type;
    public StorePayMethods PayMethods;
    public int Price, ShowPriority;
    public StoreShowState ShowState;
    public int ShowMinutes;
    public DateTime BeginDate, EndDate;
    public string? GooglePlayPayString, OneStorePayString;
    public int MaxAmount;
}
