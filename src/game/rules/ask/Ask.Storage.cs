using T.Storage;

namespace Dq;

public static partial class Ask
{
    public static partial class Storage
    {
        static int RoundDownToFive(int price) => price / 5 * 5;

        /// Returns the price in rubies, which rises with the Venus points. From 1,000 points on, it is fixed.
        public static int GetMultipleRebirthRubyPrice(int addVenus, float multiple)
        {
            if (multiple <= 0) multiple = 1;
            if (addVenus >= 1000) return (int)(multiple * C.Common.MultipleRebirthRuby);
            return RoundDownToFive((int)(multiple * ((int)(addVenus * .45f) + 50)));
        }

        public static int GetCostumeBgPrice(int price, float multiple) => RoundDownToFive((int)(price * (multiple <= 0 ? 1 : multiple)));

        public static int ExpectMaxGold(int goldStorageLevel, T.Ud.Relics? relicsUd) =>
            GoldCapacity(goldStorageLevel, relicsUd is null ? 900 : 400 + GoldCapacityBonus(relicsUd));

        /// Returns how much gold the player can store, including the bonus of the relic.
        public static int MaxGold(int goldStorageLevel, T.Ud.Relics relicsUd) =>
            GoldCapacity(goldStorageLevel, GoldCapacityBonus(relicsUd));

        static double GoldCapacityBonus(T.Ud.Relics relics) =>
            Relic.GetValue(T.Relic.RelicType.GoldStorageUp, DataBase.Instance!.RelicsValue, relics);

        static int GoldCapacity(int level, double percent)
        {
            var capacity = DataBase.Storage().GoldStorage[level].MaxGold;
            return capacity + (int)(capacity * percent * .01);
        }

        /// Returns the gold that the guardians have earned while the game was closed or stood still, limited by the size of the vault.
        public static long GetOfflineGold(TimeSpan away, T.Ud.Map map, T.Ud.Storage storage, T.Ud.Relics relics)
        {
            var minutes = (long)Math.Min(away.TotalMinutes, C.Time.LimitMinute);
            if (minutes < C.Common.RewardLogoutMinTime) return 0;
            var stage = Map.GetStageDb(DataBase.Instance!.MapValue, map.CurrentStage);
            return Math.Min(minutes * (stage.MinDropGold + stage.MaxDropGold), MaxGold(storage.GoldStorageLevel, relics));
        }

        /// Returns how many days the player must still wait until an item is free, in editions without payments. Each day since the last
        /// gift, or since the registration, is worth C.Store.WonPerWaitedDay.
        public static int DaysUntilGift(StoreItemType type, T.Ud.Server server, DateTime lastGift)
        {
            var price = DataBase.Storage().FindItem(type) is { PayMethods: StorePayMethods.Cash } goods ? goods.Price : 0;
            // A time in the future comes from a wrong clock and is ignored.
            var waited = lastGift > server.CreateUserTime && lastGift <= UtcClock.Now
                ? GetDayNumber(UtcClock.Now) - GetDayNumber(lastGift)
                : 1 + GetDayNumber(UtcClock.Now) - GetDayNumber(server.CreateUserTime);
            var needed = (price + C.Store.WonPerWaitedDay - 1) / C.Store.WonPerWaitedDay;
            return price <= C.Store.WonPerWaitedDay ? 0 : Math.Max(0, needed - waited);

            static int GetDayNumber(DateTime time) =>
                (int)(KZ.Time.ToLocalTime((int)C.Rank.GameNormUtcOffset, time).Date.Ticks / TimeSpan.TicksPerDay);
        }

        // The size of the inventory and the level of the secret gold box share a field.

        static readonly int s_maxBoxLevel = C.Storage.SecretGoldBoxPrices.Length - 1;

        /// Returns the price of five more places, in rubies. It rises with the size.
        public static int GetInventoryIncreasePrice(int newSize) =>
            C.Storage.InventoryIncreasePrice * newSize switch { < 51 => 1, < 71 => 2, <= 90 => 3, _ => 4 };

