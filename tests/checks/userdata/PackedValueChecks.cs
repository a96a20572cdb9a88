/*
 * Checks the numbers in which records pack several values, and the accessors that read or change
 * one part. A test typically sets the raw field, changes one part through its setter and compares
 * the whole number, which shows that the neighbouring parts survive. These numbers are what a save
 * holds, so changing a digit position or a limit would make existing values read differently. The
 * tests share no state.
 */
using T.Achievement;
using T.Guardian;
using T.Ud;
using Xunit;

namespace Checks;

/// Numbers that contain several values.
public class PackedValueChecks
{
    /// <summary>
    /// Setting AllRuby spends the difference to the current sum. From 30 + 100, a total of 120
    /// takes 10 free rubies, and 50 takes all 30 free and 50 bought ones. A total above the sum,
    /// such as 131, or below zero changes nothing.
    /// </summary>
    [Theory]
    [InlineData(30, 100, 100, 0, 100), InlineData(30, 100, 120, 20, 100), InlineData(30, 100, 50, 0, 50)]
    [InlineData(30, 100, 130, 30, 100), InlineData(30, 100, 131, 30, 100), InlineData(0, 10, 0, 0, 0), InlineData(30, 100, -1, 30, 100)]
    // The sum is shown as int.MaxValue. A save contains it, too, and nothing may be lost when it is loaded.
    [InlineData(int.MaxValue, 100, int.MaxValue - 10, int.MaxValue - 10, 100), InlineData(int.MaxValue, 100, int.MaxValue, int.MaxValue, 100)]
    public void Free_rubies_are_spent_first(int free, int bought, int total, int freeLeft, int boughtLeft)
    {
        var storage = new Storage { Ruby = free, PayedRuby = bought };
        storage.AllRuby = total;
        Assert.Equal((freeLeft, boughtLeft), (storage.Ruby, storage.PayedRuby));
    }

    [Fact]
    public void Level_experience_and_grade_of_a_servant_share_a_number()
    {
        // Level 3, experience 1,234, grade 2.
        const int servant = 3_012_342;
        // Starts from a fresh record at each call, so the changes below don't add up.
        void Check(Action<Guardians> change, int expected)
        {
            var guardians = new Guardians { HaveCostume5_2 = servant };
            change(guardians);
            Assert.Equal(expected, guardians.HaveCostume5_2);
        }
        // The last digit is the grade, the five before it are the experience and the rest is the
        // level: 3 * 1,000,000 + 1,234 * 10 + 2.
        var known = new Guardians { HaveCostume5_2 = servant };
        Assert.Equal((Grade.Silver, 1234), (known.GetServantGrade(5), known.GetServantExp(5)));
        Assert.Equal((3, true), (known.GetServantLevel(5), known.GetServantOpen(5)));
        // A level that is too high is capped at 150, whereas experience that is too high is
        // ignored below.
        Check(g => g.SetServantLevel(5, 200), 150_012_342);
        // 99,999 is the most that fits into the five digits.
        Check(g => g.SetServantExp(5, 99_999), 3_999_992);
        Check(g => g.SetServantGrade(5, Grade.Platinum), 3_012_344);
        // Values out of range change nothing.
        Check(g => g.SetServantExp(5, 100_000), servant);
        Check(g => g.SetServantExp(5, -1), servant);
        Check(g => g.SetServantLevel(5, -1), servant);
        Check(g => g.SetServantGrade(5, (Grade)10), servant);
        Check(g => g.SetServantGrade(5, (Grade)(-1)), servant);
        Assert.Equal((Grade.None, false), (new Guardians().GetServantGrade(41), new Guardians().GetServantOpen(1)));
    }

    [Fact]
    public void Some_values_of_guardians_are_stored_under_other_names()
    {
        var guardians = new Guardians();
        guardians.SetSealedStoneId((GuardianType)5, 50_100_001);
        guardians.SetScale((GuardianType)5, Scale.Myth);
        guardians.SetHaveCostume((GuardianType)5, 101);
        // The sealed stone lands in SubStoryRead5 and the scale in BossKillCount5, where
        // Scale.Myth is 2. Code that uses these fields by their names would touch those values.
        Assert.Equal((50_100_001, 2, 101), (guardians.SubStoryRead5, guardians.BossKillCount5, guardians.HaveCostume5_1));
        Assert.False(guardians.IsRebirthed((GuardianType)5));
        // Experience alone makes a guardian count as rebirthed, with no rebirth level set.
        guardians.RebirthExp5 = 1;
        Assert.True(guardians.IsRebirthed((GuardianType)5));
    }

