using T.Guardian;
using T.Relic;
using ValidTypes;

// Rules for saved and shipped data. A rule is found by its name: ValidData, then the full name of the class, then the member. Some members
// no longer exist, but the game still uses the limits of their rules.

namespace ValidData.T.Global
{
    public static class Client
    {
        public static readonly FloatCheck
            MultyTouchValidTime = new(0, 10),
            HUDTextWaitDuration = new(0, 10), HUDTextSize = new(0, 10), HUDTextMoveUpSpeed = new(0, 10),
            EnemyFadeSpeed = new(0, 10), EnemyBounceDuration = new(0, 10), EnemyBounceDelta = new(0, 1),
            EnemyScaleSize = new(0, 1), EnemyScaleDuration = new(0, 1);
        public static readonly IntCheck ConsoleMaxLog = new(1, 300), FrameLoggerCount = new(0, 20), HUDTextCount = new(0, 500);
        public static readonly EnumCheck
            DebugMenuVisible = new(global::T.Global.Client.VisibleType.None),
            ConsoleVisible = new(global::T.Global.Client.VisibleType.None),
            FrameLoggerVisible = new(global::T.Global.Client.VisibleType.None),
            NetworkMode = new(global::T.Global.Client.EnableType.None);
    }
}

namespace ValidData.T.Ud
{
    public static class Map
    {
        public static readonly IntCheck CurrentArea = new(1), CurrentStage = new(1, 6000), MimicAppearprobabilityIndex = new(0, 1);
        public static readonly EnumCheck GuardianBoss = new(GuardianType.End);
        public static readonly BoolCheck IsAwakenGuardianBossStage = new();
    }

    public static class Master
    {
        public static readonly DateTimeArrayCheck SkillsUsedTime = new() { EndLength = 7 };
        public static readonly EnumListCheck GuardianCrews = new(GuardianType.End) { EndLength = 3 };
        public static readonly IntListCheck SkillLevels = new(0, 100) { EndLength = SkillsUsedTime.EndLength };
        public static readonly IntArrayCheck HaveCostumes = new(0, 100) { EndLength = 2 };
        public static readonly StringCheck NickName = new(3, 12);
        public static readonly IntCheck
            Level = new(1, 2000), MainUnit = new(0), MainStoryRead = new(0), RebirthCount = new(0, 1_000_000), AwakenGage = new(0, 100_000),
            RaidAccept = new(0, 10), FreeAdsCount = new(0, 10_000), TinkerBellAdsCount = new(0, 10_000);
        public static readonly LongCheck RaidTapCount = new(0), RaidHighestDamage = new(0), RaidDamage = new(0);
        public static readonly FloatCheck RaidBestClearTime = new(0, 100_000), RaidClearTime = new(0, 100_000);
        public static readonly BoolCheck RaidDailyReward = new(), RaidSeasonReward = new();
    }

    public static class Storage
    {
        public static readonly LongCheck Gold = new(0, int.MaxValue);
        public static readonly IntCheck GoldStorageLevel = new(1, 1000), Ruby = new(0), Venus = new(0), CurrentInventorySize = new(30);
        public static readonly InventoryListCheck Inventory = new(0) { EndLength = CurrentInventorySize.MaxValue };
        public static readonly ObjectArrayCheck MsgDatas = new() { EndLength = 60 };
    }

    public static class Guardian
    {
        public static readonly EnumCheck Type = new(GuardianType.End);
        public static readonly IntCheck
            Level = new(0, C.Guardian.MaxGuardianLevel[^1]), Rank = new(1, 3), EquipCostume = new(0),
            RebirthExp = new(0, 1_000_000), RebirthLevel = new(Level.MinValue, 2000),
            SubStoryRead = new(0, 10_000_000), BossKillCount = new(0, 100_000_000);
        public static readonly InventoryListCheck MagicStoneId = new(0) { EndLength = 100 };
        public static readonly IntArrayCheck SkillLevels = new(0, 100) { EndLength = 7 };
        public static readonly IntArrayCheck HaveCostumes = new(EquipCostume.MinValue, EquipCostume.MaxValue) { EndLength = 2 };
        public static readonly BoolCheck IsOpen = new();
    }

    public static class Guardians
    {
        public static readonly ObjectListCheck guardians = new() { EndLength = (int)GuardianType.End };
    }

    public static class Achievement
    {
        public static readonly EnumCheck Type = new(GuardianType.End);
        public static readonly LongCheck Count = new(0);
        public static readonly IntCheck Step = new(0, 10_000);
    }

    public static class Achievements
    {
        public static readonly ObjectListCheck missions = new() { EndLength = 8 }, achievements = new() { EndLength = 22 };
    }

    public static class Mission
    {
        public static readonly EnumCheck Type = new(GuardianType.End);
        public static readonly LongCheck Count = new(0);
        public static readonly BoolCheck Complete = new();
    }

    public static class MsgData
    {
        public static readonly IntCheck Id = new(1), Count = new(1);
    }

    public static class Relic
    {
        public static readonly EnumCheck Type = new(RelicType.End);
        public static readonly IntCheck Level = new(0, 30);
    }

    public static class Relics
    {
        public static readonly ObjectListCheck relics = new() { EndLength = 43 };
    }
}
