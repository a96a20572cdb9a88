using T.Server;
using T.Storage;

namespace T.Purchase;

/// A purchase, from the payment until the delivery. The use of an owned item has no payment.
public sealed class PurchaseInfo(StoreItemType storeItemType)
{
    /// The beginning of OrderId, and the PurchaseToken, for event packages. These cost nothing, so the server checks the rules of the event
    /// instead of a receipt.
    public const string EventOrder = "event-", NoReceipt = "no-receipt";

    const int MinReceiptLength = 6;

    public StoreItemType StoreItemType = storeItemType;
    public WeekGoods WeekGoods;
    public int ClientEventSession;
    public PurchaseStore PurchaseStore;
    public string? OrderId, ProductId, ProductName, PurchaseToken;
    public double Price;

    /// The key under which the purchase is stored on the device. Empty if all keys were in use.
    public string? DiskKey;

    /// The player who has paid, or null before the login.
    public string? UserId;

    public bool HaveReceipt() => OrderId is { Length: >= MinReceiptLength } && PurchaseToken is { Length: >= MinReceiptLength };
}
