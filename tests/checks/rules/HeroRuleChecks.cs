/*
 * Checks the rules for the hero: stories, costumes, buffs, blessings, skill durations and the
 * wand. Several of these pack two numbers into one decimal field, so the tests set or read the raw
 * field to see that changing one part leaves the other alone. The clock is a static source that
 * the constructor stops at a fixed time and Dispose sets running again, which makes the remaining
 * times of buffs exact.
 */
using Dq;
using T.Master;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public sealed class HeroRuleChecks : IDisposable
{
    readonly T.Ud.Master _hero = new();

    public HeroRuleChecks()
    {
        Headless.Begin();
        TestTables.Install();
        UtcClock.Source = static () => Headless.Start;
    }

    /// <summary>
    /// xUnit calls this after a test. Without it, the static clock would stand still for tests that
    /// run later in the same process.
    /// </summary>
    public void Dispose() => UtcClock.Source = static () => DateTime.UtcNow;

    [Fact]
    public void Stories_and_costumes_share_fields_with_other_values()
    {
        // Returns the raw field, where side stories count in thousands and main stories in the
        // last three digits: 12,005 means 12 side and 5 main stories. A count of 1000 would run
        // into the thousands, so it is ignored. The calls below are evaluated in order and build
        // on each other's result.
        int Read(T.Story.Type type, int count)
        {
            Ask.Master.SetReadStory(_hero, type, count);
            return _hero.MainStoryRead;
        }
        _hero.MainStoryRead = 1005;
        Ask.Master.SetRewardStory(_hero, 3, true);
        // Costume 12 is later found as costume 2, while costume 1 stays missing.
        Ask.Master.AddCostume(_hero, 12);
        Cases.AssertAll(
            ("fifth story is read", Ask.Master.GetIsReadStory(_hero, T.Story.Type.Main, 4), true),
            ("sixth story is read", Ask.Master.GetIsReadStory(_hero, T.Story.Type.Main, 5), false),
            ("side stories read", Read(T.Story.Type.Sub, 12), 12_005),
            ("main stories read", Read(T.Story.Type.Main, 7), 12_007),
            ("more than 999 stories", Read(T.Story.Type.Main, 1000), 12_007),
            ("rewards", (Ask.Master.IsRewardStory(_hero, 3), Ask.Master.IsRewardStory(_hero, 4)), (true, false)),
            ("costumes", (Ask.Master.HasCostume(_hero, 2), Ask.Master.HasCostume(_hero, 1)), (true, false)));
    }

    [Fact]
    public void Buffs_end_and_blessings_have_a_last_level()
    {
        var server = new T.Ud.Server();
        // A finish time in the past leaves 0 seconds, while -1 means that there is no time to
        // show. Fractions are dropped, so 90.5 seconds count as 90.
        Ask.Buff.SetFinishTime(server, BuffKind.TAPplus, Headless.Start.AddSeconds(-10));
        Ask.Buff.SetFinishTime(server, BuffKind.GoldDropUp, Headless.Start.AddSeconds(90.5));
        // Newcomers' buffs depend on their flag and not on a finish time. This one has a time but
        // no flag and stays inactive, and the next has a flag but no time and is active.
        Ask.Buff.SetFinishTime(server, BuffKind.NewbiTAPplus, Headless.Start.AddDays(1));
        Ask.User.SetActiveNewbiBuff(server, BuffKind.NewbiTotalDPSplus, true);
        (bool, int) Buff(BuffKind kind) => (Ask.Buff.IsBuffActive(server, kind), Ask.Buff.GetLeftActiveTime(server, kind));

        // A first value other than 0 shows that level 0 gives 0 and doesn't read the first entry.
        DataBase.Master.Blessing.Get(BlessingKind.TapPercentUp)!.Values[0] = 7;
        // The price of the next level is its number: 1 from level 0 and 30 from level 29. Level 30
        // is the last, so nothing is left to buy and the price is 0.
        Ask.Blessing.SetLevel(_hero, BlessingKind.WarpRateUp, 29);
        Ask.Blessing.SetLevel(_hero, BlessingKind.MimicGoldUp, 30);
        var relics = new T.Ud.Relics();
        // At level 3 this relic adds 7 seconds to TapDamageUp alone. The other two skills asked
        // for keep their 30 seconds.
        relics.SetLevel((int)T.Relic.RelicType.Skill5TimeUp, 3);
        int Duration(SkillKind kind) =>
            Ask.Master.GetSkillDuration(kind, _hero, DataBase.Instance!.MasterValue.Skills, relics, DataBase.Instance.RelicsValue);
        Cases.AssertAll(
            ("never bought", Buff(BuffKind.TAPpercentUp), (false, -1)),
            ("expired", Buff(BuffKind.TAPplus), (false, 0)),
            ("active", Buff(BuffKind.GoldDropUp), (true, 90)),
            ("newcomers' buff", Buff(BuffKind.NewbiTotalDPSplus), (true, -1)),
            ("newcomers' buff with a finish time", Buff(BuffKind.NewbiTAPplus), (false, -1)),
            ("the last stage for newcomers", (C.Buff.NewbiTotalDPSplus(500), C.Buff.NewbiTotalDPSplus(501)), (255_000, 0)),
            ("blessing of level 0", Ask.Blessing.GetValue(_hero, BlessingKind.TapPercentUp), 0.0),
            ("price of the first level", Ask.Blessing.UpgradePrice(_hero, BlessingKind.TapPercentUp), 1),
            ("price of the last level", Ask.Blessing.UpgradePrice(_hero, BlessingKind.WarpRateUp), 30),
            ("price after the last level", Ask.Blessing.UpgradePrice(_hero, BlessingKind.MimicGoldUp), 0),
            ("duration with a relic", Duration(SkillKind.TapDamageUp), 30 + 7),
            ("duration without a relic", Duration(SkillKind.GuardanPowerUpBuff), 30),
            ("duration of the first skill", Duration(SkillKind.StrikeAttack), 30));
    }

    [Fact]
    public void The_wand_is_learned_step_by_step()
    {
        // The rubies are split so that 400 are paid ones. Step 3 costs 900, and 500 + 400 suffice
        // while 499 + 400 don't, so both kinds must be added up.
        bool CanLearn(int step, int level, int rubies)
        {
            _hero.MagicStickLevel = level;
            return Ask.MagicStick.CanLearnMagicStickStep(_hero, new() { Ruby = rubies - 400, PayedRuby = 400 }, step);
        }
        // Starts from a raw value and returns the raw value after the change. The field holds the
        // selected step times 10,000 plus the level: 70,035 is step 7 at level 35. Values out of
        // range are moved to the nearest limit, 0 to 150 for levels and 0 to 15 for steps.
        int Set(int value, Action change)
        {
            _hero.MagicStickLevel = value;
            change();
            return _hero.MagicStickLevel;
        }
        // The 20,000 selects step 2, which must not affect the price. It rises by 100 after ten
        // levels: level 9 costs 100, level 10 costs 200 and level 149 costs 1500. At 150 there is
        // nothing to buy.
        int Price(int level)
        {
            _hero.MagicStickLevel = 20_000 + level;
            return Ask.MagicStick.GetLevelUpPrice(_hero);
        }
        // Step 3 is left out. Only steps without a gap before them count, so step 4 adds nothing
        // and step 5 can't be learned.
        foreach (var step in (ReadOnlySpan<int>)[1, 2, 4]) Ask.MagicStick.SetMagicStickStep(_hero, step, true);
        Cases.AssertAll(
            ("learned steps before the gap", Ask.MagicStick.GetMagicStickStep(_hero), 2),
            ("value of the steps before the gap", Ask.MagicStick.GetTotalValue(_hero, MagicStickKind.TapDamageUp), 5),
            ("level too low", CanLearn(3, 29, 900), false),
            ("sufficient level", CanLearn(3, 30, 900), true),
            ("too few rubies", CanLearn(3, 30, 899), false),
            ("learned step", CanLearn(2, 150, 9000), false),
            ("step after a gap", CanLearn(5, 150, 9000), false),
            ("step 0", CanLearn(0, 150, 9000), false),
            ("level above the maximum", Set(70_035, () => Ask.MagicStick.SetMagicStickLevel(_hero, 200)), 70_150),
            ("level below 0", Set(70_035, () => Ask.MagicStick.SetMagicStickLevel(_hero, -5)), 70_000),
            ("selected step", Set(35, () => Ask.MagicStick.SetMagicStickSelect(_hero, 7)), 70_035),
            ("selected step above the maximum", Set(35, () => Ask.MagicStick.SetMagicStickSelect(_hero, 20)), 150_035),
            ("selected step below 0", Set(70_035, () => Ask.MagicStick.SetMagicStickSelect(_hero, -1)), 35),
            ("prices", (Price(9), Price(10), Price(149), Price(150)), (100, 200, 1500, 0)));
        // Replaces the steps set above by writing bits 1 to 15 directly, with bit 0 clear. Kind 5
        // is expected to have no value even then.
        _hero.MagicStickSkill = 0xFFFE;
        Assert.Equal(
            [200, 75, 375, 900, 0], from kind in Enumerable.Range(1, 5) select Ask.MagicStick.GetTotalValue(_hero, (MagicStickKind)kind));
    }
}
