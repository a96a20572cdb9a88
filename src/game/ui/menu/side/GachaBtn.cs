using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// The costumes of the season.
public sealed class GachaBtn() : SideBtn(Kind.GachaBtn, "dress")
{
    public override void BtnClick()
    {
        if (!IsEdition(KZ.App.K.Publisher.Sarvo)) return;
        UI.G.FocusGachaType = T.Server.GachaType.SeasonCostume;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.SelectGachaWindow);
    }
}
