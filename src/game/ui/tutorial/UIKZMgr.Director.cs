using T.Guardian;
using T.Lang.UI;
using T.Map.Stage;
using T.SubId;
using Lesson = KZ.Tutorial.Tutorial;
using StageQuery = Api.Query.Stage;

namespace KZ.UI;

using Window = E.WindowType;

// Starts lessons, one at a time, while no animation covers the battle and no dialog is open. Lessons requested meanwhile are queued. The
// texts are in texts/LangTutorial.tsv. A lesson is a routine that calls a few functions (UIKZMgr.Steps.cs):
//
//     IEnumerator<Pause> Tutorial_Step_12()
//     {
//         ShowBattle(StoppedParts.All);
//         yield return Read(top: true);
//         yield return Press("Tuto_Menu6Btn", static () => HasOpened(MenuType.Servant));
//         yield return Read(top: true, of: "Tuto_Servant_Info");
//     }
//
// The elements are found by the names of their objects, and may scroll or appear later. While the hand points to an element, only that
// element and "Skip" can be pressed. If the element is not visible, or `anyTap` is set, everything can be pressed.
partial class UIKZMgr
{
    const string RunningKey = "Tutorial";
    const int LastBasicStage = 10;

    /// Lessons for new players only.
    static readonly HashSet<Lesson> s_basic =
    [
        Lesson.Step_1_게임_방법_안내, Lesson.Step_2_골드_및_골드_보관함_안내, Lesson.Step_3_피렐_육성_안내,
        Lesson.Step_4_보스안내, Lesson.Step_5_가디언_획득_및_안내, Lesson.Step_6_가디언_육성안내, Lesson.Step_10_마석,
    ];

    /// Lessons that explain a window. They begin while it is in front, or not at all.
    static readonly Dictionary<Lesson, Window> s_windows = new()
    {
        [Lesson.Step_8_1_성물_획득] = Window.RelicWindow,
        [Lesson.Step_11_업적] = Window.MissionsWindow,
        [Lesson.Step_13_컨텐츠] = Window.SubContentsWindow,
        [Lesson.Step_14_레이드] = Window.RaidWindow,
        [Lesson.Step_15_탐험] = Window.ExplorationWindow,
        [Lesson.Step_16_미니게임] = Window.MiniGameWindow,
        [Lesson.Step_17_스토리] = Window.MainStoryWindow,
        [Lesson.Step_18_서번트_레이드] = Window.RaidWindow,
        [Lesson.Step_20_크루] = Window.MyInfoWindow,
        [Lesson.Step_23_스킬석_생성] = Window.AlchemyWindow,
        [Lesson.Step_25_봉인석_생성] = Window.AlchemyWindow,
        [Lesson.Step_27_코믹_스토리] = Window.SubStoryWindow,
        [Lesson.Step_28_계정_연동] = Window.OptionWindow,
    };

    readonly List<Lesson> _queuedLessons = [];

    /// Lessons that have begun. The server may not have stored them yet.
    readonly HashSet<Lesson> _startedLessons = [];

    Lesson _focusTutorial;

    /// The lesson during which the game was closed. It begins again.
    Lesson _interrupted;

    /// The last line of the lesson that came with a gift of gold, so that no gift is given twice.
    int _lastGiftLine;
    bool _isRepeated, _isPlaying;
    int _stage = -1;

    /// True for new players, who get the basic lessons. Set when the game starts.
    public static bool CanDoBasicTutorial { get; set; }

    public Group.Tutorial.Tutorial? TutoGroup => field ??= _groups[Enum.Group.EnumToIndex(K.Group.Tutorial)] as Group.Tutorial.Tutorial;

    /// True if no animation covers the battle, and the stage is not changing.
    static bool IsBattleIdle => Dq.Timer.GetState() == global::T.Timer.State.Default && !Api.Query.Map.IsStageOrAreaMoving;

    static bool IsQuestion(Window window) =>
        window is Window.ConfirmWindow or Window.YesNoWindow or Window.NickNameWindow or Window.SelectLoginWindow;

    public bool IsDoneTutorial(Lesson tutorial) =>
        tutorial != _interrupted
        && (_startedLessons.Contains(tutorial) || Dq.Ask.Server.GetIsDoneTutorial(UserData.ServerValue, (int)tutorial));

    bool CanQueue(Lesson lesson) =>
        Dq.Starter.IsPlaying
        && (CanDoBasicTutorial || lesson == _interrupted || !s_basic.Contains(lesson))
        && !IsDoneTutorial(lesson)
        && Script(lesson) is not null;

