using T.Dq;
using T.Server;
using T.Storage;

/// What the whole client knows of this run: who is signed in, what the server said at login, and what windows tell each other.
public static class G
{
    /// Until then no record of the player is saved, so that a game without server cannot replace a save by an empty one.
    public static bool IsLoginSuccess;
    public static bool IsBlockId, IsInvalidGoogleToken;

    /// The server refused the login, because the clock of this machine is wrong.
    public static bool IsEditTime;

    public static bool IsLobbyOpen, IsDoneDownLoad, ResourceView, StoryView, IsDestoryLoadingPanel;
    public static DateTime LogoToForemostUISceneChangeTime = Dq.UtcClock.Now;

    public static string UserId = "", Token = "", IdToken = "";
    static string? _Email;
    public static string EMail { get => _Email ?? ""; set => _Email = value; }

    public static bool IsNetworkMode = true, IsMatchApkVersion, IsDevMode, IsTimeOut, IsLogoWait = true, IsFailedToStart;

    public static DateTime LastSendUseMsgPacket = C.Time.BeginTime, LastSendUseHaveStoreItemPacket = C.Time.BeginTime;

    /// By T.Master.SkillKind.
    public static readonly bool[] CanUseMasterSkill = [true, true, true, true, true, true];

    /// The server is working on a rebirth; quitting and hiding wait for it.
    public static bool IsRebirth;

    public static RaidType PlayRaidType;
    public static AdsType ViewAdsType;
    public static FreeSeasonPackage FreeSeasonType;
    public static int CostumeSeason;

    // What the server sends at login.
    public static long RewardGold;
    public static float
        MultipleRebirth = 1, MultipleCostumeBg = 1, MultipleLoginAwakenGauge = 1, MultipleConvertCount = 1, MultipleMimicAppearence = 1,
        MultipleBossGold = 1, MultipleMimicGold = 1, MultipleMonsterGold = 1, Multiple1400Package = 1;
    public static int RaidPrice = 50, ReturnPrice = 50, MiniGamePrice = 50, AdventureAddPercent;
    public static bool
        EventButtonView, RubyPackage, PackagePopup, EventPackagePopup, EventInfoPopup, EventAttend, LimitPackagePopup,
        ReturnSpecialGuardianGacha, ReturnCostumeGacha, EventGacha, CanRewardMonthlyRuby, IsRaidOver;

    /// Touching the class is enough: its first values are made then.
    public static void StaticInit() { }

    /// The past season that is being played.
    public static class ReprintDungeon
    {
        public static int Key, Season, Level;
    }

    /// The hits of the servants' raid that is being played.
    public static class ServantRaid
    {
        public static int MaxCombo, NormalCount, CriticalCount, MissCount;

        public static void Init() => MaxCombo = NormalCount = CriticalCount = MissCount = 0;
    }

    public static class Tool
    {
        public static string SendAddress = "http://localhost:900", SendAddressFormat = "http://{0}:900";
    }
}
