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

    public void Dispose() => UtcClock.Source = static () => DateTime.UtcNow;

    [Fact]
    public void Stories_and_costumes_share_fields_with_other_values()
    {
        int Read(T.Story.Type type, int count)
        {
            Ask.Master.SetReadStory(_hero, type, count);
            return _hero.MainStoryRead;
        }
        _hero.MainStoryRead = 1005;
        Ask.Master.SetRewardStory(_hero, 3, true);
        Ask.Master.AddCostume(_hero, 12);
        Cases.AssertAll(
            ("the fifth", Ask.Master.GetIsReadStory(_hero, T.Story.Type.Main, 4), true),
            ("the sixth", Ask.Master.GetIsReadStory(_hero, T.Story.Type.Main, 5), false),
            ("side stories", Read(T.Story.Type.Sub, 12), 12_005),
            ("the main story", Read(T.Story.Type.Main, 7), 12_007),
            ("too many", Read(T.Story.Type.Main, 1000), 12_007),
            ("rewards", (Ask.Master.IsRewardStory(_hero, 3), Ask.Master.IsRewardStory(_hero, 4)), (true, false)),
            ("costumes", (Ask.Master.HasCostume(_hero, 2), Ask.Master.HasCostume(_hero, 1)), (true, false)));
    }

    [Fact]
    public void Buffs_end_and_blessings_have_a_last_level()
    {
        var server = new T.Ud.Server();
        Ask.Buff.SetFinishTime(server, BuffKind.TAPplus, Headless.Start.AddSeconds(-10));
        Ask.Buff.SetFinishTime(server, BuffKind.GoldDropUp, Headless.Start.AddSeconds(90.5));
        Ask.Buff.SetFinishTime(server, BuffKind.NewbiTAPplus, Headless.Start.AddDays(1));
        Ask.User.SetActiveNewbiBuff(server, BuffKind.NewbiTotalDPSplus, true);
        (bool, int) Buff(BuffKind kind) => (Ask.Buff.IsBuffActive(server, kind), Ask.Buff.GetLeftActiveTime(server, kind));

        DataBase.Master.Blessing.Get(BlessingKind.TapPercentUp)!.Values[0] = 7;
        Ask.Blessing.SetLevel(_hero, BlessingKind.WarpRateUp, 29);
        Ask.Blessing.SetLevel(_hero, BlessingKind.MimicGoldUp, 30);
        var relics = new T.Ud.Relics();
        relics.SetLevel((int)T.Relic.RelicType.Skill5TimeUp, 3);
        int Duration(SkillKind kind) =>
            Ask.Master.GetSkillDuration(kind, _hero, DataBase.Instance!.MasterValue.Skills, relics, DataBase.Instance.RelicsValue);
        Cases.AssertAll(
            ("never bought", Buff(BuffKind.TAPpercentUp), (false, -1)),
            ("over", Buff(BuffKind.TAPplus), (false, 0)),
            ("running", Buff(BuffKind.GoldDropUp), (true, 90)),
            ("a newcomer's", Buff(BuffKind.NewbiTotalDPSplus), (true, -1)),
            ("has no end", Buff(BuffKind.NewbiTAPplus), (false, -1)),
            ("the last stage for newcomers", (C.Buff.NewbiTotalDPSplus(500), C.Buff.NewbiTotalDPSplus(501)), (255_000, 0)),
            ("no blessing", Ask.Blessing.GetValue(_hero, BlessingKind.TapPercentUp), 0.0),
            ("the first level", Ask.Blessing.UpgradePrice(_hero, BlessingKind.TapPercentUp), 1),
            ("the last level", Ask.Blessing.UpgradePrice(_hero, BlessingKind.WarpRateUp), 30),
            ("beyond it", Ask.Blessing.UpgradePrice(_hero, BlessingKind.MimicGoldUp), 0),
            ("a skill with a relic", Duration(SkillKind.TapDamageUp), 30 + 7),
            ("without", Duration(SkillKind.GuardanPowerUpBuff), 30),
            ("the first skill", Duration(SkillKind.StrikeAttack), 30));
    }

    [Fact]
    public void The_wand_is_learned_step_by_step()
    {
        bool CanLearn(int step, int level, int rubies)
        {
            _hero.MagicStickLevel = level;
            return Ask.MagicStick.CanLearnMagicStickStep(_hero, new() { Ruby = rubies - 400, PayedRuby = 400 }, step);
        }
        int Set(int value, Action change)
        {
            _hero.MagicStickLevel = value;
            change();
            return _hero.MagicStickLevel;
        }
        int Price(int level)
        {
            _hero.MagicStickLevel = 20_000 + level;
            return Ask.MagicStick.GetLevelUpPrice(_hero);
        }
        foreach (var step in (ReadOnlySpan<int>)[1, 2, 4]) Ask.MagicStick.SetMagicStickStep(_hero, step, true);
        Cases.AssertAll(
            ("without a gap", Ask.MagicStick.GetMagicStickStep(_hero), 2),
            ("only those count", Ask.MagicStick.GetTotalValue(_hero, MagicStickKind.TapDamageUp), 5),
            ("young", CanLearn(3, 29, 900), false),
            ("old enough", CanLearn(3, 30, 900), true),
            ("poor", CanLearn(3, 30, 899), false),
            ("known", CanLearn(2, 150, 9000), false),
            ("not the next", CanLearn(5, 150, 9000), false),
            ("no step", CanLearn(0, 150, 9000), false),
            ("level, most", Set(70_035, () => Ask.MagicStick.SetMagicStickLevel(_hero, 200)), 70_150),
            ("level, least", Set(70_035, () => Ask.MagicStick.SetMagicStickLevel(_hero, -5)), 70_000),
            ("chosen", Set(35, () => Ask.MagicStick.SetMagicStickSelect(_hero, 7)), 70_035),
            ("chosen, most", Set(35, () => Ask.MagicStick.SetMagicStickSelect(_hero, 20)), 150_035),
            ("chosen, least", Set(70_035, () => Ask.MagicStick.SetMagicStickSelect(_hero, -1)), 35),
            ("prices", (Price(9), Price(10), Price(149), Price(150)), (100, 200, 1500, 0)));
        _hero.MagicStickSkill = 0xFFFE;
        Assert.Equal(
            [200, 75, 375, 900, 0], from kind in Enumerable.Range(1, 5) select Ask.MagicStick.GetTotalValue(_hero, (MagicStickKind)kind));
    }
}
