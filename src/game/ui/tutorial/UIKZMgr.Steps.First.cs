/*
 * Runs the lessons a new player meets on the first stages, from tapping and gold to bosses, the
 * first guardian and the shooting star. Script hands out each lesson as an iterator, which decides
 * what in the battle stands still and then goes through its lines, presses, purchases and fights
 * in order. Read shows the next line of the lesson's text, so the number and order of the calls
 * must match that text. Purchases depend on _isRepeated, so that one made in an earlier run is
 * recognised.
 */
using MainUI;
using T.Lang.UI;
using T.Master;

namespace KZ.UI;

// Lessons of the first stages.
partial class UIKZMgr
{
    /// <summary>
    /// Reads the live value on each call, so a wait loop that keeps a copy notices the change.
    /// Values from C.Map.BossAreaFlag up mean a boss fight.
    /// </summary>
    static int Area => UserData.MapValue.CurrentArea;
    static int CurrentStage => UserData.MapValue.CurrentStage;

    IEnumerator<Pause> Tutorial_Step_1()
    {
        ShowBattle(StoppedParts.Enemy);
        yield return Read();
        yield return Read();
        StartFight(TutorialMessage.TapTheScreenToAttack);
        // Count and HasEvent see only the current frame's events, so both are checked after each
        // pause. A kill ends the wait too, for example if the first tap is fatal.
        for (var taps = 0; taps < 2 && !HasEvent<E.EnemyDead>(); taps += Count<E.TapDamageCount>()) yield return Pause.Frame;
        EndFight(StoppedParts.Enemy);
        yield return Pause.Seconds(1);
        yield return Read(top: true, of: "Tuto_TapDamage");
        yield return Read();
        StartFight(TutorialMessage.TapTheScreenToDefeat);
        for (var area = Area; area == Area;) yield return Pause.Frame;
        EndFight(StoppedParts.Enemy);
        yield return Pause.Seconds(1);
        yield return Read(of: "Tuto_HPBarFrame");
        yield return Read(clear: true, of: "Tuto_HPBarFrame");
        yield return Read(clear: true, of: "Tuto_Stage");
    }

    IEnumerator<Pause> Tutorial_Step_2()
    {
        ShowBattle(StoppedParts.Enemy);
        yield return Read(of: "Tuto_Gold");
        yield return Read(of: "Tuto_Storage");
        for (var line = 2; line < 7; line++) yield return Read();
    }

    IEnumerator<Pause> Tutorial_Step_3()
    {
        ShowBattle(StoppedParts.Nothing);
        yield return Read();
        // Waits for the event of opening the list, not for an open list. ShowBattle has closed the
        // lists, so the player has to open this one again.
        yield return Press("Tuto_Menu2Btn", static () => HasOpened(MenuType.Master));
        yield return Read(top: true);
        var hero = UserData.MasterValue;
        // A first run must pass the current level, for example go from 4 to 5. A repeated run
        // compares with 1, so level 2 bought earlier counts and Buy skips its line.
        var level = _isRepeated ? 1 : hero.Level;
        yield return Start(Buy("Tuto_Master_LeveLUp", "Tuto_Menu2Btn",
            C.Gold.TutorialLevelGift, S.Master.Instance.LevelPrice(1), () => hero.Level > level));
        for (var line = 3; line < 6; line++) yield return Read(top: true);
        var skill = Api.Query.Master.GetMasterSkill(SkillKind.StrikeAttack)!;
        var learned = _isRepeated ? 1 : skill.Level;
        // A skill at its maximum cannot rise above learned, so IsMaxLevel must end the wait as
        // well.
        yield return Start(Buy("Tuto_Master_SkillUp", "Tuto_Menu2Btn",
            C.Gold.TutorialHeroSkillGift, skill.Price(skill.Level + 1), () => skill.Level > learned || skill.IsMaxLevel));
        yield return Read(top: true);
        yield return Read(top: true);
    }

