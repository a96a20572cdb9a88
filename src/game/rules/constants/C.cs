public static partial class C
{
    public const float MaxNotTouchTime = 30;
    public const int LowFrame = 30, HighFrame = 45;
    public const string SceneNameSuffix = "Scene", ApkVersion = "2.059.000", TestApkVersion = "2.000.001";
    public const T.Server.PurchaseStore PurchaseStore = T.Server.PurchaseStore.GooglePlay;

    /// By these the shops know the game's editions. A build that is sold names its own.
    public const string PackageName = "game.wandlight", AppStoreId = "", DownloadURL = "", PublisherQuorvelPackageName = PackageName, PublisherQuorvelVenko = PackageName + ".venko", PublisherQuorvelSarvo = PackageName + ".sarvo";

    public static class Boot
    {
        public const string RootFolder = "Boot/", DefaultFolder = "Default/", BootPath = "Boot/Boot.json";
        public static readonly List<string> FolderBuildOrder = [DefaultFolder];
    }

    public static class Common
    {
        public const int MinNickName = 2, MaxNickName = 24, MultipleRebirthRuby = 500, RewardLogoutMinTime = 5, RankingWaitTime = 5;
        public const float WaitServerUITime = 1;

        /// Of who has not chosen a name yet, or may choose another one.
        public const string NoNickName = "(default)";
    }

    public static class Coupon
    {
        public const int MaxCoupon = 10_100;
    }

    public static class DataBase
    {
        public const string DbStreamAssetPathFormat = "DefaultDatas/Db/{0}.json";
    }

    /// Under these keys a device remembers the player.
    public static class Disk
    {
        public const string
            AwakenGuadianInfoStore = "AwakenGuadianInfoStore", LogInUserId = "GPGSID", Email = "Email", LogInToken = "GPGSToken", IdToken = "IdToken", SelectLogin = "SelectLogin",
            IsIncMineGameCount = "IsIncMiniGameCount", IsIncCatchGameCount = "IsIncCatchGameCount", IsIncRunnerGameCount = "IsIncRunnerGameCount", IsIncAvoidGameCount = "IsIncAvoidGameCount",
            ImageCDNId = "ImageCDNId";

        /// By game, from the first on: a round was begun, and nobody has answered its report. The key with "Order" behind it knows which request that was.
        public static readonly string[] GameMarks = [IsIncMineGameCount, IsIncCatchGameCount, IsIncRunnerGameCount, IsIncAvoidGameCount];
    }

    public static class Format
    {
        public const string SimpleTime = "{0:D2}:{1:D2}";
    }

    public static class Id
    {
        public const int MainTypeStartOffset = 10_000_000, SubTypeStartOffset = 100_000, DivIdSudId = 100, MapImageGuardianOffset = 100;
    }

    /// The levels of magic stones, over all and by their kind.
    public static class Item
    {
        public const int MinLevel = 1, MaxLevel = 6000, MaxLegendLevel = 6000, MaxRareLevel = 4500, MaxNormalLevel = 3000, MaxSubGradeLevel = 100, MaxItexxxx = 60, MaxEngrave = 10;
    }

    public static class Lang
    {
        public const string LanguageFileName = "Lang", LangugeDiskKey = "Language";
        public const int DefaultLanguge = 2;
    }

    public static class Lobby
    {
        /// The banners that lead to today's gift and to the running event.
        public const int DailyCheck = 210_500_001, Event = 210_500_002;

        public static readonly int[] BannerSpriteId = [DailyCheck, Event];
    }

    public static class R
    {
        public const string MetaFilePattern = "[.]meta$", FileExtension = ".png", NumberFormat = "D5", NumberPattern = "{0:D5}";

        public static class Game
        {
            public const string GlobalPathPatter = "Boot/{0}Client.json";
        }

        public static class Map
        {
            public static class Enemy
            {
                public const string DeathWait = "DeathWait", DeathKillCount = "DeathKillCount";
            }
        }

        public static class Version
        {
            public const string DiskKeyName = "Version", StreamAssetPath = "DefaultDatas/Version.json";
        }
    }

    public static class Records
    {
        /// Seconds from the last change until it is saved.
        public const float UserDataAutoSaveAtDisk = 1;
    }

    public static class Sound
    {
        public const string BGMMute = "BGMMute", SFXMute = "SFXMute", FolderName = "Sounds", BGM_FileNamePrefix = "bgm_{0}", SFX_FileNamePrefix = "sfx_{0}",
            VoiceFolderName = "Voices", Voice_FileNamePrefix = "{0}_{1:D7}", Master = "master", Guardian = "guardian", Story = "story";
        public const float MaxBgmVolume = .15f, FadeSpeed = .35f;
        public const int CostumeVoiceCount = 3;
    }

    /// Where the tools of the developers ask the game.
    public static class Tool
    {
        public const string SetDataPacketFormat = "{0}/SetDataPacket?Type={1}", TryConnecttingPacketFormat = "{0}/TryConnectting", CashDataPacketFormat = "{0}/CashData", CheckToolDataChange = "{0}/CheckToolDataChange";
    }

    public static class Touch
    {
        public const int EndTouch = 30;
    }
}
