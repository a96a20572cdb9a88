/*
 * Shows the relic that UI.G.FocusRelicType selects and offers to retire it. OpenWinodw fills the
 * window and keeps the verdict on retiring in the button's Dimmed flag, which ButtonClick reads
 * back. A click opens at most a dialog; no ruby is spent here.
 */
using T.SubId;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Shows a relic. The player can pay rubies to give it back for a refund.
public sealed partial class RelicWindow : PopupWindow
{
    Image _frame, _icon, _bg;
    Label _name, _price, _refund;
    Paragraph _info;
    Button _retireButton;

    static Gd.Relic.Relic? Data => Api.Query.Relic.GetRelic(UI.G.FocusRelicType);

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        if (Data is not { } relic) return;
        RelicPicture.Show(relic, _icon, _bg, _frame);
        _name.Text = Say(LangRelic.Name, (int)relic.Type);
        _name.Tint(relic.IsRebirth ? C.Ui.Orange : C.Ui.Green);
        _info.Text = relic.IsRebirth ? RelicTexts.Bonus(relic) : RelicTexts.Effect(relic, relic.Value);
        var price = Confirmation.PriceOfRetiring();
        _price.Text = Text.Number(price);
        _refund.Text = Text.Number(Confirmation.Refund());
        var canPay = Api.Query.Storage.GetGameData()?.CanChangeRuby(-price) == true;
        // Without storage data canPay is false, because null == true is false, so the button is
        // dimmed then too.
        _retireButton.Dimmed = relic.Type == T.Relic.RelicType.MasterRelic || relic.IsLock || relic.IsRebirth || !canPay;
    }

    void ButtonClick()
    {
        Api.Popup.Click(!_retireButton.Dimmed);
        // A tap on the dimmed button arrives here as well, and only a locked relic gets an
        // explanation.
        if (!_retireButton.Dimmed) Api.Popup.ShowDialog(Confirm.RetireRelic);
        else if (Data is { IsLock: true }) Api.Popup.ShowDialog(Confirm.RelicIsLock);
    }
}
