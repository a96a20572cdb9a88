/*
 * Combines a guardian's table row with its saved values, and works out level limits, prices and
 * permissions from them. Guardian fixes Type, Db and Skills at construction, while levels, grades
 * and stones are read from UserData at each access. A gain of levels stops where a skill must be
 * learned: GetAddLevelToLimitSkillLevel shortens the step, IsSkillLevel reports the stop, and
 * Price then asks for the price of the skill instead of levels. CanUpgrade and CanUpgradeSkill
 * test whether that price can be paid, but change nothing.
 */
using T.Guardian;
using T.Unit;

namespace Gd.Guardian;

/// A guardian: its row in the table, its values in the save, and what is calculated from both.
public sealed partial class Guardian : IUnit
{
    /// <summary>
    /// Slots is also the index from which Skill treats a skill as that of the sealed stone, so
    /// LastSlot is the last slot whose level is kept in the save.
    /// </summary>
    const int Slots = C.Guardian.EndHaveSkill, LastSlot = Slots - 1, MaxSkillLevel = C.Guardian.MaxSkillLevel;

    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    public GuardianType Type { get; }
    public T.Db.Guardian.Guardian Db { get; }
    public Skill[] Skills { get; }

    public Guardian(GuardianType type)
    {
        Type = type;
        Db = DataBase.Instance!.GuardiansValue.GuardianInfo[(int)type];
        // The slot is the position in Db.SkillDatas, so Skills[i] and Db.SkillDatas[i] describe
        // the same skill. IsSkillLevel relies on this when it uses a slot found in one to index
        // the other.
        Skills = [.. Db.SkillDatas.Select((skill, slot) => new Skill(type, skill.SkillType, slot))];
    }

    public int Level { get => Ud.GetLevel(Type); set => Ud.SetLevel(Type, value); }
    public Grade Rank { get => Ud.GetRank(Type); set => Ud.SetRank(Type, value); }

    /// The promotion level.
    public Scale Scale { get => Ud.GetScale(Type); set => Ud.SetScale(Type, value); }
    public int MagicStoneId { get => Ud.GetMagicStoneId(Type); set => Ud.SetMagicStoneId(Type, value); }

    public int SealedStoneId
    {
        get => Ud.GetSealedStoneId(Type) is var id && Dq.Ask.Equip.IsValidEquipId(id) ? id : C.Storage.gNotHasEquipment.Id();
        set => Ud.SetSealedStoneId(Type, value);
    }

    public int TranscendenceGrade { get => Ud.GetTranscendenceGrade(Type); set => Ud.SetTranscendenceGrade(Type, value); }
    public bool IsOpen { get => Ud.GetIsOpen(Type); set => Ud.SetIsOpen(Type, value); }
    public int RebirthLevel => Ud.GetRebirthLevel(Type);
    public int RebirthExp => Ud.GetRebirthExp(Type);
    public bool IsRebirthed => Ud.IsRebirthed(Type);
    public bool IsGuardianCrew => Api.Query.Master.IsGuardianCrew(Type);
    public bool IsPartyMember => Api.Query.SkillStorage.IsPartyMember(Type);

    public int UnitId() => Api.Id.ToId(T.Unit.Type.가디언, (int)Type);
    public T.Unit.Type UnitType() => T.Unit.Type.가디언;
    public Race UnitRace() => Db.Race;
    public int UnitIndex() => (int)Type;
    public int BeginCostume() => 0;

    /// Returns the index after the last costume. Every guardian has costumes 0 and 1.
    public int EndCostume()
    {
        // Starting at 1 covers costumes 0 and 1 without a table row. If the highest special
        // costume is 5, the result is 6.
        var last = 1;
        foreach (var costume in DataBase.Instance!.GuardiansValue.SpecialCostume)
            if (costume.UnitType == T.Unit.Type.가디언 && costume.UnitIndex == (int)Type) last = Math.Max(last, costume.CostumeIndex);
        return last + 1;
    }

    public int EquipCostume() => Ud.GetEquipCostume(Type);
    public void SetCostume(int costumeIndex) => Ud.SetEquipCostume(Type, costumeIndex);
    public bool HasCostume(int costumeIndex) => Dq.Ask.Guardian.HasCostume(Ud, Type, costumeIndex);
    public void AddCostume(int costumeIndex) => Dq.Ask.Guardian.AddCostume(Ud, Type, costumeIndex);
    public bool HasUnitElement(T.Unit.Element element) => Db.Element.Contains(element);
    public bool IsSubType(SuperType type) => type is SuperType.Enemy or SuperType.EnemyNormal;

    /// Damage per second.
    public long DPS => Api.Cash.Guardians.CashingGuardians[(int)Type].최종_데미지;

    /// <summary>
    /// A promotion beyond the end of the table uses the last entry: with 6 entries, promotion 8
    /// reads index 5.
    /// </summary>
    public int MaxLevel => C.Guardian.MaxGuardianLevel[Math.Min((int)Scale, C.Guardian.MaxGuardianLevel.Length - 1)];
    public bool IsMaxLevel => Level >= MaxLevel;

    /// Returns the slot of the skill that becomes available at this level, or -1.
    public int GetSkillIndex(int level)
    {
        // The level must match exactly. If two skills share a level, the lower slot wins.
        for (var slot = 0; slot < Db.SkillDatas.Count; slot++)
            if (Db.SkillDatas[slot].LimitLevel == level) return slot;
        return -1;
    }

