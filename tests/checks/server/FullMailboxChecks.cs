/*
 * Checks that rewards and purchases sent by mail reach a player with a full mailbox exactly as
 * they reach one with an empty mailbox. CheckAll takes a table of named requests, signs in one
 * player of each kind through SignIn, and compares the letters they end up with. SendSeeded fixes
 * the random numbers, without which the two players could not be compared. The tables hold
 * functions instead of finished requests, because these read and change the player who is signed
 * in at that moment. Me.Post is the server's mailbox and PostUd the client's copy, which is what
 * Letters reads.
 */
using LocalServer;
using T.Server;
using T.Storage;
using Xunit;
using static T.Server.Err;
using Achieve = P.AchievementComplete;
using Task = T.Achievement.EventAchievementType;

namespace Checks;

/// Rewards and purchases that are sent by mail while the mailbox is full.
public class FullMailboxChecks : ServerTest
{
    /// Marks the letters from SignIn.
    const MsgPurpose OldLetters = MsgPurpose.GM피렐;
    /// <summary>
    /// CheckAll registers a gift under this key in the host's options, and the coupon row sends the
    /// same key.
    /// </summary>
    const string Coupon = "gift";

    /// <summary>
    /// The signature covers the current User, so a request has to be built after SignIn and cannot
    /// be reused for the other player.
    /// </summary>
    P.IReq Buy(StoreItemType item, PurchaseStore store = PurchaseStore.None, string product = "") => P.Purchase_v2.Req.GetFromPool(
        store, item, WeekGoods.None, User, product, Host.Server.Sign(User, product), C.Game.ClientEventSession, false);

    /// <summary>
    /// Of several offers with the lowest price, the first is taken. The list must contain at least
    /// one offer.
    /// </summary>
    static T.Dq.GameStoreInfo Cheapest(T.Dq.GameStoreInfo[] offers) => offers.MinBy(static offer => offer.Price)!;

