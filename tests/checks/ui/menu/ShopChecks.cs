/*
 * Drives the shop and the mailbox without a real display. The constructor builds fresh user data,
 * the asset bundle and a menu window, then listens for popup, payment and mail events and writes
 * them as strings into _events. A typical test prepares rubies, counters or mails, calls Open for
 * a menu and Press for a row, and compares _events or the visible labels with its expectation.
 * Prices and the order of owned goods are checked directly, without opening a menu.
 */
using MainUI;
using T.Option;
using T.Server;
using T.Storage;
using Xunit;
using Publisher = KZ.App.K.Publisher;

namespace Checks.Screens;

/// The shop and the mailbox, used by touches.
public sealed class ShopChecks : ManagerTest
{
    /// <summary>
    /// Holds one entry per event, in order of arrival. Both kinds of popup request leave just their
    /// type name, while payments start with "pay" and used mails with "mail" and their index, so
    /// one list can prove the order as well as the content.
    /// </summary>
    readonly List<string> _events = [];

    /// <summary>
    /// The stage is set after the base has prepared its state, so that the base cannot overwrite
    /// it.
    /// </summary>
    protected override void Prepare()
    {
        base.Prepare();
        UserData.MapValue.CurrentStage = 20;
    }

    public ShopChecks()
    {
        // Press finds rows by their English text, so the language must be fixed before the window
        // is made.
        R.Lang.Reset(SupportLanguge.US, false);
        Headless.Make(new UserData());
        Headless.Make(new KZ.AssetBundleR());
        Headless.Show((Element)new MenuWindow());
        // Set back to their start values, so that nothing left by an earlier test decides whether
        // a press counts or a purchase may start.
        G.LastSendUseHaveStoreItemPacket = default;
        UI.G.Purchase = false;
        TestEvents.Listen()
            .Registe((E.PopupUIRequest e) => _events.Add($"{e.Type}"))
            .Registe((E.ConfirmPopupRequest e) => _events.Add($"{e.Type}"))
            .Registe((E.PaymentItem e) => _events.Add($"pay {e.StoreItemType}"))
            .Registe((E.RequestUseMsg e) => _events.Add($"mail {e.MsgIndex}"))
            .EndRegiste();
    }

    static void Open(MenuType type) => Post(E.MenuWindow.GetFromPool((int)type, true));

    /// Scrolls to the row with this name, and presses its button.
    static void Press(string name, double wait = 2.1) => Press(Scenes.GetAll<MenuWindowItem>().First(row => row.Object.GetAll<Label>()
        .Any(label => label.Active && label.Text.ToString() == name)).Object, wait);

    /// <summary>
    /// Two frames of half the wait each pass before the tap. The default of 2.1 thus puts more than
    /// two seconds between presses, while a wait of .1 makes a quick press. The two tiny frames at
    /// the end let the tap take effect with almost no time passing.
    /// </summary>
    static void Press(SceneObject row, double wait = 2.1)
    {
        var scroll = row.GetInParents<Scroll>()!;
        // Rows near the end cannot be scrolled to the top, so the offset stops at MaxOffset. The
        // tap uses the button's position after the scroll.
        scroll.Offset = Math.Min(scroll.MaxOffset, row.Element!.Box.Top);
        Headless.Run(2, wait / 2);
        // A row can have several buttons. The last active one buys or uses the item; the first one
        // of the event draw shows its contents instead.
        Headless.Tap(row.GetAll<Button>().Last(static button => button.Active).Middle);
        Headless.Run(2, .001);
    }

