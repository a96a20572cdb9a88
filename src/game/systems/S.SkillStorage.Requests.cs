/*
 * Sends the player's changes to the party and its skill stones to the server, and applies them in
 * the callback of each request. A response that fails Response.Check leaves the local data as it
 * was; only the request for souls goes on after a failure, with zero souls. Equipped stones and
 * members are written to Ud, and a successful change is then passed to Api.Cash with its place.
 * Upgrades take two steps: ShowUpgrade opens the window, and UpdateEquipped sends the request.
 */
using T.Guardian;
using T.Server;
using T.SkillStorage;
using EquippedStone = P.UpdateEquipSkill;
using SkillStone = P.UpdateSkillStone;

namespace S;

// Changes that need a request: the members of the party, their skill stones, and new stones.
public sealed partial class SkillStorage
{
    /// Requests guardian souls. If the request fails, the cut-in is played without souls.
    void RequestSouls(int place, Slot slot)
    {
        // Copied now, so the cut-in uses the values from the time of the request even if the slot
        // changes before the response.
        var (rate, value) = (slot.Rate, slot.Value);
        Server.Request(P.Packet.ActiveSkillStone, place, () => P.ActiveSkillStone.Req.GetFromPool(place, rate), response =>
        {
            // A missing response, another type or an error counts as 0 souls, and so does a
            // negative number.
            var souls = response is P.ActiveSkillStone.Res { Result: Err.Success } res ? Math.Max(0, res.AddGuardianSoul) : 0;
            Start(PlayCutIn(place, SkillType.흡수, value, souls));
        });
    }

