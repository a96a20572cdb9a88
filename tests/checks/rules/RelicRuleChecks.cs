/*
 * Checks the rules for relics, for the points of a rebirth and for mission points. A relic keeps
 * level, lock and enchantment in one number; tests write that number into _relics and then ask the
 * static rules in Ask.Relic. Prices and values come from the tables which the constructor installs
 * before each test, so a test changes DataBase.Instance after that and before it calls a rule.
 */
using T.Guardian;
using T.Relic;
using Xunit;
using Ask = Dq.Ask;
using Kind = P.UpdateRelic.UpdateKind;

namespace Checks;

public class RelicRuleChecks
{
    const int MasterRelic = (int)RelicType.MasterRelic;
    readonly T.Ud.Relics _relics = new();

    public RelicRuleChecks()
    {
        Headless.Begin();
        TestTables.Install();
    }

    [Fact]
    public void The_level_and_flags_of_a_relic_share_a_field()
    {
        // 100,000 marks a locked relic, 10,000 an enchanted one, and the rest is the level:
        // 110,025 is both, at level 25. SetLevel of Ask.Relic changes the level and keeps the
        // marks, whereas the one of _relics writes the whole number.
        _relics.SetLevel(3, 110_025);
        Ask.Relic.SetLevel(_relics, 3, 26);
        Assert.Equal(110_026, _relics.GetLevel(3));
        Ask.Relic.SetLock(_relics, 3, false);
        Assert.Equal(10_026, _relics.GetLevel(3));
        Ask.Relic.SetRebirth(_relics, 3, false);
        // Relic numbers run from 1 to 42. Outside that range the level is -1, which differs from
        // the 0 of a relic that is not owned.
        Assert.Equal((26, -1, -1), (_relics.GetLevel(3), Ask.Relic.GetLevel(_relics, 0), Ask.Relic.GetLevel(_relics, 43)));
    }

    [Fact]
    public void CanUpdateRelic_checks_price_level_and_lock()
    {
        // The defaults cover the prices used here, so a case that leaves them out is decided by
        // level, lock or ownership.
        bool CanUpdate(Kind kind, int index, int rubies = 5000, int venus = 5000) =>
            Ask.Relic.CanUpdateRelic(_relics, kind, index, rubies, venus);
        // Relic 1 stands at 20, its highest level without enchantment. Relic 2 is ordinary, 3 is
        // locked at level 5, and 4 is enchanted and at its limit of 40.
        _relics.Level1 = 20;
        _relics.Level2 = 5;
        _relics.Level3 = 100_005;
        _relics.Level4 = 10_040;
        // The price of summoning grows with the number owned: after four relics the fifth costs 5
        // times 10. An upgrade from level 5 costs the price of level 6, which is 6. The bonus is
        // 10 per owned relic plus 10 for the enchanted one.
        Cases.AssertAll(
            ("summoning costs 50", (CanUpdate(Kind.RandomGet, 0, 0, 49), CanUpdate(Kind.RandomGet, 0, 0, 50)), (false, true)),
            ("returning costs 4 rubies", (CanUpdate(Kind.Return, 2, 3), CanUpdate(Kind.Return, 2, 4)), (false, true)),
            ("locked or enchanted relics cannot be returned", (CanUpdate(Kind.Return, 3), CanUpdate(Kind.Return, 4)), (false, false)),
            ("upgrading costs the next price", (CanUpdate(Kind.Upgrade, 2, 0, 5), CanUpdate(Kind.Upgrade, 2, 0, 6)), (false, true)),
            ("no upgrade at the highest level", (CanUpdate(Kind.Upgrade, 1), CanUpdate(Kind.Upgrade, 4)), (false, false)),
            ("no upgrade of a relic that is not owned", CanUpdate(Kind.Upgrade, 5), false),
            ("locking", (CanUpdate(Kind.Lock, 2), CanUpdate(Kind.Lock, 3)), (true, false)),
            ("unlocking", (CanUpdate(Kind.UnLock, 2), CanUpdate(Kind.UnLock, 3)), (false, true)),
            ("rebirth costs 2,000 rubies", (CanUpdate(Kind.Rebirth, 1, 1999), CanUpdate(Kind.Rebirth, 1, 2000)), (false, true)),
            ("no rebirth below the highest level", CanUpdate(Kind.Rebirth, 2), false),
            ("bonus", Ask.Relic.RelicBonus(_relics, false), 4 * 10 + 10),
            ("no such relic", CanUpdate(Kind.Lock, 43), false));
    }