    /// The price of the same thing, by edition, store and language.
    [Theory]
    [InlineData(Publisher.QuorvulGames, PurchaseStore.GooglePlay, SupportLanguge.JP, 5500, "500", true)]
    [InlineData(Publisher.QuorvulGames, PurchaseStore.GooglePlay, SupportLanguge.RU, 5500, "300", true)]
    [InlineData(Publisher.QuorvulGames, PurchaseStore.GooglePlay, SupportLanguge.DE, 5500, "5", true)]
    [InlineData(Publisher.QuorvulGames, PurchaseStore.GooglePlay, SupportLanguge.KR, 5500, "5,500", false)]
    [InlineData(Publisher.QuorvulGames, PurchaseStore.AppStore, SupportLanguge.KR, 1100, "0.99", true)]
    [InlineData(Publisher.Venko, PurchaseStore.AppStore, SupportLanguge.KR, 1100, "1.99", true)]
    [InlineData(Publisher.Sarvo, PurchaseStore.GooglePlay, SupportLanguge.JP, 110_000, "9,800", true)]
    [InlineData(Publisher.Sarvo, PurchaseStore.GooglePlay, SupportLanguge.JP, 7, "11,800", true)]
    public void Prices_depend_on_the_edition_the_store_and_the_language(
        Publisher publisher, PurchaseStore store, SupportLanguge language, int won, string price, bool hasSign)
    {
        // The item stays the same and the won amount selects the price: 5500 becomes "500" in
        // Japanese but "5,500" in Korean on GooglePlay. The amount alone is not enough, since 1100
        // gives "0.99" or "1.99" depending on the publisher. Sign is null just for the Korean
        // GooglePlay row.
        var shown = CashMenuItem.Convert(StoreItemType.루비_100, won, publisher, store, language);
        Assert.Equal((price, hasSign), (shown.Price, shown.Sign is not null));
    }

    [Fact]
    public void The_shop_reports_missing_rubies_and_ignores_quick_presses()
    {
        StorageRecord.Ruby = 0;
        Open(MenuType.Shop);
        Press("Auto hunt");
        // Only about a tenth of a second has passed since the last press, so this one must add
        // nothing. The next press waits the full 2.1 and counts again, now with enough rubies to
        // reach the question.
        Press("Auto hunt", .1);
        Assert.Equal(["NotEnoughRubyWindow"], _events);
        StorageRecord.Ruby = 10_000;
        Press("Auto hunt");
        Assert.Equal(["NotEnoughRubyWindow", "BuyStoreItem"], _events);
    }

    /// A draw costs rubies, so it is not one of the goods of which the shop gives away one a day.
    [Fact]
    public void The_event_draw_is_open_after_the_gift_of_the_day()
    {
        G.EventGacha = true;
        // Marks the gift of today as taken. If the draw were treated as a free item, this would
        // block it and SelectGachaWindow would not open.
        S.PurchaseManager.SaveGiftCount(1, Dq.UtcClock.Now);
        try
        {
            // The flag has to be set before the sorting, and the sorting done before the menu
            // opens, because the draw is expected in row 0 below.
            Api.Query.Storage.GetGameData()!.SortStoreItems();
            Open(MenuType.Shop);
            Press("Event draw");
        }
        finally
        {
            // Put back even when a press throws, because other tests share these values.
            G.EventGacha = false;
            S.PurchaseManager.SaveGiftCount(0, default);
        }
        Assert.Equal(["SelectGachaWindow"], _events);
        Assert.DoesNotContain("Free", Scenes.GetAll<CashMenuItem>()[0].Object.GetAll<Label>()
            .Where(static label => label.Active).Select(static label => label.Text.ToString()));
    }

    /// Also right after the lobby has reset the time of the last press.
    [Fact]
    public void The_event_draw_shows_its_contents()
    {
        G.EventGacha = true;
        try
        {
            Api.Query.Storage.GetGameData()!.SortStoreItems();
            Open(MenuType.Shop);
            // Press is not used here, because it would tap the last active button, which starts
            // the draw. These frames give the rows time to appear before the first button is
            // tapped.
            Headless.Run(2);
            // The first row.
            Headless.Tap(Scenes.GetAll<CashMenuItem>()[0].Object.GetAll<Button>()[0].Middle);
            Headless.Run(2, .001);
        }
        finally
        {
            G.EventGacha = false;
        }
        Assert.Equal(["GachaCountWindow"], _events);
    }

