/*
 * Turns the summed Christmas event counts into a level and a gauge.
 */
namespace Dq;

partial class Ask
{
    partial class Server
    {
        public static int XMasAllEventCount(T.Ud.Server serverUd)
        {
            var sum = 0;
            // Relies on the enum order; both ends are included.
            for (var type = EventType.트리_전구; type <= EventType.리본끈_장식_지팡이; type++) sum += GetEventCount(serverUd, type);
            return sum;
        }

        public static void GetXMasGaugeInfo(T.Ud.Server serverUd, out int level, out int gauge)
        {
            (level, gauge) = System.Math.DivRem(XMasAllEventCount(serverUd), 4);
            // A sum of 13 gives level 3, gauge 1; 40 shows a full gauge instead of 0.
            if (level >= 10) gauge = 4;
        }
    }
}
