using T.Dq;

namespace LocalServer;

// Smaller shops, each with a list of offers and its own currency.
partial class RequestHandler
{
    static void NeedOffer(GameStoreInfo[] list, GameStoreInfo? offer) => Need(offer is not null && list.Contains(offer));

    /// Sends the goods of an offer. A costume can be bought only once. A Count of 0 means one piece.
    void Deliver(GameStoreInfo offer, MsgPurpose purpose, int times = 1)
    {
        if (offer.MsgType == Msg.가디언_코스튬)
        {
            Need(times == 1 && Ask.Common.CanBuyCostume(Post, Hero, Guardians, offer.MsgType, offer.Count));
            SendCostume(offer.Count, purpose);
        }
        else Send(offer.MsgType, Math.Max(1, offer.Count) * times, purpose, MsgExprirationKind.Year1);
    }

    P.BuyMiniGameItem.Res BuyMiniGameItem(P.BuyMiniGameItem.Req ask)
    {
        NeedOffer(C.MiniGame.StoreList, ask.ItemType);
        Need(ask.Count is > 0 and <= C.Storage.MaxStoreItem);
        Need(Profile.MiniGameMoney >= (long)ask.ItemType!.Price * ask.Count, Err.NotEnoughMinigameMoney);
        Profile.MiniGameMoney -= ask.ItemType.Price * ask.Count;
        Deliver(ask.ItemType, MsgPurpose.미니게임상점구매, ask.Count);
        return new() { IsSuccess = true };
    }

    P.BuyRaidStoreItem.Res BuyRaidStoreItem(P.BuyRaidStoreItem.Req ask)
    {
        var isSeason = ask.RaidType == RaidType.SeasonRaid;
        Need(isSeason || ask.RaidType == RaidType.ServantRaid);
        var list = isSeason ? C.Raid.CurrentStoreList : C.Raid.ServantStoreList;
        NeedOffer(list, ask.ItemType);
        var offer = ask.ItemType!;
        // The first offer is the newest costume, which is not sold before the regular season is over.
        Need(!isSeason || offer != list[0] || IsFreeSeason);
        if (offer.MsgType != Msg.가디언_코스튬)
        {
            var item = offer.MsgType;
            var bought = isSeason ? Ask.User.GetRaidStoreBuyCount(Profile, item) : Ask.User.GetServantRaidStoreBuyCount(Profile, item);
            if (isSeason) Ask.User.SetRaidStoreBuyCount(Profile, item, bought + 1);
            else Ask.User.SetServantRaidStoreBuyCount(Profile, item, bought + 1);
            // The counter stops at its limit, so an unchanged counter means that the item is sold out.
            Need((isSeason ? Ask.User.GetRaidStoreBuyCount(Profile, item) : Ask.User.GetServantRaidStoreBuyCount(Profile, item)) > bought);
        }
        Need((isSeason ? Profile.MemoryPiece : Profile.Sapphire) >= offer.Price, Err.NotEnoughEmerald);
        if (isSeason) Profile.MemoryPiece -= offer.Price;
        else Profile.Sapphire -= offer.Price;
        Deliver(offer, isSeason ? MsgPurpose.에메랄드_구매 : MsgPurpose.사파이어_구매);
        return new() { IsSuccess = true };
    }

    P.BuySpeicalCostume.Res BuySpeicalCostume(P.BuySpeicalCostume.Req ask)
    {
        NeedOffer(C.Store.SpecialCostumeList, ask.ItemType);
        Need(Profile.CostumePiece >= ask.ItemType!.Price);
        Profile.CostumePiece -= ask.ItemType.Price;
        Deliver(ask.ItemType, MsgPurpose.스페셜_코스튬_구매);
        return new();
    }

    P.BuyReprintItem.Res BuyReprintItem(P.BuyReprintItem.Req ask)
    {
        var isCostume = ask.StoreType == ReprintStore.Costume;
        Need(isCostume || ask.StoreType == ReprintStore.Item);
        NeedOffer(isCostume ? C.ReprintDungeon.CostumeStoreList : C.ReprintDungeon.ItemStoreList, ask.ItemType);
        var offer = ask.ItemType!;
        if (isCostume) Need(!Ask.ReprintDungeon.GetBuyCostumeLock(Seasons, offer.Count / 100_000 % 100));
        else if (offer.MsgType == Msg.전설_장비_상자)
        {
            Need(!Ask.ReprintDungeon.IsSoldOut(Seasons, offer.MsgType));
            var bought = Ask.ReprintDungeon.GetReprintStoreBuyCount(Seasons, offer.MsgType);
            Ask.ReprintDungeon.SetReprintStoreBuyCount(Seasons, offer.MsgType, bought + 1);
        }
        Need(Seasons.ReprintMoney >= offer.Price);
        Seasons.ReprintMoney -= offer.Price;
        Deliver(offer, MsgPurpose.아메디스트_구매);
        return new() { IsSuccess = true, AddAmethyst = -offer.Price, CurrentAmethyst = Seasons.ReprintMoney };
    }
}
