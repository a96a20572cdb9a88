/*
 * Sums up the levels, grades and damage of a player's servants and decides which upgrades are open
 * to them. The totals loop over the servant numbers from First to Last and read the record without
 * changing it. Counts go by grade, while the sums of levels and damage skip servants that are not
 * open.
 */
using T.Db.Guardian;
using T.Guardian;

namespace Dq;

public static partial class Ask
{
    public static partial class Servant
    {
        const int First = 1, Last = C.Adventure.MaxServant;

        public static bool IsValidServantIndex(int index) => index is >= First and <= Last;
        public static int HaveCount(T.Ud.Guardians ud) => HaveOverGradeCount(ud, Grade.Normal);

        /// <summary>
        /// Only Platinum lifts the cap, so a servant must pass through CanTranscendenceServant's
        /// step from Gold to get beyond the base limit.
        /// </summary>
        public static int MaxLevel(Grade grade) =>
            grade == Grade.Platinum ? C.Adventure.MaxServantLevel : C.Adventure.BaseMaxServantLevel;

        public static int AllLevel(T.Ud.Guardians ud)
        {
            var sum = 0;
            for (var s = First; s <= Last; s++) sum += ud.GetServantOpen(s) ? ud.GetServantLevel(s) : 0;
            return sum;
        }

        public static int HaveOverGradeCount(T.Ud.Guardians ud, Grade grade)
        {
            var count = 0;
            for (var s = First; s <= Last; s++) count += ud.GetServantGrade(s) >= grade ? 1 : 0;
            return count;
        }

        /// <summary>
        /// Subtracts the higher grades: 7 servants of at least Gold, 2 of them above it, leave 5.
        /// </summary>
        public static int HaveEqualGradeCount(T.Ud.Guardians ud, Grade grade) =>
            HaveOverGradeCount(ud, grade) - HaveOverGradeCount(ud, grade + 1);

        public static long Damage(Guardians table, T.Ud.Master hero, int level, Grade grade)
        {
            if (level >= table.ServantATK.Length) return 0;
            // The blessing is added before the grade's share, so the grade raises it too: 900 +
            // 100 at Gold give 1000 + 400.
            var damage = table.ServantATK[level] + (long)Blessing.GetValue(hero, T.Master.BlessingKind.ServantATKUp);
            return damage + grade switch
            {
                Grade.Silver => (long)(damage * .2f),
                Grade.Gold => (long)(damage * .4f),
                Grade.Platinum => (long)(damage * .6f),
                _ => 0,
            };
        }

        public static long AllDamage(T.Ud.Guardians ud, T.Ud.Master hero, Guardians table)
        {
            long sum = 0;
            for (var s = First; s <= Last; s++)
                if (ud.GetServantOpen(s)) sum += Damage(table, hero, ud.GetServantLevel(s), ud.GetServantGrade(s));
            return sum;
        }

        public static bool CanAwakenServant(T.Ud.Guardians ud, int servantIndex) => ud.GetServantGrade(servantIndex) < Grade.Gold;
        public static bool CanTranscendenceServant(T.Ud.Guardians ud, int servantIndex) => ud.GetServantGrade(servantIndex) == Grade.Gold;

        /// <summary>
        /// Needs every servant and at least one below Gold; otherwise there would be nothing left
        /// to awaken.
        /// </summary>
        public static bool CanUpgradeAnyServant(T.Ud.Server server, T.Ud.Guardians ud) =>
            server.AwakenGage >= C.Game.ServantUpgradeAwakenGage && HaveCount(ud) == Last && HaveOverGradeCount(ud, Grade.Gold) < Last;
    }
}
