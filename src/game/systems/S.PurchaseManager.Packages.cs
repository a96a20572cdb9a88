using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace S;

partial class PurchaseManager
{
    /// Each event package can be bought only once, so the server checks that first. Further calls are ignored until it responds.
    public static void BuyPackage(StoreItemType item) =>
        Server.Request(P.Packet.CanPurchase, item, () => P.CanPurchase.Req.GetFromPool(item, C.Game.ClientEventSession), response =>
        {
            if (Response.Check<P.CanPurchase.Res>(response) is not { } res) return;
            if (res.CanPurchaseItem) Api.Events.AddEvent(E.PaymentItem.GetFromPool(item));
            else Api.Popup.ShowDialog(Confirm.AlreadyPurchase);
        });
}
