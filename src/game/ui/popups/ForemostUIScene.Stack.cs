using Confirm = E.ConfirmPopupType;
using Window = E.WindowType;

namespace ForemostUI;

// The stack remembers which windows are open; the one on top is in front.
partial class ForemostUIScene
{
    /// These show people in full, whose pictures the game keeps meanwhile.
    static readonly HashSet<Window> s_views =
    [
        Window.UnEquipWindow, Window.CostumeWindow, Window.AlbumDetailWindow, Window.MyInfoWindow, Window.GuardianInfoWindow,
        Window.UserDetailWindow, Window.StoryWindow, Window.ScenarioWindow, Window.RaidWindow, Window.ReprintWindow,
    ];

    static readonly HashSet<Window> s_games = [.. T.Server.SmallGame.All.Select(static game => game.Window)];

    /// The back key does not get past these: something has to be chosen, or is still going on.
    static readonly HashSet<Window> s_staysOnBack =
    [
        .. s_games, Window.SelectLoginWindow, Window.NickNameWindow, Window.RebirthAskWindow,
        Window.RelicAnimWindow, Window.GetItemWindow, Window.RandomAwakenWindow, Window.MultipleGachaWindow,
        Window.MiniGameResultWindow, Window.RaidResultWindow, Window.BingoEventWindow,
    ];

    /// Made when they first open, each from the class of its name.
    readonly Dictionary<Window, PopupWindow?> _popupWindows = [];

    /// They stay until the one that opens alone is there.
    readonly List<Window> _leaving = [];

    /// It has just come to the front. Whoever hears that another one has closed still finds in UI.G what that was about.
    PopupWindow? _front;

    Window Top => _windowRecord.TryPeek(out var top) ? top : Window.None;

    /// The player is in a small game, or thinks about one, another fight or a new life.
    bool IsDoingOtherContents
    {
        get
        {
            foreach (var window in _windowRecord)
                if (window == Window.RebirthWindow || s_games.Contains(window)) return true;
            return _popupWindows.GetValueOrDefault(Window.YesNoWindow) is YesNoWindow
            {
                Asked: Confirm.RaidAccept or Confirm.ReprintAccept or Confirm.MiniGameAccept
            };
        }
    }

    static bool IsConfirmation(Window type) => type is Window.ConfirmWindow or Window.YesNoWindow;

    PopupWindow? Find(Window type)
    {
        if (_popupWindows.TryGetValue(type, out var window)) return window;
        var name = type == Window.NickNameWindow ? "InputNickNameWindow" : $"{type}";
        var made = typeof(PopupWindow).Assembly.GetType($"{nameof(ForemostUI)}.{name}");
        if (made?.IsSubclassOf(typeof(PopupWindow)) == true) window = (PopupWindow)Activator.CreateInstance(made)!;
        if (window is not null) _popupPanel.Hold(window);
        return _popupWindows[type] = window;
    }

