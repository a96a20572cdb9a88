/*
 * Registers three scenes that show a tutorial line over a first-day fight. Over builds each scene
 * with a Speaker, whose coroutine opens a Tutorial, waits, selects lesson and line, and then shows
 * the text, the pointer or both.
 */
using KZ.UI.Group.Tutorial;
using T.SubId;

namespace Gallery;

/// What Pirel says to new players.
sealed class LessonScenes : SceneSet
{
    public LessonScenes()
    {
        this["Tutorial"] = Over("battle", LangTutorial.Step01, 0);
        this["Tutorial-speaks-of"] = Over("battle", LangTutorial.Step01, 2, "Tuto_TapDamage");
        this["Tutorial-points"] = Over("battle", LangTutorial.Step03, 1, "Tuto_Menu2Btn", points: true);
    }

    static TestScene Over(string place, LangTutorial lesson, int line, string of = "", bool points = false) => new(Account.FirstDay, static () => new Fight(1, static () => { }, static () => { }), () => new Speaker(lesson, line, of, points)) { Frames = 200 };

    /// Says one line, or only points.
    sealed class Speaker(LangTutorial lesson, int line, string of, bool points) : Behaviour
    {
        protected override void OnFirstFrame() => Start(Speak());

        IEnumerator<Pause> Speak()
        {
            var group = new Tutorial();
            TestScene.Open(group);
            // Lets twelve frames pass between opening the group and preparing the lesson, so that
            // the group is not used in the frame in which it is opened.
            for (var i = 0; i < 12; i++) yield return Pause.Frame;
            group.ReadyTurorial(lesson);
            group.ReadingIndex = line;
            if (!points) group.ReadingTextOrDestoryTutorial(true, false);
            if (of != "") group.SetFocusFollowrAndLaycastBgTransparent(of, points);
        }
    }
}
