using Confirm = E.ConfirmPopupType;
using Window = E.WindowType;

namespace ForemostUI;

// The stack of open windows. The top one is in front.
partial class ForemostUIScene
{
    /// Windows with full-size characters. G.ResourceView is true while one is open.
    static readonly HashSet<Window> s_characterWindows =
    [
        Window.UnEquipWindow, Window.CostumeWindow, Window.AlbumDetailWindow, Window.MyInfoWindow, Window.GuardianInfoWindow,
        Window.UserDetailWindow, Window.StoryWindow, Window.ScenarioWindow, Window.RaidWindow, Window.ReprintWindow,
    ];

    static readonly HashSet<Window> s_miniGameWindows = [.. T.Server.MiniGameInfo.All.Select(static game => game.Window)];

    /// Windows that the back key does not close, because the player has to choose something or an animation is running.
    static readonly HashSet<Window> s_staysOnBack =
    [
        .. s_miniGameWindows, Window.SelectLoginWindow, Window.NickNameWindow, Window.RebirthAskWindow,
        Window.RelicAnimWindow, Window.GetItemWindow, Window.RandomAwakenWindow, Window.MultipleGachaWindow,
        Window.MiniGameResultWindow, Window.RaidResultWindow, Window.BingoEventWindow,
    ];

    /// Windows are created when they first open, from the class with the same name. Null if there is no such class.
    readonly Dictionary<Window, PopupWindow?> _popupWindows = [];

    /// Windows that close as soon as the one that replaces them is visible.
    readonly List<Window> _replacedWindows = [];

    /// The window that has just come to the front. OnFrame sets UI.G.Subject to its subject, after all listeners of the last window's close
    /// event have used the old one.
    PopupWindow? _newTopWindow;

    Window Top => _windowRecord.TryPeek(out var top) ? top : Window.None;

    /// True during a mini-game, and while the player is asked about a rebirth, a raid, a past season or a mini-game.
    bool IsDoingOtherContents
    {
        get
        {
            foreach (var window in _windowRecord)
                if (window == Window.RebirthWindow || s_miniGameWindows.Contains(window)) return true;
            return _popupWindows.GetValueOrDefault(Window.YesNoWindow) is YesNoWindow
            {
                Question: Confirm.RaidAccept or Confirm.ReprintAccept or Confirm.MiniGameAccept
            };
        }
    }

    static bool IsConfirmation(Window type) => type is Window.ConfirmWindow or Window.YesNoWindow;

