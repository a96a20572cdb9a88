using System.Text.Json;
using System.Text.Json.Nodes;
using Engine.Services;
using T.Lang.UI;
using T.Purchase;

namespace S;

// The communication with the platform's store.
public sealed partial class PurchaseManager
{
    const string LastGiftKey = "StoreGift", GiftCountKey = "StoreGifts";

    Store? _store;

    /// The number of items that the store gives away each day, set at each login. The store takes no money, and without a limit there would
    /// be no reason to earn anything in the game.
    public static int GiftsPerDay { get; set; } = 1;

    static DateTime LastGiftDate =>
        DateTime.TryParse(Api.Disk.GetString(LastGiftKey, ""), null, System.Globalization.DateTimeStyles.RoundtripKind, out var last)
            ? last
            : C.Time.BeginTime;
    static int GiftsToday =>
        KZ.Time.IsDayPassed((int)C.Rank.GameNormUtcOffset, LastGiftDate, Dq.UtcClock.Now) ? 0 : Api.Disk.GetInt(GiftCountKey, 0);

    public static bool HasGiftLeft => GiftsToday < GiftsPerDay;

    /// Days until the item is available for free. 0 means now.
    public static int DaysUntilFree(T.Storage.StoreItemType item) =>
        Math.Max(HasGiftLeft ? 0 : 1, Dq.Ask.Storage.DaysUntilGift(item, UserData.ServerValue, LastGiftDate));

    /// The text shown instead of a price in real money.
    public static Text FormatDaysUntilFree(int days) => days switch
    {
        _ when GiftsPerDay == 0 => Text.Verbatim("-"),
        0 => Say(Common.Free),
        1 => Say(Common.Tomorrow),
        _ => Say(Common.SomeDays).With(days),
    };

    static void CountGift() => SaveGiftCount(GiftsToday + 1, Dq.UtcClock.Now);

    internal static void SaveGiftCount(int count, DateTime last)
    {
        Api.Disk.SetInt(GiftCountKey, count);
        Api.Disk.SetString(LastGiftKey, $"{last:O}");
    }

    void BuyProductID(Goods goods)
    {
        if (_store?.Find(goods.ProductId) is { } product) _store.Buy(product);
        else Fail($"The store does not sell {goods.ProductId}");
    }

    /// The platform reports earlier purchases to OnPurchase, like new ones.
    public void RestorePurchases() => _store?.Restore(static done => Dev.LogFormat("Earlier purchases restored: {0}", done));

    static void Fail(string reason)
    {
        Dev.Log(reason);
        UI.G.Purchase = false;
    }

    public void OnOpened(Store store) => _store = store;
    public void OnOpenFailed(string reason) => Dev.LogFormat("The store cannot be opened: {0}", reason);
    public void OnPurchaseFailed(Product product, string reason) => Fail($"The purchase of {product.Id} has failed: {reason}");

    /// The purchase is confirmed to the store after the server has delivered the goods. Until then the store may report it again.
    public void OnPurchase(Purchase purchase)
    {
        if (Read(purchase.Receipt) is not { orderId: { Length: > 0 } order, purchaseToken: { } token } receipt
            || gGoodsInfos.FindGoodsByProductId(receipt.productId) is not { } goods)
            Fail($"The receipt for {purchase.Product.Id} cannot be read");
        else if (!ReadStoredPurchases().Any(info => info.OrderId == order)) SuccessPurchase(goods, order, token);
    }

    // OneStore responds with a JSON text, and only about the last payment.

    const string OneStoreAppId = "WL91000000";

    void RequestOneStorePaymenet(Goods goods) =>
        Device.PaymentDesk.RequestPayment(OneStoreAppId, goods.OneStoreProductId, "",
            text => PaymentResponse(goods, text),
            static text => Fail($"The payment has failed: {text}"));

    public static void Exit()
    {
        if (Shop == T.Server.PurchaseStore.OneStore) Device.PaymentDesk.Exit();
    }

    void PaymentResponse(Goods goods, string text)
    {
        if (Parse<T.Purchase.OneStore.Response>(text)?.result is { code: "0", txid: { Length: > 0 } order, receipt: { } receipt })
            SuccessPurchase(goods, order, receipt);
        else Fail("The store has refused the payment");
    }

    internal static TResponse? Parse<TResponse>(string text) where TResponse : class
    {
        try
        {
            return Dq.Json.ToObject<TResponse>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// Reads a receipt. Its JSON contains another JSON text as a string, which in turn contains the purchase as a string.
    static T.Purchase.GooglePlay.Result? Read(string receipt)
    {
        try
        {
            var payload = (string?)JsonNode.Parse(receipt)?["Payload"];
            return Dq.Json.ToObject<T.Purchase.GooglePlay.Result>((string?)JsonNode.Parse(payload ?? "{}")?["json"] ?? "");
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            return null;
        }
    }
}
