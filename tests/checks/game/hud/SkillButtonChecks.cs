/*
 * Presses skill buttons and checks the requests, popups, times and signs that follow. The
 * constructor shows the panel, gives two skills a level, collects the buttons and writes the
 * events it hears into a shared list, which the checks compare as text. Presses go through one
 * helper, which also runs the frames that deliver the events.
 */
using MainUI;
using T.Master;
using Xunit;

namespace Checks;

public sealed class SkillButtonChecks : BattleTest
{
    readonly List<string> _events = [];
    /// <summary>
    /// In the order of the scene. Press takes the button at kind minus 1, so this order must match
    /// the values of SkillKind.
    /// </summary>
    readonly SkillBtn[] _buttons;

    static readonly SkillKind[] Kinds = [SkillKind.CountinuousAttack, SkillKind.CriticalBuff];

    public SkillButtonChecks()
    {
        Headless.Show(new SkillBtnPanel().Object.Element!);
        Settle();
        Api.Cash.Update(T.Cash.Type.Master_Init);
        foreach (var kind in Kinds) Skill(kind).Level = 1;
        Settle(.2);
        _buttons = [.. Scenes.GetAll<SkillBtn>()];
        TestEvents.Listen()
            .Registe((E.ActiveSkillRequest e) => { if (e.Active) _events.Add($"{e.Kind}"); })
            .Registe((E.ConfirmPopupRequest e) => _events.Add($"{e.Type} {UI.G.FocusSkillKind}"))
            .EndRegiste();
    }

    static Gd.Master.Skill Skill(SkillKind kind) => S.Master.Instance.GetSkillGd(kind)!;

    void Press(SkillKind kind)
    {
        _buttons[(int)kind - 1].ButtonClick();
        Headless.Run(2, .001);
    }

    /// For two seconds, or until the skill has started, a second press of the same button is ignored. Other buttons still work.
    [Theory]
    [InlineData(1.5, false, false), InlineData(2.1, false, true), InlineData(.1, true, true)]
    public void A_quick_second_press_of_a_skill_is_ignored(double seconds, bool hasStarted, bool isAccepted)
    {
        Press(Kinds[0]);
        if (hasStarted) Api.Cash.Update(T.Cash.Type.Master_ActiveSkill, Kinds[0]);
        // 1.5 seconds become 75 frames of .02, so the second press falls inside the two seconds;
        // 2.1 seconds become 105 frames and lie beyond them.
        Headless.Run((int)(seconds * 50), .02);
        Press(Kinds[0]);
        string[] expected = isAccepted ? ["CountinuousAttack", "ResetCoolTimeMasterSkill CountinuousAttack"] : ["CountinuousAttack"];
        Assert.Equal(expected, _events);
        Press(Kinds[1]);
        Assert.Equal([.. expected, "CriticalBuff"], _events);
    }

    [Fact]
    public void Skills_cannot_be_used_during_an_animation()
    {
        Dq.Timer.SetState(T.Timer.State.PlayingWarningAnim);
        Press(Kinds[0]);
        // The state is put back before the assertion, so that a failure does not leave the timer
        // in the animation.
        Dq.Timer.SetState(T.Timer.State.Default);
        Assert.Empty(_events);
    }

    [Theory]
    [InlineData(75.4f, 0, "01:15"), InlineData(59.9f, 0, "00:59"), InlineData(0, 119, "01:58")]
    public void A_skill_button_shows_the_remaining_time_or_cooldown(float activeSeconds, int coolSeconds, string time)
    {
        // The cooldown ends at UsedTime plus CoolTime, hence coolSeconds from now. Fractions are
        // cut: 75.4 seconds show 01:15, and 119 seconds show 01:58 after the frame that follows.
        var skill = Skill(Kinds[0]);
        (skill.CanUse, skill.IsActive, skill.MaintainTime, skill.UsedTime) =
            (false, activeSeconds > 0, activeSeconds, Dq.UtcClock.Now.AddSeconds(coolSeconds - skill.CoolTime));
        Headless.Run(1, .001);
        Assert.Equal(time, string.Concat(_buttons[(int)Kinds[0] - 1].Object.GetAll<Label>().Select(static l => l.Text.ToString())));
    }

    /// After a lost connection, the auto hunt is still active.
    [Fact]
    public void The_sign_for_auto_hunt_is_still_shown_after_a_new_login()
    {
        var signs = new TAPSkillState();
        Headless.Show(signs.Object.Element!);
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Settle(.1);
        Api.Events.AddEvent(E.RequestAuto.GetFromPool(true));
        Settle(.1);
        // Counted before the logout too, so a sign that did not appear at all fails as well.
        var seen = Shown();
        Api.Events.AddEvent(E.LogoOff.GetFromPool());
        Settle(.1);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Settle(.1);
        Assert.Equal((1, 1), (seen, Shown()));

        int Shown() => signs.Object.GetAll<Image>(includeHidden: false).Length;
    }
}
