using KZ.App.K;
using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// Opens the players' forum. In the QuorvulGames edition, a second button posts a screenshot there.
public sealed class CafeBtn() : SideBtn(Kind.NaverCafe, "speech")
{
    protected override Element Layout() => Column([
        base.Layout()!,
        .. IsEdition(Publisher.QuorvulGames) ? (Element[])[RoundButton(Art.Picture("things/camera"), OnClickScreenShotButton)] : [],
    ]);

    protected override bool HasPlace => (IsEdition(Publisher.Sarvo) ? Links.Community != "" : Device.Forum.Available) && base.HasPlace;

    public override void BtnClick()
    {
        ExecuteHome();
        Api.Popup.Click();
    }

    public static void ExecuteHome()
    {
        if (!KZ.App.Act.IsUseService(UseService.NaverCafe)) return;
        if (IsEdition(Publisher.Sarvo)) Device.Browser.Open(Links.Community);
        else KZ.ThirdPary.NaverCafe.Act.ExecuteHome();
    }

    public void OnClickScreenShotButton()
    {
        if (IsEdition(Publisher.QuorvulGames)) Start(Share());
    }

    /// Waits for the end of the frame, so that the picture is complete.
    static IEnumerator<Pause> Share()
    {
        yield return Pause.EndOfFrame;
        if (Pictures.Screenshot is { } screen) KZ.ThirdPary.NaverCafe.Act.ExecuteArticlePostWithImage(screen);
    }
}
