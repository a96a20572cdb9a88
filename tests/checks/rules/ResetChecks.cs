/*
 * Checks what a login, a new day or week, the end of a season and a rebirth reset, and what they
 * leave alone. A test builds its records in memory, sets the clock with At, calls Updater methods
 * that change the records, and compares the fields afterwards. Clock and time zone are static and
 * outlive a test, so the constructor sets both and Dispose, which xUnit calls after each test,
 * puts the system's own back.
 */
using Dq;
using T.Guardian;
using T.Master;
using T.Server;
using Xunit;
using Ask = Dq.Ask;

namespace Checks;

public sealed class ResetChecks : IDisposable
{
    /// A Sunday.
    static readonly DateTime s_noon = Headless.Start;

    public ResetChecks()
    {
        Headless.Begin();
        TestTables.Install();
        // A fixed zone makes days and weeks begin at the same moment on any machine.
        KZ.Time.Zone = TimeZoneInfo.Utc;
        At(s_noon);
    }

    public void Dispose()
    {
        KZ.Time.Zone = TimeZoneInfo.Local;
        UtcClock.Source = static () => DateTime.UtcNow;
    }

    /// <summary>
    /// The clock stands still at the given time until the next call, so a test can expect an exact
    /// time in LoginTime or DayTime.
    /// </summary>
    static void At(DateTime now) => UtcClock.Source = () => now;

    /// Returns the kinds and counts of the mail that a login sends.
    static string[] Login(T.Ud.Server server, out bool isNewDay, out bool isContinuous)
    {
        // A fresh mailbox keeps the mails of different logins apart. It fills from place 0 without
        // gaps, so the count is enough to visit the mails in the order they were sent.
        var post = new T.Ud.Post();
        Updater.ResetAboutLogin(server, post, out isNewDay, out isContinuous);
        var places = Enumerable.Range(0, Ask.Msg.Count(post));
        return [.. places.Select(place => $"{Api.Id.IdToSubTypeIndex(post.GetMsgId(place))}x{post.GetMsgCount(place)}")];
    }

    [Fact]
    public void Each_day_has_a_reward_and_newcomers_get_another_one()
    {
        // The last login is a day back, so the first pass of the loop already counts as a new day.
        // Position 0 is the start of the newcomers' board.
        var server = new T.Ud.Server { NewbiAttendPosition = 0, LoginTime = s_noon.AddDays(-1) };
        var newcomer = new List<string>();
        var regular = new List<string>();
        for (var day = 0; day < 22; day++)
        {
            At(s_noon.AddDays(day));
            var mails = Login(server, out _, out _);
            // Only this edition sends the last three.
            Assert.Equal(["16x2000", "37x2000", "67x2000"], mails[^3..]);
            // The mails come in a fixed order: the newcomers' reward if there is one, the regular
            // reward, then the three checked above. The regular one is therefore fourth from the
            // end, whether a day brings four mails or five.
            regular.Add(mails[^4]);
            if (mails.Length == 5) newcomer.Add(mails[0]);
        }
        // The newcomers' board has 20 rewards, so the last two of the 22 logins bring four mails
        // and the position ends at 100. The regular board has 20 as well but starts over: its
        // first two rewards are sent again and the position ends at 2.
        Cases.AssertAll(
            ("newcomers' board", string.Join(' ', newcomer),
                "16x100 8x50 16x100 8x50 14x3 16x200 8x50 16x200 8x50 11x1 16x300 8x50 16x300 8x50 14x5 16x400 8x50 16x400 8x50 12x1"),
            ("regular board", string.Join(' ', regular),
                "16x50 16x50 16x50 16x50 14x1 16x50 16x50 16x50 16x50 14x1 "
                    + "16x50 16x50 16x50 16x50 14x1 16x50 16x50 16x50 16x50 11x1 16x50 16x50"),
            ("newcomers' board after its end", server.NewbiAttendPosition, 100),
            ("regular board after its end", server.AttendPosition, 2));
    }

