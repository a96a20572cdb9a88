/*
 * Adds a skill stone to the inventory; an invalid ID or missing GameData gives false.
 */
using T.SkillStorage;

namespace S;

partial class SkillStorage
{
    public bool AddSkillStone(AddInventoryItemKind kind, int newSkillStoneId) =>
        Dq.Ask.Equip.IsValidEquipId(newSkillStoneId)
        && (GameData?.ChangeInventoryItem(ChangeInventoryKind.AddItem, newSkillStoneId, kind) ?? false);
}
