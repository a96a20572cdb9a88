/*
 * Each periodic reset compares a time stored in the server record with the current time and
 * changes the record in place. DayTime serves the day, the week and the season, so the season must
 * be checked before the daily reset moves it; LoginTime serves the attendance alone. The nested
 * classes each apply a rebirth to one record, and the guardians' part also reads the hero's crew
 * to decide who gains experience.
 */
using T.Guardian;
using T.Server;

namespace Dq;

// Resets of the records at the end of a day, a week or a season, and at a rebirth.
public static partial class Updater
{
    /// <summary>
    /// KZ.Time ignores this for the change of day, and the week check uses only its sign: a
    /// negative offset moves the weekday by one.
    /// </summary>
    static readonly int s_utcOffset = (int)C.Rank.GameNormUtcOffset;

    /// <summary>
    /// Position of a newcomer who has had all the rewards. It must stay above Ask.Attendance.Days,
    /// or the rewards would go on.
    /// </summary>
    const int Finished = 100;

    public static T.Ud.Server ResetAboutDailyAndWeek(T.Ud.Server serverUd)
    {
        var now = UtcClock.Now;
        // Must come before the daily block, which overwrites DayTime. A new week always means a
        // new day as well, so DayTime then moves and the weekly counters are not reset twice.
        if (KZ.Time.IsWeekPassed((int)DayOfWeek.Friday, s_utcOffset, serverUd.DayTime, now))
        {
            Ask.User.SetBuySummonPotionCount(serverUd, 0);
            Ask.User.SetConvertFruitCount(serverUd, 0, 1);
            Ask.User.SetExtractionCount(serverUd, 0, 1);
            Ask.User.SetConvertStarPieceCount(serverUd, 0, 1);
        }
        if (KZ.Time.IsDayPassed(s_utcOffset, serverUd.DayTime, now))
        {
            serverUd.RaidAccept = 0;
            serverUd.RaidDailyReset = serverUd.DailyMissionReset = false;
            serverUd.DayTime = now;
            Ask.User.SetServantRaidReward(serverUd, T.Map.RaidRewardType.Daily, false);
        }
        return serverUd;
    }

    /// On the first login of a day, resets the daily counters and sends the attendance rewards by mail.
    public static T.Ud.Server ResetAboutLogin(T.Ud.Server serverUd, T.Ud.Post postUd, out bool isOneDayPassed,
        out bool isContinuousAttendance)
    {
        var now = UtcClock.Now;
        isOneDayPassed = KZ.Time.IsDayPassed(s_utcOffset, serverUd.LoginTime, now);
        // Must be worked out before LoginTime is overwritten below. Logins on Monday at 10:00 and
        // Wednesday at 08:00 UTC still count as continuous, because shifted by nine hours they
        // fall on Monday and Tuesday.
        isContinuousAttendance = isOneDayPassed && Utl.Common.IsContinuityAttendance(serverUd.LoginTime, now);
        if (isOneDayPassed)
        {
            Ask.User.SetFreeAdsCount(serverUd, 0);
            Ask.User.SetTinkerBellAdsCount(serverUd, 0);
            foreach (var game in MiniGameInfo.All) Ask.User.SetMiniGameCount(serverUd, game.Kind, 0);

            // After the last day the position jumps to Finished and stays there, so the range
            // check below sends nothing more.
            serverUd.NewbiAttendPosition = serverUd.NewbiAttendPosition < Ask.Attendance.Days ? serverUd.NewbiAttendPosition + 1 : Finished;
            if (serverUd.NewbiAttendPosition is >= 1 and <= Ask.Attendance.Days and var day)
                Reward(Ask.Attendance.Reward(isNewcomer: true, day));
            // Unlike the newcomer's position, this one starts again at 1 after the last day, so
            // each first login of a day brings a reward.
            serverUd.AttendPosition = serverUd.AttendPosition < Ask.Attendance.Days ? serverUd.AttendPosition + 1 : 1;
            Reward(Ask.Attendance.Reward(isNewcomer: false, serverUd.AttendPosition));

            if (KZ.App.Act.Publisher == KZ.App.K.Publisher.QuorvulGames)
                foreach (var gems in (ReadOnlySpan<Msg>)[Msg.루비, Msg.에메랄드, Msg.사파이어])
                    Ask.Msg.Add(postUd, gems, MsgPurpose.이벤트_보상, MsgExprirationKind.Day3, 2000);
        }
        // Moves on every call, even within the same day, whereas DayTime changes only when a day
        // has passed.
        serverUd.LoginTime = now;
        return serverUd;

        void Reward((Msg Item, int Count) reward) =>
            Ask.Msg.Add(postUd, reward.Item, MsgPurpose.일간_출석_보상, MsgExprirationKind.Day3, reward.Count);
    }

