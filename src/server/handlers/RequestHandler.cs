using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using T.Dq;
using Task = T.Achievement.EventAchievementType;

namespace LocalServer;

/// Handles one request of one player. Each kind of request has a method of the same name, which checks the rules, changes the player's
/// records and returns the response.
sealed partial class RequestHandler(GameServer server, Account account)
{
    internal bool IsNew;

    Settings Settings => server.Settings;
    static DateTime Now => UtcClock.Now;

    // The player's records. Changes of the first two are added to the response automatically.
    T.Ud.Server Profile => account.Profile;
    T.Ud.Post Post => account.Post;
    T.Ud.Master Hero => account.Hero;
    T.Ud.Map Map => account.Map;
    T.Ud.Guardians Guardians => account.Guardians;
    T.Ud.Relics Relics => account.Relics;
    T.Ud.Storage Storage => account.Storage;
    T.Ud.Achievements Goals => account.Goals;
    T.Ud.SkillStorage Party => account.Party;
    T.Ud.CostumeState Costumes => account.Costumes;
    T.Ud.Reprint Seasons => account.Seasons;

    /// Calls the method for this kind of request. Adds to its response what all responses can contain.
    internal P.IRes Handle(P.IReq request, MethodInfo handler)
    {
        var cultivated = Ask.MissionPoint.AllGuardiansCultivateMissionPoint(Guardians);
        var profile = new T.Ud.Server();
        var mail = new T.Ud.Post();
        profile.Assign(Profile, AssignPolicy.Full);
        mail.Assign(Post, AssignPolicy.Full);

        // The client does not repeat these requests if they fail. Changes that it must receive are made by the next other request.
        var isNeverRetried = request is P.GameBackUp.Req or P.GetRanking.Req or P.RankingDetail.Req;
        if (!isNeverRetried)
        {
            ResetLimits();
            // GameServer.UpdateFromSave compares this time with the client's save, so it must increase even if the clock is set back.
            Profile.LastestUpdateTime = Now > Profile.LastestUpdateTime ? Now : Profile.LastestUpdateTime.AddTicks(1);
        }
        if (request is P.Login.Req) account.IsPlaying = false;
        account.IsPlaying |= request
            is not (P.Login.Req or P.GameBackUp.Req or P.ChangeNickName.Req or P.SelectCountry.Req or P.RaidInfo.Req);
        // The client's balance can be wrong: after a response without a field for it, or with a second device. Zeros mean unknown.
        var isBalanceWrong = account.IsPlaying
            && request.CurrentRuby != Storage.Ruby
            && request is not { CurrentRuby: 0, CurrentVenus: 0, CurrentFruit: 0 };
        var response = (P.IRes)handler.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [request], null)!;
        SubmitNewScores(profile, (request as P.StageChange_v2.Req)?.CrewDamage);
        if (!isNeverRetried) SendWaitingRewards();
        StoreClientChange(request, response);
        response.CompleteCultivate = Ask.MissionPoint.AllGuardiansCultivateMissionPoint(Guardians) > cultivated;
        if (Settings.IsEventOn && GetTask(request) is not Task.None and var task && IsTaskOpen(task))
        {
            response.EventAchievementIndex = (int)task;
            response.EventAchievementCount = CountTask(task);
        }
        if (_reportedChallenges.Count > 0)
            response.UpdateChallenge = [.. _reportedChallenges.Select(type => new P.ChallengeMissionInfo
            {
                CType = type, Count = Goals.GetChallengeMissionCount(type), Step = Goals.GetChallengeMissionStep(type),
            })];
        if (isBalanceWrong && response is not P.SpecialEvent.Res) AddRubyBalance(response);
        // A login response contains both records completely.
        if (response is P.Login.Res)
        {
            (response.ServerUd, response.PostUd) = (ToJsonObject(Profile), ToJsonObject(Post));
            return response;
        }
        if (Profile.GetChangeDatas(profile) is { Count: > 0 } newProfile) response.ServerUd = newProfile;
        // The client needs the token for its new id, even though it has not changed.
        if (response is P.AccountLink.Res) response.ServerUd![nameof(Profile.AccessToken)] = Profile.AccessToken;
        if (GetMailChanges(mail) is { Count: > 0 } newMail) response.PostUd = newMail;
        return response;
    }

    /// Adds the ruby balance to a response that has fields for it but has not set them.
    void AddRubyBalance(P.IRes response)
    {
        var type = response.GetType();
        if (type.GetField(nameof(P.ActiveBuff.Res.CurrentFreeRuby)) is not { } free || (int)free.GetValue(response)! != -1) return;
        free.SetValue(response, Storage.Ruby);
        type.GetField(nameof(P.ActiveBuff.Res.CurrentPaidRuby))?.SetValue(response, Storage.PayedRuby);
        type.GetField(nameof(P.ActiveBuff.Res.AddRuby))?.SetValue(response, 0);
    }

    /// Resets daily, weekly and seasonal limits, and gives the rewards of past seasons.
    void ResetLimits()
    {
        CorrectFutureTimes();
        var profile = Profile;
        var isNewSeason = Updater.ResetAboutSeason(ref profile);
        if (isNewSeason)
        {
            // Refills the gacha boxes, and allows EventPackage2 and 3 to be bought again.
            for (var i = 1; i <= 12; i++) profile.SetGachaInfo(i, 0);
            profile.OneTimeEvents = 0;
            profile.RaidRankRegisteType = RaidRankRegisteType.Integrate;
        }
        Updater.ResetAboutDailyAndWeek(profile);
        // Seasons end in the middle of a player's day. Without this the season would be reset again with each request of that day.
        if (isNewSeason) profile.DayTime = Now;
        foreach (var board in account.HasWon)
        {
            if (board == RankingType.Raid) Count(T.Achievement.ChallengeMissionType.시즌_레이드_랭킹_1위_달성);
            else if (board != RankingType.NewRaid) Count(T.Achievement.ChallengeMissionType.서번트_레이드_랭킹_1위_달성);
        }
        account.HasWon.Clear();
        foreach (var rank in account.Prizes)
        {
            var prize = new T.Ud.Post();
            Ask.Msg.TakeRaidSession3Below(rank, C.Storage.EndUserMsgBox, Msg.코스튬_쿠폰, prize, T.DbContext.DqContext.gFake);
            SendReward(prize);
        }
        account.Prizes.Clear();
    }

    /// Corrects times in the future, which were stored while the clock was ahead: servants would stay on their exploration until then.
    /// Other times are kept, because it may be today's clock that is wrong.
    void CorrectFutureTimes()
    {
        var now = Now;
        DateTime NoLater(DateTime time, int seconds) => time - now > TimeSpan.FromSeconds(seconds) ? now.AddSeconds(seconds) : time;
        Profile.CreateUserTime = NoLater(Profile.CreateUserTime, 0);
        for (var kind = (int)AdventureKind.Level1; Ask.Adventure.IsValidAdventureKind((AdventureKind)kind); kind++)
            Profile.SetAdventureCompleteTime(kind, NoLater(Profile.GetAdventureCompleteTime(kind), C.Adventure.AdventureTime[kind]));
    }

    /// Refuses the request if the condition is false.
    static void Require([DoesNotReturnIf(false)] bool condition, Err reason = Err.InvalidReqValue)
    {
        if (!condition) throw new RefusalException(reason);
    }

    /// Takes free rubies first, then paid ones. Returns the values for the response.
    (int Change, int Free, int Paid) Pay(int rubies, Err reason = Err.NotEnoughRuby)
    {
        Require(rubies >= 0 && Storage.GetAllRuby() >= rubies, reason);
        Storage.SetAllRuby(Storage.GetAllRuby() - rubies);
        return (-rubies, Storage.Ruby, Storage.PayedRuby);
    }

    (int Change, int Free, int Paid) AddRubies(int rubies)
    {
        Storage.Ruby = Sum(Storage.Ruby, rubies);
        return (rubies, Storage.Ruby, Storage.PayedRuby);
    }

    /// Adds without overflow, which would make a balance negative.
    static int Sum(int held, int more) => (int)Math.Min(int.MaxValue, (long)held + more);

    /// Sends a reward by mail. If the mailbox is full, the reward waits until there is room.
    void SendReward(Msg item, int count, MsgPurpose purpose, MsgExprirationKind time = MsgExprirationKind.Month1)
    {
        account.Waiting.Add(new(item, count, purpose, time));
        SendWaitingRewards();
    }

    /// Sends all letters of a temporary mailbox as rewards.
    void SendReward(T.Ud.Post letters)
    {
        for (var i = 0; letters.GetMsgCount(i) > 0; i++)
            SendReward(letters.GetMsg(i), letters.GetMsgCount(i), letters.GetMsgPurpose(i), letters.GetMsgExpireKind(i));
    }

    void SendWaitingRewards()
    {
        while (account.Waiting is [var next, ..] && Ask.Msg.Add(Post, next.Item, next.Purpose, next.Time, next.Count))
            account.Waiting.RemoveAt(0);
    }

    /// Sends a purchase by mail. Refuses the request if the mailbox is full, so that the player pays nothing.
    void Send(Msg item, int count, MsgPurpose purpose, MsgExprirationKind time = MsgExprirationKind.Month1) =>
        Require(Ask.Msg.Add(Post, item, purpose, time, count), Err.NotEnoughUserMsgBox);
}
