/*
 * Checks how often stones drop, and of which grade and level, by rolling thousands of times. The
 * rolls draw from the static Dq.RandomNumbers.Source, which the constructor replaces by a
 * generator with a fixed seed and Dispose puts back after each test. Drop collects the stones, and
 * the tests compare their number, shares or levels with the expected ones.
 */
using T.Storage;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public sealed class StoneDropChecks : IDisposable
{
    /// <summary>
    /// The initializer runs before the constructor's body, so it still gets the source that was set
    /// before this test.
    /// </summary>
    readonly Random _before = Dq.RandomNumbers.Source;

    public StoneDropChecks() => Dq.RandomNumbers.Source = new(1);
    public void Dispose() => Dq.RandomNumbers.Source = _before;

    static (Equip Grade, int Level)[] Drop(int times, Func<int> drop)
    {
        List<(Equip, int)> stones = [];
        for (var i = 0; i < times; i++)
        {
            var id = drop();
            // -1 means that nothing dropped. Skipping it makes the length of the result the number
            // of drops.
            if (id == -1) continue;
            Api.Id.FromId(id, out Equip grade, out var level, out _, out _);
            stones.Add((grade, level));
        }
        return [.. stones];
    }

    static double Percent((Equip Grade, int)[] stones, Equip grade) => 100.0 * stones.Count(s => s.Grade == grade) / stones.Length;

    [Fact]
    public void The_boss_of_stage_10_always_drops_the_first_stone()
    {
        for (var stage = 1; stage < 10; stage++) Assert.Equal(-1, Ask.Equip.RollBossStone(stage, stage - 1, 1));
        Assert.Equal(100, Drop(100, () => Ask.Equip.RollBossStone(10, 9, 1)).Length);
        // With 300 as the second argument only about a third of the rolls drop a stone, 3000 of
        // 9000.
        Assert.InRange(Drop(9000, () => Ask.Equip.RollBossStone(5, 300, 1)).Length, 2800, 3200);
    }

    [Fact]
    public void Better_stones_are_rare_and_legendary_ones_drop_from_stage_200_on()
    {
        var early = Drop(20_000, () => Ask.Equip.RollMimicStone(199, 1, 0));
        var late = Drop(20_000, () => Ask.Equip.RollMimicStone(200, 1, 0));
        var mimic = Drop(20_000, () => Ask.Equip.RollMimicStone(200, 1, 15));
        Assert.Equal(0, Percent(early, Equip.전설마석));
        // The range allows about four standard deviations to each side: for 15 percent of 20,000
        // drops one is about .25.
        Assert.InRange(Percent(early, Equip.고급마석), 14, 16);
        Assert.InRange(Percent(late, Equip.전설마석), 1.6, 2.4);
        Assert.InRange(Percent(late, Equip.고급마석), 12, 14);
        // The last argument takes 15 percent from the normal stones: about 85 percent are normal
        // without it, and 70 with it.
        Assert.InRange(Percent(mimic, Equip.일반마석), 69, 71);
    }

    /// <summary>
    /// The lowest level is three quarters of the stage, 150 for stage 200, unless minLevel is
    /// higher. A minLevel above the stage raises the upper end too, so 300 leaves only level 300.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 1)]
    [InlineData(200, 1, 150, 200)]
    [InlineData(200, 180, 180, 200)]
    [InlineData(200, 300, 300, 300)]
    public void Levels_of_stones_follow_the_stage(int stage, int minLevel, int from, int to)
    {
        var levels = Drop(3000, () => Ask.Equip.RollMimicStone(stage, minLevel, 0)).Select(s => s.Level).ToArray();
        Assert.Equal((from, to), (levels.Min(), levels.Max()));
    }

    [Fact]
    public void Levels_of_stones_do_not_exceed_the_limit_of_their_kind()
    {
        // Sorting by grade puts the maxima in the order of the three constants. A grade that did
        // not drop would shorten the list and fail the check.
        var byGrade = Drop(5000, () => Ask.Equip.RollMimicStone(6000, 6000, 0)).GroupBy(s => s.Grade).OrderBy(g => g.Key);
        var highest = byGrade.Select(g => g.Max(s => s.Level));
        Assert.Equal([C.Item.MaxNormalLevel, C.Item.MaxRareLevel, C.Item.MaxLegendLevel], highest);
    }
}
