using T.Dq;
using T.Server;
using Xunit;

namespace Checks;

/// Data that client and server exchange besides the records.
public class SharedDataChecks
{
    [Fact]
    public void Offers_are_equal_by_value()
    {
        GameStoreInfo costume = new() { MsgType = Msg.가디언_코스튬, Count = 5, Price = 10 }, expensive = costume with { Price = 20 };
        Assert.Equal(costume, costume with { });
        Assert.NotEqual(costume, expensive);
        Assert.Equal(costume.GetHashCode(), expensive.GetHashCode());
        Assert.False(costume == null);
    }

    [Fact]
    public void Five_players_can_use_a_coupon_once_each()
    {
        var coupon = new Coupon();
        Assert.All(["a", "b", "c", "d"], user => Assert.Equal(AddUseCouponResult.Success, coupon.AddUseUserId(user)));
        Assert.Equal((AddUseCouponResult.AlreadyUseCoupon, 4), (coupon.AddUseUserId("c"), coupon.UseUserCount()));
        Assert.Equal((AddUseCouponResult.Success, "e"), (coupon.AddUseUserId("e"), coupon.UseUserId5));
        Assert.Equal(AddUseCouponResult.Fail_FullUser, coupon.AddUseUserId("f"));
        Assert.Equal((AddUseCouponResult)(-99), coupon.AddUseUserId("a"));
    }

    [Theory]
    [InlineData(5, false, true)]
    [InlineData(6, true, true)]
    [InlineData(7, false, true)]
    [InlineData(8, true, true)]
    [InlineData(17, true, true)]
    [InlineData(18, false, true)]
    [InlineData(24, false, true)]
    [InlineData(25, true, true)]
    [InlineData(26, false, true)]
    [InlineData(27, false, false)]
    [InlineData(28, false, false)]
    [InlineData(29, true, false)]
    [InlineData(31, true, false)]
    [InlineData(32, false, true)]
    [InlineData(49, false, true)]
    [InlineData(50, false, false)]
    [InlineData(54, false, false)]
    [InlineData(55, true, true)]
    [InlineData(96, true, true)]
    public void Each_kind_of_mail_defines_if_it_needs_a_backup_and_can_be_added_directly(int kind, bool backUp, bool direct)
    {
        var property = MsgManager.MsgBackUpStrategies[kind];
        Assert.Equal(
            (backUp, direct),
            (property.MsgBackUpPolicy == MsgBackUpPolicy.DoBackUp, property.MsgDirectAddPolicy == MsgDirectAddPolicy.Can));
    }

    [Fact]
    public void Stones_from_mail_have_the_right_ids()
    {
        Assert.Equal(50_300_007, new MsgToSealedStoneResult { SkillType = (T.Guardian.GuardianSkillType)3, Level = 7 }.GetSealedStoneId());
        Assert.Equal(60_900_003, new MsgToSkillStoneResult { SkillType = (T.SkillStorage.SkillType)9, Level = 3 }.GetSkillStoneId());
    }

    [Fact]
    public void Play_time_does_not_overflow()
    {
        var record = new UserRecord { PlayTime = int.MaxValue - 5 };
        record.AccPlayTime(3);
        Assert.Equal(int.MaxValue - 2, record.PlayTime);
        record.AccPlayTime(20);
        Assert.Equal(int.MaxValue, record.PlayTime);
        Assert.StartsWith("""{"UserId":null,"AcquireRuby_FreeAds":0,""", Dq.Json.ToDiskJson(record));
    }
}
