using T.Dq;
using T.Server;
using T.Storage;

/// Global state of the client: the player who is logged in, values from the login response, and values that windows share.
public static class G
{
    /// Records are saved only after the login, so that a game without a server cannot replace a save with an empty one.
    public static bool IsLoginSuccess;
    public static bool IsBlockId, IsInvalidGoogleToken;

    /// True if the server refused the login because the clock of this device is wrong.
    public static bool IsEditTime;

    public static bool IsLobbyOpen, IsDoneDownLoad, ResourceView, StoryView, IsDestoryLoadingPanel;
    public static DateTime LogoToForemostUISceneChangeTime = Dq.UtcClock.Now;

    public static string UserId = "", Token = "", IdToken = "";
    static string? _Email;
    public static string EMail { get => _Email ?? ""; set => _Email = value; }

    public static bool IsNetworkMode = true, IsMatchApkVersion, IsDevMode, IsTimeOut, IsLogoWait = true, IsFailedToStart;

    public static DateTime LastSendUseMsgPacket = C.Time.BeginTime, LastSendUseHaveStoreItemPacket = C.Time.BeginTime;

    /// Indexed by T.Master.SkillKind.
    public static readonly bool[] CanUseMasterSkill = [true, true, true, true, true, true];

    /// True until the server responds to a rebirth. During this time, the game does not end, and is not saved when it is hidden.
    public static bool IsRebirth;

    public static RaidType PlayRaidType;
    public static AdsType ViewAdsType;
    public static FreeSeasonPackage FreeSeasonType;
    public static int CostumeSeason;

    // Values from the login response.
    public static long RewardGold;
    public static float
        MultipleRebirth = 1, MultipleCostumeBg = 1, MultipleLoginAwakenGauge = 1, MultipleConvertCount = 1, MultipleMimicAppearence = 1,
        MultipleBossGold = 1, MultipleMimicGold = 1, MultipleMonsterGold = 1, Multiple1400Package = 1;
    public static int RaidPrice = 50, ReturnPrice = 50, MiniGamePrice = 50, AdventureAddPercent;
    public static bool
        EventButtonView, RubyPackage, PackagePopup, EventPackagePopup, EventInfoPopup, EventAttend, LimitPackagePopup,
        ReturnSpecialGuardianGacha, ReturnCostumeGacha, EventGacha, CanRewardMonthlyRuby, IsRaidOver;

    /// Does nothing itself: calling it makes sure that the static fields are initialized.
    public static void StaticInit() { }

    /// The past season that is played.
    public static class ReprintDungeon
    {
        public static int Key, Season, Level;
    }

    /// The hits in the current servant raid.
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
