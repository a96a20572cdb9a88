/*
 * Runs the game without a display and plays its lessons as a player would. The constructor
 * connects the fake server and loads the scenes. StartNewLesson resets the progress, and
 * StartLesson prepares the state from s_lessons and requests the lesson. PlayLesson then repeats
 * FollowLesson, which takes one step according to what is on the screen, until a condition holds
 * or the lesson ends. UserData, UI.G and UIKZMgr are static, so Dispose puts back the settings
 * that would disturb the next test.
 */
using System.Numerics;
using ForemostUI;
using Gallery;
using KZ.UI;
using T.Option;
using Wandlight;
using Wandlight.Layout;
using Xunit;
using Lesson = KZ.Tutorial.Tutorial;
using Popup = E.WindowType;

namespace Checks.Lessons;

/// Plays the lessons in the real game. The simulated player reads the text and presses what the hand points to, or does something else.
public sealed partial class LessonChecks : IDisposable
{
    /// <summary>
    /// Turns endless waiting into a failure. It limits frames in RunUntil but steps in PlayLesson,
    /// where a step can take several frames.
    /// </summary>
    const int MaxSteps = 1500;
    const string Refusal = """{ "Result": -100000 }""";

    /// The window in which each lesson runs, and a function that creates the state it needs.
    static readonly Dictionary<Lesson, (Popup Window, Action? Prepare)> s_lessons = new()
    {
        [Lesson.Step_1_게임_방법_안내] = default,
        [Lesson.Step_2_골드_및_골드_보관함_안내] = default,
        [Lesson.Step_3_피렐_육성_안내] = (default, RemoveGold),
        [Lesson.Step_4_보스안내] = (default, StartBossFight),
        [Lesson.Step_5_가디언_획득_및_안내] = (default, StartBossFight),
        [Lesson.Step_6_가디언_육성안내] = (default, RemoveGoldAndParty),
        [Lesson.Step_7_슈팅스타] = (default, WaitForStar),
        [Lesson.Step_8_성물_뽑기] = default,
        [Lesson.Step_8_1_성물_획득] = (Popup.RelicWindow, SelectRelic),
        [Lesson.Step_9_환생] = default,
        [Lesson.Step_10_마석] = (default, GiveMagicStone),
        [Lesson.Step_11_업적] = (Popup.MissionsWindow, null),
        [Lesson.Step_12_서번트] = default,
        [Lesson.Step_13_컨텐츠] = (Popup.SubContentsWindow, null),
        [Lesson.Step_14_레이드] = (Popup.RaidWindow, static () => UI.G.FocusRaidType = T.Server.RaidType.SeasonRaid),
        [Lesson.Step_15_탐험] = (Popup.ExplorationWindow, null),
        [Lesson.Step_16_미니게임] = (Popup.MiniGameWindow, null),
        [Lesson.Step_17_스토리] = (Popup.MainStoryWindow, null),
        [Lesson.Step_18_서번트_레이드] = (Popup.RaidWindow, static () => UI.G.FocusRaidType = T.Server.RaidType.ServantRaid),
        [Lesson.Step_19_나자르] = (default, GiveUpBossFight),
        [Lesson.Step_20_크루] = (Popup.MyInfoWindow, RemoveCrew),
        [Lesson.Step_21_컨텐츠_개방_안내] = default,
        [Lesson.Step_22_컴페니언_안내] = (default, RemoveParty),
        [Lesson.Step_23_스킬석_생성] = (Popup.AlchemyWindow, null),
        [Lesson.Step_24_스킬석_장착] = (default, GiveSkillStone),
        [Lesson.Step_25_봉인석_생성] = (Popup.AlchemyWindow, null),
        [Lesson.Step_26_봉인석_장착] = (default, GiveSealedStone),
        [Lesson.Step_27_코믹_스토리] = (Popup.SubStoryWindow, null),
        [Lesson.Step_28_계정_연동] = (Popup.OptionWindow, null),
    };

