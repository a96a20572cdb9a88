using T.Server;
using T.Storage;

namespace T.Purchase;

/// One purchase, from the payment until the server has given the goods. Who only uses something that he holds has no payment.
public sealed class PurchaseInfo(StoreItemType storeItemType)
{
    /// Packages of events cost nothing: the server decides by the rules of the event who gets them.
    public const string EventOrder = "event-", NoReceipt = "no-receipt";

    const int ShortestProof = 6;

    public StoreItemType StoreItemType = storeItemType;
    public WeekGoods WeekGoods;
    public int ClientEventSession;
    public PurchaseStore PurchaseStore;
    public string? OrderId, ProductId, ProductName, PurchaseToken;
    public double Price;

    /// Where the device keeps it; empty if there was no room.
    public string? DiskKey;

    /// Who has paid; null if nobody had signed in yet.
    public string? UserId;

    public bool HaveReceipt() => OrderId is { Length: >= ShortestProof } && PurchaseToken is { Length: >= ShortestProof };
}
