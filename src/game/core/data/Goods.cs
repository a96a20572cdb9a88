/*
 * Lists the products on sale and finds them by item, by goods of the week or by the name or number
 * that a shop uses. GoodsInfos turns the rows of s_goods into Goods records once per instance, and
 * the Find methods search that list and return null if nothing matches.
 */
using T.Storage;

namespace T;

/// What is bought in the shops of the platforms.
public static partial class Purchase
{
    /// One product. All shops know it by the same name, but for one that gives numbers.
    public sealed record Goods(StoreItemType StoreItemType, WeekGoods WeekGoods, string ProductId, string OneStoreProductId, double Price)
    {
        public string GooglePlayProductId => ProductId;
        public string AppleProductId => ProductId;
        /// <summary>
        /// Built from the enum member, so it differs from ProductId, the name that the shops know.
        /// </summary>
        public string ProductName => StoreItemType != StoreItemType.None ? $"{StoreItemType}" : $"{WeekGoods}";
    }

    public sealed class GoodsInfos
    {
        const int FirstOneStoreNumber = 910_200_000;

        /// Item, name and price in won; the goods of the week have a negative item.
        static readonly (int Item, string Name, int Price)[] s_goods =
        [
            (25, "monthly", 5500), (34, "event_package_1", 33_000), (35, "event_package_2", 22_000), (36, "event_package_3", 11_000), (39, "event_package_4", 22_000),
            (37, "resale_costume", 11_000), (38, "baldr_potion", 11_000), (-4, "week_goods_1", 11_000), (-5, "week_goods_2", 11_000), (-6, "week_goods_3", 11_000),
            (22, "summon_potion_10", 5500), (19, "olivier_package", 11_000), (50, "sealed_stone_package", 11_000), (51, "skill_stone_package", 11_000), (33, "mana_crystal_110", 11_000),
            (10, "nickname", 5500), (14, "awaken_potion_40", 11_000), (20, "awaken_potion_100", 22_000),
            (26, "ruby_100", 1100), (27, "ruby_500", 5500), (28, "ruby_1000", 11_000), (29, "ruby_3000", 33_000), (30, "ruby_5000", 55_000), (31, "ruby_10000", 110_000),
            (41, "ruby_twice_100", 1100), (42, "ruby_twice_500", 5500), (43, "ruby_twice_1000", 11_000), (44, "ruby_twice_3000", 33_000), (45, "ruby_twice_5000", 55_000), (46, "ruby_twice_10000", 110_000),
        ];

        /// <summary>
        /// A row's place sets its OneStore number, so inserting or moving a row renumbers those
        /// after it. Week_goods_1 has item -4 and place 7: it gets item 0, week goods 4 and the
        /// number "0910200007", padded to ten digits.
        /// </summary>
        public readonly List<Goods> Goodses = [.. s_goods.Select(static (goods, place) =>
            new Goods((StoreItemType)Math.Max(0, goods.Item), (WeekGoods)Math.Max(0, -goods.Item), goods.Name, $"{FirstOneStoreNumber + place:D10}", goods.Price))];

        /// <summary>
        /// The item wins if both are given. Rows hold 0 in the column they do not use, so the
        /// checks for None keep an empty request from matching an unrelated row.
        /// </summary>
        public Goods? FindGoods(StoreItemType storeItemType, WeekGoods weekGoods) =>
            storeItemType != StoreItemType.None ? Goodses.Find(goods => goods.StoreItemType == storeItemType) : weekGoods != WeekGoods.None ? Goodses.Find(goods => goods.WeekGoods == weekGoods) : null;

        public Goods? FindGoodsByProductId(string googleProductId) => Goodses.Find(goods => goods.GooglePlayProductId == googleProductId);
        public Goods? FindGoodsByGoogleProductId(string googleProductId) => FindGoodsByProductId(googleProductId);
        /// <summary>
        /// The id is compared as text, so its leading zero is required.
        /// </summary>
        public Goods? FindGoodsByOnestoreProductId(string id) => Goodses.Find(goods => goods.OneStoreProductId == id);
        public Goods? FindGoodsByAppstoreProductId(string id) => Goodses.Find(goods => goods.AppleProductId == id);
    }
}
