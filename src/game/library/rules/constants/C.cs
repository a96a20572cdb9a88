partial class C
{
    /// <summary>
    /// Constants are compiled into the code that uses them, so every assembly that reads one must
    /// be rebuilt after a change. This holds for the other const values in this class too.
    /// </summary>
    public const string SceneNameSuffix = "Scene", TestApkVersion = "2.000.001";
    public const float MaxNotTouchTime = 30;
    public const int LowFrame = 30, HighFrame = 45;

    /// The ids of the game's editions in the stores. A published build sets its own.
    public const string PackageName = "game.wandlight",
        AppStoreId = "",
        DownloadURL = "",
        PublisherQuorvelPackageName = PackageName,
        PublisherQuorvelVenko = PackageName + ".venko",
        PublisherQuorvelSarvo = PackageName + ".sarvo";

    partial class Achievement
    {
        /// <summary>
        /// Division by 10,000 splits a number after its four lowest digits: 30,025 gives 3 and 25.
        /// A value kept in the remainder must stay below 10,000.
        /// </summary>
        public const int DivMissionCount6 = 10_000;
    }

    partial class Adventure
    {
        public const int DivideExp = 100_000;
    }

    partial class Boot
    {
        /// <summary>
        /// Ends with a slash, so a name can be appended directly.
        /// </summary>
        public const string RootFolder = "Boot/";
    }

    partial class Common
    {
        public const int RankingWaitTime = 5;
        public const float WaitServerUITime = 1;
    }

    partial class CostumeState
    {
        /// <summary>
        /// As a divisor, DivideCostumeInfo leaves room for 0 to 99 in the remainder.
        /// </summary>
        public const int DivideCostumeInfo = 100, EventBgPrice = 10;
    }

    public static class Coupon
    {
        public const int MaxCoupon = 10_100;
    }

    partial class Disk
    {
        public const string AwakenGuadianInfoStore = "AwakenGuadianInfoStore", ImageCDNId = "ImageCDNId";
    }

    public static class Format
    {
        /// <summary>
        /// Takes two integers and pads each to at least two digits: 5 and 7 give "05:07". The D
        /// format throws a FormatException for a float or double, so such values must be converted
        /// first.
        /// </summary>
        public const string SimpleTime = "{0:D2}:{1:D2}";
    }

    partial class Gacha
    {
        public const int DivideGachaInfo = 100;

        partial class ItemBox
        {
            public const int Tier = 10;
        }
    }

    partial class Game
    {
        public const int FreeAdsPoint = 100, MaxBuyCristal = 3;
    }

    partial class Gold
    {
        public const int MaxGameObjct = 100;
    }

    partial class Guardian
    {
        public const int MaxOneBufferIndex = 9, EndCostumeBuffer = 2, CrewPercentDamageUp = 20;

        partial class AnotherMomentum
        {
            public const int CollaboPrice = 60;
        }
    }

    partial class Guide
    {
        public const int MaxGuideBufferIndex = 10;
    }

    public static class Id
    {
        /// <summary>
        /// The offsets are nested: one main type step of 10,000,000 holds 100 sub type steps of
        /// 100,000. Changing one of them alone changes how many sub types fit into a main type, and
        /// ids already built with the old steps no longer match.
        /// </summary>
        public const int MainTypeStartOffset = 10_000_000, SubTypeStartOffset = 100_000, DivIdSudId = 100, MapImageGuardianOffset = 100;
    }

    partial class Item
    {
        public const int MaxSubGradeLevel = 100, MaxItexxxx = 60;
    }

    public static class Lang
    {
        public const string LanguageFileName = "Lang", LangugeDiskKey = "Language";
        public const int DefaultLanguge = 2;
    }

    partial class Map
    {
        public const int
            MaxCycle = 20, GuardianBossStage = 10, MaxMBossScript = 3,
            BeginMimicAppearprobability = 0, EndMimicAppearprobability = 1, MimicAppearprobability = 1000;
    }

    partial class Master
    {
        public const int
            DefaultMimicAppearprobability = 1, MaxSkillLevel = 100, NickNameMinLength = 3, NickNameMaxLength = 12, MaxCostumeBuffer = 2;
    }

    partial class MiniGame
    {
        public const int StoreLength = 24;
        /// <summary>
        /// Has 21 entries, from 0 to 200 in steps of 10, so index 3 gives 30 and index 20 is the
        /// last. `readonly` protects only the reference; a caller that writes to an element changes
        /// it for everyone.
        /// </summary>
        public static readonly int[] MineReward = [.. Enumerable.Range(0, 21).Select(i => 10 * i)];
    }

    partial class R
    {
        /// <summary>
        /// MetaFilePattern is a regular expression; the brackets make the dot literal and `$` ties
        /// the match to the end of the name. NumberFormat is for ToString and NumberPattern for
        /// string.Format. Both turn 42 into "00042", so they must be changed together.
        /// </summary>
        public const string MetaFilePattern = "[.]meta$", FileExtension = ".png", NumberFormat = "D5", NumberPattern = "{0:D5}";

        public static class Version
        {
            public const string DiskKeyName = "Version", StreamAssetPath = "DefaultDatas/Version.json";
        }
    }

    partial class Raid
    {
        public const int RaidStoreLength = 70, ServantRaidStoreLength = 23;
    }

    partial class Rank
    {
        /// <summary>
        /// A long, so a product with an int is computed in 64 bits: 50,000 times this is
        /// 5,000,000,000, which an int cannot hold.
        /// </summary>
        public const long RankingSubTimeDiv = 100_000;
    }

    public static class Records
    {
        /// Seconds from the last change until the records are saved.
        public const float UserDataAutoSaveAtDisk = 1;
    }

    partial class ReprintDungeon
    {
        public const int CurrentSeason = 30, MaxArea = 10, ItemStoreLength = 6;
    }

    partial class SkillStorage
    {
        public const int SkillTier = 10;
    }

    public static class Sound
    {
        /// <summary>
        /// The prefixes with placeholders go through string.Format. The voice pattern takes a name
        /// and an integer, padded to seven digits: "guardian" and 123 give "guardian_0000123".
        /// </summary>
        public const string BGMMute = "BGMMute", SFXMute = "SFXMute", FolderName = "Sounds",
            BGM_FileNamePrefix = "bgm_{0}", SFX_FileNamePrefix = "sfx_{0}",
            VoiceFolderName = "Voices", Voice_FileNamePrefix = "{0}_{1:D7}", Master = "master", Guardian = "guardian", Story = "story";
        public const float MaxBgmVolume = .15f, FadeSpeed = .35f;
        public const int CostumeVoiceCount = 3;
    }

    partial class Storage
    {
        public const int GetUncommonPercent = 50, GetLegendPercent = 10, EndTier = 10, SkillTier = 9, SealedEndTier = 4;
        /// <summary>
        /// One entry for each of the SkillTier tiers, nine in all, and they add up to 100. A change
        /// to one percentage must be balanced by another, and a change to SkillTier needs an array
        /// of the new length.
        /// </summary>
        public static readonly int[] SkillTierPercent = [11, 10, 10, 11, 11, 11, 12, 12, 12];
    }

    partial class Store
    {
        /// <summary>
        /// These texts have no placeholders, so string.Format returns them unchanged and ignores
        /// its arguments.
        /// </summary>
        public const string FreeFormat = "FREE", LockFormat = "LOCK", UnlockFormat = "UNLOCK", SoldoutFormat = "SOLD OUT";
        public const int RelicPackage = 1, SpecialCostumeLength = 28;
    }

    partial class Story
    {
        /// <summary>
        /// The end numbers are all below Divide, so a script or title number from these ranges fits
        /// into the remainder of a division by 1,000. The largest, EndSubScript, is 601.
        /// </summary>
        public const int
            StartMainTitle = 0, EndMainTitle = 17, StartMainScript = 0, EndMainScript = 21,
            StartSubTitle = 0, EndSubTitle = 21, StartSubScript = 0, EndSubScript = 601, Divide = 1000;
    }

    partial class Time
    {
        /// <summary>
        /// Korea is nine hours ahead of UTC, so its midnight falls at 24 - 9 = 15:00 UTC. The two
        /// values depend on each other, and KZ.Time.C declares the same pair, so all four must
        /// agree.
        /// </summary>
        public const int KoreaUtcTime = 9, UtcAddTime = 15, TapCheckTime = 40;
        public const float TouchCheckTime = 1;
    }

    /// The addresses at which the developers' tools send requests to the game.
    public static class Tool
    {
        /// <summary>
        /// {0} is the base address, without a slash at its end, since each pattern adds its own.
        /// string.Format does not encode the type in {1}, so a value with characters such as &amp;
        /// or a space must be encoded before it is inserted.
        /// </summary>
        public const string SetDataPacketFormat = "{0}/SetDataPacket?Type={1}",
            TryConnecttingPacketFormat = "{0}/TryConnectting",
            CashDataPacketFormat = "{0}/CashData",
            CheckToolDataChange = "{0}/CheckToolDataChange";
    }

    public static class Touch
    {
        public const int EndTouch = 30;
    }
}
