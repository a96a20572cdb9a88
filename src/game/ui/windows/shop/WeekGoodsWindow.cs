/*
 * Serves several start popups with one window, chosen by Popup. The base class fills in the
 * package texts and calls Refresh during its OpenWinodw; after that this class adds the banner.
 * Refresh also runs on the base class's events, so a finished purchase updates the counter and
 * dims the buttons.
 */
using T.Dq;
using T.Lang.UI;
using T.Server;
using T.Storage;
using T.SubId;
using Events = Dq.Ask.GameEvent;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// Offers a package, or the daily reward of an event.
public sealed partial class WeekGoodsWindow : OfferWindow
{
    const int Attendances = 8;

    /// <summary>
    /// In the order of the buttons, whose index picks the name here.
    /// </summary>
    static readonly Msg[] s_choice = [Msg.루비, Msg.각성_물약_40_퍼센트];

    Label _specialDay;
    Element _weekgoodsObject, _specialEventObject, _attended;
    Image[] _attendStamps;
    Button[] _buttons;
    Label[] _buttonTexts;

    /// True for the package that is sold in two kinds.
    static bool HasChoice => Popup == StartPopup.EventPopup3;

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // The base class sets texts only for a package, so the daily reward gets its own here.
        if (Package == StoreItemType.None) SetTexts(Say(Common.GiftDays), Say(LangMessage.Purpose, (int)MsgPurpose.일간_출석_보상));
        switch (Popup)
        {
            case StartPopup.EventPopup2: ShowBanner(2, Kind.SessionSub); break;
            case StartPopup.EventPopup3: ShowBanner(3, Kind.Discount); break;
            case StartPopup.WeekGoods: ShowBanner(10, null); break;
            case StartPopup.SpecialEvent: ShowBanner(KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 13 : 11, null); break;
            // Other popups have no banner here, so the window closes again.
            default: Api.Popup.Close(); break;
        }
    }

    protected override void Refresh()
    {
        _weekgoodsObject.Shown = HasChoice;
        _specialEventObject.Shown = Popup == StartPopup.WeekGoods;
        _attended.Shown = Popup == StartPopup.SpecialEvent;
        int bought = Count(Events.EventType.패키지_구매제한), limit = Events.EventItemLimit(Events.EventType.패키지_구매제한);
        _specialDay.Text = Text.Verbatim(C.Ui.BarFormat).With(bought, limit);
        // Stamps the days from the left: a count of 3 marks days 0, 1 and 2.
        for (var day = 0; day < Attendances; day++) _attendStamps[day].Enabled = day < Count(Events.EventType.출석_이벤트);
        SetButtonState();
    }

    void SetButtonState()
    {
        // False for the daily reward, which has no package, so its button is dimmed and reads as
        // done.
        var can = CanBuy;
        for (var i = 0; i < _buttons.Length; i++)
        {
            // The second button is hidden unless there is a choice.
            _buttons[i].Shown = i == 0 || HasChoice;
            _buttons[i].Dimmed = !can;
            _buttonTexts[i].Text = !can ? Say(Common.Done)
                : HasChoice ? Say(LangMessage.Name, (int)s_choice[i])
                : Say(Common.Claim);
        }
    }

    void BuyBtn(int index)
    {
        var can = !_buttons[index].Dimmed;
        Api.Popup.Click(can);
        if (!can) return;
        // Must precede Buy, which passes on the package but not the chosen kind. Button 0 gives
        // the first value after None, and button 1 the second.
        G.FreeSeasonType = UI.G.FocusFreePackage = FreeSeasonPackage.None + 1 + index;
        Buy();
    }
}
