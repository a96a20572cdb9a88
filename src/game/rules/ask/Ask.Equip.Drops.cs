namespace Dq;

public static partial class Ask
{
    public static partial class Equip
    {
        const int FirstStoneStage = 10, BossesPerStone = 3, FirstLegendStage = 200;

        /// Chances in percent: of a legendary stone, and of one that is rare or legendary.
        const double LegendaryChance = 2, RareChance = 15;

        /// Returns the stone that the boss of a stage drops, or -1. The player's first stone is certain. highestClearStage is the value
        /// before the victory.
        public static int RollBossStone(int stage, int highestClearStage, int minLevel)
        {
            var isDropped = highestClearStage < FirstStoneStage ? stage == FirstStoneStage : RandomNumbers.Source.Next(BossesPerStone) == 0;
            return isDropped ? RollStone(stage, minLevel, 0) : -1;
        }

        /// Returns the stone that a mimic drops. gradeIncrease is added to the chance of a better one, in percent.
        public static int RollMimicStone(int stage, int minLevel, float gradeIncrease) => RollStone(stage, minLevel, gradeIncrease);

        static int RollStone(int stage, int minLevel, float gradeIncrease)
        {
            var roll = RandomNumbers.Source.NextDouble() * 100 * RareChance / (RareChance + Math.Max(0, gradeIncrease));
            var (grade, maxLevel) = roll switch
            {
                < LegendaryChance when stage >= FirstLegendStage => (T.Storage.Equip.전설마석, C.Item.MaxLegendLevel),
                < RareChance => (T.Storage.Equip.고급마석, C.Item.MaxRareLevel),
                _ => (T.Storage.Equip.일반마석, C.Item.MaxNormalLevel),
            };
            var level = Math.Max(minLevel, RandomNumbers.Source.Next(stage * 3 / 4, stage + 1));
            return Api.Id.ToId(grade, Math.Clamp(level, C.Item.MinLevel, maxLevel), false, 0);
        }
    }
}
