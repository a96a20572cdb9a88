/*
 * Checks the queries of UserData.Server and UserData.Guardian, which turn raw fields of the
 * records into counts and permissions. AssertQueries holds one list of queries that is evaluated
 * twice, before and after a UserData object exists.
 */
using T.Dq;
using T.Map;
using T.Server;
using Xunit;

namespace Checks;

using Server = UserData.Server;

public class UserDataQueryChecks : SaveTest
{
    /// <summary>
    /// Two rows don't depend on the parameters that vary: adverts of type None count as used up,
    /// and the reward of a past season counts as taken. The mailbox has room for 50 more mails at
    /// most.
    /// </summary>
    static void AssertQueries(int entries, long taps, int adverts, int gauge, bool rewardTaken, bool roomForMail) => Cases.AssertAll(
        ("entries", Server.RaidCount(RaidRewardType.Daily, RaidType.ServantRaid), (long)entries),
        ("taps", Server.RaidCount(RaidRewardType.Season, RaidType.SeasonRaid), taps),
        ("adverts", Server.GetAdsCount(AdsType.TinkerBell), adverts),
        ("no adverts", Server.GetAdsCount(AdsType.None), int.MaxValue),
        ("awakening gauge", Server.AwakenGage, gauge),
        ("reward of the season", Server.IsGetRaidReward(RaidRewardType.Season, RaidType.SeasonRaid), rewardTaken),
        ("reward of a past season", Server.IsGetRaidReward(RaidRewardType.Season, RaidType.ReprintDungeon), true),
        ("room for 50 mails", Server.CanAddUserMsg(50), roomForMail),
        ("room for 51 mails", Server.CanAddUserMsg(51), false));

    /// Without UserData, the queries return values that allow no entry, reward or purchase.
    [Fact]
    public void Account_queries_return_the_counters_of_the_record()
    {
        var account = UserData.ServerValue;
        // The fields pack several numbers: the 02 in 1_02_03 is the count for the servant raid,
        // the last five digits of 400_00321 are 321 taps, and 19 of 7_19 are adverts.
        account.RaidAccept = 10203;
        account.RaidTapCount = 400_00321;
        account.TinkerBellAdsCount = 7_19;
        account.AwakenGage = 50;
        AssertQueries(int.MaxValue, 0, int.MaxValue, 0, true, false);
        Headless.Make(new UserData());
        Headless.Run(2);
        AssertQueries(2, 321, 19, 50, false, true);
    }

    [Fact]
    public void Guardians_are_counted()
    {
        var guardians = UserData.GuardiansValue;
        // Opens the guardians 1, 14, 27 and 40. The gold rank removes one from those not awakened,
        // and only guardian 14 has a level and counts as hired.
        for (var g = 1; g <= 40; g += 13) guardians.SetIsOpen(g, true);
        guardians.SetRank(40, T.Guardian.Grade.Gold);
        guardians.SetLevel(14, 5);
        Assert.Equal((4, 3, 1), (UserData.Guardian.OpenCount, UserData.Guardian.NotAwakenCount, UserData.Guardian.HireCount));
    }
}
