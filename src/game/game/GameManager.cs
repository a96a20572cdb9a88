/*
 * Adjusts the frame rate to touches and options, and drives the work at the end of each frame.
 * Events registered in Listen change the options and report touches; the coroutine started in the
 * first frame runs after the frame's other work, advances events and processes, and only then
 * judges whether the player was idle. The touch flag is read there before it is cleared, so that
 * order must stay. OnFrame handles the back key and an exit that has been requested.
 */
using T.Map.Stage;
using T.Option;

/// Controls taps, the frame rate and the end of the game. Runs before the other behaviours of each frame.
[FrameOrder(-2)]
public sealed partial class GameManager : S.Manager<GameManager>
{
    const int FastFrames = 45, SlowFrames = 30;

    /// Seconds without a touch until the frame rate is reduced.
    const float IdleSeconds = 30;

    /// <summary>
    /// _isOccureBeginTouch holds for one frame: RunAtFrameEnd clears it after AdjustFrameRate has
    /// read it.
    /// </summary>
    bool _isLowMode, _vibrate = true, _isOccureBeginTouch;
    float _afterLastTouchTime;

    /// <summary>
    /// Without an instance this is false, so it can be asked before the manager exists.
    /// </summary>
    public static bool LowEndMode => InstanceOrNull is { _isLowMode: true };
    public static bool Vibrate => InstanceOrNull is { _vibrate: true };

    public static DateTime DelayPauseWindow => Api.Game.DelayPauseWindow;

    /// Despite their names, these delay the pause window by one minute and by two seconds.
    public static void DelayPauseWindowThreeMinute() => Api.Game.PostponePauseWindow(Api.Game.VisitSeconds);
    public static void DelayPauseWindowFiveSecond() => Api.Game.PostponePauseWindow(2);

    protected override int EventPriority => -900;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Camera.Main is { } camera) Casting.Reset(camera);
        SetConfigValues();
        Loop.Platform.Paused += OnPaused;
        Loop.Platform.Closing += ExitGame;
    }

    protected override void OnDestroy()
    {
        // The platform's events would otherwise keep a reference to this object and call it after
        // its end.
        Loop.Platform.Paused -= OnPaused;
        Loop.Platform.Closing -= ExitGame;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Replaces a rate that SetConfigValues may have taken from the configuration in OnCreate.
        Clock.TargetFrameRate = FrameRate;
        Start(RunAtFrameEnd());
    }

    public int FrameRate => _isLowMode ? SlowFrames : FastFrames;

    protected override void Listen(T.GameObjectEvents events) => ListenForRequests(events)
        .Registe((E.SetOption e) => SetOption(e))
        .Registe((E.BeginSendPacket e) =>
        {
            // Low mode suppresses this vibration even if the option for vibration is on.
            if (_vibrate && !_isLowMode && e.Req is P.StageChange_v2.Req && Dq.Ask.Map.IsThemeEndStage(UserData.MapValue.CurrentStage))
                Device.Vibration?.Invoke();
        })
        .Registe((E.BeginTouch e) => BeginTouch(e))
        .Registe((E.Touching e) => Touching(e))
        .Registe((E.EndTouch e) => EndTouch(e))
        .Registe((E.RequestPush e) => RequestPush(e.Active))
        .Registe((E.UpdateConfigs _) => SetConfigValues())
        .Registe((E.PaymentItem _) => DelayPauseWindowThreeMinute())
        .Registe((E.ShowOrvoAds _) => DelayPauseWindowThreeMinute())
        .Registe((E.UpdateStageStatus e) =>
        {
            if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.GiveUpReprint or RemakeStageKind.EndReprint })
                ShowReprint();
        });

    void SetOption(E.SetOption e)
    {
        if (e.Type == OptionType.Vibrate) _vibrate = e.Enabled;
        if (e.Type != OptionType.LowMode) return;
        _isLowMode = e.Enabled;
        // Must be set here, because AdjustFrameRate does not run in low mode and so would not
        // lower the rate.
        Clock.TargetFrameRate = FrameRate;
    }

    public void SetConfigValues()
    {
        if (T.DqData.Get(T.IDqData.Kind.Global_Client) is T.Global.Client config)
        {
            _touchDelayTime = config.TouchDelayTime;
            Clock.TargetFrameRate = config.Fps;
        }
    }

    protected override void OnFrame()
    {
        _isEnemyHit = IsEnemyHit();
        // An exit requested during a rebirth is held back and tried again in each frame until the
        // rebirth is over.
        if (_isExitPending && !G.IsRebirth) ExitGame();
        if (Input.WentDown(Key.Escape)
            && !S.Master.IsRaidResultPending
            && !Api.Query.IsProgressTutorial
            && Dq.Starter.GetStartStep() >= Dq.StartStep.Step10_WaitLoadingPanelToInGame)
            GoBack();
    }

    static void GoBack()
    {
        Api.Events.AddEvent(E.PopupUIRequest.GetFromPool(E.PopupUIRequest.CloseType.BackButton));
        Api.Popup.Click(isEnabled: false);
        if (G.IsLobbyOpen) Api.Events.AddEvent(E.ShowLobbyPopup.GetFromPool(false));
    }

    IEnumerator<Pause> RunAtFrameEnd()
    {
        while (true)
        {
            yield return Pause.EndOfFrame;
            Api.Events.UpdateAtLastFrame();
            Api.Process.UpdateAtLastFrame();
            if (!_isLowMode) AdjustFrameRate();
            _isOccureBeginTouch = false;
            EndTouchDelay();
        }
    }

    /// Reduces the frame rate while the player does not touch the screen.
    void AdjustFrameRate()
    {
        // An attack counts as activity too. After 30 idle seconds the rate falls from 45 to 30,
        // and the next touch restores it at the end of the same frame. The rate is compared with
        // these two constants, so another one, such as 60 from the configuration, stays as it is.
        if (_attackCount > 0 || _isOccureBeginTouch)
        {
            _afterLastTouchTime = 0;
            if (Clock.TargetFrameRate == SlowFrames) Clock.TargetFrameRate = FastFrames;
        }
        else if (_afterLastTouchTime < IdleSeconds) _afterLastTouchTime += Dq.Timer.DeltaTime(T.Timer.Type.Default);
        else if (Clock.TargetFrameRate == FastFrames) Clock.TargetFrameRate = SlowFrames;
    }
}
