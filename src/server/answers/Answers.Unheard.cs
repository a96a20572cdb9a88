using T.Achievement;
using T.Storage;

namespace LocalServer;

// When the client receives certain responses, it changes gold, counts achievements or starts an effect in battle.
// If such a response is lost, the next login makes up for it, or refunds the price.
partial class Answers
{
    /// Achievements that the client counts when it receives this response.
    readonly List<AchievementType> _deeds = [];

    void Remember(P.IReq ask, P.IRes answer)
    {
        var due = new Account.ClientChange(ask.PacketOrder, GoldOf(ask, answer), _deeds.Count > 0 ? [.. _deeds] : null);
        if (answer is P.ResetCoolDownSkill.Res reset) due.Rubies = -reset.AddRuby;
        else if (ask is P.Purchase_v2.Req { Item: StoreItemType.누르기 or StoreItemType.자동_사냥 or StoreItemType.쿨타임_초기화 } use
            && answer is P.Purchase_v2.Res bought)
        {
            if (bought.OwnStoreItemIndex >= 0) due.Item = use.Item;
            else due.Rubies = -bought.AddRuby;
        }
        if (due != new Account.ClientChange(ask.PacketOrder, 0, null)) account.Unheard[$"{ask.Packet}"] = due;
    }

    long GoldOf(P.IReq ask, P.IRes answer) => (ask, answer) switch
    {
        (_, P.UpdateMagicStone.Res sale) => Math.Max(0, sale.Prices),
        (_, P.UpgradeGoldStorage.Res vault) => -DataBase.Storage().GoldStorage[vault.GoldStorageLevel - 1].UpgradePrice,
        (P.Purchase_v2.Req { Item: StoreItemType.골드_충전 }, _) => Ask.Storage.ExpectMaxGold(Storage.GoldStorageLevel, Relics),
        (P.SpecialEvent.Req { EventType: Ask.Server.EventType.골드_10만 }, _) => C.Events.Gold,
        _ => 0,
    };

    void RestoreLostResponses(int[] unheard, P.Login.Res answer)
    {
        foreach (var due in account.Unheard.Values.Where(due => unheard.Contains(due.Order)))
        {
            // Gold and achievements are not reset here: the client asks for them again until it has received this response.
            answer.UnheardGold += due.Gold;
            answer.UnheardDeeds = [.. answer.UnheardDeeds ?? [], .. due.Deeds ?? []];
            AddRubies(due.Rubies);
            if (due.Item != StoreItemType.None) Ask.Storage.ChangeStoreHaveItem(Storage, due.Item, 1, out _, out _);
            (due.Rubies, due.Item) = (0, StoreItemType.None);
        }
    }
}
