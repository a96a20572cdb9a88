/*
 * Copies inventory places and balances into the client's T.Ud.Storage and tells the rest of the
 * game through Api.Events. The item setters check index and id first, store the item, post an
 * event and finally have the inventory sorted. The balance setters store the new total as given
 * and leave the event to PostUpdate, which receives the difference separately.
 */
using T.Storage;

namespace Dq;

public static partial class Ask
{
    // Stores values from the server's responses and posts events about the changes. -1 stands for an unchanged value.
    public static partial class Storage
    {
        /// <summary>
        /// Also used by the skill storage. Both numbers must differ from -1, and the id must be a
        /// valid equip id, so this path cannot empty a place.
        /// </summary>
        internal static bool IsValidItem(int index, int id) => index != -1 && id != -1 && Equip.IsValidEquipId(id);

        public static void SetInventoryItem(T.Ud.Storage storageUd, ChangeInventoryKind kind, int inventoryIndex, int magicStoneId,
            AddInventoryItemKind addKind)
        {
            if (!IsValidItem(inventoryIndex, magicStoneId)) return;
            storageUd.SetInventory(inventoryIndex, magicStoneId);
            Api.Events.AddEvent(E.UpdateInventory.GetFromPool(kind, magicStoneId, addKind));
            Api.Query.Storage.GetGameData()?.SortInventory();
        }

        public static void SetSealedInventoryItem(T.Ud.Storage storageUd, ChangeSealedInventoryKind kind, int inventoryIndex,
            int magicStoneId, AddSealedInventoryItemKind addKind)
        {
            // Without this return, an unchanged place would still cause an event, and perhaps a
            // tutorial.
            if (!IsValidItem(inventoryIndex, magicStoneId)) return;
            storageUd.SetSealedInventory(inventoryIndex, magicStoneId);
            Api.Events.AddEvent(E.UpdateSealedInventory.GetFromPool(kind, magicStoneId, addKind));
            if (addKind == AddSealedInventoryItemKind.GetMsg)
                Api.Events.AddEvent(E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_26_봉인석_장착));
            Api.Query.Storage.GetGameData()?.SortSealedInventory();
        }

        /// <summary>
        /// A change of 0 posts nothing, so a total can be refreshed silently. The kind is an int
        /// because each currency has its own enum.
        /// </summary>
        static void PostUpdate(UpdateStorageKind updateKind, int kind, int change, StoreItemType item = StoreItemType.None)
        {
            if (change != 0) Api.Events.AddEvent(E.UpdateStorageStatus.GetFromPool(updateKind, kind, change, item));
        }

        public static void SetFruit(T.Ud.Storage storageUd, ChangeFruitKind kind, int currentFruit, int addFruit,
            StoreItemType storeItemType = StoreItemType.None)
        {
            storageUd.Fruit = currentFruit;
            PostUpdate(UpdateStorageKind.ChangeFruit, (int)kind, addFruit);
        }

        public static void SetVenus(T.Ud.Storage storageUd, ChangeVenusKind kind, int currentVenus, int addVenus,
            StoreItemType storeItemType = StoreItemType.None)
        {
            // A negative total leaves the balance alone and also drops the event, even if addVenus
            // is not 0.
            if (currentVenus < 0) return;
            storageUd.Venus = currentVenus;
            PostUpdate(UpdateStorageKind.ChangeVenus, (int)kind, addVenus);
        }

        public static void SetFreeRuby(T.Ud.Storage storageUd, ChangeRubyKind kind, int currentRuby, int addRuby,
            StoreItemType storeItemType = StoreItemType.None)
        {
            if (currentRuby < 0) return;
            storageUd.Ruby = currentRuby;
            PostUpdate(UpdateStorageKind.ChangeRuby, (int)kind, addRuby, storeItemType);
        }

        /// <summary>
        /// Paid and free rubies are stored in separate fields, but both setters post ChangeRuby.
        /// </summary>
        public static void SetPaidRuby(T.Ud.Storage storageUd, ChangeRubyKind kind, int currentRuby, int addRuby,
            StoreItemType storeItemType = StoreItemType.None)
        {
            if (currentRuby < 0) return;
            storageUd.PayedRuby = currentRuby;
            PostUpdate(UpdateStorageKind.ChangeRuby, (int)kind, addRuby, storeItemType);
        }
    }
}
