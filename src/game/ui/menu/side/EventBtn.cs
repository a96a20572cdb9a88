using KZ.App.K;
using MainUI;
using Kind = Dq.Game.F.RightBtnKind;

/// What is on now, while something is.
public sealed class EventBtn() : SideBtn(Kind.EventBtn, "party")
{
    protected override Element Layout() => NewIcon.On((Button)base.Layout()!, E.SetNewIcon.TargetType.EventAchievement);

    protected override bool HasPlace => G.EventButtonView && base.HasPlace;

    public override void BtnClick()
    {
        E.WindowType? window = KZ.App.Act.Publisher switch { Publisher.QuorvulGames => E.WindowType.BingoEventWindow, Publisher.Sarvo => E.WindowType.GameEventWindow, _ => null };
        if (window is not { } opens) return;
        Api.Popup.Open(opens);
        Api.Popup.Click();
    }
}
