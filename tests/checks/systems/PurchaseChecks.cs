/*
 * Checks the path of a purchase from the payment through the server request to the confirmation in
 * the store, and the items and rewards that use the same responses. A check sets the answer of the
 * fake server, posts an event through Buy or PostAndWait, and compares the requests, dialogs and
 * stored purchases. A purchase stays in the preferences until it is settled, and a later
 * ReadyToPlay event or another purchase sends it again under the same order id. The store, shop,
 * adverts and daily limit are static, so they are put back after use.
 */
using Engine.Services;
using T.Purchase;
using T.Storage;
using Xunit;
using Popup = E.ConfirmPopupType;

namespace Checks;

/// Paid purchases must neither be lost nor paid twice.
public class PurchaseChecks : FakeServerTest
{
    const StoreItemType Rubies = StoreItemType.루비_500;

    /// <summary>
    /// Read by the field initializer, before the constructor replaces the store, so that Dispose
    /// can put it back.
    /// </summary>
    readonly Store _usualStore = Device.Store;

    /// Records which products the game has confirmed.
    sealed class FakeStore : Store
    {
        internal readonly List<string> Confirmed = [];
        public override void Confirm(Product product) => Confirmed.Add(product.Id);
    }

    readonly FakeStore _store = new();

    public PurchaseChecks()
    {
        Device.Store = _store;
        // Several checks buy more than once on the same day, which a limit of 1 would refuse.
        // Dispose sets it back to 1.
        S.PurchaseManager.GiftsPerDay = 10;
        Headless.Make(new S.PurchaseManager());
        Headless.Make(new S.OrvoAdsManager());
        UI.G.Purchase = false;
        Headless.Run(3);
    }

    public override void Dispose()
    {
        Device.Store = _usualStore;
        S.PurchaseManager.GiftsPerDay = 1;
        base.Dispose();
    }

    /// <summary>
    /// Runs ten frames per second of waiting, so .5 seconds are five frames. A short wait suits
    /// checks that look at a purchase while it has no answer.
    /// </summary>
    static void PostAndWait(E.Event e, double seconds = 3)
    {
        Api.Events.AddEvent(e);
        Headless.Run((int)(seconds * 10), .1);
    }

    /// <summary>
    /// Sets the flag for a purchase in progress first, so a check can see that the game clears it,
    /// also after a refusal.
    /// </summary>
    static void Buy(StoreItemType item, double seconds = 3)
    {
        UI.G.Purchase = true;
        PostAndWait(E.PaymentItem.GetFromPool(item), seconds);
    }

    /// <summary>
    /// Counts the purchases that are still waiting for a final answer, over ten numbered places in
    /// the preferences.
    /// </summary>
    static int StoredCount => Enumerable.Range(0, 10).Count(place => Preferences.Has($"PurchaseInfo_{place}"));
    /// <summary>
    /// One entry for each request, so a repeated request counts again. Count gives the number of
    /// requests, and Distinct the number of separate purchases.
    /// </summary>
    IEnumerable<string> Orders => _fake.Sent.Where(call => call.Kind == P.Packet.Purchase_v2).Select(call => (string)call.Req["orderId"]!);

    [Fact]
    public void A_purchase_is_confirmed_to_the_store_after_its_goods_arrive()
    {
        _fake.Respond = _ => """{ "AddRuby": 500, "CurrentPaidRuby": 700 }""";
        Buy(Rubies);
        var request = _fake.Sent.Single().Req;
        Assert.Equal(
            (1, (int)Rubies, "ruby_500", 60),
            ((int)request["PurchaseStore"]!, (int)request["Item"]!, (string)request["productId"]!, (int)request["BuySession"]!));
        // The paid rubies are the server's total of 700, not the 500 added to what the device
        // knew.
        Assert.Equal((700, 0, false), (StorageRecord.PayedRuby, StoredCount, UI.G.Purchase));
        Assert.Equal([Popup.PurchaseComplete], _dialogs);
        Assert.Equal(["ruby_500"], _store.Confirmed);
    }

