using KZ.UI.Controls;
using T.SubId;

namespace KZ.UI.Group.Tutorial;

/// What lessons are told with: Pirel and her words, a line around what they speak of, a hand that points to what is to be pressed.
/// Nothing else can be pressed then, but "Skip".
public sealed partial class Tutorial : IUIGroup<GroupKeys>
{
    /// Whose lines these are.
    public LangTutorial Lesson { get; private set; }

    public ViewState ViewState { get; private set; }

    /// How many lines of this lesson have been read; the next one has this number.
    public int ReadingIndex { get; set; }

    /// The player is asked something more important.
    public bool GivesWay { get; set { field = value; Show(ViewState == ViewState.Visible); } }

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
        foreach (var side in _around) side.Touch.Down = _ => _hint.Play();
        _hint = Motion.Pop(_arrowPosition.Object, 1.4f);
        UnshowFocusBGAndLaycastBgNoTransparent();
        Show(false);
    }

    public void Show(bool isShow) => (ViewState, _root.Shown) = (isShow ? ViewState.Visible : ViewState.Invisible, isShow && !GivesWay);

    /// A lesson begins.
    public void ReadyTurorial(LangTutorial lesson)
    {
        UnshowFocusBGAndLaycastBgNoTransparent();
        Lesson = lesson;
        ReadingIndex = 0;
        IsReadingText = false;
        ShowExplain(false);
        Show(true);
    }

    /// A lesson has ended.
    public void Leave()
    {
        UnshowFocusBGAndLaycastBgNoTransparent();
        Lesson = LangTutorial.None;
        IsReadingText = false;
        Show(false);
    }

    public void ShowExplain(bool isShow)
    {
        _explainTextBG.Shown = isShow;
        Stand();
    }

    /// Keeps all touches away, and darkens what lies below unless it is transparent.
    public void ShowRaycastBG(bool isShow, bool isTransparent)
    {
        _forLayDisable.Shown = isShow;
        _forLayDisable.Alpha = isTransparent ? 0 : 1;
    }
}
