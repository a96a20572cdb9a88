/*
 * Compares map rules with known results: the warp value, the stage after a rebirth, area numbers
 * and the appearance of the reaper. The constructor installs the small tables and starts the event
 * bus before each test, because xUnit creates a new instance for each. The reaper test depends on
 * the order of its calls, since they share a stored count of kills.
 */
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public class StageRuleChecks : Files.DataFolderTest
{
    public StageRuleChecks()
    {
        TestTables.Install();
        EventBus.Begin();
    }

    [Theory]
    [InlineData(99, 50, 0)]
    [InlineData(150, 100, 100)]
    [InlineData(2500, 1900, 2000)]
    [InlineData(2500, 2100, 1000)]
    [InlineData(2500, 2400, 500)]
    [InlineData(2500, 2500, 0)]
    public void The_warp_chance_depends_on_the_highest_cleared_stage(int highest, int stage, int expected) =>
        Assert.Equal(expected, Ask.Map.WarpStageValue(new() { HighestClearStage = highest }, stage));

    [Fact]
    public void The_stage_after_a_rebirth_and_the_first_area_are_computed()
    {
        var relics = new T.Ud.Relics();
        relics.SetLevel((int)T.Relic.RelicType.DecreaseStage, 5);
        // The stage after a rebirth is the first of a block of ten: half of 1234 is 617, which
        // lies in 611 to 620, and half of 20 is 10, which lies in 1 to 10. A boss's area is the
        // normal area plus 10,000,000.
        Cases.AssertAll(
            ("half of stage 1234", Ask.Map.RebirthStage(1234, 50), 611),
            ("half of stage 20", Ask.Map.RebirthStage(20, 50), 1),
            ("half of stage 1", Ask.Map.RebirthStage(1, 50), 1),
            ("area of a boss", Ask.Map.AreaNotBoss(10_000_003), 3),
            ("highest area without a boss", Ask.Map.AreaNotBoss(9_999_999), 9_999_999),
            ("first area with a relic", Ask.Map.StartArea(relics), 3));
    }

    [Fact]
    public void The_reaper_appears_after_several_fast_kills()
    {
        var config = (T.Global.Client)T.DqData.Get(T.IDqData.Kind.Global_Client)!;
        var before = (config.DeathSpawnArea, config.DeathSpawnLimit);
        config.DeathSpawnArea = 2;
        config.DeathSpawnLimit = 3;
        bool Kill(int area, long hp, float extra = 0) => Ask.Map.IsDeathArea(2600, area, 1000, hp, extra);
        // The cases run from top to bottom. Here 2500 HP is a fast kill and 2600 is not, and an
        // extra of .5 makes 2500 too slow as well. Slow kills do not reset the count, so the
        // second fast one reaches DeathSpawnArea, 2.
        Cases.AssertAll(
            ("area below 10", Kill(5, 1000), false),
            ("first fast kill", Kill(12, 2500), false),
            ("slow kill", Kill(12, 2600), false),
            ("time limit lowered by a blessing", Kill(12, 2500, .5f), false),
            ("second fast kill", Kill(12, 2500), true),
            ("third fast kill", Kill(12, 1000), true),
            ("stored number of kills", Api.Disk.GetInt(C.R.Map.Enemy.DeathWait, 0), 2),
            ("factor for the reaper's HP", Ask.Map.DeathHpMulty(12, 1000, 1000), 30L));
        // A count of 2 triples the factor, from 30 to 90.
        Api.Disk.SetInt(C.R.Map.Enemy.DeathKillCount, 2);
        Assert.Equal(90, Ask.Map.DeathHpMulty(12, 1000, 1000));
        (config.DeathSpawnArea, config.DeathSpawnLimit) = before;
    }
}