    [Fact]
    public void The_first_rubies_of_a_monthly_pass_can_be_claimed_immediately()
    {
        _fake.Respond = _ => "{}";
        Buy(StoreItemType.월_정액);
        // The response to the pass is an empty object, so the claim becomes possible without any
        // field from the server.
        Assert.True(G.CanRewardMonthlyRuby);
        PostAndWait(E.RequestDailyRuby.GetFromPool());
        Assert.False(G.CanRewardMonthlyRuby);
    }

    /// The game was killed before the response. The server may have delivered the goods or not.
    [Theory]
    [InlineData("""{ "AddRuby": 500, "CurrentPaidRuby": 700 }""", 700)]
    [InlineData("""{ "Result": -99978 }""", 0)]
    public void A_purchase_without_a_response_is_requested_again_after_a_restart(string response, int rubies)
    {
        // No answer arrives, so the purchase is sent once and remains stored.
        _fake.Respond = _ => null;
        Buy(Rubies, .5);
        Assert.Equal((1, 1), (Orders.Count(), StoredCount));
        Restart();
        // Clears the packets that are still waiting, so that the second request has to come from
        // the stored purchase.
        Server.RemoveAllPacket();
        _fake.Respond = _ => response;
        PostAndWait(E.ReadyToPlay.GetFromPool());
        // The repeated request must carry the same order id, by which both requests are known as
        // one purchase.
        Assert.Single(Orders.Distinct());
        // In the second row the server refuses with -99978 and no rubies are added, yet the
        // purchase counts as complete and is removed from the device.
        Assert.Equal((2, 0, rubies, false), (Orders.Count(), StoredCount, StorageRecord.PayedRuby, UI.G.Purchase));
        Assert.Equal([Popup.PurchaseComplete], _dialogs.Where(type => type != Popup.RetryConnecting));
        // Nothing is stored any more, so another start must not send a third request.
        PostAndWait(E.ReadyToPlay.GetFromPool());
        Assert.Equal(2, Orders.Count());
    }

    /// A full mailbox is a temporary reason for a refusal, an invalid receipt a permanent one.
    [Theory]
    [InlineData(-49983, Popup.NotEnoughMsgBox, 1), InlineData(-99996, Popup.UnknownErr, 1), InlineData(-99979, Popup.PurchaseFailed, 0)]
    public void A_temporarily_refused_purchase_is_delivered_later_without_another_payment(int result, Popup dialog, int stored)
    {
        _fake.Respond = _ => $$"""{ "Result": {{result}} }""";
        Buy(Rubies);
        Assert.Equal((stored, false), (StoredCount, UI.G.Purchase));
        Assert.Equal([dialog], _dialogs);
        // The store must not be told that the goods have arrived, even if the refusal is
        // permanent.
        Assert.Empty(_store.Confirmed);
        _fake.Respond = _ => "{}";
        Buy(Rubies);
        // If the first purchase is still stored, buying again delivers it and both requests share
        // one order id. After a permanent refusal nothing is left, so the second attempt is a new
        // order and there are two ids.
        Assert.Equal((stored == 1 ? 1 : 2, 0), (Orders.Distinct().Count(), StoredCount));
    }

    /// Several players may use this device, and a guest may link an account.
    [Fact]
    public void A_stored_purchase_is_delivered_to_the_player_who_paid()
    {
        _fake.Respond = _ => """{ "Result": -49983 }""";
        G.UserId = "GU_ada";
        Buy(Rubies);
        G.UserId = "FB_ada";
        // The response to linking moves the stored purchase from the guest id to the account id.
        PostAndWait(E.EndSendPacket.GetFromPool(new P.AccountLink.Res()));
        G.UserId = "GU_ben";
        PostAndWait(E.ReadyToPlay.GetFromPool());
        // Another player on the device causes no request, and the purchase stays stored.
        Assert.Equal((1, 1), (Orders.Count(), StoredCount));
        _fake.Respond = _ => "{}";
        G.UserId = "FB_ada";
        PostAndWait(E.ReadyToPlay.GetFromPool());
        Assert.Equal((2, 1, 0), (Orders.Count(), Orders.Distinct().Count(), StoredCount));
    }

