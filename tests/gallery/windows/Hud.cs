/*
 * Builds scenes of a running fight with the buttons, cut-ins and skills around it. Whatever needs
 * the fight to exist is passed as `then`, and cut-ins are started by posting an event instead of
 * by calling the display.
 */
using T.Master;
using T.SkillStorage;

namespace Gallery;

/// What stands around the fight.
sealed class HudScenes : SceneSet
{
    public HudScenes()
    {
        this["fight"] = new(static () => new Fight()) { Frames = 60 };
        // Taps the same point 28 times.
        this["fight-hit"] = new(static () => new Fight()) { Taps = [.. Enumerable.Repeat((315f, 450f), 28)], Frames = 60 };
        this["ChallengeBtn"] = new(static () => new Fight(stage: 12, area: 14)) { Frames = 60 };
        this["SkillBtnPanel"] = new(static () => new Fight(then: ShowSkills)) { Frames = 60 };
        this["CutIn"] = new(static () => new Fight(then: static () => Post(E.PlayCutIn.GetFromPool(SkillKind.StrikeAttack)))) { Frames = 60 };
        this["SkillStoneCutIn"] = new(static () => new Fight(then: static () => Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.탐욕)))) { Frames = 45 };
    }

    /// One runs, one cools down, one is not learned yet.
    static void ShowSkills()
    {
        // First throws if there is no panel, so this must run only once the fight has made one.
        var panel = Scenes.GetAll<MainUI.SkillBtnPanel>().First();
        panel.ButtonClick();
        // Both skills count from this one moment. With a cool time of 100 seconds, a skill was
        // used 40 seconds ago and has 60 left to cool down.
        var now = Dq.UtcClock.Now;
        foreach (var (kind, active, seconds) in new[] { (SkillKind.CountinuousAttack, true, 75f), (SkillKind.CriticalBuff, false, 0) })
        {
            var skill = Api.Query.Master.GetMasterSkill(kind)!;
            (skill.CanUse, skill.IsActive, skill.MaintainTime, skill.UsedTime) = (false, active, seconds, now.AddSeconds(-skill.CoolTime * .4));
        }
        Api.Cash.Update(T.Cash.Type.Master_ActiveSkill, SkillKind.GuardanPowerUpBuff);
    }

    static void Post(E.Event e) => Api.Events.AddEvent(e);
}