    [Fact]
    public void Costume_levels_have_two_digits_each()
    {
        var costumes = new CostumeState();
        var guardian = (GuardianType)5;
        // Levels run from 0 to 10 and costumes from 2 to 28. The last five pairs are out of range
        // and must be ignored, so costume 3 keeps level 7.
        foreach (var (costume, level) in new[] { (3, 7), (2, 10), (11, 4), (28, 9), (3, 11), (3, -1), (29, 5), (1, 5), (0, 5) })
            costumes.SetCostumeInfo(guardian, costume, level);
        // Each field holds nine costumes, the lowest in the last two digits. Costumes 3 and 2 give
        // 07 and 10, so 710. Costume 11 starts the second field, and costume 28 is the ninth of
        // the third: 9 * 10^16.
        Assert.Equal((710, 4, 90_000_000_000_000_000), (costumes.CostumeInfo5_1, costumes.CostumeInfo5_2, costumes.CostumeInfo5_3));
        Assert.Equal(
            [0, 0, 10, 7, 0, 4, 9, 0], new[] { 0, 1, 2, 3, 4, 11, 28, 29 }.Select(costume => costumes.GetCostumeInfo(guardian, costume)));
        // A lower level replaces the old digits instead of being added to them, and 0 clears them.
        costumes.SetCostumeInfo(guardian, 28, 1);
        costumes.SetCostumeInfo(guardian, 2, 0);
        Assert.Equal((700, 10_000_000_000_000_000), (costumes.CostumeInfo5_1, costumes.CostumeInfo5_3));
    }

    [Fact]
    public void The_number_of_daily_missions_shares_a_field_with_the_day()
    {
        // The day is stored above the last four digits: day 123 and 3 missions make 1,230,003.
        var missions = new Achievements { MissionCount6 = 123 * 10_000 + 3, MissionCount7 = 5 };
        Assert.Equal((3, 1), (missions.GetMissionCount(MissionType.일일_미션_완료), missions.GetMissionCount(MissionType.일일_로그인)));
        missions.SetMissionCount(MissionType.일일_미션_완료, 4);
        // The login mission has a count of 1 whatever MissionCount7 holds, and setting it leaves
        // the field at 5.
        missions.SetMissionCount(MissionType.일일_로그인, 9);
        Assert.Equal((1_230_004, 5), (missions.MissionCount6, missions.MissionCount7));
        // A count of 10,000 would spill into the day, so it is cut to 9,999. The day stays 123,
        // and setting day 7 then gives 7 * 10,000 + 9,999.
        missions.SetMissionCount(MissionType.일일_미션_완료, 10_000);
        Assert.Equal(123, Dq.Ask.Achievement.GetLastMissionUpdateDay(missions));
        Dq.Ask.Achievement.SetLastMissionUpdateDay(missions, 7);
        Assert.Equal(79_999, missions.MissionCount6);
    }

    [Fact]
    public void Step_and_reward_of_a_challenge_share_a_field()
    {
        // 10,000 marks the reward and the remainder is the step, so 10,003 is step 3 with the
        // reward.
        var missions = new Achievements { ChallengeMissionStep5 = 10_003 };
        var challenge = (ChallengeMissionType)5;
        Assert.Equal((3, true), (missions.GetChallengeMissionStep(challenge), missions.GetChallengeMissionReward(challenge)));
        missions.SetChallengeMissionStep(challenge, 4);
        Assert.Equal(10_004, missions.ChallengeMissionStep5);
        missions.SetChallengeMissionReward(challenge, false);
        Assert.Equal(4, missions.ChallengeMissionStep5);
        missions.SetChallengeMissionReward(challenge, true);
        Assert.Equal(10_004, missions.ChallengeMissionStep5);
        // Exactly 1 in the ten-thousands means a reward; 2 reads as none.
        missions.ChallengeMissionStep5 = 20_000;
        Assert.Equal((0, false), (missions.GetChallengeMissionStep(challenge), missions.GetChallengeMissionReward(challenge)));
    }

    [Fact]
    public void One_time_events_are_stored_as_bits()
    {
        var server = new T.Ud.Server();
        // Event n uses bit n - 1, so event 3 is stored as 4. None and coupon 91 have no bit and
        // must leave their fields at 0.
        server.SetOneTimeEvent((T.Server.OneTimeEvent)3, true);
        server.SetOneTimeEvent(T.Server.OneTimeEvent.None, true);
        server.SetOneTimeCoupon((T.Server.OneTimeCoupon)91, true);
        Assert.Equal(
            (4, 0, true, false),
            (server.OneTimeEvents, server.OneTimeCoupon, server.IsParticipateOneEvent((T.Server.OneTimeEvent)3),
                server.IsParticipateOneEvent((T.Server.OneTimeEvent)2)));
        server.SetOneTimeEvent((T.Server.OneTimeEvent)3, false);
        Assert.Equal(0, server.OneTimeEvents);
    }
}