    /// The payer is unknown if an earlier version has stored the purchase. A guest's id is no longer valid if it was linked to an account
    /// but the response was lost. A guest who has only logged out keeps the purchase.
    [Theory]
    [InlineData(null, "", 2), InlineData("GU_ada", "", 3), InlineData("GU_ada", "GU_ada", 1)]
    public void A_stored_purchase_without_a_payer_goes_to_the_next_player(string? payer, string guest, int requests)
    {
        Preferences.SetSecret(nameof(Api.LogInManager.Guest), guest);
        // Each request is refused for the time being, so the purchase stays stored and every visit
        // of its owner shows up as one more request.
        _fake.Respond = _ => """{ "Result": -49983 }""";
        (G.IsLoginSuccess, G.UserId) = (payer is not null, payer ?? "");
        Buy(Rubies);
        G.IsLoginSuccess = true;
        foreach (var player in (string[])["FB_ada", "FB_ben", "FB_ada"])
        {
            G.UserId = player;
            PostAndWait(E.ReadyToPlay.GetFromPool());
        }
        // In the second row the purchase itself sends one request and each of the two visits of
        // FB_ada another. FB_ben adds none, because the purchase belongs to FB_ada by then. In the
        // third row the guest still exists, so neither account may take it.
        Assert.Equal((requests, 1), (Orders.Count(), StoredCount));
    }

    [Fact]
    public void Two_purchases_keep_their_own_receipts()
    {
        // Posted without running a frame, so both purchases are under way at the same time.
        Api.Events.AddEvent(E.PaymentItem.GetFromPool(Rubies));
        Buy(StoreItemType.월_정액);
        Assert.Equal(["ruby_500", "monthly"], _fake.Sent.Select(call => (string)call.Req["productId"]!));
        Assert.Equal((2, 0), (Orders.Distinct().Count(), StoredCount));
    }

    /// <summary>
    /// A receipt is JSON whose Payload is a string with JSON, whose json field is again a string
    /// with JSON. The rows fail at successive levels: no JSON at all, no payload, a number in place
    /// of the inner string, and a complete receipt for an unknown product.
    /// </summary>
    [Theory]
    [InlineData("no JSON")]
    [InlineData("{}")]
    [InlineData("""{ "Payload": "{ \"json\": 5 }" }""")]
    [InlineData("""{ "Payload": "{ \"json\": \"{ \\\"orderId\\\": \\\"order-1\\\", \\\"productId\\\": \\\"unknown\\\", \\\"purchaseToken\\\": \\\"x\\\" }\" }" }""")]
    public void An_unreadable_receipt_is_not_a_purchase(string receipt)
    {
        UI.G.Purchase = true;
        S.PurchaseManager.Instance.OnPurchase(new(new("ruby_500"), receipt));
        Headless.Run(10, .1);
        Assert.Equal((false, 0, 0, 0), (UI.G.Purchase, _fake.Sent.Count, StoredCount, _store.Confirmed.Count));
    }

    /// After an unknown error, the callback is not called.
    [Fact]
    public void The_player_can_buy_again_after_an_unknown_error()
    {
        _fake.Respond = _ => """{ "Result": -99999 }""";
        Buy(Rubies);
        // The purchase stays stored for a later attempt, but the flag is cleared, or the player
        // could not press the button again.
        Assert.Equal((false, 1), (UI.G.Purchase, StoredCount));
    }

