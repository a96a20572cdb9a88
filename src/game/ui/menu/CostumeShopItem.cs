/*
 * Sells costumes of past seasons for the price and payment rules of one shared store item,
 * ResaleCostume. The static order puts costumes that can still be bought first, so a row may show
 * another costume after a purchase. A press stores the season and item type in UI.G and then asks
 * for confirmation; it buys nothing itself.
 */
using T.Db.Guardian;
using T.Storage;

namespace MainUI;

/// A costume of a past season.
public sealed class CostumeShopItem(int place) : CostumeMenuItem
{
    /// Newest first.
    static readonly CostumeOrder<SpecialCostume> s_costumes = new([
        .. Enumerable.Range(1, C.Game.PastEventSeason).Reverse().Where(WasSold)
            .Select(DataBase.Guardian.GetSeasonCostumeData).OfType<SpecialCostume>(),
    ], CanBuy);

    /// The QuorvulGames edition has never sold the costumes of two seasons.
    static bool WasSold(int season) => KZ.App.Act.Publisher != KZ.App.K.Publisher.QuorvulGames || season is not (41 or 42);

    public static int Count => s_costumes.Count;

    static Gd.Storage.StoreItem? Item => Api.Query.Storage.GetGameData()?.GetStoreItem(StoreItemType.ResaleCostume);

    protected override SpecialCostume? Costume => s_costumes[place];
    protected override int Price => Item?.Price ?? 0;

    /// <summary>
    /// Without game data the item is null, which is not Success, so the button stays disabled.
    /// </summary>
    protected override bool CanPay => Item?.CanUse == T.Result.Storage.Success;

    protected override void OnCreate() => _currency.Picture = Art.Ruby;

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable))
        {
            if (Item?.CanUse == T.Result.Storage.Fail_NotEnoughRuby) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow);
            return;
        }
        // Set before the question opens, because the dialog call carries neither the season nor
        // the item.
        UI.G.CostumeSeason = Costume!.Season;
        UI.G.FocusStoreItemType = StoreItemType.ResaleCostume;
        AskToBuy(E.ConfirmPopupType.BuyStoreItem);
    }
}
