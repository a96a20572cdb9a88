/*
 * Plays an advert on request and asks the server for its reward. E.ShowOrvoAds starts the advert,
 * whose callback queues E.ResultOrvoAds; if that event says the advert was finished, the reward is
 * requested. The type of reward is read from G.ViewAdsType only then, so it must be set beforehand
 * and stay the same while the advert runs.
 */
using Engine.Services;
using T.Dq;
using T.Server;
using T.Storage;

namespace S;

/// Shows adverts, and requests the rewards for watching them.
public sealed class OrvoAdsManager : Manager<OrvoAdsManager>
{
    const int GagePerAdvert = 100, AdvertsPerDay = 5;

    /// <summary>
    /// The order is a preference: Array.Find returns the first placement that is ready.
    /// </summary>
    static readonly string[] s_placementIds = ["defaultZone", "reward1", "reward2", "reward3", "reward4"];

    /// Returns a placement that has an advert ready, or null.
    public static string? GetOrvoAdsValidPlacementId() => Array.Find(s_placementIds, Device.Ads.IsReady);

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ShowOrvoAds _) => { if (!ShowOrvoAds()) Api.Popup.ShowDialog(E.ConfirmPopupType.OrvoAdsErr); })
        .Registe((E.ResultOrvoAds e) => { if (e.IsFinished) GetAdsReward(G.ViewAdsType); });

    static bool ShowOrvoAds()
    {
        // Nothing has been changed at this point, so the caller only has to show the error dialog.
        if (GetOrvoAdsValidPlacementId() is not { } placement) return false;
        UI.G.ViewAds = true;
        // The callback puts this value back, whether the advert was finished or not.
        var frames = Clock.TargetFrameRate;
        Clock.TargetFrameRate = -1;
        Device.Ads.Show(placement, result =>
        {
            UI.G.ViewAds = false;
            Clock.TargetFrameRate = frames;
            Api.Events.AddEvent(E.ResultOrvoAds.GetFromPool(result == AdResult.Finished));
        });
        return true;
    }

    /// With the second weekly package, one advert brings the free rubies of the whole day.
    static void GetAdsReward(AdsType type)
    {
        var server = UserData.ServerValue;
        // Kept from before the request, as the callback needs it to work out the gain.
        var gage = server.AwakenGage;
        // After two free adverts today the count sent is 3; with the weekly package it is 5 at
        // once. An unknown type sends zeros.
        var (add, count) = type switch
        {
            AdsType.FreeAds when Dq.Ask.User.IsBuyWeekGoods(server, WeekGoods.Goods2) => (GagePerAdvert, AdvertsPerDay),
            AdsType.FreeAds => (GagePerAdvert, Dq.Ask.User.GetFreeAdsCount(server) + 1),
            AdsType.TinkerBell => (GagePerAdvert + Bonus(), Dq.Ask.User.GetTinkerBellAdsCount(server) + 1),
            _ => default,
        };
        Server.Request(P.Packet.RewardAds_v2, (type, count), () => P.RewardAds_v2.Req.GetFromPool(type, add, count), response =>
        {
            // These two errors get their own dialog, so they are tested before Response.Check sees
            // the response.
            if (response?.Result is Err.OverflowFreeAds or Err.TinkerBellAds) Api.Popup.ShowDialog(E.ConfirmPopupType.DailyRewardOver);
            else if (Response.Check<P.RewardAds_v2.Res>(response) is { } res)
            {
                UI.G.RewardRuby = res.AddRuby;
                // Holds the gain of the gauge, not a day: 300 before and 400 now gives 100.
                UI.G.RunningDay = UserData.ServerValue.AwakenGage - gage;
                var reason = type == AdsType.FreeAds ? ChangeRubyKind.RewardFreeAds : ChangeRubyKind.RewardTinkerBellAds;
                Response.SetRubies(reason, res.AddRuby, res.CurrentFreeRuby, -1);
                Api.Popup.ShowDialog(E.ConfirmPopupType.GetOrvoAdsReward);
            }
            Response.Refresh(P.Packet.RewardAds_v2);
        });
    }

    /// In some editions, a relic increases the awakening gauge that Angel Pig gives.
    static int Bonus() =>
        KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo
            ? 0
            : (int)Math.Ceiling(Api.Query.Relic.GetRelicValue(T.Relic.RelicType.AwakenPointUp) * 100 * .01f);
}
