/*
 * Keeps the battle's computed values in one shared instance and refreshes them when a record has
 * changed. The short Update overloads all build a pooled event through Event and pass it to the
 * Update that takes an event. That one refuses unknown types, recomputes where needed and then
 * posts the event. Recompute first takes a fresh snapshot of active skills and buffs, then hands
 * it with the skill stone values to Dq.Updater, which works on the three value objects. Change the
 * record before calling Update, as the inputs are read during the call.
 */
using T.Cash;
using T.Guardian;
using T.Master;
using T.Relic;
using T.SkillStorage;
using Type = T.Cash.Type;

namespace Api;

/// Holds the computed values of the battle, such as damage and the enemy's HP. Code that changes a record calls Update, which recomputes
/// them and posts an UpdateCash event.
public sealed class Cash : S.Manager<Cash>
{
    /// <summary>
    /// These three objects are created once and handed to the updater at each recompute, so a
    /// reference to one stays valid for the life of the manager.
    /// </summary>
    readonly CashingAllGuardian GuardiansValue = new();
    readonly CashMap MapValue = new();
    readonly CashMaster MasterValue = new();
    /// <summary>
    /// Replaced as a whole by SetGameInfo, so a value taken earlier does not follow later changes.
    /// Read it again through GameInfo.
    /// </summary>
    GameInfo GameInfoValue;

    public static CashingAllGuardian Guardians => Instance.GuardiansValue;
    public static CashMap Map => Instance.MapValue;
    public static CashMaster Master => Instance.MasterValue;
    public static GameInfo GameInfo => Instance.GameInfoValue;

    /// <summary>
    /// The None and End markers are outside the ranges and fall to Category.End, which Update
    /// refuses. A new type must be declared between the markers of its group, or its updates will
    /// be dropped.
    /// </summary>
    public static Category TypeToCategory(Type type) => type switch
    {
        > Type.Map_None and < Type.Map_End => Category.Map,
        > Type.Master_None and < Type.Master_End => Category.Master,
        > Type.Guardian_None and < Type.Guardian_End => Category.Guardian,
        > Type.Relic_None and < Type.Relic_End => Category.Relic,
        > Type.SkillStorage_None and < Type.SkillStorage_End => Category.SkillStorage,
        > Type.CostumeState_None and < Type.CostumeState_End => Category.CostumeState,
        _ => Category.End,
    };

    public static void Update(Type type) => Update(Event(type));
    public static void Update(Type type, RelicType relicType) => Update(Event(type, relicType: relicType));
    public static void Update(Type type, GuardianType guardianType) => Update(Event(type, guardianType));
    public static void Update(Type type, GuardianType guardianType, GuardianSkillType skillType) =>
        Update(Event(type, guardianType, skillType));
    /// <summary>
    /// The order of arguments decides what the number means: after the guardian it is a costume
    /// index, before the guardian it is a party index. Swapping them still compiles but fills
    /// another field.
    /// </summary>
    public static void Update(Type type, GuardianType guardianType, int costumeIndex) =>
        Update(Event(type, guardianType, costumeIndex: costumeIndex));
    public static void Update(Type type, SkillKind masterSkillKind) => Update(Event(type, masterSkill: masterSkillKind));
    public static void Update(Type type, BlessingKind blessingKind) => Update(Event(type, blessing: blessingKind));
    public static void Update(Type type, BuffKind buffKind) => Update(Event(type, buff: buffKind));
    public static void Update(Type type, int partyIndex) => Update(Event(type, partyIndex: partyIndex));
    public static void Update(Type type, int partyIndex, GuardianType guardianType) =>
        Update(Event(type, guardianType, partyIndex: partyIndex));
    public static void Update(Type type, int partyIndex, SkillType skillType) =>
        Update(Event(type, partyIndex: partyIndex, stone: skillType));

