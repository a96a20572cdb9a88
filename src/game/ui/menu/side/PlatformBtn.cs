/*
 * Unfolds two extra buttons beside a side button and folds them again after OpenSeconds. A click
 * reaches ButtonClick, which shows them and restarts the timer; OnFrame adds up the time and hides
 * them. SideBtnsActive keeps _active and the visibility in step.
 */
using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// Shows two more buttons for a moment: the platform's achievements and its rankings.
public abstract class PlatformBtn(Kind kind) : SideBtn(kind, "trophy")
{
    const float OpenSeconds = 2;

    Element _btns;
    float _viewTime;
    bool _active;

    protected override Element Layout() => Row([
        _btns = Row([
            RoundButton(Art.Picture("things/medal"), ShowGoogleAchievement),
            RoundButton(Art.Picture("things/chart"), ShowGoogleLeaderBoard),
        ]).Hidden(),
        base.Layout()!,
    ]);

    public override void BtnClick() => ButtonClick();

    public void ButtonClick()
    {
        Api.Popup.Click();
        SideBtnsActive(true);
        _viewTime = 0;
    }

    public void SideBtnsActive(bool active) => _active = _btns.Shown = active;

    public virtual void ShowGoogleAchievement() => Api.Popup.Click();
    public virtual void ShowGoogleLeaderBoard() => Api.Popup.Click();

    protected override void OnFrame()
    {
        if (!_active) return;
        // The buttons may have been hidden meanwhile.
        if (_btns.Shown && (_viewTime += Clock.Delta) < OpenSeconds) return;
        // Also reached if the buttons were hidden elsewhere; clearing _active lets later frames
        // return at once.
        SideBtnsActive(false);
        _viewTime = 0;
    }
}
