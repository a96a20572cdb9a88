/*
 * Replaces the tree tab of the winter event with a draw and keeps the shop, the missions and the
 * backgrounds of the base class. Content builds the tab, Refresh updates its count, price and
 * button, and OpenGacha raises the event that requests one draw. As no ornaments are created here,
 * the base class skips its tree update.
 */
using T.Guardian;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Item = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// The winter event with a draw in place of the tree. The draw is named after Sonya, whose picture is shown.
public sealed class GameEventWindow3 : GameEventWindow
{
    const int SonyaCostume = 5;

    Button _gachaBtn;
    Label _gachaPriceText, _limitText;

    protected override P.Packet[] RefreshPackets => [.. base.RefreshPackets, P.Packet.OpenGacha];

    static Sprite? SonyaPicture =>
        R.UI.Sprite(Api.Id.ToId(GetSpriteAtMainUI.UIPanelList__IconGuardian, GuardianType.Sonya, SonyaCostume, silhouette: false));

    /// <summary>
    /// BackgroundPictures must stay in this list: it fills the array that the base class goes
    /// through when the window opens.
    /// </summary>
    protected override Element[] Content() =>
    [
        Pieces.CentredCard([
            Image(SonyaPicture).Square(Sizes.Hero),
            Paragraph(Say(XMasEvent.소냐의_게임팩_수집)).As(Styles.Heading).Centred(),
            _limitText = Small(),
        ]),
        BackgroundPictures(),
        Grid(2, [
            SoftButton(Say(Common.Details), ShowGachaCount),
            _gachaBtn = SummonButton(OpenGacha, Art.Coin, _gachaPriceText = Small()),
        ]),
    ];

    protected override void Refresh()
    {
        base.Refresh();
        // Has to follow base.Refresh, which writes the same label and would overwrite this text.
        if (!CanRestock && Dq.Ask.Server.CanInitEventCount(Account)) _priceText.Text = Say(Common.SoldOut);
        int opened = Dq.Ask.Server.GetEventCount(Account, Item.고급_소환_포션), limit = Dq.Ask.Server.EventItemLimit(Item.고급_소환_포션);
        _limitText.Text = Text.Verbatim(C.Ui.BarFormat).With(opened, limit);
        var canOpen = Dq.Ask.Gacha.CanOpenGacha(Account, GachaType.EventGacha, 1);
        // The price belongs to 마력_결정, while the count and limit above belong to 고급_소환_포션.
        _gachaPriceText.Text = canOpen ? Text.Number(Dq.Ask.Server.EventItemPrice(Item.마력_결정)) : Say(Common.SoldOut);
        _gachaBtn.Dimmed = !canOpen || !Dq.Ask.Server.CanBuyItem(Account, Item.마력_결정);
    }

    void OpenGacha()
    {
        Api.Popup.Click(!_gachaBtn.Dimmed);
        // A press on the dimmed button opens a dialog only if the mailbox has no room for one more
        // message.
        if (!_gachaBtn.Dimmed) Api.Events.AddEvent(E.OpenGacha.GetFromPool(GachaType.EventGacha, 1));
        else if (!UserData.Server.CanAddUserMsg(1)) Api.Popup.ShowDialog(E.ConfirmPopupType.NotEnoughMsgBox);
    }

    static void ShowGachaCount()
    {
        global::UI.G.FocusGachaType = GachaType.EventGacha;
        Api.Popup.Click();
        Api.Popup.Open(E.WindowType.GachaCountWindow);
    }
}
