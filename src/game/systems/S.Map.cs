using T.Map;

namespace S;

/// The battle's place: the stage, the area, and the other fights that take its place for a while.
public sealed partial class Map : Manager<Map>
{
    /// Where the player stands; nothing before play begins.
    public T.Ud.Map? Ud { get; private set; }
    public Enemy? Enemy { get; private set; }
    public Stage? Stage { get; private set; }

    public static bool IsRaidMode { get; private set; }
    public static bool IsServantRaidMode { get; private set; }
    public static bool IsWarpMode { get; private set; }
    public static bool IsReprintMode { get; private set; }
    public static int ReprintArea { get; private set; }

    public bool IsStageOrAreaMoving { get; private set; }
    public RaidInfo? GetSeaonInfo { get; private set; }
    public T.Db.Map.RaidBoss? GetRaidBossData { get; private set; }
    public T.Db.Map.RaidBoss? GetWarpBossData { get; private set; }

    public bool IsEnemyDead => Enemy!.IsDead;
    public bool IsBossRegion => Ud is { } ud && Dq.Ask.Map.IsBossArea(ud.CurrentArea);
    public bool IsReprintBossRegion => IsReprintMode && Dq.Ask.Map.IsBossArea(ReprintArea);
}
