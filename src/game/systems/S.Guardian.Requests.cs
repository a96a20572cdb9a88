/*
 * Sends the guardian changes that the server must confirm, and applies them when the response
 * arrives. ChangeStone and RequestUpgrade find the guardian and choose a request; the local data
 * is changed in the callbacks, after Response.Check has returned a result. In stone swaps and
 * rebirth data, -1 means that a value has not changed. Each callback changes the guardian first
 * and sends the cash update afterwards, so that listeners find the new state. UI.G carries the
 * stone ids and the unit in focus over to the windows.
 */
using T.Guardian;
using T.Server;
using T.Storage;
using Kind = E.RequestGuardianUpgrade.RequestKind;
using UpgradeResponse = P.UpgradeGuardianRebirth.Res;
using UpgradeType = P.UpgradeGuardianRebirth.UpgradeType;

namespace S.GameSystem;

// Changes of guardians that need a request: stones, rebirths and promotions.
public sealed partial class Guardian
{
    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    void ChangeStone(Gd.Storage.InventoryType inventory, bool unequip, GuardianType type, int stone)
    {
        // Type 0 has an entry in GameDatas once the game is loaded, so it must be refused here as
        // well as a missing guardian.
        if (type == 0 || GetGameData(type) is not { } guardian) return;
        if (inventory == Gd.Storage.InventoryType.MagicStone) ChangeMagicStone(guardian, unequip, stone);
        else if (inventory == Gd.Storage.InventoryType.SealedStone) ChangeSealedStone(guardian, unequip, stone);
    }

