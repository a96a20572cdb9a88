namespace MainUI;

/// Opens the achievements and rankings of the platform.
public sealed class GoogleBtn() : PlatformBtn(Dq.Game.F.RightBtnKind.GoogleBtn)
{
    public override void ShowGoogleAchievement() => Show(Device.Achievements.Show);
    public override void ShowGoogleLeaderBoard() => Show(Device.Achievements.ShowRankings);

    /// Shows one of the platform's lists, and signs in first if necessary. The platform itself reports a failed login.
    internal static void Show(Action list)
    {
        Api.Popup.Click();
        Api.Game.PostponePauseWindow(2);
        if (Device.Account.SignedIn) list();
        else Device.Account.SignIn(_ => list());
    }
}