    /// The player retreats from a boss and challenges it again, or beats it before that.
    IEnumerator<Pause> Tutorial_Step_4()
    {
        ShowBattle(StoppedParts.Clock);
        var stage = CurrentStage;
        yield return Read();
        yield return Read();
        SetStoppedParts(StoppedParts.Nothing);
        // Leaving the boss area means a retreat, and a new stage means the boss was beaten. In the
        // second case both blocks below are skipped.
        yield return Press("Tuto_ChallengeBtn", () => Area < C.Map.BossAreaFlag || CurrentStage != stage, anyTap: true);
        if (CurrentStage == stage)
        {
            for (var line = 2; line < 6; line++) yield return Read();
            yield return Press("Tuto_ChallengeBtn", () => Area >= C.Map.BossAreaFlag || CurrentStage != stage, anyTap: true);
        }
        if (CurrentStage == stage)
        {
            SetStoppedParts(StoppedParts.Clock);
            yield return Read();
            StartFight(TutorialMessage.제한_시간_내에_보스_몬스터를_쓰러뜨려보자);
            while (CurrentStage == stage) yield return Pause.Frame;
        }
        EndFight(StoppedParts.Nothing, isVictory: true);
        // The full path has read 2 + 4 + 1 lines and is at 7 already. After an early victory the
        // index is still lower, and this jumps to the closing line.
        TutoGroup!.ReadingIndex = 7;
        yield return Read();
    }

    IEnumerator<Pause> Tutorial_Step_5()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Read();
        StartFight(TutorialMessage.제한_시간_내에_가디언_보스를_쓰러뜨려_보자);
        for (var stage = CurrentStage; stage == CurrentStage;) yield return Pause.Frame;
        EndFight(StoppedParts.Nothing, isVictory: true);
        yield return Read(of: "Tuto_TapDPS");
        yield return Read(clear: true, of: "Tuto_TapDPS");
    }

    IEnumerator<Pause> Tutorial_Step_6()
    {
        ShowBattle(StoppedParts.All);
        yield return Read();
        yield return Press("Tuto_Menu1Btn", static () => HasOpened(MenuType.Guardian));
        yield return Read(top: true);
        var guardian = Api.Query.Guardian.GetGameData(S.GameSystem.Guardian.SortList![0])!;
        var levels = _isRepeated ? 1 : Api.Query.Guardian.GetTotalLevel();
        yield return Start(Buy("Tuto_Guardian_LevelUp", "Tuto_Menu1Btn",
            C.Gold.TutorialLevelGift, guardian.Price(guardian.Level, 1), () => Api.Query.Guardian.GetTotalLevel() > levels));
        // Not yielded, so it runs beside the lines below. It must start after Buy, which restores
        // the earlier stopped parts when it ends and would overwrite the ones set here.
        Start(Step_6_Sub());
        for (var line = 3; line < 7; line++) yield return Read(top: true);
        yield return Press("Tuto_Guardian_Info", static () => IsOpen(E.WindowType.GuardianInfoWindow), "Tuto_Menu1Btn");
        yield return Read(top: true);
        if (Focused is { } shown)
        {
            var skill = shown.Skills[0];
            var level = _isRepeated ? 1 : skill.Level;
            // The second condition covers a skill that is not learned and cannot be learned yet:
            // no purchase is possible, so waiting for one would be pointless.
            yield return Start(Buy("Tuto_Guardian_SkillUp", "Tuto_Guardian_Info",
                C.Gold.TutorialLevelGift, shown.SkillPrice(0, skill.Level, 1),
                () => skill.Level > level || skill.Level == 0 && !Api.Query.Guardian.CanLearnSKill(shown.Type, 0)));
        }
        yield return Read(top: true, clear: true, of: "Tuto_Guardian_SkillUp2");
    }

    /// The new guardian fights while Pirel explains it. The battle stops when an enemy is beaten.
    IEnumerator<Pause> Step_6_Sub()
    {
        SetStoppedParts(StoppedParts.Clock);
        while (TutoGroup!.ReadingIndex < 4 || TutoGroup.ReadingIndex < 7 && !HasEvent<E.EnemyDead>()) yield return Pause.Frame;
        SetStoppedParts(StoppedParts.All);
    }

    /// The guardian whose window is open.
    static Gd.Guardian.Guardian? Focused => Api.Unit.GetById(global::UI.G.FocusUnitId) as Gd.Guardian.Guardian;

    IEnumerator<Pause> Tutorial_Step_7()
    {
        ShowBattle(StoppedParts.Enemy);
        s_StopStar = true;
        yield return Read();
        for (var line = 1; line < 4; line++) yield return Read(clear: true, of: "Tuto_ShootingStar");
    }
}
