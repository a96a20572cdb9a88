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

/// Lessons in the real game, with a pupil who reads and presses what the hand points at, or does something else at any of their lines.
public sealed class LessonChecks : IDisposable
{
    const int Patience = 1500;

    /// What he does in the middle of it.
    public enum Mischief { None, Skips, Restarts, TapsAnywhere }

    /// Where each of them is told.
    static readonly Dictionary<Lesson, Popup> s_lessons = new()
    {
        [Lesson.Step_2_골드_및_골드_보관함_안내] = Popup.None, [Lesson.Step_9_환생] = Popup.None, [Lesson.Step_11_업적] = Popup.MissionsWindow, [Lesson.Step_12_서번트] = Popup.None, [Lesson.Step_13_컨텐츠] = Popup.SubContentsWindow, [Lesson.Step_14_레이드] = Popup.RaidWindow,
        [Lesson.Step_15_탐험] = Popup.ExplorationWindow, [Lesson.Step_16_미니게임] = Popup.MiniGameWindow, [Lesson.Step_17_스토리] = Popup.MainStoryWindow, [Lesson.Step_18_서번트_레이드] = Popup.RaidWindow,
        [Lesson.Step_20_크루] = Popup.MyInfoWindow, [Lesson.Step_21_컨텐츠_개방_안내] = Popup.None, [Lesson.Step_27_코믹_스토리] = Popup.SubStoryWindow, [Lesson.Step_28_계정_연동] = Popup.OptionWindow,
    };

    public static TheoryData<Lesson> Lessons => [.. s_lessons.Keys];

    readonly Peer _peer = new();

    static KZ.UI.Group.Tutorial.Tutorial Speaker => UIKZMgr.Me!.TutoGroup!;

    public LessonChecks()
    {
        Headless.Begin();
        R.Lang.Reset(SupportLanguge.US, false);
        GameScenes.Define();
        Classroom.Make().Load();
        Scenes.Append(KZ.Scene.F.MainSceneName(KZ.Scene.K.MainScene.UI));
        Headless.Run(60);
        S.Map.Instance.GetSeaonInfo = new() { RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season };
        UI.G.LoginType = Api.Game.LogInType.Guest;
        UIKZMgr.CanDoBasicTutorial = true;
        for (var lesson = 0; lesson < 32; lesson++) Assert.True(!UIKZMgr.Me!.IsDoneTutorial((Lesson)lesson) || lesson == 0, $"{lesson}");
    }

    public void Dispose()
    {
        (Clock.Scale, UI.G.LoginType, UIKZMgr.CanDoBasicTutorial) = (1, Api.Game.LogInType.None, false);
        R.Lang.Reset(SupportLanguge.US, false);
        _peer.Dispose();
    }

    /// What the checker of groups says about the one that players see.
    [Fact]
    public void The_speaker_has_a_control_for_each_key()
    {
        KZ.UI.Controls.IControl[] controls = Speaker.Object.GetAll<KZ.UI.Controls.IControl>();
        Assert.Equal(Speaker.GroupKeysText().Skip(1).Order(), controls.Select(static control => control.Object.Name).Order());
        Assert.Equal("", KZ.UI.CheckAndFixer.Group.GetManualFixError(Speaker) + string.Concat(controls.Select(KZ.UI.CheckAndFixer.Control.GetManualFixError)));
    }

    static void Until(Func<bool> over, string what)
    {
        for (var i = 0; i < Patience && !over(); i++)
        {
            Headless.Run();
            Answer();
        }
        Assert.True(over(), what);
    }

