using System.Numerics;
using T.Server;
using static Engine.Motion;

namespace ForemostUI;

/// A window of the foreground. Its object bears the name of its type;
/// the foreground scene switches it on and tells it to open and to close.
/// A class in ForemostUI that derives from this one and is called like its E.WindowType needs no more. Api.Popup opens windows, tells the
/// player something, and clicks, wherever you are.
/// OpenWinodw fills a window from what UI.G pointed at when somebody asked for it, and UI.G points at that again whenever the window comes
/// to the front; so neither another window nor a late answer changes what a press means. Who turns to something else within a window sets
/// its About anew, and what an answer of the server points at counts only for the windows that it opens.
/// A window never asks the server itself: it posts an event, and the manager that owns the record asks and applies the answer. The
/// exceptions are in ui/popups: what the player agrees to, his name, and his account.
public abstract class PopupWindow : Behaviour
{
    static readonly Vector3 s_aside = new(1000, 0, 0);

    protected PopupPanel[] _panels = [];

    /// Of those that share a place, the one that is seen, and the one that was chosen last.
    int _panel, _nextPanel;
    protected T.GameObjectEvents _gameObjectEvents;

    Vector3 _hidePos, _showPos;
    Clip _pop;
    Button? _guideBtn;
    long _article;
    bool _check, _rehearsed, _closeClick;

    /// It is there for all to see. What counts time begins then.
    protected bool IsSeen => !_check && Object.Position == _showPos;

    /// All panels have built what they show.
    protected bool _setting;

    public E.WindowType Type { get; private set; }

    /// What it is about: UI.G points at it again whenever the window comes to the front.
    /// Who turns to something else meanwhile sets it anew.
    internal global::UI.Subject About { get; set; }

    protected PopupWindow()
    {
        Shown = false;
        Object.Position = s_aside;
    }

    protected override void OnFirstFrame()
    {
        _hidePos = Object.Position;
        _showPos = _hidePos - s_aside;
        _pop = Pop(Object);
        Type = Enum.Parse<E.WindowType>(Object.Name);
        SetButtonImage();
        _gameObjectEvents = new(this, 0);
        SetEventRegiste();
    }

    /// Windows with buttons that are pictures dress them here.
    protected virtual void SetButtonImage() { }

    /// Others register first what they want to hear of, and end with this.
    protected virtual void SetEventRegiste() => _gameObjectEvents.Registe<E.PopupWindowRequest>(OnRequest).EndRegiste();

    void OnRequest(E.PopupWindowRequest e)
    {
        if (e.PopupWindowType != Type) _closeClick = false;
        else if (e.IsOpen)
        {
            // It may have been closed again before it heard of this.
            if (!Shown) return;
            // Others may have opened in the same frame.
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

    /// It waits beside the screen until everything in it is there.
    protected virtual void CheckInitPanels()
    {
        _setting = Array.TrueForAll(_panels, static panel => panel.Setting);
        if (_setting) ShowWindow();
        else HideWindow();
    }

    /// In its place, but unseen until its pictures are drawn, so that no frame is held up by them.
    protected void ShowWindow()
    {
        Object.Position = _showPos;
        if (!_rehearsed) Object.Element!.Rehearse();
        _rehearsed = true;
        if (Object.Element!.Rehearses) return;
        _check = false;
        _pop.Play();
        Api.Events.AddEvent(E.CompleteOpenPopup.GetFromPool(Type));
    }

    protected void HideWindow() => Object.Position = _hidePos + new Vector3(1, -1, 0);

    /// Others call this first, then fill in what they show.
    protected virtual void OpenWinodw()
    {
        // One that stands there already does not go for it.
        _rehearsed = IsSeen;
        _check = true;
        _closeClick = false;
        PopupPanel.InitBlinkTime();
        // One of them moves the clock that all arrows share.
        var clock = Array.Find(_panels, static panel => panel.HasArrow);
        foreach (var panel in _panels) panel.CanBlinkTime = panel == clock;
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

    /// Others clean up first and end with this.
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

    /// They come back as they were left.
    protected virtual bool KeepsPanels => false;

    /// One of the panels that share a place, and the tab that it lies behind. It begins at its top;
    /// the others wait aside and begin anew when they come back.
    protected void ShowPanel(int chosen, params Button[] tabs)
    {
        for (var i = 0; i < tabs.Length; i++) tabs[i].Chosen = i == chosen;
        if (!IsSeen || !_panels[_panel].Object.Active) _panel = chosen;
        _nextPanel = chosen;
        if (chosen != _panel) _panels[chosen].Object.Element!.Rehearse();
        for (var i = 0; i < _panels.Length; i++) PutPanel(i, i == chosen || i == _panel);
        if (!KeepsPanels) _panels[chosen].SetDefaultPos();
        ChangePanel();
    }

    /// The last one stays until the pictures of the next are drawn.
    void ChangePanel()
    {
        if (_panel == _nextPanel || _panels[_nextPanel].Object.Element!.Rehearses) return;
        PutPanel(_panel, false);
        _panel = _nextPanel;
    }

    void PutPanel(int index, bool isHere)
    {
        const float aside = 600;
        var panel = _panels[index];
        panel.Object.Position = panel.Object.Position with { X = isHere ? 0 : aside };
        if (!isHere && !KeepsPanels) panel.IsInit = false;
    }

    /// For windows whose contents the community explains.
    protected Button ContentsGuideBtn() => _guideBtn = RoundButton(Art.Info, ContentsGuide).Hidden();

    /// The server knows which articles there are.
    protected void SetContentGuide(ContentsGuide guide) =>
        SetArticle(global::UI.G.ContentsGuide is { } articles && (int)guide < articles.Length ? articles[(int)guide] : 0);

    /// One edition has none.
    protected void SetArticle(long article)
    {
        _article = article;
        _guideBtn!.Shown = _article > 0 && Links.HasArticles && KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo;
    }

    void ContentsGuide()
    {
        Api.Popup.Click();
        Links.Read(_article);
    }
}
