/*
 * Offers the special costume at one place among the offers that pass the filter. The costume, the
 * price and the offer to buy come from the same entry of s_offers, so place must be below Count.
 */
using T.Db.Guardian;
using T.Dq;

namespace MainUI;

/// A special costume. It is paid for with coupons.
public sealed class SpCostumeShopItem(int place) : CostumeMenuItem
{
    static readonly CostumeOrder<GameStoreInfo> s_offers =
        new(C.Store.SpecialCostumeList, static offer => Find(offer) is { } costume && CanBuy(costume));

    public static int Count => s_offers.Count;

    /// <summary>
    /// The offer's Count serves as the key of the costume here, not as an amount.
    /// </summary>
    static SpecialCostume? Find(GameStoreInfo offer) => DataBase.Instance!.GuardiansValue.GetSpecialCostume(offer.Count);

    protected override SpecialCostume? Costume => Find(s_offers[place]);
    protected override int Price => s_offers[place].Price;
    protected override bool CanPay => UserData.ServerValue.CostumePiece >= Price;

    protected override void OnCreate() => _currency.Picture = Art.Coupon;

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_interactable)) return;
        UI.G.FocusSubStoreItemInfo = s_offers[place];
        AskToBuy(E.ConfirmPopupType.BuySpCostume);
    }
}
