using T.Dq;
using T.Guardian;
using T.Server;
using T.Storage;
using Kind = T.Map.Stage.RemakeStageKind;

namespace S;

// Requests for the next stage and for a rebirth.
partial class Map
{
    /// The last failed request, and its error message. When the player closes the message, the request is repeated; otherwise the battle
    /// would stop at the beaten boss.
    (E.ConfirmPopupType Message, StageChangeType Type)? _failedStageChange;

    bool _isStageChangePending;

    void BeginSend(P.IReq request)
    {
        _isStageChangePending = request is P.StageChange_v2.Req;
        if (_isStageChangePending && Dq.Starter.IsPlaying) Dq.Timer.SetState(T.Timer.State.StageChange);
    }

    /// Called after every request, because a failed one may not call its callback. Only one request is sent at a time.
    void EndSend()
    {
        if (!_isStageChangePending) return;
        _isStageChangePending = G.IsRebirth = false;
        ResumeTimer();
    }

    static void ResumeTimer()
    {
        if (Dq.Timer.GetState() == T.Timer.State.StageChange) Dq.Timer.SetState(T.Timer.State.Default);
    }

    void RetryStageChange(E.ConfirmPopupType message)
    {
        if (_failedStageChange is not { } failed || failed.Message != message) return;
        _failedStageChange = null;
        StageClear_v2(failed.Type, RebirthType.Normal);
    }

    public void StageClear_v2(StageChangeType type, RebirthType rebirth)
    {
        if (type == StageChangeType.Rebirth) G.IsRebirth = true;
        Server.Request(P.Packet.StageChange_v2, type,
            () => CreateRequest(type, rebirth), response => HandleStageChange(type, response as P.StageChange_v2.Res));
    }

    P.IReq CreateRequest(StageChangeType type, RebirthType rebirth)
    {
        var achievements = UserData.AchievementsValue;
        var guardians = UserData.GuardiansValue;
        var hero = UserData.MasterValue;
        var server = UserData.ServerValue;
        var map = Ud!;
        var request = P.StageChange_v2.Req.GetFromPool(type, rebirth, map.CurrentArea, (int)Api.Cash.Master.미믹_아이템_최소_레벨,
            Api.Cash.Map.시작_구간, map.CurrentStage, guardians.GetIsOpen(map.GuardianBoss));
        // The request is reused, and may still contain the objects of the last one.
        request.ClientSaveData = null;
        request.CrewDamage = null;
        // The server needs these only for a rebirth, and for a new score on the boards for stages and mission points.
        if (type == StageChangeType.Rebirth
            || map.CurrentStage > server.HighestClearStage
            || server.MissionPoint < Dq.Ask.MissionPoint.AllMissionPoint(achievements, guardians, hero))
        {
            request.ClientSaveData = Dq.Ask.Server.MakeClientSaveData(achievements, guardians, map, hero, UserData.StorageValue);
            request.CrewDamage = [.. Enumerable.Range(0, C.Master.EndGuardianCrews)
                .Select(slot => Api.Cash.Guardians.CashingGuardians[(int)hero.GetGuardianCrew(slot)].최종_데미지)];
        }
        return request;
    }

    void HandleStageChange(StageChangeType type, P.StageChange_v2.Res? response)
    {
        ResumeTimer();
        if (type == StageChangeType.Rebirth) G.IsRebirth = false;
        if (response is { Result: Err.Success })
        {
            _failedStageChange = null;
            Apply(type, response);
            return;
        }
        var message = response?.Result switch
        {
            null => E.ConfirmPopupType.DisconnectServer,
            Err.InvalidReqValue => E.ConfirmPopupType.InvalidReq,
            Err.TimeSetErr => E.ConfirmPopupType.TimeSetErr,
            _ => E.ConfirmPopupType.UnknownErr,
        };
        if (type != StageChangeType.Rebirth) _failedStageChange = (message, type);
        Api.Popup.ShowDialog(message);
    }

