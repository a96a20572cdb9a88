/*
 * Fills one window according to the value of Popup. OpenWinodw chooses the title, the explanation
 * and the banner, and closes the popup if the value has no case here. Refresh decides which parts
 * are visible and whether the button is dimmed. The help buttons lead to a forum article or to a
 * tutorial page, depending on the device.
 */
using T.Dq;
using T.Lang.UI;
using T.Server;
using T.SubId;
using Events = Dq.Ask.GameEvent;
using Kind = KZ.TextureTextureDownload.MainPopupKind;
using Publisher = KZ.App.K.Publisher;

namespace ForemostUI;

/// Announces a package or the running event, or suggests help pages to new players.
public sealed partial class EventWindow : OfferWindow
{
    const int Stamps = 3;

    Image[] _bigStamps;
    Element _bannerObject, _specialEventObject, _timeObject, _guideObject, _eventPageBtn;
    Button _btnObject;
    Label _buyText;

    static Publisher Edition => KZ.App.Act.Publisher;
    static bool IsSarvo => Edition == Publisher.Sarvo;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        if (Popup == StartPopup.Guide) _title.Text = Say(Common.Tips);
        else if (Popup == StartPopup.SpecialEvent)
            SetTexts(Say(Common.GiftDays), Say(LangMessage.Purpose, (int)MsgPurpose.일간_출석_보상));
        else if (Popup == StartPopup.EventInfoPopup)
            SetTexts(
                Say(Common.EventIsOn), Events.HasBoard(UserData.ServerValue) ? Say(BingoEvent.Explain) : Say(Common.EventShopExplain));
        // The first argument is a banner number and the second a kind of downloadable picture;
        // either can be null. For some popups the number depends on the edition.
        switch (Popup)
        {
            case StartPopup.EventPopup1: ShowBanner(1, Kind.SessionMain); break;
            case StartPopup.EventPopup2: ShowBanner(2, Kind.SessionSub); break;
            case StartPopup.EventPopup3: ShowBanner(3, Kind.Discount); break;
            case StartPopup.WeekGoods: ShowBanner(IsSarvo ? 14 : 10, null); break;
            case StartPopup.SpecialEvent: ShowBanner(IsSarvo ? 13 : 11, null); break;
            case StartPopup.EventInfoPopup: ShowBanner(IsSarvo ? 3 : 12, null); break;
            case StartPopup.Guide: ShowBanner(null, Kind.Novice); break;
            default: Api.Popup.Close(); break;
        }
    }

    protected override void Refresh()
    {
        var (isPackage, isGuide) = (Package != T.Storage.StoreItemType.None, Popup == StartPopup.Guide);
        // The && binds first: every popup but the guide has a banner, and the guide has one only
        // in the Venko edition with a download server.
        _bannerObject.Shown = !isGuide || Edition == Publisher.Venko && KZ.TextureTextureDownload.HasServer;
        // The Sarvo edition links to an article about its third package instead of selling it here.
        var isArticle = IsSarvo && Popup == StartPopup.EventPopup3;
        _timeObject.Shown = isPackage;
        _btnObject.Shown = isPackage && !isArticle;
        _guideObject.Shown = isGuide;
        _toggle.Shown = !isGuide;
        _eventPageBtn.Shown = isArticle && Links.Community != "";
        _specialEventObject.Shown = Popup == StartPopup.WeekGoods;
        // Stamps fill from the left: a count of 2 enables stamps 0 and 1 and leaves stamp 2 off.
        for (var i = 0; i < Stamps; i++) _bigStamps[i].Enabled = i < Count(Events.EventType.패키지_구매제한);
        _btnObject.Dimmed = !CanBuy;
        _buyText.Text = Say(CanBuy ? Common.Claim : Common.Done);
    }

    /// Also works while the button is dimmed: the server's response then tells the player why.
    static void BuyBtn()
    {
        Api.Popup.Click();
        Buy();
    }

    /// Opens the article of the forum, or the help page if there is no forum.
    static void GuideBtn(int index)
    {
        // The number of the help page is added to the base of the edition, so page 2 opens article
        // 2002 for Venko and 1002 otherwise.
        const int article = 1000, articleOfVenko = 2000;
        if (Device.Forum.Available)
        {
            KZ.ThirdPary.NaverCafe.Act.ExecuteArticle(index + (Edition == Publisher.Venko ? articleOfVenko : article));
            return;
        }
        // The index starts at 1, so it is reduced for the array and must be from 1 to the length
        // of s_guides. Tutorial types are numbered one higher than the Guide values, hence the +
        // 1.
        var page = (E.TutorialType)(s_guides[index - 1].Page + 1);
        Api.Events.AddEvent(E.ShowTutorial.GetFromPool(page, E.ShowTutorial.ShowType.fromUI));
    }

    static void EventPageBtn() => Device.Browser.Open(Links.Community);
}
