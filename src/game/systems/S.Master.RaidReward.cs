using T.Map;
using T.Server;

namespace S;

// Claims the rewards for the raids of a day and the taps of a season.
partial class Master
{
    static void ClaimRaidReward(RaidRewardType type, RaidType raid)
    {
        // If the server has already paid a daily reward, but the save does not contain the claim, the response to it was lost. The player
        // then sees no error.
        var isKnown = type != RaidRewardType.Daily || UserData.Server.IsGetRaidReward(type, raid);
        Server.Request(P.Packet.RewardRaid, (type, raid), () => P.RewardRaid.Req.GetFromPool(type, raid), response =>
        {
            var result = response is P.RewardRaid.Res ? response.Result : Err.Unknown;
            if (result != Err.Success && (result != Err.AlreadyRaidReward || isKnown))
                Api.Popup.ShowDialog(result == Err.AlreadyRaidReward ? E.ConfirmPopupType.AlreadyReward : E.ConfirmPopupType.UnknownErr);
            if (result == Err.Success) Response.WarnIfMailboxFull(response!);
            Response.Refresh(P.Packet.RewardRaid);
        });
    }
}
