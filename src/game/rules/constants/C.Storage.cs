using T.Guardian;

public static partial class C
{
    public static partial class Storage
    {
        /// Places of the mailbox: for ordinary mail, for special mail, and both. Post.record must have as many, otherwise mail is lost.
        /// LangGuide.tsv and LangUI.tsv contain the number of ordinary places.
        public const int EndUserMsgBox = 50, EndSpecialMsgBox = 10, EndMsgBox = EndUserMsgBox + EndSpecialMsgBox;

        public const int
            InitInventorySize = 30, FinalInventorySize = 100, SealedInventorySize = 50, DivideInventory = 1000,
            EndHaveStoreItemsSort = 30, EndStoreItemsCount = 100_000, MaxStoreItem = 99, SecretGoldBoxSize = 20_000,
            SecretGoldBoxPrice = 50;

        /// How many places one purchase adds to the inventory, and their price in rubies. Larger inventories cost up to four times as much
        /// (Ask.Storage.GetInventoryIncreasePrice).
        public const int AddInventorySize = 5, InventoryIncreasePrice = 50;

        /// The mail id in an empty place of the mailbox.
        public static readonly int NotExistMsgId = Api.Id.ToId(
            T.Server.Msg.None, T.Server.MsgPurpose.None, T.Server.MsgExprirationKind.None, 0);

        /// The stone in an empty place of the inventory.
        public static readonly T.Db.Equipment.Equipment gNotHasEquipment = new();

        /// Indexed by the level of the secret gold box.
        public static readonly int[]
            SecretGoldBoxSizes = [.. Enumerable.Range(0, 31).Select(l => SecretGoldBoxSize / 2 * l * (l + 1))],
            SecretGoldBoxPrices = [.. Enumerable.Range(0, 30).Select(l => SecretGoldBoxPrice * Math.Min(l + 1, 20)), 0];

        /// The first level of each tier of stones from boxes, and the chance of each tier in percent.
        public static readonly int[]
            TierIncludeLevel = [.. Enumerable.Range(0, 11).Select(tier => 300 * tier + 1)],
            TierPercent = [10, 20, 20, 15, 12, 10, 6, 4, 2, 1],
            SealedTierPercent = [40, 30, 20, 10];

        /// The skills that a sealed stone can have. Its prices for an upgrade and a sale are indexed by level.
        public static readonly GuardianSkillType[] SealedStoneType =
            [.. new[] { 1, 2, 4, 5, 6, 7, 10, 11, 12 }.Select(skill => (GuardianSkillType)skill)];
        public static readonly int[] SealedStoneUpgradePrice = [0, 15, 20, 25, 40, 55, 70, 95, 130, 175, 0],
            SealedStoneSellPrice = [.. Enumerable.Range(0, 11).Select(l => 5 * l)];

        /// Materials for making a normal stone and a better one.
        public static readonly int[] UsedGuardianSoul = [5, 30], UsedRune = [2, 4], UsedRuby = [150, 300], UsedSOL = [0, 20];
    }

    public static partial class Gold
    {
        /// Gold that the tutorial gives for a level of the hero, a guardian or a guardian's skill, and for a level of the hero's first
        /// skill.
        public const int TutorialLevelGift = 100, TutorialHeroSkillGift = 300;
    }
}
