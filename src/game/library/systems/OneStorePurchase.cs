using T.Storage;

/// Sells products through a second store, which also verifies the receipts. The game does not create this behaviour: add it to a scene.
public sealed class OneStorePurchase : Behaviour
{
    /// The store's ids of this game, for payments and for receipts.
    const string PaymentAppId = "WL91000000", ReceiptAppId = "WL91000001";

    public sealed record Product(long ProductId, string ProductName, StoreItemType StoreItemType, WeekGoods WeekGoods)
    {
        public Product(long id, string name, StoreItemType item) : this(id, name, item, WeekGoods.None) { }
        public Product(long id, string name, WeekGoods goods) : this(id, name, StoreItemType.None, goods) { }
    }

    public readonly List<Product> Products = [];

    /// Requests the payment for a store item, or for weekly goods if storeItemType is None.
    public void RequestPaymenet(StoreItemType storeItemType, WeekGoods weekGoods)
    {
        var isWeek = storeItemType == StoreItemType.None;
        if (isWeek && weekGoods == WeekGoods.None) return;
        if (Products.Find(product => isWeek ? product.WeekGoods == weekGoods : product.StoreItemType == storeItemType) is { } wanted)
            Device.PaymentDesk.RequestPayment(PaymentAppId, $"{wanted.ProductId}", wanted.ProductName, PaymentResponse, PaymentError);
    }

    /// The transaction and the receipt are confidential, so they are not logged.
    void PaymentResponse(string text)
    {
        if (S.PurchaseManager.Parse<T.Purchase.OneStore.Response>(text)?.result
            is not { txid: { } transaction, receipt: { } receipt } result)
            return;
        Dev.LogFormat("The store responded to the payment: {0} {1}", result.code, result.message);
        Device.PaymentDesk.VerifyReceipt(ReceiptAppId, transaction, receipt);
    }

    static void PaymentError(string text)
    {
        var error = S.PurchaseManager.Parse<T.Purchase.OneStore.Error>(text);
        Dev.LogFormat("The payment failed: {0} {1}", error?.errorCode, error?.errorMessage);
    }

    public void Exit()
    {
        Dev.Log("Exit called!!!");
        Device.PaymentDesk.Exit();
    }

    protected override void OnDestroy() => Exit();
}
