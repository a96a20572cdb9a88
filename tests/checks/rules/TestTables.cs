/*
 * Fills the game's database with small artificial tables, and creates player records to go with
 * them. Install initializes DataBase and then replaces its tables. Only the equipment comes from
 * the game's own Api.MakeDb. CreateRecords fills records by formulas with different remainders, so
 * that neighbouring entries differ and a mixed-up index shows in a result. Both use the same
 * ranges: guardians 1 to 40 and relics 1 to 42, with place 0 left for no entry. A changed formula
 * changes the values that tests expect.
 */
using T.Db.Guardian;
using T.Db.Master;
using T.Guardian;
using T.Master;
using T.Unit;

namespace Checks;

/// Small tables with simple formulas, so that expected values can be computed without the game.
static class TestTables
{
    /// <summary>
    /// The levels 0 to 100 of a guardian's skill.
    /// </summary>
    const int Levels = 101;

    internal static void Install()
    {
        // Init must come first, because the tables are set on the instance that is read
        // afterwards.
        DataBase.Init();
        var data = DataBase.Instance!;
        data.EquipmentsValue = Api.MakeDb.Equipment();
        data.CommonValue = new() { RaidBossHP = 7_000_000, RaidLimitTime = 60, ServantRaidBossHP = 80_000, ServantRaidLimitTime = 90 };
        data.GuardiansValue = new()
        {
            GuardianInfo = [.. List(41, Guardian)],
            SkillDatas = [.. List(25, t => new GuardianSkillDatas
            {
                Type = (GuardianSkillType)t,
                StartValues = [.. List(7, slot => t + slot * .5)], IncreaseValues = [.. List(Levels, _ => (t % 4 + 1) * .25)],
            })],
            SkillUpPrices = [.. List(7, _ => List(Levels, l => 100 * l).ToArray())],
            HireGuardianPrices = [.. List(42, n => n * 1000L)], LevelUpgradePrices = [.. List(2001, l => l * 10L)],
            MaxRebirthExp = [.. List(2001, _ => 50)],
            ServantATK = [.. List(151, l => 10 * l)], servantExp = [.. List(151, _ => 100)],
        };
        // Values grow linearly, so they can be computed by hand: damage level 7 gives 70 for a
        // price of 350, and skill 2 at level 3 gives 9. Blessings begin with kind 1 at place 0,
        // unlike the other lists, so kind 3 is at place 2 and gives 6 at level 4.
        data.MasterValue = new()
        {
            Damage = new() { Values = List(2001, l => 10L * l), Prices = List(2001, l => 50 * l) },
            Skills = new()
            {
                SkillList = List(6, k => new Skill { sType = (SkillKind)k, Duration = 30, Values = List(26, l => k * l * 1.5f) }),
            },
            Blessings = new()
            {
                Prices = List(31, l => l),
                BlessingList = List(15, k => new Blessing { bType = (BlessingKind)(k + 1), Values = List(31, l => (k + 1) * l * .5) }),
            },
        };
        // The factor repeats after seven relics: relic 5 at level 4 gives 4 * 6 * .5 = 12, and
        // relic 7 starts again with .5 per level.
        data.RelicsValue = new()
        {
            Prices = List(43, n => 10 * n), Rubys = List(43, n => n),
            RelicInfo = List(43, r => new T.Db.Relic.Relic
            {
                Type = (T.Relic.RelicType)r, NonRebirthMaxLevel = 20,
                Prices = List(41, l => l), Values = List(41, l => l * (r % 7 + 1) * .5),
            }),
        };
        data.MapValue = new()
        {
            Stages = new() { StageList = List(6001, s => new T.Db.Map.Stage { RegionList = List(11, region => Region(s, region)) }) },
            MimicAppearprobabilityList = [[1]],
        };
    }

    /// <summary>
    /// Calls item with 0 to count - 1. As place 0 is included, a table up to level 2000 needs a
    /// count of 2001.
    /// </summary>
    static List<TItem> List<TItem>(int count, Func<int, TItem> item) => [.. Enumerable.Range(0, count).Select(item)];

