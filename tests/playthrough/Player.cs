using System.Numerics;
using ForemostUI;
using Start = Dq.StartStep;

namespace Playthrough;

/// Plays the game by touches, like the simulated players of tools/balance. One finger hits the enemy, and another one uses the menus.
/// An activity is a sequence of steps. A step is the time until the next one, or another activity that runs first.
sealed partial class Player(Action<string> saveScreenshot, double careless)
{
    const int BattleFinger = 1, MenuFinger = 2;

    /// TouchSeconds passes after a simple touch, and LookSeconds if the player reads or looks for something first.
    const double TapsPerSecond = 5, TouchSeconds = .15, LookSeconds = .5;

    static readonly Vector2 s_enemy = new(Screen.Width / 2, 720);

    readonly HashSet<string> _captured = [];
    readonly Stack<IEnumerator<Step>> _activities = [];
    readonly record struct Step(double Seconds, IEnumerable<Step>? First = null)
    {
        public static implicit operator Step(double seconds) => new(seconds);
    }

    double _nextTap, _nextTouch;
    (PopupWindow? Window, int Touches) _lastWindow;

    /// True if the player uses no menu, but only fights.
    internal bool IsOnlyFighting => _activities.Count == 0 && _stage > 0 && Api.Query.CanEnemyDamege;

    /// Whether the player ignores a lesson or an animation this time.
    bool IsCareless => Dq.RandomNumbers.Source.NextDouble() < careless;
    static Vector2 RandomPosition => new(Dq.RandomNumbers.Source.Next((int)Screen.Width), Dq.RandomNumbers.Source.Next((int)Screen.Height));

    static double Now => Clock.UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    internal void Act()
    {
        var isPlaying = Dq.Starter.GetStartStep() == Start.Step11_CompleteAll;
        if (isPlaying) TrackProgress();
        // An open window may cover the enemy.
        if (isPlaying && Now >= _nextTap && UI.G.TopWindow == E.WindowType.None)
        {
            _nextTap = Now + 1 / TapsPerSecond;
            Tap(s_enemy, BattleFinger);
        }
        if (Dq.Timer.GetState() != T.Timer.State.Default && IsCareless)
        {
            Tap(RandomPosition);
            if (Dq.RandomNumbers.Source.Next(20) == 0) Input.Press(Key.Escape);
        }
        if (Now < _nextTouch) return;
        _nextTouch = Now + LookSeconds;
        if (FollowLesson())
        {
            // A lesson about a window does not end the activity that has opened it.
            if (UI.G.TopWindow == E.WindowType.None) _activities.Clear();
        }
        else if (MustTap) return;
        else if (_activities.Count > 0) _nextTouch = Now + ContinueActivity();
        else if (Window is { } window) ConfirmOrClose(window);
        else if (G.IsLobbyOpen) LeaveLobby();
        else if (Dq.Starter.GetStartStep() == Start.Step10_WaitLoadingPanelToInGame) Tap(s_enemy, MenuFinger);
        else if (isPlaying)
        {
            Capture("battle");
            if (ChooseActivity() is { } activity) _activities.Push(activity.GetEnumerator());
        }
    }

    /// True in a fight against a boss that the guardians cannot beat without taps. The player cannot tap while a window is open.
    static bool MustTap =>
        (Api.Query.Stage.IsBossRegion || Api.Query.Stage.IsWarpStage) && Api.Query.CanEnemyDamege && Window is null
        && Api.Cash.Map.적_최대_HP > Api.Cash.Guardians.모든_가디언의_데미지_마스터_버프_적용 * Api.Cash.Map.보스_클리어_시간;

    /// Follows a lesson: reads its texts, and presses the marked element. Returns false if the lesson needs no touch.
    bool FollowLesson()
    {
        if (!Api.Query.IsProgressTutorial || Scenes.GetAll<KZ.UI.Group.Tutorial.Tutorial>() is not [{ IsSuspended: false } lesson])
            return false;
        Capture($"{lesson.Lesson}-{lesson.ReadingIndex}{(lesson.IsReadingText ? "" : "-do")}");
        if (IsCareless) Tap(RandomPosition);
        else if (lesson.IsReadingText) Tap(s_enemy);
        else if (Scenes.FindObject("ArrowPosition") is not null && Scenes.FindObject("RectFocus") is { Element: { } frame })
            Tap(frame.Middle);
        // Over a window, a touch continues the lesson. On the battle field, the player goes on fighting.
        else if (UI.G.TopWindow != E.WindowType.None) Tap(s_enemy);
        else return false;
        return true;
    }

    /// Makes the next step of the current activity, and returns how long it takes.
    double ContinueActivity()
    {
        if (!_activities.Peek().MoveNext())
        {
            _activities.Pop();
            return 0;
        }
        if (_activities.Peek().Current is { First: { } first } step)
        {
            _activities.Push(first.GetEnumerator());
            return step.Seconds;
        }
        return _activities.Peek().Current.Seconds;
    }

    static void Tap(Vector2 at, int finger = MenuFinger)
    {
        Input.Press(at, finger);
        Input.Release(at, finger);
    }

    /// The window that covers the battle, or null.
    static PopupWindow? Window =>
        View.TouchedAt(s_enemy)?.Object.Get<TouchPanel>() is null
            ? Scenes.GetAll<PopupWindow>().LastOrDefault(static window => CanTouch(window.Object.Element!))
            : null;

    /// True if a window was requested, but is not shown yet. Drawing its pictures takes real time, and the game runs faster than that.
    internal static bool IsWindowOpening => UI.G.TopWindow != E.WindowType.None && Window is null;

    /// Confirms dialogs, and closes all other windows.
    void ConfirmOrClose(PopupWindow window)
    {
        Capture(window.Object.Name);
        _lastWindow = window == _lastWindow.Window ? (window, _lastWindow.Touches + 1) : (window, 0);
        if (window.Object.GetAll<TextField>() is [{ Value: "" } field, ..]) field.Value = $"Player{Dq.RandomNumbers.Source.Next(100_000)}";
        var buttons = Buttons(window);
        if (buttons.Length == 0) Tap(s_enemy);
        // If the window is still open after several touches, a random button is pressed.
        else if (_lastWindow.Touches > 3) Tap(buttons[Dq.RandomNumbers.Source.Next(buttons.Length)].Middle);
        else Tap((window is ConfirmWindow or InputNickNameWindow ? buttons[^1] : buttons[0]).Middle);
    }

    /// Presses the largest button in the lower half.
    void LeaveLobby()
    {
        Capture("lobby");
        if (Scenes.GetAll<GameLobby.GameLobbyScene>() is not [var lobby]) return;
        var below = Buttons(lobby).Where(static button => button.Middle.Y < Screen.Height / 2);
        if (below.MaxBy(static button => button.Size.X) is { } largest) Tap(largest.Middle);
    }

    /// Returns the buttons that can be pressed, in their order.
    static Button[] Buttons(Behaviour parent) =>
        [.. parent.Object.GetAll<Button>(includeHidden: false).Where(static button => button.Interactable && CanTouch(button))];

    static bool CanTouch(Element element)
    {
        for (var hit = View.TouchedAt(element.Middle); hit is not null; hit = hit.Parent)
            if (hit == element) return true;
        return false;
    }

    /// Saves a screenshot the first time that this name is used.
    void Capture(string name)
    {
        if (_captured.Add(name)) saveScreenshot(name);
    }
}
