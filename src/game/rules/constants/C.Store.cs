using T.Dq;
using T.Guardian;
using T.Server;

public static partial class C
{
    public static partial class Store
    {
        /// In editions without payments, items are free after some days of waiting. Each day is worth this amount, in won.
        public const int WonPerWaitedDay = 5500;

        /// Preference keys of the windows that open once a day at the start.
        public static readonly string[] EventPopupName = [
            "EventPopup1", "EventPopup2", "EventPopup3", "WeekGoods", "SpecialEvent", "EventInfoPopup",
        ];

        /// Number of mails that are sent for each event package.
        public static readonly int[] PackageMsgCount = [4, 4, 1, 4];
        public static readonly T.Relic.RelicType[] PackageRelicTypes = [
            0, T.Relic.RelicType.MasterDamageUp, T.Relic.RelicType.GuardianDamageUp, 0, 0, 0,
        ];

        /// The costumes of the special guardians, newest first.
        public static readonly GameStoreInfo[] SpecialCostumeList =
            [.. Costumes(SpecialCostumeType.SpecialGuardianCostume, 30, 58).Reverse().Select(c => Offer(c, 10))];

        internal static IEnumerable<T.Db.Guardian.SpecialCostume> Costumes(SpecialCostumeType type, int firstSeason, int lastSeason) =>
            from c in T.Db.Guardian.Costumes.All
            where c.UnitType != 0 && c.SpecialCostumeType == type && c.Season >= firstSeason && c.Season <= lastSeason
            orderby c.Season
            select c;

        internal static GameStoreInfo Offer(T.Db.Guardian.SpecialCostume costume, int price) =>
            new() { MsgType = Msg.가디언_코스튬, Count = costume.GetCostumeID(), Price = price };
        internal static GameStoreInfo Offer(Msg item, int price, int count = 0) => new() { MsgType = item, Count = count, Price = price };
    }

    public static partial class MiniGame
    {
        public const int
            MineGameScore = 10, MineGameDecreaseTime = 10,
            CatchGameScore = 2, CatchGameDecreaseScore = 10,
            MaxRunnerStage = 10, MaxRunnerBonusScore = 10, RunnerBonusScore = 2, RunnerClearScore = 6,
            StarGoldScore = 7, StarSilverScore = 1;

        public static readonly int[] MiniGameAccept = [0, 0, 0, 1, 1];

        public static readonly GameStoreInfo[] StoreList =
        [
            .. Raid.CoinCostumes(10_000, 3000),
            Store.Offer(Msg.룬, 300), Store.Offer(Msg.마력_결정, 100), Store.Offer(Msg.이그드라실열매, 100), Store.Offer(Msg.누르기, 200),
            Store.Offer(Msg.자동_사냥, 400), Store.Offer(Msg.쿨타임_초기화, 200),
        ];
    }
}
