namespace Checks;

/// The game's events, headless.
static class Bus
{
    internal static void Begin()
    {
        Headless.Begin();
        Scenes.Active.Add(Gallery.Bus.Make());
        // The signals outlive a test; what an earlier one has left behind goes.
        Headless.Run(2);
    }
}
