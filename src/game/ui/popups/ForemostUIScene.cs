using Confirm = E.ConfirmPopupType;
using Step = Dq.StartStep;
using Window = E.WindowType;

namespace ForemostUI;

/// The foreground: the loading screen, all windows and the toasts. It exists as long as the game runs, and is controlled by events.
/// ForemostUIScene.Stack.cs opens and closes windows, ForemostUIScene.Start.cs shows those that open when the game starts.
public sealed partial class ForemostUIScene : BaseScene
{
    const double LogoSeconds = .5;
    const float DimSeconds = .15f, PopupDelay = .1f, ConnectDelay = 1, MaxBlockSeconds = 4;

    readonly Stack<Window> _windowRecord = new(7);

    LoadingPanel _loadingPanel;
    ToastPanel _toastPanel;
    Element _logoPanel, _popupPanel, _connectPanel, _disableTouchPanel;
    Dim[] _shadowPanels;

    /// Fades out after the last window has closed. Otherwise the field would flash up for a moment if another window follows.
    Dim _fadingDim;
    Clip _fade;
    T.GameObjectEvents _gameObjectEvents;

    bool _viewConnect, _isConnecting, _waitResult, _canOpenPopup = true;
    float _time, _waitTime, _popupDelayTime;

    /// Lessons that start when no window is open, lowest number first.
    readonly SortedSet<KZ.Tutorial.Tutorial> _lessons = [];

    protected override void OnCreate()
    {
        _fadingDim.Alpha = 0;
        _fade = Motion.Fade(_fadingDim, to: 0, seconds: DimSeconds);
    }

    protected override void OnFirstFrame() => Start(Begin());

    IEnumerator<Pause> Begin()
    {
        while (Dq.Starter.GetStartStep() < Step.Step1_FoundationComplete) yield return Pause.Frame;
        while (Dq.UtcClock.Since(G.LogoToForemostUISceneChangeTime).TotalSeconds <= LogoSeconds) yield return Pause.Frame;
        G.IsLogoWait = false;
        ShowLoading();
        _gameObjectEvents = new(this, 0);
        _gameObjectEvents
            .Registe<E.UpdateSceneStart>(OnStartStep)
            .Registe((E.TouchLoadingPanel _) => OnTouchLoading())
            .Registe<E.UpdateInventory>(OnMagicStone)
            .Registe<E.UpdateSealedInventory>(OnSealedStone)
            .Registe<E.UpdateSkillInventory>(OnSkillStone)
            .Registe<E.PopupUIRequest>(OnRequest)
            .Registe<E.PopupWindowResponse>(OnResponse)
            .Registe((E.ClosePopup _) => CloseAll())
            .Registe((E.CompleteOpenPopup _) => CloseReplacedWindows())
            .Registe((E.UpdateAreaStatus e) =>
            {
                if (e.MoveAreaKind is T.Map.Stage.MoveAreaKind.EndRaid or T.Map.Stage.MoveAreaKind.EndServantRaid) SetDisablePanel(true);
            })
            .Registe<E.UpdateCash>(OnGuardianChange)
            .Registe((E.ConfirmPopupRequest _) => { if (_waitResult) SetDisablePanel(false); })
            .Registe((E.BeginSendPacket _) => DisplayLoading(true))
            .Registe((E.DisplayLoading e) => DisplayLoading(e.IsShow))
            .Registe((E.EndSendPacket e) =>
            {
                OnServerResponse(e.Res);
                DisplayLoading(false);
            })
            .Registe((E.Rebirth e) => { if (e.EventType == E.Rebirth.Type.Response) Api.Popup.CloseAll(); })
            .Registe((E.ShowEventPopup e) => ShowEventPopup(e.Type))
            .Registe((E.EndMiniGame _) => SetDisablePanel(true))
            .Registe((E.GameOverMiniGame _) => Start(EndGame()))
            .EndRegiste();
    }

    void ShowLoading()
    {
        _logoPanel.Shown = false;
        _loadingPanel.Shown = true;
    }

    /// Shows the loading screen for another login. With keepsUnit = false, its character is read from the disk again.
    public void ShowLoading(bool keepsUnit)
    {
        if (!keepsUnit) _loadingPanel.ShowMainUnitFromDiskData();
        _loadingPanel.SetReLogin();
        _loadingPanel.SetVisible(true);
    }

    protected override IEnumerator<Pause> Init()
    {
        ShowLoading();
        Api.Events.AddEvent(E.LogoOff.GetFromPool());
        yield return Pause.Frame;
        yield return Wait.LoadSceneAdditive(nameof(T.Scene.Main));
    }

    void OnStartStep(E.UpdateSceneStart e)
    {
        if (!e.IsUpdateType) return;
        if (Dq.Starter.GetStartStep() == Step.Step2_GameSystemComplete) BaseStart(T.Scene.ForemostUI);
        if (Dq.Starter.IsPlaying) BeginGame();
    }

    void OnTouchLoading()
    {
        if (Dq.Starter.GetStartStep() != Step.Step10_WaitLoadingPanelToInGame) return;
        _type = EventPopupType.Start;
        G.IsDestoryLoadingPanel = true;
    }

    protected override void OnFrame()
    {
        global::UI.G.TopWindow = Top;
        global::UI.G.DoingOtherContents = IsDoingOtherContents;
        if (_newTopWindow is not null) global::UI.G.Subject = _newTopWindow.About;
        _newTopWindow = null;
        // Real time, because a window can pause the game.
        if (!_canOpenPopup && (_popupDelayTime += Clock.RealDelta) >= PopupDelay)
        {
            _popupDelayTime = 0;
            _canOpenPopup = true;
        }
        if (_isConnecting && !_viewConnect && (_time += Clock.RealDelta) >= ConnectDelay) ShowConnect(true);
        if (_waitResult && (_waitTime += Clock.RealDelta) >= MaxBlockSeconds) SetDisablePanel(false);
    }

    void ShowConnect(bool view) => _viewConnect = _connectPanel.Shown = view;

    /// Starts or ends waiting for the server. The message about it appears only after ConnectDelay.
    void DisplayLoading(bool isShow)
    {
        if (isShow)
        {
            if (Dq.Starter.IsPlaying) _isConnecting = true;
            return;
        }
        ShowConnect(false);
        _isConnecting = false;
        _time = 0;
    }

    /// Blocks touches until a result arrives, for at most MaxBlockSeconds seconds.
    void SetDisablePanel(bool enable)
    {
        _waitTime = 0;
        _waitResult = _disableTouchPanel.Shown = enable;
    }

    /// Closes the mini-game, and its question about leaving. Waits until the player has closed other windows above it.
    IEnumerator<Pause> EndGame()
    {
        while (_windowRecord.Any(s_miniGameWindows.Contains))
        {
            if (s_miniGameWindows.Contains(Top))
            {
                Api.Popup.Close();
                yield break;
            }
            if (IsConfirmation(Top) && PopupUIConfirmCancel.PopupType == Confirm.MiniGameQuit) Api.Popup.Close();
            yield return Pause.Frame;
        }
    }
}
