using T.Lang.UI;
using T.Option;
using T.Storage;
using T.SubId;
using MasterResult = T.Result.Master;
using Publisher = KZ.App.K.Publisher;
using User = Dq.Ask.User;

namespace MainUI;

/// An item of the shop: fixedType, or else the item at this place in the shop's order. If the player owns some, the button uses one instead
/// of buying more.
public sealed partial class CashMenuItem(int place, StoreItemType fixedType = StoreItemType.None) : MenuWindowItem
{
    /// The Sarvo edition gives more rubies for the same price.
    static readonly (string Title, string Explain)[] s_moreRubies = [
        ("110", "110(100+10)"), ("560", "560(500+60)"), ("1180", "1180(1000+180)"),
        ("3800", "3800(3000+800)"), ("6800", "6800(5000+1800)"), ("11900", "11900(8900+3000)"),
    ];

    Tag _sale;
    Element _detail;
    Gd.Storage.StoreItem? _data;
    (Gd.Storage.StoreItem Data, int Held, int Potions, int Days, SupportLanguge Language) _shown;

    /// The remaining time that the second line shows, in seconds or minutes. -1 shows the explanation instead, and -2 forces an update.
    int _left = -2;

    static T.Ud.Server Account => UserData.ServerValue;
    static Gd.Storage.Storage? Store => Api.Query.Storage.GetGameData();

    public override bool IsListed => fixedType != StoreItemType.None || (Store?.GetStoreItemsByDisplayIndex(place).CanDisplay ?? false);

    protected override Element[] Marks() => [
        // At the top, because the pictures of potions have a number at the bottom.
        _levelText = Label().As(Styles.OnSlot).At(Spot.TopLeft, Sizes.TinyGap, -Sizes.TinyGap),
        _detail = Layers([Panel(Frames.Knob, []).Square(Sizes.Badge), Image(Art.Info).Square(Sizes.Edge).At(Spot.Centre, 0, -2)])
            .At(Spot.TopRight, 4, -4).Hidden(),
        _sale = Ribbon(default).At(Spot.Bottom, 0, 4).Hidden(),
    ];

    protected override void SetEventRegiste(T.GameObjectEvents events) => events
        .Registe((E.UpdateStoreHaveItem _) => MarkStale())
        .Registe((E.UpdateServerConnectUI _) => MarkStale())
        .Registe((E.CoolTimeReset _) => MarkStale())
        .Registe((E.ChangeLanguage _) => MarkStale());

    protected override void SetMenu()
    {
        if (Store is not { } store) return;
        var data = _data = fixedType == StoreItemType.None ? store.GetStoreItemsByDisplayIndex(place) : store.GetStoreItem(fixedType);
        var days = IsGift(data) ? S.PurchaseManager.DaysUntilFree(data.Type) : 0;
        if (SetIfChanged(ref _shown, (data, data.HaveCount, User.GetBuySummonPotionCount(Account), days, R.Lang.Current))) Describe(data);
        var isOffered = IsOffered(data.Type);
        // The monthly pass runs although its remaining time is not shown.
        var isActive = GetTimeLeft(data.Type) >= 0 || !isOffered && data.Type == StoreItemType.월_정액;
        _action.Text = Say(isActive ? Common.IsRunning : data.IsHasItem ? Common.Use : Common.Buy);
        _price.Shown = !isActive && !IsDraw(data.Type);
        SetButtonState(isOffered && days == 0, isDone: isActive);
    }

    /// True if no real store is available. Goods for real money are free then.
    static bool ArePurchasesFree => Device.Store.GetType() == typeof(Engine.Services.Store);
    static bool IsGift(Gd.Storage.StoreItem data) =>
        !data.IsHasItem && data.PayMethods == StorePayMethods.Cash && ArePurchasesFree && !IsDraw(data.Type);