    /// <summary>
    /// The last region, 10, has ten times the HP of the others: in stage 12 these are 120,000 and
    /// 12,000.
    /// </summary>
    static T.Db.Map.Region Region(int stage, int region) => new() { MaxEnemyHp = stage * (region == 10 ? 10_000L : 1000) };

    /// The last place is for the guardian's own skill.
    static Guardian Guardian(int g) => new()
    {
        Type = (GuardianType)g, Race = (Race)((g + 8) % 9 + 1), TargetType = (GuardianType)(g % 40 + 1),
        SkillDatas = List(7, slot => new SkillData
        {
            SkillType = (GuardianSkillType)(slot == 6 ? GetOwnSkill(g) : (g * 5 + slot * 7) % 24 + 1),
        }),
    };

    /// <summary>
    /// The guardians listed here get a skill of their own, and all others share skill 13.
    /// </summary>
    static int GetOwnSkill(int guardian) => guardian switch { 31 => 15, 33 => 17, 36 => 20, 37 => 21, 38 => 22, 40 => 24, _ => 13 };

    /// Returns records whose values are computed from k.
    internal static (T.Ud.Map Map, T.Ud.Master Hero, T.Ud.Guardians Guardians, T.Ud.Relics Relics, T.Ud.CostumeState Costumes)
        CreateRecords(int k)
    {
        // With k = 1 the stage is 135, the level 107 and the magic stick's level 21. The
        // multiplication in the shift comes first, so MagicStickSkill is 8 - 2 = 6, and 62 for k =
        // 2.
        var map = new T.Ud.Map { CurrentStage = 120 * k + 15 };
        var hero = new T.Ud.Master { Level = 100 * k + 7, MagicStickLevel = 20 * k + 1, MagicStickSkill = (1 << k * 3) - 2 };
        for (var i = 1; i <= 5; i++) hero.SetSkillLevel(i, i + k);
        for (var i = 1; i <= 15; i++) hero.SetBlessingLevel(i, (i + k) % 4);
        var guardians = new T.Ud.Guardians();
        GuardianSkillType[] stones = C.Storage.SealedStoneType;
        for (var g = 1; g <= 40; g++)
        {
            // Every fourth guardian stays closed, with k = 1 these are 3, 7, 11 and so on. Closed
            // ones get levels and stones all the same.
            guardians.SetIsOpen(g, (g + k) % 4 != 0);
            guardians.SetLevel(g, (g * 7 + k * 13) % 50);
            guardians.SetRebirthLevel(g, g * 3 % 20);
            guardians.SetRank(g, (Grade)(1 + (g + k) % 4));
            guardians.SetScale(g, (Scale)((g + k) % 3));
            // Multiples of 5 have no magic stone and odd guardians no sealed stone, so all four
            // combinations occur. The index g % 9 takes each value from 0 to 8, so SealedStoneType
            // needs at least nine entries.
            if (g % 5 != 0) guardians.SetMagicStoneId(g, Api.Id.ToId((T.Storage.Equip)(g % 3 + 1), g * 10 + k, false, g % 3));
            if (g % 2 == 0) guardians.SetSealedStoneId((GuardianType)g, Api.Id.ToId(stones[g % 9], g % 11, false));
            for (var slot = 0; slot < 7; slot++) guardians.SetSkillLevel(g, slot, (g + slot + k) % 5);
            guardians.SetHaveCostume_1(g, g % 2 == 0 ? 111 : 1011);
            // Only the guardians up to 30 get servant values. The grade is 0 for multiples of 5.
            if (g <= 30) guardians.SetServantGrade(g, (Grade)(g % 5));
            if (g <= 30) guardians.SetServantLevel(g, g);
        }
        var costumes = new T.Ud.CostumeState();
        for (var g = 1; g <= 40; g++) costumes.SetCostumeInfo((GuardianType)g, 2, g % 4);
        var relics = new T.Ud.Relics();
        // Every sixth relic gets 10,000 added to its small level: with k = 1, relic 6 has 10,002
        // and relic 7 has 3.
        for (var r = 1; r <= 42; r++) relics.SetLevel(r, (r + k) % 5 + (r % 6 == 0 ? 10_000 : 0));
        return (map, hero, guardians, relics, costumes);
    }
}
