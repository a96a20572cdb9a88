using T.Timer;

namespace Dq;

/// The time of the battle stands still while something plays in front of it.
public static class Timer
{
    const int ResetHour = 15;

    static State gState;

    public static State GetState() => gState;
    public static void SetState(State state) => gState = state;

    public static float DeltaTime(T.Timer.Type type) => type == T.Timer.Type.DependanceAnimation && gState != State.Default ? 0 : Clock.Delta;

    /// The next midnight, UTC.
    public static DateTime AdsResetTime() => UtcClock.Now.Date.AddDays(1);

    /// The day of the game turns at 15:00 UTC. In the hour after that it is still the one that has just passed.
    public static DateTime ResetTime() => (UtcClock.Now.Hour <= ResetHour ? UtcClock.Now.Date : AdsResetTime()).AddHours(ResetHour);
}
