/*
 * Turns a price in won into the text and currency sign that the shop shows. Convert tests the
 * publisher first, then the store, then the language, so a language counts only if neither of the
 * others has decided. Two publishers take their prices from s_prices by way of FindPrices, while
 * the other cases calculate from the won price.
 */
using T.Option;
using T.Server;
using T.Storage;
using T.SubId;
using Publisher = KZ.App.K.Publisher;

namespace MainUI;

// The tables contain prices in won. The shown price depends on the edition, the store and the language.
public partial class CashMenuItem
{
    /// <summary>
    /// Both are whole numbers, so Convert divides without a remainder: 5500 won give 5, and the App
    /// Store case takes off .01 to show 4.99.
    /// </summary>
    const int WonPerDollar = 1100, PackageYen = 1400;

    /// <summary>
    /// The last row has 0 won because it is not meant to be found; it holds the prices for amounts
    /// that are not listed.
    /// </summary>
    static readonly (int Won, float Dollars, int Yen)[] s_prices =
    [
        (1100, 1.99f, 120), (5500, 4.99f, 600), (11_000, 9.99f, 1200), (22_000, 19.99f, 2400),
        (33_000, 29.99f, 3600), (55_000, 49.99f, 5900), (110_000, 99.99f, 9800), (0, 99.99f, 11_800),
    ];

    /// <summary>
    /// Find returns a tuple of zeros if nothing matches, which the test for Won &gt; 0 rejects. So
    /// 5500 gives 4.99 dollars and 600 yen, while an unlisted 7000 gives 99.99 and 11,800.
    /// </summary>
    static (int Won, float Dollars, int Yen) FindPrices(int won) =>
        Array.Find(s_prices, price => price.Won == won) is { Won: > 0 } row ? row : s_prices[^1];

    public static float GetVenkoPrice(int korPrice) => FindPrices(korPrice).Dollars;

    /// <summary>
    /// The sale test comes first and ignores korPrice: with a multiple of 2, such a package costs
    /// 2800.
    /// </summary>
    public static float GetSarvoPrice(StoreItemType type, int korPrice) => type switch
    {
        _ when IsSale(type) => G.Multiple1400Package * PackageYen,
        StoreItemType.중급자_패키지 => 2200,
        StoreItemType.상급자_패키지 => 4800,
        _ => FindPrices(korPrice).Yen,
    };

    /// Items whose price can be reduced for a while.
    static bool IsSale(StoreItemType type) => type
        is StoreItemType.올리비에_패키지 or StoreItemType.봉인석_패키지 or StoreItemType.스킬석_패키지
        or (>= StoreItemType.EventPackage1 and <= StoreItemType.EventPackage3);

    /// <summary>
    /// Maps by distance from the first type, so both enums must keep the same order. Types outside
    /// the range give None.
    /// </summary>
    public static RubyPackage ConvertStoreItemTypeToRubyPackage(StoreItemType type) =>
        type is >= StoreItemType.루비_1and1_100 and <= StoreItemType.루비_1and1_10000
            ? type - StoreItemType.루비_1and1_100 + RubyPackage.Ruby100
            : RubyPackage.None;

    /// Returns a price and the icon of its currency; null if there is no icon.
    public static (string Price, GetSpriteAtMainUI? Sign) Convert(
        StoreItemType type, int won, Publisher publisher, PurchaseStore store, SupportLanguge language) =>
        (publisher, store, language) switch
        {
            (Publisher.Venko, _, _) => ($"{GetVenkoPrice(won):f2}", GetSpriteAtMainUI.UIPanel__IconDollar),
            (Publisher.Sarvo, _, _) => ($"{GetSarvoPrice(type, won):n0}", GetSpriteAtMainUI.UIPanel__IconYen),
            (_, PurchaseStore.AppStore, _) => ($"{won / WonPerDollar - .01:f2}", GetSpriteAtMainUI.UIPanel__IconDollar),
            (_, _, SupportLanguge.KR) => ($"{won:n0}", null),
            (_, _, SupportLanguge.JP) => ($"{won / 11:n0}", GetSpriteAtMainUI.UIPanel__IconYen),
            (_, _, SupportLanguge.RU) => ($"{won / 110 * 6:n0}", GetSpriteAtMainUI.UIPanel__IconRubl),
            (_, _, SupportLanguge.FR or SupportLanguge.DE) => ($"{won / WonPerDollar:n0}", GetSpriteAtMainUI.UIPanel__IconEuro),
            _ => ($"{won / WonPerDollar:n0}", GetSpriteAtMainUI.UIPanel__IconDollar),
        };
}
