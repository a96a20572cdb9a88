/*
 * Builds the price list once, in the constructor of GoodsInfos, and then answers lookups by linear
 * search over it. Each entry is a Goods that carries either a store item or a weekly package, plus
 * its id for each store. The order of the Sell calls is part of the data, because the OneStore ids
 * are counted from it.
 */
using T.Storage;

namespace T.Purchase;

/// A product that is sold for real money.
public sealed class Goods(StoreItemType storeItemType, WeekGoods weekGoods, string id, string oneStoreId, double price)
{
    public readonly StoreItemType StoreItemType = storeItemType;
    public readonly WeekGoods WeekGoods = weekGoods;
    /// <summary>
    /// The name of the enum member, so renaming a member also changes this text.
    /// </summary>
    public readonly string ProductName = storeItemType != 0 ? $"{storeItemType}" : $"{weekGoods}";

    public readonly string OneStoreProductId = oneStoreId, GooglePlayProductId = id, AppleProductId = id;

    /// In Korean won.
    public readonly double Price = price;

    public string ProductId => GooglePlayProductId;
}

/// All products for real money. The client, the server and the stores must use the same list.
public sealed class GoodsInfos
{
    const long FirstOneStoreId = 9_100_000_001;

    public readonly List<Goods> Goodses = [];

    /// <summary>
    /// Append new products at the end: one inserted earlier shifts the OneStore id of all that
    /// follow.
    /// </summary>
    public GoodsInfos()
    {
        Sell("monthly", 5500, StoreItemType.월_정액);
        Sell("event_package_1", 33_000, StoreItemType.EventPackage1);
        Sell("event_package_2", 22_000, StoreItemType.EventPackage2);
        Sell("event_package_3", 11_000, StoreItemType.EventPackage3);
        Sell("event_package_4", 22_000, StoreItemType.EventPackage4);
        Sell("past_costume", 11_000, StoreItemType.ResaleCostume);
        Sell("baldr_potion", 11_000, StoreItemType.BaldrPotion);
        Sell("week_goods_1", 11_000, week: WeekGoods.Goods1);
        Sell("week_goods_2", 11_000, week: WeekGoods.Goods2);
        Sell("week_goods_3", 11_000, week: WeekGoods.Goods3);
        Sell("summon_potion_10", 5500, StoreItemType.소환_물약_10_퍼센트);
        Sell("olivier_package", 11_000, StoreItemType.올리비에_패키지);
        Sell("sealed_stone_package", 11_000, StoreItemType.봉인석_패키지);
        Sell("skill_stone_package", 11_000, StoreItemType.스킬석_패키지);
        Sell("mana_crystal_110", 11_000, StoreItemType.마력결정_110);
        Sell("nickname", 5500, StoreItemType.닉네임_변경권);
        Sell("awaken_potion_40", 11_000, StoreItemType.각성_물약_40_퍼센트);
        Sell("awaken_potion_100", 22_000, StoreItemType.각성_물약_100_퍼센트);
        SellRubies("ruby", StoreItemType.루비_100);
        SellRubies("ruby_twice", StoreItemType.루비_1and1_100);
    }

    /// <summary>
    /// Adds six sizes at 11 won per ruby. The enum members from "first" on must be consecutive and
    /// in the order of these sizes: "ruby" with 500 gives "ruby_500" for 5500 won and the item
    /// first + 1.
    /// </summary>
    void SellRubies(string id, StoreItemType first)
    {
        foreach (var (index, rubies) in ((int[])[100, 500, 1000, 3000, 5000, 10_000]).Index())
            Sell($"{id}_{rubies}", rubies * 11, first + index);
    }

    /// <summary>
    /// Count is read before the product is added, so "monthly" gets 9100000001 and "ruby_100", the
    /// 19th, gets 9100000019.
    /// </summary>
    void Sell(string id, double price, StoreItemType item = StoreItemType.None, WeekGoods week = WeekGoods.None) =>
        Goodses.Add(new(item, week, id, $"{FirstOneStoreId + Goodses.Count}", price));

    /// Finds a product by its item, or by the weekly package if the item is None.
    public Goods? FindGoods(StoreItemType storeItemType, WeekGoods weekGoods) =>
        storeItemType != StoreItemType.None ? Goodses.Find(goods => goods.StoreItemType == storeItemType)
        : weekGoods != WeekGoods.None ? Goodses.Find(goods => goods.WeekGoods == weekGoods)
        : null;

    /// <summary>
    /// Null or an unknown id gives null, since each product has an id.
    /// </summary>
    public Goods? FindGoodsByProductId(string? googleProductId) => Goodses.Find(goods => goods.GooglePlayProductId == googleProductId);
    public Goods? FindGoodsByOnestoreProductId(string? id) => Goodses.Find(goods => goods.OneStoreProductId == id);
}