    /// Each enabled button must have an effect, and so must the confirmation that follows.
    [Theory]
    [InlineData(Publisher.QuorvulGames), InlineData(Publisher.Venko), InlineData(Publisher.Sarvo)]
    public void Everything_for_sale_can_be_bought(Publisher edition)
    {
        KZ.App.Act.Publisher = edition;
        StorageRecord.Ruby = 10_000;
        Open(MenuType.Shop);
        Headless.Run(2);
        // A row counts as for sale if its last active button is neither dimmed nor selected.
        // ToArray fixes the selection before the first press, so that purchases in the loop cannot
        // change which rows are visited.
        var forSale = Scenes.GetAll<CashMenuItem>().Where(static row => row.Shown).Select(static row => row.Object)
            .Where(static row => row.GetAll<Button>().Last(static button => button.Active) is { Dimmed: false, IsSelected: false })
            .ToArray();
        List<string> withoutEffect = [];
        foreach (var row in forSale)
        {
            // Each row is judged by its own events, so those of the previous row must go first.
            _events.Clear();
            Press(row);
            // The question alone is no effect yet. After the confirmation a Purchase_v2 packet
            // must be waiting; if not, the events are cleared and the row is reported below. Rows
            // that lead to any other event pass without this step.
            if (_events is ["BuyStoreItem"])
            {
                ForemostUI.Confirmation.RunConfirmAction(E.ConfirmPopupType.BuyStoreItem);
                Headless.Run(3, .001);
                if (!Server.IsWaiting(P.Packet.Purchase_v2)) _events.Clear();
                // A packet left waiting would make the next row look as if it had been bought.
                Server.RemoveAllPacket();
            }
            if (_events.Count == 0) withoutEffect.Add(string.Join(' ', row.GetAll<Label>().Select(static label => label.Text)));
        }
        Assert.Empty(withoutEffect);
        // With no rows at all the check above would pass, so at least 16 must have been tried.
        Assert.True(forSale.Length > 15);
    }

