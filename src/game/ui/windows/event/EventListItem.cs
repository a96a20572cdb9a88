/*
 * Shows one item of the event shop and starts its purchase. OnCreate sets what stays the same,
 * namely icon, name and currency, while SetMenu updates the purchase count, price and button. A
 * response to a SpecialEvent packet marks the row as stale. ButtonClick checks for room and for
 * the right to buy, then stores the item in FocusEventType and opens the confirmation dialog.
 */
using MainUI;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Confirm = E.ConfirmPopupType;
using Item = Dq.Ask.Server.EventType;
using Shop = Dq.Ask.Server;

namespace ForemostUI;

/// A row of the event shop: goods for event coins, most of them with a purchase limit.
public sealed class EventListItem(Item item) : MenuWindowItem
{
    (int Bought, bool Can) _displayed = (-1, false);

    static T.Ud.Server Account => UserData.ServerValue;

    /// Returns the mail that delivers the item. The row uses its name and icon.
    static Msg Mail(Item item) => item == Item.골드_10만 ? Msg.골드_충전 : Shop.EventItemMail(item);

    /// <summary>
    /// Gold and 마력_결정 have their amount in the name; other items use just the name of the mail that
    /// delivers them.
    /// </summary>
    static Text Name(Item item) => item switch
    {
        Item.골드_10만 => Say(Common.골드_5000_충전).With(C.Events.Gold),
        Item.마력_결정 => Text.Verbatim(C.Ui.SpaceFormat).With(
            Say(LangMessage.Name, (int)Msg.마력_결정), Say(Common.미션_수_표시).With(Shop.EventItemAmount(item))),
        _ => Say(LangMessage.Name, (int)Mail(item)),
    };

    protected override TextStyle NameStyle => Styles.Small;
    protected override Element[] Marks() => [];

    protected override void OnCreate()
    {
        Utl.Resource.Icon.Storage.SetMessageIcon(Mail(item), 0, null, _image);
        _nameText.Text = Name(item);
        _currency.Picture = SeasonalEventWindow.CoinPicture(Shop.EventItemCurrency(item));
    }

    protected override void SetEventRegiste(T.GameObjectEvents events) =>
        events.Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.SpecialEvent) MarkStale(); });

    protected override void SetMenu()
    {
        var isUnlimited = item == Item.골드_10만;
        int bought = Shop.GetEventCount(Account, item), limit = Shop.EventItemLimit(item);
        // Compares count and permission with those on display and stops if both are the same. The
        // starting count of -1 lets the first call through.
        if (!SetIfChanged(ref _displayed, (bought, Shop.CanBuyItem(Account, item)))) return;
        _infoText.Text = isUnlimited ? Say(Common.무한) : Text.Verbatim("{0} {1} / {2}").With(Say(Common.구입), bought, limit);
        // Unlimited gold is never sold out, whatever its count. For other items a count equal to
        // the limit is enough: 5 of 5 hides the price and changes the caption.
        var isSoldOut = !isUnlimited && bought >= limit;
        SetButton(Say(isSoldOut ? Common.SoldOut : Common.Buy), Shop.EventItemPrice(item), _displayed.Can);
        _price.Shown = !isSoldOut;
    }

    protected override void ButtonClick()
    {
        // The checks for room come before CanBuyItem, so a full vault or mailbox is reported
        // first. If the game data is null, the gold check does not stop the purchase.
        if (!PlayClickSound(_interactable)) return;
        // Gold is added directly, not by mail, so the vault must have room for it.
        if (item == Item.골드_10만 && Api.Query.Storage.GetGameData()?.CanChangeGold(C.Events.Gold) == false)
            Api.Popup.ShowDialog(Confirm.NotEnoughGoldStorage);
        else if (item != Item.골드_10만 && !UserData.Server.CanAddUserMsg(1)) Api.Popup.ShowDialog(Confirm.NotEnoughMsgBox);
        else if (Shop.CanBuyItem(Account, item))
        {
            global::UI.G.FocusEventType = item;
            Api.Popup.ShowDialog(Confirm.AskSpecialReward);
        }
        else Api.Popup.ShowDialog(Confirm.AlreadyPurchase);
    }
}
