/*
 * Sells one refill of gold. OpenWinodw stores the shop's item in _data, and a null there means
 * that nothing is filled in. While the window is open, a ruby change updates only the button and a
 * gold change only the amounts. BuyBtn then chooses between the ruby window, a dialog about the
 * full vault, and the purchase.
 */
using MainUI;
using T.Lang.UI;
using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// Fills the vault with gold for rubies, or with a refill that the player owns.
public sealed partial class ChargeGoldWindow : PopupWindow
{
    MainUIText _gold;
    Label _maxGold, _increaseGold, _priceText;
    Button _buyBtn;
    Gd.Storage.StoreItem? _data;
    bool _buttonClick;

    static Gd.Storage.Storage? Storage => Api.Query.Storage.GetGameData();

    protected override void SetEventRegiste()
    {
        _gameObjectEvents.Registe((E.UpdateStorageStatus e) =>
        {
            // An event may come before _data was found, and SetButtonState uses it without a
            // check.
            if (_data is null) return;
            if (e.Kind == UpdateStorageKind.ChangeRuby) SetButtonState();
            else if (e.Kind == UpdateStorageKind.ChangeGold) SetMaxGold();
        });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _buttonClick = false;
        _data = Storage?.GetStoreItem(StoreItemType.골드_충전);
        if (_data is null) return;
        _gold.SetGoods();
        SetMaxGold();
        _priceText.Text = _data.HaveCount > 0 ? Say(Common.Free) : Text.Number(_data.Price);
        SetButtonState();
    }

    static int GetRefillAmount(Gd.Storage.Storage storage) => storage.MaxStorageGold(storage.Ud.GoldStorageLevel);

    void SetMaxGold()
    {
        if (Storage is not { } storage) return;
        var charge = GetRefillAmount(storage);
        // The gold after the refill, cut at the limit of the vault: 900 owned plus a refill of 300
        // with a limit of 1000 shows 1000.
        _maxGold.Text = Text.Number(Math.Min(storage.MaxGold(storage.Ud.GoldStorageLevel), storage.Ud.Gold + charge));
        _increaseGold.Text = Say(Common.GoldIncreases).With(charge);
    }

    void SetButtonState() => _buyBtn.Dimmed = _data!.CanUse != T.Result.Storage.Success;

    void BuyBtn()
    {
        if (_buttonClick || Storage is not { } storage) return;
        // The dimmed button still works and leads to the ruby window. Neither refusal sets
        // _buttonClick, so the player can try again; only a purchase blocks further taps until the
        // next opening.
        if (_buyBtn.Dimmed) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
        else if (!storage.CanChangeGold(GetRefillAmount(storage)))
        {
            Api.Popup.Click(isEnabled: false);
            Api.Popup.ShowDialog(Confirm.NotEnoughGoldStorage);
        }
        else
        {
            _buttonClick = true;
            Dq.Game.F.Purchase_v2(new T.Purchase.PurchaseInfo(StoreItemType.골드_충전));
            CloseBtn();
        }
    }
}