    [Fact]
    public void The_master_relic_opens_after_40_enchanted_relics_and_gets_its_first_level_after_41()
    {
        // The master relic does not count towards its own opening: even with a level, it stays
        // closed while 39 others are enchanted.
        _relics.SetLevel(MasterRelic, 3);
        for (var i = 1; i < 40; i++) _relics.SetLevel(i, 10_001);
        Assert.False(Ask.Relic.IsOpen(_relics, MasterRelic));
        _relics.SetLevel(42, 10_001);
        Assert.True(Ask.Relic.IsOpen(_relics, MasterRelic));
        Assert.Equal((40, 41), (Ask.Relic.HasCount(_relics, false), Ask.Relic.HasCount(_relics, true)));

        // The first level needs 41 enchanted relics, one more than opening does, and a master
        // relic that is still at level 0.
        _relics.SetLevel(MasterRelic, 0);
        Assert.False(Ask.Relic.ShouldOpenMasterRelic(_relics));
        _relics.SetLevel(40, 10_001);
        Assert.True(Ask.Relic.ShouldOpenMasterRelic(_relics));
        _relics.SetLevel(MasterRelic, 3);
        Assert.False(Ask.Relic.ShouldOpenMasterRelic(_relics));
    }

    [Fact]
    public void Rebirth_points_depend_on_stage_and_levels()
    {
        // Stage 1234 reads entry 123, hero level 250 entry 2 and 12,345 entry 12: 100 + 20 + 30 =
        // 150. The neighbours hold other numbers, so a wrong index shows. A hero of level 2,100 is
        // held to the last entry, 200, and a guardian value of 0 adds nothing instead of 99,
        // giving 300. A stage past the table gives 0 in total, without the hero's share.
        DataBase.Instance!.RebirthValue = new()
        {
            StageVenusPoints = [.. Enumerable.Range(0, 600).Select(s => s == 123 ? 100 : 1)],
            MasterVenusPoints = [.. Enumerable.Range(0, 21).Select(m => 10 * m)],
            GuardianVenusPoints = [.. Enumerable.Range(0, 81).Select(g => g == 12 ? 30 : 99)],
        };
        // The relic adds 15 percent: 150 becomes 172.5 and is cut to 172. Doubling comes after the
        // cut, hence 344 and not 345.
        DataBase.Instance.RelicsValue.RelicInfo[(int)RelicType.VenusUp].Values[1] = 15;
        _relics.SetLevel((int)RelicType.VenusUp, 1);
        int Venus(T.Dq.RebirthType type) => Ask.Relic.VenusPoint(1234, 250, 12_345, _relics, type);
        Cases.AssertAll(
            ("points", Ask.Relic.RebirthPoint(1234, 250, 12_345), 150),
            ("with a relic", Venus(T.Dq.RebirthType.Normal), 172),
            ("with the double points", Venus(T.Dq.RebirthType.Multiple), 344),
            ("beyond the last stage", Ask.Relic.RebirthPoint(6001, 250, 0), 0),
            ("hero above the last level", Ask.Relic.RebirthPoint(1234, 2100, 0), 300));
    }

    [Fact]
    public void Costume_sets_and_trained_guardians_give_mission_points()
    {
        var hero = new T.Ud.Master();
        var guardians = new T.Ud.Guardians();
        var table = DataBase.Instance!.GuardiansValue;
        void Own(SpecialCostumeType type)
        {
            // Wearer and costume number are taken from the table's row for season 5, so the
            // costume added is the one the rule looks for.
            var costume = table.GetSpecialCostume(type, 5)!;
            Ask.Guardian.AddCostume(guardians, (GuardianType)costume.UnitIndex, costume.CostumeIndex);
        }
        (int, bool) Season() => (Ask.MissionPoint.SeasonMissionPoint(hero, guardians, 5, out var all), all);
        // Two costumes of the set give 700 points; the third adds 500 and completes it. Season can
        // return the out value because the parts of a tuple are evaluated in order, the call
        // first.
        Own(SpecialCostumeType.Limit);
        Own(SpecialCostumeType.RaidGrade1);
        Assert.Equal((700, false), Season());
        Own(SpecialCostumeType.RaidGrade2);
        Assert.Equal((1200, true), Season());

        guardians.SetIsOpen(35, true);
        guardians.SetRank(35, Grade.Gold);
        guardians.SetRebirthLevel(35, 600);
        Assert.Equal(400, Ask.MissionPoint.GetGuardianCultivateMissionPoint(guardians, (GuardianType)35));
    }
}
