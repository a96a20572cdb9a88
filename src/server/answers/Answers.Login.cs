using System.Text.Json.Nodes;
using T.Dq;
using T.Ranking;

namespace LocalServer;

partial class Answers
{
    static readonly TimeSpan s_clockDifference = TimeSpan.FromMinutes(10);

    P.Login.Res Login(P.Login.Req ask)
    {
        Need(Profile.UserState != UserState.Block, Err.UserBlockState);
        Need(!Settings.HasOwnClock || (ask.Now - Now).Duration() < s_clockDifference, Err.TimeSetErr);
        var gold = GoldOfTheNight();
        var presents = new T.Ud.Post();
        var last = Profile.LoginTime;
        Updater.ResetAboutLogin(Profile, presents, out var isNewDay, out _);
        Give(presents);
        // By the player's own days. Those of the attendance turn at 9 o'clock UTC, so a morning and the next evening would lie two apart.
        if (Day(Now) - Day(last) > TimeSpan.FromDays(1)) CountRow(false, T.Achievement.ChallengeMissionType.연속_7일_출석);
        BeginEvent(isNewDay);
        if (isNewDay) BeginDay();
        CountLeftGame(ask);
        if (ask.DeviceId is { Length: <= 100 } device) Profile.DeviceId = device;
        account.LastBackUp = Now;

        var answer = new P.Login.Res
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
        // Who ended the game in the middle of a raid has to hear where his entry is.
        answer.IsRaidOver = account.RaidKey != 0;
        account.RaidKey = 0;
        Settle(ask.UnheardOrders ?? [], answer);
        Copy(Settings, answer);
        answer.EventButtonView = Settings.Event != GameEvents.None;
        answer.EventInfoPopup &= answer.EventButtonView;
        // Every second task of the shop's event waits for one of these packages.
        answer.LimitPackagePopup |= Settings.Event == GameEvents.Shop;
        answer.LobbyBannerSpriteIds = [
            .. Settings.Banners,
            .. Settings.EventAttend ? [C.Lobby.DailyCheck] : Array.Empty<int>(),
            .. answer.EventButtonView ? [C.Lobby.Event] : Array.Empty<int>(),
        ];
        // Who has not heard that he was reborn would keep his levels, too.
        var hasMissedRebirth = ask.CurrentRebirthCount < Profile.RebirthCount;
        // Who has beaten fewer enemies than he once told has lost a part of his save.
        var hasLost = ask.BeatenEnemies < account.Record?.DestoryEnemy;
        if (ask.IsNeedAllUserData || IsNew || hasMissedRebirth || hasLost)
        {
            answer.AllUd = new()
            {
                Achievements = Goals, Guardians = Guardians, Map = Map, Master = Hero, Relics = Relics,
                Storage = Storage, SkillStorage = Party, CostumeState = Costumes, Reprint = Seasons,
            };
            answer.UserRecord = account.Record;
        }
        else answer.ServerSaveData = Ask.Server.MakeServerSaveData(Goals, Guardians, Map, Hero, Relics, Storage, Party, Costumes, Seasons);
        return answer;

        static DateTime Day(DateTime time) => KZ.Time.ToLocalTime((int)C.Rank.GameNormUtcOffset, time).Date;
    }

    /// The client sets back its own counts in the same moment.
    void BeginDay()
    {
        Count(T.Achievement.ChallengeMissionType.연속_7일_출석);
        for (var mission = T.Achievement.MissionType.None + 1; mission < T.Achievement.MissionType.End; mission++)
            Goals.SetMissionComplete(mission, false);
        Ask.Achievement.ForgetEventCounts(Goals);
        // The shop sells a pass to whoever has none.
        if (Utl.Common.DailyReward1MonthResult(Profile, out _) == Err.TimeOver) Profile.DeadlineCashReward_1 = C.Time.BeginTime;
        if (Settings.Event != GameEvents.None) Raise(Ask.GameEvent.EventType.이벤트_일수);
        if (Settings.EventAttend && Raise(Ask.GameEvent.EventType.출석_이벤트) is > 0 and var day)
            Give(C.Events.EventItems[(day - 1) % C.Events.EventItems.Length], 1, MsgPurpose.이벤트_보상, MsgExprirationKind.Week1);
    }

    /// What it counts now, or 0 if it cannot count any further.
    int Raise(Ask.GameEvent.EventType counter)
    {
        var before = Ask.GameEvent.GetEventCount(Profile, counter);
        Ask.GameEvent.SetEventCount(Profile, counter, before + 1);
        return Ask.GameEvent.GetEventCount(Profile, counter) is var now && now > before ? now : 0;
    }

    /// Whoever leaves a small game has played it. Its report may have arrived while the answer was lost.
    void CountLeftGame(P.Login.Req ask)
    {
        if (ask.AddMiniGameTryCount != 1
            || SmallGame.Of(ask.MiniGameType) is null
            || ask.MiniGameOrder != -1 && ask.MiniGameOrder == account.LastGame)
            return;
        Ask.User.SetMiniGameCount(Profile, ask.MiniGameType, Ask.User.GetMiniGameCount(Profile, ask.MiniGameType) + 1);
    }

    static JsonObject Whole(T.IDqData record) => JsonNode.Parse(Json.ToJson(record))!.AsObject();

    /// The settings that every login tells have the names of its fields.
    static void Copy(Settings settings, P.Login.Res answer)
    {
        foreach (var field in typeof(Settings).GetFields())
            if (typeof(P.Login.Res).GetField(field.Name) is { } told) told.SetValue(answer, field.GetValue(settings));
    }

    /// While the player was away his guardians earned a little, and no more than his vault takes.
    long GoldOfTheNight()
    {
        var minutes = (int)Math.Min((Now - account.LastBackUp).TotalMinutes, C.Time.LimitMinute);
        if (IsNew || minutes < C.Common.RewardLogoutMinTime) return 0;
        var stage = Ask.Map.GetStageDb(DataBase.Instance!.MapValue, Map.CurrentStage);
        return Math.Min((long)minutes * (stage.MinDropGold + stage.MaxDropGold), Ask.Storage.MaxGold(Storage.GoldStorageLevel, Relics));
    }
}
