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
    const MsgPurpose Old = MsgPurpose.GM피렐;
    const string Gift = "gift";

    P.IReq Buy(StoreItemType item, PurchaseStore store = PurchaseStore.None, string product = "") => P.Purchase_v2.Req.GetFromPool(
        store, item, WeekGoods.None, User, product, Host.Server.Sign(User, product), C.Game.ClientEventSession, false);

    static T.Dq.GameStoreInfo Cheapest(T.Dq.GameStoreInfo[] offers) => offers.MinBy(static offer => offer.Price)!;

    /// Requests that succeed with a full mailbox. The reward is sent as soon as there is room.
    (string Name, Func<P.IReq> Ask)[] Earned =>
    [
        ("a new day", () => P.Login.Req.GetFromPool(Token, true, 0, 1, 1, 0, MiniGame.Mine, "device", LoginPlatform.Android, "")),
        ("signing in", () =>
        {
            Me.Profile.UserState = UserState.Guest;
            return P.AccountLink.Req.GetFromPool($"by{User}", "", $"by{User}");
        }),
        ("a raid a day", () => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Daily, RaidType.SeasonRaid)),
        ("a raid's taps", () => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Season, RaidType.SeasonRaid)),
        ("a past season", () => P.RewardReprintLevel.Req.GetFromPool(4, 1)),
        ("a long trip", () =>
        {
            Me.Profile.SetAdventureServantInfo((int)AdventureKind.Level5, 405_404_403_402_401);
            Me.Profile.SetAdventureCompleteTime((int)AdventureKind.Level5, Dq.UtcClock.Now);
            return P.Advanture.Req.GetFromPool(P.AdvantureKind.GetItem, AdventureKind.Level5, 1, 0, 0, 0, 0);
        }),
        ("a challenge", () =>
        {
            Me.Goals.SetChallengeMissionCount((int)T.Achievement.ChallengeMissionType.봉인석_제작, 9);
            return P.MakeSealedStone.Req.GetFromPool(StoreItemType.일반_봉인석_상자);
        }),
        ("a place in the raid", () =>
        {
            Me.Prizes.Add(1);
            return P.RaidInfo.Req.GetFromPool();
        }),
    ];

    /// Requests that are refused with a full mailbox. The player pays nothing.
    (string Name, Func<P.IReq> Ask)[] Asked =>
    [
        ("rubies for money", () => Buy(StoreItemType.루비_500, PurchaseStore.GooglePlay, "ruby_500")),
        ("a package", () => Buy(StoreItemType.EventPackage1)),
        ("a box", () => Buy(StoreItemType.고급_아이템_상자)),
        ("a draw", () => P.OpenGacha.Req.GetFromPool(GachaType.SeasonCostume, 10)),
        ("a chosen skill stone", () => P.MakeSkillStone.Req.GetFromPool(T.SkillStorage.SkillType.흡수, 7)),
        ("a chosen sealed stone", () =>
        {
            var ask = P.MakeSealedStone.Req.GetFromPool(StoreItemType.선택_5레벨_봉인석_상자);
            (ask.MakeLevel, ask.SkillType) = (5, C.Storage.SealedStoneType[0]);
            return ask;
        }),
        ("the shop of games", () => P.BuyMiniGameItem.Req.GetFromPool(Cheapest(C.MiniGame.StoreList), 1)),
        ("the shop of raids", () => P.BuyRaidStoreItem.Req.GetFromPool(Cheapest(C.Raid.CurrentStoreList), RaidType.SeasonRaid)),
        ("the shop of past seasons", () => P.BuyReprintItem.Req.GetFromPool(Cheapest(C.ReprintDungeon.ItemStoreList), ReprintStore.Item)),
        ("a costume", () => P.BuySpeicalCostume.Req.GetFromPool(C.Store.SpecialCostumeList[0])),
        ("the shop of the event", () => P.SpecialEvent.Req.GetFromPool(Dq.Ask.Server.EventType.고급_아이템_상자)),
        ("a task of the event", () => Achieve.Req.GetFromPool(Achieve.AchieveType.EventAchievement, (int)Task.레이드_1회_도전, 99)),
        ("a coupon", () => P.UseCoupon.Req.GetFromPool(Gift)),
    ];

    [Fact]
    public void Rewards_wait_for_room_in_the_mailbox() => Hold(Earned, Success);

    [Fact]
    public void Purchases_refused_by_a_full_mailbox_can_be_repeated() => Hold(Asked, NotEnoughUserMsgBox);

    [Fact]
    public void A_waiting_reward_is_sent_at_login_after_a_letter_has_expired()
    {
        Begin("GU_full", C.Storage.EndUserMsgBox);
        Me.Profile.LoginTime = Dq.UtcClock.Now;
        Press(() => P.RewardRaid.Req.GetFromPool(T.Map.RaidRewardType.Daily, RaidType.SeasonRaid));
        Host.Dispose();
        Host = new(Folder, new());
        Me.Post.SetMsgTakeTime(7, Dq.UtcClock.Now.AddYears(-2));
        Login(Token);
        Assert.Equal((1, 0), (Letters.Length, Me.Waiting.Count));
    }

    /// The client has already cleared the place, so all fields must be sent again, even if both letters are equal.
    [Fact]
    public void A_letter_can_replace_an_equal_expired_one()
    {
        Begin("GU_empty", letters: 0);
        for (var i = 0; i < 2; i++)
        {
            Press(() => Buy(StoreItemType.고급_아이템_상자));
            PostUd.CheckMsg();
            Assert.Single(Letters);
            foreach (var mail in (T.Ud.Post[])[Me.Post, PostUd]) mail.SetMsgTakeTime(0, Dq.UtcClock.Now.AddYears(-2));
            PostUd.CheckMsg();
            Assert.Empty(Letters);
        }
    }

    void Hold((string Name, Func<P.IReq> Ask)[] ways, Err toldWhenFull)
    {
        Host.Dispose();
        Host = new(Folder, new() { Event = GameEvents.Shop, EventAttend = true, Coupons = { [Gift] = new() { MsgType = Msg.루비, Count = 70 } } });
        foreach (var (name, ask) in ways)
        {
            Begin("GU_empty", letters: 0);
            Assert.Equal((name, Success), (name, Press(ask)));
            var usual = Letters;
            Assert.True(usual.Length > 0, name);

            Begin("GU_full", C.Storage.EndUserMsgBox);
            var before = Dq.Json.ToJson(Me);
            Assert.Equal((name, toldWhenFull), (name, Press(ask)));
            Assert.Equal((name, 0), (name, Letters.Length));
            if (toldWhenFull != Success) Assert.Equal(before, Dq.Json.ToJson(Me));
            Assert.Equal(C.Storage.EndUserMsgBox, Ask<P.UseMsg_v2.Res>(P.UseMsg_v2.Req.GetFromPool()).UsedMsgInfos!.Length);
            if (toldWhenFull != Success) Assert.Equal((name, Success), (name, Press(ask)));
            Assert.Equal((name, string.Join(", ", usual)), (name, string.Join(", ", Letters)));
        }
    }

    /// Signs in as a player who can send all of these requests, and whose mailbox contains this many letters.
    void Begin(string id, int letters)
    {
        var me = Gallery.Accounts.Everything(id);
        me.Post.Assign(new T.Ud.Post(), T.Dq.AssignPolicy.Full);
        me.Event = GameEvents.Shop;
        Dq.Ask.GameEvent.SetEventCount(me.Profile, Dq.Ask.GameEvent.EventType.이벤트_하위_코인, 9000);
        Dq.Ask.GameEvent.SetEventCount(me.Profile, Dq.Ask.GameEvent.EventType.이벤트_일수, 10);
        Dq.Ask.User.SetRaidAccept(me.Profile, RaidType.SeasonRaid, 1);
        Dq.Ask.User.SetRaidTapCount(me.Profile, RaidType.SeasonRaid, 10_000);
        for (var i = 0; i < letters; i++) Dq.Ask.Msg.Add(me.Post, Msg.샛별, Old, MsgExprirationKind.Year1, 1);
        PostUd.Assign(AddAccount(me).Post, T.Dq.AssignPolicy.Full);
    }

    Err Press(Func<P.IReq> way)
    {
        Dq.Luck.Source = new(3);
        var answer = Ask<P.IRes>(way());
        if (answer is P.AccountLink.Res { Result: Success }) User = $"by{User}";
        return answer.Result;
    }

    /// The letters that the client has received, without those from Begin.
    string[] Letters =>
    [
        .. Enumerable.Range(0, C.Storage.EndMsgBox)
            .Where(i => PostUd.GetMsgCount(i) > 0 && PostUd.GetMsgPurpose(i) != Old)
            .Select(i => $"{PostUd.GetMsg(i)} {PostUd.GetMsgCount(i)} {PostUd.GetMsgPurpose(i)} {PostUd.GetMsgExpireKind(i)}"),
    ];
}
