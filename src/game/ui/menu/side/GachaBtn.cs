using Kind = Dq.Game.F.RightBtnKind;

namespace MainUI;

/// Opens the draw for the season's costumes. Only in the Sarvo edition.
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
