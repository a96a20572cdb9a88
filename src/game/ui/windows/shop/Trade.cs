using T.Lang.UI;
using T.Server;
using T.Storage;
using Convert = E.ConvertType;
using Count = System.Func<int>;

namespace ForemostUI;

/// Goods of which the player chooses the amount. Balance returns the money that the player has, and Owned the amount of the goods. PaidIcon
/// and GainedIcon are numbers of icons. ConvertType is null for goods that are bought with game coins.
sealed record Trade(Common Message, Count Balance, Count Owned, int MaxAmount, int PaidIcon, int GainedIcon, Convert? ConvertType = null)
{
    const int DefaultMaxAmount = 100, MaxSummonPotions = 9;

    public static readonly Dictionary<Msg, Trade> All = new()
    {
        [Msg.소환_물약_1_퍼센트] = new(
            Common.ExchangeSummonPotions, static () => GetItemCount(StoreItemType.소환_물약_1_퍼센트),
            static () => GetItemCount(StoreItemType.소환_물약_10_퍼센트), MaxSummonPotions, 59, 13, Convert.SummonPotion),
        [Msg.이미르_포션] = new(
            Common.ExtractCrystalsFromPotions, static () => Account.TranscendenceStone,
            static () => Account.Reinforcement, DefaultMaxAmount, 6, 5, Convert.Yimir),
        [Msg.이그드라실열매] = new(Common.BuyFruitWithGameCoins, Coins, static () => UserData.StorageValue.Fruit, DefaultMaxAmount, 4, 4),
        [Msg.마력_결정] = new(Common.BuyCrystalsWithGameCoins, Coins, static () => Account.Reinforcement, DefaultMaxAmount, 5, 5),
        [Msg.룬] = new(Common.BuyRunesWithGameCoins, Coins, static () => Account.Rune, DefaultMaxAmount, 7, 7),
    };

    static T.Ud.Server Account => UserData.ServerValue;

    static int Coins() => Account.MiniGameMoney;
    static int GetItemCount(StoreItemType type) => Api.Query.Storage.GetGameData()?.GetStoreItem(type).HaveCount ?? 0;

    /// Also checks whether the bag has room for the summon potions.
    public bool CanPay(int price, int amount)
    {
        if (Balance() < price * amount) return false;
        return ConvertType != Convert.SummonPotion
            || Dq.Ask.Storage.CanChangeStoreHaveItem(UserData.StorageValue, StoreItemType.소환_물약_10_퍼센트, amount);
    }
}