    /// Lessons that start another one when they end.
    static readonly Dictionary<Lesson, Lesson> s_next = new()
    {
        [Lesson.Step_5_가디언_획득_및_안내] = Lesson.Step_6_가디언_육성안내,
        [Lesson.Step_6_가디언_육성안내] = Lesson.Step_22_컴페니언_안내,
        [Lesson.Step_10_마석] = Lesson.Step_21_컨텐츠_개방_안내,
    };

    /// <summary>
    /// Built from the table above, so a new entry there is also tested in all languages.
    /// </summary>
    public static TheoryData<Lesson> Lessons => [.. s_lessons.Keys];

    readonly FakeServer _fake = new();

    /// <summary>
    /// Looked up at each use, because the display exists only after the scenes are loaded.
    /// </summary>
    static KZ.UI.Group.Tutorial.Tutorial Display => UIKZMgr.Me!.TutoGroup!;

    public LessonChecks()
    {
        // Set before the scenes load, so that requests sent during the start are answered too.
        _fake.Respond = GetResponse;
        Headless.Begin();
        // The game's time then follows the simulated frames. Dispose gives it the real clock
        // again.
        Dq.UtcClock.Source = static () => Clock.UtcNow;
        // The tests of hints and reports compare English text.
        R.Lang.Reset(SupportLanguge.US, false);
        // Tests that start the game leave this on. The first lesson would begin at once.
        UIKZMgr.CanDoBasicTutorial = false;
        // Deletes the record of an interrupted lesson.
        Api.Disk.SetString("Tutorial", "");
        GameScenes.Define();
        TutorialScene.Make().Load();
        Scenes.LoadAdditive(KZ.Scene.F.MainSceneName(KZ.Scene.K.MainScene.UI));
        // The windows need some frames to open before they can be closed.
        Headless.Run(60);
        // Closes the windows that open when the game starts.
        Api.Popup.CloseAll();
        Headless.Run(12);
        S.Map.Instance.GetSeaonInfo = new() { RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season };
        UI.G.LoginType = Api.Game.LogInType.Guest;
        UIKZMgr.CanDoBasicTutorial = true;
        // The progress is an int with a bit for each lesson, so the values 0 to 31 are checked. A
        // bit left over from another test would keep its lesson from starting; 0 alone may be set.
        for (var lesson = 0; lesson < 32; lesson++) Assert.True(!UIKZMgr.Me!.IsDoneTutorial((Lesson)lesson) || lesson == 0, $"{lesson}");
    }

    public void Dispose()
    {
        // The next lesson may have begun, and would block the back key in the next test.
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        // The step back to the login ends a running lesson, but takes a few frames to do so.
        Headless.Run(3);
        Assert.False(UIKZMgr.IsProgressTutorial);
        Clock.Scale = 1;
        UI.G.LoginType = Api.Game.LogInType.None;
        UIKZMgr.CanDoBasicTutorial = false;
        R.Lang.Reset(SupportLanguge.US, false);
        Dq.UtcClock.Source = static () => DateTime.UtcNow;
        _fake.Dispose();
    }

    /// Runs the checker of groups on the display of lessons.
    [Fact]
    public void The_tutorial_has_a_control_for_each_key()
    {
        KZ.UI.Controls.IControl[] controls = Display.Object.GetAll<KZ.UI.Controls.IControl>();
        // Both lists are sorted, so the order does not matter, but a missing, additional or
        // repeated name does. The first key is left out of the comparison.
        Assert.Equal(Display.GroupKeysText().Skip(1).Order(), controls.Select(static control => control.Object.Name).Order());
        Assert.Equal("", KZ.UI.CheckAndFixer.Group.GetManualFixError(Display));
        Assert.Equal("", string.Concat(controls.Select(KZ.UI.CheckAndFixer.Control.GetManualFixError)));
    }