    public void SetTutorial(Lesson tutorial)
    {
        if (tutorial == _focusTutorial || _queuedLessons.Contains(tutorial) || !CanQueue(tutorial)) return;
        _queuedLessons.Add(tutorial);
        if (_focusTutorial == Lesson.None) SaveNextLesson();
    }

    public void UpdateTutorial()
    {
        if (!Dq.Starter.IsPlaying)
        {
            if (_isPlaying) ResetLessons();
            return;
        }
        if (!_isPlaying) OnGameEntered();
        if (_focusTutorial != Lesson.None) TutoGroup?.IsSuspended = IsQuestion(global::UI.G.TopWindow);
        else if (TutoGroup is not null) BeginNext();
    }

    /// Called when a player enters the game. A lesson that was not finished when the game was closed counts as not done.
    void OnGameEntered()
    {
        _isPlaying = true;
        _stage = StageQuery.CurrentStage;
        if (Api.Disk.GetString(RunningKey, "").Split(' ') is not [var running, var userId, .. var given] || userId != G.UserId) return;
        _interrupted = (Lesson)int.Parse(running);
        _lastGiftLine = given is [var line] ? int.Parse(line) : 0;
    }

    void BeginNext()
    {
        if (_queuedLessons.Count == 0 || !IsBattleIdle || IsQuestion(global::UI.G.TopWindow)) return;
        for (var i = 0; i < _queuedLessons.Count; i++)
        {
            var lesson = _queuedLessons[i];
            var isOver = !CanQueue(lesson) || IsObsolete(lesson);
            if (!isOver && !CanBeginNow(lesson)) continue;
            _queuedLessons.RemoveAt(i--);
            if (isOver) continue;
            Begin(lesson);
            return;
        }
    }

    /// True if the subject of the lesson does not exist any more.
    static bool IsObsolete(Lesson lesson) => lesson switch
    {
        // The window with the first relic opens only after its box.
        Lesson.Step_8_1_성물_획득 => false,
        _ when s_windows.TryGetValue(lesson, out var window) =>
            global::UI.G.TopWindow != window || lesson == Lesson.Step_28_계정_연동 && global::UI.G.LoginType != Api.Game.LogInType.Guest,
        Lesson.Step_4_보스안내 or Lesson.Step_5_가디언_획득_및_안내 => !StageQuery.IsBossRegion,
        Lesson.Step_8_성물_뽑기 or Lesson.Step_19_나자르 => G.IsLobbyOpen,
        Lesson.Step_22_컴페니언_안내 => HasParty || Api.Query.Guardian.HireCount == 0,
        Lesson.Step_24_스킬석_장착 => Dq.Ask.SkillStorage.GetInventoryCount(UserData.SkillStorageValue) != 1 || HasEquippedSkillStone(),
        Lesson.Step_26_봉인석_장착 => Api.Query.Storage.GetGameData()?.SealedInventoryCount != 1 || HasEquippedSealedStone(),
        _ => false,
    };

    static bool HasEquippedSealedStone()
    {
        for (var i = 1; i <= 40; i++)
            if (Api.Query.Guardian.GetGameData((GuardianType)i) is { } guardian && Dq.Ask.Equip.IsValidEquipId(guardian.SealedStoneId))
                return true;
        return false;
    }

    /// Lessons about the battle wait until the lobby is closed and no special battle is running.
    static bool CanBeginNow(Lesson lesson)
    {
        // The player may have closed the window in this frame.
        if (s_windows.TryGetValue(lesson, out var window))
            return global::UI.G.TopWindow == window && !Api.Events.IsQueued<E.PopupUIRequest>();
        if (G.IsLobbyOpen || StageQuery.Special != SpecialBattle.None) return false;
        return lesson switch
        {
            Lesson.Step_2_골드_및_골드_보관함_안내 or Lesson.Step_3_피렐_육성_안내 => !StageQuery.IsBossRegion,
            // Nazar can arrive while a window is open.
            Lesson.Step_19_나자르 => global::UI.G.TopWindow == Window.None,
            _ => true,
        };
    }

    void Begin(Lesson lesson)
    {
        _focusTutorial = lesson;
        _isRepeated = lesson == _interrupted;
        _startedLessons.Add(lesson);
        // A lesson about a window does not replace an interrupted lesson, which can still be resumed.
        if (!s_windows.ContainsKey(lesson) || !CanResume(_interrupted))
        {
            _interrupted = Lesson.None;
            SaveGift(_isRepeated ? _lastGiftLine : 0);
        }
        SendTutorialPacket();
        PostTutorialMessage(TutorialMessage.None);
        TutoGroup!.Canvas!.Order = G.IsLobbyOpen ? C.Ui.Tutorial_UpOrder : C.Ui.Tutorial_DefaultOrder;
        TutoGroup.ReadyTurorial((LangTutorial)lesson);
        s_activeManager = this;
        Start(Run(Script(lesson)!));
    }

