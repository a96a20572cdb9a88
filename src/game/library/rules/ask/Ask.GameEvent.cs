using static Dq.Digits;

namespace Dq;

partial class Ask
{
    partial class GameEvent
    {
        // The event for a growing skill stone. It uses the same field as the bingo numbers, so the two events cannot run at the same time.

        const int MaxLevel = 7, ExpPerLevel = 4;

        public static int GetEventSkillStoneSkillType(T.Ud.Server ud) => ud.ForTempEvent3 / 100;
        public static void SetEventSkillStoneSkillType(T.Ud.Server ud, int skillType) =>
            ud.ForTempEvent3 = ud.ForTempEvent3 % 100 + skillType * 100;
        public static int GetEventSkillStoneLevel(T.Ud.Server ud) => Math.Max(1, Get(ud.ForTempEvent3, 2));

        public static void SetEventSkillStoneLevel(T.Ud.Server ud, int level)
        {
            if (level <= MaxLevel) ud.ForTempEvent3 = With(ud.ForTempEvent3, 2, 1, level);
        }

        public static int GetEventSkillStoneExp(T.Ud.Server ud) => Get(ud.ForTempEvent3, 1);

        public static void SetEventSkillStoneExp(T.Ud.Server ud, int exp)
        {
            if (exp >= ExpPerLevel)
            {
                SetEventSkillStoneLevel(ud, Math.Min(GetEventSkillStoneLevel(ud) + 1, MaxLevel));
                exp -= ExpPerLevel;
            }
            ud.ForTempEvent3 = With(ud.ForTempEvent3, 1, 1, exp);
        }
    }
}
