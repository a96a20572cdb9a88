using T.Dq;
using T.Server;
using T.Storage;

namespace S;

// What waits for the player when he comes back: gold that his guardians have earned, and the rubies that a month's pass brings each day.
partial class Storage
{
    const string GoldAtRest = "GoldAtRest";

    /// It stays on the disk until he takes it, whoever plays here meanwhile: "700 GU_ada 200 GU_bertram".
    public static long RestGold
    {
        get => Kept().FirstOrDefault(static kept => kept is [_, var who] && who == G.UserId) is [var gold, _]
            && long.TryParse(gold, out var mine) ? mine : 0;
        set
        {
            var isMore = value > RestGold;
            G.RewardGold = value;
            var all = Kept().Where(static kept => kept is [_, var who] && who != G.UserId);
            if (value > 0) all = all.Append([$"{value}", G.UserId]);
            Api.Disk.SetString(GoldAtRest, string.Join(' ', all.SelectMany(static kept => kept)));
            // What he has taken is written together with the purse.
            if (isMore) Preferences.Flush();
            else Utl.DqData.SaveAllUserDataAtDisk();
        }
    }

    static IEnumerable<string[]> Kept() => Api.Disk.GetString(GoldAtRest, "").Split(' ').Chunk(2);

    /// Whoever has an account now still has what his guardians earned for the guest.
    static void KeepRestGold()
    {
        RestGold = G.RewardGold;
        Preferences.Flush();
    }

    void TakeDailyRuby()
    {
        var before = new T.Ud.Server();
        before.Assign(UserData.ServerValue, AssignPolicy.Full);
        Server.Ask(P.Packet.SpecialPacket_v2, T.Packet.SpecialPacket.DailyReward1Month,
            static () => P.SpecialPacket_v2.Req.GetFromPool(T.Packet.SpecialPacket.DailyReward1Month), answer =>
            {
                var result = answer is P.SpecialPacket_v2.Res ? answer.Result : Err.Unknown;
                var day = -1;
                // An answer may have been lost: then the server has paid already, and the save does not know it yet.
                var isRepeated = result == Err.TooShortTime && Utl.Common.DailyReward1MonthResult(before, out day) == Err.Success;
                if (result == Err.Success || isRepeated)
                {
                    var res = (P.SpecialPacket_v2.Res)answer!;
                    UI.G.RunningDay = isRepeated ? day : res.RunningDay;
                    Dq.Ask.Storage.SetFreeRuby(Ud, ChangeRubyKind.GetDailyReward1Month, res.CurrentFreeRuby, res.AddRuby);
                }
                else Api.Popup.Tell(result switch
                {
                    Err.TooShortTime => E.ConfirmPopupType.AlreadyDailyReward,
                    Err.TimeOver or Err.NotBuyItem => E.ConfirmPopupType.NotPurchageMonthly,
                    _ => E.ConfirmPopupType.UnknownErr,
                });
                // What failed can be asked for once more.
                if (result is Err.Success or Err.TooShortTime or Err.TimeOver or Err.NotBuyItem) G.CanRewardMonthlyRuby = false;
                Reply.Refresh(P.Packet.SpecialPacket_v2);
            });
    }
}
