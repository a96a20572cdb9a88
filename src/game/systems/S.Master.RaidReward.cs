using T.Map;
using T.Server;

namespace S;

// Raids pay for enough entries a day and enough taps a season.
partial class Master
{
    static void TakeRaidReward(RaidRewardType type, RaidType raid)
    {
        // After a lost answer the server has paid, and the save does not know it yet.
        var isKnown = type != RaidRewardType.Daily || UserData.Server.IsGetRaidReward(type, raid);
        Server.Ask(P.Packet.RewardRaid, (type, raid), () => P.RewardRaid.Req.GetFromPool(type, raid), answer =>
        {
            var result = answer is P.RewardRaid.Res ? answer.Result : Err.Unknown;
            if (result != Err.Success && (result != Err.AlreadyRaidReward || isKnown))
                Api.Popup.Tell(result == Err.AlreadyRaidReward ? E.ConfirmPopupType.AlreadyReward : E.ConfirmPopupType.UnknownErr);
            if (result == Err.Success) Reply.TellFullMailbox(answer!);
            Reply.Refresh(P.Packet.RewardRaid);
        });
    }
}
