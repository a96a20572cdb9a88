/*
 * Builds scenes of the battle with its list, hits, timer, warnings, cut-ins and skill buttons.
 * Show makes nearly all of them: it chooses the account, the area and perhaps a stage, and hands
 * Fight an action to run in the battle. Most of these actions post an event from a pool, so the
 * display reacts as it does in the game. The number of frames then decides which moment of the
 * reaction is seen.
 */
using T.Map.Enemy;
using T.Master;
using T.SkillStorage;

namespace Gallery;

/// The display around the battle.
sealed class HudScenes : SceneSet
{
    public HudScenes()
    {
        this["fight"] = Show(static () => { }, area: 3);
        this["fight-list"] = Show(OpenList, area: 14, frames: 90, stage: 460);
        // Made without Show, because AddAllGuardians takes the place of the action that sets the
        // stage. The stage is therefore the one of the account.
        this["fight-crowd"] = new(Account.AfterSomeWeeks, static () => new Fight(3, OpenList, AddAllGuardians)) { Frames = 90 };
        this["fight-hit"] = Show(static () => Strike(false), Account.FirstDay, frames: 55);
        this["fight-critical"] = Show(static () => Strike(true), Account.FirstDay, frames: 60);
        this["fight-defeated"] = Show(Defeat, Account.FirstDay, frames: 60);
        this["Timer"] = Show(ChallengeBoss, area: 14, frames: 240, stage: 460);
        // The same challenge as above, but 988 frames later, when the timer has nearly run out.
        this["Timer-last-seconds"] = Show(ChallengeBoss, area: 14, frames: 1228, stage: 460);
        this["Warning"] = Show(static () => Post(E.PlayWarning.GetFromPool(Boss(EnemyType.MBoss), false)), frames: 70);
        this["Warning-guardian"] = Show(static () => Post(E.PlayWarning.GetFromPool(Boss(EnemyType.GBoss), false)), frames: 135);
        this["ImageTexts"] = Show(static () => Post(E.PlayResult.GetFromPool(E.PlayResult.Type.Clear, 0)), frames: 72);
        this["ImageTexts-late"] = Show(static () => Post(E.PlayResult.GetFromPool(E.PlayResult.Type.TimeOut, 0)), frames: 80);
        this["MonsterScript"] = Show(static () => Post(E.MonsterScript.GetFromPool(false, 4, true)), frames: 60);
        this["ChallengeBtn"] = Show(static () => { }, area: 14);
        this["SkillBtnPanel"] = Show(ShowSkills, frames: 72);
        this["CutIn"] = Show(static () => Post(E.PlayCutIn.GetFromPool(SkillKind.StrikeAttack)), frames: 72);
        this["CutIn-friend"] = Show(static () => Post(E.PlayCutIn.GetFromPool(SkillKind.CriticalBuff)), frames: 72);
        this["SkillStoneCutIn"] = Show(static () => Post(E.PlaySkillStoneCutIn.GetFromPool(0, SkillType.탐욕)), frames: 50);
    }

    static void OpenList() => Post(E.MenuWindow.GetFromPool((int)MainUI.MenuType.Guardian, true));
    static void ChallengeBoss() => Post(E.ForceAreaMoveRequest.GetFromPool(E.ForceAreaMoveRequest.RequestKind.ChallengeBoss, true));
    /// <summary>
    /// Requests damage of 1,000,000 from a guardian, meant to exceed the health of an enemy on the
    /// first day.
    /// </summary>
    static void Defeat() => Post(E.EnemyDamagedEvent.GetFromPool(
        1_000_000, E.EnemyDamageKind.Guardian, default, false, E.EnemyDamagedEvent.Type.Request));

    static void AddAllGuardians()
    {
        // Opens guardians 1 to 40 with levels from 61 to 100, so every row of the list has a
        // different level.
        for (var guardian = 1; guardian <= 40; guardian++)
        {
            UserData.GuardiansValue.SetIsOpen(guardian, true);
            UserData.GuardiansValue.SetLevel(guardian, 60 + guardian);
        }
    }

    /// <summary>
    /// Takes the first enemy of this type whose index is above 2. First throws if the table has
    /// none.
    /// </summary>
    static int Boss(EnemyType type) => DataBase.Map.Enemies().EnemyList.First(row => row.eType == type && row.Index > 2).GetId();

    /// <summary>
    /// Without an account, the scene uses the one after some weeks. A stage of 0 means that the
    /// account keeps its own stage.
    /// </summary>
    static TestScene Show(Action then, Func<Behaviour>? account = null, int area = 1, int frames = 60, int stage = 0) =>
        new(account ?? Account.AfterSomeWeeks, () => new Fight(area, then, () =>
        {
            if (stage > 0) UserData.MapValue.CurrentStage = stage;
        }))
        {
            Frames = frames,
        };

    static void Strike(bool critical)
    {
        // Two hits at different offsets, one to the left and one higher up to the right, so that
        // their numbers can be told apart.
        foreach (var (right, up) in new[] { (-60f, 20f), (50, 60) }) Fight.Hit(critical, right, up);
    }

    /// Shows the skill buttons: two skills are active, one is cooling down, and one is not learned yet.
    static void ShowSkills()
    {
        // The panel only exists in a battle, and First throws without one, so this is passed to
        // Show as the action to run there.
        Scenes.GetAll<MainUI.SkillBtnPanel>().First().ButtonClick();
        var now = Dq.UtcClock.Now;
        foreach (var (kind, active, seconds) in new[]
        {
            (SkillKind.CountinuousAttack, true, 75f), (SkillKind.CriticalBuff, false, 0), (SkillKind.GuardanPowerUpBuff, true, 20),
        })
        {
            // The skill must exist for each kind in the list. The one that is not learned is left
            // out of the list and stays untouched.
            var skill = Api.Query.Master.GetMasterSkill(kind)!;
            // None of the three can be used: two because they are active, for 75 and 20 seconds,
            // and one because it is cooling down.
            skill.CanUse = false;
            skill.IsActive = active;
            skill.MaintainTime = seconds;
            // Puts the use at 40 percent of the cool time before now. A cool time of 50 seconds
            // gives 20 seconds ago, with 30 still to go.
            skill.UsedTime = now.AddSeconds(-skill.CoolTime * .4);
        }
    }

    static void Post(E.Event e) => Api.Events.AddEvent(e);
}
