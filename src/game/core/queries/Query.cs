using T.Map.Stage;
using T.Option;

namespace Api;

/// Questions about the running game, for screens and rules. They may come at any time: what has not begun yet has a neutral answer.
public static partial class Query
{
    /// What the player has chosen, or else what his device speaks.
    public static SupportLanguge Language => S.LocalDisk.Kept()?.SupportLanguge ?? S.LocalDisk.DefaultSystemLanguage();

    public static bool OptionValue(OptionType type) => S.LocalDisk.Instance.OptionValue.IsOn(type);

    public static bool GetNetworkMode() => G.IsNetworkMode;
    public static bool IsProgressTutorial => KZ.UI.UIKZMgr.IsProgressTutorial;

    /// The player is being told this, or is about to be.
    public static bool IsTold(E.ConfirmPopupType notice) => ForemostUI.PopupUIConfirmCancel.PopupType == notice;

    public static bool IsUnderWindow(Element what) =>
        UI.G.TopWindow != E.WindowType.None && what.Object.GetAbove<ForemostUI.PopupWindow>()?.Type != UI.G.TopWindow;

    public static bool IsEnemyDead() => S.Map.Instance.IsEnemyDead;

    /// Nobody is hit while the start, a move or an animation goes on, nor in a season's raid before its champion stands there.
    public static bool CanEnemyDamege =>
        S.Map.OrNull is { Enemy: { IsDead: false, Db: { } enemy }, IsStageOrAreaMoving: false } && KZ.UI.UIKZMgr.s_CanEnemyDamage
        && Dq.Starter.IsPlaying && Dq.Timer.GetState() != T.Timer.State.PlayingCutInAnim
        && (!Stage.IsRaidStage || enemy.eType == T.Map.Enemy.EnemyType.SeasonChampion);

    public static class Stage
    {
        public static SpecialBattle Special => S.Map.Special;
        public static bool IsRaidStage => S.Map.IsRaidMode;
        public static bool IsWarpStage => S.Map.IsWarpMode;
        public static bool IsServantRaidStage => S.Map.IsServantRaidMode;
        public static bool IsReprintStage => S.Map.IsReprintMode;

        public static int CurrentStage => S.Map.OrNull?.Ud?.CurrentStage ?? 1;
        public static int CurrentArea => S.Map.OrNull?.Ud?.CurrentArea ?? 1;
        public static int ReprintArea => S.Map.OrNull is null ? 1 : S.Map.ReprintArea;
        public static bool IsBossRegion => S.Map.OrNull is { IsBossRegion: true };
        public static bool IsReprintBossRegion => S.Map.OrNull is { IsReprintBossRegion: true };
        public static bool AwakenBoss => S.Map.OrNull?.Ud is { IsAwakenGuardianBossStage: true } && CurrentStage % 10 == 0;

        /// On the way up, and not with a boss.
        public static bool CanOtherContents => Special == SpecialBattle.None && !IsBossRegion;
        public static string CurrentEnemyName => "";
    }

    public static class Map
    {
        public static bool IsStageOrAreaMoving => S.Map.OrNull is { IsStageOrAreaMoving: true };
        public static global::Stage? GetStage => S.Map.OrNull?.Stage;
    }

    public static class Raid
    {
        public static T.Map.RaidInfo? GetSeasonInfo() => S.Map.OrNull?.GetSeaonInfo;
        public static T.Db.Map.RaidBoss? GetRaidBossData() => S.Map.OrNull?.GetRaidBossData;
        public static T.Db.Map.RaidBoss? GetWarpBossData() => S.Map.OrNull?.GetWarpBossData;
    }
}
