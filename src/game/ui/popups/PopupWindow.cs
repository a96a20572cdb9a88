using System.Numerics;
using T.Server;
using static Engine.Motion;

namespace ForemostUI;

/// The base class of all windows. To add one, derive a class in ForemostUI with the same name as its E.WindowType. ForemostUIScene creates
/// it, and posts the events that open and close it. Api.Popup opens windows, shows messages and plays the sound of buttons.
///
/// OpenWinodw fills the window with what UI.G refers to, such as the selected relic. These values are restored whenever the window comes to
/// the front, so that other windows and late responses cannot change what a button does. If the player selects something else within the
/// window, set About. Values that a response sets apply only to the windows that it opens.
///
/// A window sends no requests: it posts an event, and the manager that owns the record sends the request and applies the response. The
/// exceptions are confirmed actions, the player's name and the account in ui/popups, and rankings and profiles in ui/windows/ranking.
public abstract class PopupWindow : Behaviour
{
    static readonly Vector3 s_offScreen = new(1000, 0, 0);

    protected PopupPanel[] _panels = [];

    /// The indexes of the visible panel, and of the panel that was chosen last. They differ until the new panel's pictures are made.
    int _panel, _nextPanel;
    protected T.GameObjectEvents _gameObjectEvents;

    Vector3 _hidePos, _showPos;
    Clip _pop;
    Button? _guideBtn;
    long _article;

    /// True while the window is opening, until its panels and pictures are ready.
    bool _check;
    bool _isPreloaded, _closeClick;

    /// True if the window is visible. Countdowns in it start then.
    protected bool IsVisible => !_check && Object.Position == _showPos;

    /// True if all panels have built their content.
    protected bool _setting;

    public E.WindowType Type { get; private set; }

    /// What the window is about. UI.G.Subject is set to it whenever the window comes to the front. Set it when the player selects something
    /// else in the window.
    internal global::UI.Subject About { get; set; }

    protected PopupWindow()
    {
        Shown = false;
        Object.Position = s_offScreen;
    }

    protected override void OnFirstFrame()
    {
        _hidePos = Object.Position;
        _showPos = _hidePos - s_offScreen;
        _pop = Pop(Object);
        Type = Enum.Parse<E.WindowType>(Object.Name);
        SetButtonImage();
        _gameObjectEvents = new(this, 0);
        SetEventRegiste();
    }

    /// Override it to set the pictures of buttons.
    protected virtual void SetButtonImage() { }

    /// Overrides register their own listeners first, and call this last.
    protected virtual void SetEventRegiste() => _gameObjectEvents.Registe<E.PopupWindowRequest>(OnRequest).EndRegiste();

    void OnRequest(E.PopupWindowRequest e)
    {
        if (e.PopupWindowType != Type) _closeClick = false;
        else if (e.IsOpen)
        {
            // The window may have been closed before this event arrived.
            if (!Shown) return;
            // Other windows that opened in the same frame may have changed it.
            global::UI.G.Subject = About;
            OpenWinodw();
            About = global::UI.G.Subject;
        }
        else CloseThisWindow();
    }

    protected override void OnFrame()
    {
        if (_check) CheckInitPanels();
        else ChangePanel();
    }

    /// Keeps the window off the screen until all its panels are complete.
    protected virtual void CheckInitPanels()
    {
        _setting = Array.TrueForAll(_panels, static panel => panel.Setting);
        if (_setting) ShowWindow();
        else HideWindow();
    }

    /// Moves the window to its place. It stays invisible until its pictures are made, so that no frame is delayed.
    protected void ShowWindow()
    {
        Object.Position = _showPos;
        if (!_isPreloaded) Object.Element!.Preload();
        _isPreloaded = true;
        if (Object.Element!.IsPreloading) return;
        _check = false;
        _pop.Play();
        Api.Events.AddEvent(E.CompleteOpenPopup.GetFromPool(Type));
    }

    protected void HideWindow() => Object.Position = _hidePos + new Vector3(1, -1, 0);

    /// Overrides call this first, and then fill in the content.
    protected virtual void OpenWinodw()
    {
        // A window that is already visible is not hidden again.
        _isPreloaded = IsVisible;
        _check = true;
        _closeClick = false;
        PopupPanel.InitBlinkTime();
        // Only one panel advances the time that all arrows share.
        var blinkPanel = Array.Find(_panels, static panel => panel.HasArrow);
        foreach (var panel in _panels) panel.CanBlinkTime = panel == blinkPanel;
    }

    protected virtual void Init()
    {
        foreach (var panel in _panels)
        {
            panel.IsInit = panel.Setting = false;
            panel.SetHidePanel(true);
        }
        Object.Position = _hidePos;
    }

    /// Overrides clean up first, and call this last.
    protected virtual void CloseThisWindow()
    {
        Init();
        Api.Events.AddEvent(E.PopupWindowResponse.GetFromPool(false, Type));
        Shown = false;
    }

    protected virtual void CloseBtn()
    {
        if (_closeClick) return;
        _closeClick = true;
        Api.Popup.Click();
        Api.Popup.Close();
    }

    protected virtual void OKBtn() { }

    /// True if panels keep their content and scroll position while another one is shown.
    protected virtual bool KeepsPanels => false;

    /// Shows one of the panels that share a place, scrolled to its top, and marks its tab. The others are moved aside, and built again when
    /// they are next shown.
    protected void ShowPanel(int chosen, params Button[] tabs)
    {
        for (var i = 0; i < tabs.Length; i++) tabs[i].IsSelected = i == chosen;
        if (!IsVisible || !_panels[_panel].Object.Active) _panel = chosen;
        _nextPanel = chosen;
        if (chosen != _panel) _panels[chosen].Object.Element!.Preload();
        for (var i = 0; i < _panels.Length; i++) SetPanelVisible(i, i == chosen || i == _panel);
        if (!KeepsPanels) _panels[chosen].SetDefaultPos();
        ChangePanel();
    }

    /// Replaces the visible panel when the pictures of the chosen one are made.
    void ChangePanel()
    {
        if (_panel == _nextPanel || _panels[_nextPanel].Object.Element!.IsPreloading) return;
        SetPanelVisible(_panel, false);
        _panel = _nextPanel;
    }

    void SetPanelVisible(int index, bool isVisible)
    {
        const float hiddenX = 600;
        var panel = _panels[index];
        panel.Object.Position = panel.Object.Position with { X = isVisible ? 0 : hiddenX };
        if (!isVisible && !KeepsPanels) panel.IsInit = false;
    }

    /// Returns the button that opens an article of the community about this window.
    protected Button ContentsGuideBtn() => _guideBtn = RoundButton(Art.Info, ContentsGuide).Hidden();

    /// Takes the article from the list that the server has sent.
    protected void SetContentGuide(ContentsGuide guide) =>
        SetArticle(global::UI.G.ContentsGuide is { } articles && (int)guide < articles.Length ? articles[(int)guide] : 0);

    /// Shows the button if there is an article. The Sarvo edition has none.
    protected void SetArticle(long article)
    {
        _article = article;
        _guideBtn!.Shown = _article > 0 && Links.HasArticles && KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo;
    }

    void ContentsGuide()
    {
        Api.Popup.Click();
        Links.OpenArticle(_article);
    }
}
