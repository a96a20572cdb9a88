/*
 * Shows the count of seen adverts on a button and offers the next one. The button starts hidden,
 * and events call Refresh, which shows it only while the daily limit is not reached. A press goes
 * to OfferAdvert, which chooses one of three dialogs.
 */
using T.Dq;
using T.Storage;
using Confirm = E.ConfirmPopupType;

namespace MainUI;

/// Shows an advert for a reward, a few times a day. The number is how many the player has seen today.
public sealed class AdsRewardBtn : Behaviour
{
    /// <summary>
    /// Holds a text for each count from 0 to the maximum, hence the + 1. SeenAdverts is the index.
    /// </summary>
    static readonly Text[] s_counts = [.. Enumerable.Range(0, C.Game.MaxFreeAdsCount + 1)
        .Select(static seen => Text.Verbatim($"{seen} / {C.Game.MaxFreeAdsCount}"))];

    Label _text;

    /// <summary>
    /// The cap keeps the index within s_counts even if the server reports more adverts than the
    /// maximum.
    /// </summary>
    static int SeenAdverts => Math.Min(UserData.Server.GetAdsCount(AdsType.FreeAds), C.Game.MaxFreeAdsCount);

    protected override Element Layout() =>
        RoundButton(Art.Advert, ButtonClick).Holding(_text = Label().As(Styles.OnSlot).At(Spot.Bottom, 0, Sizes.SmallGap).Untouchable());

    protected override void OnFirstFrame()
    {
        new T.GameObjectEvents(this, 0)
            .Registe((E.ReadyToPlay _) => Refresh())
            .Registe((E.UpdateServerConnectUI e) => { if (e.PacketType == P.Packet.RewardAds_v2) Refresh(); })
            .Registe((E.ChangeAdsCount _) => Refresh())
            .EndRegiste();
        Shown = false;
    }

    void Refresh() => (Shown, _text.Text) = (SeenAdverts < C.Game.MaxFreeAdsCount, s_counts[SeenAdverts]);

    void ButtonClick() => OfferAdvert(hasAdvert: S.OrvoAdsManager.GetOrvoAdsValidPlacementId() is not null);

    /// Players with a weekly package get the reward without an advert.
    internal static void OfferAdvert(bool hasAdvert)
    {
        Api.Popup.Click();
        var isPaidFor = Dq.Ask.User.IsBuyWeekGoods(UserData.ServerValue, WeekGoods.Goods1)
            || Dq.Ask.User.IsBuyWeekGoods(UserData.ServerValue, WeekGoods.Goods2);
        // A weekly package skips both checks. For other players a used-up limit is reported before
        // a missing advert.
        if (!isPaidFor && SeenAdverts >= C.Game.MaxFreeAdsCount) Api.Popup.ShowDialog(Confirm.DailyRewardOver);
        else if (!isPaidFor && !hasAdvert) Api.Popup.ShowDialog(Confirm.OrvoAdsErr);
        else
        {
            UI.G.FocusAdsType = AdsType.FreeAds;
            Api.Popup.ShowDialog(Confirm.ViewOrvoAds);
        }
    }
}
