/*
 * Passes both reset times on from KZ.Time, which determines them.
 */
namespace Dq;

partial class Timer
{
    public static DateTime AdsResetTime() => KZ.Time.AdsResetTime();
    public static DateTime ResetTime() => KZ.Time.ResetTime();
}
