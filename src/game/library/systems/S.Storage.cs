/*
 * Adds a magic stone; false means an invalid ID, missing GameData or refused change.
 */
using T.Storage;

namespace S;

partial class Storage
{
    public bool AddMagicStone(AddInventoryItemKind kind, int newMagicStoneId) =>
        Dq.Ask.Equip.IsValidEquipId(newMagicStoneId)
        && (GameData?.ChangeInventoryItem(ChangeInventoryKind.AddItem, newMagicStoneId, kind) ?? false);
}
