/*
 * Holds fixed numbers and reward tables for the game's rules, which other code looks up by index.
 * Several lists are indexed by an enum whose entry 0 is only a filler, so positions matter and a
 * new kind needs an entry in each parallel list. The gacha tables come in two forms: boxes with a
 * fixed stock, whose item counts add up to the size of the box, and item boxes, whose chances add
 * up to 100. Changing one entry means balancing the others.
 */
using T.Server;

public static partial class C
{
    public static partial class Game
    {
        /// The access token of all guests. It is not secret: a guest is identified by the user id.
        public const string GuestToken = "guest_of_wandlight";

        /// <summary>
        /// With 500 points to a percent, a full gauge of 100,000 is shown as 200 percent and the
        /// usable 50,000 as 100 percent. ClientEventSession follows Raid.Season and PastEventSeason
        /// stays one behind, so a new season moves both.
        /// </summary>
        public const int
            MaxFreeAdsCount = 5, FreeAdsRewardAmount = 5, MaxTinkerBellAdsCount = 20, TinkerBellAdsRewardAmount = 5,
            MaxAwakenGage = 100_000, UseableAwakenGage = 50_000, ServantUpgradeAwakenGage = 25_000,
            // Points of the awakening or summoning gauge that are shown as one percent.
            ShowAwakenGage = 500,
            MaxSummonGage = 100_000, UseableSummonGageWithSummon = 50_000, UseableSummonGageWithAwaken = 50_000,
            ConversionAwakenGage = 25_000, ConversionSummonGage = 5000, ConversionYggdrasil = 100, ConversionStarPiece = 200,
            ConversionYimirPotion = 100, ConversionCristal = 1, ExtractionCristal = 100, ExchangeSummonGage = 7500,
            ExchangeCostumePiece = 1, Month = 30, RewardAwakenPoint = 100, DailyReward1Month = 80, RebirthExpPotion = 70,
            MaxMiniGameCount = 5, MaxBuySummonPotionCount = 5, MaxConvertFruitCount = 5, MaxExtractionCount = 5,
            ClientEventSession = Raid.Season, PastEventSeason = Raid.Season - 1;

        public const float MaxMiniGameTime = 60;

        /// The prefixes of user ids, indexed by account provider (CA).
        public static readonly string[] IdPrefixes = ["", "FB_", "AP_", "GU_", "TW_"];
    }

    public static partial class Achievement
    {
        public const int TranscendenceMissionCount = 46;
    }

    /// The tasks of the anniversary event, indexed by EventAchievementType.
    public static class AniversityEvent
    {
        /// <summary>
        /// The default entry fills index 0, so the tasks start at 1. The field must stay above the
        /// arrays derived from it, because static fields are initialized in the order of the text.
        /// </summary>
        static readonly (Msg Item, int Goal, int Reward)[] s_tasks =
        [
            default,
            (Msg.일반_아이템_상자, 20, 2), (Msg.일반_아이템_상자, 20, 2), (Msg.각성_물약_10_퍼센트, 1, 1), (Msg.각성_물약_10_퍼센트, 50, 1), (Msg.고급_장비_상자, 1, 3),
            (Msg.고급_장비_상자, 1, 3), (Msg.소환_물약_1_퍼센트, 1, 3), (Msg.소환_물약_1_퍼센트, 100, 3), (Msg.각성_물약_10_퍼센트, 1, 1), (Msg.각성_물약_10_퍼센트, 1, 1),
            (Msg.고급_장비_상자, 3, 3), (Msg.고급_장비_상자, 250, 3), (Msg.소환_물약_1_퍼센트, 3, 3), (Msg.소환_물약_1_퍼센트, 1, 3), (Msg.각성_물약_10_퍼센트, 1, 1),
            (Msg.각성_물약_10_퍼센트, 500, 1), (Msg.고급_장비_상자, 1, 3), (Msg.고급_장비_상자, 5, 3), (Msg.전설_장비_상자, 5, 1), (Msg.전설_장비_상자, 750, 1),
        ];

        /// <summary>
        /// Entry 0 is the default value of Msg and belongs to no task.
        /// </summary>
        public static readonly Msg[] MsgType = [.. s_tasks.Select(t => t.Item)];
        /// <summary>
        /// Each task has two equal entries in both arrays: task 4 has a goal of 50 and a reward of
        /// 1, so Value[4] is [50, 50] and Reward[4] is [1, 1].
        /// </summary>
        public static readonly int[][] Value = [.. s_tasks.Select(t => new[] { t.Goal, t.Goal })],
            Reward = [.. s_tasks.Select(t => new[] { t.Reward, t.Reward })];
    }

