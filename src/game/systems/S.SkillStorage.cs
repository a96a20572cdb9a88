/*
 * Keeps the five slots of the party in step with the saved data. LoadGameData fills them when the
 * game is ready to play; later, HandleCashUpdate reads one slot again after a swap, or refreshes
 * the damage of all slots after other changes. OnFrame and Attack use the slots for the member
 * whose turn it is, and Attack clears HasChanged. Requests from the menus arrive as events through
 * Listen.
 */
using T.Guardian;
using T.Map.Stage;
using T.SkillStorage;
using static C.SkillStorage;

namespace S;

/// The party: five guardians with a skill stone each, who attack in turn.
public sealed partial class SkillStorage : Manager<SkillStorage>
{
    /// A position in the party, with the values for its next attack.
    sealed class Slot
    {
        /// <summary>
        /// None if there is no valid stone; Rate and Value are then 0.
        /// </summary>
        internal SkillType Type;
        /// <summary>
        /// Value is what ValueOf makes of the stone's type and level, and PlainDamage is the
        /// guardian's DPS for an attack without the stone.
        /// </summary>
        internal long Value, PlainDamage;
        /// <summary>
        /// The chance in percent. Attack compares it with a random number from 0 to below 100, so 0
        /// never uses the stone and 100 always does, unless HasChanged is set.
        /// </summary>
        internal float Rate;

        /// True if there is a hired guardian.
        internal bool CanUse;

        /// True if the guardian or the stone is new. The next attack is then without the stone.
        internal bool HasChanged;
    }

    readonly Slot[] _slots = [.. Enumerable.Range(0, MaxPartyMember).Select(_ => new Slot())];

    static T.Ud.SkillStorage Ud => UserData.SkillStorageValue;

