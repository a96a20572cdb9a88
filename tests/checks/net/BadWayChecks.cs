/*
 * Puts a faulty transport between the game and a local server, and checks that what the player
 * does counts once on both sides. The constructor installs the transport, starts the server and
 * signs a guest in. A check then chooses a fault, makes its requests through the game's own queue,
 * which asks again after a failure, and waits frame by frame until nothing is pending. Most checks
 * end by turning the fault off and signing in again, so that the values they compare come from the
 * server's save. The transport, the server address and the clock are static, so each check depends
 * on the cleanup of the one before.
 */
using LocalServer;
using Xunit;
using Popup = E.ConfirmPopupType;
using Purpose = T.Server.MsgPurpose;

namespace Checks;

/// The game and its server, with a bad connection between them. Both agree afterwards, and nothing has happened twice.
public class BadWayChecks : Play
{
    /// <summary>
    /// In LostQuestion the server hears nothing. In the other faults it has done the work, and only
    /// the answer suffers, comes from a second identical request, or is lost while the server
    /// restarts.
    /// </summary>
    public enum Fault { None, LostQuestion, LostAnswer, LateAnswer, CutAnswer, Nonsense, Repeated, Restart }

    /// Does to every second request what the test says.
    sealed class BadWay(Transport way) : Transport
    {
        internal Fault Fault;
        /// <summary>
        /// Does nothing until the constructor of the checks sets it, because the transport exists
        /// before the server it has to restart.
        /// </summary>
        internal Action Restart = static () => { };
        /// <summary>
        /// Also the counter that decides which request gets the fault. Clearing it makes the next
        /// request of each kind the first again.
        /// </summary>
        internal readonly List<P.Packet> Sent = [];

        public override void Send(Request request)
        {
            var kind = Enum.Parse<P.Packet>(request.Address[(request.Address.LastIndexOf('/') + 1)..]);
            Sent.Add(kind);
            // Counted per kind, with this request included: the first, third and fifth get the
            // fault, the second and fourth pass. If the game asks again after a lost answer, two
            // questions make four requests, and each question meets the fault once.
            var fault = Sent.Count(sent => sent == kind) % 2 == 1 ? Fault : Fault.None;
            if (fault == Fault.LostQuestion) request.Answer(RequestState.Failed);
            else if (fault == Fault.None) way.Send(request);
            else
            {
                // The server has finished its work before the answer is spoiled, so a repeated
                // question must not be counted as a new one.
                var body = Ask(request);
                // The same request reaches the server twice, and the game gets the second answer.
                // It must be as good as the first.
                if (fault == Fault.Repeated) body = Ask(request);
                if (fault == Fault.Restart) Restart();
                // After a restart the answer is withheld too, so the game asks a server that knows
                // the first request only from what was saved in the folder.
                if (fault is Fault.LostAnswer or Fault.Restart) request.Answer(RequestState.Failed);
                else if (fault == Fault.LateAnswer) request.Answer(RequestState.TimedOut);
                else request.Answer(RequestState.Finished, 200, fault == Fault.CutAnswer ? body[..(body.Length / 2)] : fault == Fault.Nonsense ? "<html>"u8.ToArray() : body);
            }
        }

        byte[] Ask(Request request)
        {
            // A copy is sent, so that the game's own request stays open until the fault decides
            // how it ends.
            var inner = new Request(request.Address, request.Content, 10_000, request.Headers);
            way.Send(inner);
            Assert.True(inner.Wait(10_000) && inner.State == RequestState.Finished);
            return inner.Body;
        }
    }

    /// <summary>
    /// Field initializers run before the constructor's body, so this still holds the transport that
    /// Dispose must put back.
    /// </summary>
    readonly Transport _usual = Web.Transport;
    readonly BadWay _way;
    /// <summary>
    /// Shared by the first server and those after a restart, so a setting that a check changes here
    /// outlives the restart.
    /// </summary>
    readonly Settings _rules = new();
    Host _server;

