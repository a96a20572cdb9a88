namespace Dq;

public static partial class Ask
{
    public static partial class Equip
    {
        const int FirstStoneStage = 10, BossesForAStone = 3, FirstLegendStage = 200;

        /// Of a hundred stones so many are legends, and so many at least advanced.
        const double Legends = 2, Better = 15;

        /// What a boss leaves who fell in this stage, or -1. Whoever had never come so far gets his first stone for sure.
        /// The highest stage is the one before the boss fell.
        public static int BossStone(int stage, int highestClearStage, int minLevel)
        {
            var isLeft = highestClearStage < FirstStoneStage ? stage == FirstStoneStage : Luck.Source.Next(BossesForAStone) == 0;
            return isLeft ? DroppedStone(stage, minLevel, 0) : -1;
        }

        /// A mimic always leaves one. The increase adds so many percent to the chance of a better one.
        public static int MimicStone(int stage, int minLevel, float gradeIncrease) => DroppedStone(stage, minLevel, gradeIncrease);

        static int DroppedStone(int stage, int minLevel, float gradeIncrease)
        {
            var luck = Luck.Source.NextDouble() * 100 * Better / (Better + Math.Max(0, gradeIncrease));
            var (grade, most) = luck switch
            {
                < Legends when stage >= FirstLegendStage => (T.Storage.Equip.전설마석, C.Item.MaxLegendLevel),
                < Better => (T.Storage.Equip.고급마석, C.Item.MaxRareLevel),
                _ => (T.Storage.Equip.일반마석, C.Item.MaxNormalLevel),
            };
            var level = Math.Max(minLevel, Luck.Source.Next(stage * 3 / 4, stage + 1));
            return Api.Id.ToId(grade, Math.Clamp(level, C.Item.MinLevel, most), false, 0);
        }
    }
}