    /// <summary>
    /// Null until ReadyToPlay, so the inventory handlers must check it.
    /// </summary>
    public Gd.SkillStorage.SkillStorage? GameData { get; private set; }

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => LoadGameData())
        .Registe((E.UpdateStageStatus e) =>
        {
            // A raid begins again with the first member. A servant raid only cancels the running
            // cut-in: OnFrame returns early there, so the turns, a barrage and the bonuses stand
            // still and go on afterwards.
            if (e.RemakeStageKind.Battle == SpecialBattle.Raid) Reset();
            if (e.RemakeStageKind.Battle == SpecialBattle.ServantRaid) _active = false;
        })
        .Registe((E.UpdateCash e) => HandleCashUpdate(e))
        .Registe((E.AddSkillInventoryItem e) => MakeSkillStone(e.Kind, 0, 0))
        .Registe((E.MakeAlchemyEvent e) => MakeSkillStone(e.Type switch
        {
            UI.AlchemyMakeType.NormalSkillStone => AddInventoryItemKind.MakeNormalSkillStone,
            UI.AlchemyMakeType.HighQualitySkillStone => AddInventoryItemKind.MakeRareSkillStone,
            UI.AlchemyMakeType.SelectSkillStone => AddInventoryItemKind.GetSelectSkillStoneBox,
            _ => AddInventoryItemKind.None,
        }, e.Level, e.Stone))
        .Registe((E.RequestUpdateEquipSkill e) => UpdateEquipped(e.EquipIndex, e.Kind))
        .Registe((E.RequestChangeSkillStone e) =>
            ChangeStone(e.EquipIndex, e.ChangeType == E.RequestChangeSkillStone.Type.UnEquip, e.EquipId))
        .Registe((E.RequestSKillInventorySort e) =>
        {
            GameData?.SortInventory(e.ASC, e.SortType);
            if (GameData is not null && e.WindowOpen)
                Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MainUI.MenuType.EquipSkillStone, true));
        })
        .Registe((E.RequestPartyMember e) => ChangeMember(e.GType, e.Index))
        .Registe((E.SelectSkillStoneUpgrade e) => ShowUpgrade(e.PartyIndex));

    /// <summary>
    /// Reset comes first, so that no turn, barrage or bonus of an earlier game runs on with the
    /// newly read party.
    /// </summary>
    void LoadGameData()
    {
        GameData = new();
        Reset();
        for (var i = 0; i < MaxPartyMember; i++)
        {
            ReadMember(_slots[i], Ud.GetPartyMember(i));
            ReadStone(_slots[i], Ud.GetEquipSkillStone(i));
            // ReadMember and ReadStone both mark the slot as changed. After loading nothing has
            // been swapped, so the first attack may already use the stone.
            _slots[i].HasChanged = false;
        }
        Api.Cash.Update(T.Cash.Type.SkillStorage_Init);
        GameData.SortInventory(true, InventorySortType.SkillType);
    }

    static void ReadMember(Slot slot, GuardianType type)
    {
        // Type 0 is an empty place. The guardian is then null, the pattern below fails, and the
        // slot cannot attack.
        var guardian = type == 0 ? null : Api.Query.Guardian.GetGameData(type);
        slot.CanUse = guardian is { IsOpen: true, Level: > 0 };
        slot.PlainDamage = guardian?.DPS ?? 0;
        slot.HasChanged = true;
    }

    static void ReadStone(Slot slot, int stone)
    {
        // Without a valid id, everything falls back to None and 0, so nothing remains of the stone
        // that was here before.
        var has = Dq.Ask.Equip.IsValidEquipId(stone);
        slot.Type = has ? Api.Id.SkillIdToSkillType(stone) : SkillType.None;
        slot.Rate = has ? Dq.Game.F.GetSkillStoneRate(slot.Type, Api.Id.SkillIdToLevel(stone)) : 0;
        slot.Value = has ? ValueOf(slot.Type, Api.Id.SkillIdToLevel(stone)) : 0;
        slot.HasChanged = true;
    }

    /// The values of 공격A and 일격A are percentages of the damage of all guardians.
    static long ValueOf(SkillType type, int level)
    {
        // Multiplying before dividing keeps the precision of the whole numbers: 150 percent of 333
        // is 49950 / 100 = 499, with the fraction cut off.
        var value = SkillValue[(int)type][level];
        return type is SkillType.공격A or SkillType.일격A ? value * Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용 / 100 : value;
    }

    void HandleCashUpdate(E.UpdateCash e)
    {
        switch (e.Type)
        {
            // The condition covers both types. The start or end of an effect matters here only for
            // DPS, which goes on to the default branch and refreshes all slots.
            case T.Cash.Type.SkillStorage_ActiveSkill or T.Cash.Type.SkillStorage_UnActiveSkill when e.SkillStoneType != SkillType.DPS:
                break;
            // A change without a valid place also ends in the default branch, which does not read
            // the stone again.
            case T.Cash.Type.SkillStorage_ChangeEquipSkill when IsPlace(e.PartyIndex):
                ReadStone(_slots[e.PartyIndex], Ud.GetEquipSkillStone(e.PartyIndex));
                break;
            case T.Cash.Type.SkillStorage_ChangePartyMember when IsPlace(e.PartyIndex):
                ReadMember(_slots[e.PartyIndex], e.GuardianType);
                break;
            default:
                for (var i = 0; i < MaxPartyMember; i++) Refresh(_slots[i], i);
                break;
        }
    }

    static bool IsPlace(int index) => index is >= 0 and < MaxPartyMember;

    /// Updates the damage after any other change. The guardian and the stone are the same as before.
    static void Refresh(Slot slot, int place)
    {
        // An empty place, or a guardian without game data, keeps its values. HasChanged is left
        // alone too, because a mere change in damage must not cost the member the next use of the
        // stone.
        if (Ud.GetPartyMember(place) is not 0 and var type && Api.Query.Guardian.GetGameData(type) is { } guardian)
        {
            slot.PlainDamage = guardian.DPS;
            slot.CanUse = guardian is { IsOpen: true, Level: > 0 };
        }
        // These two depend on the damage of all guardians, so any change to one guardian can make
        // them stale. Other values depend only on type and level, which ReadStone has already
        // handled.
        if (slot.Type is SkillType.공격A or SkillType.일격A)
            slot.Value = ValueOf(slot.Type, Api.Id.SkillIdToLevel(Ud.GetEquipSkillStone(place)));
    }
}
