/*
 * Changes the lock of a stone through the server and stores the answer. ChangeLock picks a packet
 * by inventory kind and sends the wanted state, the stone's id and its place. A valid answer
 * brings the new id, which goes into the save, and an update event follows. Nothing is written
 * here before the answer arrives, so a failed request leaves the stone as it was.
 */
using T.Server;
using T.Storage;
using Inventory = Gd.Storage.InventoryType;
using Magic = P.UpdateMagicStone;
using Sealed = P.UpdateSealedStone;
using Skill = P.UpdateSkillStone;

namespace S;

// Locked stones cannot be sold by mistake. The lock is a part of the stone's id.
public sealed partial class Storage
{
    static void ChangeLock(Inventory inventory, int place, int stone, bool on)
    {
        // An id that fails this check ends the call with no request and no message.
        if (!Dq.Ask.Equip.IsValidEquipId(stone)) return;
        switch (inventory)
        {
            case Inventory.MagicStone:
                var magic = on ? Magic.UpdateType.Lock : Magic.UpdateType.UnLock;
                // The callback is static and cannot capture locals, so the index and id it stores
                // come from the response and not from the arguments.
                Server.Request(P.Packet.UpdateMagicStone, (magic, place),
                    () => Magic.Req.GetFromPool(magic, stone, place), static response =>
                    {
                        // The pattern rejects null as well as -1 in either field, so an incomplete
                        // answer writes nothing.
                        if (Response.Check<Magic.Res>(response, Err.InvalidReqValue)
                            is not { InventoryIndex: not -1, MagicStoneId: not -1 } res)
                            return;
                        // The save is written before the event is added, so that listeners find
                        // the new id there.
                        Ud.SetInventory(res.InventoryIndex, res.MagicStoneId);
                        Api.Events.AddEvent(E.UpdateInventory.GetFromPool(ChangeInventoryKind.LockItem, -1, AddInventoryItemKind.None));
                    });
                break;
            case Inventory.SealedStone:
                var seal = on ? Sealed.UpdateType.Lock : Sealed.UpdateType.UnLock;
                Server.Request(P.Packet.UpdateSealedStone, (seal, place),
                    () => Sealed.Req.GetFromPool(seal, stone, place), static response =>
                    {
                        if (Response.Check<Sealed.Res>(response, Err.InvalidReqValue)
                            is not { SealedIndex: not -1, SealedStoneId: not -1 } res)
                            return;
                        Ud.SetSealedInventory(res.SealedIndex, res.SealedStoneId);
                        Api.Events.AddEvent(E.UpdateSealedInventory.GetFromPool(
                            ChangeSealedInventoryKind.LockItem, -1, AddSealedInventoryItemKind.None));
                    });
                break;
            case Inventory.SkillStone:
                var skill = on ? Skill.UpdateType.Lock : Skill.UpdateType.UnLock;
                Server.Request(P.Packet.UpdateSkillStone, (skill, place),
                    () => Skill.Req.GetFromPool(skill, stone, place), static response =>
                    {
                        if (Response.Check<Skill.Res>(response, Err.InvalidReqValue)
                            is not { InventoryIndex: not -1, SkillStoneId: not -1 } res)
                            return;
                        // Skill stones have their own record and enums. The T.SkillStorage prefix
                        // below is needed because the unqualified names are the enums for magic
                        // stones.
                        UserData.SkillStorageValue.SetInventory(res.InventoryIndex, res.SkillStoneId);
                        Api.Events.AddEvent(E.UpdateSkillInventory.GetFromPool(
                            T.SkillStorage.ChangeInventoryKind.LockItem, -1, T.SkillStorage.AddInventoryItemKind.None));
                    });
                break;
        }
    }
}
