public static partial class C
{
    public static partial class Map
    {
        /// <summary>
        /// MaxStage is a whole multiple of WorldOneCycle (6000 = 20 × 300), as WorldOneCycle is of
        /// StageOneTheme (300 = 30 × 10).
        /// </summary>
        public const int
            StageOneTheme = 10, WorldOneCycle = 300, MaxStage = 6000, MaxRegion = 10, HalfGuardianBossStage = 5,
            BossAreaFlag = 10_000_000, BeginMonster = 1, EndMonster = 271;

        /// Seconds to beat a boss.
        public const float LimitTime = 30;
    }
}
