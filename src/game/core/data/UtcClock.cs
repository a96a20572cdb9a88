namespace Dq;

/// The time that all rules use. The client sets it to the time of the frame, and tests set their own.
public static class UtcClock
{
    public static Func<DateTime> Source { get; set; } = () => DateTime.UtcNow;
    public static DateTime Now => Source();

    /// Returns the time since a past event. If the clock was set back since then, returns MaxValue, so that no waiting time is prolonged.
    public static TimeSpan Since(DateTime past) => Now - past is var time && time >= TimeSpan.Zero ? time : TimeSpan.MaxValue;
}
