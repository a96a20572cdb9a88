using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// A round button at the right edge of the battle. Whether this edition has the button is known just before the game begins.
public abstract class SideBtn(Kind kind, string thing) : Behaviour
{
    protected override Element Layout() => RoundButton(Art.Picture($"things/{thing}"), BtnClick);

    /// True if this edition has the button. Buttons that it lacks have a position above the screen.
    protected virtual bool HasPlace => Dq.Game.F.MainUiRightBtnYPos(kind) < 0;

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0).Registe((E.UpdateSceneStart e) =>
        {
            if (e.IsUpdateType && Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame) Shown = HasPlace;
        }).EndRegiste();
        Shown = false;
    }

    public abstract void BtnClick();

    protected static bool IsEdition(KZ.App.K.Publisher publisher) => KZ.App.Act.Publisher == publisher;
}
