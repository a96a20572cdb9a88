using Engine.Services;
using T.Purchase;
using T.Server;
using T.Storage;

namespace S;

/// Buys items: first the payment, then the delivery by the server. Paid purchases are stored on this device until they are delivered.
public sealed partial class PurchaseManager : Manager<PurchaseManager>, IStoreListener
{
    public static readonly GoodsInfos gGoodsInfos = new();

    internal static PurchaseStore Shop = C.PurchaseStore;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Shop is PurchaseStore.GooglePlay or PurchaseStore.AppStore)
            Device.Store.Open(gGoodsInfos.Goodses.Select(static goods => goods.ProductId), this);
    }

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.PaymentItem e) => SendIABItemBuy(e.StoreItemType, e.WeekGoods))
        .Registe((E.UseFreeItem e) => UseHaveStoreItem(e.StoreItemType))
        .Registe((E.ReadyToPlay _) => DeliverAll())
        // The callback of a failed request is not always called.
        .Registe((E.EndSendPacket e) =>
        {
            if (e.Res is null or P.Purchase_v2.Res) UI.G.Purchase = false;
            if (e.Res is P.AccountLink.Res) AssignToPlayer();
        });

    /// Buys for real money: an item of the shop, or the goods of a week.
    public void SendIABItemBuy(StoreItemType storeItemType, WeekGoods weekGoods)
    {
        if (storeItemType == StoreItemType.ResaleCostume) G.CostumeSeason = UI.G.CostumeSeason;
        if (gGoodsInfos.FindGoods(storeItemType, weekGoods) is not { } goods) UI.G.Purchase = false;
        else if (Dq.Ask.Storage.IsEventPackage(storeItemType))
        {
            var number = System.Security.Cryptography.RandomNumberGenerator.GetInt32(int.MaxValue);
            SuccessPurchase(goods, $"{PurchaseInfo.EventOrder}{number}", PurchaseInfo.NoReceipt);
        }
        // The item is paid, but not delivered yet.
        else if (ReadOwnPurchases().FirstOrDefault(info => info.ProductId == ProductId(goods)) is { } paid) Dq.Game.F.Purchase_v2(paid);
        else if (DaysUntilFree(storeItemType) > 0) UI.G.Purchase = false;
        else if (Shop == PurchaseStore.OneStore) RequestOneStorePaymenet(goods);
        else if (Shop != PurchaseStore.None) BuyProductID(goods);
    }

    static string ProductId(Goods goods) => Shop == PurchaseStore.OneStore ? goods.OneStoreProductId : goods.ProductId;

    /// Called after the payment.
    void SuccessPurchase(Goods goods, string orderId, string purchaseToken)
    {
        var info = new PurchaseInfo(goods.StoreItemType)
        {
            WeekGoods = goods.WeekGoods,
            ClientEventSession = goods.StoreItemType == StoreItemType.ResaleCostume ? G.CostumeSeason : C.Game.ClientEventSession,
            PurchaseStore = Shop,
            OrderId = orderId,
            ProductId = ProductId(goods),
            PurchaseToken = purchaseToken,
            UserId = G.IsLoginSuccess ? G.UserId : null,
        };
        StorePurchase(info);
        if (!Dq.Ask.Storage.IsEventPackage(goods.StoreItemType)) CountGift();
        // Before the login the purchase is only stored. DeliverAll requests it when play begins.
        if (G.IsLoginSuccess) Dq.Game.F.Purchase_v2(info);
    }

    /// Uses an item that the player owns, unless it would overfill a gauge.
    public void UseHaveStoreItem(StoreItemType storeItemType)
    {
        var server = UserData.ServerValue;
        if (Casting.AwakenGageStoreItemToAwakenGage(storeItemType) is > 0 and var awaken
            && server.AwakenGage + awaken > C.Game.MaxAwakenGage)
            Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughSpaceAwakenGage);
        else if (storeItemType is StoreItemType.소환_물약_1_퍼센트 or StoreItemType.소환_물약_10_퍼센트
            && IsSummonGageFull(server.SummonGage, storeItemType))
            Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughSpaceSummonGage);
        else Dq.Game.F.Purchase_v2(new(storeItemType));
    }

    static bool IsSummonGageFull(int gage, StoreItemType potion) =>
        KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo
            ? gage >= C.Game.MaxSummonGage
            : gage + Casting.AwakenGageStoreItemToSummonGage(potion) > C.Game.MaxSummonGage;
}
