// The game is hidden, comes back, or ends.
partial class GameManager
{
    /// The player wanted to go while the server was working on a rebirth.
    bool _wantsExit;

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

    /// Saves everything, here and at the server, and ends. During a rebirth it waits for the answer, so that neither side forgets it.
    public static void ExitGame()
    {
        if (OrNull is { } game && (game._wantsExit = G.IsRebirth)) return;
        try
        {
            if (Dq.Starter.IsPlaying && G.IsLoginSuccess) SaveEverything();
            else Preferences.Flush();
        }
        finally
        {
            Loop.Platform.Quit();
        }
    }

    static void SaveEverything()
    {
        Api.Game.OnApplicationQuite();
        UserData.BackUpNow?.Invoke();
        Preferences.Flush();
    }
}
