using T.Dq;
using T.Lang.UI;
using T.Server;
using T.Storage;
using T.SubId;
using Confirm = E.ConfirmPopupType;
using Events = Dq.Ask.GameEvent;
using Kind = KZ.TextureTextureDownload.MainPopupKind;

namespace ForemostUI;

/// What an event has for the player today. It comes by itself when the game begins, until he says that once was enough.
public sealed partial class WeekGoodsWindow : BannerWindow
{
    const int Attendances = 8;

    static readonly Msg[] s_choice = [Msg.루비, Msg.각성_물약_40_퍼센트];

    Label _title, _specialDay;
    Paragraph _explain;
    Element _weekgoodsObject, _specialEventObject, _attended;
    Image[] _attendStamps;
    Button[] _buttons;
    Label[] _buttonTexts;
    Toggle _toggle;

    static StartPopup Popup => UI.G.StartPopupType;
    static StoreItemType Package => Popup switch
    {
        >= StartPopup.EventPopup1 and <= StartPopup.EventPopup3 => StoreItemType.EventPackage1 + (Popup - StartPopup.EventPopup1),
        StartPopup.WeekGoods => StoreItemType.EventPackage4,
        _ => StoreItemType.None,
    };

    /// One of the packages comes in two kinds.
    static bool HasChoice => Popup == StartPopup.EventPopup3;

    static int Count(Events.EventType type) => Events.GetEventCount(UserData.ServerValue, type);

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.Purchase_v2) Refresh(); })
            .Registe((E.ConfirmPopupRequest _) => Refresh());
        base.SetEventRegiste();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // Turned off by code it must not count as the player's word.
        _toggle.Changed = null;
        _toggle.On = false;
        _toggle.Changed = CheckToggle;
        var item = Package;
        (_title.Text, _explain.Text) = item != StoreItemType.None ? (Say(LangStoreItem.Title, (int)item), Say(LangStoreItem.Explain, (int)item)) : (Say(Common.GiftDays), Say(LangMessage.Purpose, (int)MsgPurpose.일간_출석_보상));
        Refresh();
        switch (Popup)
        {
            case StartPopup.EventPopup2: ShowBanner(2, Kind.SessionSub); break;
            case StartPopup.EventPopup3: ShowBanner(3, Kind.Discount); break;
            case StartPopup.WeekGoods: ShowBanner(10, null); break;
            case StartPopup.SpecialEvent: ShowBanner(KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo ? 13 : 11, null); break;
            default: Api.Popup.Close(); break;
        }
    }

    void Refresh()
    {
        if (!Object.Active) return;
        (_weekgoodsObject.Shown, _specialEventObject.Shown, _attended.Shown) = (HasChoice, Popup == StartPopup.WeekGoods, Popup == StartPopup.SpecialEvent);
        _specialDay.Text = Text.Verbatim(C.Ui.BarFormat).With(Count(Events.EventType.패키지_구매제한), Events.EventItemLimit(Events.EventType.패키지_구매제한));
        for (var day = 0; day < Attendances; day++) _attendStamps[day].Enabled = day < Count(Events.EventType.출석_이벤트);
        SetButtonState();
    }

    void SetButtonState()
    {
        var can = Popup switch
        {
            StartPopup.EventPopup2 or StartPopup.EventPopup3 => Dq.Ask.Server.GetLastestEventPackageBuySession(UserData.ServerValue, Package) < Session,
            StartPopup.WeekGoods => Count(Events.EventType.패키지_구매제한) < Events.EventItemLimit(Events.EventType.패키지_구매제한),
            _ => false,
        };
        for (var i = 0; i < _buttons.Length; i++)
        {
            (_buttons[i].Shown, _buttons[i].Dimmed) = (i == 0 || HasChoice, !can);
            _buttonTexts[i].Text = !can ? Say(Common.Done) : HasChoice ? Say(LangMessage.Name, (int)s_choice[i]) : Say(Common.Claim);
        }
    }

    void BuyBtn(int index)
    {
        var can = !_buttons[index].Dimmed;
        Api.Popup.Click(can);
        if (!can) return;
        G.FreeSeasonType = UI.G.FocusFreePackage = FreeSeasonPackage.None + 1 + index;
        var item = Package;
        if (item == StoreItemType.None) Api.Popup.Tell(Confirm.InvalidReq);
        else if (!UserData.Server.CanAddUserMsg(C.Store.PackageMsgCount[Popup - StartPopup.EventPopup1])) Api.Popup.Tell(Confirm.NotEnoughMsgBox);
        else S.PurchaseManager.BuyPackage(item);
    }

    void CheckToggle(bool enough)
    {
        if (Popup is >= StartPopup.EventPopup1 and <= StartPopup.SpecialEvent) Api.Disk.SetBool($"{Popup}", !enough);
        if (enough) CloseBtn();
    }
}