    IEnumerator<Pause> Run(Func<IEnumerator<Pause>> script)
    {
        yield return Start(script());
        yield return Pause.Frame;
        EndTutorial();
    }

    void SendTutorialPacket()
    {
        var lesson = (int)_focusTutorial;
        Server.Request(P.Packet.TutorialProgress, lesson, () => P.TutorialProgress.Req.GetFromPool(lesson), static _ => { });
    }

    /// Stores the next lesson, so that it is not lost if the game is closed.
    void SaveNextLesson()
    {
        var next = CanResume(_interrupted) ? _interrupted : _queuedLessons.Find(CanResume);
        SaveRunning(next == Lesson.None ? "" : $"{(int)next} {G.UserId} {(next == _interrupted ? _lastGiftLine : 0)}");
    }

    /// Stores the save together with this record, so that the gift is neither lost nor given twice if the game is killed.
    void SaveGift(int line)
    {
        _lastGiftLine = line;
        global::Utl.DqData.SaveAllUserDataAtDisk();
        SaveRunning($"{(int)_focusTutorial} {G.UserId} {line}");
    }

    static void SaveRunning(string running)
    {
        Api.Disk.SetString(RunningKey, running);
        Preferences.Flush();
    }

    /// Called by the "Skip" button.
    public void Skip()
    {
        Api.Popup.Click();
        EndTutorial();
    }

    /// Ends the lesson, and requests the one that follows it.
    public void EndTutorial()
    {
        if (_focusTutorial == Lesson.None) return;
        var ended = _focusTutorial;
        Stop();
        // The skills that a lesson has hidden are shown again.
        Api.Events.AddEvent(E.TutorialAction.GetFromPool((int)ended, 0));
        Lesson? next = ended switch
        {
            Lesson.Step_5_가디언_획득_및_안내 when _stage > 5 => Lesson.Step_6_가디언_육성안내,
            Lesson.Step_6_가디언_육성안내 => Lesson.Step_22_컴페니언_안내,
            Lesson.Step_10_마석 => Lesson.Step_21_컨텐츠_개방_안내,
            _ => null,
        };
        if (next is { } follows) SetTutorial(follows);
        SaveNextLesson();
        if (_queuedLessons.Count > 0) return;
        SetDefaultTutorialMessage(false);
        ShowNextGuardian();
    }

    void Stop()
    {
        _focusTutorial = Lesson.None;
        StopRoutines();
        UseOnlyTutoValueReset();
        TutoGroup?.EndLesson();
        s_activeManager = null;
    }

    /// Called after a logout.
    void ResetLessons()
    {
        Stop();
        _queuedLessons.Clear();
        _startedLessons.Clear();
        _isPlaying = false;
        _interrupted = Lesson.None;
    }

    /// Lets the battle continue normally.
    public static void UseOnlyTutoValueReset()
    {
        s_CanEnemyDamage = true;
        s_CanEnemyBouce = true;
        s_TimerStop = false;
        s_StopStar = false;
    }

    static void PostTutorialMessage(TutorialMessage message) => Api.Events.AddEvent(E.TutorialMessage.GetFromPool(message));

    /// Shows new players what to do next.
    public void SetDefaultTutorialMessage(bool checkTuto)
    {
        if (checkTuto && IsProgressTutorial) return;
        if (!Dq.Game.F.IsTutorialLock()) PostTutorialMessage(TutorialMessage.None);
        else if (StageQuery.CurrentStage > 5) PostTutorialMessage(TutorialMessage.스테이지10을_클리어_해보자);
        else if (StageQuery.CurrentStage > 1)
            PostTutorialMessage(IsDoneTutorial(Lesson.Step_5_가디언_획득_및_안내)
                ? TutorialMessage.제한_시간_내에_가디언_보스를_쓰러뜨려_보자
                : TutorialMessage.몬스터를_쓰러뜨려_5스테이지_보스라운드까지_가보자);
        else if (IsDoneTutorial(Lesson.Step_4_보스안내)) PostTutorialMessage(TutorialMessage.제한_시간_내에_보스_몬스터를_쓰러뜨려보자);
        else if (IsDoneTutorial(Lesson.Step_3_피렐_육성_안내)) PostTutorialMessage(TutorialMessage.몬스터를_쓰러뜨려_보스라운드까지_가보자);
        else if (IsDoneTutorial(Lesson.Step_1_게임_방법_안내)) PostTutorialMessage(TutorialMessage.몬스터를_쓰러뜨려_다음_라운드로_가보자);
    }
}
