using T.Guardian;
using T.Map.Stage;
using T.Server;
using Accept = E.RaidAcceptRequest.RequestKind;
using Kind = T.Map.Stage.RemakeStageKind;
using Reprint = E.ReprintAcceptRequest.RequestKind;

namespace S;

// Starts and ends the special battles.
partial class Map
{
    const int RaidInfoMinutes = 2;

    DateTime _raidInfoReceiveTime = C.Time.BeginTime;

    /// The raid that the player has opened. UI.G.FocusRaidType may change before the server responds.
    RaidType _requestedRaid;

    /// Starts or ends a raid. A refused request leaves the mode unchanged. A second request to end the raid in the same frame is refused.
    void AcceptRaid(Accept request)
    {
        var kind = request.Step;
        if (!CanRemake(kind)) return;
        if (kind.EndedBattle != SpecialBattle.None) StoreDamage(isSeason: kind.EndedBattle == SpecialBattle.Raid);
        Special = kind.StartedBattle;
        if (kind == Kind.AcceptServantRaid) Api.Cash.Update(T.Cash.Type.Map_UpdateStage);
        Start(ReconstructionStage(kind, Ud!.CurrentStage));
    }

    /// Stores the damage done to the boss. In a season's raid, a single hit may exceed the boss's health. S.Master.Raid.cs has then stored
    /// its damage, which is kept.
    void StoreDamage(bool isSeason)
    {
        var hero = UserData.MasterValue;
        if (!isSeason || hero.RaidDamage <= Enemy!.MaxEnemyHp) hero.RaidDamage = Enemy!.MaxEnemyHp - Enemy.Hp;
    }

    void AcceptReprint(Reprint request)
    {
        var kind = Kind.AcceptReprint + (int)request;
        if (!CanRemake(kind)) return;
        Special = kind.StartedBattle;
        Start(ReconstructionStage(kind, Ud!.CurrentStage));
    }

    /// Ends a warp. If the enemy is already dead and the server has not responded yet, the warp counts as won.
    void EndWarp(E.WarpEndRequest.RequestKind request)
    {
        if (!IsWarpMode || IsEnemyDead && Server.IsWaiting(P.Packet.StageChange_v2)) return;
        var kind = request == E.WarpEndRequest.RequestKind.GiveUpWarp ? Kind.GiveUpWarp : Kind.FailedWarp;
        Start(ReconstructionStage(kind, Ud!.CurrentStage));
    }

    void RaidInfoFromServer()
    {
        _requestedRaid = UI.G.FocusRaidType;
        if (GetSeaonInfo is not null && Dq.UtcClock.Since(_raidInfoReceiveTime) < TimeSpan.FromMinutes(RaidInfoMinutes)) OpenRaidWindow();
        else Server.Request(P.Packet.RaidInfo, P.Packet.RaidInfo, static () => P.RaidInfo.Req.GetFromPool(), HandleRaidInfo);
    }

    void OpenRaidWindow()
    {
        UI.G.FocusRaidType = _requestedRaid;
        Api.Popup.Open(E.WindowType.RaidWindow, hideOthers: true);
    }

    void HandleRaidInfo(P.IRes? response)
    {
        if (response is not P.RaidInfo.Res { Result: 0 } res)
        {
            var isRefused = response?.Result == T.Server.Err.InvalidReqValue;
            Api.Popup.ShowDialog(isRefused ? E.ConfirmPopupType.InvalidReq : E.ConfirmPopupType.UnknownErr);
            return;
        }
        GetSeaonInfo = res.RaidInfo;
        _raidInfoReceiveTime = Dq.UtcClock.Now;
        // The value from the login may be outdated.
        if (res.RaidInfo is { } now) UI.G.PakageType = now.RegularType;
        if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Sarvo && res.RaidURL is { Length: > 0 } address) UI.G.RaidURL = address;
        var season = res.RaidInfo?.SeasonInt ?? 0;
        // If the season's costume is unknown to this version, the latest known season is shown instead.
        while (season >= 1
            && Dq.Ask.Guardian.GetRaidCostume(DataBase.Instance!.GuardiansValue, season, SpecialCostumeType.RaidGrade1) is null)
            season--;
        if (res.RaidInfo is { } info && season != info.SeasonInt)
        {
            var isRegular = info.RegularType == T.Map.RegularType.Regular;
            info.RaidSeasonType = season + (isRegular ? T.Ranking.RaidSeasonType.Min_Regular : T.Ranking.RaidSeasonType.Min_Free);
        }
        GetRaidBossData = new() { cType = season };
        if (season < 1) Api.Popup.ShowDialog(E.ConfirmPopupType.NotRaidSeasonPeriod);
        else OpenRaidWindow();
    }
}