        public static int GetCurrentInventorySize(T.Ud.Storage ud) =>
            Math.Max(C.Storage.InitInventorySize, ud.CurrentInventorySize % C.Storage.DivideInventory);
        public static void SetCurrentInventorySize(T.Ud.Storage ud, int size) =>
            ud.CurrentInventorySize = size + GetSecretGoldBoxLevel(ud) * C.Storage.DivideInventory;
        public static int GetSecretGoldBoxLevel(T.Ud.Storage ud) =>
            Math.Min(ud.CurrentInventorySize / C.Storage.DivideInventory, s_maxBoxLevel);
        public static void SetSecretGoldBoxLevel(T.Ud.Storage ud, int level) =>
            ud.CurrentInventorySize = GetCurrentInventorySize(ud) + level * C.Storage.DivideInventory;

        public static int CurrentInventoryEmptyIndex(T.Ud.Storage ud)
        {
            for (var i = 0; i < GetCurrentInventorySize(ud); i++)
                if (!Equip.IsValidEquipId(ud.GetInventory(i))) return i;
            return -1;
        }

        public static int GetCurrentInventoryCount(T.Ud.Storage ud)
        {
            var count = 0;
            for (var i = 0; i < GetCurrentInventorySize(ud); i++) count += Equip.IsValidEquipId(ud.GetInventory(i)) ? 1 : 0;
            return count;
        }

        public static int GetSealedInventoryCount(T.Ud.Storage ud)
        {
            var count = 0;
            for (var i = 0; i < C.Storage.SealedInventorySize; i++) count += Equip.IsValidEquipId(ud.GetSealedInventory(i)) ? 1 : 0;
            return count;
        }

        // Items from the shop. Their kind and count share a field. When the last one is used, the place is free again.

        public static int HaveStorageItemSortCount(T.Ud.Storage storageUd)
        {
            var count = 0;
            for (var i = 0; i < C.Storage.EndHaveStoreItemsSort; i++) count += storageUd.GetOwnStoreItem(i) != 0 ? 1 : 0;
            return count;
        }

        public static bool TryMakeItemData(StoreItemType type, int count, out int itemData)
        {
            var fits = count is >= 0 and < C.Storage.EndStoreItemsCount;
            itemData = fits ? (int)type * C.Storage.EndStoreItemsCount + count : 0;
            return fits;
        }

        public static StoreItemType ItemToType(int item) => (StoreItemType)(item / C.Storage.EndStoreItemsCount);
        public static int ItemToCount(int item) => item % C.Storage.EndStoreItemsCount;

        public static int ItemIndex(T.Ud.Storage storageUd, StoreItemType type)
        {
            if (type == StoreItemType.None) return -1;
            for (var i = 0; i < C.Storage.EndHaveStoreItemsSort; i++)
                if (ItemToType(storageUd.GetOwnStoreItem(i)) == type) return i;
            return -1;
        }

        public static int GetEmptyindex(T.Ud.Storage storageUd)
        {
            for (var i = 0; i < C.Storage.EndHaveStoreItemsSort; i++)
                if (storageUd.GetOwnStoreItem(i) == 0) return i;
            return -1;
        }

        public static bool CanChangeStoreHaveItem(T.Ud.Storage storageUd, StoreItemType type, int changeCount)
        {
            var place = ItemIndex(storageUd, type);
            return place >= 0
                ? ItemToCount(storageUd.GetOwnStoreItem(place)) + changeCount is >= 0 and <= C.Storage.MaxStoreItem
                : changeCount >= 0 && HaveStorageItemSortCount(storageUd) < C.Storage.EndHaveStoreItemsSort;
        }

        /// itemData contains the kind even if no item is left, because the client reads from it which item was used.
        public static void ChangeStoreHaveItem(T.Ud.Storage storageUd, StoreItemType type, int changeCount, out int itemIndex,
            out int itemData)
        {
            itemIndex = ItemIndex(storageUd, type);
            itemData = 0;
            if (!CanChangeStoreHaveItem(storageUd, type, changeCount)) return;
            var count = changeCount + (itemIndex >= 0 ? ItemToCount(storageUd.GetOwnStoreItem(itemIndex)) : 0);
            if (itemIndex < 0) itemIndex = GetEmptyindex(storageUd);
            if (itemIndex >= 0 && TryMakeItemData(type, count, out itemData))
                storageUd.SetOwnStoreItem(itemIndex, count == 0 ? 0 : itemData);
        }
    }
}