    [Fact]
    public void Only_the_first_login_of_a_day_counts()
    {
        var server = new T.Ud.Server { LoginTime = s_noon.AddHours(-2), AttendPosition = 3 };
        Ask.User.SetMiniGameCount(server, MiniGame.Catch, 4);
        // The login runs within the first case, so the later cases see the out values and fields
        // it has set. A second login on the same day moves LoginTime forward, but it sends nothing
        // and keeps the game counts.
        Cases.AssertAll(
            ("mails", Login(server, out var isNewDay, out var isContinuous).Length, 0),
            ("a new day", (isNewDay, isContinuous), (false, false)),
            ("login time", server.LoginTime, s_noon),
            ("games", Ask.User.GetMiniGameCount(server, MiniGame.Catch), 4));
        // After a gap the day is new but not continuous. Attendance goes from 3 to 4: one step per
        // day with a login, not per day passed.
        At(s_noon.AddDays(5));
        Login(server, out isNewDay, out isContinuous);
        Cases.AssertAll(
            ("five days later", (isNewDay, isContinuous), (true, false)),
            ("attendance", server.AttendPosition, 4),
            ("games", Ask.User.GetMiniGameCount(server, MiniGame.Catch), 0));
    }

    [Fact]
    public void Days_weeks_and_seasons_are_reset_separately()
    {
        // DayTime lies on a Saturday and the clock on the Sunday after it, which is a new day in
        // the same week and season. The daily reset therefore clears entries and daily rewards but
        // keeps the week's conversions and the season's taps.
        var server = new T.Ud.Server
        {
            DayTime = s_noon.AddDays(-1), OneTimeCoupon = 1,
            RaidAccept = 3, RaidDailyReset = true, RaidTapCount = 50, RaidBestClearTime = 12,
        };
        Ask.User.SetRaidStoreBuyCount(server, Msg.고급_장비_상자, 5);
        Ask.User.SetConvertFruitCount(server, 2, 1);
        Ask.User.SetServantRaidReward(server, T.Map.RaidRewardType.Daily, true);
        Updater.ResetAboutDailyAndWeek(server);
        // ResetAboutSeason returns whether it ended a season. It takes server by reference and may
        // put another record there, so the cases after it must read through this variable.
        Cases.AssertAll(
            ("entries", server.RaidAccept, 0),
            ("reward", (server.RaidDailyReset, Ask.User.GetServantRaidReward(server, T.Map.RaidRewardType.Daily)), (false, false)),
            ("time of the daily reset", server.DayTime, s_noon),
            ("conversions of the week", Ask.User.GetConvertFruitCount(server), 2),
            ("season has ended", Updater.ResetAboutSeason(ref server), false),
            ("taps of the season", server.RaidTapCount, 50L));
        At(s_noon.AddDays(22));
        Cases.AssertAll(
            ("season has ended after 22 days", Updater.ResetAboutSeason(ref server), true),
            ("results of the season", (server.RaidTapCount, server.RaidBestClearTime, server.OneTimeCoupon), (0L, 10_000f, 0)),
            ("purchases in the season's shop", Ask.User.GetRaidStoreBuyCount(server, Msg.고급_장비_상자), 0),
            ("time of the daily reset is kept", server.DayTime, s_noon));
        // The season's reset has left DayTime at s_noon, so this call still sees that a new week
        // has begun and clears the conversions. Asked once more, the season is not ended a second
        // time.
        Updater.ResetAboutDailyAndWeek(server);
        Cases.AssertAll(
            ("conversions of the last week", Ask.User.GetConvertFruitCount(server), 0),
            ("season has ended again", Updater.ResetAboutSeason(ref server), false));
    }

