using ForemostUI;
using KZ.UI;
using Xunit;
using Lesson = KZ.Tutorial.Tutorial;
using Popup = E.WindowType;

namespace Checks.Lessons;

// What happens if the player does not follow a lesson.
partial class LessonChecks
{
    /// What the player or the server does during a lesson.
    public enum Mischief { Skips, Restarts, TapsAnywhere, LosesAnswers, IsRefused }

    /// Tries everything at each line, and once more if something has to be pressed before the next line. Afterwards the battle must
    /// continue, the back key must work, and the next lesson must begin.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void No_lesson_gets_stuck_at_any_line(Lesson lesson)
    {
        for (var line = 0; ; line++)
        {
            var waits = false;
            foreach (var mischief in Enum.GetValues<Mischief>())
            {
                if (!GetTo(lesson, line, false, mischief)) return;
                waits |= !Speaker.IsReadingText;
                Misbehave(lesson, line, mischief);
            }
            foreach (var mischief in Enum.GetValues<Mischief>())
                if (waits && GetTo(lesson, line, true, mischief)) Misbehave(lesson, line, mischief);
        }
    }

    /// Taps still hit the boss while the hand points to the button for giving up.
    [Fact]
    public void The_first_boss_can_be_beaten_during_its_lesson()
    {
        Ask(Lesson.Step_4_보스안내);
        PlayLesson(static () => Speaker is { IsReadingText: false, Target: "Tuto_ChallengeBtn" }, "nobody shows the way out");
        S.Map.Instance.Enemy!.Hp = 1;
        Headless.Tap(s_middle);
        RunUntil(static () => Speaker is { IsReadingText: true, ReadingIndex: 7 }, "nobody cheers");
    }

    /// The game is closed just after the purchase.
    [Fact]
    public void A_resumed_lesson_skips_a_purchase_that_was_made()
    {
        Ask(Lesson.Step_3_피렐_육성_안내);
        PlayLesson(static () => Speaker.ReadingIndex == 3, "nobody makes her stronger");
        RestartGame();
        Begin(Lesson.Step_3_피렐_육성_안내);
        PlayLesson(static () => Speaker is { IsReadingText: true, ReadingIndex: > 1 }, "she does not go on");
        Assert.Equal(3, Speaker.ReadingIndex);
    }

    /// The guardian already has her first skill, and the lesson upgrades it.
    [Fact]
    public void A_resumed_lesson_repeats_a_purchase_that_was_not_made()
    {
        UserData.GuardiansValue.SetSkillLevel((int)S.GameSystem.Guardian.SortList![0], 0, 1);
        Ask(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Speaker.ReadingIndex == 7, "nobody looks at her");
        RestartGame();
        Begin(Lesson.Step_6_가디언_육성안내);
        PlayLesson(static () => Speaker is { IsReadingText: true, ReadingIndex: > 7 }, "she does not go on");
        Assert.Equal(8, Speaker.ReadingIndex);
    }

    /// Plays a lesson up to this line. Returns false if it ends before.
    bool GetTo(Lesson lesson, int line, bool reads, Mischief mischief)
    {
        // Starting a lesson already sends a request.
        SetResponses(mischief);
        Ask(lesson);
        PlayLesson(
            () => !IsRunning(lesson) || Speaker.ReadingIndex >= line && (!reads || Speaker.IsReadingText),
            $"{lesson}, to line {line}, {mischief}");
        Headless.Run(2);
        return IsRunning(lesson);
    }

    static bool IsRunning(Lesson lesson) => UIKZMgr.IsProgressTutorial && Speaker.Lesson == (T.SubId.LangTutorial)lesson;

    void Misbehave(Lesson lesson, int line, Mischief mischief)
    {
        var what = $"{lesson}, line {line}, {mischief}";
        SetResponses(mischief);
        _fake.Sent.Clear();
        Do(mischief, lesson, line, what);
        PlayLesson(static () => false, what);
        if (s_next.TryGetValue(lesson, out var next))
        {
            RunUntil(() => HasBegun(next), $"{what}: {next} does not follow");
            PlayLesson(static () => false, what);
        }
        // In the end the server has received the progress.
        RunUntil(static () => !Server.IsWaiting(P.Packet.TutorialProgress), what);
        Assert.True(mischief == Mischief.IsRefused || Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
        RunUntil(static () => Api.Query.CanEnemyDamege, $"{what}: no enemy can be hurt");
        Assert.False(UIKZMgr.s_TimerStop || UIKZMgr.s_StopStar, what);
        GoBack(what);
        RestartGame();
    }

    /// Sets how the server responds from now on.
    void SetResponses(Mischief mischief)
    {
        HashSet<int> lost = [];
        var refused = 0;
        _fake.Answer = kind =>
            mischief == Mischief.LosesAnswers && lost.Add((int)_fake.Sent[^1].Req["PacketOrder"]!) ? null
            : mischief == Mischief.IsRefused && refused++ == 0 ? Refusal
            : GetResponse(kind);
    }

    bool HasBegun(Lesson lesson) =>
        _fake.Sent.Exists(call => call.Kind == P.Packet.TutorialProgress && (int)call.Req["TutorialIndex"]! == (int)lesson);

    /// Presses the back key until the game asks whether to leave it, and then until all windows are closed.
    static void GoBack(string what)
    {
        for (var presses = 0; presses < 8 && !Api.Query.IsDialogOpen(E.ConfirmPopupType.ExitGame); presses++) Back();
        Assert.True(Api.Query.IsDialogOpen(E.ConfirmPopupType.ExitGame), $"{what}: the back key leaves him before {UI.G.TopWindow}");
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

    static void Do(Mischief mischief, Lesson lesson, int line, string what)
    {
        var luck = new Random(line);
        if (mischief == Mischief.Skips) Skip(lesson, what);
        if (mischief == Mischief.Restarts)
        {
            // The server counts the lesson as done when it begins, although the player has not finished it.
            RunUntil(() => Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)lesson), what);
            RestartGame();
            // An interrupted lesson is resumed even if the player does not count as new any more.
            UIKZMgr.CanDoBasicTutorial = false;
            Begin(lesson);
            UIKZMgr.CanDoBasicTutorial = true;
        }
        for (var i = 0; mischief == Mischief.TapsAnywhere && i < 20 && UIKZMgr.IsProgressTutorial; i++)
            Headless.Tap(new(luck.Next((int)Screen.Width), luck.Next((int)Screen.Height)));
    }
}
