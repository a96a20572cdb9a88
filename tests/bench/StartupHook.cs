/// Runs inside the game if DOTNET_STARTUP_HOOKS contains this assembly. Reports when the first picture is shown, and when the player can
/// begin.
static class StartupHook
{
    public static void Initialize() => new Thread(Watch) { IsBackground = true }.Start();

    static void Watch()
    {
        while (View.Quads.Count == 0) Thread.Sleep(1);
        Console.WriteLine("picture");
        while (Dq.Starter.GetStartStep() != Dq.StartStep.Step10_WaitLoadingPanelToInGame) Thread.Sleep(1);
        while (!IsComplete()) Thread.Sleep(1);
        Console.WriteLine("touch");
    }

    /// True if the loading screen waits for a touch. Checked on the game's thread, in its next frame.
    static bool IsComplete()
    {
        var result = new TaskCompletionSource<bool>();
        Loop.PostToNextFrame(() => result.SetResult(Scenes.GetAll<ForemostUI.LoadingPanel>() is [{ IsComplete: true }]));
        return result.Task.Result;
    }
}