    public BadWayChecks()
    {
        Web.Transport = _way = new(_usual);
        _server = new(Folder, _rules);
        C.DQServer.Url = _server.Address;
        // The old server is disposed before the new one opens the same folder. The address is read
        // again, because it belongs to the new host.
        _way.Restart = () =>
        {
            _server.Dispose();
            _server = new(Folder, _rules);
            C.DQServer.Url = _server.Address;
        };
        var hub = Headless.Make(new UserData());
        Headless.Make(new GameManager());
        Headless.Make(new S.PurchaseManager());
        // The queue is static and could still hold requests of an earlier check, which would be
        // sent with this login.
        Server.RemoveAllPacket();
        // A patient player: he agrees to everything and has a name ready.
        new T.GameObjectEvents(hub, 0)
            .Registe((E.ConfirmPopupRequest e) => Api.Events.AddEvent(E.PopupConfirm.GetFromPool(E.PopupConfirmState.Confirm, e.Type)))
            .Registe((E.PopupUIRequest e) => { if (e.Type == E.WindowType.NickNameWindow) Api.Process.SendSignal("ChangeNickName"); })
            .EndRegiste();
        Headless.Run(3);
        // The fault is still None here, so the first login is undisturbed. It does count as a
        // request of its kind, though, for the faults that come later.
        SignIn();
    }

    public override void Dispose()
    {
        // Goes back first, so nothing that is sent during the rest of the cleanup meets a fault.
        Web.Transport = _usual;
        C.DQServer.Url = "";
        _server.Dispose();
        base.Dispose();
    }

    /// Frames of a tenth of a second; the server has time of its own.
    static void Until(Func<bool> over)
    {
        // At most 3000 frames, or 300 seconds of game time. The server answers in real time, so
        // the loop sleeps while a request is under way; otherwise the frames could run out before
        // the answer comes.
        for (var i = 0; i < 3000 && !over(); i++)
        {
            Headless.Run(1, .1);
            if (Server.GetPacketInfoCount(Server.PacketState.Sending) > 0) Thread.Sleep(1);
        }
        // The condition is evaluated once more, so it must have no side effects.
        Assert.True(over());
    }

    /// As the next start does it: the save comes from the server.
    static void SignIn()
    {
        Api.LogInManager.SetLogInInfoAtDisk("GU_tester1", C.Game.GuestToken, "");
        // Without an id the save in memory belongs to nobody, and the login has to bring the one
        // of the server.
        UserData.ServerValue.UserId = "";
        Enter();
    }

    /// <summary>
    /// Signs in with whatever login is stored on the disk. SignIn writes the guest's login first; a
    /// check that has linked an account calls this directly, because SignIn would bring the guest
    /// back.
    /// </summary>
    static void Enter()
    {
        Dq.Starter.SetStartStep(Dq.StartStep.Step8_LoginDqServer, 1, null);
        // The login runs over many frames, so it is started here and driven by Until. The start
        // step is set to complete only after its success.
        var login = GameManager.Instance.Start(GameManager.Login());
        Until(() => login.Done);
        Assert.True(G.IsLoginSuccess);
        Dq.Starter.SetStartStep(Dq.StartStep.Step11_CompleteAll, 1, null);
        Post(E.ReadyToPlay.GetFromPool());
    }

    /// <summary>
    /// Sends the clear of the current stage and returns the answer, but does not move the local map
    /// on. Callers copy MapCurrentStage themselves, or the next request would name the same stage
    /// again.
    /// </summary>
    static P.StageChange_v2.Res ClearStage()
    {
        P.IRes? heard = null;
        var answers = 0;
        Server.Ask(P.Packet.StageChange_v2, 0, () =>
        {
            var map = UserData.MapValue;
            var req = P.StageChange_v2.Req.GetFromPool(T.Dq.StageChangeType.StageClear, T.Dq.RebirthType.Normal, 1, 1, 1, map.CurrentStage, false);
            (req.ClientSaveData, req.CrewDamage) = (null, null);
            return req;
        }, answer => (heard, answers) = (answer, answers + 1));
        // Waits until the request has left the queue as well, so that an answer handed over twice
        // is seen by the count below.
        Until(() => answers > 0 && !Server.IsWaiting(P.Packet.StageChange_v2));
        Assert.Equal(1, answers);
        return Assert.IsType<P.StageChange_v2.Res>(heard);
    }

