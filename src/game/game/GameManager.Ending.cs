// What happens when the game is paused, continued or closed.
partial class GameManager
{
    /// True if the player has closed the game while the server was processing a rebirth.
    bool _isExitPending;

    void OnPaused(bool pause)
    {
        if (!pause) Clock.TargetFrameRate = FrameRate;
        else if (KZ.App.Act.Publisher == KZ.App.K.Publisher.Venko
            && !Api.Query.IsProgressTutorial
            && Dq.Timer.GetState() != T.Timer.State.PlayingStageDoorAnim
            && Dq.Starter.IsPlaying)
        {
            if (DelayPauseWindow < Dq.UtcClock.Now) Api.Popup.Open(E.WindowType.PauseWindow);
            else DelayPauseWindowFiveSecond();
        }
    }

    /// Saves everything on this device and the server, and quits. During a rebirth, OnFrame calls this again after the response. Otherwise
    /// the save and the server could differ.
    public static void ExitGame()
    {
        if (InstanceOrNull is { } game && (game._isExitPending = G.IsRebirth)) return;
        try
        {
            UserData.SaveEverything();
        }
        finally
        {
            Loop.Platform.Quit();
        }
    }
}
