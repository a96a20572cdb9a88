using T.Achievement;
using T.Storage;

namespace LocalServer;

// When the client receives certain responses, it changes gold, counts achievements or starts an effect in battle.
// If such a response is lost, the response to the next login contains the change, or the price is refunded.
partial class RequestHandler
{
    /// Achievements that the client counts when it receives this response.
    readonly List<AchievementType> _achievements = [];

    void StoreClientChange(P.IReq request, P.IRes response)
    {
        var change = new Account.ClientChange(
            request.PacketOrder, GetGold(request, response), _achievements.Count > 0 ? [.. _achievements] : null);
        if (response is P.ResetCoolDownSkill.Res reset) change.Rubies = -reset.AddRuby;
        else if (request is P.Purchase_v2.Req { Item: StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화 } use
            && response is P.Purchase_v2.Res bought)
        {
            if (bought.OwnStoreItemIndex >= 0) change.Item = use.Item;
            else change.Rubies = -bought.AddRuby;
        }
        if (change != new Account.ClientChange(request.PacketOrder, 0, null)) account.Unheard[$"{request.Packet}"] = change;
    }

    long GetGold(P.IReq request, P.IRes response) => (request, response) switch
    {
        (_, P.UpdateMagicStone.Res sale) => Math.Max(0, sale.Prices),
        (_, P.UpgradeGoldStorage.Res upgrade) => -DataBase.Storage().GoldStorage[upgrade.GoldStorageLevel - 1].UpgradePrice,
        (P.Purchase_v2.Req { Item: StoreItemType.골드_충전 }, _) => Ask.Storage.ExpectMaxGold(Storage.GoldStorageLevel, Relics),
        (P.SpecialEvent.Req { EventType: Ask.Server.EventType.골드_10만 }, _) => C.Events.Gold,
        _ => 0,
    };

    void RestoreLostResponses(int[] ordersWithoutResponse, P.Login.Res response)
    {
        foreach (var change in account.Unheard.Values.Where(change => ordersWithoutResponse.Contains(change.Order)))
        {
            // Gold and achievements are not reset here: the client requests them again until it has received this response.
            response.UnheardGold += change.Gold;
            response.UnheardDeeds = [.. response.UnheardDeeds ?? [], .. change.Deeds ?? []];
            AddRubies(change.Rubies);
            if (change.Item != StoreItemType.None) Ask.Storage.ChangeStoreHaveItem(Storage, change.Item, 1, out _, out _);
            (change.Rubies, change.Item) = (0, StoreItemType.None);
        }
    }
}