    /// <summary>
    /// Contains None as well, which shows that a check passes on a good connection. A new fault is
    /// picked up by itself.
    /// </summary>
    public static TheoryData<Fault> Faults => [.. Enum.GetValues<Fault>()];

    [Theory]
    [MemberData(nameof(Faults))]
    public void Each_stage_is_cleared_once(Fault fault)
    {
        _way.Fault = fault;
        // Clearing stage 1 must answer 2, and so on up to 5. A clear that was counted twice would
        // answer one stage too many.
        for (var stage = 2; stage <= 5; stage++)
        {
            var answer = ClearStage();
            Assert.Equal((T.Server.Err.Success, stage), (answer.Result, answer.MapCurrentStage));
            UserData.MapValue.CurrentStage = answer.MapCurrentStage;
        }
        _way.Fault = Fault.None;
        // The local value is made wrong on purpose: the 5 below can then come only from the
        // server.
        UserData.MapValue.CurrentStage = 1;
        SignIn();
        Assert.Equal(5, UserData.MapValue.CurrentStage);
        Assert.Empty(Headless.Errors);
    }

    static void Buy(T.Storage.StoreItemType item)
    {
        Api.Events.AddEvent(E.PaymentItem.GetFromPool(item));
        // The purchase needs some frames before its request is in the queue. Without them, the
        // wait below could end before anything was sent.
        Headless.Run(5, .1);
        Until(() => !Server.IsWaiting(P.Packet.Purchase_v2));
        Headless.Run(10, .1);
    }

    /// <summary>
    /// Counts the ruby letters that come from a purchase. Both the message and its purpose must
    /// match, so rubies given for other reasons do not disturb the numbers.
    /// </summary>
    static int Letters => Enumerable.Range(0, C.Storage.EndUserMsgBox).Count(place => UserData.PostValue.GetMsg(place) == T.Server.Msg.루비 && UserData.PostValue.GetMsgPurpose(place) == Purpose.구입);

    /// The first purchase comes by mail, once; the second one of the day waits for tomorrow.
    [Theory]
    [MemberData(nameof(Faults))]
    public void What_was_paid_comes_once(Fault fault)
    {
        var usual = Device.Store.Sign;
        try
        {
            // The field is read at each call, so after a restart the new server signs. The signer
            // and GiftsPerDay are static, hence the finally block.
            Device.Store.Sign = (order, product) => _server.Sign(order, product);
            S.PurchaseManager.GiftsPerDay = 2;
            _way.Fault = fault;
            var before = Letters;
            Buy(T.Storage.StoreItemType.루비_500);
            Buy(T.Storage.StoreItemType.루비_1000);
            // One letter has come, and one purchase is still noted in the preferences: the second,
            // which must not get lost while it waits.
            Assert.Equal((before + 1, 1), (Letters, Enumerable.Range(0, 10).Count(place => Preferences.Has($"PurchaseInfo_{place}"))));

            // A day later the first login lets the waiting purchase go out, and the second login
            // fetches the letter it has produced. Then no note may be left.
            Dq.UtcClock.Source = static () => Clock.UtcNow.AddDays(1);
            SignIn();
            Until(() => !Server.IsWaiting(P.Packet.Purchase_v2));
            SignIn();
            Assert.Equal((before + 2, 0), (Letters, Enumerable.Range(0, 10).Count(place => Preferences.Has($"PurchaseInfo_{place}"))));
        }
        finally
        {
            Device.Store.Sign = usual;
            S.PurchaseManager.GiftsPerDay = 1;
        }
    }

