namespace Checks;

/// Runs the game's events without a window.
static class EventBus
{
    internal static void Begin()
    {
        Headless.Begin();
        Scenes.Active.Add(Gallery.EventBus.Make());
        // Signals are static. These frames clear those of earlier tests.
        Headless.Run(2);
    }
}