    void Describe(Gd.Storage.StoreItem data)
    {
        _left = -2;
        _detail.Shown = CanClickRow;
        // The picture of a draw is a wide banner, which would be a narrow strip in the frame.
        _image.Picture = IsDraw(data.Type)
            ? R.UI.Sprite(GetSpriteAtMainUI.UIPanelList__IconStore, (int)data.Type)
            : Utl.Resource.Icon.Storage.GetIconStore(data.Type);
        var title = GetText(LangStoreItem.Title, data.Type);
        if (data.Type == StoreItemType.소환_물약_10_퍼센트)
        {
            var bought = Text.Verbatim($"{User.GetBuySummonPotionCount(Account)}/{C.Game.MaxBuySummonPotionCount}");
            title = Text.Verbatim(C.Ui.SpaceFormat).With(title, bought);
        }
        _nameText.Text = title;
        _levelText.Text = data.IsHasItem ? Text.Verbatim($"×{data.HaveCount}") : default;
        var sale = IsSale(data.Type) && KZ.App.Act.Publisher == Publisher.Sarvo && G.Multiple1400Package < 1;
        if (_sale.Shown = sale) _sale.Text = Text.Verbatim($"-{(int)Math.Round((1 - G.Multiple1400Package) * 100) / 5 * 5} %");
        SetPriceText(data);
    }

    void SetPriceText(Gd.Storage.StoreItem data)
    {
        _currency.Shown = !data.IsHasItem && data.PayMethods == StorePayMethods.Ruby;
        _currency.Picture = Art.Ruby;
        if (data.IsHasItem) _priceText.Text = Say(Common.Free);
        else if (data.PayMethods != StorePayMethods.Cash) _priceText.Text = Text.Number(data.Price);
        else if (IsGift(data)) _priceText.Text = S.PurchaseManager.FormatDaysUntilFree(_shown.Days);
        else
        {
            var (price, sign) = Convert(data.Type, data.Price, KZ.App.Act.Publisher, C.PurchaseStore, R.Lang.Current);
            _priceText.Text = Text.Verbatim(price);
            if (_currency.Shown = sign is not null) _currency.Picture = R.UI.Sprite(sign!.Value, 0);
        }
    }

    /// Replaces the amounts in the texts, because they differ in two editions.
    static Text GetText(LangStoreItem table, StoreItemType type)
    {
        var ruby = type - StoreItemType.루비_100;
        var publisher = KZ.App.Act.Publisher;
        if (publisher == Publisher.Venko && type is StoreItemType.루비_100 or StoreItemType.루비_1and1_100)
            return Text.Verbatim(R.Lang.Text(table, (int)type).Replace("100", "200").Replace("200%", "100%"));
        if (publisher != Publisher.Sarvo || ruby < 0 || ruby >= s_moreRubies.Length) return Say(table, (int)type);
        var amount = table == LangStoreItem.Title ? s_moreRubies[ruby].Title : s_moreRubies[ruby].Explain;
        return Text.Verbatim(R.Lang.Text(table, (int)StoreItemType.루비_100).Replace("100", amount));
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_data is { } data && SetIfChanged(ref _left, GetTimeLeft(data.Type))) SetInfoText(data.Type);
    }

    /// Returns the remaining time: seconds for helpers, minutes for packages, and -1 if the item is not active.
    static int GetTimeLeft(StoreItemType type) => type switch
    {
        StoreItemType.누르기 when Api.Query.Master.CanUsePushBuff == MasterResult.Fail_UsingPushBuff => (int)Api.Query.Master.PushTime,
        StoreItemType.자동_사냥 when Api.Query.Master.CanUseAutoHunt == MasterResult.Fail_UsingAutoHunt => (int)Api.Query.Master.AutoTime,
        StoreItemType.EventPackage2 => ToMinutes(User.WeekGoodsLeftTime(Account, WeekGoods.Goods2)),
        StoreItemType.EventPackage3 => ToMinutes(User.WeekGoodsLeftTime(Account, WeekGoods.Goods3)),
        >= StoreItemType.초심자_패키지 and <= StoreItemType.상급자_패키지 => ToMinutes(User.MonthlyPackageLeftTime(Account, type)),
        _ => -1,
    };

    static int ToMinutes(int seconds) => seconds > 0 ? seconds / 60 : -1;

    void SetInfoText(StoreItemType type)
    {
        _infoText.Text = _left < 0 ? GetText(LangStoreItem.Explain, type)
            : type <= StoreItemType.자동_사냥 ? Text.Verbatim($"{_left / 60:D2} : {_left % 60:D2}")
            : TimeLeft(_left);
        MarkStale();
    }
}