    /// Requests that succeed with a full mailbox. The reward is sent as soon as there is room.
    (string Name, Func<P.IReq> Create)[] RewardRequests =>
    [
        ("login on a new day", () => P.Login.Req.GetFromPool(Token, true, 0, 1, 1, 0, MiniGame.Mine, "device", LoginPlatform.Android, "")),
        ("linking a guest account", () =>
        {
            Me.Profile.UserState = UserState.Guest;
            return P.AccountLink.Req.GetFromPool($"by{User}", "", $"by{User}");
        }),
        ("daily raid reward", () => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Daily, RaidType.SeasonRaid)),
        ("seasonal raid reward", () => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Season, RaidType.SeasonRaid)),
        ("past season", () => P.RewardReprintLevel.Req.GetFromPool(4, 1)),
        ("exploration", () =>
        {
            Me.Profile.SetAdventureServantInfo((int)AdventureKind.Level5, 405_404_403_402_401);
            // With a completion time of now, the exploration is over when the request claims its
            // reward.
            Me.Profile.SetAdventureCompleteTime((int)AdventureKind.Level5, Dq.UtcClock.Now);
            return P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, AdventureKind.Level5, 1, 0, 0, 0, 0);
        }),
        ("challenge", () =>
        {
            // The count stands at 9 beforehand, so that making one more stone brings the letter
            // for the challenge.
            Me.Goals.SetChallengeMissionCount((int)T.Achievement.ChallengeMissionType.봉인석_제작, 9);
            return P.MakeSealedStone.Req.GetFromPool(StoreItemType.일반_봉인석_상자);
        }),
        ("place on the raid board", () =>
        {
            Me.Prizes.Add(1);
            return P.RaidInfo.Req.GetFromPool();
        }),
    ];

    /// Requests that are refused with a full mailbox. The player pays nothing.
    (string Name, Func<P.IReq> Create)[] PurchaseRequests =>
    [
        ("rubies for real money", () => Buy(StoreItemType.루비_500, PurchaseStore.GooglePlay, "ruby_500")),
        ("package", () => Buy(StoreItemType.EventPackage1)),
        ("item box", () => Buy(StoreItemType.고급_아이템_상자)),
        ("gacha draw", () => P.OpenGacha.Req.GetFromPool(GachaType.SeasonCostume, 10)),
        ("skill stone of choice", () => P.MakeSkillStone.Req.GetFromPool(T.SkillStorage.SkillType.흡수, 7)),
        ("sealed stone of choice", () =>
        {
            // GetFromPool takes only the item here, so the chosen level and skill are set on the
            // request afterwards.
            var request = P.MakeSealedStone.Req.GetFromPool(StoreItemType.선택_5레벨_봉인석_상자);
            (request.MakeLevel, request.SkillType) = (5, C.Storage.SealedStoneType[0]);
            return request;
        }),
        ("mini-game shop", () => P.BuyMiniGameItem.Req.GetFromPool(Cheapest(C.MiniGame.StoreList), 1)),
        ("raid shop", () => P.BuyRaidStoreItem.Req.GetFromPool(Cheapest(C.Raid.CurrentStoreList), RaidType.SeasonRaid)),
        ("shop of past seasons", () => P.BuyReprintItem.Req.GetFromPool(Cheapest(C.ReprintDungeon.ItemStoreList), ReprintStore.Item)),
        ("costume", () => P.BuySpeicalCostume.Req.GetFromPool(C.Store.SpecialCostumeList[0])),
        ("event shop", () => P.SpecialEvent.Req.GetFromPool(Dq.Ask.Server.EventType.고급_아이템_상자)),
        ("event task", () => Achieve.Req.GetFromPool(Achieve.AchieveType.EventAchievement, (int)Task.레이드_1회_도전, 99)),
        ("coupon", () => P.UseCoupon.Req.GetFromPool(Coupon)),
    ];

    /// <summary>
    /// Since Success is expected, CheckAll sends the request only once to the full mailbox. The
    /// letters found later must therefore come from the reward that was kept waiting.
    /// </summary>
    [Fact]
    public void Rewards_wait_for_room_in_the_mailbox() => CheckAll(RewardRequests, Success);

    /// <summary>
    /// Because an error is expected, CheckAll also compares the player's data before and after the
    /// refusal, and repeats the request once there is room.
    /// </summary>
    [Fact]
    public void Purchases_refused_by_a_full_mailbox_can_be_repeated() => CheckAll(PurchaseRequests, NotEnoughUserMsgBox);

    [Fact]
    public void A_waiting_reward_is_sent_at_login_after_a_letter_has_expired()
    {
        SignIn("GU_full", C.Storage.EndUserMsgBox);
        // A login on a new day is one of the RewardRequests and brings letters of its own. Setting
        // the last login to now leaves the raid reward as the one new letter to count.
        Me.Profile.LoginTime = Dq.UtcClock.Now;
        SendSeeded(() => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Daily, RaidType.SeasonRaid));
        // The new host uses the same folder, so the waiting reward must outlast a restart.
        Host.Dispose();
        Host = new(Folder, new());
        // Two years exceed the one-year term that SignIn gives its letters. This frees a single
        // place, which is enough for the one waiting reward.
        Me.Post.SetMsgTakeTime(7, Dq.UtcClock.Now.AddYears(-2));
        Login(Token);
        Assert.Equal((1, 0), (Letters.Length, Me.Waiting.Count));
    }

    /// The client has already cleared the place, so all fields must be sent again, even if both letters are equal.
    [Fact]
    public void A_letter_can_replace_an_equal_expired_one()
    {
        SignIn("GU_empty", letters: 0);
        for (var i = 0; i < 2; i++)
        {
            SendSeeded(() => Buy(StoreItemType.고급_아이템_상자));
            PostUd.CheckMsg();
            Assert.Single(Letters);
            // Both copies of the letter are aged, but the next line cleans up only the client's.
            // The server may still hold the old letter in place 0 when the second round puts an
            // equal one there. If it then sent nothing but differences, the client would see no
            // letter.
            foreach (var mail in (T.Ud.Post[])[Me.Post, PostUd]) mail.SetMsgTakeTime(0, Dq.UtcClock.Now.AddYears(-2));
            PostUd.CheckMsg();
            Assert.Empty(Letters);
        }
    }

    /// Sends each request with an empty and with a full mailbox, and then opens all letters. Both players must get the same.
    void CheckAll((string Name, Func<P.IReq> Create)[] cases, Err resultWhenFull)
    {
        // The event, the attendance and the coupon are options given to a host when it is created,
        // so the present one is replaced.
        Host.Dispose();
        var gift = new T.Dq.GameStoreInfo { MsgType = Msg.루비, Count = 70 };
        Host = new(Folder, new() { Event = GameEvents.Shop, EventAttend = true, Coupons = { [Coupon] = gift } });
        foreach (var (name, create) in cases)
        {
            SignIn("GU_empty", letters: 0);
            Assert.Equal((name, Success), (name, SendSeeded(create)));
            // Letters is computed anew at each reading, and the next SignIn overwrites PostUd, so
            // the result is kept here.
            var expected = Letters;
            // Without this check, a request that sends no mail would pass, as two empty lists are
            // equal.
            Assert.True(expected.Length > 0, name);

            SignIn("GU_full", C.Storage.EndUserMsgBox);
            var before = Dq.Json.ToJson(Me);
            Assert.Equal((name, resultWhenFull), (name, SendSeeded(create)));
            Assert.Equal((name, 0), (name, Letters.Length));
            if (resultWhenFull != Success) Assert.Equal(before, Dq.Json.ToJson(Me));
            // The number of opened letters equals the number from SignIn, which shows that no new
            // letter was among them. Opening them makes the room that the reward or the repeated
            // purchase needs.
            Assert.Equal(C.Storage.EndUserMsgBox, Send<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool()).UsedMsgInfos!.Length);
            if (resultWhenFull != Success) Assert.Equal((name, Success), (name, SendSeeded(create)));
            Assert.Equal((name, string.Join(", ", expected)), (name, string.Join(", ", Letters)));
        }
    }

    /// Signs in as a player who can send all of these requests, and whose mailbox contains this many letters.
    void SignIn(string id, int letters)
    {
        var me = Gallery.Accounts.WithEverything(id);
        // Empties the mailbox that comes with the account, so that the argument alone decides how
        // many places are taken.
        me.Post.Assign(new T.Ud.Post(), T.Dq.AssignPolicy.Full);
        me.Event = GameEvents.Shop;
        Dq.Ask.GameEvent.SetEventCount(me.Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인, 9000);
        Dq.Ask.GameEvent.SetEventCount(me.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수, 10);
        Dq.Ask.User.SetRaidAccept(me.Profile, RaidType.SeasonRaid, 1);
        Dq.Ask.User.SetRaidTapCount(me.Profile, RaidType.SeasonRaid, 10_000);
        for (var i = 0; i < letters; i++) Dq.Ask.Msg.Add(me.Post, Msg.샛별, OldLetters, MsgExprirationKind.Year1, 1);
        // Letters looks at the client's copy, which must therefore start out equal to the server's
        // mailbox.
        PostUd.Assign(AddAccount(me).Post, T.Dq.AssignPolicy.Full);
    }

    /// Sends a request with the same random numbers each time, and returns its result.
    Err SendSeeded(Func<P.IReq> create)
    {
        // The source is renewed before create runs, so random numbers drawn while building the
        // request are repeated as well.
        Dq.RandomNumbers.Source = new(3);
        var response = Send<P.IRes>(create());
        // After linking, the account goes by its new name. Later requests, such as the one that
        // opens the letters, have to use it.
        if (response is P.AccountLink.Res { Result: Success }) User = $"by{User}";
        return response.Result;
    }

    /// The letters that the client has received, without those from SignIn.
    string[] Letters =>
    [
        .. Enumerable.Range(0, C.Storage.EndMsgBox)
            .Where(i => PostUd.GetMsgCount(i) > 0 && PostUd.GetMsgPurpose(i) != OldLetters)
            .Select(i => $"{PostUd.GetMsg(i)} {PostUd.GetMsgCount(i)} {PostUd.GetMsgPurpose(i)} {PostUd.GetMsgExpireKind(i)}"),
    ];
}
