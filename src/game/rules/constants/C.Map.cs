public static partial class C
{
    public static partial class Map
    {
        public const int
            StageOneTheme = 10, WorldOneCycle = 300, MaxCycle = 20, MaxStage = 6000, MaxRegion = 10,
            HalfGuardianBossStage = 5, GuardianBossStage = 10, BossAreaFlag = 10_000_000, MaxMBossScript = 3,
            BeginMonster = 1, EndMonster = 271,
            BeginMimicAppearprobability = 0, EndMimicAppearprobability = 1, MimicAppearprobability = 1000;

        /// Seconds to beat a boss.
        public const float LimitTime = 30;
    }
}