    public static class MissionPoint
    {
        /// Indexed by SeasonMissionType.
        public static readonly int[] CostumePoint = [0, 100, 500, 200, 400, 300];
    }

    /// Explorations of the servants. Most lists are indexed by AdventureKind; -1 means that the item is never found there.
    public static partial class Adventure
    {
        /// <summary>
        /// MaxServant also sets the length of DefaultPercent below, which has an entry for each
        /// count from 0 to 30.
        /// </summary>
        public const int MaxValidServant = 5,
            MaxServant = 30,
            BaseMaxServantLevel = 100,
            MaxServantLevel = 150,
            RewardStarDust = 100,
            RewardWealth = 5;

        /// <summary>
        /// In seconds, as are the times in AdventureTime.
        /// </summary>
        const int Hour = 3600, Day = 24 * Hour;

        /// <summary>
        /// The lists by kind have ten entries each, and entry 0 stands for no exploration; its time
        /// of a billion seconds is more than 31 years. A failure gives 30 percent of the experience
        /// of a success, such as 30 instead of 100. GradeIncreasePercentByGrade is indexed by grade
        /// and DefaultPercent by the number of servants owned, with one percent for every three: 2
        /// give 0 and 30 give 10.
        /// </summary>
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

    public static partial class Guide
    {
        public const int EndGuideChapter = 41, RewardRubies = 10, RebirthChapter = 14;

        /// Returns the number of the community's article about a chapter.
        public static int GetArticleNumber(int chapter) => 3000 + chapter;

        /// Address of the community's articles, which ends before the number. Empty if there is no community site.
        public const string GuideURL = "";
    }

    public static partial class Story
    {
        public const int SubScriptTerm = 30;

        /// Seconds until the next letter of a text appears.
        public const float TextDelay = .025f;

        /// Reward for reading a chapter or a short tale.
        public const int RewardRubies = 50;
    }

    /// Boxes with a fixed set of items, which are drawn one by one.
    public static partial class Gacha
    {
        /// <summary>
        /// MaxGacha and MaxEventGacha are the total item counts of the boxes below, so they must
        /// change together with the lists. TenthPrice is 300 less than ten times OncePrice.
        /// </summary>
        public const int MaxGacha = 100, MaxEventGacha = 80, MaxGachaIndex = 5, OncePrice = 250, TenthPrice = 2200;

        /// <summary>
        /// Keeps the order of the arguments, so an item's position in the call is its index in the
        /// list.
        /// </summary>
        static GachaInfo[] Items(params (Msg Item, int Count)[] items) =>
            [.. items.Select(i => new GachaInfo { ItemType = i.Item, ItemCount = i.Count })];

        public static class SeasonCostumeGacha
        {
            public const int ConvertItemType = (int)Msg.이계의_기운, ConvertItemCount = 30;
            /// <summary>
            /// The counts add up to 100, which is MaxGacha. Raising one means lowering another.
            /// </summary>
            public static readonly GachaInfo[] ItemList = Items(
                (Msg.가디언_코스튬, 1), (Msg.각성_물약_100_퍼센트, 1), (Msg.전설_장비_상자, 1), (Msg.고급_봉인석_상자, 2), (Msg.고급_스킬석_상자, 2),
                (Msg.각성_물약_20_퍼센트, 5), (Msg.이계의_기운, 10), (Msg.일반_봉인석_상자, 4), (Msg.일반_스킬석_상자, 4), (Msg.고급_아이템_상자, 10),
                (Msg.각성_물약_2_퍼센트, 20), (Msg.고급_장비_상자, 10), (Msg.일반_아이템_상자, 10), (Msg.특수_재료_상자, 10), (Msg.강화_재료_상자, 10));
        }

