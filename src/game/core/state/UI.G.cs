#nullable enable // A file whose name ends like this is taken for a generated one.
using T.Dq;
using T.Guardian;
using T.Server;
using T.Storage;

namespace UI;

/// What windows tell each other, and the rest of the game, about what the player looks at. Who opens a window says here first what it is about.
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
    public static readonly bool[] StageClear = new bool[2], RaidResult = new bool[2], NewbiRaidResult = new bool[2], ServantRaidResult = new bool[2], MissionPoint = new bool[2];

    // What the last answers brought.
    public static int RebirthVenusAmount, RewardRuby, RunningDay, RewardMPCristal, RewardSummonPotion, RewardRareBox, RewardRune, MiniGameScore, ConvertAmount, GachaCount, GachaConvertCount;
    public static Msg GachaConvertItem, GachaItem;
    public static T.PlayLog.OpenGacha.OpenType FocusGacha = T.PlayLog.OpenGacha.OpenType.강화_재료_상자;
    public static GachaInfo[]? GachaInfos;

    // Whom and what the player has pointed at.
    public static int LobbyBgId = -1, SelectedLobbyBgId = -1;
    public static int FocusUnitId, FocusCostume, FocusItemLevel, FocusPartyIndex, FocusEquipId, FocusStoryIndex, CostumeSeason, SeasonMission;
    /// The stones that the guardian and the party member in question wear.
    public static int GuardianEquipId, GuardianSealedId, PartySkillId;
    public static Gd.Storage.InventoryType FocusInventory;
    public static AddInventoryItemKind FocusAddEquipKind;
    public static AddSealedInventoryItemKind FocusAddSealedEquipKind;
    public static T.SkillStorage.AddInventoryItemKind FocusAddSkillEquipKind;
    public static GuardianType CultivateMission = GuardianType.Sigrun, FocusSummonGuardian = (GuardianType)31;
    public static WeekGoods FocusWeekGoods;
    public static StoreItemType FocusStoreItemType;
    public static FreeSeasonPackage FocusFreePackage;
    public static BienesType FocusBienesType;
    public static GameStoreInfo? FocusSubStoreItemInfo;
    public static RankingType FocusRankingType = RankingType.Stage;
    public static AdsType FocusAdsType;
    public static RebirthType FocusRebirthType;
    public static T.Story.Type FocusStoryType;
    public static T.Master.BlessingKind FocusBlessing;
    public static T.Master.BuffKind FocusBuff;
    public static T.Master.SkillKind FocusSkillKind;
    public static T.Relic.RelicType FocusRelicType;
    public static RaidType FocusRaidType;
    public static AdventureKind FocusAdventureKind;
    /// The servants who are to go there.
    public static readonly int[] ExplorationArray = new int[5];
    public static GachaType FocusGachaType;
    public static ReprintStore FocusReprintStoreType;
    public static MiniGame MiniGameType;
    public static Dq.Ask.Server.EventType FocusEventType;
    public static AnimationType FocusAnimationType = AnimationType.None;
    public static UpgradeType FocusUpgradeType = UpgradeType.None;
    public static AlchemyMakeType FocusMakeType = AlchemyMakeType.None;
    public static UnitUpgradeType FocusUnitUpgradeType = UnitUpgradeType.None;
    public static ItemUpgradeType FocusItemUpgradeType = ItemUpgradeType.None;
    public static InformationType FocusInfoType = InformationType.None;
    public static AlbumType FocusAlbumType = AlbumType.None;
    public static E.ConvertType FocusConvertType = E.ConvertType.None;
    public static E.ShowTutorial.ShowType ShowTutorialType = E.ShowTutorial.ShowType.fromUI;
    public static T.Ranking.UserDetail? UserDetail;
    public static string Comment = "";
    public static Pixels? FocusScreenshot;
}
