using T.Map.Stage;

namespace MainUI;

/// A row of round buttons that open windows. The player can slide them aside to see more of the battle. For new players and in raids they
/// slide aside automatically.
public sealed class MenuBtnsView(Element[] buttons) : Behaviour
{
    const string View = "MenuBtnView", Hide = "MenuBtnHide";
    const float SlideDistance = 400;

    Element _row;
    Image _arrow;
    Animator _animator;
    bool _isView = true, _isHiddenAutomatically;

    protected override Element Layout() => Row(Sizes.SmallGap, [
        _row = Row(Sizes.SmallGap, buttons).KeepsRoom(),
        new Button(Looks.Round, ButtonClick)
            .Square(Sizes.Round)
            .Holding(_arrow = Image(Art.Right).Untouchable().Tall(Sizes.Sign))
            .Named("Tuto_HideBtn"),
    ]);

    protected override void OnCreate() => Object.Add(_animator = new(Sliding.CreateController(_row, SlideDistance, View, Hide)));

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.EndTouch _) =>
        {
            if (Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame && Dq.Game.F.IsTutorialLock())
                HideAutomatically();
        })
        .Registe((E.UpdateStageStatus e) =>
        {
            if (e.RemakeStageKind == RemakeStageKind.GameStart && Dq.Game.F.IsTutorialLock() || e.RemakeStageKind.StartedBattle.KeepsStage)
                HideAutomatically();
            else if (_isHiddenAutomatically && !Dq.Game.F.IsTutorialLock()) ShowAgain();
        })
        .EndRegiste();

    void HideAutomatically()
    {
        if (!_isView) return;
        _isHiddenAutomatically = true;
        ViewContetsBtns();
    }

    /// Shows the buttons again after HideAutomatically. If they are still moving, the next stage event does it.
    void ShowAgain()
    {
        if (!_isView) ViewContetsBtns();
        _isHiddenAutomatically = !_isView;
    }

    void ButtonClick()
    {
        Api.Popup.Click();
        if (!Dq.Game.F.IsTutorialLock()) ViewContetsBtns();
        else Api.Events.AddEvent(E.TutorialMessage.GetFromPool(T.Lang.UI.TutorialMessage.OpensAfterStage10));
    }

    /// Does nothing while the buttons are moving.
    public void ViewContetsBtns()
    {
        if (_animator.IsInState(View) || _animator.IsInState(Hide)) return;
        _isView = !_isView;
        _animator.Set(Sliding.Flag, _isView);
        _arrow.Picture = _isView ? Art.Right : Art.Left;
    }
}