    /// What he was given a moment ago is his, also if he never heard of it.
    [Theory]
    [InlineData(Fault.None), InlineData(Fault.LostAnswer)]
    public void Who_leaves_loses_nothing(Fault fault)
    {
        var purse = UserData.StorageValue;
        foreach (var guide in (int[])[1, 2]) Ask<P.GuideUpdate.Res>(P.Packet.GuideUpdate, () => P.GuideUpdate.Req.GetFromPool(P.GuideUpdate.UpdateType.Read, guide));
        // The first reward gives a known number of rubies, which the server and the purse agree on
        // before the interesting request.
        var before = purse.Ruby = Ask<P.GuideUpdate.Res>(P.Packet.GuideUpdate, static () => P.GuideUpdate.Req.GetFromPool(P.GuideUpdate.UpdateType.Reward, 1)).CurrentFreeRuby;
        // The server hears now and then how he is.
        Dq.Game.F.GameDataBackUp(Dq.Game.F.SendStrategy.PullBackUp_CallBack, 1, null);
        Until(static () => !Server.IsWaiting(P.Packet.GameBackUp));

        // Three guide requests have been sent so far, so the next would be the fourth and pass.
        // After clearing, it is the first and gets the fault.
        _way.Sent.Clear();
        _way.Fault = fault;
        Server.Ask(P.Packet.GuideUpdate, 2, static () => P.GuideUpdate.Req.GetFromPool(P.GuideUpdate.UpdateType.Reward, 2), answer => purse.Ruby = ((P.GuideUpdate.Res)answer!).CurrentFreeRuby);
        if (fault == Fault.None) Until(static () => !Server.IsWaiting(P.Packet.GuideUpdate));
        else Until(() => _way.Sent.Count > 0);
        _way.Fault = Fault.None;
        // In the case of the lost answer, this backup still has the old number of rubies. The
        // repeat of the request is dropped next, so the server alone can know of the reward.
        UserData.BackUpNow!();
        Server.RemoveAllPacket();
        SignIn();
        Assert.Equal(before + C.Guide.Rubies, purse.Ruby);
    }

    /// A stone is sold once, so its gold must not depend on when the game next thinks of saving.
    [Fact]
    public void Who_is_killed_keeps_what_an_answer_has_just_brought()
    {
        var (purse, before) = (UserData.StorageValue, UserData.StorageValue.Gold);
        var heard = false;
        // The answer changes the purse in memory only. No frame runs after the one that delivered
        // it, so the gold must have reached the preferences by then.
        Server.Ask(P.Packet.GuideUpdate, 1, static () => P.GuideUpdate.Req.GetFromPool(P.GuideUpdate.UpdateType.Read, 1), _ => (heard, purse.Gold) = (true, before + 500));
        Until(() => heard);
        Preferences.Close();
        // Loads the save from the disk over the one in memory, as a new start would.
        Assert.True(Utl.DqData.SetUserDataFromDisk());
        Assert.Equal(before + 500, UserData.StorageValue.Gold);
    }

    /// The old name ends with the move, and whoever did not hear of it asks under it once more.
    [Theory]
    [MemberData(nameof(Faults))]
    public void A_guest_takes_his_save_along(Fault fault)
    {
        Headless.Make(new Api.LogInManager());
        // Brings the guest to stage 2, so that his save can be told from a new one.
        UserData.MapValue.CurrentStage = ClearStage().MapCurrentStage;
        _way.Fault = fault;
        var answers = 0;
        Api.LogInManager.Instance.Link(Api.Game.LogInType.FaceBook, () => answers++);
        // Gives the link two seconds to put its first request into the queue, since an empty queue
        // would end the wait at once.
        Headless.Run(20, .1);
        Until(() => !Server.IsWaiting(P.Packet.GameBackUp) && !Server.IsWaiting(P.Packet.AccountLink));
        Headless.Run(20, .1);
        // The second wait covers a link request that is queued only after the backup has been
        // answered.
        Until(() => !Server.IsWaiting(P.Packet.AccountLink));
        Assert.Equal((1, "FB_test-user", T.Server.UserState.Normal), (answers, G.UserId, UserData.ServerValue.UserState));

        _way.Fault = Fault.None;
        var token = G.Token;
        UserData.ServerValue.UserId = "";
        // Stage 1 and the empty id are local only. That stage 2 returns under the new id shows
        // that the save has moved.
        UserData.MapValue.CurrentStage = 1;
        Enter();
        Assert.Equal(("FB_test-user", token, 2), (UserData.ServerValue.UserId, G.Token, UserData.MapValue.CurrentStage));
    }

