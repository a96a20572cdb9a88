/*
 * Checks the hero's level-ups, active skills, auto hunt and crew through the master manager. The
 * tests write the starting state straight into the save record, post a request and let frames run,
 * then read the record, the skill or the Hits list of the base class. A skill goes through a
 * cut-in, a duration and a cooldown, and the tests interrupt it at different points. No animation
 * plays here, so the tests send the signal for the end of a cut-in themselves.
 */
using T.Master;
using Xunit;

namespace Checks;

public class HeroChecks : ManagerTest
{
    static T.Ud.Master Hero => UserData.MasterValue;

    /// <summary>
    /// Prices[level] is the cost of reaching that level, so the sum starts at from + 1: going from
    /// 1 to 3 costs Prices[2] + Prices[3]. Equal levels cost 0, and a target below the start
    /// throws.
    /// </summary>
    static int Price(int from, int to) =>
        Enumerable.Range(from + 1, to - from).Sum(level => DataBase.Instance!.MasterValue.Damage.Prices[level]);

    static S.Master Master => S.Master.Instance;

    /// A request for too many levels is limited to the last level. Without enough gold, nothing changes.
    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(1, 10, 11)]
    [InlineData(1997, 50, 2000)]
    [InlineData(2000, 1, 2000)]
    [InlineData(1, 0, 1)]
    [InlineData(1, -5, 1)]
    public void A_level_up_costs_the_price_of_the_gained_levels(int level, int requested, int reached)
    {
        Hero.Level = level;
        StorageRecord.Gold = S.Storage.Instance.GameData!.MaxGold(StorageRecord.GoldStorageLevel);
        var gold = StorageRecord.Gold;
        var price = Price(level, reached);
        // A price above what the storage can hold raises the storage to its last level, so that
        // the hero can own enough gold for the request.
        if (price > gold) StorageRecord.GoldStorageLevel = DataBase.Storage().GoldStorage.Count - 1;
        StorageRecord.Gold = gold = Math.Max(gold, price);
        Post(E.MasterLevelUpRequest.GetFromPool(requested));
        Assert.Equal((reached, gold - price), (Hero.Level, StorageRecord.Gold));
        // With no level gained the price is 0, and the second half would have to start with -1
        // gold.
        if (reached == level) return;
        // The same request with one coin too few must buy nothing at all, even if the gold would
        // cover some of the levels.
        Hero.Level = level;
        StorageRecord.Gold = price - 1;
        Post(E.MasterLevelUpRequest.GetFromPool(requested));
        Assert.Equal((level, price - 1), (Hero.Level, StorageRecord.Gold));
    }

    /// <summary>
    /// The level has to reach 200 in this step: 150 + 50 and 199 + 1 start the tutorial, while 200
    /// + 1 begins at the mark and does not. One earlier rebirth also prevents it.
    /// </summary>
    [Theory]
    [InlineData(150, 50, 0, true), InlineData(199, 1, 0, true), InlineData(200, 1, 0, false), InlineData(199, 1, 1, false)]
    public void The_tutorial_for_rebirths_starts_at_level_200_before_the_first_rebirth(int level, int add, int rebirths, bool isShown)
    {
        var hasStarted = false;
        new T.GameObjectEvents(Master, 0).Registe((E.ShowTutorial _) => hasStarted = true).EndRegiste();
        Hero.Level = level;
        UserData.ServerValue.RebirthCount = rebirths;
        // Exactly the price, so the level-up succeeds and a missing tutorial cannot be due to
        // missing gold.
        StorageRecord.Gold = Price(level, level + add);
        Post(E.MasterLevelUpRequest.GetFromPool(add));
        Assert.Equal((level + add, isShown), (Hero.Level, hasStarted));
    }

    /// <summary>
    /// Sets the level without paying for it, then runs one frame so that the manager can take
    /// notice before the skill is used.
    /// </summary>
    static Gd.Master.Skill Learned(SkillKind kind)
    {
        var skill = Master.GetSkillGd(kind)!;
        skill.Level = 1;
        Headless.Run(1, .02);
        return skill;
    }

    [Fact]
    public void A_strike_takes_effect_after_its_cut_in()
    {
        Hero.Level = 100;
        // The level was written directly, so the cached damage must be updated by hand before the
        // strike uses it.
        Api.Cash.Update(T.Cash.Type.Master_LevelUp);
        var skill = Learned(SkillKind.StrikeAttack);
        Post(E.ActiveSkillRequest.GetFromPool(skill.Kind, true));
        // The skill is active and blocked from the request on, but it deals no damage before the
        // signal.
        Assert.Equal((true, false), (skill.IsActive, skill.CanUse));
        Assert.Empty(Hits);
        Api.Process.SendSignal("CutInEnd");
        Headless.Run(5, .001);
        // The factor is cut to a whole number before it is multiplied, and the damage is the one
        // without criticals.
        Assert.Equal([(E.EnemyDamageKind.MasterStrikeAttack, Api.Cash.Master.총_데미지_크리티컬_미적용 * (long)skill.Db.Values[1])], Hits);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_rebirth_or_logout_cancels_a_skill_during_its_cut_in(bool isRebirth)
    {
        var count = 0;
        // Counts the updates that a skill causes when it takes effect. The count has to stay 0
        // here.
        new T.GameObjectEvents(Master, 0)
            .Registe((E.UpdateCash e) => { if (e.Type == T.Cash.Type.Master_ActiveSkill) count++; })
            .EndRegiste();
        var skill = Learned(SkillKind.CriticalBuff);
        Post(E.ActiveSkillRequest.GetFromPool(skill.Kind, true));
        if (isRebirth) Api.Cash.Update(T.Cash.Type.Map_Rebirth);
        else Api.Events.AddEvent(E.LogoOff.GetFromPool());
        Headless.Run(3, .001);
        // The signal still arrives after the cancellation, and must not bring the skill back.
        Api.Process.SendSignal("CutInEnd");
        Headless.Run(5, .001);
        Assert.Equal((0, false), (count, skill.IsActive));
    }

    /// A reset during the skill takes effect at its end, and is stored until then.
    [Theory]
    [InlineData(false, false), InlineData(true, true)]
    public void A_skill_cools_down_at_its_end_unless_it_was_reset(bool reset, bool usable)
    {
        var skill = Learned(SkillKind.CriticalBuff);
        Post(E.ActiveSkillRequest.GetFromPool(skill.Kind, true));
        if (reset) Post(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.All, SkillKind.None, E.CoolTimeReset.EventType.Request));
        // The stored flag is set only if a reset was requested while the skill was running.
        Assert.Equal(reset, Api.Disk.GetBool($"MasterSkill_{(int)skill.Kind}", false));
        // Stops five frames before the end, and the next run goes five frames past it. A skill of
        // 10 seconds would be checked after 495 and 505 frames.
        Headless.Run((int)(skill.Duration / .02) - 5, .02);
        Assert.True(skill.IsActive);
        Headless.Run(10, .02);
        Assert.Equal((false, usable), (skill.IsActive, skill.CanUse));
    }

    /// Otherwise the next player's skill would not cool down.
    [Fact]
    public void A_logout_clears_cooldown_resets()
    {
        var skill = Learned(SkillKind.CriticalBuff);
        Post(E.ActiveSkillRequest.GetFromPool(skill.Kind, true));
        Post(E.CoolTimeReset.GetFromPool(E.CoolTimeReset.ResetType.All, SkillKind.None, E.CoolTimeReset.EventType.Request));
        Post(E.LogOut.GetFromPool(false));
        // Runs past the end of the skill. It must now be cooling down, although a reset was
        // requested before the logout.
        Headless.Run((int)(skill.Duration / .02) + 10, .02);
        Assert.Equal((false, false), (skill.IsActive, skill.CanUse));
    }

    [Fact]
    public void Auto_hunt_hits_ten_times_a_second_and_pauses_during_animations()
    {
        Post(E.RequestAuto.GetFromPool(true));
        Hits.Clear();
        // 500 frames of .02 seconds are ten seconds, so about 100 hits are due.
        Headless.Run(500, .02);
        Assert.InRange(Hits.Count, 98, 100);
        Assert.All(Hits, hit => Assert.Equal(E.EnemyDamageKind.PushOrAuto, hit.Kind));
        Assert.InRange(Master.AutoTime, 1189.9f, 1190.1f);
        Dq.Timer.SetState(T.Timer.State.PlayingCutInAnim);
        Hits.Clear();
        Headless.Run(500, .02);
        // One hit may still be on its way when the animation starts. AutoTime must stay at the
        // value it had before, which shows that the remaining time is not used up during
        // animations.
        Assert.InRange(Hits.Count, 0, 1);
        Assert.InRange(Master.AutoTime, 1189.9f, 1190.1f);
        Assert.Equal((T.Result.Master.Fail_UsingAutoHunt, (int)Master.AutoTime), (Master.CanUsePushBuff, Api.Disk.GetInt("AutoTime", 0)));
    }

    /// <summary>
    /// The last argument adds or removes. The request for guardian 4 is refused while 3 holds the
    /// place, and 0 means that the place is empty again.
    /// </summary>
    [Fact]
    public void A_guardian_in_the_crew_is_not_replaced_by_another_one()
    {
        Post(E.RequestGuardianCrew.GetFromPool((T.Guardian.GuardianType)3, 1, true));
        Post(E.RequestGuardianCrew.GetFromPool((T.Guardian.GuardianType)4, 1, true));
        Assert.Equal(3, (int)Hero.GetGuardianCrew(1));
        Post(E.RequestGuardianCrew.GetFromPool((T.Guardian.GuardianType)3, 1, false));
        Assert.Equal(0, (int)Hero.GetGuardianCrew(1));
    }
}
