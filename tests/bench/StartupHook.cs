using Engine;

/// Looks on inside the real program, if that is told to take it along, and says when the player sees the first picture and when he may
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

    /// Asked by the game's own thread, in its next frame.
    static bool IsComplete()
    {
        var answer = new TaskCompletionSource<bool>();
        Loop.Arrive(() => answer.SetResult(Scenes.GetAll<ForemostUI.LoadingPanel>() is [{ IsComplete: true }]));
        return answer.Task.Result;
    }
}
