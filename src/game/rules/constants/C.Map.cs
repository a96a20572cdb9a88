public static partial class C
{
    public static partial class Map
    {
        public const int
            StageOneTheme = 10, WorldOneCycle = 300, MaxCycle = 20, MaxStage = 6000, MaxRegion = 10, HalfGuardianBossStage = 5, GuardianBossStage = 10,
            BossAreaFlag = 10_000_000, BeginMonster = 1, EndMonster = 271, BeginMimicAppearprobability = 0, EndMimicAppearprobability = 1, MimicAppearprobability = 1000, MaxMBossScript = 3;

        /// Seconds for a boss.
        public const float LimitTime = 30;
    }

    public static partial class Game
    {
        public const int
            MaxFreeAdsCount = 5, FreeAdsRewardAmount = 5, MaxTinkerBellAdsCount = 20, TinkerBellAdsRewardAmount = 5,
            MaxAwakenGage = 100_000, UseableAwakenGage = 50_000, ServantUpgradeAwakenGage = 25_000, ShowAwakenGage = 500,
            MaxSummonGage = 100_000, UseableSummonGageWithSummon = 50_000, UseableSummonGageWithAwaken = 50_000,
            ConversionAwakenGage = 25_000, ConversionYggdrasil = 100, ExtractionCristal = 100, ConversionSummonGage = 5000, ConversionStarPiece = 200, ExchangeSummonGage = 7500, ExchangeCostumePiece = 1,
            ConversionYimirPotion = 100, ConversionCristal = 1, Month = 30, FreeAdsPoint = 100, RewardAwakenPoint = 100, DailyReward1Month = 80,
            MaxMiniGameCount = 5, MaxBuySummonPotionCount = 5, MaxBuyCristal = 3, MaxConvertFruitCount = 5, MaxExtractionCount = 5, RebirthExpPotion = 70, ClientEventSession = 60, PastEventSeason = 59;

        public const float MaxMiniGameTime = 60;

        /// What the id of a player begins with, by where the account comes from.
        public static readonly string[] IdPrefixes = ["", "FB_", "AP_", "GU_", "TW_"];
    }
}