    /// In the test tables, each rebirth level needs 50 points. Guardians without transcendence end at level 1,000.
    [Theory]
    [InlineData(3, 20, 100, 5, 20)]
    [InlineData(3, 20, 29, 3, 49)]
    [InlineData(3, 20, 0, 3, 20)]
    [InlineData(999, 10, 500, 1000, 0)]
    [InlineData(1000, 10, 0, 1000, 0)]
    public void Only_the_crew_gains_experience_from_a_rebirth(int level, int exp, int points, int newLevel, int newExp)
    {
        // Points are added to the experience and the rest is carried over: 20 + 100 = 120 gives
        // two levels and leaves 20, while 20 + 29 = 49 stays below one. At the last level the rest
        // is dropped: 999 with 10 + 500 gains one level and ends with 0.
        var guardians = new T.Ud.Guardians();
        var hero = new T.Ud.Master();
        hero.SetGuardianCrew(1, GuardianType.Aru);
        guardians.SetRebirthLevel(GuardianType.Aru, level);
        guardians.SetRebirthExp(GuardianType.Aru, exp);
        // Aru is in the crew, Stella has joined but stays outside it, and Edan has not joined.
        // They start with equal levels, so differences in the result come from that state.
        foreach (var g in (ReadOnlySpan<GuardianType>)[GuardianType.Aru, GuardianType.Stella, GuardianType.Edan])
        {
            guardians.SetIsOpen((int)g, g != GuardianType.Edan);
            guardians.SetLevel(g, 70);
            guardians.SetSkillLevel(g, 0, 9);
            guardians.SetSkillLevel(g, 6, 9);
        }
        // For guardians who have joined, the level and the first skill return to 1 and the later
        // skill to 0, in the crew or not. For one who has not joined, the three values become 0.
        Updater.Guardian.Rebirth(points, guardians, hero);
        (int, int, int) Now(GuardianType g) => (guardians.GetLevel(g), guardians.GetSkillLevel(g, 0), guardians.GetSkillLevel(g, 6));
        Cases.AssertAll(
            ("rebirth level and experience",
                (guardians.GetRebirthLevel(GuardianType.Aru), guardians.GetRebirthExp(GuardianType.Aru)), (newLevel, newExp)),
            ("guardian in the crew", Now(GuardianType.Aru), (1, 1, 0)),
            ("guardian outside the crew", Now(GuardianType.Stella), (1, 1, 0)),
            ("guardian who has not joined", Now(GuardianType.Edan), (0, 0, 0)));
    }

    [Fact]
    public void A_rebirth_resets_hero_gold_and_map()
    {
        var hero = new T.Ud.Master { Level = 300 };
        // Venus is 5 below the largest int, so adding 10 must stop at that limit instead of
        // overflowing into a negative number.
        var storage = new T.Ud.Storage { Gold = 5000, GoldStorageLevel = 9, Venus = int.MaxValue - 5 };
        var map = new T.Ud.Map { IsAwakenGuardianBossStage = true };
        // The skills start with a level and a time, so the reset has something to clear.
        // StrikeAttack returns to level 1, TapDamageUp to 0 with its time set back to BeginTime.
        for (var kind = SkillKind.StrikeAttack; kind < SkillKind.End; kind++)
        {
            hero.SetSkillLevel(kind, 7);
            hero.SetSkillTime(kind, s_noon);
        }
        Updater.Master.Rebirth(hero);
        Updater.Storage.Rebirth(10, storage);
        // Stage, area and boss are taken from the request, while the awakened flag, which was set,
        // is cleared.
        Updater.Map.Rebirth(new() { NextStage = 41, NextArea = 1, NextBossGuardian = GuardianType.Olivier }, map);
        Cases.AssertAll(
            ("hero", hero.Level, 1),
            ("first skill", hero.GetSkillLevel(SkillKind.StrikeAttack), 1),
            ("another skill", (hero.GetSkillLevel(SkillKind.TapDamageUp), hero.GetSkillTime(SkillKind.TapDamageUp)), (0, C.Time.BeginTime)),
            ("storage", (storage.Gold, storage.GoldStorageLevel, storage.Venus), (0L, 1, int.MaxValue)),
            ("map", (map.CurrentStage, map.CurrentArea, map.GuardianBoss, map.IsAwakenGuardianBossStage, map.MimicAppearprobabilityIndex),
                (41, 1, GuardianType.Olivier, false, 0)));
    }
}
