using KZ.UI.Controls;
using T.SubId;

namespace KZ.UI.Group.Tutorial;

/// The display of a lesson: Pirel and his text, a frame around the element that it is about, and a hand that points to the element to
/// press. Only that element and "Skip" can be pressed then.
public sealed partial class Tutorial : IUIGroup<GroupKeys>
{
    /// The lesson that is being shown.
    public LangTutorial Lesson { get; private set; }

    public ViewState ViewState { get; private set; }

    /// The index of the next line.
    public int ReadingIndex { get; set; }

    /// True while a dialog is open that the player has to close first. The lesson is hidden then.
    public bool IsSuspended { get; set { field = value; Show(ViewState == ViewState.Visible); } }

    public override UI.K.Group GroupKind() => UI.K.Group.Tutorial;
    public override int GroupIndex() => 16;
    public override void KZUI_OnDisplay(UI.K.OnDisplay display) { }
    protected override void KZUI_OnControl(GroupKeys key, UI.K.OnControl what) { }
    protected override void KZUI_AfterAllControlInitForAutoGen() { }

    public override void OnButtonClick_Inner(SIButtonControl button) => UIKZMgr.Me?.Skip();

    protected override void OnCreate()
    {
        s_pirel.Prepare();
        _forLayDisable.Touch.Down = _explainTextBG.Touch.Down = _ => Tap();
        foreach (var side in _touchBlockers) side.Touch.Down = _ => _hint.Play();
        _hint = Motion.Pop(_arrowPosition.Object, 1.4f);
        UnshowFocusBGAndLaycastBgNoTransparent();
        Show(false);
    }

    public void Show(bool isShow) => (ViewState, _root.Shown) = (isShow ? ViewState.Visible : ViewState.Invisible, isShow && !IsSuspended);

    /// Called when a lesson begins.
    public void ReadyTurorial(LangTutorial lesson)
    {
        UnshowFocusBGAndLaycastBgNoTransparent();
        Lesson = lesson;
        ReadingIndex = 0;
        IsReadingText = false;
        ShowExplain(false);
        Show(true);
    }

    /// Called when a lesson has ended.
    public void EndLesson()
    {
        UnshowFocusBGAndLaycastBgNoTransparent();
        Lesson = LangTutorial.None;
        IsReadingText = false;
        Show(false);
    }

    public void ShowExplain(bool isShow)
    {
        _explainTextBG.Shown = isShow;
        PlaceText();
    }

    /// Blocks all touches, and darkens the screen unless isTransparent is set.
    public void ShowRaycastBG(bool isShow, bool isTransparent)
    {
        _forLayDisable.Shown = isShow;
        _forLayDisable.Alpha = isTransparent ? 0 : 1;
    }
}
