/*
 * Checks the damage calculation against numbers fixed in advance. Compute builds records for a
 * test account and has Updater.Cash write the results into three objects, which the tests then
 * read. These objects are fields, so a second Compute in the same test overwrites what the first
 * one left, and values still needed must be read or copied before it. Other tests check raids, the
 * random choice of critical hits and that recomputing allocates no memory.
 */
using Dq;
using T.Cash;
using T.Map.Stage;
using Xunit;

namespace Checks;

/// The expected values were computed by a separate script.
public class DamageChecks
{
    readonly CashingAllGuardian _guardians = new();
    readonly CashMap _map = new();
    readonly CashMaster _hero = new();

    public DamageChecks()
    {
        Headless.Begin();
        TestTables.Install();
        T.DqData.Set(T.IDqData.Kind.Global_Client, new T.Global.Client(T.Global.Client.InitType.SetByDefault));
    }

    void Compute(int account, Updater.Battle battle, GameInfo active = default, long tap = 0, long dps = 0)
    {
        var (map, hero, guardians, relics, costumes) = TestTables.CreateRecords(account);
        Updater.Cash(new(map, hero, guardians, relics, costumes), battle, active, tap, dps, _guardians, _map, _hero);
    }

    /// <summary>
    /// Flags that are not named here keep their default, false. The instance is shared by the
    /// tests, so none of them may change it.
    /// </summary>
    static readonly GameInfo AllActive = new()
    {
        IsActiveMasterSkill_1 = true, IsActiveMasterSkill_3 = true, IsActiveMasterSkill_4 = true, IsActiveMasterSkill_5 = true,
        IsActiveBuff_1 = true, IsActiveBuff_2 = true, IsActiveBuff_3 = true, IsActiveBuff_4 = true, IsActiveBuff_5 = true,
        IsActiveBuff_7 = true, IsActiveBuff_8 = true,
    };

    [Theory]
    [InlineData(0, 44_117, 8_204_227)]
    [InlineData(1, 52_104, 8_081_549)]
    [InlineData(3, 47_927, 8_455_452)]
    public void Damage_without_buffs_is_computed_from_the_records(int account, long tap, long all)
    {
        // This path takes no battle and no active skills. For account 1 it has to give the same
        // 52,104 and 8,081,549 that the next test finds as the values before buffs.
        var (map, hero, guardians, relics, costumes) = TestTables.CreateRecords(account);
        Updater.GegDamageAndDps(out var tapDamage, out var totalDps, map, hero, guardians, relics, costumes);
        Assert.Equal((tap, all), (tapDamage, totalDps));
    }

    [Fact]
    public void Skills_buffs_and_stones_increase_the_damage()
    {
        // The value for one attack is a tenth of the damage with skills, 30,399,028 / 10 =
        // 3,039,902.8, so it is compared as a double.
        Compute(1, default, AllActive, 7, 25);
        Cases.AssertAll(
            ("tap", _hero.총_순수_데미지, 52_104L),
            ("tap with buffs and skills", _hero.총_데미지_크리티컬_미적용, 1_647_935L),
            ("critical", _hero.총_데미지_크리티컬_적용, 4_482_383L),
            ("critical chance", _hero.크리티컬_발생_확률, 69.25f),
            ("guardians", _guardians.모든_가디언의_순수_데미지, 8_081_549L),
            ("guardians with buffs", _guardians.모든_가디언의_데미지_버프_스크롤_적용, 19_362_438L),
            ("with skills", _guardians.모든_가디언의_데미지_마스터_버프_적용, 30_399_028L),
            ("one attack of the guardians", _guardians.모든_가디언의_DPS, 3_039_902.8),
            ("lowest level of a mimic's stone", _hero.미믹_아이템_최소_레벨, 148f),
            ("bonus for the gold storage", System.Math.Round(_guardians.골드_보괌함_크기가_퍼센트_증가, 6), 156.2));
        Compute(3, default, AllActive);
        Cases.AssertAll(
            ("critical chance is at most 100", _hero.크리티컬_발생_확률, 100f),
            ("critical", _hero.총_데미지_크리티컬_적용, 5_992_124L),
            ("time limit for a boss", _map.보스_클리어_시간, 32f),
            ("with skills", _guardians.모든_가디언의_데미지_마스터_버프_적용, 33_470_880L));
    }

