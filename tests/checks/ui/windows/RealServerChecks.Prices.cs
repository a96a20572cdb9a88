/*
 * Compares the prices and rewards on buttons with what the local server really takes or gives. The
 * main test runs a table of trades: each entry prepares a button, the loop notes its numbers and
 * the balances, presses it, and lets the entry finish the trade. The other tests send signed
 * purchases through Pay and look for the goods in the mailbox. State that affects a price is set
 * equally for the client and the server's account, since the client shows the price and the server
 * charges it.
 */
using System.Globalization;
using ForemostUI;
using T.Server;
using T.Storage;
using Xunit;
using Popup = E.WindowType;
using Publisher = KZ.App.K.Publisher;
using Signs = Wandlight.Layout.Art;

namespace Checks.Popups;

partial class RealServerChecks
{
    /// <summary>
    /// Reads each label as a whole number with optional thousands separators. Labels with other
    /// text become 0 and are dropped together with real zeros, so "1,200" and "Level up" give only
    /// 1200.
    /// </summary>
    static int[] GetNumbers(Button button) => [.. button.Object.GetAll<Label>()
        .Select(static label => int.TryParse($"{label.Text}", NumberStyles.AllowThousands, null, out var number) ? number : 0)
        .Where(static number => number > 0)];

    /// <summary>
    /// The same relic is addressed as the plain number 4 where the test sets its level, so both
    /// must change together.
    /// </summary>
    const T.Relic.RelicType Relic = (T.Relic.RelicType)4;
    const T.Master.BlessingKind Blessing = T.Master.BlessingKind.TapPercentUp;

    /// <summary>
    /// The row has to be shown for a few frames before its buttons are searched. The last visible
    /// button is taken as the one that trades.
    /// </summary>
    static Button GetRowButton(MainUI.MenuWindowItem row)
    {
        Headless.Show((Element)row, order: -1);
        Headless.Run(3);
        return row.Object.GetAll<Button>(includeHidden: false)[^1];
    }

    /// <summary>
    /// The window takes its subject from these shared fields, so they must be set before it opens.
    /// </summary>
    static Button GetUpgradeButton(UI.UpgradeType what)
    {
        (UI.G.FocusUpgradeType, UI.G.FocusRelicType, UI.G.FocusBlessing) = (what, Relic, Blessing);
        Open(Popup.RelicUpgradeWindow);
        return FindIn<RelicUpgradeWindow>("Level up");
    }

    /// <summary>
    /// The search is limited to one window, because the same words can stand on a button elsewhere.
    /// It throws if the window is not open exactly once.
    /// </summary>
    static Button FindIn<TWindow>(string word) where TWindow : PopupWindow =>
        Scenes.GetAll<TWindow>().Single().Object.GetAll<Button>()
            .First(button => button.Object.GetAll<Label>().Any(label => $"{label.Text}" == word));

    /// The row only opens the window in which the upgrade is bought.
    static void BuyInWindow()
    {
        // Gives the window time to open before its own button is searched and pressed.
        Headless.Run(20);
        FindIn<RelicUpgradeWindow>("Level up").Press();
        WaitForServer();
    }

