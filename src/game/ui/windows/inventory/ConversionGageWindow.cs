/*
 * Shows the offer that UI.G.FocusConvertType selects from Conversion.All, and on OK raises an
 * event that asks for the exchange. The caller must set that focus before it opens the window.
 */
using T.SubId;

namespace ForemostUI;

/// Asks the player to confirm the exchange of a part of a gauge for goods.
public sealed partial class ConversionGageWindow : PopupWindow
{
    Paragraph _message;
    Label _count, _beforeLevel, _afterLevel;
    Image _potion, _icon;
    bool _isConnecting;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _isConnecting = false;
        if (!Conversion.All.TryGetValue(UI.G.FocusConvertType, out var offer)) return;
        // Splits the gauge into whole percent and one decimal, cut off rather than rounded. If
        // ShowAwakenGage were 100, 1234 units would give 12 and 123 % 10 = 3, so 12.3.
        _message.Text = Say(offer.Message).With(offer.Units / C.Game.ShowAwakenGage, offer.Units * 10 / C.Game.ShowAwakenGage % 10);
        _count.Text = offer.Used >= 0 ? Say(offer.CountText).With(offer.Used, Conversion.Limit) : default;
        _beforeLevel.Text = Text.Verbatim(C.Ui.GageFormat).With(offer.Percent);
        _afterLevel.Text = Text.Verbatim(C.Ui.PCSFormat).With(offer.Amount);
        _potion.Picture = offer.IsSummon ? Art.Summoning : Art.Potion;
        _icon.Picture = Goods(offer.Icon);
    }

    internal static Sprite? Goods(int icon) => R.UI.Sprite(GetSpriteAtForemostUI.UIPanelList__IconBienes, icon);

    protected override void OKBtn()
    {
        // Lets one opening send one request, even if OK is pressed twice. OpenWinodw clears the
        // flag.
        if (_isConnecting) return;
        _isConnecting = true;
        if (Conversion.All.ContainsKey(UI.G.FocusConvertType))
            Api.Events.AddEvent(E.ConvertAwakeGage.GetFromPool(UI.G.FocusConvertType, 0));
        CloseBtn();
    }
}
