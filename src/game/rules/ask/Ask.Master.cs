/*
 * Reads and changes the hero's packed story, costume and reward data, and computes skill values
 * and hit damage. MainStoryRead holds two counters, HaveCostume1 one digit per costume, and
 * HaveCostume2 one bit per story reward, despite its name. The skill methods take the level from
 * the hero and the numbers from the tables.
 */
using T.Guardian;
using T.Master;
using T.Relic;

namespace Dq;

public static partial class Ask
{
    public static partial class Master
    {
        /// <summary>
        /// Each story counter has three decimal digits, so a higher number would spill into its
        /// neighbour.
        /// </summary>
        const int MaxStories = 999;

        /// <summary>
        /// Random instances do not support concurrent use, so calls of FinalDamage must not
        /// overlap.
        /// </summary>
        static readonly Random s_random = new();

        /// <summary>
        /// 12,005 means 5 main stories and 12 of the other type.
        /// </summary>
        public static int GetReadStory(T.Ud.Master ud, T.Story.Type type) =>
            type == T.Story.Type.Main ? ud.MainStoryRead % 1000 : ud.MainStoryRead / 1000;
        /// <summary>
        /// The stored number is a count: with 5 read, index 4 is read and index 5 is not.
        /// </summary>
        public static bool GetIsReadStory(T.Ud.Master ud, T.Story.Type type, int index) => index < GetReadStory(ud, type);

        public static void SetReadStory(T.Ud.Master ud, T.Story.Type type, int index)
        {
            if (index > MaxStories) return;
            // Replaces one counter and keeps the other. Setting the main one to 7 turns 12,005
            // into 12,007.
            ud.MainStoryRead = type == T.Story.Type.Main ? ud.MainStoryRead / 1000 * 1000 + index : ud.MainStoryRead % 1000 + index * 1000;
        }

        public static bool IsRewardStory(T.Ud.Master ud, int index) => Digits.Bit(ud.HaveCostume2, index);
        public static void SetRewardStory(T.Ud.Master ud, int index, bool state) =>
            ud.HaveCostume2 = Digits.WithBit(ud.HaveCostume2, index, state);

        public static bool HasCostume(T.Ud.Master ud, int costumeIndex) => Digits.Get(ud.HaveCostume1, costumeIndex % 10 + 1) != 0;
        public static void AddCostume(T.Ud.Master ud, int costumeIndex) =>
            ud.HaveCostume1 = Digits.With(ud.HaveCostume1, costumeIndex % 10 + 1, 1, 1);

        public static bool IsGuardianCrew(T.Ud.Master ud, GuardianType type)
        {
            // An empty crew place holds 0 too and would otherwise match.
            if (type == 0) return false;
            for (var i = 0; i < C.Master.EndGuardianCrews; i++)
                if (ud.GetGuardianCrew(i) == type) return true;
            return false;
        }

        public static bool IsValidOrder(T.Ud.Master ud) => true;

        public static int GetSkillLevel(SkillKind kind, T.Ud.Master ud) => ud.GetSkillLevel(kind);
        public static float GetSkillValue(SkillKind kind, T.Ud.Master ud, T.Db.Master.Skills skillsDb) =>
            skillsDb.SkillList[(int)kind].Values[ud.GetSkillLevel(kind)];

        /// Includes the relic that prolongs the skill. The first skill has none.
        public static int GetSkillDuration(SkillKind kind, T.Ud.Master ud, T.Db.Master.Skills skillsDb, T.Ud.Relics relicsUd,
            T.Db.Relic.Relics relicsDb)
        {
            var duration = skillsDb.SkillList[(int)kind].Duration;
            if (kind is < SkillKind.CountinuousAttack or > SkillKind.TapDamageUp) return duration;
            // Maps by distance in the enums, so the relics must stay in the same order as the
            // skills.
            var relic = RelicType.Skill2TimeUp + (kind - SkillKind.CountinuousAttack);
            return duration + (Relic.GetLevel(relicsUd, (int)relic) > 0 ? (int)Relic.GetValue(relic, relicsDb, relicsUd) : 0);
        }

        /// Computes the damage of one hit. Returns true if the hit is critical.
        public static bool FinalDamage(T.Cash.CashMaster cash, out long damage)
        {
            // The upper bound is exclusive, so the roll is 10 to 1000. A chance of 100 always
            // gives a critical hit, and one below 1 never does.
            var critical = s_random.Next(10, 1001) <= cash.크리티컬_발생_확률 * 10;
            damage = critical ? cash.총_데미지_크리티컬_적용 : cash.총_데미지_크리티컬_미적용;
            return critical;
        }
    }
}
