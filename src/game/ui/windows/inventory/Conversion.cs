using T.Lang.UI;
using Confirm = E.ConfirmPopupType;
using Convert = E.ConvertType;
using Count = System.Func<T.Ud.Server, int>;

namespace ForemostUI;

/// An offer to exchange a part of a gauge for goods. Count returns how often it was used this week, Price is in units of the gauge, and
/// Amount is what the player gets. LimitReachedMessage is shown if the offer cannot be used again this week.
sealed record Conversion(
    Common Message, Common CountText, Count? Count, bool IsSummon, int Price, int Amount, int Icon, Confirm LimitReachedMessage)
{
    public static readonly Dictionary<Convert, Conversion> All = new()
    {
        [Convert.Yggdrasil] = new(
            Common.ConvertAwakenGageIntoFruit, Common.ConversionsPossible, Dq.Ask.User.GetConvertFruitCount,
            false, C.Game.ConversionAwakenGage, C.Game.ConversionYggdrasil, 4, Confirm.ConversionCountOver),
        [Convert.Cristal] = new(
            Common.ExtractCrystalsFromAwakenGage, Common.ExtractionsPossible, Dq.Ask.User.GetExtractionCount,
            false, C.Game.ConversionAwakenGage, C.Game.ExtractionCristal, 5, Confirm.ExtractionCountOver),
        [Convert.StarPiece] = new(
            Common.ConvertSummonGageIntoStarPieces, Common.ConversionsPossible, Dq.Ask.User.GetConvertStarPieceCount,
            true, C.Game.ConversionSummonGage, C.Game.ConversionStarPiece, 10, Confirm.ConversionCountOver),
        [Convert.CostumePiece] = new(
            Common.ExchangeSummonGageForCoupons, default, null,
            true, C.Game.ExchangeSummonGage, C.Game.ExchangeCostumePiece, 17, Confirm.None),
    };

    static T.Ud.Server Account => UserData.ServerValue;

    public static int Limit => Dq.Ask.User.WeeklyLimit(G.MultipleConvertCount, C.Game.MaxConvertFruitCount);

    public int Percent => Price / C.Game.ShowAwakenGage;
    public int Units => IsSummon ? Account.SummonGage : Account.AwakenGage;

    /// How often the offer was used this week, or -1 if it has no limit.
    public int Used => Count?.Invoke(Account) ?? -1;

    /// The reason why the offer is not available, or null.
    public Confirm? DisabledReason => Used >= Limit ? LimitReachedMessage
        : Units >= Price ? null
        : IsSummon ? Confirm.NotEnoughSummonGage
        : Confirm.NotEnoughAwakenGage;
}
