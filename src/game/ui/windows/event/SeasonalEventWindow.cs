using T.Lang.UI;
using T.Map.Stage;
using Coin = Dq.Ask.GameEvent.EventType;
using EventType = Dq.Ask.Server.EventType;

namespace ForemostUI;

/// Base of the event windows. Has a link to the article of the event, and a button that restocks the event shop for rubies.
public abstract class SeasonalEventWindow : PopupWindow
{
    protected Button _levelBtn;
    protected Label _priceText, _expText;

    protected static T.Ud.Server Account => UserData.ServerValue;

    /// The item of the event shop that restocks it. RestockDialog is the dialog that confirms the purchase.
    protected virtual EventType RestockItem => EventType.구매_초기화;
    protected virtual E.ConfirmPopupType RestockDialog => E.ConfirmPopupType.AskSpecialReward;

    /// The requests whose responses refresh the window.
    protected virtual P.Packet[] RefreshPackets => [P.Packet.SpecialEvent, P.Packet.DropMagicStone_v2];

    /// Returns the icon of the rare or the common event coin.
    internal static Sprite? CoinPicture(Coin coin) =>
        R.UI.Sprite(T.SubId.GetSpriteAtMainUI.UIPanelList__EventIcon, coin == Coin.이벤트_코인 ? 1 : 2);

    /// Creates the link to the article of the event. It is hidden if there is none.
    internal static Element ArticleButton()
    {
        var page = SoftButton(Say(Common.Details), static () => Links.OpenArticle(global::UI.G.EventPage));
        page.Shown = global::UI.G.EventPage > 0 && Links.HasArticles;
        return page;
    }

    protected static Button SummonButton(Action press, Picture money, Label price) =>
        Button(press, [[Space(), Label(Say(Common.Summon)), Price(Image(money), price), Space()]]);

    protected Element ResetRow() => Card([[
        Column(Sizes.TinyGap, [Label(Say(Common.보상_초기화)).ToLeft(), _expText = Small().ToLeft()]).Grow(),
        _levelBtn = Button(ResetEventCount, [Price(Image(Art.Ruby), _priceText = Small())]).Wide(Sizes.Buy),
    ]]);

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.UpdateStageStatus e) => { if (e.RemakeStageKind is RemakeStageKind.Warp or RemakeStageKind.Clear) Refresh(); })
            .Registe((E.UpdateServerConnectUI e) => { if (RefreshPackets.Contains(e.PacketType)) Refresh(); });
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        Refresh();
    }

    protected virtual bool CanRestock => Dq.Ask.Server.CanBuyLimitItem(Account, RestockItem);

    protected virtual void Refresh()
    {
        int count = Dq.Ask.Server.GetEventCount(Account, RestockItem),
            limit = Dq.Ask.Server.EventItemLimit(RestockItem),
            price = Dq.Ask.Server.EventItemPrice(RestockItem);
        _priceText.Text = count < limit ? Text.Number(price) : Say(Common.SoldOut);
        _expText.Text = limit == int.MaxValue ? Text.Verbatim(C.Ui.Hyphen) : Text.Verbatim(C.Ui.BarFormat).With(count, limit);
        _levelBtn.Dimmed = count >= limit || !CanRestock || Api.Query.Storage.GetGameData()?.CanChangeRuby(-price) != true;
    }

    void ResetEventCount()
    {
        Api.Popup.Click(!_levelBtn.Dimmed);
        if (_levelBtn.Dimmed) return;
        global::UI.G.FocusEventType = RestockItem;
        Api.Popup.ShowDialog(RestockDialog);
    }
}
