using T.Dq;
using T.Storage;
using Confirm = E.ConfirmPopupType;
using Events = Dq.Ask.GameEvent;

namespace ForemostUI;

/// Base of the windows that open when the game starts, mostly to sell a package. The player can turn them off for the rest of the day.
public abstract class OfferWindow : BannerWindow
{
    protected Toggle _toggle;

    protected static StartPopup Popup => UI.G.StartPopupType;

    protected static StoreItemType Package => Popup switch
    {
        >= StartPopup.EventPopup1 and <= StartPopup.EventPopup3 => StoreItemType.EventPackage1 + (Popup - StartPopup.EventPopup1),
        StartPopup.WeekGoods => StoreItemType.EventPackage4,
        _ => StoreItemType.None,
    };

    /// Except in the Sarvo edition, the second package is only sold as long as the season has raids.
    protected override DateTime End => Popup == StartPopup.EventPopup2 && KZ.App.Act.Publisher != KZ.App.K.Publisher.Sarvo
        ? base.End.AddDays(C.Rank.RegularPeriod - C.Rank.SeasonPeriod)
        : base.End;

    protected static int Count(Events.EventType type) => Events.GetEventCount(UserData.ServerValue, type);

    /// The package of StartPopup.WeekGoods can be bought several times in a season, the others once.
    protected static bool CanBuy => Popup == StartPopup.WeekGoods
        ? Count(Events.EventType.패키지_구매제한) < Events.EventItemLimit(Events.EventType.패키지_구매제한)
        : Package != StoreItemType.None
            && Dq.Ask.Server.GetLastestEventPackageBuySession(UserData.ServerValue, Package) < C.Game.ClientEventSession;

    protected override void SetEventRegiste()
    {
        _gameObjectEvents
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.Purchase_v2) RefreshIfOpen(); })
            .Registe((E.ConfirmPopupRequest _) => RefreshIfOpen());
        base.SetEventRegiste();
    }

    void RefreshIfOpen()
    {
        if (Object.Active) Refresh();
    }

    protected override void OpenWinodw()
    {
        base.OpenWinodw();
        // Resetting the toggle must not count as a choice of the player.
        _toggle.Changed = null;
        _toggle.On = false;
        _toggle.Changed = CheckToggle;
        if (Package is not StoreItemType.None and var item) SetTexts(item);
        Refresh();
    }

    protected abstract void Refresh();

    protected static void Buy()
    {
        var item = Package;
        if (item == StoreItemType.None) Api.Popup.ShowDialog(Confirm.InvalidReq);
        else if (!UserData.Server.CanAddUserMsg(C.Store.PackageMsgCount[Popup - StartPopup.EventPopup1]))
            Api.Popup.ShowDialog(Confirm.NotEnoughMsgBox);
        else S.PurchaseManager.BuyPackage(item);
    }

    protected void CheckToggle(bool notAgain)
    {
        if (Popup is >= StartPopup.EventPopup1 and <= StartPopup.EventInfoPopup) Api.Disk.SetBool($"{Popup}", !notAgain);
        if (notAgain) CloseBtn();
    }
}
