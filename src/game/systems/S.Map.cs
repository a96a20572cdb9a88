/*
 * Keeps the player's place in the stages and turns game events into stage and area changes. Begin,
 * which runs on E.ReadyToPlay, takes the loaded position, stops what was running and starts the
 * routine that builds the stage. Later events start further routines or go to a handler, and
 * OnFrame starts a requested boss challenge once it is possible. The special battle is static, so
 * other classes read it without an instance. OnCreate and StopBattle reset it.
 */
using T.Map;
using T.Map.Enemy;
using T.Map.Stage;
using T.SubId;

namespace S;

/// The current stage and area, and the special battles that replace them for a while.
/// An area is the number of the enemy within its stage. C.Map.BossAreaFlag is added for the boss.
public sealed partial class Map : Manager<Map>
{
    /// The boss can be challenged after this area.
    const int LastNormalArea = 9;

    /// The player's position. Null until E.ReadyToPlay.
    public T.Ud.Map? Ud { get; private set; }
    /// <summary>
    /// Enemy, Stage and Bg are found in OnFirstFrame. They stay null if the map root or the main
    /// camera is missing at that time.
    /// </summary>
    public Enemy? Enemy { get; private set; }
    public Stage? Stage { get; private set; }
    public Bg? Bg { get; private set; }

    public static SpecialBattle Special { get; private set; }
    public static bool IsRaidMode => Special == SpecialBattle.Raid;
    public static bool IsServantRaidMode => Special == SpecialBattle.ServantRaid;
    public static bool IsWarpMode => Special == SpecialBattle.Warp;
    public static bool IsReprintMode => Special == SpecialBattle.Reprint;
    public static int ReprintArea { get; private set; }

    public RaidInfo? GetSeaonInfo { get; internal set; }
    public T.Db.Map.RaidBoss? GetRaidBossData { get; private set; }
    public T.Db.Map.RaidBoss? GetWarpBossData { get; private set; }
    public T.Db.Map.RaidBoss? GetReprintBossData { get; private set; }

    public bool IsEnemyDead => Enemy!.IsDead;
    public bool IsBossRegion => Ud is { } ud && Dq.Ask.Map.IsBossArea(ud.CurrentArea);
    /// <summary>
    /// A theme starts right after the last stage of the previous one: if stage 20 ends a theme,
    /// stage 21 gives true. False until Ud is set.
    /// </summary>
    public bool IsThemeStartStage => Ud is { } ud && Dq.Ask.Map.IsThemeEndStage(ud.CurrentStage - 1);
    /// <summary>
    /// Ud is not null on the right side, because IsBossRegion is false without it.
    /// </summary>
    public bool IsGuardianBossRegion => IsBossRegion && Dq.Ask.Map.IsThemeEndStage(Ud!.CurrentStage);
    public bool IsReprintBossRegion => IsReprintMode && Dq.Ask.Map.IsBossArea(ReprintArea);
    /// <summary>
    /// True from area 10 on, unless the current area is already the boss's. OnFrame waits for this
    /// before it starts a requested challenge.
    /// </summary>
    public bool CanChallenge => Ud is { } ud && !IsBossRegion && ud.CurrentArea > LastNormalArea;

    protected override int EventPriority => -1;

    protected override void OnCreate()
    {
        base.OnCreate();
        Special = SpecialBattle.None;
        ReprintArea = 0;
    }

    protected override void OnFirstFrame()
    {
        if (Scenes.FindTagged(nameof(T.Orvo.Tags.MapRoot)) is { } root && Camera.Main is { } camera)
        {
            // As a child of the camera, the map moves with it. Its own children are looked up by
            // name, so renaming one in the scene breaks this.
            root.SetParent(camera.Object);
            root.Position = new(0, 0, 10);
            Enemy = root.Children.First(static child => child.Name == nameof(Enemy)).Get<Enemy>();
            Stage = root.Children.First(static child => child.Name == nameof(Stage)).Get<Stage>();
            Bg = root.Children.First(static child => child.Name == nameof(Bg)).Get<Bg>();
        }
        base.OnFirstFrame();
    }

