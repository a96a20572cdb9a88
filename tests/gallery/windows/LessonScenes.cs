using KZ.UI.Group.Tutorial;
using T.SubId;

namespace Gallery;

/// The lessons of the tutorial.
sealed class LessonScenes : SceneSet
{
    public LessonScenes()
    {
        this["Tutorial"] = Over(LangTutorial.Step01, 0);
        this["Tutorial-speaks-of"] = Over(LangTutorial.Step01, 2, "Tuto_TapDamage");
        this["Tutorial-speaks-of-line"] = Over(LangTutorial.Step05, 2, "Tuto_TapDPS");
        this["Tutorial-points"] = Over(LangTutorial.Step03, 1, "Tuto_Menu2Btn", points: true);
        this["Tutorial-over-window"] = new(
            Backdrop.Make, Account.Weeks, Foreground.Playing(E.WindowType.OptionWindow),
            static () => new Speaker(LangTutorial.Step28, 1, "Tuto_Link_LinkBtn", false, 50)) { Frames = 240 };
        this["Tutorial-over-lobby"] = new(
            Account.Weeks, static () => LobbyScenes.Open(),
            static () => new Speaker(LangTutorial.Step17, 0, "", false, 50)) { Frames = 240 };
    }

    static TestScene Over(LangTutorial lesson, int line, string of = "", bool points = false) => new(
        Account.FirstDay, static () => new Fight(1, static () => { }, static () => { }),
        () => new Speaker(lesson, line, of, points)) { Frames = 200 };

    /// Shows one line of a lesson, or only its pointer.
    sealed class Speaker(LangTutorial lesson, int line, string of, bool points, int frames = 12) : Behaviour
    {
        protected override void OnFirstFrame() => Start(Speak());

        IEnumerator<Pause> Speak()
        {
            var group = new Tutorial();
            TestScene.Open(group);
            for (var i = 0; i < frames; i++) yield return Pause.Frame;
            group.Canvas!.Order = C.Ui.Tutorial_UpOrder;
            group.ReadyTurorial(lesson);
            group.ReadingIndex = line;
            if (!points) group.ReadingTextOrDestoryTutorial(true, false);
            if (of != "") group.SetFocusFollowrAndLaycastBgTransparent(of, points);
        }
    }
}
