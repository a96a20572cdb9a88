/*
 * Checks guardian damage, upgrades, sorting and memory use through the live guardian manager. Most
 * tests set levels, gold or cached values directly, post one request and read the manager's data
 * or the Hits list that the base class fills. Post runs a few frames itself, while the damage
 * tests call Headless.Run to control the game time exactly.
 */
using T.Guardian;
using Xunit;

namespace Checks;

public class GuardianSystemChecks : ManagerTest
{
    const GuardianType One = (GuardianType)1, Two = (GuardianType)2;

    static Gd.Guardian.Guardian Get(GuardianType type) => S.GameSystem.Guardian.Instance.GetGameData(type)!;

    /// The damage of one hit, the length of a frame, the number of frames after the first hit, and the damage in each event.
    [Theory]
    [InlineData(.99, .05, 100, new long[0])]
    [InlineData(12.5, .1, 5, new long[] { 12, 12, 13, 12, 13, 12 })]
    [InlineData(12.3, .2, 2, new long[] { 12, 24, 25 })]
    [InlineData(3_000_000_000_000.0, .1, 0, new[] { 3_000_000_000_000 })]
    public void Guardians_hit_ten_times_a_second(double hit, double frame, int frames, long[] damages)
    {
        // The value is used as the damage of one hit. Hits that fall into one frame share an
        // event, and the fraction is carried over: with 12.3 and frames of .2 seconds, the first
        // hit gives 12, then 24.6 + .3 gives 24, then 24.6 + .9 gives 25. The extra .0001 keeps
        // rounding from pushing a hit into the next frame.
        Api.Cash.Guardians.모든_가디언의_DPS = hit;
        Headless.Run(1, .0001);
        Headless.Run(frames, frame + .0001);
        Headless.Run(1, .00001);
        Assert.Equal(damages, Hits.Select(h => h.Damage));
    }

    /// <summary>
    /// Opens the guardian by request, then writes the level directly, so that the levels cost no
    /// gold and no due skill stops them.
    /// </summary>
    static void Hire(GuardianType type, int level)
    {
        Post(E.OpenGuardianRequest.GetFromPool(type));
        Get(type).Level = level;
    }

    /// Levels stop where a new skill is due. The next upgrade then buys the skill, and the level stays the same.
    [Fact]
    public void A_due_skill_is_learned_before_further_levels()
    {
        var slot = Get(One).Db.SkillDatas.FindIndex(skill => skill.LimitLevel > 1);
        var limit = Get(One).Db.SkillDatas[slot].LimitLevel;
        Hire(One, limit - 5);
        // Of the 50 requested levels only five fit below the limit, so only those five may be paid
        // for.
        var price = Get(One).Price(limit - 5, 5);
        Post(E.GuardianUpgradeRequest.GetFromPool(One, 50, false, 0));
        Assert.Equal((limit, 1_000_000 - price), (Get(One).Level, StorageRecord.Gold));

        price = Get(One).SkillPrice(slot, 0, 1);
        // One coin short: neither the skill nor a level may be bought instead.
        StorageRecord.Gold = price - 1;
        Post(E.GuardianUpgradeRequest.GetFromPool(One, 10, false, 0));
        Assert.Equal((0, price - 1), (Get(One).Skills[slot].Level, StorageRecord.Gold));
        StorageRecord.Gold = price + 5;
        Post(E.GuardianUpgradeRequest.GetFromPool(One, 10, false, 0));
        Assert.Equal((1, limit, 5L), (Get(One).Skills[slot].Level, Get(One).Level, StorageRecord.Gold));
    }

    /// The gold is enough for only one of the two.
    [Fact]
    public void Upgrading_all_guardians_spends_only_the_available_gold()
    {
        Hire(One, 3);
        Hire(Two, 3);
        var price = Get(One).Price(3, 1);
        // After the first level, price - 1 is left, which must not buy a level for the second
        // guardian.
        StorageRecord.Gold = price * 2 - 1;
        Post(E.AllGuardianLevelUpRequest.GetFromPool(1, E.AllGuardianLevelUpRequest.Type.LevelUp));
        Assert.Equal((4, 3, price - 1), (Get(One).Level, Get(Two).Level, StorageRecord.Gold));
    }

    [Fact]
    public void Hired_guardians_come_first_in_the_list()
    {
        Hire((GuardianType)9, 5);
        Hire((GuardianType)7, 50);
        Assert.Equal([7, 9, 1, 2], S.GameSystem.Guardian.SortList!.Take(4).Select(type => (int)type));
        Assert.Equal(0, (int)S.GameSystem.Guardian.SortList![^1]);
        // Sorting by level puts level 5 before level 50, which reverses the two hired guardians.
        Post(E.SortGuardiansRequest.GetFromPool(GuardianSortType.GuardianLevel, false, SortTargetType.Standard, false));
        Assert.Equal([9, 7], S.GameSystem.Guardian.SortList.Take(2).Select(type => (int)type));
    }

    [Fact]
    public void A_new_servant_moves_up_in_the_list()
    {
        // The grade is written straight into the record, so the cash update below is needed to
        // make the manager sort again.
        UserData.GuardiansValue.SetServantGrade(C.Adventure.MaxServant, Grade.Normal);
        Api.Cash.Update(T.Cash.Type.Guardian_ServantGet);
        Headless.Run(3, .001);
        Assert.Equal(C.Adventure.MaxServant, S.GameSystem.Guardian.ServantSortList![0]);
    }

    [Fact]
    public void The_managers_allocate_no_memory_in_a_battle_frame()
    {
        Api.Cash.Guardians.모든_가디언의_DPS = 1234.5;
        Post(E.RequestAuto.GetFromPool(true));
        // Reserves room in advance, because a growing list would count as memory allocated by the
        // managers. The 500 frames after it let one-time allocations happen before the
        // measurement.
        Hits.Capacity = 100_000;
        Headless.Run(500, .02);
        var before = GC.GetAllocatedBytesForCurrentThread();
        var hits = Hits.Count;
        // Less than a second, because the remaining time is saved once a second.
        Headless.Run(40, .02);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Shows that the measured frames were a real battle: .8 seconds with ten hits a second
        // from the guardians and ten from auto hunt give about 16.
        Assert.InRange(Hits.Count - hits, 14, 18);
    }
}
