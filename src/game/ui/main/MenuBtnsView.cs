using T.Map.Stage;

namespace MainUI;

/// A row of round buttons that open windows. The player can slide them aside to see more of the battle. For new players and in raids they
/// slide aside by themselves.
public sealed class MenuBtnsView(Element[] buttons) : Behaviour
{
    const string View = "MenuBtnView", Hide = "MenuBtnHide";
    const float Aside = 400;

    Element _row;
    Image _arrow;
    Animator _animator;
    bool _isView = true, _waits;

    protected override Element Layout() => Row(Sizes.Near, [
        _row = Row(Sizes.Near, buttons).KeepsRoom(),
        new Button(Looks.Round, ButtonClick)
            .Square(Sizes.Round)
            .Holding(_arrow = Image(Art.Right).Untouchable().Tall(Sizes.Sign))
            .Named("Tuto_HideBtn"),
    ]);

    protected override void OnCreate() => Object.Add(_animator = new(Sliding.Aside(_row, Aside, View, Hide)));

    protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
        .Registe((E.EndTouch _) =>
        {
            if (Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame && Dq.Game.F.IsTutorialLock()) Leave();
        })
        .Registe((E.UpdateStageStatus e) =>
        {
            if (e.RemakeStageKind == RemakeStageKind.GameStart && Dq.Game.F.IsTutorialLock() || e.RemakeStageKind.Begins.IsAway) Leave();
            else if (_waits && !Dq.Game.F.IsTutorialLock()) Come();
        })
        .EndRegiste();

    void Leave()
    {
        if (!_isView) return;
        _waits = true;
        ViewContetsBtns();
    }

    /// Brings the buttons back if they have left by themselves. If they are still moving, the next stage event does it.
    void Come()
    {
        if (!_isView) ViewContetsBtns();
        _waits = !_isView;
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
        if (_animator.IsIn(View) || _animator.IsIn(Hide)) return;
        _isView = !_isView;
        _animator.Set(Sliding.Flag, _isView);
        _arrow.Picture = _isView ? Art.Right : Art.Left;
    }
}
