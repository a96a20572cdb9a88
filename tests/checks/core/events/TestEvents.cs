namespace Checks;

/// Lets tests listen to the game's events.
static class TestEvents
{
    /// Returns a list of listeners that are registered by EndRegiste.
    internal static T.GameObjectEvents Listen() => new(Headless.Make(new Listener()), 0);

    internal static void Listen<TEvent>(Action<TEvent> listener) where TEvent : E.Event => Listen().Registe(listener).EndRegiste();

    internal sealed class Listener : Behaviour;
}
