using ForemostUI;
using KZ.UI;
using Xunit;
using Lesson = KZ.Tutorial.Tutorial;
using Popup = E.WindowType;

namespace Checks.Lessons;

// What happens if the player does not follow a lesson, or a request fails.
partial class LessonChecks
{
    /// What goes wrong during a lesson.
    public enum Disturbance { Skip, Restart, TapAnywhere, LostResponse, RefusedRequest }

    /// Tries each disturbance at each line. If something has to be pressed before the line appears, each is tried before the press, and
    /// again while the line is shown. Afterwards the battle must continue, the back key must work, and the next lesson must begin.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void No_lesson_gets_stuck_at_any_line(Lesson lesson)
    {
        for (var line = 0; ; line++)
        {
            var needsPress = false;
            foreach (var disturbance in Enum.GetValues<Disturbance>())
            {
                if (!PlayToLine(lesson, line, false, disturbance)) return;
                needsPress |= !Display.IsReadingText;
                CheckRecovery(lesson, line, disturbance);
            }
            foreach (var disturbance in Enum.GetValues<Disturbance>())
                if (needsPress && PlayToLine(lesson, line, true, disturbance)) CheckRecovery(lesson, line, disturbance);
        }
    }

    /// Taps still hit the boss while the hand points to the button for giving up.
    [Fact]
    public void The_first_boss_can_be_beaten_during_its_lesson()
    {
        StartNewLesson(Lesson.Step_4_보스안내);
        PlayLesson(static () => Display is { IsReadingText: false, Target: "Tuto_ChallengeBtn" }, "the hand does not appear");
        S.Map.Instance.Enemy!.Hp = 1;
        Headless.Tap(s_middle);
        RunUntil(static () => Display is { IsReadingText: true, ReadingIndex: 7 }, "no text about the victory appears");
    }

    /// The game is closed just after the purchase.
    [Fact]
    public void A_resumed_lesson_skips_a_purchase_that_was_made()
    {
        StartNewLesson(Lesson.Step_3_피렐_육성_안내);
        PlayLesson(static () => Display.ReadingIndex == 3, "the line after the purchase does not appear");
        RestartGame();
        StartLesson(Lesson.Step_3_피렐_육성_안내);
        PlayLesson(static () => Display is { IsReadingText: true, ReadingIndex: > 1 }, "the resumed lesson does not continue");
        Assert.Equal(3, Display.ReadingIndex);
    }

    /// The guardian already has her first skill, and the lesson upgrades it.
    [Fact]
    public void A_resumed_lesson_repeats_a_purchase_that_was_not_made()
    {
        UserData.GuardiansValue.SetSkillLevel((int)S.GameSystem.Guardian.SortList![0], 0, 1);
        StartNewLesson(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Display.ReadingIndex == 7, "the lesson does not reach line 7");
        RestartGame();
        StartLesson(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Display is { IsReadingText: true, ReadingIndex: > 7 }, "the resumed lesson does not continue");
        Assert.Equal(8, Display.ReadingIndex);
    }

    /// Plays a lesson up to this line, or until the line is shown. Returns false if the lesson ends before.
    bool PlayToLine(Lesson lesson, int line, bool untilShown, Disturbance disturbance)
    {
        // Starting a lesson already sends a request.
        SetResponses(disturbance);
        StartNewLesson(lesson);
        PlayLesson(
            () => !IsRunning(lesson) || Display.ReadingIndex >= line && (!untilShown || Display.IsReadingText),
            $"{lesson}, to line {line}, {disturbance}");
        Headless.Run(2);
        return IsRunning(lesson);
    }

    static bool IsRunning(Lesson lesson) => UIKZMgr.IsProgressTutorial && Display.Lesson == (T.SubId.LangTutorial)lesson;

    void CheckRecovery(Lesson lesson, int line, Disturbance disturbance)
    {
        var what = $"{lesson}, line {line}, {disturbance}";
        SetResponses(disturbance);
        _fake.Sent.Clear();
        Disturb(disturbance, lesson, line, what);
        PlayLesson(static () => false, what);
        if (s_next.TryGetValue(lesson, out var next))
        {
            RunUntil(() => HasBegun(next), $"{what}: {next} does not follow");
            PlayLesson(static () => false, what);
        }
        // In the end the server has received the progress.
        RunUntil(static () => !Server.IsWaiting(P.Packet.TutorialProgress), what);
        Assert.True(disturbance == Disturbance.RefusedRequest || Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
        RunUntil(static () => Api.Query.CanEnemyDamege, $"{what}: enemies take no damage");
        Assert.False(UIKZMgr.s_TimerStop || UIKZMgr.s_StopStar, what);
        CloseAllByBackKey(what);
        RestartGame();
    }

    /// Sets how the server responds from now on.
    void SetResponses(Disturbance disturbance)
    {
        HashSet<int> lost = [];
        var refused = 0;
        _fake.Respond = kind =>
            disturbance == Disturbance.LostResponse && lost.Add((int)_fake.Sent[^1].Req["PacketOrder"]!) ? null
            : disturbance == Disturbance.RefusedRequest && refused++ == 0 ? Refusal
            : GetResponse(kind);
    }

    bool HasBegun(Lesson lesson) =>
        _fake.Sent.Exists(call => call.Kind == P.Packet.TutorialProgress && (int)call.Req["TutorialIndex"]! == (int)lesson);

    /// Presses the back key until the game asks whether to leave it, and then until all windows are closed.
    static void CloseAllByBackKey(string what)
    {
        for (var presses = 0; presses < 8 && !Api.Query.IsDialogOpen(E.ConfirmPopupType.ExitGame); presses++) Back();
        Assert.True(Api.Query.IsDialogOpen(E.ConfirmPopupType.ExitGame), $"{what}: the back key does not close {UI.G.TopWindow}");
        for (var presses = 0; presses < 3 && UI.G.TopWindow != Popup.None; presses++) Back();
        Assert.True(UI.G.TopWindow == Popup.None, $"{what}: the back key does not close {PopupUIConfirmCancel.PopupType}");

        static void Back()
        {
            Input.Press(Key.Escape);
            Headless.Run(6);
        }
    }

    static void Skip(Lesson lesson, string what)
    {
        Headless.Tap(View.Find("SkipBtn")!.Middle);
        Headless.Run(3);
        // The next lesson can begin at once.
        Assert.False(IsRunning(lesson), what);
    }

    static void Disturb(Disturbance disturbance, Lesson lesson, int line, string what)
    {
        var random = new Random(line);
        if (disturbance == Disturbance.Skip) Skip(lesson, what);
        if (disturbance == Disturbance.Restart)
        {
            // The server counts the lesson as done when it begins, although the player has not finished it.
            RunUntil(() => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
            RestartGame();
            // An interrupted lesson is resumed even if the player does not count as new any more.
            UIKZMgr.CanDoBasicTutorial = false;
            StartLesson(lesson);
            UIKZMgr.CanDoBasicTutorial = true;
        }
        for (var i = 0; disturbance == Disturbance.TapAnywhere && i < 20 && UIKZMgr.IsProgressTutorial; i++)
            Headless.Tap(new(random.Next((int)Screen.Width), random.Next((int)Screen.Height)));
    }
}