    /// <summary>
    /// Parameters a caller leaves out take their defaults, so a listener can't tell an omitted
    /// party index from index 0. It has to go by the type to know which fields matter.
    /// </summary>
    static E.UpdateCash Event(
        Type type, GuardianType guardianType = default, GuardianSkillType skillType = default, RelicType relicType = default,
        SkillKind masterSkill = default, BuffKind buff = default, BlessingKind blessing = default,
        SkillType stone = default, int partyIndex = 0, int costumeIndex = 0)
    {
        // The event comes from a pool, so each field below is written even when it is a default;
        // otherwise a value from an earlier use could remain.
        var e = E.UpdateCash.GetFromPool();
        e.Type = type;
        e.Category = TypeToCategory(type);
        e.GuardianType = guardianType;
        e.GuardianSKillType = skillType;
        e.RelicType = relicType;
        e.MasterSkillKind = masterSkill;
        e.BuffKind = buff;
        e.BlessingKind = blessing;
        e.SkillStoneType = stone;
        e.PartyIndex = partyIndex;
        e.CostumeIndex = costumeIndex;
        return e;
    }

    /// <summary>
    /// Each overload ends here. A caller that builds its own event must set Category as well as
    /// Type, since this method does not work it out.
    /// </summary>
    public static void Update(E.UpdateCash e)
    {
        // An unknown type is logged and dropped: no recompute and no event.
        if (e.Category == Category.End)
        {
            Dev.LogErrorFormat("{0}은 알 수 없는 카테고리 이다", e.Type);
            return;
        }
        // Of the skill stones, only TAP and DPS change the computed values.
        if (e is not { Type: Type.SkillStorage_ActiveSkill, SkillStoneType: not (SkillType.TAP or SkillType.DPS) })
            Instance.Recompute(e.Type == Type.Map_UpdateArea);
        // Posted after the recompute, so listeners find the new values. It is also posted when the
        // recompute was skipped, for those who show the stone itself.
        Events.AddEvent(e);
    }

    /// <summary>
    /// The flag is true just for Map_UpdateArea and is passed on to the updater; other changes
    /// recompute within the same area.
    /// </summary>
    void Recompute(bool isNewArea)
    {
        // Must come first, because the snapshot is an argument of the updater below. With an old
        // one, a skill or buff that has just started or ended would be missed.
        SetGameInfo(UserData.ServerValue);
        var stoneTap = Query.SkillStorage.GetSkillValue(SkillType.TAP);
        var stoneDps = Query.SkillStorage.GetSkillValue(SkillType.DPS);
        Dq.Updater.Cash(isNewArea, GameInfoValue, stoneTap, stoneDps, GuardiansValue, MapValue, MasterValue);
    }

    /// <summary>
    /// Renews the snapshot without recomputing damage or HP. Only the buffs come from the record
    /// passed in; the skills are asked from Query.Master.
    /// </summary>
    public void SetGameInfo(T.Ud.Server serverUd)
    {
        // A skill that is not found counts as inactive, since the pattern does not match null.
        static bool IsSkillActive(SkillKind kind) => Query.Master.GetMasterSkill(kind) is { IsActive: true };
        bool HasBuff(BuffKind kind) => Dq.Ask.Buff.IsBuffActive(serverUd, kind);
        // The flags are true for the moment of this call. A buff that runs out afterwards stays
        // set until the next one, so its end needs an Update of its own.
        GameInfoValue = new()
        {
            IsActiveMasterSkill_1 = IsSkillActive(SkillKind.StrikeAttack),
            IsActiveMasterSkill_2 = IsSkillActive(SkillKind.CountinuousAttack),
            IsActiveMasterSkill_3 = IsSkillActive(SkillKind.CriticalBuff),
            IsActiveMasterSkill_4 = IsSkillActive(SkillKind.GuardanPowerUpBuff),
            IsActiveMasterSkill_5 = IsSkillActive(SkillKind.TapDamageUp),
            IsActiveBuff_1 = HasBuff(BuffKind.BossHPDecrease),
            IsActiveBuff_2 = HasBuff(BuffKind.TotalDPSpercentUp),
            IsActiveBuff_3 = HasBuff(BuffKind.TotalDPSplus),
            IsActiveBuff_4 = HasBuff(BuffKind.TAPpercentUp),
            IsActiveBuff_5 = HasBuff(BuffKind.TAPplus),
            IsActiveBuff_7 = HasBuff(BuffKind.NewbiTotalDPSplus),
            IsActiveBuff_8 = HasBuff(BuffKind.NewbiTAPplus),
        };
    }
}
