using T.Map;
using T.Map.Stage;
using T.Server;
using Kind = E.RaidAcceptRequest.RequestKind;

namespace S;

// Counts the taps in a raid, and sends its result to the server.
public sealed partial class Master
{
    /// The key from the response that started the raid. The result must contain it.
    public static long RaidKey { get; set; }

    long _raidTapCount;

    public static long RaidTapCount => InstanceOrNull?._raidTapCount ?? 0;

    /// The reward of the last raid, in the currency of its shop.
    public static int LastRaidReward { get; set; }

    Routine? _resultRoutine;

    /// True from the end of a raid until its result window opens. The back button does nothing during this time.
    public static bool IsRaidResultPending => Server.IsWaiting(P.Packet.ResultRaid) || InstanceOrNull?._resultRoutine is { Done: false };

    static bool IsSeasonRaid => G.PlayRaidType == RaidType.SeasonRaid;

    void ListenForRaids(T.GameObjectEvents events) => events
        .Registe((E.RaidAcceptRequest e) => { if (e.Kind is Kind.AcceptRaid or Kind.AcceptServantRaid) BeginRaid(); })
        .Registe((E.RequestRaidReward e) => ClaimRaidReward(e.RewardType, e.RaidType))
        .Registe((E.RaidRemainTime e) => StoreClearTime(e.Type == E.RaidRemainTime.RaidType.ServantRaid, e.RemainTime))
        .Registe((E.UpdateAreaStatus e) => { if (e.MoveAreaKind is MoveAreaKind.EndRaid or MoveAreaKind.EndServantRaid) SendResult(); })
        .Registe((E.EnemyDamagedEvent e) =>
        {
            if (e.EventType == E.EnemyDamagedEvent.Type.Response && (Api.Query.Stage.IsRaidStage || Api.Query.Stage.IsServantRaidStage))
                CountRaidHit(e.EnemyDamageKind, e.Damage);
        });

    void BeginRaid()
    {
        _raidTapCount = 0;
        Ud.RaidDamage = 0;
        Ud.RaidTapCount = 0;
        Ud.RaidClearTime = C.Raid.DefaultClearTime;
    }

    /// Stores the time that was needed, if the boss is beaten.
    static void StoreClearTime(bool isServantRaid, float timeLeft)
    {
        var common = DataBase.Common();
        var (hp, limit) = isServantRaid
            ? (common.ServantRaidBossHP, DataBase.Map.Raid.ServantRaidLimitTime)
            : (common.RaidBossHP, DataBase.Map.Raid.LimitTime);
        if (Ud.RaidDamage >= hp) Ud.RaidClearTime = limit - Math.Max(timeLeft, 0);
    }

    void CountRaidHit(E.EnemyDamageKind kind, long damage)
    {
        if (kind is E.EnemyDamageKind.Tap or E.EnemyDamageKind.ServantRaid) _raidTapCount++;
        // A single hit may exceed the boss's health. All of it counts.
        if (kind == E.EnemyDamageKind.MasterStrikeAttack && damage > (Map.InstanceOrNull?.Enemy?.MaxEnemyHp ?? long.MaxValue))
            Ud.RaidDamage = damage;
    }

    static int GetBalance(RaidType raid) => raid == RaidType.SeasonRaid ? UserData.ServerValue.MemoryPiece : UserData.ServerValue.Sapphire;

    void SendResult()
    {
        var raid = G.PlayRaidType;
        var key = RaidKey;
        var taps = _raidTapCount;
        var damage = Ud.RaidDamage;
        var time = Ud.RaidClearTime;
        var server = UserData.ServerValue;
        var profile = T.Ranking.UserDetail.IsBestRaid(server, raid, damage, time) ? CreateProfile(time, damage) : null;
        var allTaps = taps + Dq.Ask.User.GetRaidTapCount(server, raid);
        var criticals = G.ServantRaid.CriticalCount;
        var oldBalance = GetBalance(raid);
        P.IReq Request() => P.ResultRaid.Req.GetFromPool(raid, key, taps, damage, time, allTaps, criticals, profile);
        Server.Request(P.Packet.ResultRaid, key, Request, response =>
        {
            var done = Response.Check<P.ResultRaid.Res>(response, Err.InValidRaidkey) is not null;
            if (done) MarkRewards(raid);
            LastRaidReward = GetBalance(raid) - oldBalance;
            UI.G.FocusRaidType = raid;
            Api.Popup.Open(E.WindowType.RaidWindow);
            if (done) _resultRoutine = Start(ShowResult(raid));
        });
    }

    /// Returns the profile that the ranking shows for a new best result.
    static T.Ranking.UserDetail CreateProfile(float time, long damage)
    {
        var (guardians, hero) = (Api.Cash.Guardians, Api.Cash.Master);
        int[] crew = [.. Enumerable.Range(0, C.Master.EndGuardianCrews)
            .Select(i => Ud.GetGuardianCrew(i) is not 0 and var type ? guardians.CashingGuardians[(int)type].최종_데미지 : 0)];
        var board = IsSeasonRaid ? T.Dq.RankingType.Raid : T.Dq.RankingType.ServantRaid;
        var tapDamage = IsSeasonRaid ? hero.총_순수_데미지 : hero.총_데미지_서번트레이드;
        var totalDps = IsSeasonRaid ? guardians.모든_가디언의_순수_데미지 : guardians.서번트레이드_데미지;
        return Dq.Lib.Ranking.F.MakeUserDetail(UserData.ServerValue, board, Ud, UserData.GuardiansValue, UserData.RelicsValue,
            crew, tapDamage, totalDps, time, damage);
    }

    static void MarkRewards(RaidType raid)
    {
        var results = raid == RaidType.SeasonRaid ? UI.G.RaidResult : UI.G.ServantRaidResult;
        results[0] = results[1] = true;
        if (UserData.ServerValue.RaidRankRegisteType == RaidRankRegisteType.NewAndIntegrate)
            UI.G.NewbiRaidResult[0] = UI.G.NewbiRaidResult[1] = true;
        Api.NewIcon.Set(E.SetNewIcon.TargetType.Raid, CanReward);
    }

    public static bool CanReward => CanRewardFor(RaidType.SeasonRaid) || CanRewardFor(RaidType.ServantRaid);

    static bool CanRewardFor(RaidType raid) =>
        Dq.Game.F.CanReward(RaidRewardType.Daily, raid) || Dq.Game.F.CanReward(RaidRewardType.Season, raid);

    /// Opens the result window for this raid, even if the player has selected the other raid in the meantime.
    static IEnumerator<Pause> ShowResult(RaidType raid)
    {
        yield return Pause.Seconds(2);
        var oldSubject = UI.G.Subject;
        UI.G.FocusRaidType = raid;
        Api.Popup.Open(E.WindowType.RaidResultWindow);
        UI.G.Subject = oldSubject;
    }
}
