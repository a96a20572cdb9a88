using T.Lang.UI;
using T.Map.Stage;
using T.Server;
using Info = UI.InformationType;

namespace ForemostUI;

/// Has a view for each UI.InformationType. Set UI.G.FocusInfoType before the window opens. InfomationWindow.Views.cs fills the views.
public sealed partial class InfomationWindow : PopupWindow
{
    const int Explorations = 9;

    /// Indexed by UI.InformationType.
    Element[] _parents;
    Label _title;
    float _timerTime;

    /// The view to return to when the current one is closed. None closes the window.
    Info _closeType = Info.None;

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.UpdateStageStatus e) =>
            {
                if (e is { IsFinish: true, RemakeStageKind: RemakeStageKind.Clear } && UI.G.FocusInfoType == Info.MonsterHP) SetHpText();
            })
            .Registe((E.ClosePopup _) => _closeType = Info.None);
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Show(UI.G.FocusInfoType);
    }

    void Show(Info type)
    {
        UI.G.FocusInfoType = type;
        _title.Text = Say(type == Info.Explore ? Common.Explorations : Common.Information);
        Fill(type);
        for (var i = 0; i < _parents.Length; i++) _parents[i].Shown = i == (int)type;
        _timerTime = 0;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (UI.G.FocusInfoType is not (Info.Explore or Info.BuffInfo) || (_timerTime += Clock.Delta) < 1) return;
        _timerTime -= 1;
        if (UI.G.FocusInfoType == Info.Explore) SetExploreTimeText();
        else SetBuffTimeText();
    }

    /// Opens the window of the exploration.
    void AdventureBtn(int index)
    {
        var can = Dq.Ask.Adventure.IsValidAdventureKind((AdventureKind)index);
        Api.Popup.Click(can);
        if (!can) return;
        UI.G.FocusAdventureKind = (AdventureKind)index;
        Api.Popup.Close();
        Api.Popup.Open(E.WindowType.ExplorationWindow, hideOthers: true);
    }

    void AdventureInfoBtn(int index)
    {
        Api.Popup.Click();
        UI.G.FocusAdventureKind = (AdventureKind)index;
        _closeType = Info.Explore;
        Show(Info.AdventureInfo);
    }

    /// Returns from the details to their list, or closes the window.
    protected override void CloseBtn()
    {
        if (_closeType == Info.None)
        {
            base.CloseBtn();
            return;
        }
        Api.Popup.Click();
        Show(_closeType);
        _closeType = Info.None;
    }

    /// If the back key has closed the details, the window opens again with the list.
    protected override void CloseThisWindow()
    {
        base.CloseThisWindow();
        if (_closeType == Info.None) return;
        UI.G.FocusInfoType = _closeType;
        _closeType = Info.None;
        Api.Popup.Open(E.WindowType.InfomationWindow, hideOthers: true);
    }
}
