namespace Dq;

public static partial class Ask
{
    public static partial class Equip
    {
        const int FirstStoneStage = 10, BossesForAStone = 3, FirstLegendStage = 200;

        /// The chances of a legendary stone, and of one that is at least advanced, in percent.
        const double Legends = 2, Better = 15;

        /// Returns the stone that the boss of a stage drops, or -1. The player's first stone is certain. highestClearStage is the value
        /// before the victory.
        public static int BossStone(int stage, int highestClearStage, int minLevel)
        {
            var isLeft = highestClearStage < FirstStoneStage ? stage == FirstStoneStage : Luck.Source.Next(BossesForAStone) == 0;
            return isLeft ? DroppedStone(stage, minLevel, 0) : -1;
        }

        /// Returns the stone that a mimic drops. gradeIncrease is added to the chance of a better one, in percent.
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
