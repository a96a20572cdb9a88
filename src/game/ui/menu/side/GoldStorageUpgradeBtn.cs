namespace MainUI;

/// Opens the window that enlarges the gold vault.
public sealed class GoldStorageUpgradeBtn : Behaviour
{
    protected override Element Layout() => RoundButton(Art.Picture("things/gold-bag"), ButtonClick).Named("Tuto_Storage");

    public void ButtonClick()
    {
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.GoldStorageUpgradeWindow, hideOthers: true);
    }
}
