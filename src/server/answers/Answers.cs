using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using T.Dq;
using Task = T.Achievement.EventAchievementType;

namespace LocalServer;

/// What the server does for one question of one player. Each kind has a method of its name, which takes the question and returns the
/// answer: it asks the shared rule, changes the records, and says what has changed.
/// Whatever is not allowed is refused, and then nothing has changed.
sealed partial class Answers(GameServer server, Account account)
{
    internal bool IsNew;

    Settings Settings => server.Settings;
    static DateTime Now => UtcClock.Now;

    // The player's records. What changes in the first two goes to the client by itself.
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

    internal P.IRes To(P.IReq ask, MethodInfo method)
    {
        var cultivated = Ask.MissionPoint.AllGuardiansCultivateMissionPoint(Guardians);
        var profile = new T.Ud.Server();
        var mail = new T.Ud.Post();
        profile.Assign(Profile, AssignPolicy.Full);
        mail.Assign(Post, AssignPolicy.Full);

        // The client asks these only once. What it must hear waits for an answer that it cannot miss.
        var isOnce = ask is P.GameBackUp.Req or P.GetRanking.Req or P.RankingDetail.Req;
        if (!isOnce)
        {
            Turn();
            // The game saves it, too, and the later one belongs to the newer account. Clocks may be set back, this never is.
            Profile.LastestUpdateTime = Now > Profile.LastestUpdateTime ? Now : Profile.LastestUpdateTime.AddTicks(1);
        }
        if (ask is P.Login.Req) account.IsPlaying = false;
        account.IsPlaying |= ask is not (P.Login.Req or P.GameBackUp.Req or P.ChangeNickName.Req or P.SelectCountry.Req or P.RaidInfo.Req);
        // An answer without room for it has cost him rubies, or he plays on another device, too. While he starts, he does not know yet.
        var isWrong = account.IsPlaying
            && ask.CurrentRuby != Storage.Ruby
            && ask is not { CurrentRuby: 0, CurrentVenus: 0, CurrentFruit: 0 };
        var answer = (P.IRes)method.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [ask], null)!;
        EnterScores(profile, (ask as P.StageChange_v2.Req)?.CrewDamage);
        if (!isOnce) BringWaiting();
        Remember(ask, answer);
        answer.CompleteCultivate = Ask.MissionPoint.AllGuardiansCultivateMissionPoint(Guardians) > cultivated;
        if (Settings.Event != GameEvents.None && TaskOf(ask) is not Task.None and var task && HasBegun(task))
        {
            answer.EventAchievementIndex = (int)task;
            answer.EventAchievementCount = CountTask(task);
        }
        if (_challenges.Count > 0)
            answer.UpdateChallenge = [.. _challenges.Select(type => new P.ChallengeMissionInfo
            {
                CType = type, Count = Goals.GetChallengeMissionCount(type), Step = Goals.GetChallengeMissionStep(type),
            })];
        if (isWrong && answer is not P.SpecialEvent.Res) TellRubies(answer);
        // Whoever logs in gets all of both, also what has come just now.
        if (answer is P.Login.Res)
        {
            (answer.ServerUd, answer.PostUd) = (Whole(Profile), Whole(Post));
            return answer;
        }
        if (Profile.GetChangeDatas(profile) is { Count: > 0 } newProfile) answer.ServerUd = newProfile;
        // A client that has signed in anew keeps this for good.
        if (answer is P.AccountLink.Res) answer.ServerUd![nameof(Profile.AccessToken)] = Profile.AccessToken;
        if (NewMail(mail) is { Count: > 0 } newMail) answer.PostUd = newMail;
        return answer;
    }

    /// Where an answer has room for the balance and says nothing about it.
    void TellRubies(P.IRes answer)
    {
        var type = answer.GetType();
        if (type.GetField(nameof(P.ActiveBuff.Res.CurrentFreeRuby)) is not { } free || (int)free.GetValue(answer)! != -1) return;
        free.SetValue(answer, Storage.Ruby);
        type.GetField(nameof(P.ActiveBuff.Res.CurrentPaidRuby))?.SetValue(answer, Storage.PayedRuby);
        type.GetField(nameof(P.ActiveBuff.Res.AddRuby))?.SetValue(answer, 0);
    }

    /// Days, weeks and seasons end by the server's clock.
    void Turn()
    {
        BringBack();
        var profile = Profile;
        var isNewSeason = Updater.ResetAboutSeason(ref profile);
        if (isNewSeason)
        {
            // The boxes are full again, and what is sold once a session is sold again.
            for (var i = 1; i <= 12; i++) profile.SetGachaInfo(i, 0);
            profile.OneTimeEvents = 0;
            profile.RaidRankRegisteType = RaidRankRegisteType.Integrate;
        }
        Updater.ResetAboutDailyAndWeek(profile);
        // It may begin in the middle of the player's day, and does so once.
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
            Give(prize);
        }
        account.Prizes.Clear();
    }

    /// A clock that was ahead has been set right. Who is on a trip would stay there until that day, and it may be years away.
    /// Nothing else is moved: perhaps it is today's clock that is wrong.
    void BringBack()
    {
        var now = Now;
        DateTime NoLater(DateTime time, int seconds) => time - now > TimeSpan.FromSeconds(seconds) ? now.AddSeconds(seconds) : time;
        Profile.CreateUserTime = NoLater(Profile.CreateUserTime, 0);
        for (var trip = (int)AdventureKind.Level1; Ask.Adventure.IsValidAdventureKind((AdventureKind)trip); trip++)
            Profile.SetAdventureCompleteTime(trip, NoLater(Profile.GetAdventureCompleteTime(trip), C.Adventure.AdventureTime[trip]));
    }

    /// Refuses unless this holds.
    static void Need([DoesNotReturnIf(false)] bool holds, Err reason = Err.InvalidReqValue)
    {
        if (!holds) throw new Refusal(reason);
    }

    /// Free rubies go first. The three numbers are those that the answer tells.
    (int Change, int Free, int Paid) Pay(int rubies, Err reason = Err.NotEnoughRuby)
    {
        Need(rubies >= 0 && Storage.GetAllRuby() >= rubies, reason);
        Storage.SetAllRuby(Storage.GetAllRuby() - rubies);
        return (-rubies, Storage.Ruby, Storage.PayedRuby);
    }

    (int Change, int Free, int Paid) Gain(int rubies)
    {
        Storage.Ruby = Sum(Storage.Ruby, rubies);
        return (rubies, Storage.Ruby, Storage.PayedRuby);
    }

    /// No good deed ends in a debt.
    static int Sum(int held, int more) => (int)Math.Min(int.MaxValue, (long)held + more);

    /// What he has earned. With a full mailbox it waits, and comes with the answer that makes room.
    void Give(Msg item, int count, MsgPurpose purpose, MsgExprirationKind time = MsgExprirationKind.Month1)
    {
        account.Waiting.Add(new(item, count, purpose, time));
        BringWaiting();
    }

    /// All the letters of a mailbox that was filled for him.
    void Give(T.Ud.Post letters)
    {
        for (var i = 0; letters.GetMsgCount(i) > 0; i++)
            Give(letters.GetMsg(i), letters.GetMsgCount(i), letters.GetMsgPurpose(i), letters.GetMsgExpireKind(i));
    }

    void BringWaiting()
    {
        while (account.Waiting is [var next, ..] && Ask.Msg.Add(Post, next.Item, next.Purpose, next.Time, next.Count))
            account.Waiting.RemoveAt(0);
    }

    /// What he buys, or asks for with a word of his own. A mailbox without room refuses it, and then it has cost nothing.
    void Send(Msg item, int count, MsgPurpose purpose, MsgExprirationKind time = MsgExprirationKind.Month1) =>
        Need(Ask.Msg.Add(Post, item, purpose, time, count), Err.NotEnoughUserMsgBox);
}
