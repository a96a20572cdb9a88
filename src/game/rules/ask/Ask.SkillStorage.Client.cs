/*
 * Puts a skill stone into the client's inventory, then posts the update and, for GetMsg, the
 * tutorial event, and sorts the inventory last.
 */
using T.SkillStorage;

namespace Dq;

public static partial class Ask
{
    public static partial class SkillStorage
    {
        public static void SetInventoryItem(T.Ud.SkillStorage ud, ChangeInventoryKind kind, int inventoryIndex, int skillStoneId,
            AddInventoryItemKind addKind)
        {
            // Shares the check of the magic stones: an index or id of -1 changes nothing and posts
            // nothing.
            if (!Storage.IsValidItem(inventoryIndex, skillStoneId)) return;
            ud.SetInventory(inventoryIndex, skillStoneId);
            Api.Events.AddEvent(E.UpdateSkillInventory.GetFromPool(kind, skillStoneId, addKind));
            if (addKind == AddInventoryItemKind.GetMsg)
                Api.Events.AddEvent(E.ShowTutorial.GetFromPool(KZ.Tutorial.Tutorial.Step_24_스킬석_장착));
            Api.Query.SkillStorage.GetGameData()?.SortInventory();
        }
    }
}
