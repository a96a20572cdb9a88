/*
 * Tells when a buff ends, whether it is active and what it is worth. C.Time.BeginTime serves as
 * the mark for a buff without an end time, and the queries branch on it. Newcomers' buffs get that
 * mark without a look at the record, and their activity is decided by User.
 */
using T.Master;

namespace Dq;

public static partial class Ask
{
    /// Buffs that players buy for some hours, and the newcomers' buffs, which have no time limit.
    public static partial class Buff
    {
        static bool IsNewbi(BuffKind kind) => kind is BuffKind.NewbiTotalDPSplus or BuffKind.NewbiTAPplus;

        public static DateTime GetFinishTime(T.Ud.Server ud, BuffKind kind) => IsNewbi(kind) ? C.Time.BeginTime : ud.GetBuff((int)kind);

        public static void SetFinishTime(T.Ud.Server ud, BuffKind kind, DateTime time)
        {
            // A newcomers' buff has no stored time, so setting one is ignored.
            if (!IsNewbi(kind)) ud.SetBuff((int)kind, time);
        }

        public static bool IsBuffActive(T.Ud.Server ud, BuffKind kind)
        {
            var end = GetFinishTime(ud, kind);
            return end == C.Time.BeginTime ? User.GetActiveNewbiBuff(ud, kind) : end > UtcClock.Now;
        }

        /// Returns seconds, or -1 for a buff without a time limit.
        public static int GetLeftActiveTime(T.Ud.Server ud, BuffKind kind)
        {
            var end = GetFinishTime(ud, kind);
            // A buff that ended 5 seconds ago gives 0, not -5, which keeps it apart from -1.
            return end == C.Time.BeginTime ? -1 : (int)Math.Max(0, (end - UtcClock.Now).TotalSeconds);
        }

        public static int GetValue(BuffKind kind, int currentStage) => kind switch
        {
            BuffKind.NewbiTAPplus => C.Buff.NewbiTAPplus(currentStage),
            BuffKind.NewbiTotalDPSplus => C.Buff.NewbiTotalDPSplus(currentStage),
            _ => (int)kind >= 0 && (int)kind < C.Buff.Values.Length ? C.Buff.Values[(int)kind] : 0,
        };
    }
}
