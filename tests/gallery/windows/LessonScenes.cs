/*
 * Registers scenes that show one line of a lesson over a fight, the option window or the lobby.
 * The last factory of each scene makes a LessonLine, which starts a coroutine on its first frame.
 * That opens a Tutorial, waits, and then selects the lesson and the line.
 */
using KZ.UI.Group.Tutorial;
using T.SubId;

namespace Gallery;

/// The lessons of the tutorial.
sealed class LessonScenes : SceneSet
{
    public LessonScenes()
    {
        this["Tutorial"] = OverBattle(LangTutorial.Step01, 0);
        this["Tutorial-speaks-of"] = OverBattle(LangTutorial.Step01, 2, "Tuto_TapDamage");
        this["Tutorial-speaks-of-line"] = OverBattle(LangTutorial.Step05, 2, "Tuto_TapDPS");
        this["Tutorial-points"] = OverBattle(LangTutorial.Step03, 1, "Tuto_Menu2Btn", onlyPointer: true);
        this["Tutorial-over-window"] = new(
            Backdrop.Make, Account.AfterSomeWeeks, Foreground.Playing(E.WindowType.OptionWindow),
            static () => new LessonLine(LangTutorial.Step28, 1, "Tuto_Link_LinkBtn", false, 50))
        {
            Frames = 240,
        };
        this["Tutorial-over-lobby"] = new(
            Account.AfterSomeWeeks, static () => LobbyScenes.Open(),
            static () => new LessonLine(LangTutorial.Step17, 0, "", false, 50))
        {
            Frames = 240,
        };
    }

    static TestScene OverBattle(LangTutorial lesson, int line, string target = "", bool onlyPointer = false) => new(
        Account.FirstDay, static () => new Fight(1, static () => { }, static () => { }),
        () => new LessonLine(lesson, line, target, onlyPointer))
    {
        Frames = 200,
    };

    /// Shows one line of a lesson, or only its pointer.
    sealed class LessonLine(LangTutorial lesson, int line, string target, bool onlyPointer, int frames = 12) : Behaviour
    {
        protected override void OnFirstFrame() => Start(ShowLine());

        IEnumerator<Pause> ShowLine()
        {
            var group = new Tutorial();
            TestScene.Open(group);
            // Waits 12 frames by default, and 50 over the option window and the lobby. The group's
            // Canvas must exist afterwards, because the next line would throw on null.
            for (var i = 0; i < frames; i++) yield return Pause.Frame;
            group.Canvas!.Order = C.Ui.Tutorial_UpOrder;
            group.ReadyTurorial(lesson);
            // The line is chosen before the text call below, which takes no line number of its
            // own.
            group.ReadingIndex = line;
            if (!onlyPointer) group.ReadingTextOrDestoryTutorial(true, false);
            // An empty target leaves the focus unset, as in "Tutorial" and "Tutorial-over-lobby".
            if (target != "") group.SetFocusFollowrAndLaycastBgTransparent(target, onlyPointer);
        }
    }
}