    void OnRequest(E.PopupUIRequest e)
    {
        if (e.Type == Window.None)
        {
            ClosePopup(e.CType);
            return;
        }
        if (e.Type == Window.InfomationWindow && (Top == Window.MiniGameResultWindow || IsConfirmation(Top))) return;
        if (IsConfirmation(e.Type) && PopupUIConfirmCancel.PopupType == Confirm.None) return;
        if (Find(e.Type) is not { } window)
        {
            // Nobody opens the few types without a window. If somebody did, whoever waits for its end would go on.
            Log.Error($"No window is called {e.Type}");
            Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, e.Type));
            return;
        }
        // Only a notice changes while it stands there.
        if (!window.Shown || !_windowRecord.Contains(e.Type) || e.Type == Window.ConfirmWindow) window.About = e.About;
        var isPaced = !IsConfirmation(e.Type)
            && e.Type is not (Window.MiniGameResultWindow or Window.RaidResultWindow or Window.InfomationWindow or Window.EventWindow);
        if (isPaced && !_canOpenPopup && _windowRecord.Count > 0)
        {
            Defer(e.Type);
            return;
        }
        if (isPaced) _canOpenPopup = false;
        if (e.Type is Window.MiniGameResultWindow or Window.RaidResultWindow) SetDisablePanel(false);
        // Nothing that comes by itself ends a round that was paid for.
        if (e.OType == E.PopupUIRequest.OpenType.StandAlone && _windowRecord.Count > 0 && !s_games.Contains(Top)) _leaving.Add(Top);
        // A notice that is being read makes room for the next one, which may be the more urgent.
        if (e.Type == Window.ConfirmWindow && _windowRecord.Contains(e.Type)) Tell(e.Type, open: true);
        PopupOpen(e.Type);
    }

    /// Two at once: the second one waits under the first.
    void Defer(Window type)
    {
        var top = _windowRecord.Pop();
        if (type != top) _windowRecord.Push(type);
        _windowRecord.Push(top);
    }

    /// What opens alone has come.
    void Leave()
    {
        foreach (var type in _leaving) Tell(type, open: false);
        _leaving.Clear();
    }

    static void Tell(Window type, bool open) => Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(open, type));

    void PopupOpen(Window type)
    {
        if (Find(type) is not { } window) return;
        _leaving.Remove(type);
        _popupPanel.Shown = true;
        // The list of windows begins with the small ones.
        var isSmall = type < Window.OptionWindow;
        _shadowPanels[0].Shown = !isSmall;
        _shadowPanels[1].Shown = isSmall;
        SetResourceView(type, true);
        if (_windowRecord.Contains(type) && Top != type) CutBackTo(type);
        if (Top != type) _windowRecord.Push(type);
        _front = window;
        window.Object.PlaceLast();
        if (!window.Shown)
        {
            window.Shown = true;
            Tell(type, open: true);
        }
        if (G.IsLobbyOpen) Raise(C.Ui.ForemostUI_UpOrder, ToastPanel.UpOrder);
    }

    /// The lobby covers what lies above the battle, so windows and notices go higher there.
    void Raise(int windows, int notices)
    {
        _popupPanel.Get<Canvas>()!.Order = windows;
        _toastPanel.Canvas.Order = notices;
    }

    /// Whoever lay above it is closed, too.
    void CutBackTo(Window type)
    {
        List<Window> dropped = [];
        while (_windowRecord.Pop() is var above && above != type) dropped.Add(above);
        foreach (var above in dropped)
            if (!_windowRecord.Contains(above)) Tell(above, open: false);
    }

    static void SetResourceView(Window type, bool view)
    {
        if (s_views.Contains(type)) G.ResourceView = view;
    }

    void ClosePopup(E.PopupUIRequest.CloseType cType)
    {
        var isBack = cType == E.PopupUIRequest.CloseType.BackButton;
        if (_windowRecord.Count == 0)
        {
            // A button that was pressed twice does not mean that.
            if (isBack && !G.IsLobbyOpen && global::UI.G.StartPopupType == T.Dq.StartPopup.None) Api.Popup.Tell(Confirm.ExitGame);
            return;
        }
        if (isBack && (s_staysOnBack.Contains(Top) || IsConfirmation(Top) && Confirmation.Stays(PopupUIConfirmCancel.PopupType))) return;
        if (IsConfirmation(Top)) PopupUIConfirmCancel.PopupType = Confirm.None;
        var closed = _windowRecord.Pop();
        SetResourceView(closed, false);
        Follow(closed);
        Tell(closed, open: false);
        if (_windowRecord.Count == 0) ShowPendingTutorial();
        if (closed == Window.GuardianInfoWindow) Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MainUI.MenuType.Guardian, true));
    }

    static bool IsExplained(Window type) => type == Window.MiniGameResultWindow || IsConfirmation(type);

    void Follow(Window closed)
    {
        // An explanation and what it explains close together.
        if (IsExplained(closed) && Top == Window.InfomationWindow || closed == Window.InfomationWindow && IsExplained(Top))
            Tell(_windowRecord.Pop(), open: false);
        if (closed == Window.RebirthResultWindow && UserData.ServerValue.RebirthCount <= 1) Api.Popup.Open(Window.EvaluationWindow);
    }

    void CloseAll()
    {
        _leaving.Clear();
        while (_windowRecord.TryPop(out var type))
        {
            if (IsConfirmation(type)) PopupUIConfirmCancel.PopupType = Confirm.None;
            else SetResourceView(type, false);
            Tell(type, open: false);
        }
    }

    void OnResponse(E.PopupWindowResponse e)
    {
        if (e.IsOpen) return;
        if (_windowRecord.Count > 0)
        {
            PopupOpen(Top);
            return;
        }
        var type = e.PopupWindowType;
        // Nothing follows over the title.
        if (type == Window.NickNameWindow || !Dq.Starter.IsPlaying)
        {
            PopupClose();
            return;
        }
        global::UI.G.StartPopupType = CheckStartPopup(global::UI.G.StartPopupType);
        if (global::UI.G.StartPopupType != T.Dq.StartPopup.None)
        {
            ShowStartPopup();
            return;
        }
        PopupClose();
        if (!IsConfirmation(type)) PopupUIConfirmCancel.PopupType = Confirm.None;
    }

    void PopupClose()
    {
        _popupPanel.Shown = false;
        foreach (var window in _popupWindows.Values) window?.Shown = false;
        Raise(C.Ui.ForemostUI_DefaultOrder, ToastPanel.Order);
        Dq.Game.F.ExecuteGCcollect();
    }
}
