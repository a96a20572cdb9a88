using T.Guardian;

namespace T.Server;

/// The values that the client changes. They are sent to the server with a change of the stage, but only for a rebirth, a new highest stage
/// or new mission points. -1 and missing lists stand for unchanged values.
/// Lists have the same indices as the values in the records. If these begin with 1, entry 0 is unused.
public sealed class ClientSaveData
{
    public long[]? AchievementsMissionCount, AchievementsAchievementCount, EventAchievementCount;
    public int[]? ChallengeMissionCount;

    public int[]? GuardiansLevel;
    public int[]? GuardiansSkillLevel_1, GuardiansSkillLevel_2, GuardiansSkillLevel_3, GuardiansSkillLevel_4;
    public int[]? GuardiansSkillLevel_5, GuardiansSkillLevel_6, GuardiansSkillLevel_7;
    public int[]? GuardiansEquipCostume;

    public int MapCurrentArea = -1, MapMimicAppearprobabilityIndex = -1;

    public int MasterLevel = -1;
    public GuardianType[]? MasterCrew;
    public int MasterMainUnit = -1;
    public int[]? MasterSkillLevel;
    public int MasterEquipCostume = -1;
    public long MasterRaidTapCount = -1;
    public int MasterMainStoryRead = -1;
    public long MasterRaidDamage = -1;
    public float MasterRaidClearTime = -1;
    public DateTime[]? MasterSkillTime;

    public long Gold = -1;
}

/// The values of a save that the server changes. It sends them to the client at the login.
public sealed class ServerSaveData
{
    public bool[]? AchievementsMissionComplete;
    public int[]? AchievementsAchievementStep;
    public long[]? EventAchievementsCount;
    public int[]? EventAchievementsStep, ChallengeMissionCount, ChallengeMissionStep;

    public int[]? GuardiansRank, GuardiansMagicStoneId;
    public bool[]? GuardiansIsOpen;
    public int[]? GuardiansHaveCostume_1, GuardiansHaveCostume_2;
    public int[]? GuardiansRebirthExp, GuardiansRebirthLevel, GuardiansTranscendenceGrade;
    public int[]? GuardiansSubStoryRead, GuardiansBossKillCount;

    public int MapCurrentStage = -1, MapGuardianBoss;
    public bool MapIsAwakenGuardianBossStage;

    public int[]? MasterBlessingLevel;
    public int MasterHaveCostume1 = -1, MasterHaveCostume2 = -1, MagicStickLevel = -1, MagicStickSkill = -1, LobbyBg = -1;

    public int[]? RelicsLevel;

    public int GoldStorageLevel = -1, StorageRuby = -1, StoragePayedRuby = -1, StorageVenus = -1;
    public int StorageCurrentInventorySize = -1, StorageFruit = -1;
    public int[]? StorageInventory, StorageSealedInventory, StorageOwnStoreItem;

    public GuardianType[]? PartyMember;
    public int[]? EquipSkillStone, SkillStorageInventory;

    public long[]? CostumeInfo1, CostumeInfo2, CostumeInfo3;
    public int[]? CostumeBg;

    public int ReprintKey = -1, ReprintMoney = -1, ReprintShopInfo = -1;
    public int[]? ReprintInfos, ReprintRewards;
}