    /// <summary>
    /// For requests that must succeed in the end: faults on the way are left to the queue, and an
    /// answer with an error or of another type fails the check. Look is the counterpart for a
    /// request that may end without an answer.
    /// </summary>
    static TRes Ask<TRes>(P.Packet kind, Func<P.IReq> fill) where TRes : P.IRes
    {
        P.IRes? heard = null;
        Server.Ask(kind, kind, fill, answer => heard = answer);
        Until(() => heard is not null && !Server.IsWaiting(kind));
        Assert.Equal(T.Server.Err.Success, heard!.Result);
        return Assert.IsType<TRes>(heard);
    }

    /// A raid, a past season and its reward: each takes one entry, and pays once.
    [Theory]
    [MemberData(nameof(Faults))]
    public void Outings_count_once(Fault fault)
    {
        const int season = 30, taps = 120, damage = 5_000, pay = 100, payForADigit = 10;
        _way.Fault = fault;
        var raid = Ask<P.StartRaid_v2.Res>(P.Packet.StartRaid_v2, static () => P.StartRaid_v2.Req.GetFromPool(T.Server.RaidType.SeasonRaid, 1)).RaidKey;
        // The result needs the key from the start, so a start that was counted twice would show in
        // the number of entries and not here.
        Ask<P.ResultRaid.Res>(P.Packet.ResultRaid, () => P.ResultRaid.Req.GetFromPool(T.Server.RaidType.SeasonRaid, raid, taps, damage, C.Raid.DefaultClearTime, taps, 0, null));
        var key = Ask<P.StartReprint.Res>(P.Packet.StartReprint, static () => P.StartReprint.Req.GetFromPool(season, 1, 1)).ReprintKey;
        Ask<P.ResultReprint.Res>(P.Packet.ResultReprint, () => P.ResultReprint.Req.GetFromPool(key));
        Ask<P.RewardReprintLevel.Res>(P.Packet.RewardReprintLevel, static () => P.RewardReprintLevel.Req.GetFromPool(season, 1));

        _way.Fault = Fault.None;
        SignIn();
        var (account, seasons) = (UserData.ServerValue, UserData.ReprintValue);
        // Damage of 5,000 has four digits, so the pay is 100 + 4 * 10 = 140. A result that was
        // paid twice would give 280.
        Assert.Equal((1, 1, taps, pay + 4 * payForADigit), (Dq.Ask.User.GetRaidAccept(account, T.Server.RaidType.SeasonRaid), Dq.Ask.User.GetRaidAccept(account, T.Server.RaidType.ReprintDungeon), Dq.Ask.User.GetRaidTapCount(account, T.Server.RaidType.SeasonRaid), account.MemoryPiece));
        Assert.Equal((1, 1, true), (Dq.Ask.ReprintDungeon.GetClearCount(seasons, season), Dq.Ask.ReprintDungeon.GetFirstClearLevel(seasons, season), Dq.Ask.ReprintDungeon.GetRewardLevel(seasons, season, 1)));
    }

    /// <summary>
    /// One count for each purpose, in the order given and separated by spaces. Empty places are
    /// left out, because their purpose means nothing.
    /// </summary>
    static string LettersOf(params Purpose[] purposes) => string.Join(" ", purposes.Select(static purpose => Enumerable.Range(0, C.Storage.EndUserMsgBox).Count(place => UserData.PostValue.GetMsg(place) != default(T.Server.Msg) && UserData.PostValue.GetMsgPurpose(place) == purpose)));

    /// A profile is asked for once. Who does not get to see it presses again.
    static P.RankingDetail.Res? Look(string user)
    {
        var (heard, isOver) = (default(P.RankingDetail.Res), false);
        // Null stands for a missing or different answer, and isOver tells this from a request that
        // is still under way.
        Server.Ask(P.Packet.RankingDetail, user, () => P.RankingDetail.Req.GetFromPool(user, T.Dq.RankingType.Stage), answer => (heard, isOver) = (answer as P.RankingDetail.Res, true));
        Until(() => isOver && !Server.IsWaiting(P.Packet.RankingDetail));
        return heard;
    }

