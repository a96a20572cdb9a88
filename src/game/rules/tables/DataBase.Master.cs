/*
 * Answers questions about the hero's damage, skills and blessings. A level is a position in a
 * list, so level 0 has an entry too and the highest level is the count minus 1. Skills and
 * blessings are found by scanning for their kind, so the order of their rows does not matter.
 */
using T.Master;

partial class DataBase
{
    public static class Master
    {
        public static class Damage
        {
            static T.Db.Master.Damage Table => Tables.MasterValue.Damage;

            public static long Value(int level) => Table.Values[level];
            public static int MaxLevel() => Table.Values.Count - 1;
            public static bool IsMaxLevel(int currentLevel) => currentLevel >= MaxLevel();

            /// <summary>
            /// Adds the prices of the levels after the current one, up to MaxLevel. From level 3
            /// with addLevel 2 it adds Prices[4] and Prices[5]. At the highest level the loop does
            /// not run and the price is 0.
            /// </summary>
            public static int Price(int level, int addLevel, int discount)
            {
                long sum = 0;
                // The discount is rounded for each level. Two prices of 150 at 1 percent cost 149
                // + 149 = 298, while 300 at once would cost 297.
                for (var next = level + 1; next <= Math.Min(level + addLevel, MaxLevel()); next++)
                    sum += Discounted(Table.Prices[next], discount);
                // The sum is a long, so a large total is capped here instead of wrapping round.
                return (int)Math.Clamp(sum, 0, int.MaxValue);
            }
        }

        public static class Skill
        {
            public static T.Db.Master.Skill? GetSkill(SkillKind kind)
            {
                foreach (var skill in Tables.MasterValue.Skills.SkillList)
                    if (skill.sType == kind) return skill;
                return null;
            }

            public static T.Db.Master.Skill? Get(SkillKind kind) => GetSkill(kind);
            /// <summary>
            /// The kind must have a row, because a missing one makes this throw. Use Get to test
            /// for it.
            /// </summary>
            public static int MaxLevel(SkillKind kind) => GetSkill(kind)!.Values.Count - 1;
        }

        public static class Blessing
        {
            static T.Db.Master.Blessings Table => Tables.MasterValue.Blessings;

            public static T.Db.Master.Blessing? GetBlessing(BlessingKind kind)
            {
                foreach (var blessing in Table.BlessingList)
                    if (blessing.bType == kind) return blessing;
                return null;
            }

            public static T.Db.Master.Blessing? Get(BlessingKind kind) => GetBlessing(kind);
            public static int MaxLevel(BlessingKind kind) => GetBlessing(kind)!.Values.Count - 1;
            public static List<int> Prices() => Table.Prices;
        }
    }
}