    /// Compares the numbers on the buttons with the changes in rubies and Venus.
    [Fact]
    public void Buttons_show_the_exact_price_or_reward()
    {
        foreach (var relics in new[] { UserData.RelicsValue, _account.Relics }) relics.SetLevel(4, 5);
        foreach (var hero in new[] { UserData.MasterValue, _account.Hero }) hero.SetBlessingLevel((int)Blessing, 5);
        foreach (var profile in new[] { Profile, _account.Profile })
        {
            Dq.Ask.User.SetMiniGameCount(profile, MiniGame.Mine, 4);
            Dq.Ask.User.SetRaidAccept(profile, RaidType.SeasonRaid, 4);
            Dq.Ask.User.SetRaidAccept(profile, RaidType.ReprintDungeon, 4);
        }
        UI.G.MiniGameArray = [MiniGame.Mine];
        BattleTest.MakeField();
        Post(E.ReadyToPlay.GetFromPool());
        S.Map.Instance.GetSeaonInfo = new() { RaidSeasonType = T.Ranking.RaidSeasonType.Min_Regular + C.Raid.Season };
        (string What, Func<Button> Button, Action Then)[] trades =
        [
            ("a relic in the list", static () => GetRowButton(new MainUI.RelicMenuItem(Relic)), BuyInWindow),
            ("a relic", static () => GetUpgradeButton(UI.UpgradeType.Relic), WaitForServer),
            ("a blessing in the list", static () => GetRowButton(new MainUI.BlessingMenuItem(Blessing)), BuyInWindow),
            ("a blessing", static () => GetUpgradeButton(UI.UpgradeType.Blessing), WaitForServer),
            ("returning a relic", () =>
            {
                UI.G.FocusRelicType = Relic;
                Open(Popup.RelicWindow);
                return Find("Sell");
            }, Agree),
            ("summoning a relic", static () => GetRowButton(new MainUI.SummonRelicMenuItem()), Agree),
            ("a background", static () =>
            {
                (UI.G.FocusAlbumType, UI.G.FocusUnitId, UI.G.FocusCostume) = (UI.AlbumType.Guardian, UnitOf(3), 0);
                Open(Popup.AlbumDetailWindow);
                Headless.Run(20);
                Press(Signs.Picture("things/mountain"));
                return Find("Buy");
            }, static () =>
            {
                // The purchase must also remove the lock from the album, which is checked here
                // while the window is still open.
                WaitForServer();
                Headless.Run(20);
                var album = Scenes.GetAll<AlbumDetailWindow>().Single().Object;
                Assert.DoesNotContain(album.GetAll<Image>(), static image => image.Active && image.Picture == Signs.Lock);
            }),
            ("an achievement", static () =>
            {
                Open(Popup.MissionsWindow);
                Press("Achievements");
                Headless.Run(20);
                return Find("Claim");
            }, WaitForServer),
            ("a mini-game", static () =>
            {
                Open(Popup.MiniGameWindow);
                return Find("Start");
            }, static () =>
            {
                // The game is not played. Its window is closed and a result is posted in its
                // place, which makes the client report to the server.
                Api.Popup.CloseAll();
                Post(E.EndMiniGame.GetFromPool(MiniGame.Mine, 10, 1));
                WaitForServer();
            }),
            ("a past season", static () =>
            {
                UI.G.FocusReprintSeason = 3;
                Open(Popup.ReprintWindow);
                return Find("Enter");
            }, () =>
            {
                Agree();
                // Leaves the past season again, so that the next trade starts from the normal
                // battle.
                Post(E.ReadyToPlay.GetFromPool());
            }),
            ("a raid", static () =>
            {
                UI.G.FocusRaidType = RaidType.SeasonRaid;
                Open(Popup.RaidWindow);
                return Find("Enter");
            }, Agree),
        ];
        foreach (var (what, find, then) in trades)
        {
            var button = find();
            // The numbers and both balances are noted before the press, because the trade can
            // change the button itself.
            var (shown, rubies, venus) = (GetNumbers(button), StorageRecord.GetAllRuby(), StorageRecord.Venus);
            button.Press();
            Headless.Run(4);
            then();
            // Absolute values let the same comparison serve prices and rewards. Rubies come before
            // Venus, so a button that shows both must show them in this order.
            int[] changes = [Math.Abs(StorageRecord.GetAllRuby() - rubies), Math.Abs(StorageRecord.Venus - venus)];
            // A balance that did not change is dropped: a button with 30 that costs 30 rubies
            // gives "30" on both sides. The name of the trade is part of the text, so a failure
            // tells which one it was.
            Assert.Equal($"{what}: {string.Join(' ', shown)}", $"{what}: {string.Join(' ', changes.Where(static change => change > 0))}");
            // Open windows would disturb the next trade, as FindIn accepts only a single window of
            // its type.
            Api.Popup.CloseAll();
            Headless.Run(10);
        }
        Assert.Empty(Headless.Errors);
        // Leaves the raid, for the tests that follow.
        Post(E.ReadyToPlay.GetFromPool());
        Assert.False(S.Map.IsRaidMode);
    }

    /// Two editions add a bonus.
    [Theory]
    [InlineData(Publisher.QuorvulGames), InlineData(Publisher.Venko), InlineData(Publisher.Sarvo)]
    public void A_purchase_brings_the_number_of_rubies_shown_in_the_shop(Publisher edition)
    {
        // The edition is set before the row is built, so that the number in the row can include
        // the bonus.
        KZ.App.Act.Publisher = edition;
        _settings.StoreGiftsPerDay = 2;
        foreach (var (item, id) in new[] { (StoreItemType.루비_100, "ruby_100"), (StoreItemType.루비_500, "ruby_500") })
        {
            var row = new MainUI.CashMenuItem(0, item);
            // Only the side effect matters here: the row is shown, so its labels can be read.
            GetRowButton(row);
            var shown = row.Object.GetAll<Label>().Select(static label => $"{label.Text}").First(static words => words.EndsWith("rubies"));
            Pay(item, id, order: id);
            // The mailbox still holds the purchase from the first pass, so the shown number only
            // has to be among the rubies received.
            Assert.Contains(shown, Bought.Select(static i => $"{UserData.PostValue.GetMsgCount(i)} rubies"));
        }
    }

    /// <summary>
    /// Gives the places in the mailbox that hold purchases. The mailbox is searched again at each
    /// use, so the result includes the latest purchase.
    /// </summary>
    static IEnumerable<int> Bought =>
        Enumerable.Range(0, C.Storage.EndMsgBox).Where(static i => UserData.PostValue.GetMsgPurpose(i) == MsgPurpose.구입);

    /// <summary>
    /// The token is signed for this order and product by the test's server. Different purchases
    /// need different order numbers.
    /// </summary>
    void Pay(StoreItemType item, string product, string order)
    {
        Dq.Game.F.Purchase_v2(new(item)
        {
            PurchaseStore = PurchaseStore.GooglePlay, OrderId = order, ProductId = product, PurchaseToken = _server.Sign(order, product),
        });
        WaitForServer();
    }

    [Fact]
    public void The_shop_has_a_weekly_limit_for_potions()
    {
        _settings.StoreGiftsPerDay = 9;
        // Six separate orders are sent. Five arrive in the mailbox, and the sixth only brings the
        // dialog.
        for (var i = 0; i < 6; i++) Pay(StoreItemType.소환_물약_10_퍼센트, "summon_potion_10", $"order {i}");
        Assert.Equal((5, E.ConfirmPopupType.AlreadyPurchase), (Bought.Count(), _dialogs[^1]));
        var row = new MainUI.CashMenuItem(0, StoreItemType.소환_물약_10_퍼센트);
        GetRowButton(row);
        Assert.Contains(row.Object.GetAll<Label>(), static label => $"{label.Text}".EndsWith("5/5"));
    }
}