    [Theory]
    [InlineData(4, "TakeStoreGift"), InlineData(5, "AlreadyPurchase")]
    public void Five_summon_potions_can_be_bought_in_a_week(int bought, string dialog)
    {
        // The count also appears in the row's text, so Press finds the row only if the shop shows
        // it correctly: "4/5" still leads to the dialog, "5/5" to the refusal.
        Dq.Ask.User.SetBuySummonPotionCount(UserData.ServerValue, bought);
        Open(MenuType.Shop);
        Press($"Summon Potion 10% {bought}/5");
        Assert.Equal([dialog], _events);
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void A_running_monthly_pass_is_marked_as_active(bool runs)
    {
        // A deadline at the present moment must still count as running. Without this line the pass
        // keeps the deadline of fresh user data and must not be marked.
        if (runs) UserData.ServerValue.DeadlineCashReward_1 = Dq.UtcClock.Now;
        Open(MenuType.Shop);
        Headless.Run(2);
        Assert.Equal(runs, VisibleTexts.Contains("Active"));
    }

    [Fact]
    public void Items_that_the_player_owns_come_first_and_are_used_instead_of_bought()
    {
        const StoreItemType box = StoreItemType.전설_장비_상자;
        var store = Api.Query.Storage.GetGameData()!;
        // Reads the text anew on each call, so the same focused item can give "Buy this?" before
        // the box is owned and "Use this?" afterwards.
        string Question() => $"{ForemostUI.Confirmation.GetText(E.ConfirmPopupType.BuyStoreItem)}";
        UI.G.FocusStoreItemType = box;
        Assert.Equal("Buy this?", Question());
        Assert.True(store.ChangeStoreHaveItem(box, 1));
        store.SortStoreItems();
        Assert.Equal((box, "Use this?"), (store.GetStoreItemsByDisplayIndex(0).Type, Question()));
    }

    /// The free goods are limited to one a day, so the player has to confirm them.
    [Fact]
    public void Only_one_purchase_runs_at_a_time()
    {
        Open(MenuType.Shop);
        Press("500 rubies");
        Assert.Equal(["TakeStoreGift"], _events);
        ForemostUI.Confirmation.RunConfirmAction(E.ConfirmPopupType.TakeStoreGift);
        Headless.Run(2);
        // The first payment is still open, so this press must not start another. If it did, the
        // last event would no longer be the payment for 루비_500.
        Press("1,000 rubies");
        Assert.Equal("pay 루비_500", _events[^1]);
        Assert.True(UI.G.Purchase);
    }

    [Fact]
    public void A_mail_shows_its_contents_and_a_stone_needs_room()
    {
        // The order of adding decides the indexes: the rune gets 0 and Sigrun 1, as the events
        // below show.
        Dq.Ask.Msg.Add(UserData.PostValue, Msg.룬, MsgPurpose.GM피렐, MsgExprirationKind.Day3, 2);
        Dq.Ask.Msg.AddMsgGuardianLevel(UserData.PostValue, MsgPurpose.GM피렐, MsgExprirationKind.Day3, T.Guardian.GuardianType.Sigrun, 4);
        Dq.Ask.Msg.AddMsgMagicStone(UserData.PostValue, MsgPurpose.GM피렐, MsgExprirationKind.Day3, Equip.고급마석, 7);
        // Fills 100 inventory places, so that the magic stone has no room. Its press must then
        // open a popup instead of sending a request to use the mail.
        for (var i = 0; i < 100; i++) StorageRecord.SetInventory(i, Api.Id.ToId(Equip.일반마석, 1, false, 0));
        Open(MenuType.Post);
        Press("Sigrun Level 4");
        Press("Rare magic stone Level 7");
        Press("Rune ×2");
        Assert.Contains("A letter from Pirel", VisibleTexts);
        Assert.Equal(["mail 1", "NotEnoughMagicStoneInventory", "mail 0"], _events);
    }

    /// <summary>
    /// Collected anew on each read, and without inactive labels, so read it after the frames that
    /// should change the screen.
    /// </summary>
    static string[] VisibleTexts =>
        [.. Scenes.GetAll<Label>().Where(static label => label.Active).Select(static label => label.Text.ToString())];

    /// Days first, then hours and minutes on the last day. Then the mail disappears.
    [Fact]
    public void A_mail_shows_the_time_until_it_expires()
    {
        var begin = Dq.UtcClock.Now;
        // Freezes the clock, so that the age of the mail depends only on the hours set in the loop
        // and not on how long the test runs.
        Dq.UtcClock.Source = () => begin;
        Dq.Ask.Msg.Add(UserData.PostValue, Msg.룬, MsgPurpose.GM피렐, MsgExprirationKind.Day3, 2);
        Open(MenuType.Post);
        (double, string, string)[] times = [(1, "2 d", "1 / 50"), (47, "1 d", "1 / 50"), (49.5, "22:", "1 / 50"), (73, "", "0 / 50")];
        foreach (var (hours, left, count) in times)
        {
            // The mail lives for 72 hours. After 1 hour 71 are left, shown as 2 full days; after
            // 47 hours 25 are left, which is 1 day; after 49.5 hours 22.5 are left, shown from
            // "22:"; after 73 hours it is gone and the count falls to 0.
            Dq.UtcClock.Source = () => begin.AddHours(hours);
            Headless.Run(5);
            Assert.Contains(count, VisibleTexts);
            Assert.Equal(left != "", VisibleTexts.Contains("Rune ×2"));
            Assert.Contains(VisibleTexts, words => words.StartsWith(left));
        }
    }
}
