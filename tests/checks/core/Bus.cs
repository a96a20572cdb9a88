namespace Checks;

/// What the game's events need: the bus, who calls the listeners, and the end of each frame.
static class Bus
{
    internal static void Begin()
    {
        Headless.Begin();
        Headless.Make(new Api.Events());
        Headless.Make(new S.EventManager());
        var end = Headless.Make(new EndOfFrame());
        end.Start(end.Turn());
        // The bus and the signals outlive a test; what an earlier one has left behind goes.
        Headless.Run(2);
    }

    sealed class EndOfFrame : Behaviour
    {
        internal IEnumerator<Pause> Turn()
        {
            while (true)
            {
                yield return Pause.EndOfFrame;
                Api.Events.UpdateAtLastFrame();
                Api.Process.UpdateAtLastFrame();
            }
        }
    }
}