    [Fact]
    public void Buffs_have_no_effect_in_raids()
    {
        Compute(1, new(SpecialBattle.Raid), AllActive);
        // The tuple copies the numbers. It has to be made before the next Compute, which writes to
        // the same two objects.
        var with = (_hero.총_데미지_버프_스크롤_적용, _guardians.모든_가디언의_데미지_버프_스크롤_적용);
        Compute(1, new(SpecialBattle.Raid));
        Assert.Equal(with, (_hero.총_데미지_버프_스크롤_적용, _guardians.모든_가디언의_데미지_버프_스크롤_적용));
        Assert.Equal((7_000_000L, 60f, false), (_map.적_최대_HP, _map.보스_클리어_시간, _map.사신_적용));
    }

    [Fact]
    public void In_the_servants_raid_only_servants_deal_damage()
    {
        Compute(0, new(SpecialBattle.ServantRaid));
        // Grades 1 to 4 in turn. The attack is ten times the level plus 4 from a blessing (9 x 0.5, rounded down), and then 0, 20, 40 or 60
        // percent more.
        long damage = 0;
        // Servants whose number is divisible by 5 add nothing. The division rounds down for one
        // servant at a time, so it can't be moved behind the sum: servant 3 gives (30 + 4) x 14 /
        // 10 = 47, not 47.6.
        for (var servant = 1; servant <= 30; servant++)
            if (servant % 5 != 0) damage += (10 * servant + 4) * (10 + 2 * (servant % 5 - 1)) / 10;
        Cases.AssertAll(
            ("tap", _hero.총_순수_데미지, damage),
            ("critical", _hero.총_데미지_크리티컬_적용, damage + (long)(damage * .3)),
            ("guardians", _guardians.모든_가디언의_DPS, 0.0),
            ("enemy", _map.적_최대_HP, 80_000L));
    }

    [Theory]
    [InlineData(0, 100, 130)]
    [InlineData(0, 5, 100)]
    public void The_critical_chance_decides_how_many_hits_are_critical(int normal, float chance, int critical)
    {
        var cash = new CashMaster { 총_데미지_크리티컬_미적용 = normal, 총_데미지_크리티컬_적용 = critical, 크리티컬_발생_확률 = chance };
        var hits = 0;
        for (var i = 0; i < 10_000; i++)
        {
            // The returned flag and the damage must agree for a single hit. The rate can only be
            // judged over many.
            var isCritical = Ask.Master.FinalDamage(cash, out var damage);
            Assert.Equal(isCritical ? critical : normal, damage);
            hits += isCritical ? 1 : 0;
        }
        // A hit is critical if a random number from 10 to 1000 is at most ten times the chance.
        Assert.InRange(hits, (int)(10_000 * (chance * 10 - 9) / 991 * .7), 10_000 * (chance * 10 - 9) / 991 * 1.3 + 1);
    }

    /// <summary>
    /// The first call stays outside the measurement, so that costs of a first run, such as static
    /// initialization, don't count. The counter covers only the current thread, so tests on other
    /// threads can't disturb it, and a single allocation in the 100 calls fails the test.
    /// </summary>
    [Fact]
    public void Recomputing_the_damage_allocates_nothing()
    {
        var (map, hero, guardians, relics, costumes) = TestTables.CreateRecords(2);
        var records = new Updater.Records(map, hero, guardians, relics, costumes);
        Updater.Cash(records, default, AllActive, 0, 0, _guardians, _map, _hero);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Updater.Cash(records, default, AllActive, 0, 0, _guardians, _map, _hero);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
