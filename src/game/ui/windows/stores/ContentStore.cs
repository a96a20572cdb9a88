using MainUI;
using T.Dq;
using T.Server;
using Ask = Dq.Ask;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// The shops of the raids, the past seasons and the mini-games. Each of them has its own currency.
public sealed class ContentStore
{
    public static readonly ContentStore
        Raid = new(Art.Picture("stones/emerald"), static () => Account.MemoryPiece, Confirm.BuyRaidStoreItem, C.Raid.CurrentStoreList)
        {
            // The offers in seasons before the newest one.
            _earlierOffers = Order(C.Raid.BeforeStoreList),
            IsFirstForFree = true,
            _isSoldOut = static item => Ask.User.IsSoldOut(Account, RaidType.SeasonRaid, item),
        },
        ServantRaid = new(Art.Picture("stones/sapphire"), static () => Account.Sapphire, Confirm.BuyRaidStoreItem, C.Raid.ServantStoreList)
        {
            _isSoldOut = static item => Ask.User.IsSoldOut(Account, RaidType.ServantRaid, item),
        },
        ReprintCostumes = Reprint(ReprintStore.Costume, C.ReprintDungeon.CostumeStoreList),
        ReprintItems = Reprint(ReprintStore.Item, C.ReprintDungeon.ItemStoreList),
        MiniGame = new(MiniGames.Coin, static () => Account.MiniGameMoney, Confirm.BuyMiniGameStoreItem, C.MiniGame.StoreList)
        {
            _soldByAmount = [Msg.이그드라실열매, Msg.마력_결정, Msg.룬],
        };

    readonly Func<int> _balance;
    readonly Confirm _question;
    readonly CostumeOrder<GameStoreInfo> _offers;
    CostumeOrder<GameStoreInfo>? _earlierOffers;
    Func<Msg, bool> _isSoldOut = static _ => false;
    Msg[] _soldByAmount = [];

    public Picture CurrencyIcon { get; }

    /// True if the first offer is only sold in free seasons.
    bool IsFirstForFree { get; init; }
    ReprintStore Kind { get; init; }

    ContentStore(Picture money, Func<int> balance, Confirm question, GameStoreInfo[] offers)
    {
        CurrencyIcon = money;
        _balance = balance;
        _question = question;
        _offers = Order(offers);
    }

    static ContentStore Reprint(ReprintStore kind, GameStoreInfo[] offers) =>
        new(Art.Picture("stones/amethyst"), static () => UserData.ReprintValue.ReprintMoney, Confirm.BuyReprintStoreItem, offers)
        {
            Kind = kind,
            _isSoldOut = static item => Ask.ReprintDungeon.IsSoldOut(UserData.ReprintValue, item),
        };

    static T.Ud.Server Account => UserData.ServerValue;

    /// Moves costumes that the player owns to the end.
    static CostumeOrder<GameStoreInfo> Order(GameStoreInfo[] offers) =>
        new(offers, static offer => offer.MsgType != Msg.가디언_코스튬 || UserData.Server.CanBuyCostume(offer.MsgType, offer.Count));

    public CostumeOrder<GameStoreInfo> Offers =>
        _earlierOffers is not null && Api.Query.Raid.GetSeasonInfo()?.SeasonInt < C.Raid.Season ? _earlierOffers : _offers;

    /// The highest possible number of offers.
    public int MaxOffers => _offers.Count;

    public bool CanPay(int price) => _balance() >= price;
    public bool IsSoldOut(Msg item) => _isSoldOut(item);

    /// True if the player has not won often enough in a past season to buy its costumes.
    public bool IsLocked(int season) => Kind == ReprintStore.Costume && Ask.ReprintDungeon.GetBuyCostumeLock(UserData.ReprintValue, season);

    /// True if the offer is the newest costume, and the season is not free.
    bool RequiresFreeSeason(GameStoreInfo offer) =>
        IsFirstForFree && offer.Equals(Offers.First) && Api.Query.Raid.GetSeasonInfo()?.RegularType != T.Map.RegularType.Free;

    public void Buy(GameStoreInfo offer)
    {
        global::UI.G.FocusSubStoreItemInfo = offer;
        global::UI.G.FocusReprintStoreType = Kind;
        if (!UserData.Server.CanAddUserMsg(1)) Api.Popup.ShowDialog(Confirm.NotEnoughMsgBox);
        else if (RequiresFreeSeason(offer)) Api.Popup.ShowDialog(Confirm.CanBuyFreeSeason);
        else if (_soldByAmount.Contains(offer.MsgType)) Api.Popup.Open(E.WindowType.BuyMultipleWindow);
        else Api.Popup.ShowDialog(_question);
    }
}
