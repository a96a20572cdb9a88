/*
 * Opens the shop windows with a fake server and checks which request each button sends. The
 * constructor subscribes to the purchase events and writes each one as a short text into
 * _requests, so a test compares plain strings. A test first sets the player's money and the focus
 * values in UI.G, because the windows read them when they open. Answers of the server come from
 * _fake, and the notices shown are collected in _dialogs.
 */
using T.Master;
using T.Server;
using T.Storage;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

/// The windows that sell goods by the piece, buffs by the hour, and packages.
public sealed class ShopWindowChecks : WindowTest
{
    static T.Ud.Server Account => UserData.ServerValue;

    readonly List<string> _requests = [];

    public ShopWindowChecks() => TestEvents.Listen()
        .Registe((E.ConvertAwakeGage e) => _requests.Add($"{e.Type} {e.Amount}"))
        .Registe((E.BuyMiniGameStore e) => _requests.Add($"{e.ItemType.MsgType} {e.Amount}"))
        .Registe((E.ActiveBuff e) => _requests.Add($"{e.BType} {e.AddHour}"))
        .Registe((E.PaymentItem e) => _requests.Add($"{e.StoreItemType} {G.FreeSeasonType}"))
        .EndRegiste();

    /// <summary>
    /// Looked up again on each use. Single fails if no picker or more than one is visible, so a
    /// test cannot set the wrong one by accident.
    /// </summary>
    static AmountPicker Picker => Scenes.GetAll<AmountPicker>().Single(static picker => picker.Active);

    /// The goods, their price, the money, the amount chosen; the request, or null.
    [Theory]
    [InlineData(Msg.룬, 100, 350, 4, "룬 3")]
    [InlineData(Msg.이그드라실열매, 100, 99, 1, null)]
    [InlineData(Msg.마력_결정, 100, 100_000, 100, "마력_결정 100")]
    [InlineData(Msg.이미르_포션, 100, 250, 9, "Yimir 2")]
    [InlineData(Msg.소환_물약_1_퍼센트, 10, 25, 9, "SummonPotion 2")]
    [InlineData(Msg.소환_물약_1_퍼센트, 10, 9, 9, null)]
    public void The_amount_is_limited_to_what_the_player_can_pay(Msg item, int price, int money, int chosen, string? request)
    {
        // The limit is the money divided by the price, rounded down: 350 at 100 allows 3, so 4
        // becomes 3, while 99 allows none and nothing is sent. Two currencies get the same amount
        // so that one line serves several goods; the summoning potion is paid from the stored
        // items set below.
        Account.MiniGameMoney = Account.TranscendenceStone = money;
        if (item == Msg.소환_물약_1_퍼센트) Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(StoreItemType.소환_물약_1_퍼센트, money);
        UI.G.FocusSubStoreItemInfo = new() { MsgType = item, Count = 1, Price = price };
        Open(E.WindowType.BuyMultipleWindow);
        Picker.Value = chosen;
        Press("Exchange");
        Assert.Equal(request is null ? [] : [request], _requests);
    }

    /// The buff, the sources of life, the hours chosen; the request.
    [Theory]
    [InlineData(BuffKind.GoldDropUp, 3, 8, "GoldDropUp 3")]
    [InlineData(BuffKind.GoldDropUp, 20, 8, "GoldDropUp 8")]
    [InlineData(BuffKind.NewbiTAPplus, 3, 1, "NewbiTAPplus 0")]
    public void The_hours_of_a_buff_are_limited_by_the_sources_of_life(BuffKind kind, int sources, int hours, string request)
    {
        Account.Wealth = sources;
        UI.G.FocusBuff = kind;
        Open(E.WindowType.ActiveBuffWindow);
        // The buff for new players is tested with one hour and no choice of amount; its request
        // carries 0 hours.
        if (hours > 1) Picker.Value = hours;
        Press("Buy");
        Assert.Equal([request], _requests);
    }

    /// Setting the value that the slider already has does not update the price.
    [Fact]
    public void The_price_of_a_buff_is_updated_after_one_for_new_players()
    {
        Account.Wealth = 5;
        UI.G.FocusBuff = BuffKind.NewbiTAPplus;
        Open(E.WindowType.ActiveBuffWindow);
        Assert.Contains("10", Words);
        Press("Cancel");
        UI.G.FocusBuff = BuffKind.GoldDropUp;
        Open(E.WindowType.ActiveBuffWindow);
        // Both windows show a price for the same player, so a "10" that is still there would be
        // left over from the first buff.
        Assert.DoesNotContain("10", Words);
    }

    /// The response of the server; the notice, or null if the purchase continues.
    [Theory]
    [InlineData("""{ "CanPurchaseItem": true }""", null)]
    [InlineData("{}", Confirm.AlreadyPurchase)]
    [InlineData("""{ "Result": -1 }""", Confirm.UnknownErr)]
    public void A_package_with_a_choice_is_requested_once(string response, Confirm? dialog)
    {
        // Only the question whether the package can be bought gets the answer under test; other
        // requests get an empty object.
        _fake.Respond = kind => kind == P.Packet.CanPurchase ? response : "{}";
        UI.G.StartPopupType = T.Dq.StartPopup.EventPopup3;
        Open(E.WindowType.WeekGoodsWindow);
        var button = Find("Awakening Potion 40%");
        // Two presses without a frame between them imitate a double tap. The second must not send
        // another question.
        button.Press();
        button.Press();
        Headless.Run(10, .1);
        Assert.Equal(dialog is null ? ["EventPackage3 각성_포션_40"] : [], _requests);
        Assert.Equal(dialog is { } expected ? [expected] : [], _dialogs);
        Assert.Single(_fake.Kinds, P.Packet.CanPurchase);
    }

    [Fact]
    public void Not_again_today_can_be_chosen_each_time_the_window_opens()
    {
        const string key = "EventPopup3";
        for (var round = 0; round < 2; round++)
        {
            Api.Disk.SetBool(key, true);
            UI.G.StartPopupType = T.Dq.StartPopup.EventPopup3;
            Open(E.WindowType.WeekGoodsWindow);
            // The fallback is the opposite of the expected value here and below, so a key that was
            // never written fails the test instead of passing by chance.
            Assert.True(Api.Disk.GetBool(key, false));
            Press("Not again today");
            Headless.Run(10, .1);
            Assert.False(Api.Disk.GetBool(key, true));
        }
    }

    /// Packages that send a reward each day have no list.
    [Theory]
    [InlineData(StoreItemType.올리비에_패키지, "Yggdrasil fruit ×100", "Ruby ×500")]
    [InlineData(StoreItemType.초심자_패키지)]
    public void A_package_lists_its_content(StoreItemType package, params string[] goods)
    {
        UI.G.FocusWeekGoods = WeekGoods.None;
        UI.G.FocusStoreItemType = package;
        Open(E.WindowType.SpecialPackageWindow);
        Headless.Run(10, .1);
        // The "×" picks out the lines with an amount, so titles and prices are ignored. Without
        // goods the expected list is empty.
        Assert.Equal(goods, Words.Where(static words => words.Contains('×')));
    }

    [Fact]
    public void The_package_window_closes_if_there_is_nothing_to_show()
    {
        UI.G.FocusWeekGoods = WeekGoods.None;
        UI.G.FocusStoreItemType = StoreItemType.누르기;
        Open(E.WindowType.SpecialPackageWindow);
        Headless.Run(10, .1);
        // The window may exist in the scene, but it must not be visible.
        Assert.DoesNotContain(Scenes.GetAll<ForemostUI.SpecialPackageWindow>(), static window => window.Active);
    }
}
