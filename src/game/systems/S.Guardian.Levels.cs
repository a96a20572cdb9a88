/*
 * Spends gold on skills and levels, for one guardian or for all at once. Upgrade chooses between
 * raising a skill, learning the due skill and gaining levels; each path tests its limits, then
 * pays, then changes the level, so a refused payment changes nothing. UpgradeAll instead raises
 * levels while it adds up the prices, and pays the sum at the end. AddLevels takes no gold, which
 * lets loading use it too.
 */
using T.Guardian;
using T.Storage;

namespace S.GameSystem;

// Levels and skills that are bought with gold.
public sealed partial class Guardian
{
    /// Upgrades a skill or the level. If a new skill is due at the current level, the guardian learns it instead of gaining levels.
    void Upgrade(E.GuardianUpgradeRequest e)
    {
        if (e.Type == 0 || GetGameData(e.Type) is not { } guardian) return;
        var dueSlot = GetDueSkillSlot(guardian);
        var (done, slot) = e.SkillUpgrade ? (UpgradeSkill(guardian, e.Index, e.AddLevel), e.Index)
            : dueSlot >= 0 ? (Learn(guardian, dueSlot), dueSlot)
            : (LevelUp(guardian, e.AddLevel), -1);
        if (!done) Api.Cash.Update(T.Cash.Type.Guardian_StatusUpdate, e.Type);
        else if (slot >= 0) Api.Cash.Update(T.Cash.Type.Guardian_SkillUp, e.Type, guardian.Skills[slot].SType);
        else Api.Cash.Update(guardian.Level > 1 ? T.Cash.Type.Guardian_LevelUp : T.Cash.Type.Guardian_Hire, e.Type);
    }

    static int GetDueSkillSlot(Gd.Guardian.Guardian guardian) =>
        guardian.Level > 0 && guardian.IsSkillLevel(guardian.Level) ? guardian.GetSkillIndex(guardian.Level) : -1;

    static bool UpgradeSkill(Gd.Guardian.Guardian guardian, int slot, int addLevel)
    {
        if (slot < 0 || slot >= guardian.Skills.Length || !guardian.CanUpgradeSkill(slot, addLevel)) return false;
        var skill = guardian.Skills[slot];
        // Limits the purchase to the levels that are left: two levels below the maximum, a request
        // for 5 that passed CanUpgradeSkill buys 2. At the maximum this gives 0, which the next
        // test refuses before any gold is taken.
        addLevel = Math.Min(addLevel, C.Guardian.MaxSkillLevel - skill.Level);
        if (addLevel < 1 || !Storage.Instance.Pay(guardian.SkillPrice(slot, skill.Level, addLevel), ChangeGoldKind.UpgradeGuardianSKill))
            return false;
        skill.Level += addLevel;
        return true;
    }

    static bool Learn(Gd.Guardian.Guardian guardian, int slot)
    {
        if (!guardian.CanUpgrade(1) || !Storage.Instance.Pay(guardian.Price(guardian.Level, 1), ChangeGoldKind.UpgradeGuardian))
            return false;
        guardian.Skills[slot].Level++;
        return true;
    }

    static bool LevelUp(Gd.Guardian.Guardian guardian, int addLevel)
    {
        if (addLevel < 1
            || !guardian.CanUpgrade(addLevel)
            || !Storage.Instance.Pay(guardian.Price(guardian.Level, addLevel), ChangeGoldKind.UpgradeGuardian))
            return false;
        AddLevels(guardian, addLevel);
        return true;
    }

    /// Raises the level without taking gold.
    static void AddLevels(Gd.Guardian.Guardian guardian, int addLevel)
    {
        // From level 0 the result is level 1 with the first skill, whatever addLevel is.
        if (guardian.Level == 0)
        {
            guardian.Level = guardian.Skills[0].Level = 1;
            return;
        }
        guardian.Level += guardian.GetAddLevelToLimitSkillLevel(guardian.Level, addLevel);
        // Gives level 1 to skills whose LimitLevel has been passed. The comparison is strict: with
        // a LimitLevel of 100, the skill stays unlearned at level 100, where Learn can still sell
        // it, and is given at 101.
        for (var slot = 0; slot < C.Guardian.EndHaveSkill; slot++)
            if (guardian.Db.SkillDatas[slot].LimitLevel < guardian.Level && guardian.Skills[slot].Level < 1)
                guardian.Skills[slot].Level = 1;
        MaximiseLastSkill(guardian);
    }

    static void MaximiseLastSkill(Gd.Guardian.Guardian guardian)
    {
        if (guardian.Level >= C.Guardian.MaxGuardianLevel[0] && guardian.Rank == Grade.Platinum)
            guardian.Skills[^1].Level = C.Guardian.MaxSkillLevel;
    }

    /// Gives one level to each guardian, or the due skill to each guardian that has one. Guardians whose price exceeds the remaining gold
    /// are skipped.
    void UpgradeAll(E.AllGuardianLevelUpRequest.Type type)
    {
        var isSkillUpgrade = type == E.AllGuardianLevelUpRequest.Type.SkillUp;
        var sum = 0L;
        for (var i = 1; i < GameDatas.Count; i++)
        {
            var guardian = GameDatas[i];
            var slot = GetDueSkillSlot(guardian);
            // The last test compares isSkillUpgrade with "slot >= 0". A skill run takes just the
            // guardians with a due skill, a level run just those without one. Guardians at level 0
            // are left out, so this does not hire.
            if (!guardian.IsOpen || guardian.Level < 1 || guardian.IsMaxLevel || isSkillUpgrade != slot >= 0) continue;
            var price = guardian.Price(guardian.Level, 1);
            // Gold is not taken until the loop ends, so the sum so far must be part of the test.
            // With 100 gold and prices of 60, 50 and 30, the first and third are bought for 90.
            if (!Storage.Instance.CanPay(sum + price)) continue;
            sum += price;
            if (isSkillUpgrade) guardian.Skills[slot].Level++;
            else AddLevels(guardian, 1);
        }
        if (sum == 0) return;
        Storage.Instance.Pay(sum, ChangeGoldKind.UpgradeGuardian);
        Api.Cash.Update(isSkillUpgrade ? T.Cash.Type.Guardian_AllSkillUp : T.Cash.Type.Guardian_AllLevelUp);
    }
}