    /// True if the guardian must learn a skill at this level before it can gain more levels.
    /// The last skill is learned automatically, and the one before it only after a rebirth.
    public bool IsSkillLevel(int level) =>
        GetSkillIndex(level) is >= 0 and < LastSlot and var slot && (slot < LastSlot - 1 || RebirthLevel >= 1) && Skills[slot].Level == 0;

    /// Returns how many of the levels can be gained before the next skill must be learned.
    public int GetAddLevelToLimitSkillLevel(int level, int addLevel)
    {
        // Both bounds are exclusive. From level 95 with 10 more, a skill at 100 gives 5, but a
        // skill at 105 doesn't shorten the step, because the gain ends exactly on it. The first
        // match in table order is returned, so it is the nearest one only if the rows ascend by
        // LimitLevel. Above the last skill's level there is nothing left to stop at.
        if (Db.SkillDatas[LastSlot].LimitLevel >= level)
            foreach (var skill in Db.SkillDatas)
                if (skill.LimitLevel > level && skill.LimitLevel < level + addLevel) return skill.LimitLevel - level;
        return Math.Min(addLevel, MaxLevel - level);
    }

    int Discount
    {
        get
        {
            // The cast drops the fraction of the relic's value before the two discounts are added.
            var ofRelic = (int)Api.Query.Relic.GetRelicValue(T.Relic.RelicType.GuardianPriceDown);
            // A promotion without an entry in the table adds 0 instead of failing.
            var ofPromotion = C.Guardian.PromotionDCValue.ElementAtOrDefault((int)Scale);
            return ofRelic + ofPromotion;
        }
    }

    /// <summary>
    /// The order of the cases matters: level 0 means hiring, whose price depends on the number of
    /// hires and not on addLevel. At a level where a skill is due, the price is that of learning
    /// the skill from level 0.
    /// </summary>
    public long Price(int level, int addLevel)
    {
        if (level == 0) return DataBase.Guardian.HireGuardianPrices(UserData.Guardian.HireCount);
        if (level >= MaxLevel) return 0;
        if (IsSkillLevel(level)) return SkillPrice(GetSkillIndex(level), 0, addLevel);
        long sum = 0;
        var discount = Discount;
        // The price belongs to the level being reached: 3 levels from level 10 add up the prices
        // of 11, 12 and 13. The discount is applied to each of them before adding.
        for (var i = 1; i <= GetAddLevelToLimitSkillLevel(level, addLevel); i++)
            sum += DataBase.Discounted(DataBase.Guardian.GetLevelUpgradePrice(level + i), discount);
        return sum;
    }

    public long SkillPrice(int index, int skillLevel, int addLevel) =>
        DataBase.Guardian.SkillUpgradePrices(index, skillLevel, addLevel, Discount);

    /// <summary>
    /// The maximum is tested first because Price returns 0 there, which would look affordable.
    /// Price shortens the step once more, which changes nothing: 10 levels cut to 5 by a skill at
    /// 100 remain 5 the second time.
    /// </summary>
    public bool CanUpgrade(int addLevel) =>
        !IsMaxLevel && S.Storage.Instance.CanPay(Price(Level, GetAddLevelToLimitSkillLevel(Level, addLevel)));
    public bool CanLearnSKill(int index) => Level >= Db.SkillDatas[index].LimitLevel;
    public bool CanUpgradeSkill(int index, int addLevel)
    {
        if (Level < 1) return false;
        var level = Skills[index].Level;
        // The step is cut to the levels that remain: if the maximum were 10, a request for 5 from
        // level 8 would be priced as 2. Whether the guardian's level suffices is a separate
        // question, answered by CanLearnSKill.
        return S.Storage.Instance.CanPay(SkillPrice(index, level, Math.Min(addLevel, MaxSkillLevel - level)));
    }
}

/// A skill of a guardian. From slot C.Guardian.EndHaveSkill on, it is the skill of the sealed stone that the guardian carries.
public sealed class Skill(GuardianType gType, GuardianSkillType sType, int index)
{
    static T.Ud.Guardians Ud => UserData.GuardiansValue;

    public GuardianType GType { get; set; } = gType;
    public int Index { get; set; } = index;
    /// <summary>
    /// For the stone's skill, the getter ignores the stored type and derives it from the stone
    /// carried now, so it changes when the stone is swapped.
    /// </summary>
    public GuardianSkillType SType { get => IsStoneSkill ? Api.Id.SealedIdToSkillType(Stone) : field; set; } = sType;

    bool IsStoneSkill => Index >= C.Guardian.EndHaveSkill;
    int Stone => Ud.GetSealedStoneId(GType);

    public int Level
    {
        get => IsStoneSkill ? Api.Id.SealedIdToLevel(Stone) : Ud.GetSkillLevel((int)GType, Index);
        set => Ud.SetSkillLevel((int)GType, Index, value);
    }

    public double Value =>
        IsStoneSkill
            ? Dq.Ask.Equip.SealedStoneGetSkillValue(Stone, SType, DataBase.Instance!.GuardiansValue)
            : DataBase.Guardian.SkillValue(SType, Index, Level);
}