        public static class SpecialGuardianGacha
        {
            public const int GuardianType = (int)T.Guardian.GuardianType.Vesper,
                ConvertItemType = (int)Msg.소환_물약_10_퍼센트,
                ConvertItemCount = 20;
            /// <summary>
            /// These counts also add up to MaxGacha, spread over 13 kinds of items.
            /// </summary>
            public static readonly GachaInfo[] ItemList = Items(
                (Msg.가디언_레벨, 1), (Msg.코스튬_쿠폰, 5), (Msg.전설_장비_상자, 1), (Msg.소환_물약_10_퍼센트, 10), (Msg.이계의_기운, 10), (Msg.일반_봉인석_상자, 4),
                (Msg.일반_스킬석_상자, 4), (Msg.고급_아이템_상자, 5), (Msg.소환_물약_1_퍼센트, 20), (Msg.고급_장비_상자, 10), (Msg.일반_아이템_상자, 10),
                (Msg.특수_재료_상자, 10), (Msg.강화_재료_상자, 10));
        }

        public static class EventGacha
        {
            public const int YimirPotion = 50;
            /// <summary>
            /// This box is smaller: its counts add up to 80, which is MaxEventGacha.
            /// </summary>
            public static readonly GachaInfo[] ItemList = Items(
                (Msg.각성_물약_100_퍼센트, 1), (Msg.전설_장비_상자, 1), (Msg.이미르_포션, 8), (Msg.각성_물약_20_퍼센트, 5), (Msg.소환_물약_10_퍼센트, 5),
                (Msg.일반_아이템_상자, 10), (Msg.소환_물약_1_퍼센트, 15), (Msg.각성_물약_2_퍼센트, 15), (Msg.고급_장비_상자, 20));
        }

        /// A box that gives one of ten items. Percent has the chance of each.
        public sealed partial class ItemBox
        {
            public readonly Msg[] List;
            /// <summary>
            /// Parallel to List: the same index gives the item, its amount and its chance.
            /// </summary>
            public readonly int[] Count, Percent;

            /// <summary>
            /// Splits the rows into the three arrays without checking that the chances add up to
            /// 100, so the tables themselves must keep to that.
            /// </summary>
            internal ItemBox(params (Msg Item, int Count, int Percent)[] chances)
            {
                List = [.. chances.Select(c => c.Item)];
                Count = [.. chances.Select(c => c.Count)];
                Percent = [.. chances.Select(c => c.Percent)];
            }
        }

        /// <summary>
        /// Each box has ten rows whose chances add up to 100. An item may appear in several rows
        /// with different amounts: 골드_충전 has 2 + 4 + 8 + 16 = 30 percent in total, and the larger
        /// amounts are rarer.
        /// </summary>
        public static readonly ItemBox
            NormalItemBox = new(
                (Msg.누르기, 1, 16), (Msg.자동_사냥, 1, 16), (Msg.쿨타임_초기화, 1, 16), (Msg.골드_충전, 5, 2), (Msg.골드_충전, 3, 4), (Msg.골드_충전, 2, 8),
                (Msg.골드_충전, 1, 16), (Msg.이그드라실열매, 30, 2), (Msg.이그드라실열매, 20, 4), (Msg.이그드라실열매, 5, 16)),
            RareItemBox = new(
                (Msg.발드르_포션, 1, 1), (Msg.이그드라실_씨앗, 1, 2), (Msg.소환_물약_10_퍼센트, 1, 3), (Msg.소환_물약_1_퍼센트, 1, 15), (Msg.각성_물약_100_퍼센트, 1, 1),
                (Msg.각성_물약_40_퍼센트, 1, 1), (Msg.각성_물약_20_퍼센트, 1, 2), (Msg.각성_물약_10_퍼센트, 1, 5), (Msg.각성_물약_1_퍼센트, 3, 25),
                (Msg.각성_물약_1_퍼센트, 1, 45)),
            SpecialMaterialBox = new(
                (Msg.이미르_포션, 1, 30), (Msg.이미르_포션, 5, 5), (Msg.이미르_포션, 10, 2), (Msg.가디언_소울, 1, 25), (Msg.가디언_소울, 3, 5),
                (Msg.봉인석_결정, 1, 15), (Msg.봉인석_결정, 3, 2), (Msg.생명의_근원, 1, 10), (Msg.생명의_근원, 2, 5), (Msg.생명의_근원, 3, 1)),
            UpgradeMaterialBox = new(
                (Msg.고대_룬, 1, 1), (Msg.룬, 1, 30), (Msg.룬, 3, 5), (Msg.마력_결정, 1, 35), (Msg.마력_결정, 5, 15), (Msg.마력_결정, 10, 5),
                (Msg.마력_결정, 20, 2), (Msg.마력_결정, 50, 1), (Msg.별의_조각, 100, 5), (Msg.별의_조각, 200, 1));
    }
}