    static void ShowUpgrade(int place)
    {
        var stone = Ud.GetEquipSkillStone(place);
        // A stone at the highest level gets a dialog instead of the window.
        if (Api.Id.SkillIdToLevel(stone) >= C.SkillStorage.MaxSkillStoneLevel)
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.AlreadyMaxLevel);
            return;
        }
        // The window is opened only after the place, the kind of work and the stone are set.
        UI.G.FocusPartyIndex = place;
        UI.G.FocusMakeType = UI.AlchemyMakeType.UpgradeSkillStone;
        UI.G.PartySkillId = stone;
        Api.Popup.Open(E.WindowType.MakeAlchemyWindow);
    }

    static void UpdateEquipped(int place, E.RequestUpdateEquipSkill.Type kind)
    {
        // Every kind other than Lock and Unlock is sent as an upgrade.
        var type = kind switch
        {
            E.RequestUpdateEquipSkill.Type.Lock => EquippedStone.UpdateType.Lock,
            E.RequestUpdateEquipSkill.Type.Unlock => EquippedStone.UpdateType.UnLock,
            _ => EquippedStone.UpdateType.Upgrade,
        };
        Server.Request(P.Packet.UpdateEquipSkill, (type, place), () => EquippedStone.Req.GetFromPool(type, place), response =>
        {
            if (Response.Check<EquippedStone.Res>(response, Err.InvalidReqValue) is not { } res) return;
            Ud.SetEquipSkillStone(place, res.SkillStoneId);
            UI.G.PartySkillId = res.SkillStoneId;
            // Locking and unlocking end here: the new stone id is stored, but rubies and the
            // animation belong to upgrades only.
            if (type != EquippedStone.UpdateType.Upgrade)
            {
                Api.Cash.Update(T.Cash.Type.SkillStorage_ChangeEquipSkill, place);
                return;
            }
            SetRubies(res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            Api.Cash.Update(T.Cash.Type.SkillStorage_ChangeEquipSkill, place, Api.Id.SkillIdToSkillType(res.SkillStoneId));
            UI.G.FocusAnimationType = UI.AnimationType.SkillUpgrade;
            Api.Popup.Open(E.WindowType.RelicAnimWindow);
        });
    }

    /// <summary>
    /// Books the rubies without a particular reason, for the requests below and the upgrade above.
    /// </summary>
    static void SetRubies(int add, int free, int paid) => Response.SetRubies(T.Storage.ChangeRubyKind.None, add, free, paid);

    /// <summary>
    /// Moves a stone between a place in the party and the inventory. "stone" is the one to equip;
    /// when unequipping, the stone that comes off is taken from the response.
    /// </summary>
    void ChangeStone(int place, bool unequip, int stone)
    {
        var type = unequip ? SkillStone.UpdateType.UnEquip : SkillStone.UpdateType.Equip;
        Server.Request(P.Packet.UpdateSkillStone, (type, place, stone), () => SkillStone.Req.GetFromPool(place, type, stone), response =>
        {
            if (Response.Check<SkillStone.Res>(response, Err.InvalidReqValue) is not { } res) return;
            // If either value is -1, no stone is moved, but the rubies are still updated.
            if (res.InventoryIndex != -1 && res.SkillStoneId != -1)
            {
                // Both sides change together. Unequipping puts the empty id in the place and the
                // returned stone in the inventory slot. Equipping puts "stone" in the place, and
                // the slot takes whatever id the server returns.
                Ud.SetEquipSkillStone(place, unequip ? C.Storage.gNotHasEquipment.Id() : stone);
                GameData?.SetInventoryItem(ChangeInventoryKind.UseItem, res.InventoryIndex, res.SkillStoneId, AddInventoryItemKind.None);
                Api.Cash.Update(
                    T.Cash.Type.SkillStorage_ChangeEquipSkill, place, Api.Id.SkillIdToSkillType(unequip ? res.SkillStoneId : stone));
            }
            SetRubies(res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
        });
    }

    static void ChangeMember(GuardianType type, int place)
    {
        // Type 0 stands for no guardian, so it skips this check and the voice below. Any other
        // guardian must be open, or nothing is sent.
        if (type != 0 && Api.Query.Guardian.GetGameData(type) is not { IsOpen: true }) return;
        Server.Request(P.Packet.ChangePartyMember, (place, type), () => P.ChangePartyMember.Req.GetFromPool(place, type), response =>
        {
            if (Response.Check<P.ChangePartyMember.Res>(response, Err.InvalidReqValue) is null) return;
            Ud.SetPartyMember(place, type);
            if (type != 0) Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Emotion, T.Unit.Type.가디언, (int)type, 3));
            Api.Cash.Update(T.Cash.Type.SkillStorage_ChangePartyMember, place, type);
        });
    }

    /// Makes a skill stone with the same skill as "stone". "level" is only used for boxes with a free choice.
    void MakeSkillStone(AddInventoryItemKind kind, int level, int stone)
    {
        // Room in the inventory is checked first for all kinds, even for boxes.
        if (GameData is null || kind == AddInventoryItemKind.None) return;
        if (!GameData.CanChangeInventory(ChangeInventoryKind.AddItem))
        {
            Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughSkillStoneInventory);
            return;
        }
        if (kind is AddInventoryItemKind.GetSkillStoneBySkillBox_Grade1 or AddInventoryItemKind.GetSkillStoneBySkillBox_Grade2)
        {
            // These two boxes are used up like other store items, through Purchase_v2, so "level"
            // and "stone" play no part.
            Dq.Game.F.Purchase_v2(new(kind == AddInventoryItemKind.GetSkillStoneBySkillBox_Grade1
                ? T.Storage.StoreItemType.일반_스킬석_상자
                : T.Storage.StoreItemType.고급_스킬석_상자));
            return;
        }
        var type = Api.Id.SkillIdToSkillType(stone);
        var isBox = kind == AddInventoryItemKind.GetSelectSkillStoneBox;
        // Only the box with a free choice and the two Make kinds get past this point; others are
        // logged and dropped.
        if (!isBox && kind is not (AddInventoryItemKind.MakeNormalSkillStone or AddInventoryItemKind.MakeRareSkillStone))
        {
            Dev.LogErrorFormat("{0}은 AddSkillInventoryItem 에서 행동을 구현하지 않았다", kind);
            return;
        }
        // A level passed for a normal or rare stone is overwritten, so the server is always asked
        // for level 1.
        if (!isBox) level = 1;
        // The request itself carries only type and level. The callback therefore relies on the
        // captured "isBox" and "kind" to know what was asked for.
        Server.Request(P.Packet.MakeSkillStone, (kind, type, level), () => P.MakeSkillStone.Req.GetFromPool(type, level), response =>
        {
            if (Response.Check<P.MakeSkillStone.Res>(response, Err.InvalidReqValue, Err.NotEnoughUserMsgBox) is not { } res) return;
            if (isBox)
            {
                // Only levels 7 and 4 have a box of their own; any other level is booked as None.
                var box = level switch
                {
                    7 => T.Storage.StoreItemType.선택_7레벨_스킬석_상자,
                    4 => T.Storage.StoreItemType.선택_4레벨_스킬석_상자,
                    _ => T.Storage.StoreItemType.None,
                };
                // A box updates the owned store items instead of the stone inventory, hence the
                // return before the lines below.
                Storage.SetGoods(box, -1, res.OwnStoreItemIndex, res.OwnStoreItemData);
                Api.Popup.ShowDialog(E.ConfirmPopupType.ReceiveSpecialReward);
                return;
            }
            SetRubies(res.AddRuby, res.CurrentFreeRuby, res.CurrentPaidRuby);
            // The server chooses the slot and the stone id; the client only copies them.
            Dq.Ask.SkillStorage.SetInventoryItem(Ud, ChangeInventoryKind.AddItem, res.EmptyIndex, res.SkillStoneId, kind);
        });
    }
}
