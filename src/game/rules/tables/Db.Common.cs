/*
 * Holds single values without rows, among them the raid limits that DataBase.Map.Raid reads.
 */
namespace T.Db.Common;

public sealed class Common() : Row(Kind.Db_Common)
{
    public float BossStayTime, AddAwakeBossMaxHpRate, RaidLimitTime;
    public long RaidTapCount, RaidBossHP;
    public float ServantRaidLimitTime;
    public long ServantRaidTapCount, ServantRaidBossHP;
}
