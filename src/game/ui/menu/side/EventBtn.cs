using KZ.App.K;
using MainUI;
using Kind = Dq.Game.F.RightBtnKind;

/// Opens the current event. Hidden if there is none.
public sealed class EventBtn() : SideBtn(Kind.EventBtn, "party")
{
    protected override Element Layout() => NewIcon.On((Button)base.Layout()!, E.SetNewIcon.TargetType.EventAchievement);

    protected override bool HasPlace => Window != E.WindowType.None && base.HasPlace;

    /// The window of the current event. None if there is no event, or the edition has no window for it.
    public static E.WindowType Window => !G.EventButtonView || KZ.App.Act.Publisher == Publisher.Venko ? E.WindowType.None
        : Dq.Ask.GameEvent.HasBoard(UserData.ServerValue) ? E.WindowType.BingoEventWindow : E.WindowType.GameEventWindow;

    public override void BtnClick()
    {
        if (Window == E.WindowType.None) return;
        Api.Popup.Open(Window);
        Api.Popup.Click();
    }
}