    void Apply(StageChangeType type, P.StageChange_v2.Res response)
    {
        var map = Ud!;
        var before = map.CurrentStage;
        if (response.AllUd is { } all)
        {
            all.Reprint = null;
            // The player may have changed the crew or costumes since the request was sent.
            all.Master?.Assign(UserData.MasterValue, AssignPolicy.OnlyClientSync);
            all.Guardians?.Assign(UserData.GuardiansValue, AssignPolicy.OnlyClientSync);
            Utl.DqData.AssginAll(all);
        }
        else
        {
            map.CurrentStage = response.MapCurrentStage;
            map.CurrentArea = response.MapCurrentArea;
            map.GuardianBoss = response.MapGuardianBoss;
            map.IsAwakenGuardianBossStage = response.MapIsAwakenGuardianBossStage;
        }
        // Generates the pictures while the banner is shown.
        R.LoadResource.StageSpriteRequest(Api.Id.StageResourceId(map.GuardianBoss))?.Prepare();
        R.LoadResource.BgSpriteRequest(Api.Id.BgResourceId(map.GuardianBoss))?.Prepare();

        ApplyGoods(type, response);
        Dq.Game.F.GuardianRankUpOrOpenOrRankUp(
            response.OpenGuardian, response.AwakenType, response.AwakenGrade, response.AddCostumeIndex, isRandomAwaken: false);
        if (response.Type == StageChangeType.Rebirth) ApplyRebirth(response);
        if (response.GetGuardianSoul) Api.Events.AddEvent(E.UsedMsg.GetFromPool(Msg.가디언_소울, 1));
        Response.ShowCoins(response.Packet, response.AddEvent);
        Api.Disk.SetInt(C.R.Map.Enemy.DeathKillCount, 0);
        Api.Disk.SetInt(C.R.Map.Enemy.DeathWait, 0);
        var kind = response.Type switch
        {
            StageChangeType.Rebirth => Kind.Rebirth,
            StageChangeType.Warp => Kind.Warp,
            _ => Kind.Clear,
        };
        Start(RebuildAfterRaid(kind, before));
        foreach (var board in T.Ranking.Board.All)
            if (board.Score is not null) Array.Fill(UI.G.RankChanged[(int)board.Type], true);
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
    }

    /// If a raid or past season is just ending, waits until it has opened the stage door and shown its result.
    IEnumerator<Pause> RebuildAfterRaid(Kind kind, int before)
    {
        while (_remakeStageKind.EndedBattle.KeepsStage && IsStageOrAreaMoving) yield return Pause.Frame;
        yield return Start(ReconstructionStage(kind, before));
    }

    static void ApplyGoods(StageChangeType type, P.StageChange_v2.Res response)
    {
        var (ud, storage) = (UserData.StorageValue, Api.Query.Storage.GetGameData());
        Storage.Instance.AddStone(response.AddMagicStoneIndex, response.AddMagicStone, AddInventoryItemKind.GetMagicStoneByBoss);
        Dq.Ask.Storage.SetFreeRuby(ud, ChangeRubyKind.None, response.CurrentFreeRuby, response.AddRuby);
        Dq.Ask.Storage.SetPaidRuby(ud, ChangeRubyKind.None, response.CurrentPaidRuby, response.AddRuby);
        if (response.CurrentVenus == -1) return;
        if (type == StageChangeType.Rebirth)
        {
            UI.G.RebirthVenusAmount = response.AddVenus;
            Api.Events.AddEvent(E.Rebirth.GetFromPool(E.Rebirth.Type.Response, response.AddVenus));
            foreach (var target in (SortTargetType[])[SortTargetType.Standard, SortTargetType.PartySelect])
                Api.Events.AddEvent(E.SortGuardiansRequest.GetFromPool(GuardianSortType.Standard, true, target, false));
            Api.Events.AddEvent(E.SortServantsRequest.GetFromPool(ServantSortType.Standard, true, false));
        }
        else storage?.ChangeVenus(response.AddVenus, ChangeVenusKind.BossClear);
        ud.Venus = response.CurrentVenus;
    }

    static void ApplyRebirth(P.StageChange_v2.Res response)
    {
        Dq.Updater.Master.Rebirth(UserData.MasterValue);
        // The response already contains the experience that the crew has gained, so no points are added here.
        Dq.Updater.Guardian.Rebirth(0, UserData.GuardiansValue, UserData.MasterValue);
        UserData.StorageValue.Gold = 0;
        UserData.StorageValue.GoldStorageLevel = response.GoldStorageLevel;
        Api.Cash.Update(T.Cash.Type.Map_Rebirth);
    }
}