    /// Must be called before ResetAboutDailyAndWeek, which changes the DayTime that this method compares.
    public static bool ResetAboutSeason(ref T.Ud.Server serverUd)
    {
        if (!KZ.Time.IsSeasonPassed(serverUd.DayTime, UtcClock.Now)) return false;
        serverUd.RaidHighestDamage = serverUd.ServantRaidHighestDamage = serverUd.RaidTapCount = 0;
        serverUd.RaidBestClearTime = serverUd.ServantRaidBestClearTime = C.Raid.DefaultClearTime;
        serverUd.RaidAccept = serverUd.RankingShopInfo = serverUd.OneTimeCoupon = 0;
        serverUd.RaidSeasonReward = false;
        return true;
    }

    // What a rebirth changes in each record.

    public static class Master
    {
        public static void Rebirth(T.Ud.Master ud)
        {
            ud.Level = 1;
            for (var kind = T.Master.SkillKind.None + 1; kind < T.Master.SkillKind.End; kind++)
            {
                // StrikeAttack starts at level 1, so the hero keeps one skill after a rebirth.
                ud.SetSkillLevel(kind, kind == T.Master.SkillKind.StrikeAttack ? 1 : 0);
                ud.SetSkillTime(kind, C.Time.BeginTime);
            }
        }
    }

    public static class Storage
    {
        public static void Rebirth(int addVenusPoint, T.Ud.Storage ud)
        {
            ud.Gold = 0;
            ud.GoldStorageLevel = 1;
            // The sum is made as a long and then capped, because an int would overflow to a
            // negative balance: 2,147,483,000 + 1,000 becomes 2,147,483,647.
            ud.Venus = (int)Math.Min(int.MaxValue, (long)ud.Venus + addVenusPoint);
        }
    }

    public static class Map
    {
        public static void Rebirth(T.Dq.StageChangeCash cash, T.Ud.Map ud)
        {
            (ud.CurrentStage, ud.CurrentArea, ud.GuardianBoss) = (cash.NextStage, cash.NextArea, cash.NextBossGuardian);
            ud.IsAwakenGuardianBossStage = false;
            // Next excludes its upper bound, so the result is a valid index of the list.
            ud.MimicAppearprobabilityIndex = RandomNumbers.Source.Next(DataBase.Instance!.MapValue.MimicAppearprobabilityList.Length);
        }
    }

    public static class Guardian
    {
        /// Resets the levels and skills of all guardians. Only those in the hero's crew gain experience.
        public static void Rebirth(int addVenusPoint, T.Ud.Guardians guardiansUd, T.Ud.Master masterUd)
        {
            for (var g = GuardianType.선택안함 + 1; g < GuardianType.End; g++)
            {
                for (var slot = 0; slot < C.Guardian.EndHaveSkill; slot++) guardiansUd.SetSkillLevel(g, slot, 0);
                var isCrew = Ask.Master.IsGuardianCrew(masterUd, g);
                if (isCrew) AddRebirthExp(addVenusPoint, guardiansUd, g);
                // Crew members and opened guardians restart at level 1, the others at 0. The next
                // line relies on this to give the first skill only to guardians that have a level.
                guardiansUd.SetLevel(g, isCrew || guardiansUd.GetIsOpen(g) ? 1 : 0);
                if (guardiansUd.GetLevel(g) > 0) guardiansUd.SetSkillLevel(g, 0, 1);
            }
        }

        static void AddRebirthExp(int points, T.Ud.Guardians ud, GuardianType g)
        {
            var requiredExp = DataBase.Instance!.GuardiansValue.MaxRebirthExp;
            var cap = Ask.Guardian.MaxRebirthLevel(ud.GetTranscendenceGrade(g));
            // Spends experience level by level, where requiredExp[level] is the cost of leaving
            // that level. With level 2, 30 experience, 100 points and costs of 80 and 90, the
            // total of 130 pays for level 3 and leaves 50. The table needs an entry for each level
            // below the cap.
            int level = Math.Min(ud.GetRebirthLevel(g), cap), exp = ud.GetRebirthExp(g) + points;
            while (level < cap && points > 0 && exp >= requiredExp[level]) exp -= requiredExp[level++];
            ud.SetRebirthLevel(g, level);
            // At the cap the remaining experience is dropped, so none is saved up for a later,
            // higher cap.
            ud.SetRebirthExp(g, level < cap ? exp : 0);
        }
    }
}
