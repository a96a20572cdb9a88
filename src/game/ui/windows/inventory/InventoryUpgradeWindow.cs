/*
 * Shows the bag size before and after one enlargement with its price in rubies, and requests the
 * purchase. SetSize fills the dialog on opening and again when an IncreaseInventory update
 * arrives, so a later purchase starts from the new size. The window closes once the request is
 * raised, without waiting for the result.
 */
using T.Lang.UI;

namespace ForemostUI;

/// Sells five more places for magic stones.
public sealed class InventoryUpgradeWindow : PopupWindow
{
    Label _beforeMaxSlot, _afterMaxSlot, _increaseSlot, _upgradePrice;
    Button _upgradeBtn;

    protected override Element Layout() => Dialog([
        Image(Art.Bag).Square(Sizes.Hero),
        Column([_increaseSlot = Heading(), Change(_beforeMaxSlot = Title().Centred(), _afterMaxSlot = Title().Centred())]),
        Grid(2, [
            SoftButton(Say(Common.Cancel), CloseBtn),
            _upgradeBtn = Button(Upgrade, [Label(Say(Common.Buy)), Price(Image(Art.Ruby), _upgradePrice = Small())]),
        ]),
    ]);

    protected override void SetEventRegiste()
    {
        // The player may open the window again before the last purchase is confirmed.
        _gameObjectEvents.Registe((E.UpdateInventory e) => { if (e.Kind == T.Storage.ChangeInventoryKind.IncreaseInventory) SetSize(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        SetSize();
    }

    void SetSize()
    {
        var size = Dq.Ask.Storage.GetCurrentInventorySize(UserData.StorageValue);
        var next = size + C.Storage.AddInventorySize;
        _beforeMaxSlot.Text = Text.Number(size);
        _afterMaxSlot.Text = Text.Number(next);
        // The price is looked up by the size after the purchase. With 50 places and a step of 5,
        // it is the price for 55.
        _upgradePrice.Text = Text.Number(Dq.Ask.Storage.GetInventoryIncreasePrice(next));
        _increaseSlot.Text = Say(Common.SlotsIncrease).With(C.Storage.AddInventorySize);
        // Missing storage data also dims the button, because the pattern does not match null.
        _upgradeBtn.Dimmed = Api.Query.Storage.GetGameData() is not { CanIncreaseInventorySize: true };
    }

    void Upgrade()
    {
        // The dimmed state set by SetSize decides here too, so both must keep the same meaning. A
        // press on the dimmed button leads to the ruby window and raises no request.
        if (_upgradeBtn.Dimmed)
        {
            Api.Popup.Click(isEnabled: false);
            Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
            return;
        }
        Api.Events.AddEvent(E.RequestExpansionStorage.GetFromPool(P.ExpansionStorage.ExpansionType.InventorySlot));
        CloseBtn();
    }
}
