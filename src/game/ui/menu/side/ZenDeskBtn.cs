using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// Opens the help page of the Sarvo edition.
public sealed class ZenDeskBtn() : SideBtn(Kind.ZenDesk, "info")
{
    protected override bool HasPlace => Links.Community != "" && base.HasPlace;

    public override void BtnClick()
    {
        if (!IsEdition(KZ.App.K.Publisher.Sarvo)) return;
        Api.Popup.Click();
        Device.Browser.Open(Links.Community);
    }
}