    [Fact]
    public void Taps_from_the_battle_do_not_skip_the_first_line()
    {
        StartNewLesson(Lesson.Step_2_골드_및_골드_보관함_안내);
        RunUntil(static () => Display.IsReadingText, "no text appears");
        // Ten taps with 4 frames of .03 after each add up to 1.2, much faster than the steps of .1
        // with which FollowLesson reads.
        for (var i = 0; i < 10; i++)
        {
            Input.Press(s_middle);
            Input.Release(s_middle);
            Headless.Run(4, .03);
        }
        Assert.Equal((true, 0), (Display.IsReadingText, Display.ReadingIndex));
    }

    [Theory]
    [InlineData(Lesson.Step_1_게임_방법_안내, 1)]
    [InlineData(Lesson.Step_5_가디언_획득_및_안내, 0)]
    public void The_screen_becomes_dark_after_a_fight_but_not_after_a_victory(Lesson lesson, float dark)
    {
        StartNewLesson(lesson);
        // The layer disappears when the fight begins and returns when it ends, so the two calls
        // have to come in this order.
        PlayLesson(static () => Display.ReadingIndex == 2 && View.Find("ForLayDisable") is null, "the fight does not begin");
        PlayLesson(static () => View.Find("ForLayDisable") is not null, "the fight does not end");
        // Checked as soon as the layer is back and before the next text opens, while its alpha
        // still shows how the fight ended.
        Assert.Equal((false, dark), (Display.IsReadingText, View.Find("ForLayDisable")!.Alpha));
    }

    /// <summary>
    /// The text of the other overload is built after the waiting, so it can describe the state in
    /// which the game got stuck.
    /// </summary>
    static void RunUntil(Func<bool> isReached, string what) => RunUntil(isReached, () => what);
    static void RunUntil(Func<bool> isReached, Func<string> what)
    {
        // The condition is tested before the first frame, so nothing runs if it already holds. It
        // is called again for the assertion and must not change anything.
        for (var i = 0; i < MaxSteps && !isReached(); i++)
        {
            Headless.Run();
            // A dialog on top could hold up what is waited for.
            CloseDialog();
        }
        Assert.True(isReached(), what());
    }

    /// Starts a lesson as if the player had never seen it.
    static void StartNewLesson(Lesson lesson)
    {
        // The first lesson needs an empty mask. For the others its bit is set, so that it does not
        // begin instead, and the requested lesson counts as not done.
        UserData.ServerValue.TutorialProgress = lesson == Lesson.Step_1_게임_방법_안내 ? 0 : 1 << (int)Lesson.Step_1_게임_방법_안내;
        StartLesson(lesson);
    }

