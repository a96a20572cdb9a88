using T.Server;

public static partial class C
{
    public static partial class Game
    {
        /// What a guest's game shows at the door. It is no secret: a guest is known by his id.
        public const string GuestToken = "guest_of_wandlight";

        public const int
            MaxFreeAdsCount = 5, FreeAdsRewardAmount = 5, MaxTinkerBellAdsCount = 20, TinkerBellAdsRewardAmount = 5,
            MaxAwakenGage = 100_000, UseableAwakenGage = 50_000, ServantUpgradeAwakenGage = 25_000, ShowAwakenGage = 500,
            MaxSummonGage = 100_000, UseableSummonGageWithSummon = 50_000, UseableSummonGageWithAwaken = 50_000,
            ConversionAwakenGage = 25_000, ConversionSummonGage = 5000, ConversionYggdrasil = 100, ConversionStarPiece = 200,
            ConversionYimirPotion = 100, ConversionCristal = 1, ExtractionCristal = 100, ExchangeSummonGage = 7500, ExchangeCostumePiece = 1,
            Month = 30, FreeAdsPoint = 100, RewardAwakenPoint = 100, DailyReward1Month = 80, RebirthExpPotion = 70,
            MaxMiniGameCount = 5, MaxBuySummonPotionCount = 5, MaxBuyCristal = 3, MaxConvertFruitCount = 5, MaxExtractionCount = 5,
            ClientEventSession = Raid.Season, PastEventSeason = Raid.Season - 1;

        public const float MaxMiniGameTime = 60;

        /// What the id of a player begins with, by where the account comes from.
        public static readonly string[] IdPrefixes = ["", "FB_", "AP_", "GU_", "TW_"];
    }

    public static class Achievement
    {
        public const int DivMissionCount6 = 10_000, TranscendenceMissionCount = 46;
    }

    /// The tasks of the anniversary, by their kind.
    public static class AniversityEvent
    {
        static readonly (Msg Item, int Goal, int Reward)[] s_tasks =
        [
            default,
            (Msg.일반_아이템_상자, 20, 2), (Msg.일반_아이템_상자, 20, 2), (Msg.각성_물약_10_퍼센트, 1, 1), (Msg.각성_물약_10_퍼센트, 50, 1), (Msg.고급_장비_상자, 1, 3),
            (Msg.고급_장비_상자, 1, 3), (Msg.소환_물약_1_퍼센트, 1, 3), (Msg.소환_물약_1_퍼센트, 100, 3), (Msg.각성_물약_10_퍼센트, 1, 1), (Msg.각성_물약_10_퍼센트, 1, 1),
            (Msg.고급_장비_상자, 3, 3), (Msg.고급_장비_상자, 250, 3), (Msg.소환_물약_1_퍼센트, 3, 3), (Msg.소환_물약_1_퍼센트, 1, 3), (Msg.각성_물약_10_퍼센트, 1, 1),
            (Msg.각성_물약_10_퍼센트, 500, 1), (Msg.고급_장비_상자, 1, 3), (Msg.고급_장비_상자, 5, 3), (Msg.전설_장비_상자, 5, 1), (Msg.전설_장비_상자, 750, 1),
        ];

        public static readonly Msg[] MsgType = [.. s_tasks.Select(t => t.Item)];
        public static readonly int[][] Value = [.. s_tasks.Select(t => new[] { t.Goal, t.Goal })],
            Reward = [.. s_tasks.Select(t => new[] { t.Reward, t.Reward })];
    }

    public static class MissionPoint
    {
        /// By kind of season mission.
        public static readonly int[] CostumePoint = [0, 100, 500, 200, 400, 300];
    }

    /// Where servants explore, by kind; -1 stands for what never comes from there.
    public static class Adventure
    {
        public const int MaxValidServant = 5,
            MaxServant = 30,
            UsualServantLevel = 100,
            MaxServantLevel = 150,
            DivideExp = 100_000,
            RewardStarDust = 100,
            RewardWealth = 5;

        const int Hour = 3600, Day = 24 * Hour;

