using static C.R.Map.Enemy;

namespace Dq;

public static partial class Ask
{
    // The reaper's counters are stored in the preferences.
    public static partial class Map
    {
        static T.Global.Client Config => (T.Global.Client)T.DqData.Get(T.IDqData.Kind.Global_Client)!;

        /// Returns true if the reaper appears. From area 10 on, enemies that fall too fast are counted, and the reaper appears after
        /// DeathSpawnArea of them.
        public static bool IsDeathArea(int stage, int area, long damagePerSecond, long enemyHp, float extraTime)
        {
            if (area < 10 || damagePerSecond < 1) return false;
            var isFast = enemyHp / (double)damagePerSecond < FastKillLimit(stage, extraTime, Config.DeathSpawnLimit);
            var kills = 0;
            if (isFast)
            {
                kills = Math.Min(Api.Disk.GetInt(DeathWait, 0) + 1, Config.DeathSpawnArea);
                Api.Disk.SetInt(DeathWait, kills);
            }
            Api.NewIcon.Set(E.SetNewIcon.TargetType.DeathCount, isFast);
            return isFast && kills >= Config.DeathSpawnArea;
        }

        public static long DeathHpMulty(int area, long damagePerSecond, long enemyHp) =>
            DeathHpMulty(damagePerSecond, enemyHp, Config.DeathSpawnLimit, Api.Disk.GetInt(DeathKillCount, 0));
    }
}
