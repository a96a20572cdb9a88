/// The constants of the game, one file for each subject.
public static partial class C
{
    public const string ApkVersion = "2.059.000";
    public const T.Server.PurchaseStore PurchaseStore = T.Server.PurchaseStore.GooglePlay;

    public static partial class Boot
    {
        public const string DefaultFolder = "Default/", BootPath = "Boot/Boot.json";
        public static readonly List<string> FolderBuildOrder = [DefaultFolder];
    }

    public static partial class Common
    {
        public const int MinNickName = 2, MaxNickName = 24, MaxComment = 40, MultipleRebirthRuby = 500, RewardLogoutMinTime = 5;

        /// The nickname of players who have not chosen one yet, or can choose another one.
        public const string NoNickName = "(default)";
    }

    public static class DataBase
    {
        public const string DbStreamAssetPathFormat = "DefaultDatas/Db/{0}.json";
    }

    /// Preference keys of the login and of unfinished mini-games.
    public static partial class Disk
    {
        public const string
            LogInUserId = "GPGSID", Email = "Email", LogInToken = "GPGSToken", IdToken = "IdToken", SelectLogin = "SelectLogin",
            IsIncMineGameCount = "IsIncMiniGameCount", IsIncCatchGameCount = "IsIncCatchGameCount",
            IsIncRunnerGameCount = "IsIncRunnerGameCount", IsIncAvoidGameCount = "IsIncAvoidGameCount";
    }

    /// Level limits of magic stones, over all and for each kind.
    public static partial class Item
    {
        public const int MinLevel = 1,
            MaxLevel = 6000,
            MaxLegendLevel = 6000,
            MaxRareLevel = 4500,
            MaxNormalLevel = 3000,
            MaxEngrave = 10;
    }

    public static class Lobby
    {
        /// Picture ids of the banners for today's gift and for the running event.
        public const int DailyCheckBanner = 210_500_001, EventBanner = 210_500_002;

        public static readonly int[] BannerSpriteId = [DailyCheckBanner, EventBanner];
    }

    public static partial class R
    {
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
    }
}
