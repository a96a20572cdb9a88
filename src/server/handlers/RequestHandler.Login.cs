using System.Text.Json.Nodes;
using T.Ranking;

namespace LocalServer;

// The login. It begins new days and events, and tells the client the server's settings and whatever is missing in its save.
partial class RequestHandler
{
    static readonly TimeSpan s_maxClockDifference = TimeSpan.FromMinutes(10);

    P.Login.Res Login(P.Login.Req request)
    {
        Require(Profile.UserState != UserState.Block, Err.UserBlockState);
        Require(!Settings.HasOwnClock || (request.Now - Now).Duration() < s_maxClockDifference, Err.TimeSetErr);
        var gold = IsNew ? 0 : Ask.Storage.GetOfflineGold(Now - account.LastBackUp, Map, Storage, Relics);
        var gifts = new T.Ud.Post();
        var last = Profile.LoginTime;
        Updater.ResetAboutLogin(Profile, gifts, out var isNewDay, out _);
        SendReward(gifts);
        // Days in the player's time zone. Attendance days begin at 9:00 UTC, and can skip one between logins on consecutive days.
        if (GetLocalDay(Now) - GetLocalDay(last) > TimeSpan.FromDays(1)) CountStreak(false, T.Achievement.ChallengeMissionType.연속_7일_출석);
        BeginEvent(isNewDay);
        if (isNewDay) BeginDay();
        CountAbandonedGame(request);
        if (request.DeviceId is { Length: <= 100 } device) Profile.DeviceId = device;
        account.LastBackUp = Now;

        var response = new P.Login.Res
        {
            IsGetAttendReward = isNewDay,
            RewardGold = gold,
            StoreGifts = account.Gifts,
            LastStoreGift = account.LastGift,
            CanRewardMonthlyRuby = Utl.Common.DailyReward1MonthResult(Profile, out _) == Err.Success,
            MapGuardianBoss = Map.GuardianBoss,
            CurrentStage = Map.CurrentStage,
            Servant = [0, .. Enumerable.Range(1, C.Adventure.MaxServant).Select(Guardians.GetHaveCostume_2)],
            IsRegularSession = Dq.Lib.Ranking.F.GetRaidSeasonType(Now) is > RaidSeasonType.Min_Regular and < RaidSeasonType.End_Regular,
        };
        // The game was closed during a raid. The client tells the player that the entry is lost.
        response.IsRaidOver = account.RaidKey != 0;
        account.RaidKey = 0;
        RestoreLostResponses(request.UnheardOrders ?? [], response);
        CopySettings(Settings, response);
        response.EventButtonView = Settings.IsEventOn;
        response.EventInfoPopup &= response.EventButtonView;
        // Half of the tasks of the shop event require one to three of these packages.
        response.LimitPackagePopup |= Settings is { IsEventOn: true, Event: GameEvents.Shop };
        response.LobbyBannerSpriteIds = [
            .. Settings.Banners,
            .. Settings.EventAttend && Settings.HasEventWindows ? [C.Lobby.DailyCheckBanner] : Array.Empty<int>(),
            .. response.EventButtonView ? [C.Lobby.EventBanner] : Array.Empty<int>(),
        ];
        // A client that missed the response to a rebirth still has its old levels.
        var hasMissedRebirth = request.CurrentRebirthCount < Profile.RebirthCount;
        // If the client has counted fewer enemies than at its last backup, a part of its save is lost.
        var isSaveIncomplete = request.BeatenEnemies < account.Record?.DestoryEnemy;
        if (request.IsNeedAllUserData || IsNew || hasMissedRebirth || isSaveIncomplete)
        {
            response.AllUd = new()
            {
                Achievements = Goals, Guardians = Guardians, Map = Map, Master = Hero, Relics = Relics,
                Storage = Storage, SkillStorage = Party, CostumeState = Costumes, Reprint = Seasons,
            };
            response.UserRecord = account.Record;
        }
        else
            response.ServerSaveData =
                Ask.Server.MakeServerSaveData(Goals, Guardians, Map, Hero, Relics, Storage, Party, Costumes, Seasons);
        return response;

        static DateTime GetLocalDay(DateTime time) => KZ.Time.ToLocalTime((int)C.Rank.GameNormUtcOffset, time).Date;
    }

    /// Starts a new day of missions and events. The client resets its own counts at the same time.
    void BeginDay()
    {
        Count(T.Achievement.ChallengeMissionType.연속_7일_출석);
        for (var mission = T.Achievement.MissionType.None + 1; mission < T.Achievement.MissionType.End; mission++)
            Goals.SetMissionComplete(mission, false);
        Ask.Achievement.ResetEventCounts(Goals);
        // An expired monthly pass is removed, so that the shop sells it again.
        if (Utl.Common.DailyReward1MonthResult(Profile, out _) == Err.TimeOver) Profile.DeadlineCashReward_1 = C.Time.BeginTime;
        if (Settings.Event != GameEvents.None) Increment(Ask.GameEvent.EventType.이벤트_일수);
        if (Settings.EventAttend && Increment(Ask.GameEvent.EventType.출석_이벤트) is > 0 and var day)
            SendReward(C.Events.EventItems[(day - 1) % C.Events.EventItems.Length], 1, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1);
    }

    /// Adds 1 to a counter. Returns the new value, or 0 if the counter is at its limit.
    int Increment(Ask.GameEvent.EventType counter)
    {
        var before = Ask.GameEvent.GetEventCount(Profile, counter);
        Ask.GameEvent.SetEventCount(Profile, counter, before + 1);
        return Ask.GameEvent.GetEventCount(Profile, counter) is var now && now > before ? now : 0;
    }

    /// Counts a mini-game that was closed before its end, unless its result has already arrived.
    void CountAbandonedGame(P.Login.Req request)
    {
        if (request.AddMiniGameTryCount != 1
            || MiniGameInfo.Of(request.MiniGameType) is null
            || request.MiniGameOrder != -1 && request.MiniGameOrder == account.LastGame)
            return;
        Ask.User.SetMiniGameCount(Profile, request.MiniGameType, Ask.User.GetMiniGameCount(Profile, request.MiniGameType) + 1);
    }

    static JsonObject ToJsonObject(T.IDqData record) => JsonNode.Parse(Json.ToJson(record))!.AsObject();

    /// Copies the settings that have a field of the same name in the response.
    static void CopySettings(Settings settings, P.Login.Res response)
    {
        foreach (var field in typeof(Settings).GetFields())
            if (typeof(P.Login.Res).GetField(field.Name) is { } target) target.SetValue(response, field.GetValue(settings));
    }
}
