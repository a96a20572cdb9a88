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
        Cases.AssertAll(
            ("half the way", Ask.Map.RebirthStage(1234, 50), 611),
            ("in the first theme", Ask.Map.RebirthStage(20, 50), 1),
            ("at the very start", Ask.Map.RebirthStage(1, 50), 1),
            ("a boss", Ask.Map.AreaNotBoss(10_000_003), 3),
            ("no boss", Ask.Map.AreaNotBoss(9_999_999), 9_999_999),
            ("a relic saves areas", Ask.Map.StartArea(relics), 3));
    }

    [Fact]
    public void The_reaper_appears_after_several_fast_kills()
    {
        var config = (T.Global.Client)T.DqData.Get(T.IDqData.Kind.Global_Client)!;
        var before = (config.DeathSpawnArea, config.DeathSpawnLimit);
        config.DeathSpawnArea = 2;
        config.DeathSpawnLimit = 3;
        bool Kill(int area, long hp, float extra = 0) => Ask.Map.IsDeathArea(2600, area, 1000, hp, extra);
        Cases.AssertAll(
            ("too near", Kill(5, 1000), false),
            ("the first", Kill(12, 2500), false),
            ("slow", Kill(12, 2600), false),
            ("slow by a blessing", Kill(12, 2500, .5f), false),
            ("the second", Kill(12, 2500), true),
            ("and the next", Kill(12, 1000), true),
            ("counted", Api.Disk.GetInt(C.R.Map.Enemy.DeathWait, 0), 2),
            ("his strength", Ask.Map.DeathHpMulty(12, 1000, 1000), 30L));
        Api.Disk.SetInt(C.R.Map.Enemy.DeathKillCount, 2);
        Assert.Equal(90, Ask.Map.DeathHpMulty(12, 1000, 1000));
        (config.DeathSpawnArea, config.DeathSpawnLimit) = before;
    }
}
