/*
 * Sells the offers of the minigame, raid, special costume and reprint shops. Each purchase checks
 * that the offer belongs to its shop, applies the limits of that shop, takes the price from the
 * shop's own balance in Profile or Seasons, and ends with DeliverOffer, which mails the goods.
 * RequireOffer must come before any use of the offer, because it also rejects a missing one.
 */
using T.Dq;

namespace LocalServer;

// Smaller shops, each with a list of offers and its own currency.
partial class RequestHandler
{
    /// <summary>
    /// The offer is sent by the client, so its price and amount may be used only after it was found
    /// in the shop's list.
    /// </summary>
    static void RequireOffer(GameStoreInfo[] list, GameStoreInfo? offer) => Require(offer is not null && list.Contains(offer));

    /// Sends the goods of an offer. A costume can be bought only once. A Count of 0 means one piece.
    void DeliverOffer(GameStoreInfo offer, MsgPurpose purpose, int times = 1)
    {
        // For a costume, Count is the number of the costume and not an amount, so it must not be
        // multiplied. For other goods, a Count of 0 bought 3 times sends 3 pieces.
        if (offer.MsgType == Msg.가디언_코스튬)
        {
            Require(times == 1 && Ask.Common.CanBuyCostume(Post, Hero, Guardians, offer.MsgType, offer.Count));
            SendCostume(offer.Count, purpose);
        }
        else Send(offer.MsgType, Math.Max(1, offer.Count) * times, purpose, MsgExprirationKind.Year1);
    }

    P.BuyMiniGameItem.Res BuyMiniGameItem(P.BuyMiniGameItem.Req request)
    {
        RequireOffer(C.MiniGame.StoreList, request.ItemType);
        // A negative count would turn the price into a gain.
        Require(request.Count is > 0 and <= C.Storage.MaxStoreItem);
        // Multiplied as long, because an int product could wrap to a negative number and pass the
        // check.
        Require(Profile.MiniGameMoney >= (long)request.ItemType!.Price * request.Count, Err.NotEnoughMinigameMoney);
        Profile.MiniGameMoney -= request.ItemType.Price * request.Count;
        DeliverOffer(request.ItemType, MsgPurpose.미니게임상점구매, request.Count);
        return new() { IsSuccess = true };
    }

    /// <summary>
    /// Serves two shops with the same steps but separate lists, counters and balances: the season
    /// shop takes MemoryPiece, the servant shop Sapphire.
    /// </summary>
    P.BuyRaidStoreItem.Res BuyRaidStoreItem(P.BuyRaidStoreItem.Req request)
    {
        var isSeason = request.RaidType == RaidType.SeasonRaid;
        Require(isSeason || request.RaidType == RaidType.ServantRaid);
        var list = isSeason ? C.Raid.CurrentStoreList : C.Raid.ServantStoreList;
        RequireOffer(list, request.ItemType);
        var offer = request.ItemType!;
        // The first offer is the newest costume, which is not sold before the regular season is over.
        Require(!isSeason || offer != list[0] || IsFreeSeason);
        // Costumes need no counter, because DeliverOffer refuses one that cannot be bought.
        if (offer.MsgType != Msg.가디언_코스튬)
        {
            var item = offer.MsgType;
            int CountBought() =>
                isSeason ? Ask.User.GetRaidStoreBuyCount(Profile, item) : Ask.User.GetServantRaidStoreBuyCount(Profile, item);
            var bought = CountBought();
            // Stored first and then read back through CountBought, since the limit is applied by
            // the counter and not known here.
            if (isSeason) Ask.User.SetRaidStoreBuyCount(Profile, item, bought + 1);
            else Ask.User.SetServantRaidStoreBuyCount(Profile, item, bought + 1);
            // The counter stops at its limit, so an unchanged counter means that the item is sold out.
            Require(CountBought() > bought);
        }
        Require((isSeason ? Profile.MemoryPiece : Profile.Sapphire) >= offer.Price, Err.NotEnoughEmerald);
        if (isSeason) Profile.MemoryPiece -= offer.Price;
        else Profile.Sapphire -= offer.Price;
        DeliverOffer(offer, isSeason ? MsgPurpose.에메랄드_구매 : MsgPurpose.사파이어_구매);
        return new() { IsSuccess = true };
    }

    P.BuySpeicalCostume.Res BuySpeicalCostume(P.BuySpeicalCostume.Req request)
    {
        // The price is taken in costume pieces, and the list may hold only offers that
        // DeliverOffer can send.
        RequireOffer(C.Store.SpecialCostumeList, request.ItemType);
        Require(Profile.CostumePiece >= request.ItemType!.Price);
        Profile.CostumePiece -= request.ItemType.Price;
        DeliverOffer(request.ItemType, MsgPurpose.스페셜_코스튬_구매);
        return new();
    }

    P.BuyReprintItem.Res BuyReprintItem(P.BuyReprintItem.Req request)
    {
        var isCostume = request.StoreType == ReprintStore.Costume;
        Require(isCostume || request.StoreType == ReprintStore.Item);
        RequireOffer(isCostume ? C.ReprintDungeon.CostumeStoreList : C.ReprintDungeon.ItemStoreList, request.ItemType);
        var offer = request.ItemType!;
        // Takes the sixth and seventh digits from the right of the costume number, which select
        // the lock to check: 12,345,678 / 100,000 = 123, and 123 % 100 = 23.
        if (isCostume) Require(!Ask.ReprintDungeon.GetBuyCostumeLock(Seasons, offer.Count / 100_000 % 100));
        else if (offer.MsgType == Msg.전설_장비_상자)
        {
            // Only this item has a limited stock, which is checked before its counter is raised.
            // Other items can be bought as long as the balance lasts.
            Require(!Ask.ReprintDungeon.IsSoldOut(Seasons, offer.MsgType));
            var bought = Ask.ReprintDungeon.GetReprintStoreBuyCount(Seasons, offer.MsgType);
            Ask.ReprintDungeon.SetReprintStoreBuyCount(Seasons, offer.MsgType, bought + 1);
        }
        Require(Seasons.ReprintMoney >= offer.Price);
        Seasons.ReprintMoney -= offer.Price;
        DeliverOffer(offer, MsgPurpose.아메디스트_구매);
        // The change is reported as a negative number, together with the balance after the
        // purchase.
        return new() { IsSuccess = true, AddAmethyst = -offer.Price, CurrentAmethyst = Seasons.ReprintMoney };
    }
}
