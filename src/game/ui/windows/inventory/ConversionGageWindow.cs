using T.Lang.UI;
using T.SubId;
using Convert = E.ConvertType;
using Count = System.Func<T.Ud.Server, int>;

namespace ForemostUI;

/// A part of a gauge becomes goods.
public sealed partial class ConversionGageWindow : PopupWindow
{
    const int WholeGage = 500, Tenth = 50, AwakenIcon = 0, SummonIcon = 13, TimesAWeek = 5;

    /// What is said, how often it was done this week, the share of the gauge in percent, and what it brings.
    sealed record Offer(Common Message, Common CountText, Count? Count, bool IsSummon, int Percent, int Amount, int Icon);

    static readonly Dictionary<Convert, Offer> s_offers = new()
    {
        [Convert.Yggdrasil] = new(Common.ConvertAwakenGageIntoFruit, Common.ConversionsPossible, Dq.Ask.User.GetConvertFruitCount, false, 50, C.Game.ConversionYggdrasil, 4),
        [Convert.Cristal] = new(Common.ExtractCrystalsFromAwakenGage, Common.ExtractionsPossible, Dq.Ask.User.GetExtractionCount, false, 50, C.Game.ExtractionCristal, 5),
        [Convert.StarPiece] = new(Common.ConvertSummonGageIntoStarPieces, Common.ConversionsPossible, Dq.Ask.User.GetConvertStarPieceCount, true, 10, C.Game.ConversionStarPiece, 10),
        [Convert.CostumePiece] = new(Common.ExchangeSummonGageForCoupons, default, null, true, 15, 1, 17),
    };

    Paragraph _message;
    Label _count, _beforeLevel, _afterLevel;
    Image _potion, _icon;
    bool _isConnecting;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _isConnecting = false;
        if (!s_offers.TryGetValue(UI.G.FocusConvertType, out var offer)) return;
        var account = UserData.ServerValue;
        var units = offer.IsSummon ? account.SummonGage : account.AwakenGage;
        _message.Text = Say(offer.Message).With(units / WholeGage, units / Tenth % 10);
        _count.Text = offer.Count is { } count ? Say(offer.CountText).With(count(account), (int)(G.MultipleConvertCount * TimesAWeek)) : default;
        _beforeLevel.Text = Text.Verbatim(C.Ui.GageFormat).With(offer.Percent);
        _afterLevel.Text = Text.Verbatim(C.Ui.PCSFormat).With(offer.Amount);
        (_potion.Picture, _icon.Picture) = (Goods(offer.IsSummon ? SummonIcon : AwakenIcon), Goods(offer.Icon));
    }

    static Sprite? Goods(int icon) => R.UI.Sprite(Api.Id.ToId(GetSpriteAtForemostUI.UIPanelList__IconBienes, icon));

    protected override void OKBtn()
    {
        if (_isConnecting) return;
        _isConnecting = true;
        if (s_offers.ContainsKey(UI.G.FocusConvertType)) Api.Events.AddEvent(E.ConvertAwakeGage.GetFromPool(UI.G.FocusConvertType, 0));
        CloseBtn();
    }
}
