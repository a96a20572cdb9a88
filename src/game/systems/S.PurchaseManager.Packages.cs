using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace S;

partial class PurchaseManager
{
    /// A package of an event comes once, so the server says first whether it may. Until it has, further wishes do not count.
    public static void BuyPackage(StoreItemType item) =>
        Server.Ask(P.Packet.CanPurchase, item, () => P.CanPurchase.Req.GetFromPool(item, C.Game.ClientEventSession), answer =>
        {
            if (Reply.Of<P.CanPurchase.Res>(answer) is not { } res) return;
            if (res.CanPurchaseItem) Api.Events.AddEvent(E.PaymentItem.GetFromPool(item));
            else Api.Popup.Tell(Confirm.AlreadyPurchase);
        });
}
