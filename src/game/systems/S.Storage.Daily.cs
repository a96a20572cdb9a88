using T.Dq;
using T.Server;
using T.Storage;

namespace S;

// Rewards for returning players: the gold earned by the guardians in the meantime, and the daily rubies of the monthly pass.
partial class Storage
{
    const string OfflineGoldKey = "GoldAtRest", PaidRestKey = "PaidRest";

    /// The gold earned while the game was closed or stood still. It is stored for each account until it is claimed, as in
    /// "700 GU_ada 200 GU_bertram".
    public static long OfflineGold
    {
        get => ReadStoredGold().FirstOrDefault(static entry => entry is [_, var owner] && owner == G.UserId) is [var gold, _]
            && long.TryParse(gold, out var mine) ? mine : 0;
        set
        {
            var isMore = value > OfflineGold;
            G.RewardGold = value;
            var all = ReadStoredGold().Where(static entry => entry is [_, var owner] && owner != G.UserId);
            if (value > 0) all = all.Append([$"{value}", G.UserId]);
            Api.Disk.SetString(OfflineGoldKey, string.Join(' ', all.SelectMany(static entry => entry)));
            // Claimed gold must be saved together with the new balance.
            if (isMore) Preferences.Flush();
            else Utl.DqData.SaveAllUserDataAtDisk();
        }
    }

    static IEnumerable<string[]> ReadStoredGold() => Api.Disk.GetString(OfflineGoldKey, "").Split(' ').Chunk(2);

    /// When a guest links an account, the gold is stored again under the new id.
    static void StoreOfflineGold()
    {
        OfflineGold = G.RewardGold;
        Preferences.Flush();
    }

    DateTime _lastFrame = Dq.UtcClock.Now;

    /// True in the first frame after a long pause, until OnFrame gives the gold. A login before that would leave no time to be paid.
    public bool IsGoldDue => (Dq.UtcClock.Now - _lastFrame).TotalMinutes >= C.Common.RewardLogoutMinTime;

    /// If the computer slept or the window was minimised, the player gets the same gold as if the game had been closed.
    protected override void OnFrame()
    {
        // The guardians also rest while the title waits for a touch.
        if (Dq.Starter.GetStartStep() == Dq.StartStep.Step10_WaitLoadingPanelToInGame) return;
        var away = Dq.UtcClock.Now - _lastFrame;
        _lastFrame = Dq.UtcClock.Now;
        if (away.TotalMinutes < C.Common.RewardLogoutMinTime || !Dq.Starter.IsPlaying) return;
        var gold = Dq.Ask.Storage.GetOfflineGold(away, UserData.MapValue, Ud, UserData.RelicsValue);
        Api.Disk.SetString(PaidRestKey, $"{_lastFrame:O} {G.UserId}");
        OfflineGold = Math.Max(gold, OfflineGold);
        Api.Events.AddEvent(E.RewardGold.GetFromPool(OfflineGold > 0, OfflineGold));
        // The server counts from the last backup. Without a new one, the next login would give the gold again.
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.OnlyChange_Callback, 1, null);
    }

    /// Limits the gold of a login to the time after the last rest that OnFrame has paid, in case the server has not received the backup.
    public static long WithoutPaidRest(long gold) =>
        Api.Disk.GetString(PaidRestKey, "").Split(' ') is [var time, var owner] && owner == G.UserId
        && DateTime.TryParse(time, null, System.Globalization.DateTimeStyles.RoundtripKind, out var end)
            ? Math.Min(gold, Dq.Ask.Storage.GetOfflineGold(Dq.UtcClock.Since(end), UserData.MapValue, Ud, UserData.RelicsValue))
            : gold;

    void RequestDailyRuby()
    {
        var before = new T.Ud.Server();
        before.Assign(UserData.ServerValue, AssignPolicy.Full);
        Server.Request(P.Packet.SpecialPacket_v2, T.Packet.SpecialPacket.DailyReward1Month,
            static () => P.SpecialPacket_v2.Req.GetFromPool(T.Packet.SpecialPacket.DailyReward1Month), response =>
            {
                var result = response is P.SpecialPacket_v2.Res ? response.Result : Err.Unknown;
                var day = -1;
                // If an earlier response was lost, the server has already paid, but the save does not contain it.
                var isRepeated = result == Err.TooShortTime && Utl.Common.DailyReward1MonthResult(before, out day) == Err.Success;
                if (result == Err.Success || isRepeated)
                {
                    var res = (P.SpecialPacket_v2.Res)response!;
                    UI.G.RunningDay = isRepeated ? day : res.RunningDay;
                    Dq.Ask.Storage.SetFreeRuby(Ud, ChangeRubyKind.GetDailyReward1Month, res.CurrentFreeRuby, res.AddRuby);
                }
                else Api.Popup.ShowDialog(result switch
                {
                    Err.TooShortTime => E.ConfirmPopupType.AlreadyDailyReward,
                    Err.TimeOver or Err.NotBuyItem => E.ConfirmPopupType.NotPurchageMonthly,
                    _ => E.ConfirmPopupType.UnknownErr,
                });
                // After any other error, the player can try again.
                if (result is Err.Success or Err.TooShortTime or Err.TimeOver or Err.NotBuyItem) G.CanRewardMonthlyRuby = false;
                Response.Refresh(P.Packet.SpecialPacket_v2);
            });
    }
}
