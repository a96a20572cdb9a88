using T.Master;
using T.Server;
using T.Storage;
using Wandlight.Layout;
using Xunit;
using Confirm = E.ConfirmPopupType;

namespace Checks.Popups;

/// Windows in which something is bought by the piece, by the hour, or chosen out of a package.
public sealed class ShopWindowChecks : PlayWithScreens
{
    static T.Ud.Server Account => UserData.ServerValue;

    readonly List<string> _asked = [];

    public ShopWindowChecks() => new T.GameObjectEvents(Headless.Make(new Ear()), 0)
        .Registe((E.ConvertAwakeGage e) => _asked.Add($"{e.Type} {e.Amount}"))
        .Registe((E.BuyMiniGameStore e) => _asked.Add($"{e.ItemType.MsgType} {e.Amount}"))
        .Registe((E.ActiveBuff e) => _asked.Add($"{e.BType} {e.AddHour}"))
        .Registe((E.PaymentItem e) => _asked.Add($"{e.StoreItemType} {G.FreeSeasonType}"))
        .EndRegiste();

    sealed class Ear : Behaviour;

    static AmountPicker Picker => Scenes.GetAll<AmountPicker>().Single(static picker => picker.Active);

    /// What is offered at which price, what the player can pay with, and how many he wants; how many he gets.
    [Theory]
    [InlineData(Msg.룬, 100, 350, 4, "룬 3")]
    [InlineData(Msg.이그드라실열매, 100, 99, 1, null)]
    [InlineData(Msg.마력_결정, 100, 100_000, 100, "마력_결정 100")]
    [InlineData(Msg.이미르_포션, 100, 250, 9, "Yimir 2")]
    [InlineData(Msg.소환_물약_1_퍼센트, 10, 25, 9, "SummonPotion 2")]
    [InlineData(Msg.소환_물약_1_퍼센트, 10, 9, 9, null)]
    public void Nobody_buys_more_than_he_can_pay(Msg item, int price, int purse, int wanted, string? asked)
    {
        Account.MiniGameMoney = Account.TranscendenceStone = purse;
        if (item == Msg.소환_물약_1_퍼센트) Api.Query.Storage.GetGameData()!.ChangeStoreHaveItem(StoreItemType.소환_물약_1_퍼센트, purse);
        UI.G.FocusSubStoreItemInfo = new() { MsgType = item, Count = 1, Price = price };
        Open(E.WindowType.BuyMultipleWindow);
        Picker.Value = wanted;
        Press("Exchange");
        Assert.Equal(asked is null ? [] : [asked], _asked);
    }

    /// Sources of life, hours wanted.
    [Theory]
    [InlineData(BuffKind.GoldDropUp, 3, 8, "GoldDropUp 3")]
    [InlineData(BuffKind.GoldDropUp, 20, 8, "GoldDropUp 8")]
    [InlineData(BuffKind.NewbiTAPplus, 3, 1, "NewbiTAPplus 0")]
    public void A_buff_lasts_as_long_as_there_is_something_to_feed_it(BuffKind kind, int sources, int hours, string asked)
    {
        Account.Wealth = sources;
        UI.G.FocusBuff = kind;
        Open(E.WindowType.ActiveBuffWindow);
        if (hours > 1) Picker.Value = hours;
        Press("Buy");
        Assert.Equal([asked], _asked);
    }

    /// Where the slider stands already nobody tells what it says.
    [Fact]
    public void After_a_buff_for_newcomers_the_next_one_has_its_own_price()
    {
        Account.Wealth = 5;
        UI.G.FocusBuff = BuffKind.NewbiTAPplus;
        Open(E.WindowType.ActiveBuffWindow);
        Assert.Contains("10", Words);
        Press("Cancel");
        UI.G.FocusBuff = BuffKind.GoldDropUp;
        Open(E.WindowType.ActiveBuffWindow);
        Assert.DoesNotContain("10", Words);
    }

    /// What the server says to the wish, and what comes of it.
    [Theory]
    [InlineData("""{ "CanPurchaseItem": true }""", null)]
    [InlineData("{}", Confirm.AlreadyPurchase)]
    [InlineData("""{ "Result": -1 }""", Confirm.UnknownErr)]
    public void A_package_is_chosen_once(string answer, Confirm? told)
    {
        _peer.Answer = kind => kind == P.Packet.CanPurchase ? answer : "{}";
        UI.G.StartPopupType = T.Dq.StartPopup.EventPopup3;
        Open(E.WindowType.WeekGoodsWindow);
        var button = Find("Awakening Potion 40%");
        button.Press();
        button.Press();
        Headless.Run(10, .1);
        Assert.Equal(told is null ? ["EventPackage3 각성_포션_40"] : [], _asked);
        Assert.Equal(told is { } what ? [what] : [], _told);
        Assert.Single(_peer.Kinds, P.Packet.CanPurchase);
    }

    [Fact]
    public void Enough_for_today_is_remembered_until_the_window_opens_again()
    {
        const string key = "EventPopup3";
        for (var round = 0; round < 2; round++)
        {
            Api.Disk.SetBool(key, true);
            UI.G.StartPopupType = T.Dq.StartPopup.EventPopup3;
            Open(E.WindowType.WeekGoodsWindow);
            Assert.True(Api.Disk.GetBool(key, false));
            Press("Not again today");
            Headless.Run(10, .1);
            Assert.False(Api.Disk.GetBool(key, true));
        }
    }

    /// Some bring something new each day.
    [Theory]
    [InlineData(StoreItemType.올리비에_패키지, "Yggdrasil fruit ×100", "Ruby ×500")]
    [InlineData(StoreItemType.초심자_패키지)]
    public void A_package_tells_what_is_in_it(StoreItemType package, params string[] goods)
    {
        UI.G.FocusWeekGoods = WeekGoods.None;
        UI.G.FocusStoreItemType = package;
        Open(E.WindowType.SpecialPackageWindow);
        Headless.Run(10, .1);
        Assert.Equal(goods, Words.Where(static words => words.Contains('×')));
    }

    [Fact]
    public void A_package_without_a_banner_leaves_nothing_behind()
    {
        UI.G.FocusWeekGoods = WeekGoods.None;
        UI.G.FocusStoreItemType = StoreItemType.누르기;
        Open(E.WindowType.SpecialPackageWindow);
        Headless.Run(10, .1);
        Assert.DoesNotContain(Scenes.GetAll<ForemostUI.SpecialPackageWindow>(), static window => window.Active);
    }
}
