using T.Lang.UI;
using State = T.Timer.State;

namespace ForemostUI;

/// Shows a page of the help. TutorialWindow.Pages.cs contains the pages.
public sealed partial class TutorialWindow : PopupWindow
{
    const float MaxHeight = 860;

    Element[] _tutorialPanels;
    Label _title;
    Scroll _content;

    protected override Element Layout() =>
        Window(_title = Heading(), CloseBtn, [Card([_content = Scroll(_tutorialPanels = Pages()).UpTo(MaxHeight)])]);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetTutorialPanel();
        // Pauses the battle if the page was opened by the game, not by the player.
        if (global::UI.G.ShowTutorialType == E.ShowTutorial.ShowType.fromEvent) Dq.Timer.SetState(State.OpenTutorial);
    }

    void SetTutorialPanel()
    {
        var page = Math.Max(0, (int)TutorialManager.TutorialType - 1);
        _title.Text = Say((Guide)page);
        _content.Offset = 0;
        for (var i = 0; i < _tutorialPanels.Length; i++) _tutorialPanels[i].Shown = i == page;
    }

    protected override void CloseThisWindow()
    {
        if (Dq.Timer.GetState() == State.OpenTutorial) Dq.Timer.SetState(State.Default);
        TutorialManager.TutorialType = E.TutorialType.None;
        base.CloseThisWindow();
    }
}
