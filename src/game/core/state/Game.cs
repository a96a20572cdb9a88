namespace Api;

/// Handles hiding and ending the program. GameManager decides when to end it.
public static partial class Game
{
    /// Until this time, the game can be hidden without opening its pause window.
    public static DateTime DelayPauseWindow { get; private set; }

    /// Seconds for a visit to the forum or the shop.
    public const double VisitSeconds = 60;

    /// Must be called before another program is opened.
    public static void PostponePauseWindow(double seconds) => DelayPauseWindow = Dq.UtcClock.Now.AddSeconds(seconds);

    /// Saves everything. Called when the game ends, or when it is hidden and may be ended.
    public static void OnApplicationQuite()
    {
        Utl.DqData.SaveAllGlobalAtDisk();
        Utl.DqData.SaveAllUserDataAtDisk();
        Preferences.Flush();
    }
}