    /// A round, a purchase in each shop, a raid's rewards, an exploration that is called back and one that comes home, and what others see of him.
    [Theory]
    [MemberData(nameof(Faults))]
    public void Beside_the_road_everything_happens_once(Fault fault)
    {
        const int money = 20_000, points = 50, servant = 3;
        // The account is prepared directly on the server and handed back with Know; the login then
        // brings it to the game. All four purses get the same amount, so each price can be read
        // from the difference.
        var account = _server.Server.Find("GU_tester1")!;
        account.Profile.MiniGameMoney = account.Profile.MemoryPiece = account.Profile.Sapphire = account.Seasons.ReprintMoney = money;
        // The taps are set to the number the season's reward asks for, since no real raid is
        // played to its end here.
        Dq.Ask.User.SetRaidTapCount(account.Profile, T.Server.RaidType.SeasonRaid, DataBase.Map.Raid.MissionCount(T.Map.RaidRewardType.Season, T.Server.RaidType.SeasonRaid));
        account.Guardians.SetServantGrade(servant, T.Guardian.Grade.Normal);
        _server.Server.Know(account);
        SignIn();
        var me = UserData.MasterValue.MainUnit;
        static T.Dq.GameStoreInfo Box(T.Dq.GameStoreInfo[] shop) => shop.First(static offer => offer.MsgType == T.Server.Msg.고급_장비_상자);
        static P.IReq Explore(P.AdvantureKind step) => P.Advanture.Req.GetFromPool(step, T.Server.AdventureKind.Level1, servant, 0, 0, 0, 0);

        _way.Fault = fault;
        Ask<P.ResultMiniGame.Res>(P.Packet.ResultMiniGame, static () => P.ResultMiniGame.Req.GetFromPool(T.Server.MiniGame.Mine, points, 0, 0));
        var coins = C.MiniGame.StoreList.First(static offer => offer.MsgType != T.Server.Msg.가디언_코스튬);
        Ask<P.BuyMiniGameItem.Res>(P.Packet.BuyMiniGameItem, () => P.BuyMiniGameItem.Req.GetFromPool(coins, 1));
        Ask<P.BuyRaidStoreItem.Res>(P.Packet.BuyRaidStoreItem, static () => P.BuyRaidStoreItem.Req.GetFromPool(Box(C.Raid.CurrentStoreList), T.Server.RaidType.SeasonRaid));
        Ask<P.BuyRaidStoreItem.Res>(P.Packet.BuyRaidStoreItem, static () => P.BuyRaidStoreItem.Req.GetFromPool(Box(C.Raid.ServantStoreList), T.Server.RaidType.ServantRaid));
        Ask<P.BuyReprintItem.Res>(P.Packet.BuyReprintItem, static () => P.BuyReprintItem.Req.GetFromPool(Box(C.ReprintDungeon.ItemStoreList), T.Server.ReprintStore.Item));
        Ask<P.RaidInfo.Res>(P.Packet.RaidInfo, static () => P.RaidInfo.Req.GetFromPool());
        Ask<P.StartRaid_v2.Res>(P.Packet.StartRaid_v2, static () => P.StartRaid_v2.Req.GetFromPool(T.Server.RaidType.SeasonRaid, 1));
        foreach (var reward in new[] { T.Map.RaidRewardType.Daily, T.Map.RaidRewardType.Season })
            Ask<P.RewardRaid.Res>(P.Packet.RewardRaid, () => P.RewardRaid.Req.GetFromPool(reward, T.Server.RaidType.SeasonRaid));
        // The first exploration is called back. The second stays under way until the clock is
        // moved 20 hours on, and then brings its presents home.
        foreach (var step in new[] { P.AdvantureKind.Act, P.AdvantureKind.Cancel, P.AdvantureKind.Act }) Ask<P.Advanture.Res>(P.Packet.Advanture, () => Explore(step));
        Dq.UtcClock.Source = static () => Clock.UtcNow.AddHours(20);
        var presents = Ask<P.Advanture.Res>(P.Packet.Advanture, static () => Explore(P.AdvantureKind.GetItem)).AddReinforcement;
        Ask<P.SetComment.Res>(P.Packet.SetComment, static () => P.SetComment.Req.GetFromPool("Tea?"));
        Ask<P.ChangeMainUnit.Res>(P.Packet.ChangeMainUnit, () => P.ChangeMainUnit.Req.GetFromPool(me, T.Guardian.Grade.Normal, 0, 0));
        Ask<P.GetRanking.Res>(P.Packet.GetRanking, static () => P.GetRanking.Req.GetFromPool(T.Dq.RankingType.Stage, T.Dq.RankingViewType.Top));
        ClearStage();
        // The first look may be the one with the fault; the second request of this kind passes.
        Assert.Equal("Tea?", (Look("GU_tester1") ?? Look("GU_tester1"))?.Comment);

        _way.Fault = Fault.None;
        SignIn();
        var profile = UserData.ServerValue;
        // For example, the mini-game purse holds 20,000 + 50 points less the price, and the raid
        // purses 19,900 each. A purchase made twice would leave 19,800.
        Assert.Equal((money + points - coins.Price, points, money - 100, money - 100, money - 500), (profile.MiniGameMoney, Dq.Ask.User.GetMiniGameHighScore(profile, T.Server.MiniGame.Mine), profile.MemoryPiece, profile.Sapphire, UserData.ReprintValue.ReprintMoney));
        // One letter for each of the six purposes. The reinforcements must equal those in the
        // answer, so presents given twice would show.
        Assert.Equal(("1 1 1 1 1 1", presents, false, "Tea?"), (LettersOf(Purpose.미니게임상점구매, Purpose.에메랄드_구매, Purpose.사파이어_구매, Purpose.아메디스트_구매, Purpose.일간_레이드_보상, Purpose.레이드_탭_달성), profile.Reinforcement, Dq.Ask.Adventure.IsAdventuring(T.Server.AdventureKind.Level1, profile), profile.Comment));
    }

