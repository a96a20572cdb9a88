namespace Api;

/// What happens to the game as a program: it is hidden, comes back, or ends. GameManager decides when.
public static partial class Game
{
    /// Until then the game may go to the background without a pause window.
    public static DateTime DelayPauseWindow { get; private set; }

    /// Seconds that the forum or the shop may take.
    public const double Outside = 60;

    /// For whoever sends the player to another program.
    public static void PausesLater(double seconds) => DelayPauseWindow = Dq.UtcClock.Now.AddSeconds(seconds);

    /// The game ends, or may end: it is hidden.
    public static void OnApplicationQuite()
    {
        Utl.DqData.SaveAllGlobalAtDisk();
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
    }
}