    static void Ask(Lesson lesson)
    {
        var window = s_lessons[lesson];
        UI.G.FocusRaidType = lesson == Lesson.Step_18_서번트_레이드 ? T.Server.RaidType.ServantRaid : T.Server.RaidType.SeasonRaid;
        if (window != Popup.None && UI.G.TopWindow != window)
        {
            Api.Popup.CloseAll();
            Headless.Run(12);
            Api.Popup.Open(window);
        }
        Headless.Run(12);
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(lesson));
        Until(static () => UIKZMgr.IsProgressTutorial, $"{lesson} does not begin: {UI.G.TopWindow} is on top, area {UserData.MapValue.CurrentArea}, {Dq.Timer.GetState()}, moves: {Api.Query.Map.IsStageOrAreaMoving}, done: {UIKZMgr.Me!.IsDoneTutorial(lesson)}");
    }

    /// Notices about the connection come first.
    static bool Answer()
    {
        if (Array.Find(Scenes.GetAll<PopupWindow>(), static window => window is ConfirmWindow or YesNoWindow && window.Active && UI.G.TopWindow == window.Type) is not { } notice) return false;
        Headless.Tap(notice.Object.GetAll<Button>(alsoOff: false)[^1].Middle);
        return true;
    }

    /// He reads, and presses what he is shown.
    static void GoOn()
    {
        if (Answer()) return;
        if (Speaker.IsReadingText || View.Find("ArrowPosition") is null) Headless.Tap(new(Screen.Width / 2, Screen.Height / 2));
        else if (View.Find("RectFocus") is { } frame) Headless.Tap(frame.Middle);
    }

    /// Until something is so, or to the end.
    static void Learn(Func<bool> enough, string what)
    {
        for (var i = 0; i < Patience && UIKZMgr.IsProgressTutorial && !enough(); i++) GoOn();
        Assert.True(!UIKZMgr.IsProgressTutorial || enough(), $"{what}: {Speaker.Lesson} waits at {Speaker.ReadingIndex} for {Speaker.Target}, with {UI.G.TopWindow} on top");
    }

    /// Signs out and comes back. The battle is not in the middle of a move then, since it stays as it is here.
    static void Leave()
    {
        Until(static () => !Api.Query.Map.IsStageOrAreaMoving, "the battle moves for ever");
        // Nobody could answer for a boss.
        UserData.MapValue.CurrentArea = 1;
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        Headless.Run(3);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Headless.Run(3);
    }

    [Theory]
    [MemberData(nameof(Lessons))]
    public void What_a_line_speaks_of_is_in_sight_in_all_languages(Lesson lesson)
    {
        Ask(lesson);
        List<string> hidden = [];
        for (int line = -1, steps = 0; UIKZMgr.IsProgressTutorial && steps < Patience; GoOn(), steps++)
        {
            if (line == Speaker.ReadingIndex || !Speaker.IsReadingText) continue;
            line = Speaker.ReadingIndex;
            for (var language = SupportLanguge.KR; language < SupportLanguge.End; language++)
            {
                if (!R.Lang.Reset(language, true)) continue;
                Headless.Run(2);
                if (Speaker.Target == "") continue;
                if (!Speaker.IsInSight || View.Find("RectFocus") is not { } frame)
                {
                    hidden.Add($"{line} {language}: no {Speaker.Target}");
                    continue;
                }
                if (!Screen.Box.Contains(Corner(frame, -1)) || !Screen.Box.Contains(Corner(frame, 1))) hidden.Add($"{line} {language}: beside the screen");
                if (View.Find("ExplainTextBG") is { } words && MathF.Abs(words.Middle.Y - frame.Middle.Y) < (words.Size.Y + frame.Size.Y) / 2 - 12) hidden.Add($"{line} {language}: the words cover {Speaker.Target}");
            }
            R.Lang.Reset(SupportLanguge.US, true);
        }
        Assert.Equal([], hidden);
        Assert.Empty(Headless.Errors);

        static Vector2 Corner(Element element, int side) => element.Middle + side * (element.Size / 2 - Vector2.One);
    }

    /// The answer of the server is lost or refused as well. Afterwards the battle goes on as always, and the next lesson comes.
    [Theory]
    [MemberData(nameof(Lessons))]
    public void Nobody_gets_stuck_at_any_line(Lesson lesson)
    {
        for (var line = 0; ; line++)
        {
            foreach (var mischief in Enum.GetValues<Mischief>())
            {
                var (fault, asked) = ((line + (int)mischief) % 3, 0);
                _peer.Answer = kind => kind != P.Packet.TutorialProgress || asked++ > 0 || fault == 0 ? "{}" : fault == 1 ? null : """{ "Result": -100000 }""";
                var what = $"{lesson}, line {line}, {mischief}";
                Ask(lesson);
                Learn(() => Speaker.ReadingIndex >= line, what);
                if (!UIKZMgr.IsProgressTutorial) return;
                Do(mischief, what);
                Learn(static () => false, what);
                Assert.True(UIKZMgr.s_CanEnemyDamage && !UIKZMgr.s_TimerStop && !UIKZMgr.s_StopStar, what);
                Leave();
            }
        }
    }

    static void Do(Mischief mischief, string what)
    {
        var luck = new Random(7);
        if (mischief == Mischief.Skips)
        {
            Headless.Tap(View.Find("SkipBtn")!.Middle);
            Headless.Run(3);
            Assert.False(UIKZMgr.IsProgressTutorial, what);
        }
        if (mischief == Mischief.Restarts)
        {
            Leave();
            Assert.False(UIKZMgr.IsProgressTutorial, what);
        }
        for (var i = 0; mischief == Mischief.TapsAnywhere && i < 20 && UIKZMgr.IsProgressTutorial; i++) Headless.Tap(new(luck.Next((int)Screen.Width), luck.Next((int)Screen.Height)));
    }
}
