/*
 * Classifies stages and areas.
 */
namespace Dq;

partial class Ask
{
    partial class Map
    {
        /// <summary>
        /// Stages count from 1, so a cycle of n starts at 1, n + 1, 2n + 1.
        /// </summary>
        public static bool IsWorldCycleStartStage(int stage) => stage % C.Map.WorldOneCycle == 1;
        public static bool IsLastStage(int stage) => stage >= C.Map.MaxStage;
        /// <summary>
        /// Boss areas carry BossAreaFlag as an added offset.
        /// </summary>
        public static int AreaNotBoss(int area) => IsBossArea(area) ? area - C.Map.BossAreaFlag : area;

        public static bool IsValidOrder(T.Ud.Map ud) => true;
    }
}