    [Fact]
    public void The_number_of_gifts_per_day_is_limited()
    {
        S.PurchaseManager.GiftsPerDay = 1;
        Assert.True(S.PurchaseManager.HasGiftLeft);
        Buy(Rubies);
        Buy(StoreItemType.월_정액);
        // The second purchase is stopped before a request is sent, and the flag is cleared all the
        // same.
        Assert.Equal((1, false, false), (Orders.Count(), S.PurchaseManager.HasGiftLeft, UI.G.Purchase));
        // Event packages do not count as gifts.
        Buy(StoreItemType.EventPackage1);
        Assert.Equal((2, 0), (Orders.Count(), StoredCount));
        Assert.StartsWith(PurchaseInfo.EventOrder, Orders.Last());
        Headless.Run(1, .1);
        // Calculated once before the clock is replaced, so the new clock stands still one day
        // later.
        var tomorrow = Clock.UtcNow.AddDays(1);
        Dq.UtcClock.Source = () => tomorrow;
        Assert.True(S.PurchaseManager.HasGiftLeft);
    }

    /// The day on which the account was created counts, too.
    [Theory]
    [InlineData(Rubies, 0, 0), InlineData(StoreItemType.루비_10000, 0, 19), InlineData(StoreItemType.루비_10000, 19, 0)]
    public void Expensive_items_are_free_after_several_days_without_a_gift(StoreItemType item, int later, int left)
    {
        UserData.ServerValue.CreateUserTime = Clock.UtcNow;
        var now = Clock.UtcNow.AddDays(later);
        Dq.UtcClock.Source = () => now;
        // Nineteen days remain on the day of creation and none nineteen days later, so the item is
        // free on the twentieth day. The cheaper rubies have no waiting time.
        Assert.Equal(left, S.PurchaseManager.DaysUntilFree(item));
        Buy(item, .5);
        Assert.Equal(left == 0 ? 1 : 0, Orders.Count());
    }

    /// <summary>
    /// Answers in the next frame with a fixed text, whatever the product, and never calls the
    /// failure callback. It records the last product and the last verified receipt.
    /// </summary>
    sealed class FakePaymentDesk(string response) : PaymentDesk
    {
        internal string RequestedProduct = "", Verified = "";

        public override void RequestPayment(string application, string product, string name, Action<string> answered, Action<string> failed)
        {
            RequestedProduct = product;
            Loop.PostToNextFrame(() => answered(response));
        }

        public override void VerifyReceipt(string application, string transaction, string receipt) => Verified = $"{transaction} {receipt}";
    }

    [Theory]
    [InlineData("""{ "result": { "code": "0", "txid": "T-12345", "receipt": "R-12345" } }""", 1)]
    [InlineData("""{ "result": { "code": "7" } }""", 0)]
    [InlineData("nothing", 0)]
    public void OneStore_responses_are_read_as_JSON(string response, int purchases)
    {
        var usual = Device.PaymentDesk;
        try
        {
            var desk = new FakePaymentDesk(response);
            Device.PaymentDesk = desk;
            S.PurchaseManager.Shop = T.Server.PurchaseStore.OneStore;
            Buy(Rubies);
            Assert.Equal(
                (S.PurchaseManager.gGoodsInfos.FindGoods(Rubies, default)!.OneStoreProductId, false),
                (desk.RequestedProduct, UI.G.Purchase));
            // The transaction id of the response becomes the order id. An error code or an
            // unreadable text yields no order, but the flag is cleared in each case.
            Assert.Equal(purchases == 1 ? ["T-12345"] : [], Orders);

            var own = Headless.Make(new OneStorePurchase());
            own.Products.Add(new(77, "rubies", Rubies));
            // This item is not in the list of its own products, so the id 77 must not be requested
            // for it.
            own.RequestPaymenet(StoreItemType.룬, default);
            Assert.NotEqual("77", desk.RequestedProduct);
            own.RequestPaymenet(Rubies, default);
            Headless.Run(2);
            // Only a successful response leads to a verification, with both the transaction and
            // the receipt.
            Assert.Equal(("77", purchases == 1 ? "T-12345 R-12345" : ""), (desk.RequestedProduct, desk.Verified));
        }
        finally
        {
            Device.PaymentDesk = usual;
            S.PurchaseManager.Shop = C.PurchaseStore;
        }
    }