    PopupWindow? Find(Window type)
    {
        if (_popupWindows.TryGetValue(type, out var window)) return window;
        var name = type == Window.NickNameWindow ? "InputNickNameWindow" : $"{type}";
        var windowType = typeof(PopupWindow).Assembly.GetType($"{nameof(ForemostUI)}.{name}");
        if (windowType?.IsSubclassOf(typeof(PopupWindow)) == true) window = (PopupWindow)Activator.CreateInstance(windowType)!;
        if (window is not null) _popupPanel.Add(window);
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
            // A few types have no window. Reports them as closed, so that callers that wait for it continue.
            Log.Error($"There is no window for {e.Type}");
            Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, e.Type));
            return;
        }
        // An open window keeps its subject, with the exceptions below.
        if (!window.Shown || !_windowRecord.Contains(e.Type)) window.About = e.About;
        var isDelayed = !IsConfirmation(e.Type)
            && e.Type is not (Window.MiniGameResultWindow or Window.RaidResultWindow or Window.InfomationWindow or Window.EventWindow
                or Window.TutorialWindow);
        if (isDelayed && !_canOpenPopup && _windowRecord.Count > 0)
        {
            Defer(e.Type);
            return;
        }
        if (isDelayed) _canOpenPopup = false;
        if (e.Type is Window.MiniGameResultWindow or Window.RaidResultWindow) SetDisablePanel(false);
        // A mini-game is not replaced, because the player has paid for the round.
        if (e.OType == E.PopupUIRequest.OpenType.StandAlone && _windowRecord.Count > 0 && !s_miniGameWindows.Contains(Top))
            _replacedWindows.Add(Top);
        // A new notice replaces the open one, because it may be more urgent. A past season that has ended replaces the one that is shown.
        if (e.Type is Window.ConfirmWindow or Window.ReprintWindow && _windowRecord.Contains(e.Type))
        {
            window.About = e.About;
            PostWindowRequest(e.Type, open: true);
        }
        PopupOpen(e.Type);
    }

    /// Puts a window that was requested too soon after another one below it. It opens when the top one closes.
    void Defer(Window type)
    {
        var top = _windowRecord.Pop();
        if (type != top) _windowRecord.Push(type);
        _windowRecord.Push(top);
    }

    /// Closes the windows that the new one replaces.
    void CloseReplacedWindows()
    {
        foreach (var type in _replacedWindows) PostWindowRequest(type, open: false);
        _replacedWindows.Clear();
    }

    static void PostWindowRequest(Window type, bool open) => Api.Events.AddEvent(E.PopupWindowRequest.GetFromPool(open, type));

    void PopupOpen(Window type)
    {
        if (Find(type) is not { } window) return;
        _replacedWindows.Remove(type);
        _popupPanel.Shown = true;
        // E.WindowType begins with the small windows.
        var isSmall = type < Window.OptionWindow;
        _shadowPanels[0].Shown = !isSmall;
        _shadowPanels[1].Shown = isSmall;
        SetResourceView(type, true);
        if (_windowRecord.Contains(type) && Top != type) CloseWindowsAbove(type);
        if (Top != type) _windowRecord.Push(type);
        _newTopWindow = window;
        window.Object.PlaceLast();
        if (!window.Shown)
        {
            window.Shown = true;
            PostWindowRequest(type, open: true);
        }
        if (G.IsLobbyOpen) SetDrawingOrders(C.Ui.ForemostUI_UpOrder, ToastPanel.UpOrder);
    }

    /// Sets the drawing order of windows and toasts. While the lobby is open they need a higher one, because it covers everything else.
    void SetDrawingOrders(int windows, int toasts)
    {
        _popupPanel.Get<Canvas>()!.Order = windows;
        _toastPanel.Canvas.Order = toasts;
    }

    /// Removes a window from the stack, and closes all windows above it.
    void CloseWindowsAbove(Window type)
    {
        List<Window> dropped = [];
        while (_windowRecord.Pop() is var above && above != type) dropped.Add(above);
        foreach (var above in dropped)
            if (!_windowRecord.Contains(above)) PostWindowRequest(above, open: false);
    }

    static void SetResourceView(Window type, bool view)
    {
        if (s_characterWindows.Contains(type)) G.ResourceView = view;
    }

    void ClosePopup(E.PopupUIRequest.CloseType cType)
    {
        var isBack = cType == E.PopupUIRequest.CloseType.BackButton;
        if (_windowRecord.Count == 0)
        {
            // Only the back key asks whether to leave the game, not a close button that was pressed twice.
            if (isBack && !G.IsLobbyOpen && global::UI.G.StartPopupType == T.Dq.StartPopup.None) Api.Popup.ShowDialog(Confirm.ExitGame);
            return;
        }
        if (isBack && (s_staysOnBack.Contains(Top) || IsConfirmation(Top) && Confirmation.IsSticky(PopupUIConfirmCancel.PopupType))) return;
        if (IsConfirmation(Top)) PopupUIConfirmCancel.PopupType = Confirm.None;
        var closed = _windowRecord.Pop();
        SetResourceView(closed, false);
        OnWindowClosed(closed);
        PostWindowRequest(closed, open: false);
        if (_windowRecord.Count == 0) ShowPendingTutorial();
        if (closed == Window.GuardianInfoWindow) Api.Events.AddEvent(E.MenuWindow.GetFromPool((int)MainUI.MenuType.Guardian, true));
    }

    static bool IsExplained(Window type) => type == Window.MiniGameResultWindow || IsConfirmation(type);

    void OnWindowClosed(Window closed)
    {
        // An explanation and the window that it explains close together.
        if (IsExplained(closed) && Top == Window.InfomationWindow || closed == Window.InfomationWindow && IsExplained(Top))
            PostWindowRequest(_windowRecord.Pop(), open: false);
        if (closed == Window.RebirthResultWindow && UserData.ServerValue.RebirthCount <= 1) Api.Popup.Open(Window.EvaluationWindow);
    }

    void CloseAll()
    {
        _replacedWindows.Clear();
        while (_windowRecord.TryPop(out var type))
        {
            if (IsConfirmation(type)) PopupUIConfirmCancel.PopupType = Confirm.None;
            else SetResourceView(type, false);
            PostWindowRequest(type, open: false);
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
        // No other window follows on the title screen.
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
        if (_popupPanel.Shown)
        {
            // Logging out from the lobby closes the lobby first. The next window then has a lower order than this one.
            _fadingDim.Get<Canvas>()!.Order = (G.IsLobbyOpen ? C.Ui.ForemostUI_UpOrder : C.Ui.ForemostUI_DefaultOrder) - 1;
            _fade.Play();
        }
        _popupPanel.Shown = false;
        foreach (var window in _popupWindows.Values) window?.Shown = false;
        SetDrawingOrders(C.Ui.ForemostUI_DefaultOrder, ToastPanel.Order);
        Dq.Game.F.ExecuteGCcollect();
    }
}
