/*
 * Offers two options for the box in UI.G.FocusGachaType. OpenWinodw copies that type to _gachaType
 * and then calls SetUI for both options, which works out whether they are sold out, free or paid
 * with rubies. Open sends the OpenGacha event for a bright button and explains a dimmed one.
 */
using T.Lang.UI;
using T.Server;
using T.SubId;
using Gacha = C.Gacha;

namespace ForemostUI;

/// Lets the player draw one or ten prizes from a box, for tickets or rubies.
public sealed partial class SelectGachaWindow : BannerWindow
{
    /// <summary>
    /// The index links an option to its button, icons and texts. Layout builds exactly two, so a
    /// third entry needs changes there too.
    /// </summary>
    static readonly (int Draws, int Price)[] s_options = [(1, Gacha.OncePrice), (10, Gacha.TenthPrice)];

    Button[] _btns;
    Image[] _priceIcons, _icons;
    Label[] _amounts, _tickets;
    GachaType _gachaType;
    bool _btnClick;

    static Gd.Storage.Storage? Storage => Api.Query.Storage.GetGameData();

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        _btnClick = false;
        // Must be set before SetUI, because the tickets, their icon and the remaining prizes
        // depend on it.
        _gachaType = UI.G.FocusGachaType;
        SetTexts(Prizes.Title(_gachaType), Prizes.Explain(_gachaType));
        ShowBanner(Prizes.Banner(10 + (int)_gachaType));
        for (var option = 0; option < s_options.Length; option++) SetUI(option);
    }

    int Tickets => Storage?.GetStoreItem(Prizes.Ticket(_gachaType)).HaveCount ?? 0;
    bool IsFree(int option) => Tickets >= s_options[option].Draws;

    /// True if the box has too few prizes left. CanOpenGacha assumes that all boxes have the same size, but one is smaller.
    bool IsSoldOut(int option)
    {
        var (account, draws) = (UserData.ServerValue, s_options[option].Draws);
        if (!Dq.Ask.Gacha.CanOpenGacha(account, _gachaType, draws)) return true;
        var all = Dq.Ask.Gacha.GetItems(_gachaType).Sum(static item => item.ItemCount);
        // With 100 prizes in the box and 95 drawn, ten more would make 105, so that option is sold
        // out, while a single draw makes 96 and is still possible.
        return Dq.Ask.Gacha.GetAllGachaItemCount(account, _gachaType) + draws > all;
    }

    void SetUI(int option)
    {
        var (draws, price) = s_options[option];
        bool isFree = IsFree(option), isSoldOut = IsSoldOut(option);
        _icons[option].Shown = _priceIcons[option].Shown = !isSoldOut;
        // The ticket icon keeps its place but stays off when the player would pay with rubies.
        _icons[option].Enabled = isFree && !isSoldOut;
        _amounts[option].Text = isSoldOut ? Say(Common.SoldOut)
            : isFree ? Say(Common.Free)
            : Text.Number(price);
        // Shows how many times the option can be used, rounded down: 23 tickets give 23 single
        // draws or 2 draws of ten.
        _tickets[option].Text = isFree && !isSoldOut ? Text.Number(Tickets / draws) : default;
        _priceIcons[option].Picture = isFree ? Ticket : Art.Ruby;
        _icons[option].Picture = Ticket;
        // Rubies matter only if the draw is not free. Missing storage data gives null, which
        // counts as unable to pay.
        _btns[option].Dimmed = isSoldOut || !UserData.Server.CanAddUserMsg(draws) || !isFree && Storage?.CanChangeRuby(-price) != true;
    }

    Picture? Ticket => R.UI.Sprite(GetSpriteAtExtend.UIPanelList__IconAwake, _gachaType == GachaType.SpecialGuardian ? 5 : 4);

    /// Lists the prizes of the box. FocusGachaType is already set.
    static void ShowContents()
    {
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.GachaCountWindow);
    }

    void Open(ButtonState state)
    {
        var option = (int)state;
        var (draws, price) = s_options[option];
        if (_btnClick) return;
        if (!_btns[option].Dimmed)
        {
            // Blocks a second tap, which would send another draw before the window is gone.
            _btnClick = true;
            Api.Events.AddEvent(E.OpenGacha.GetFromPool(_gachaType, draws));
            CloseBtn();
            return;
        }
        Api.Popup.Click(isEnabled: false);
        // Needs no dialog, because the button already says that the box is sold out. The checks
        // below then look for the other reasons for dimming, message room before rubies.
        if (IsSoldOut(option)) return;
        if (!UserData.Server.CanAddUserMsg(draws)) Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughMsgBox);
        else if (Storage?.CanChangeRuby(-price) != true) Api.Popup.Open(E.WindowType.NotEnoughRubyWindow, hideOthers: true);
    }
}