    static void StartLesson(Lesson lesson)
    {
        // An entry that is default in the table gives no window and no function.
        var (window, prepare) = s_lessons[lesson];
        // Runs before the window opens, because a window such as that of the raids depends on the
        // state.
        prepare?.Invoke();
        if (window != Popup.None && UI.G.TopWindow != window)
        {
            // Other windows get 12 frames to close. A window that is already on top is kept as it
            // is.
            Api.Popup.CloseAll();
            Headless.Run(12);
            Api.Popup.Open(window);
        }
        Headless.Run(12);
        // The alchemy window has a tab for each kind of stone.
        if (window == Popup.AlchemyWindow)
            Headless.Tap(Scenes.GetAll<AlchemyWindow>()[0].Object.GetAll<Tab>()[lesson == Lesson.Step_25_봉인석_생성 ? 0 : 2].Middle);
        // Comes after the window and its tab have been chosen, since a lesson does not begin under
        // the wrong window.
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(lesson));
        RunUntil(static () => UIKZMgr.IsProgressTutorial, () =>
            $"{lesson} does not begin: {UI.G.TopWindow} is on top, area {UserData.MapValue.CurrentArea}, {Dq.Timer.GetState()}, "
            + $"moves: {Api.Query.Map.IsStageOrAreaMoving}, done: {UIKZMgr.Me!.IsDoneTutorial(lesson)}");
    }

    static readonly Vector2 s_middle = new(Screen.Width / 2, Screen.Height / 2);

    /// Presses the last button of an open dialog. Returns false if there is none.
    static bool CloseDialog()
    {
        // The "or" belongs to the pattern, so both kinds of window also have to be active and on
        // top. A dialog that lies below another window is left alone.
        if (Array.Find(Scenes.GetAll<PopupWindow>(), static window =>
            window is ConfirmWindow or YesNoWindow && window.Active && UI.G.TopWindow == window.Type) is not { } notice)
            return false;
        Headless.Tap(notice.Object.GetAll<Button>(includeHidden: false)[^1].Middle);
        return true;
    }

    /// Reads the text, or presses what the hand points to.
    static void FollowLesson()
    {
        // A dialog lies above everything else, so it goes first and uses up this step.
        if (CloseDialog()) return;
        // The hand already has a target that is not visible yet, for example in a window that is
        // still opening. Pressing now would miss it.
        if (!Display.IsReadingText && Display.Target != "" && !Display.IsTargetVisible) Headless.Run(2);
        // A player who has left the boss by mistake has to challenge it again.
        else if (!Display.IsReadingText && Display.Target == "" && S.Map.Instance.CanChallenge
            && View.Find("Tuto_ChallengeBtn") is { } challenge)
            Headless.Tap(challenge.Middle);
        else if (Display.IsReadingText || View.Find("ArrowPosition") is null)
        {
            // No text is open, so the boss may fall now: 1 is left of the huge health from
            // StartBossFight, and the next hit ends the fight. The minimum keeps a boss that is
            // already at 0 from getting health back.
            if (!Display.IsReadingText && Api.Query.Stage.IsBossRegion) S.Map.Instance.Enemy!.Hp = long.Min(S.Map.Instance.Enemy.Hp, 1);
            Input.Press(s_middle);
            Input.Release(s_middle);
            // Text needs the longer steps, since quick taps do not skip it. A fight is played in
            // short ones.
            Headless.Run(2, Display.IsReadingText ? .1 : .02);
        }
        else if (View.Find("RectFocus") is { } frame)
        {
            // Presses the frame that is drawn around the target, as a player would, and not the
            // target found by its name.
            Headless.Tap(frame.Middle);
            Headless.Run(4);
        }
    }

    /// Follows the lesson until the condition is true, or to the end.
    static void PlayLesson(Func<bool> isReached, string what)
    {
        // The end of the lesson also counts as success, which is why a condition that is always
        // false plays it to the end. A caller that depends on the condition has to check it
        // afterwards.
        for (var i = 0; i < MaxSteps && UIKZMgr.IsProgressTutorial && !isReached(); i++) FollowLesson();
        Assert.True(
            !UIKZMgr.IsProgressTutorial || isReached(),
            $"{what}: {Display.Lesson} waits at {Display.ReadingIndex} for {Display.Target}, with {UI.G.TopWindow} on top");
    }

    /// Closes the game and starts it again, in the first area, where there is no boss.
    static void RestartGame()
    {
        // UserData is otherwise kept, as a saved game would be, so progress, levels and gold
        // survive the restart.
        UserData.MapValue.CurrentArea = 1;
        Api.Popup.CloseAll();
        // Requests that are still waiting must not be answered in the new session.
        Server.RemoveAllPacket();
        // Going back to the login step ends the lesson, as in Dispose.
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        Headless.Run(2);
        Assert.False(UIKZMgr.IsProgressTutorial);
        Api.Events.AddEvent(E.ReadyToPlay.GetFromPool());
        // The steps of the start follow in the game's order, with frames between them so that the
        // game can react. The loading panel is touched after the battle has stopped moving.
        Dq.Starter.SetStartStep(Dq.StartStep.Step9_WaitSceneLoadComplete, 1, null);
        Headless.Run(2);
        RunUntil(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle does not begin");
        Dq.Starter.SetStartStep(Dq.StartStep.Step10_WaitLoadingPanelToInGame, 1, null);
        Api.Events.AddEvent(E.TouchLoadingPanel.GetFromPool());
        Headless.Run(2);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Run(2);
    }

    /// The elements must be on the screen, and neither the text nor "Skip" may cover them.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void Elements_that_a_lesson_points_at_are_visible_in_all_languages(Lesson lesson)
    {
        StartNewLesson(lesson);
        // Problems are collected and compared at the end, so one run names all lines and languages
        // that fail.
        List<string> hidden = [];
        HashSet<(int Line, string Target)> seen = [];
        // FollowLesson stands in the header of the loop, so a "continue" below also takes the next
        // step.
        for (var steps = 0; IsRunning(lesson) && steps < MaxSteps; FollowLesson(), steps++)
        {
            // By then the next line has begun, and lists are open.
            Headless.Run(2);
            // After 60 frames the check goes on anyway, and a target that is still missing is
            // reported.
            for (var frames = 0; Display.Target != "" && !Display.IsTargetVisible && frames < 60; frames++) Headless.Run();
            var now = (Display.ReadingIndex, Display.Target);
            // Skips moments with neither text nor target, such as a fight, and pairs that were
            // already checked. One line can appear twice, with its text and with its target.
            if (!Display.IsReadingText && now.Target == "" || !seen.Add(now)) continue;
            foreach (var language in Language.All.Select(static language => language.Kind))
            {
                if (!R.Lang.Reset(language, true)) continue;
                Headless.Run(2);
                // The language is changed for lines without a target too, so that errors from
                // their text reach Headless.Errors.
                if (now.Target == "") continue;
                // Room turns the height around, because Middle counts from the other edge: 100 on
                // a screen of 1000 becomes 900. It also takes 1 off each side, so elements that
                // just touch do not count as covered.
                if (View.Find("RectFocus") is null || View.Find(now.Target) is not { } target)
                    hidden.Add($"{now} {language}: not visible");
                else if (Room(target) is var room
                    && (!Screen.Box.Contains(new(room.Left, room.Top)) || !Screen.Box.Contains(new(room.Right, room.Bottom))))
                    hidden.Add($"{now} {language}: outside the screen");
                else if (Array.Find(["ExplainTextBG", "SkipBtn"], name =>
                    View.Find(name) is { } cover && Room(cover).Intersects(room)) is { } covers)
                    hidden.Add($"{now} {language}: below {covers}");
            }
            R.Lang.Reset(SupportLanguge.US, true);
        }
        // The loop also ends when the steps run out, so this tells a finished lesson from a stuck
        // one.
        Assert.False(IsRunning(lesson), $"{lesson} waits at {Display.ReadingIndex} for {Display.Target}");
        Assert.Equal([], hidden);
        // The lesson about accounts has one more line in the Sarvo edition.
        Assert.Equal(
            R.Lang.TextLength((T.SubId.LangTutorial)lesson) - (lesson == Lesson.Step_28_계정_연동 ? 1 : 0),
            seen.Select(static now => now.Line).Distinct().Count());
        Assert.Empty(Headless.Errors);

        // The elements may touch each other.
        static Rect Room(Element element) =>
            Rect.Around(new(element.Middle.X, Screen.Height - element.Middle.Y), element.Size.X, element.Size.Y).Inset(1);
    }

    [Fact]
    public void The_skills_are_visible_again_after_the_lesson_about_the_party()
    {
        const string stones = "Tuto_SkillStone_Panel";
        RemoveParty();
        StartNewLesson(Lesson.Step_22_컴페니언_안내);
        PlayLesson(static () => View.Find(stones) is not null, "the places for skill stones do not appear");
        // PlayLesson also accepts a lesson that has ended, so the panel itself has to be checked.
        // Otherwise its absence at the end would prove nothing.
        Assert.NotNull(View.Find(stones));
        PlayLesson(static () => false, "the lesson does not end");
        Headless.Run(3);
        Assert.Null(View.Find(stones));
    }
}
