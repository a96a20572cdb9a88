namespace MainUI;

/// The achievements and rankings of the platform.
public sealed class GoogleBtn() : PlatformBtn(Dq.Game.F.RightBtnKind.GoogleBtn)
{
    public override void ShowGoogleAchievement() => Show(Device.Achievements.Show);
    public override void ShowGoogleLeaderBoard() => Show(Device.Achievements.ShowRankings);

    /// Who is not signed in is asked first; the platform tells by itself if that fails.
    internal static void Show(Action list)
    {
        Api.Popup.Click();
        Api.Game.PausesLater(2);
        if (Device.Account.SignedIn) list();
        else Device.Account.SignIn(_ => list());
    }
}
