/*
 * Asks for an amount of the offer in UI.G.FocusSubStoreItemInfo and serves two kinds of trade:
 * with a ConvertType it is an exchange, without one a purchase. OpenWinodw looks up the Trade and
 * sets up the picker from it. A change of the picker goes through ChangedGageValue, which lowers
 * the amount to what can be paid before ShowAmounts writes it. OKBtn queues the event for the kind
 * of trade and closes.
 */
using T.Lang.UI;
using T.Server;
using T.Storage;

namespace ForemostUI;

/// Buys or exchanges goods. The player chooses the amount, up to what can be paid.
public sealed class BuyMultipleWindow : PopupWindow
{
    Paragraph _message;
    Label _beforeAmount, _afterAmount, _amount;
    Image[] _icons;
    AmountPicker _gage;
    Button _buyBtn;

    T.Dq.GameStoreInfo? _info;
    Trade? _trade;
    int _holdings;
    bool _btnClick;

    protected override Element Layout()
    {
        _icons = Each(2, static _ => Image());
        return Dialog([
            _message = Paragraph().As(Styles.Heading),
            Change(PictureAndAmount(_icons[0], _beforeAmount = Title()), PictureAndAmount(_icons[1], _afterAmount = Title())),
            _amount = Heading(),
            _gage = new AmountPicker(ChangedGageValue),
            Grid(2, [SoftButton(Say(Common.Cancel), CloseBtn), _buyBtn = Button(Say(Common.Exchange), OKBtn)]),
        ]);

        static Stack PictureAndAmount(Image picture, Label amount) => Column([picture.Square(Sizes.Detail), amount.Centred()]);
    }

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.UpdateStorageStatus e) =>
        {
            if (e.Kind != UpdateStorageKind.ChangeFruit || _info?.MsgType != Msg.이그드라실열매) return;
            // The stock of fruit can change while the window is open, and the amounts before and
            // after are counted from _holdings.
            _holdings = _trade!.Owned();
            ShowAmounts();
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _btnClick = false;
        _info = UI.G.FocusSubStoreItemInfo;
        if (_info is null || !Trade.All.TryGetValue(_info.MsgType, out _trade)) return;
        _message.Text = Say(_trade.Message).With(_trade.Balance());
        _icons[0].Picture = ConversionGageWindow.Goods(_trade.PaidIcon);
        _icons[1].Picture = ConversionGageWindow.Goods(_trade.GainedIcon);
        _holdings = _trade.Owned();
        _gage.Max = _trade.MaxAmount;
        // A purchase starts at 1. An exchange starts at 0, which keeps the button dimmed until an
        // amount is chosen.
        _gage.Value = _trade.ConvertType is null ? 1 : 0;
        // The picker does not call this if it already had the value.
        ChangedGageValue();
    }

    void ChangedGageValue()
    {
        if (_info is not { } offer || _trade is not { } trade) return;
        // Counts down to the largest amount that can be paid: if 5 was picked and CanPay refuses 5
        // and 4 but accepts 3, it becomes 3. An amount of 0 is not checked, which ends the loop
        // when nothing can be paid.
        var amount = _gage.Value;
        while (amount > 0 && !trade.CanPay(offer.Price, amount)) amount--;
        // A new Value makes the picker call this method again, and that pass shows the amounts.
        // Showing them here as well would do it twice.
        if (amount == _gage.Value) ShowAmounts();
        else _gage.Value = amount;
    }

    /// For an exchange, shows what the player pays and gets. For a purchase, shows the amount owned before and after.
    void ShowAmounts()
    {
        var amount = _gage.Value;
        _amount.Text = Text.Number(amount);
        _buyBtn.Dimmed = amount == 0;
        // At a price of 30 and an amount of 2, an exchange shows 60 and 2. A purchase with 5
        // already owned shows 5 and 7.
        var (before, after) = _trade!.ConvertType is null ? (_holdings, _holdings + amount) : (_info!.Price * amount, amount);
        _beforeAmount.Text = Pieces(before);
        _afterAmount.Text = Pieces(after);

        static Text Pieces(int count) => Text.Verbatim(C.Ui.PCSFormat).With(count);
    }

    protected override void OKBtn()
    {
        if (_btnClick) return;
        _btnClick = true;
        // With an amount of 0 nothing is queued, but the window still closes.
        if (_gage.Value is > 0 and var amount && _info is { } offer)
            Api.Events.AddEvent(_trade?.ConvertType is { } type
                ? E.ConvertAwakeGage.GetFromPool(type, amount)
                : E.BuyMiniGameStore.GetFromPool(offer, amount));
        CloseBtn();
    }
}
