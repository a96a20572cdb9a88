/*
 * Checks the mailbox rules: room, expiry, display order, the packing of item and level into a
 * mail's count, and when a costume or a raid reward may be sent. xUnit builds a new object per
 * test, so each test starts with an empty _post and the clock at Headless.Start. Time moves when a
 * test replaces UtcClock.Source, by which mails are dated and judged valid or expired. New mail
 * goes into the lowest free place, so a test can find its first mail at place 0.
 */
using Dq;
using T.Guardian;
using T.Server;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public class MailRuleChecks
{
    readonly T.Ud.Post _post = new();

    public MailRuleChecks()
    {
        Headless.Begin();
        TestTables.Install();
        UtcClock.Source = () => Headless.Start;
    }

    /// <summary>
    /// The count marks the mail, so that a test can tell later which one lies in a place.
    /// </summary>
    bool Add(int count = 1) => Ask.Msg.Add(_post, Msg.루비, MsgPurpose.깜짝_선물, MsgExprirationKind.Day3, count);

    [Fact]
    public void The_mailbox_holds_50_mails_and_reuses_the_places_of_expired_ones()
    {
        // These 49 mails last three days. The 50th is sent a day later and so outlives them.
        for (var i = 0; i < 49; i++) Assert.True(Add(i));
        UtcClock.Source = () => Headless.Start.AddDays(1);
        Assert.True(Add());
        Assert.False(Add());
        Assert.False(Ask.Msg.CanAdd(_post));
        // One second past three days, the first 49 have expired and the 50th has not. The new mail
        // takes over place 0, two mails are valid, and 50 - 2 = 48 places count as free.
        UtcClock.Source = () => Headless.Start.AddDays(3).AddSeconds(1);
        Assert.True(Add(77));
        Cases.AssertAll(
            ("reused place", _post.GetMsgCount(0), 77),
            ("valid mails", Ask.Msg.Count(_post), 2),
            ("room for 48 mails", Ask.Msg.CanAddUserMsg(_post, 48), true));
    }

    [Fact]
    public void Mail_dated_in_the_future_keeps_its_place()
    {
        UtcClock.Source = () => Headless.Start.AddHours(1);
        Assert.True(Add(11));
        UtcClock.Source = () => Headless.Start;
        // A mail dated ahead of the clock is not expired. It must survive this call, so the next
        // mail lands in place 1, but it cannot be used until the clock reaches its date.
        Ask.Msg.RemoveExpired(_post);
        Assert.True(Add(22));
        Assert.Equal((11, 22, false), (_post.GetMsgCount(0), _post.GetMsgCount(1), Ask.Msg.CanUse(_post, 0)));
        UtcClock.Source = () => Headless.Start.AddHours(1);
        Assert.True(Ask.Msg.CanUse(_post, 0));
        UtcClock.Source = () => Headless.Start.AddDays(4);
        Ask.Msg.RemoveExpired(_post);
        Assert.Equal(0, _post.GetMsgCount(0));
    }

    [Fact]
    public void The_list_shows_valid_mail_first_and_the_oldest_on_top()
    {
        // Writes a mail straight into a chosen place with a chosen date, since Add picks the place
        // itself. The mail lasts one day: at hour 3 the one from 30 hours before the start has
        // expired, those from hours 1 and 2 have not.
        void At(int hours, int place)
        {
            UtcClock.Source = () => Headless.Start.AddHours(hours);
            _post.SetMsgId(place, Api.Id.ToId(Msg.루비, MsgPurpose.깜짝_선물, MsgExprirationKind.Day1, place));
            _post.SetMsgTakeTime(place, Headless.Start.AddHours(hours));
        }
        At(-30, 0);
        At(2, 4);
        At(1, 9);
        UtcClock.Source = () => Headless.Start.AddHours(3);
        // Ask.Msg keeps the order itself, so it has to be computed before the lookups, which take
        // just a position. The valid mails 9 and 4 come by age, then the expired 0; -1 means no
        // mail.
        Ask.Msg.RecomputeDisplayIndex(_post);
        Assert.Equal(
            (9, 4, 0, -1),
            (Ask.Msg.GetMsgDataIndexByDisplayIndex(0), Ask.Msg.GetMsgDataIndexByDisplayIndex(1), Ask.Msg.GetMsgDataIndexByDisplayIndex(2),
                Ask.Msg.GetMsgDataIndexByDisplayIndex(3)));
        // Arguments are evaluated from left to right, so place 4 is still filled when CanUse asks
        // and empty at the second Remove.
        Cases.AssertAll(
            ("usable", Ask.Msg.CanUse(_post, 4), true),
            ("expired", Ask.Msg.CanUse(_post, 0), false),
            ("removed", Ask.Msg.Remove(_post, 4), true),
            ("removed again", Ask.Msg.Remove(_post, 4), false));
    }

    [Fact]
    public void The_count_of_a_mail_contains_item_and_level()
    {
        // A plain count does not say which guardian is meant, so Add refuses this kind and place 0
        // stays free for the next call.
        Assert.False(Ask.Msg.Add(_post, Msg.가디언_레벨, MsgPurpose.구입, MsgExprirationKind.Day1, 1));
        // The count becomes 120 times 100 plus 7 for Aimel, 12,007. For relics the level is
        // multiplied by 1,000: 15,042 is relic 42 at level 15, while 15,043 yields level 0 because
        // there is no relic 43.
        Assert.True(Ask.Msg.AddMsgGuardianLevel(_post, MsgPurpose.구입, MsgExprirationKind.Day1, GuardianType.Aimel, 120));
        var costume = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(Msg.순백의_아리엘, 1);
        // This kind of mail carries the costume's id in its count, whereas the kind above stands
        // for one costume by itself. Both lead to unit 25, costume 2.
        var unknown = Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(Msg.가디언_코스튬, C.Events.EventShop.EventShopCostumeID);
        Cases.AssertAll(
            ("packed", _post.GetMsgCount(0), 12_007),
            ("guardian",
                Ask.Msg.MsgToGuardianLevelResult(_post, 0) is var l ? (l.GuardianType, l.Level) : default, (GuardianType.Aimel, 120)),
            ("relic", Ask.Msg.MsgTypeAndMsgCountToRelicLevelResult(Msg.성물_레벨, 15_042).Level, 15),
            ("no such relic", Ask.Msg.MsgTypeAndMsgCountToRelicLevelResult(Msg.성물_레벨, 15_043).Level, 0),
            ("no such grade", Ask.Msg.MsgTypeAndMsgCountToGuardianGradeResult(Msg.가디언_등급, 507).Grade, Grade.None),
            ("mail of another kind", Ask.Msg.MsgTypeAndMsgCountToSealedStoneResult(Msg.스킬석, 501).Level, 0),
            ("costume by its kind of mail", (costume.UnitIndex, costume.CostumeIndex, costume.Season), (25, 2, 9)),
            ("costume by its id",
                (unknown.UnitIndex, unknown.CostumeIndex, unknown.SpecialCostumeType), (25, 2, SpecialCostumeType.GameCoin)),
            ("mail without a costume",
                Ask.Msg.MsgTypeAndMsgCountToGuardianCostumeResult(Msg.루비, 5).SpecialCostumeType, SpecialCostumeType.End));
    }

    [Fact]
    public void A_costume_can_be_bought_once()
    {
        var hero = new T.Ud.Master();
        var guardians = new T.Ud.Guardians();
        // The id is made from the same five values as the mail sent below. A costume waiting in
        // the mailbox blocks the purchase just like one that is already owned.
        var id = Ask.Msg.CostumeID(T.Unit.Type.가디언, 3, 5, 60, SpecialCostumeType.RaidGrade1);
        bool CanBuy() => Ask.Common.CanBuyCostume(_post, hero, guardians, Msg.가디언_코스튬, id);
        Assert.False(Ask.Common.CanBuyCostume(_post, hero, guardians, Msg.가디언_코스튬, 0));
        Assert.True(CanBuy());
        Assert.True(Ask.Msg.AddMsgGuardianCostume(
            _post, MsgPurpose.구입, MsgExprirationKind.Year1, T.Unit.Type.가디언, 3, 5, 60, SpecialCostumeType.RaidGrade1));
        Assert.False(CanBuy());
        Ask.Msg.Remove(_post, 0);
        Assert.True(CanBuy());
        Ask.Guardian.AddCostume(guardians, GuardianType.Lucifer, 5);
        Assert.False(CanBuy());
    }

    [Theory]
    [InlineData(1, 4, 4)]
    [InlineData(7, 4, 0)]
    [InlineData(7, 5, 5)]
    [InlineData(150, 2, 2)]
    [InlineData(5000, 1, 1)]
    public void Raid_rewards_are_sent_only_if_all_have_room(int rank, int free, int expected)
    {
        // Rank 7 earns five mails: with four free places nothing is sent, not four. The post
        // itself is empty, so the number passed as free decides.
        Ask.Msg.TakeRaidSession3Below(rank, free, Msg.순백의_아리엘, _post, T.DbContext.DqContext.Create());
        Assert.Equal(expected, Ask.Msg.Count(_post));
    }
}
