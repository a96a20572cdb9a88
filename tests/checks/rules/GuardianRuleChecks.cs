/*
 * Checks the rules for what guardians own and wear: costumes, raid costumes, stones and servants.
 * The tests change a small piece of user data and ask the query classes in Ask what follows from
 * it, with the guardian table that the constructor takes from the installed test tables. Many
 * tests ask the same question before and after a change, so the order of their steps matters.
 */
using T.Guardian;
using T.SkillStorage;
using T.Storage;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public class GuardianRuleChecks
{
    readonly T.Ud.Guardians _guardians = new();
    readonly T.Db.Guardian.Guardians _table;

    /// <summary>
    /// The table can be read only after Install, because it is taken from the database instance
    /// that the test tables fill.
    /// </summary>
    public GuardianRuleChecks()
    {
        Headless.Begin();
        TestTables.Install();
        _table = DataBase.Instance!.GuardiansValue;
    }

    /// Liliel's costume 2 is a limited one, Orfeo's is sold for coins, and Alley's costume 3 is for special guardians. No guardian has a
    /// costume 9.
    [Theory]
    [InlineData(GuardianType.Liliel, 1, 7, 0, 100, false)]
    [InlineData(GuardianType.Liliel, 2, 4, 4, 240, true)]
    [InlineData(GuardianType.Orfeo, 2, 0, 0, 50, true)]
    [InlineData(GuardianType.Alley, 3, 3, 3, 460, true)]
    [InlineData(GuardianType.Alley, 3, 10, 10, 600, false)]
    [InlineData(GuardianType.Alley, 9, 3, 0, 0, false)]
    [InlineData(GuardianType.Alley, 0, 3, 0, 0, false)]
    public void The_attack_of_a_costume_depends_on_its_kind_and_level(GuardianType guardian, int costume, int stored, int level, int attack,
        bool canUpgrade)
    {
        // The stored level counts only for costumes that can be upgraded: Liliel's costume 1 stays
        // at level 0 although 7 is stored. Alley's costume 3 fits 400 plus 20 for a level, which
        // gives 460 at level 3 and 600 at level 10, where upgrading ends.
        var costumes = new T.Ud.CostumeState();
        costumes.SetCostumeInfo(guardian, costume, stored);
        (int, int, bool) Now() =>
            (Ask.CostumeState.GetCostumeLevel(guardian, costume, _guardians, costumes, _table),
                Ask.CostumeState.GetCostumeValue(guardian, costume, _guardians, costumes, _table),
                Ask.CostumeState.CanUpgradeCostume(guardian, costume, _guardians, costumes, _table));
        // A level is already stored, but without the costume it gives neither attack nor an
        // upgrade.
        Assert.Equal((0, 0, false), Now());
        // The costume is added with 10 more than its number and then asked for by the plain
        // number, so both have to mean the same costume.
        Ask.Guardian.AddCostume(_guardians, guardian, costume + 10);
        Assert.Equal((level, attack, canUpgrade), Now());
    }

    [Fact]
    public void The_costume_of_a_season_without_one_counts_as_owned()
    {
        bool Has(int season) => Ask.Guardian.IsHaveRaidCostume(_guardians, _table, season, SpecialCostumeType.RaidGrade1);
        var costumes = new T.Ud.CostumeState();
        // Only background 0 is set, yet the test expects both 0 and 1 to count as owned, and 2
        // not.
        Ask.CostumeState.SetHaveCostumeBg(GuardianType.Aru, 0, costumes, true);
        bool HasBackground(int costume) => Ask.CostumeState.HaveCostumeBg(GuardianType.Aru, costume, costumes);
        Cases.AssertAll(
            ("seasons without a costume", (Has(0), Has(61)), (true, true)),
            ("season 1", Has(1), false),
            ("backgrounds", (HasBackground(0), HasBackground(1), HasBackground(2)), (true, true, false)));
        // Cecily's costume 2 is the one for season 1. It is added after the checks above, which
        // need season 1 to be still without its costume.
        Ask.Guardian.AddCostume(_guardians, GuardianType.Cecily, 2);
        Assert.True(Has(1));
    }

    /// In the test tables, the highest value of skill 7 is 9.5 + 101 x 1, and guardian 3 has skill 6.
    [Fact]
    public void Values_of_stones_are_read_from_their_ids()
    {
        static int Sealed(GuardianSkillType type, int level) => Api.Id.ToId(type, level, true);
        static int Skill(SkillType type, int level) => Api.Id.ToId(type, level, true);
        // A sealed stone gives a share of the highest value, 110.5, by its level out of 10: level
        // 4 gives 110.5 x 4 / 10 = 44.2. Rounding removes the error of the floating-point
        // calculation, so that exact comparison works.
        double Value(int id, GuardianSkillType type) => Math.Round(Ask.Equip.SealedStoneGetSkillValue(id, type, _table), 6);
        // The stone has level 500 but the player is at stage 320, so the level is lowered to 320
        // and the type is kept.
        var weak = Ask.Equip.ChangedMagicStone(Api.Id.ToId(Equip.전설마석, 500, true, 3), new T.Ud.Map { CurrentStage = 320 });
        var party = new T.Ud.SkillStorage();
        party.SetInventory(0, Skill(SkillType.난격, 1));
        // An id of 0 marks the place as empty, so the search for a free place must stop at 1,
        // right after the filled place 0.
        party.SetInventory(1, 0);
        // Unknown input gives a neutral result, not an exception: 0 for a missing level, type or
        // stone. An index of 0 is therefore ambiguous, as it stands for the first sealed stone and
        // for an unknown one. The value 17,280,000,000 doesn't fit into an int, so it has to be
        // computed as a long.
        Cases.AssertAll(
            ("stone above the current stage", (weak.EquipType, weak.Level), (Equip.전설마석, 320)),
            ("empty slots", (Ask.Equip.IsValidEquipId(0), Ask.Equip.IsValidEquipId(10_000_000)), (false, false)),
            ("sealed stone", Value(Sealed(GuardianSkillType.소울_스톤, 4), GuardianSkillType.소울_스톤), 44.2),
            ("sealed stone of the highest level", Value(Sealed(GuardianSkillType.소울_스톤, 10), GuardianSkillType.소울_스톤), 110.5),
            ("sealed stone with another skill", Value(Sealed(GuardianSkillType.소울_스톤, 4), GuardianSkillType.마력_변환), 0.0),
            ("index of the first sealed stone", Ask.Equip.SealedStoneTypeIndex(Sealed(GuardianSkillType.피렐_마법봉, 1)), 0),
            ("index of the last sealed stone", Ask.Equip.SealedStoneTypeIndex(Sealed(GuardianSkillType.아이템_감정, 1)), 8),
            ("index of an unknown sealed stone", Ask.Equip.SealedStoneTypeIndex(Sealed(GuardianSkillType.링크, 1)), 0),
            ("guardian with the same skill",
                Ask.Guardian.CanEquipSealedStone(_table, GuardianType.Lucifer, Sealed(GuardianSkillType.가디언_코인, 1)), false),
            ("guardian without the skill",
                Ask.Guardian.CanEquipSealedStone(_table, GuardianType.Lucifer, Sealed(GuardianSkillType.소울_스톤, 1)), true),
            ("value above 32 bits", Ask.Equip.SkillStoneValue(Skill(SkillType.공격B, 10)), 17_280_000_000),
            ("chance of a skill stone", Ask.Equip.SkillStoneRate(Skill(SkillType.공격B, 7)), 61f),
            ("group of a skill stone", Ask.Equip.SkillStoneTypeIndex(Skill(SkillType.TAP, 3)), 3),
            ("no such level", (Ask.Equip.SkillStoneValue(SkillType.TAP, 11), Ask.Equip.SkillStoneRate(SkillType.End, 1)), (0L, 0f)),
            ("no stone", Ask.Equip.SkillStoneValue(10_000_000), 0L),
            ("first free place", Ask.SkillStorage.CurrentEmptyIndex(party), 1));
    }

    [Fact]
    public void Servants_can_be_upgraded_only_if_all_are_owned()
    {
        var hero = new T.Ud.Master();
        var server = new T.Ud.Server { AwakenGage = 25_000 };
        bool CanUpgrade() => Ask.Servant.CanUpgradeAnyServant(server, _guardians);
        // Damage reads the blessing from the hero, so the level set below changes later calls
        // only. With it, level 100 gives 1000 + 9 = 1009, and silver adds 20 percent of that,
        // 201.8, rounded down to 201.
        long Damage(int level, Grade grade) => Ask.Servant.Damage(_table, hero, level, grade);
        Cases.AssertAll(("normal", Damage(100, Grade.Normal), 1000L), ("platinum", Damage(100, Grade.Platinum), 1600L));
        Ask.Blessing.SetLevel(hero, T.Master.BlessingKind.ServantATKUp, 2);
        Cases.AssertAll(
            ("silver with a blessing", Damage(100, Grade.Silver), 1009L + 201),
            ("level above the table", Damage(151, Grade.Platinum), 0L));

        // Servant 30 is left out. One missing servant is enough to prevent upgrades, even with a
        // sufficient gauge.
        for (var servant = 1; servant < 30; servant++) _guardians.SetServantGrade(servant, Grade.Gold);
        Assert.False(CanUpgrade());
        _guardians.SetServantGrade(30, Grade.Silver);
        Assert.True(CanUpgrade());
        // At 24,999 the upgrade is refused, so 25,000 is the exact limit. The gauge is restored
        // afterwards, so that the last refusal can come only from the grades.
        server.AwakenGage--;
        Assert.False(CanUpgrade());
        server.AwakenGage++;
        _guardians.SetServantGrade(30, Grade.Gold);
        Cases.AssertAll(
            ("all are gold", CanUpgrade(), false),
            ("gold servants can awaken", Ask.Servant.CanAwakenServant(_guardians, 30), false),
            ("gold servants can transcend", Ask.Servant.CanTranscendenceServant(_guardians, 30), true),
            ("number of gold servants", Ask.Servant.HaveEqualGradeCount(_guardians, Grade.Gold), 30));
    }
}
