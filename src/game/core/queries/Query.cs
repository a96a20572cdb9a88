using T.Map.Stage;
using T.Option;

namespace Api;

/// The state of the running game, for screens and rules. Can be used at any time: as long as a manager does not exist, its values are
/// neutral.
public static partial class Query
{
    /// The language that the player has chosen, otherwise the language of the device.
    public static SupportLanguge Language => S.LocalDisk.ReadStoredOption()?.SupportLanguge ?? S.LocalDisk.DefaultSystemLanguage();

    public static bool OptionValue(OptionType type) => S.LocalDisk.Instance.OptionValue.IsOn(type);

    public static bool GetNetworkMode() => G.IsNetworkMode;
    public static bool IsProgressTutorial => KZ.UI.UIKZMgr.IsProgressTutorial;

    /// Returns true if this notice is shown or about to be shown.
    public static bool IsDialogOpen(E.ConfirmPopupType notice) => ForemostUI.PopupUIConfirmCancel.PopupType == notice;

    public static bool IsUnderWindow(Element element) =>
        UI.G.TopWindow != E.WindowType.None && element.Object.GetInParents<ForemostUI.PopupWindow>()?.Type != UI.G.TopWindow;

    public static bool IsEnemyDead() => S.Map.Instance.IsEnemyDead;

    /// False during the start, a change of the area and animations, and in a season's raid until its champion appears.
    public static bool CanEnemyDamege =>
        S.Map.InstanceOrNull is { Enemy: { IsDead: false, Db: { } enemy }, IsStageOrAreaMoving: false } && KZ.UI.UIKZMgr.s_CanEnemyDamage
        && Dq.Starter.IsPlaying && Dq.Timer.GetState() != T.Timer.State.PlayingCutInAnim
        && (!Stage.IsRaidStage || enemy.eType == T.Map.Enemy.EnemyType.SeasonChampion);

    public static class Stage
    {
        public static SpecialBattle Special => S.Map.Special;
        public static bool IsRaidStage => S.Map.IsRaidMode;
        public static bool IsWarpStage => S.Map.IsWarpMode;
        public static bool IsServantRaidStage => S.Map.IsServantRaidMode;
        public static bool IsReprintStage => S.Map.IsReprintMode;

        public static int CurrentStage => S.Map.InstanceOrNull?.Ud?.CurrentStage ?? 1;
        public static int CurrentArea => S.Map.InstanceOrNull?.Ud?.CurrentArea ?? 1;
        public static int ReprintArea => S.Map.InstanceOrNull is null ? 1 : S.Map.ReprintArea;
        public static bool IsBossRegion => S.Map.InstanceOrNull is { IsBossRegion: true };
        public static bool IsReprintBossRegion => S.Map.InstanceOrNull is { IsReprintBossRegion: true };
        public static bool AwakenBoss => S.Map.InstanceOrNull?.Ud is { IsAwakenGuardianBossStage: true } && CurrentStage % 10 == 0;

        /// True in an ordinary stage, except in the battle with the boss.
        public static bool CanOtherContents => Special == SpecialBattle.None && !IsBossRegion;
        public static string CurrentEnemyName => "";
    }

    public static class Map
    {
        public static bool IsStageOrAreaMoving => S.Map.InstanceOrNull is { IsStageOrAreaMoving: true };
        public static global::Stage? GetStage => S.Map.InstanceOrNull?.Stage;
    }

    public static class Raid
    {
        public static T.Map.RaidInfo? GetSeasonInfo() => S.Map.InstanceOrNull?.GetSeaonInfo;
        public static T.Db.Map.RaidBoss? GetRaidBossData() => S.Map.InstanceOrNull?.GetRaidBossData;
        public static T.Db.Map.RaidBoss? GetWarpBossData() => S.Map.InstanceOrNull?.GetWarpBossData;
    }
}
