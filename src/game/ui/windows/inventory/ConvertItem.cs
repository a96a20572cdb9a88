/*
 * Provides two kinds of rows for the exchange list, one that pays with a gauge and one that pays
 * with potions. OnCreate writes the texts that stay the same, while SetMenu refreshes what depends
 * on the account. A press puts the choice into UI.G and opens the window that completes the
 * exchange.
 */
using MainUI;
using T.Lang.UI;
using Confirm = E.ConfirmPopupType;

namespace ForemostUI;

/// A row that exchanges a part of a gauge for goods. Most offers have a weekly limit.
public sealed class ConvertItem(E.ConvertType kind) : MenuWindowItem
{
    /// <summary>
    /// The indexer throws if Conversion.All has no entry for the kind, so a new kind needs its
    /// offer there first.
    /// </summary>
    readonly Conversion _offer = Conversion.All[kind];
    (int Used, int Limit) _displayed = (-2, 0);

    protected override Element MainPicture() => Image(ConversionGageWindow.Goods(_offer.Icon)).Square(Sizes.Portrait);

    protected override void OnCreate()
    {
        _nameText.Text = Say(_offer.IsSummon ? Common.SummonGage : Common.AwakenGage);
        _action.Text = Say(Common.Exchange);
        _currency.Picture = _offer.IsSummon ? Art.Summoning : Art.Potion;
        _priceText.Text = Text.Verbatim(C.Ui.PercentFormat).With(_offer.Percent);
        _levelText.Text = Text.Number(_offer.Amount);
    }

    protected override void SetMenu()
    {
        // The displayed pair starts with -2, which differs from -1 for no limit and from a real
        // count, so the first call writes the text. Later calls write it again when the count or
        // the limit has changed.
        if (SetIfChanged(ref _displayed, (_offer.Used, Conversion.Limit)))
            _infoText.Text = _displayed.Used < 0 ? Say(Common.무한) : Say(_offer.CountText).With(_displayed.Used, _displayed.Limit);
        // Stays outside the condition above, because the gauge can fill or empty while the weekly
        // count remains the same.
        SetButtonState(_offer.DisabledReason is null);
    }

    protected override void ButtonClick()
    {
        if (!PlayClickSound(_offer.DisabledReason is null))
        {
            Api.Popup.ShowDialog(_offer.DisabledReason ?? Confirm.None);
            return;
        }
        // ConversionGageWindow reads this focus as it opens, so it must be set first.
        UI.G.FocusConvertType = kind;
        Api.Popup.Open(E.WindowType.ConversionGageWindow);
    }
}

/// A row that exchanges potions for other goods, without a limit.
public sealed class TradeInItem(Text name, int icon, Picture potion, T.Server.Msg goods, int price) : MenuWindowItem
{
    /// <summary>
    /// One object serves every press on this row, so a change made to it by its reader would still
    /// be there the next time.
    /// </summary>
    readonly T.Dq.GameStoreInfo _info = new() { MsgType = goods, Count = 1, Price = price };

    protected override Element MainPicture() => Image(ConversionGageWindow.Goods(icon)).Square(Sizes.Portrait);
    protected override Element[] Marks() => [];

    protected override void OnCreate()
    {
        _nameText.Text = name;
        _infoText.Text = Say(Common.무한);
        _action.Text = Say(Common.Exchange);
        _currency.Picture = potion;
        _priceText.Text = Text.Number(price);
    }

    protected override void SetMenu() => SetButtonState(Trade.All[goods].CanPay(price, 1));

    /// Opens the window even if the player has too few potions, because it shows how many there are.
    protected override void ButtonClick()
    {
        PlayClickSound(true);
        UI.G.FocusSubStoreItemInfo = _info;
        Api.Popup.Open(E.WindowType.BuyMultipleWindow);
    }
}