    /// Who asks again for the present of a chapter has it already.
    [Theory]
    [MemberData(nameof(Faults))]
    public void Stories_pay_once(Fault fault)
    {
        const int firstTale = 10;
        // Ten stages are cleared before the fault is set, so the chapter is open and only the
        // rewards meet the bad connection.
        for (var stage = 1; stage <= firstTale; stage++) UserData.MapValue.CurrentStage = ClearStage().MapCurrentStage;
        var rubies = UserData.StorageValue.GetAllRuby();
        _way.Fault = fault;
        foreach (var story in new[] { T.Story.Type.Main, T.Story.Type.Sub })
            Ask<P.ReadMainStory.Res>(P.Packet.ReadMainStory, () => P.ReadMainStory.Req.GetFromPool(story, 0));
        _way.Fault = Fault.None;
        SignIn();
        // The two kinds of story keep their marks in different parts of the save, and each pays
        // once, hence twice the rubies of one story.
        Assert.Equal((true, true, rubies + 2 * C.Story.Rubies), (Dq.Ask.Master.IsRewardStory(UserData.MasterValue, 0), Dq.Ask.Server.IsRewardComicStory(UserData.ServerValue, 0), UserData.StorageValue.GetAllRuby()));
    }

    /// Goods of the event's shop, one of its tasks, and numbers of the bingo that follows it.
    [Theory]
    [MemberData(nameof(Faults))]
    public void Events_count_once(Fault fault)
    {
        const int coins = 500;
        const Dq.Ask.Server.EventType goods = Dq.Ask.Server.EventType.일반_아이템_상자;
        const T.Achievement.EventAchievementType task = T.Achievement.EventAchievementType.피렐_레벨업_20회_달성;
        // Signs in under the new event first, then gives the account its coins and the first event
        // day. The game does not see these until the next login; the server decides with them at
        // once. The fault comes back last, so the preparation is undisturbed.
        void Begin(GameEvents happening, Dq.Ask.GameEvent.EventType coin)
        {
            (_way.Fault, _rules.Event) = (Fault.None, happening);
            SignIn();
            var account = _server.Server.Find("GU_tester1")!;
            Dq.Ask.GameEvent.SetEventCount(account.Profile, coin, coins);
            Dq.Ask.GameEvent.SetEventCount(account.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수, 1);
            _server.Server.Know(account);
            _way.Fault = fault;
        }
        static int Count(Dq.Ask.GameEvent.EventType counter) => Dq.Ask.GameEvent.GetEventCount(UserData.ServerValue, counter);
        static int Presents() => Enumerable.Range(0, C.Storage.EndUserMsgBox).Count(static place => UserData.PostValue.GetMsg(place) != default(T.Server.Msg) && UserData.PostValue.GetMsgPurpose(place) == Purpose.이벤트_보상);

        Begin(GameEvents.Shop, Dq.Ask.GameEvent.EventType.이벤트_하위_코인);
        var before = Presents();
        for (var i = 0; i < 2; i++) Ask<P.SpecialEvent.Res>(P.Packet.SpecialEvent, static () => P.SpecialEvent.Req.GetFromPool(goods));
        Ask<P.AchievementComplete.Res>(P.Packet.AchievementComplete, static () => P.AchievementComplete.Req.GetFromPool(P.AchievementComplete.AchieveType.EventAchievement, (int)task, 20));
        _way.Fault = Fault.None;
        SignIn();
        // Two goods and one task make three letters, and only the two goods cost coins.
        Assert.Equal((2, coins - 2 * Dq.Ask.Server.EventItemPrice(goods), 3), (Dq.Ask.Server.GetEventCount(UserData.ServerValue, goods), Count(Dq.Ask.GameEvent.EventType.이벤트_하위_코인), Presents() - before));

        Begin(GameEvents.Bingo, Dq.Ask.GameEvent.EventType.이벤트_코인);
        for (var i = 0; i < 2; i++) Ask<P.SpecialEvent.Res>(P.Packet.SpecialEvent, static () => P.SpecialEvent.Req.GetFromPool(Dq.Ask.Server.EventType.빙고_빈칸_체우기));
        _way.Fault = Fault.None;
        SignIn();
        // Both fills must have checked a number of their own: a repeated request may neither take
        // the price again nor mark a third number.
        Assert.Equal((coins - 2 * C.Events.Bingo.FillPrice, 2), (Count(Dq.Ask.GameEvent.EventType.이벤트_코인), Enumerable.Range(1, C.Events.Bingo.MaxNum).Count(static number => Dq.Ask.GameEvent.GetCheckNumber(UserData.ServerValue, number))));
    }

