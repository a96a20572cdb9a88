namespace Dq;

/// The time for all rules that ask for it. The client sets it to the time of the frame, a test to what it needs.
public static class UtcClock
{
    public static Func<DateTime> Source { get; set; } = () => DateTime.UtcNow;
    public static DateTime Now => Source();
}
