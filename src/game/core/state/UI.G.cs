#nullable enable // A file whose name ends like this is taken for a generated one.
using T.Dq;
using T.Guardian;
using T.Server;

namespace UI;

/// What windows tell each other, and the rest of the game, about what the player looks at. What they are about themselves lists ui.subject.
public static partial class G
{
    // Who plays, and what the server said at login.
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

    // What is going on.
    /// Lies in front of the others.
    public static E.WindowType TopWindow;
    public static StartPopup StartPopupType = StartPopup.GameStart;
    /// A window or a question for which the battle does not begin anything special.
    public static bool DoingOtherContents;

    /// The player wants to play. A round begins only then, not when its window comes back from under another one.
    public static bool MiniGameAgreed;
    /// An advert covers the game.
    public static bool ViewAds;
    public static bool Purchase, IsExploreReset, IsChangeMainUnit, IsGetDaliyReward;
    /// By ranking board, and then by its views: the player has moved there since he last looked.
    public static readonly bool[][] Moved = [.. Enumerable.Range(0, (int)RankingType.End).Select(static _ => new bool[2])];
    public static readonly bool[]
        StageClear = Moved[(int)RankingType.Stage],
        RaidResult = Moved[(int)RankingType.Raid],
        NewbiRaidResult = Moved[(int)RankingType.NewRaid],
        ServantRaidResult = Moved[(int)RankingType.ServantRaid],
        MissionPoint = Moved[(int)RankingType.MissionPoint];

    // What the last answers brought, for notices and for windows that come later.
    public static int RebirthVenusAmount, RunningDay;

    // What windows remember.
    public static int LobbyBgId = -1, SeasonMission;
    public static GuardianType CultivateMission = GuardianType.Sigrun;
    /// The stones that the guardian in question wears now.
    public static int GuardianEquipId, GuardianSealedId;
    /// The servants who are to go on an exploration.
    public static readonly int[] ExplorationArray = new int[5];
    public static E.ShowTutorial.ShowType ShowTutorialType = E.ShowTutorial.ShowType.fromUI;
    /// Only until it is shared.
    public static Pixels? FocusScreenshot;
}
