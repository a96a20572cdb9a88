using T.Dq;
using T.Guardian;
using T.Server;

public static partial class C
{
    public static partial class Raid
    {
        public const int
            MaxSessionJoin = 10, MaxLegendBoxBuyCount = 2, MaxRareBoxBuyCount = 5, MaxSummonPotionBuyCount = 5, MaxAncientRuneBuyCount = 1;

        /// The current season. All others are past seasons.
        public const int Season = 60;

        /// Clear time in seconds of a raid that was not won.
        public const float DefaultClearTime = 10_000;

        /// A victory in the season's raid counts as this many taps, because strong players win with very few.
        public const int TapsPerVictory = 1000;

        /// Number of notes that light up in a servant raid.
        public const int NoteCount = 100;

        /// Returns the reward for the first entry of a day, or for the taps of a season.
        public static int RewardRubies(T.Map.RaidRewardType type) => type == T.Map.RaidRewardType.Daily ? 100 : 500;

        /// The price of the next entry, indexed by today's entries.
        public static readonly int[] SessionJoinRuby = [0, 1, 1, 1, 1, 1, 1, 1, 1, 1];

        /// From this season on, a raid has one costume. Earlier ones have a better and a simpler one.
        public const int FirstSeasonWithOneCostume = 8;

        public static readonly GameStoreInfo[] CurrentStoreList =
        [
            .. Store.Costumes(SpecialCostumeType.RaidGrade1, FirstSeasonWithOneCostume, Season).Reverse().Select(c => Store.Offer(c, 2000)),
            .. Store.Costumes(SpecialCostumeType.RaidGrade2, 1, FirstSeasonWithOneCostume - 1).Reverse().SelectMany(OfferBothGrades),
            Store.Offer(Msg.소환_물약_10_퍼센트, 400), Store.Offer(Msg.전설_장비_상자, 2000), Store.Offer(Msg.고급_장비_상자, 100),
        ];

        static IEnumerable<GameStoreInfo> OfferBothGrades(T.Db.Guardian.SpecialCostume better) =>
        [
            Store.Offer(better, 2000),
            .. Store.Costumes(SpecialCostumeType.RaidGrade1, better.Season, better.Season).Select(c => Store.Offer(c, 1000)),
        ];

        public static readonly GameStoreInfo[] BeforeStoreList = CurrentStoreList[1..];

        /// The costumes that are sold for coins, in the order of the shops. Unit 0 is the hero.
        static readonly (int Unit, int Season)[] s_coinCostumes =
        [
            (17, 33), (20, 32), (13, 29), (29, 37), (12, 34), (0, 24), (15, 31), (29, 28), (6, 26), (0, 17), (27, 22), (18, 16), (12, 13),
            (28, 10), (14, 5), (3, 7), (21, 4), (0, 0),
        ];

        /// Returns the offers of these costumes. The oldest one costs lastPrice.
        internal static IEnumerable<GameStoreInfo> CoinCostumes(int price, int lastPrice) =>
            from c in s_coinCostumes
            let costume = Store.Costumes(SpecialCostumeType.GameCoin, c.Season, c.Season).First()
            select Store.Offer(costume, c.Season == 0 ? lastPrice : price);

        public static readonly GameStoreInfo[] ServantStoreList =
        [
            .. CoinCostumes(2000, 1000),
            Store.Offer(Msg.이그드라실_씨앗, 1000), Store.Offer(Msg.발드르_포션, 1000), Store.Offer(Msg.고대_룬, 1000), Store.Offer(Msg.전설_장비_상자, 2000),
            Store.Offer(Msg.고급_장비_상자, 100),
        ];
    }

    public static partial class ReprintDungeon
    {
        public const int MaxSeason = 30,
            LockClear = 50,
            MaxStage = 10,
            MaxSessionJoin = 5,
            MaxLegendBoxBuyCount = 1;

        public static readonly int[]
            SessionJoinRuby = [0, 0, 0, 1, 1],
            MonsterHpStage = [0, 101, 251, 401, 601, 801, 1101, 1501, 1801, 2100, 2501],
            BossHpStage = [0, 250, 400, 600, 800, 1100, 1500, 1800, 2150, 2500, 3000],
            RewardMoney = [0, 55, 60, 65, 70, 75, 80, 90, 100, 110, 120];

        /// The reward for the first victory on each level: stars and rubies in turn.
        public static readonly GameStoreInfo[] RewardItemList =
        [
            new(),
            Store.Offer(Msg.샛별, 0, 10), Store.Offer(Msg.루비, 0, 30), Store.Offer(Msg.샛별, 0, 50), Store.Offer(Msg.루비, 0, 60),
            Store.Offer(Msg.샛별, 0, 250), Store.Offer(Msg.루비, 0, 90), Store.Offer(Msg.샛별, 0, 1250), Store.Offer(Msg.루비, 0, 120),
            Store.Offer(Msg.샛별, 0, 6250), Store.Offer(Msg.루비, 0, 150),
        ];

        /// The better costume of each season.
        public static readonly GameStoreInfo[] CostumeStoreList =
        [
            .. Store.Costumes(SpecialCostumeType.RaidGrade1, 8, MaxSeason)
                .Reverse()
                .Select(c => Store.Offer(c, c.Season == MaxSeason ? 4000 : 5000)),
            .. Store.Costumes(SpecialCostumeType.RaidGrade2, 1, 7).Reverse().Select(c => Store.Offer(c, 5000)),
        ];

        public static readonly GameStoreInfo[] ItemStoreList =
        [
            Store.Offer(Msg.전설_장비_상자, 10_000), Store.Offer(Msg.고급_장비_상자, 500), Store.Offer(Msg.봉인석_결정, 1000), Store.Offer(Msg.가디언_소울, 500),
            Store.Offer(Msg.생명의_근원, 500), Store.Offer(Msg.별의_조각, 1000, 100),
        ];
    }
}