        public static readonly int[]
            SuccessPercent = [0, 60, 40, 20, 0, 0, 0, 100, 100, 100],
            AdventureTime = [1_000_000_000, 3 * Hour, 6 * Hour, 12 * Hour, Day, 2 * Day, Day, Day, Day, Day],
            AdventureSuccessExp = [0, 100, 240, 560, 1280, 2560, 1280, 1280, 1280, 2560],
            AdventureFailedExp = [0, 30, 72, 168, 384, 768, 384, 384, 384, 768],
            GetSummonStonePercent = [0, 5, 15, 40, 100, 100, -1, -1, -1, 100],
            GetRunePercent = [0, -1, -1, -1, -1, -1, 100, -1, -1, -1],
            GetRareBoxPercent = [0, -1, -1, -1, -1, 100, -1, -1, -1, -1],
            GetMinReinforcementCount = [0, 1, 1, 1, 1, 0, 0, 0, 0, 1],
            GetMaxReinforcementCount = [0, 1, 3, 6, 12, 0, 0, 0, 0, 12],
            GradeIncreasePercentByGrade = [0, 5, 10, 20, 30],
            DefaultPercent = [.. Enumerable.Range(0, MaxServant + 1).Select(owned => owned / 3)];
    }

    public static class Guide
    {
        public const int MaxGuideBufferIndex = 10, EndGuideChapter = 41, Rubies = 10;

        /// The players' board; the number of an article follows. Who runs one names it here.
        public const string GuideURL = "";
    }

    public static partial class Story
    {
        public const int
            StartMainTitle = 0, EndMainTitle = 17, StartMainScript = 0, EndMainScript = 21,
            StartSubTitle = 0, EndSubTitle = 21, StartSubScript = 0, EndSubScript = 601, SubScriptTerm = 30,
            Divide = 1000;

        /// Seconds for a letter.
        public const float TextDelay = .025f;

        /// The present of each chapter and tale.
        public const int Rubies = 50;
    }

    /// Boxes that are emptied thing by thing.
    public static class Gacha
    {
        public const int MaxGacha = 100, MaxEventGacha = 80, DivideGachaInfo = 100, MaxGachaIndex = 5, OncePrice = 250, TenthPrice = 2200;

        static GachaInfo[] Items(params (int Item, int Count)[] items) =>
            [.. items.Select(i => new GachaInfo { ItemType = (Msg)i.Item, ItemCount = i.Count })];

        public static class SeasonCostumeGacha
        {
            public const int ConvertItemType = (int)Msg.이계의_기운, ConvertItemCount = 30;
            public static readonly GachaInfo[] ItemList = Items(
                (53, 1), (12, 1), (15, 1), (21, 2), (35, 2), (10, 5), (43, 10), (20, 4), (34, 4), (44, 10), (25, 20), (14, 10), (45, 10),
                (46, 10), (47, 10));
        }

        public static class SpecialGuardianGacha
        {
            public const int GuardianType = (int)T.Guardian.GuardianType.Vesper,
                ConvertItemType = (int)Msg.소환_물약_10_퍼센트,
                ConvertItemCount = 20;
            public static readonly GachaInfo[] ItemList = Items(
                (51, 1), (48, 5), (15, 1), (56, 10), (43, 10), (20, 4), (34, 4), (44, 5), (55, 20), (14, 10), (45, 10), (46, 10), (47, 10));
        }

        public static class EventGacha
        {
            public const int YimirPotion = 50;
            public static readonly GachaInfo[] ItemList = Items(
                (12, 1), (15, 1), (7, 8), (10, 5), (56, 5), (45, 10), (55, 15), (25, 15), (14, 20));
        }

        /// A box with ten chances in percent.
        public sealed class ItemBox
        {
            public const int Tier = 10;
            public readonly Msg[] List;
            public readonly int[] Count, Percent;

            internal ItemBox(params (int Item, int Count, int Percent)[] chances)
            {
                List = [.. chances.Select(c => (Msg)c.Item)];
                Count = [.. chances.Select(c => c.Count)];
                Percent = [.. chances.Select(c => c.Percent)];
            }
        }

        public static readonly ItemBox
            NormalItemBox = new(
                (1, 1, 16), (2, 1, 16), (3, 1, 16), (4, 5, 2), (4, 3, 4), (4, 2, 8), (4, 1, 16), (8, 30, 2), (8, 20, 4), (8, 5, 16)),
            RareItemBox = new(
                (79, 1, 1), (74, 1, 2), (56, 1, 3), (55, 1, 15), (12, 1, 1), (11, 1, 1), (10, 1, 2), (9, 1, 5), (42, 3, 25), (42, 1, 45)),
            SpecialMaterialBox = new(
                (7, 1, 30), (7, 5, 5), (7, 10, 2), (18, 1, 25), (18, 3, 5), (19, 1, 15), (19, 3, 2), (87, 1, 10), (87, 2, 5), (87, 3, 1)),
            UpgradeMaterialBox = new(
                (66, 1, 1), (61, 1, 30), (61, 3, 5), (41, 1, 35), (41, 5, 15), (41, 10, 5), (41, 20, 2), (41, 50, 1), (80, 100, 5),
                (80, 200, 1));
    }
}