    protected override void Listen(T.GameObjectEvents events) => events
        .Registe((E.ReadyToPlay _) => Begin())
        .Registe((E.LogoOff _) => StopBattle())
        .Registe((E.EnemyDamagedEvent e) => TakeDamage(e))
        .Registe((E.ForceAreaMoveRequest e) => ForceAreaMove(e))
        .Registe((E.Rebirth e) =>
        {
            if (e.EventType == E.Rebirth.Type.Request && Api.Query.Master.CanRebirth())
                StageClear_v2(T.Dq.StageChangeType.Rebirth, e.RType);
        })
        .Registe((E.BeginSendPacket e) => BeginSend(e.Req))
        .Registe((E.EndSendPacket _) => EndSend())
        .Registe((E.PopupConfirm e) => RetryStageChange(e.ConfirmPopupType))
        .Registe((E.RaidAcceptRequest e) => AcceptRaid(e.Kind))
        .Registe((E.ReprintAcceptRequest e) => AcceptReprint(e.Kind))
        .Registe((E.WarpEndRequest e) => EndWarp(e.Kind))
        .Registe((E.RaidInfoRequest _) => RaidInfoFromServer())
        .Registe((E.ForceStageAndAreaMoveRequest _) =>
        {
            // Ignored during a move, because a second routine would change the stage at the same
            // time.
            if (!IsStageOrAreaMoving) Start(ReconstructionStage(RemakeStageKind.ForceDevMove, Ud!.CurrentStage));
        })
        .Registe((E.AwakenChangeRequest _) => Ud!.IsAwakenGuardianBossStage = true)
        .Registe((E.ChangeLanguage _) =>
        {
            if (Enemy?.Db is { } enemy) Api.Events.AddEvent(E.ChangeEnemyName.GetFromPool(GetEnemyName(enemy)));
        });

    void Begin()
    {
        // Ud comes first, because StopBattle may read it. The new routine comes last, because
        // StopBattle would stop it.
        Ud = UserData.MapValue;
        ResumeTimer();
        StopBattle();
        Start(ReconstructionStage(RemakeStageKind.GameStart, Ud.CurrentStage));
    }

    /// Stops everything that is running, so that the raid of a player who logs out does not end during the next player's game.
    void StopBattle()
    {
        StopRoutines();
        // The panel of the servant raid closes on this event, which the stopped routine would have posted after its banner.
        if (_remakeStageKind.Battle == SpecialBattle.ServantRaid)
            PostStatus(RemakeStageKind.GiveUpServantRaid, Ud!.CurrentStage, isFinish: true);
        // Cleared only after the check above, which needs the old value.
        _remakeStageKind = RemakeStageKind.None;
        _failedStageChange = null;
        _requestChallengeBoss = false;
        Special = SpecialBattle.None;
    }

    protected override void OnFrame()
    {
        // The request stays set while a move runs or the boss cannot be challenged, and is tried
        // again in the next frame. It is cleared before the move starts, so one request starts one
        // move.
        if (!_requestChallengeBoss || IsStageOrAreaMoving || !CanChallenge) return;
        _requestChallengeBoss = false;
        Start(MoveArea(MoveAreaKind.ForceChallengeBoss));
    }

    /// <summary>
    /// The index selects the name among those of the enemy's type. Story characters and champions
    /// ignore it, and a type not listed gives an empty name.
    /// </summary>
    internal static string GetEnemyName(T.Db.Map.Enemy enemy) => enemy.eType switch
    {
        EnemyType.GBoss or EnemyType.AGBoss => R.Lang.Text(LangGuardian.Name, enemy.Index),
        EnemyType.MBoss => R.Lang.Text(LangMBoss.Name, enemy.Index),
        EnemyType.MBossHigh => R.Lang.Text(LangMBossHigh.Name, enemy.Index),
        EnemyType.Mimic => R.Lang.Text(LangMimic.Name, enemy.Index),
        EnemyType.Monster => R.Lang.Text(LangMonster.Name, enemy.Index),
        EnemyType.Death => R.Lang.Text(LangStory.Name, (int)T.Story.UnitType.나자르),
        EnemyType.Senagel => R.Lang.Text(LangStory.Name, (int)T.Story.UnitType.세나그엘),
        EnemyType.ServantChampion => ServantChampionName,
        EnemyType.SeasonChampion => SeasonChampionName,
        _ => "",
    };

    static string ServantChampionName => R.Lang.Text(LangChampion.ServantRaid, 1);
    static string SeasonChampionName
    {
        get
        {
            // Outside raid and warp, or without boss data, kind 0 is passed on.
            var champion = IsRaidMode ? Instance.GetRaidBossData : IsWarpMode ? Instance.GetWarpBossData : null;
            return Dq.Game.F.GetSeasonChampionName(champion?.cType ?? 0);
        }
    }
}