    /// Impatient fingers ask again and again. The last guide counts like the others.
    [Theory]
    [MemberData(nameof(Faults))]
    public void A_guide_pays_its_reader_once(Fault fault)
    {
        int[] guides = [3, C.Guide.EndGuideChapter];
        var before = UserData.StorageValue.GetAllRuby();
        _way.Fault = fault;
        // One kind of request is finished for both guides before the next kind begins.
        foreach (var wish in Enum.GetValues<P.GuideUpdate.UpdateType>())
        {
            // Three presses for two guides make six events, with two frames between the presses,
            // so a later press can meet a request that is still open.
            for (var press = 0; press < 3; press++)
            {
                foreach (var guide in guides) Api.Events.AddEvent(E.GuideUpdate.GetFromPool(wish, guide));
                Headless.Run(2, .1);
            }
            Until(() => !Server.IsWaiting(P.Packet.GuideUpdate));
        }
        // Checked before and after the login: first what the game has added up itself, then what
        // the server has saved. Two guides pay twice C.Guide.Rubies, however often they were asked
        // for.
        Assert.Equal(before + guides.Length * C.Guide.Rubies, UserData.StorageValue.GetAllRuby());
        Assert.All(guides, static guide => Assert.True(Dq.Ask.User.GetGuideReward(UserData.ServerValue, guide)));
        _way.Fault = Fault.None;
        SignIn();
        Assert.Equal(before + guides.Length * C.Guide.Rubies, UserData.StorageValue.GetAllRuby());
    }
}
