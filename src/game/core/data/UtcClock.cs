namespace Dq;

/// The time for all rules that ask for it. The client sets it to the time of the frame, a test to what it needs.
public static class UtcClock
{
    public static Func<DateTime> Source { get; set; } = () => DateTime.UtcNow;
    public static DateTime Now => Source();

    /// How long ago something was. If the clock was set back since then, nobody knows, and no pause goes on.
    public static TimeSpan Since(DateTime past) => Now - past is var time && time >= TimeSpan.Zero ? time : TimeSpan.MaxValue;
}