    static void ChangeMagicStone(Gd.Guardian.Guardian guardian, bool unequip, int stone)
    {
        var change = unequip ? P.UpdateMagicStone.UpdateType.UnEquip : P.UpdateMagicStone.UpdateType.Equip;
        // The stone is part of the key, so requests to equip two different stones on one guardian
        // have different keys.
        Server.Request(P.Packet.UpdateMagicStone, (change, guardian.Type, stone),
            () => P.UpdateMagicStone.Req.GetFromPool(change, guardian.Type, stone), response =>
            {
                if (Response.Check<P.UpdateMagicStone.Res>(response, Err.InvalidReqValue) is not { } res) return;
                // Guardian and inventory change together or not at all: if either value is -1,
                // both stay as they are.
                if (res.InventoryIndex != -1 && res.MagicStoneId != -1)
                {
                    // The guardian gets the id of the stone in its equipped form, or the id for no
                    // equipment. What belongs in the inventory slot is taken from the response
                    // instead.
                    guardian.MagicStoneId = unequip ? C.Storage.gNotHasEquipment.Id() : GetEquippedId(stone);
                    var reason = unequip ? ChangeInventoryKind.UnEquipItem : ChangeInventoryKind.UseItem;
                    Storage.Instance.GameData!.SetInventoryItem(reason, res.InventoryIndex, res.MagicStoneId, AddInventoryItemKind.None);
                    UI.G.GuardianEquipId = guardian.MagicStoneId;
                    Api.Cash.Update(T.Cash.Type.Guardian_ChangeEquip, guardian.Type);
                }
                // Rubies are outside the test above, so they are updated even when no stone was
                // moved.
                Response.SetRubies(ChangeRubyKind.None, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            });
    }

    /// Returns the id of the stone once it is equipped. Legendary stones are locked while equipped, others are not.
    static int GetEquippedId(int stone)
    {
        // Kind, level and engraving carry over to the new id. The value skipped here is not kept,
        // since the lock is set anew from the kind of stone.
        Api.Id.FromId(stone, out Equip equip, out var level, out _, out var engrave);
        return Api.Id.ToId(equip, level, equip == Equip.전설마석, engrave);
    }

    static void ChangeSealedStone(Gd.Guardian.Guardian guardian, bool unequip, int stone)
    {
        var change = unequip ? P.UpdateSealedStone.UpdateType.UnEquip : P.UpdateSealedStone.UpdateType.Equip;
        Server.Request(P.Packet.UpdateSealedStone, (change, guardian.Type, stone),
            () => P.UpdateSealedStone.Req.GetFromPool(change, guardian.Type, stone), response =>
            {
                if (Response.Check<P.UpdateSealedStone.Res>(response, Err.InvalidReqValue) is not { } res) return;
                if (res.SealedIndex != -1 && res.SealedStoneId != -1)
                {
                    // A sealed stone keeps its id when it is equipped, unlike a magic stone, whose
                    // lock may change.
                    guardian.SealedStoneId = unequip ? C.Storage.gNotHasEquipment.Id() : stone;
                    var reason = unequip ? ChangeSealedInventoryKind.UnEquipItem : ChangeSealedInventoryKind.UseItem;
                    Storage.Instance.GameData!.SetSealedInventoryItem(
                        reason, res.SealedIndex, res.SealedStoneId, AddSealedInventoryItemKind.None);
                    UI.G.GuardianSealedId = guardian.SealedStoneId;
                    // The update names the skill of the stone that was put on or taken off. After
                    // unequipping, the guardian holds the id for no equipment, so the skill has to
                    // come from the id that went back into the inventory.
                    Api.Cash.Update(
                        T.Cash.Type.Guardian_ChangeSealed, guardian.Type, Api.Id.SealedIdToSkillType(unequip ? res.SealedStoneId : stone));
                }
                Response.SetRubies(ChangeRubyKind.None, res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            });
    }

    /// <summary>
    /// Translates the kind of the event into one of three requests. Kinds that are not listed do
    /// nothing, and the sealed stone requests do not use the amount.
    /// </summary>
    void RequestUpgrade(Kind kind, GuardianType type, int amount)
    {
        if (type == 0 || GetGameData(type) is not { } guardian) return;
        switch (kind)
        {
            case Kind.MagicStone: UpdateEquip(guardian, P.UpdateEquip.UpdateType.Upgrade, amount); break;
            case Kind.EquipLock: UpdateEquip(guardian, P.UpdateEquip.UpdateType.Lock, amount); break;
            case Kind.EquipUnlock: UpdateEquip(guardian, P.UpdateEquip.UpdateType.UnLock, amount); break;
            case Kind.EngraveMagicStone: UpdateEquip(guardian, P.UpdateEquip.UpdateType.Engrave, amount); break;
            case Kind.EngraveUpMagicStone: UpdateEquip(guardian, P.UpdateEquip.UpdateType.EngraveUp, amount); break;
            case Kind.SealedStone: UpdateSealed(guardian, P.UpdateEquipSealed.UpdateType.Upgrade); break;
            case Kind.SealedLock: UpdateSealed(guardian, P.UpdateEquipSealed.UpdateType.Lock); break;
            case Kind.SealedUnlock: UpdateSealed(guardian, P.UpdateEquipSealed.UpdateType.UnLock); break;
            // The 0 fills the scale, which has a meaning for Promotion alone; that case asks for
            // the scale one above the present one.
            case Kind.RebirthLevel: SendUpgrade(guardian, UpgradeType.RebirthLevelUp, 0, amount); break;
            case Kind.Transcendence: SendUpgrade(guardian, UpgradeType.Transcendence, 0, amount); break;
            case Kind.SpecialGuardianSummon: SendUpgrade(guardian, UpgradeType.SpecialSummon, 0, amount); break;
            case Kind.SpecialGuardianAwakenBySummonGage: SendUpgrade(guardian, UpgradeType.SpecialAwakenBySummonGage, 0, amount); break;
            case Kind.SpecialGuardianAwakenByAnotherMomentum:
                SendUpgrade(guardian, UpgradeType.SpecialAwakenByAnotherMomentum, 0, amount);
                break;
            case Kind.Promotion: SendUpgrade(guardian, UpgradeType.Promotion, guardian.Scale + 1, amount); break;
        }
    }

    /// <summary>
    /// The key holds the kind of change and the guardian but not the amount, so requests that
    /// differ in amount alone share a key.
    /// </summary>
    static void UpdateEquip(Gd.Guardian.Guardian guardian, P.UpdateEquip.UpdateType type, int amount) =>
        Server.Request(P.Packet.UpdateEquip, (type, guardian.Type),
            () => P.UpdateEquip.Req.GetFromPool(type, guardian.Type, amount), response =>
            {
                if (Response.Check<P.UpdateEquip.Res>(response, Err.InvalidReqValue) is not { } res) return;
                // The guardian and the window get the same id from the response before the update
                // is sent.
                UI.G.GuardianEquipId = guardian.MagicStoneId = res.MagicStoneId;
                Api.Cash.Update(T.Cash.Type.Guardian_ChangeEquip, guardian.Type);
            });

    static void UpdateSealed(Gd.Guardian.Guardian guardian, P.UpdateEquipSealed.UpdateType type) =>
        Server.Request(P.Packet.UpdateEquipSealed, (type, guardian.Type),
            () => P.UpdateEquipSealed.Req.GetFromPool(type, guardian.Type), response =>
            {
                if (Response.Check<P.UpdateEquipSealed.Res>(response, Err.InvalidReqValue) is not { } res) return;
                UI.G.GuardianSealedId = guardian.SealedStoneId = res.SealedStoneId;
                // An upgrade also reports the skill type of the resulting stone, while locking and
                // unlocking report just the guardian.
                if (type == P.UpdateEquipSealed.UpdateType.Upgrade)
                    Api.Cash.Update(T.Cash.Type.Guardian_ChangeSealed, guardian.Type, Api.Id.SealedIdToSkillType(res.SealedStoneId));
                else Api.Cash.Update(T.Cash.Type.Guardian_ChangeSealed, guardian.Type);
            });

    static void SendUpgrade(Gd.Guardian.Guardian guardian, UpgradeType type, Scale next, int amount) =>
        Server.Request(P.Packet.UpgradeGuardianRebirth, (type, guardian.Type),
            () => P.UpgradeGuardianRebirth.Req.GetFromPool(type, guardian.Type, next, amount), response =>
            {
                // The result is null if the check did not accept the response. The guardian then
                // stays as it was.
                var res = Response.Check<UpgradeResponse>(
                    response, Err.InvalidReqValue, Err.NotEnoughSummonGage, Err.NotEnoughTranscendenceStone);
                if (res is not null) ApplyUpgrade(guardian, type, res);
            });

    static void ApplyUpgrade(Gd.Guardian.Guardian guardian, UpgradeType type, UpgradeResponse res)
    {
        // Cases that end with "return" skip the album icon at the bottom; those that end with
        // "break" reach it. A new case has to choose between the two.
        switch (type)
        {
            case UpgradeType.RebirthLevelUp:
                SetRebirth(guardian, res);
                if (res.CurrentFruit != -1)
                    Dq.Ask.Storage.SetFruit(UserData.StorageValue, ChangeFruitKind.RebirthLevelUp, res.CurrentFruit, -1);
                Api.Cash.Update(T.Cash.Type.Guardian_ChangeRebirthLevel, guardian.Type);
                return;
            case UpgradeType.Transcendence:
                // A Gold guardian also rises in rank with this step, so it goes through Awaken
                // with its window. Guardians of other ranks just get the new grade and rebirth
                // values.
                if (guardian.Rank == Grade.Gold) Awaken(guardian, res);
                // Unlike MaximiseLastSkill, this asks for the level alone and not for Platinum
                // rank.
                if (guardian.Level >= C.Guardian.MaxGuardianLevel[0]) guardian.Skills[^1].Level = C.Guardian.MaxSkillLevel;
                if (res.TranscendenceGrade != -1) guardian.TranscendenceGrade = res.TranscendenceGrade;
                SetRebirth(guardian, res);
                Api.Cash.Update(T.Cash.Type.Guardian_ChangeRebirthLevel, guardian.Type);
                return;
            case UpgradeType.Promotion:
                guardian.Scale = res.GuardianScale;
                // This response has its own free and paid amounts but no added amount to report,
                // so -1 is passed for it.
                Response.SetRubies(ChangeRubyKind.None, -1, res.CurrentFreeRuby, res.CurrentPaidRuby);
                Api.Cash.Update(T.Cash.Type.Guardian_Promotion, guardian.Type);
                break;
            case UpgradeType.SpecialSummon:
                // The focus is set before the window is opened, so that it is in place by then.
                Focus(guardian.UnitId(), UI.AnimationType.GuardianAwake);
                // Unlock handles this event: it opens the guardian and makes sure that it and its
                // first skill have at least level 1. Nothing on the guardian is changed here.
                Api.Events.AddEvent(E.OpenGuardianRequest.GetFromPool(guardian.Type));
                Api.Popup.Open(E.WindowType.RandomAwakenWindow);
                Api.NewIcon.Set(E.SetNewIcon.TargetType.Guardian);
                break;
            // Both ways to awaken a special guardian end here. They add costume 1, raise the rank
            // and take over the rest of the packet.
            default:
                guardian.AddCostume(1);
                Awaken(guardian, res);
                Response.Refresh(res.Packet);
                break;
        }
        Api.NewIcon.Set(E.SetNewIcon.TargetType.AlbumGuardian);
    }

    /// -1 means unchanged.
    static void SetRebirth(Gd.Guardian.Guardian guardian, UpgradeResponse res)
    {
        // Level and experience are tested separately: a response with level 3 and experience -1
        // sets the level and leaves the experience alone.
        if (res.RebirthLevel != -1) Ud.SetRebirthLevel(guardian.Type, res.RebirthLevel);
        if (res.RebirthExp != -1) Ud.SetRebirthExp(guardian.Type, res.RebirthExp);
    }

    static void Focus(int unit, UI.AnimationType animation) => (UI.G.FocusUnitId, UI.G.FocusAnimationType) = (unit, animation);

    static void Awaken(Gd.Guardian.Guardian guardian, UpgradeResponse res)
    {
        Focus(guardian.UnitId(), UI.AnimationType.GuardianAwake);
        // The rank must be set before the update below, because UpdateOrder sorts both guardian
        // lists again on Guardian_RandomRankUp.
        if (res.GuardianGrade != -1) guardian.Rank = (Grade)res.GuardianGrade;
        Api.Cash.Update(T.Cash.Type.Guardian_RandomRankUp, guardian.Type);
        Api.Popup.Open(E.WindowType.RelicAnimWindow);
    }
}