    /// <summary>
    /// 95,000 is the highest level at which the potion is still accepted, and one more is refused.
    /// Each potion looks at its own gauge.
    /// </summary>
    [Theory]
    [InlineData(StoreItemType.각성_물약_10_퍼센트, 95_000, 0, null)]
    [InlineData(StoreItemType.각성_물약_10_퍼센트, 95_001, 0, Popup.NotEnoughSpaceAwakenGage)]
    [InlineData(StoreItemType.소환_물약_10_퍼센트, 0, 95_001, Popup.NotEnoughSpaceSummonGage)]
    [InlineData(StoreItemType.소환_물약_10_퍼센트, 0, 95_000, null)]
    public void A_potion_that_would_overfill_a_gauge_is_refused(StoreItemType potion, int awaken, int summon, Popup? refused)
    {
        UserData.ServerValue.AwakenGage = awaken;
        UserData.ServerValue.SummonGage = summon;
        PostAndWait(E.UseFreeItem.GetFromPool(potion));
        // A refusal is decided on the device, so no request is sent.
        Assert.Equal(refused is null ? 1 : 0, _fake.Sent.Count);
        Assert.Equal(refused is { } dialog ? [dialog] : [], _dialogs);
    }

    [Fact]
    public void The_response_sets_the_players_items_fruit_and_rubies()
    {
        _fake.Respond = _ =>
            """{ "OwnStoreItemIndex": 2, "OwnStoreItemData": 4000007, "AddFruit": 3, "CurrentFruit": 12, "AddRuby": 0, "CurrentFreeRuby": 50 }""";
        PostAndWait(E.UseFreeItem.GetFromPool(StoreItemType.룬));
        // The count 7 is taken out of the item number 4000007 in place 2. Fruit and rubies are the
        // server's current totals, 12 and 50, not sums with the added amounts.
        Assert.Equal((7, 12, 50), (Dq.Ask.Storage.ItemToCount(StorageRecord.GetOwnStoreItem(2)), StorageRecord.Fruit, StorageRecord.Ruby));
        Assert.Equal([Popup.PurchaseComplete], _dialogs);
        // A free item has no payment, so its request carries no order id.
        Assert.Null(_fake.Sent[0].Req["orderId"]);
    }

    /// <summary>
    /// Only the listed placements are ready, and the result arrives in the next frame, after Show
    /// has returned.
    /// </summary>
    sealed class FakeAds(AdResult result, params string[] ready) : Ads
    {
        public override bool IsReady(string placement) => ready.Contains(placement);
        public override void Show(string placement, Action<AdResult> done) => Loop.PostToNextFrame(() => done(result));
    }

    /// <summary>
    /// A skipped advert ends without a request or a dialog. In the last row the placement is not
    /// ready, so an error is shown although the fake would report a finished advert.
    /// </summary>
    [Theory]
    [InlineData(AdResult.Finished, "reward3", 1, Popup.GetOrvoAdsReward)]
    [InlineData(AdResult.Skipped, "reward3", 0, null)]
    [InlineData(AdResult.Finished, "", 0, Popup.OrvoAdsErr)]
    public void Only_an_advert_watched_to_its_end_is_rewarded(AdResult result, string ready, int claims, Popup? dialog)
    {
        var usual = Device.Ads;
        try
        {
            Device.Ads = new FakeAds(result, ready);
            G.ViewAdsType = T.Dq.AdsType.FreeAds;
            _fake.Respond = _ => """{ "AddRuby": 5, "CurrentFreeRuby": 105, "ServerUd": { "AwakenGage": 100 } }""";
            PostAndWait(E.ShowOrvoAds.GetFromPool());
            // With one claim, 105 rubies and a gauge of 100 come from the response. Without a
            // claim both stay at 0.
            Assert.Equal(
                (claims, claims * 105, claims * 100, false),
                (_fake.Sent.Count, StorageRecord.Ruby, UserData.ServerValue.AwakenGage, UI.G.ViewAds));
            Assert.Equal(dialog is { } what ? [what] : [], _dialogs);
        }
        finally
        {
            Device.Ads = usual;
        }
    }
}
