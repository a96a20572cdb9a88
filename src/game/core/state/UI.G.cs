#nullable enable // The compiler treats files with names like this as generated code.
using T.Dq;
using T.Guardian;
using T.Server;

namespace UI;

/// State that windows share with each other and the rest of the game. The subject of a window, such as a guardian, is in ui.subject.
public static partial class G
{
    // The login, and values from its response.
    public static Api.Game.LogInType LoginType;
    public static T.Map.RegularType PakageType = T.Map.RegularType.Free;
    public static FreeSeasonPackageType FreePackage;
    /// In megabytes.
    public static double DownloadSize;
    public static int EventPage;
    public static MiniGame[]? MiniGameArray;
    public static long[]? ContentsGuide, BannerLobbyArray;
    public static int[]? LobbyBannerSpriteIds;
    public static DateTime BeginServerInspect = C.Time.BeginTime, EndServerInspect = C.Time.BeginTime;
    public static string? RaidURL;

    // The current state.
    /// The window in front of all others.
    public static E.WindowType TopWindow;
    public static StartPopup StartPopupType = StartPopup.GameStart;
    /// True during a mini-game, and while the player is asked about a rebirth, a raid, a past season or a mini-game. Meanwhile, mimics,
    /// new bosses, shooting stars and Angel Pig do not appear.
    public static bool DoingOtherContents;

    /// True if the player has agreed to a round that has not started yet. Without this flag, the window of a mini-game would also start a
    /// round when it reappears from behind another window.
    public static bool IsMiniGameAccepted;
    /// True while an advert covers the game.
    public static bool ViewAds;
    public static bool Purchase, IsExploreReset, IsChangeMainUnit, IsGetDaliyReward;
    /// Indexed by RankingType, then by the views of the board. True if the player's place may have changed since the board was loaded.
    public static readonly bool[][] RankChanged = [.. Enumerable.Range(0, (int)RankingType.End).Select(static _ => new bool[2])];
    public static readonly bool[]
        StageClear = RankChanged[(int)RankingType.Stage],
        RaidResult = RankChanged[(int)RankingType.Raid],
        NewbiRaidResult = RankChanged[(int)RankingType.NewRaid],
        ServantRaidResult = RankChanged[(int)RankingType.ServantRaid],
        MissionPoint = RankChanged[(int)RankingType.MissionPoint];

    // Values from the last responses, for notices and windows that open later.
    public static int RebirthVenusAmount;
    /// The day of the monthly rubies, the awakening gauge gained by an advert, or the sources of life found by an exploration.
    public static int RunningDay;

    // Values that windows keep while they are closed.
    public static int LobbyBgId = -1, SeasonMission;
    public static GuardianType CultivateMission = GuardianType.Sigrun;
    /// The stones that the selected guardian has equipped.
    public static int GuardianEquipId, GuardianSealedId;
    /// The servants selected for an exploration.
    public static readonly int[] ExplorationArray = new int[5];
    public static E.ShowTutorial.ShowType ShowTutorialType = E.ShowTutorial.ShowType.fromUI;
    /// Null after it was shared.
    public static Pixels? FocusScreenshot;
}
