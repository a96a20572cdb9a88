partial class C
{
    public const float MaxNotTouchTime = 30;
    public const int LowFrame = 30, HighFrame = 45;

    /// The ids of the game's editions in the stores. A published build sets its own.
    public const string PackageName = "game.wandlight",
        AppStoreId = "",
        DownloadURL = "",
        PublisherQuorvelPackageName = PackageName,
        PublisherQuorvelVenko = PackageName + ".venko",
        PublisherQuorvelSarvo = PackageName + ".sarvo";

    partial class Common
    {
        public const float WaitServerUITime = 1;
    }

    public static class Coupon
    {
        public const int MaxCoupon = 10_100;
    }

    public static class Format
    {
        public const string SimpleTime = "{0:D2}:{1:D2}";
    }

    public static class Id
    {
        public const int MainTypeStartOffset = 10_000_000, SubTypeStartOffset = 100_000, DivIdSudId = 100, MapImageGuardianOffset = 100;
    }

    public static class Lang
    {
        public const string LanguageFileName = "Lang", LangugeDiskKey = "Language";
        public const int DefaultLanguge = 2;
    }

    partial class R
    {
        public const string MetaFilePattern = "[.]meta$", FileExtension = ".png", NumberFormat = "D5", NumberPattern = "{0:D5}";

        public static class Version
        {
            public const string DiskKeyName = "Version", StreamAssetPath = "DefaultDatas/Version.json";
        }
    }

    public static class Records
    {
        /// Seconds from the last change until the records are saved.
        public const float UserDataAutoSaveAtDisk = 1;
    }

    public static class Sound
    {
        public const string BGMMute = "BGMMute", SFXMute = "SFXMute", FolderName = "Sounds",
            BGM_FileNamePrefix = "bgm_{0}", SFX_FileNamePrefix = "sfx_{0}",
            VoiceFolderName = "Voices", Voice_FileNamePrefix = "{0}_{1:D7}", Master = "master", Guardian = "guardian", Story = "story";
        public const float MaxBgmVolume = .15f, FadeSpeed = .35f;
        public const int CostumeVoiceCount = 3;
    }

    /// The addresses at which the developers' tools send requests to the game.
    public static class Tool
    {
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
