/*
 * Checks the static queries that other code uses to read the state of the game, the mapping of
 * enemies to units, and the recalculation in Api.Cash. The constructor installs the test tables
 * and initializes the units for each test. Most tests then call a query directly. The last one
 * creates a Cash object and runs frames, because its events are delivered by the loop and not by
 * the call that posts them.
 */
using Api;
using T.Guardian;
using T.Map.Enemy;
using T.SkillStorage;
using Xunit;
using Type = T.Unit.Type;

namespace Checks;

public class QueryChecks : SaveTest
{
    /// <summary>
    /// The tables are installed before the units are initialized. Keep this order when adding
    /// setup.
    /// </summary>
    public QueryChecks()
    {
        TestTables.Install();
        Unit.StaticInit();
    }

    /// <summary>
    /// No game object has been created here, so each query must answer without an instance. Most
    /// answers are zero, false, null or a failure code, but stage, area and the cool-down value
    /// start at 1.
    /// </summary>
    [Fact]
    public void Queries_return_neutral_values_before_the_start() => Cases.AssertAll(
        ("stage", Query.Stage.CurrentStage, 1),
        ("area", Query.Stage.CurrentArea, 1),
        ("boss", Query.Stage.IsBossRegion, false),
        ("other contents", Query.Stage.CanOtherContents, true),
        ("damage", Query.CanEnemyDamege, false),
        ("level", Query.Master.MasterLevel, 0),
        ("rebirth", Query.Master.CanRebirth(), false),
        ("auto hunt", Query.Master.CanUseAutoHunt, T.Result.Master.Fail_NotInitInstance),
        ("awakening", Query.Guardian.CanUseRandomAwakenGurdian, T.Result.Gurdian.Fail_NotInitInstance),
        ("guardian", Query.Guardian.GetGameData(GuardianType.Aru), null),
        ("cool-down", Query.SkillStorage.GetSkillCoolTimeValue(0), 1f),
        ("luck", Query.SkillStorage.GetSkillValue(SkillType.행운), 0L),
        ("relic", Query.Relic.GetRelicValue(T.Relic.RelicType.VenusUp), 0.0),
        ("reward", Query.Achievement.CanReward(T.Achievement.MissionType.탭_공격_횟수), false),
        ("storage", Query.Storage.GetGameData(), null));

    /// <summary>
    /// The digits after the leading 3 are the unit type, followed by the index. Type 05 accepts the
    /// indexes 1 to 40, so 0 and 41 mark both ends of the range.
    /// </summary>
    [Theory]
    [InlineData(30_100_001, true)]
    [InlineData(30_500_040, true)]
    [InlineData(30_500_041, false)]
    [InlineData(30_500_000, false)]
    [InlineData(31_300_001, false)]
    [InlineData(0, false)]
    [InlineData(39_900_001, false)]
    public void Only_the_hero_and_existing_guardians_have_valid_unit_ids(int id, bool valid) => Assert.Equal(valid, Unit.IsValidId(id));

    [Fact]
    public void The_hero_and_the_guardians_are_one_list()
    {
        // One hero and 40 guardians make 41.
        Assert.Equal(41, Unit.End(Type.마스터, Type.가디언));
        Assert.Null(Unit.GetById(Id.ToId(Type.미믹, 1)));
        // GetById accepts more than IsValidId, which rejects units of type 13.
        Assert.Equal(3, Unit.GetById(31_300_003)!.UnitIndex());
    }

    [Theory]
    [InlineData(EnemyType.Monster, 7, Type.몬스터, 7, 0)]
    [InlineData(EnemyType.MBossHigh, 7, Type.중간_보스_하이, 7, 0)]
    [InlineData(EnemyType.AGBoss, 7, Type.가디언, 7, 1)]
    [InlineData(EnemyType.Death, 1, Type.사신, 1, 0)]
    public void Enemies_map_to_the_units_whose_pictures_they_use(EnemyType type, int index, Type unit, int unitIndex, int costume) =>
        Assert.Equal(new Unit.Info(unit, unitIndex, costume), Unit.EnemyDbToUnitInfo(new() { eType = type, Index = index }));

    /// In the first seasons, the champion has a second costume from the second entry on. As a past season, the raid always shows it.
    [Theory]
    [InlineData(3, SpecialCostumeType.RaidGrade2), InlineData(12, SpecialCostumeType.RaidGrade1)]
    public void A_champion_of_a_past_season_wears_the_costume_of_its_raid(int season, SpecialCostumeType type)
    {
        // The enemy below carries no season, so the costume can only follow from this value.
        G.ReprintDungeon.Season = season;
        var costume = DataBase.Instance!.GuardiansValue.GetSpecialCostume(type, season)!;
        Assert.Equal(
            new Unit.Info(Type.가디언, costume.UnitIndex, costume.CostumeIndex),
            Unit.EnemyDbToUnitInfo(new() { eType = EnemyType.SeasonChampion }));
    }

    [Fact]
    public void Cash_updates_its_values_at_once_and_posts_an_event_for_the_next_frame()
    {
        var cash = Headless.Make(new Api.Cash());
        var posted = new List<T.Cash.Type>();
        new T.GameObjectEvents(cash, 0).Registe((E.UpdateCash e) => posted.Add(e.Type)).EndRegiste();
        UserData.MasterValue.Level = 10;
        // The first update calculates the damage for level 10, which serves as the base for the
        // comparisons below.
        Api.Cash.Update(T.Cash.Type.Master_LevelUp);
        var before = Api.Cash.Master.총_순수_데미지;
        UserData.MasterValue.Level = 20;
        // The new level isn't visible yet: an update for this skill leaves the total damage alone,
        // while the one for TAP recalculates it with level 20.
        Api.Cash.Update(T.Cash.Type.SkillStorage_ActiveSkill, 0, SkillType.공격A);
        Assert.Equal(before, Api.Cash.Master.총_순수_데미지);
        Api.Cash.Update(T.Cash.Type.SkillStorage_ActiveSkill, 0, SkillType.TAP);
        Assert.True(Api.Cash.Master.총_순수_데미지 > before);
        Api.Cash.Update(T.Cash.Type.Map_End);
        Headless.Run(2);
        // Events arrive in the order of the updates. Map_End is missing because it posts none.
        Assert.Equal([T.Cash.Type.Master_LevelUp, T.Cash.Type.SkillStorage_ActiveSkill, T.Cash.Type.SkillStorage_ActiveSkill], posted);
    }
}
