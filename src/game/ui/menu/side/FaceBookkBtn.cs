using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// Opens the game's page in a social network.
public sealed class FaceBookkBtn() : SideBtn(Kind.FaceBook, "people")
{
    protected override bool HasPlace => Links.Community != "" && base.HasPlace;

    public override void BtnClick()
    {
        Api.Game.PostponePauseWindow(Api.Game.VisitSeconds);
        Device.Browser.Open(Links.Community);
    }
}
