/// Leads the game from frame to frame, before everybody else in each.
[FrameOrder(-2)]
public sealed class GameManager : Behaviour
{
    /// Until then the game may go to the background without a pause window.
    public static DateTime DelayPauseWindow { get; private set; } = Dq.UtcClock.Now;

    /// For whoever sends the player to another program. Its name notwithstanding, this is one minute.
    public static void DelayPauseWindowThreeMinute() => DelayPauseWindow = Dq.UtcClock.Now.AddMinutes(1);
}
