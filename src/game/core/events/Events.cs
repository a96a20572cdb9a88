namespace Api;

/// Posted events are available in the next frame, and only then.
///
///     Api.Events.AddEvent(E.SelectMenu.GetFromPool(2));
///     new T.GameObjectEvents(this, 0).Registe((E.SelectMenu e) => Open(e.Index)).EndRegiste();
///
/// All events are listed in game.events. Event objects are reused, so do not keep one beyond the frame in which it is current.
/// S.EventManager calls the listeners after GameManager and before all other behaviours, those with a lower priority first.
/// Routines use signals, plain strings that exist as long as an event: Api.Process.SendSignal, yield return Wait.Signal("CutInEnd").
/// A wait that begins after the signal misses it. So call Wait.Signal before you start the code that sends the signal, keep the result, and
/// yield it where the signal is needed, even much later.
public sealed partial class Events : S.Manager<Events>
{
    List<E.Event> _current = [], _next = [];
    int _nextFlag;

    /// The current events, in the order of posting.
    public List<E.Event> EventList => _current;

    /// A bit for each group that has current events, so that listeners of other groups can be skipped.
    public int Flag { get; private set; }

    public static void AddEvent(E.Event newEvent)
    {
        Instance._next.Add(newEvent);
        Instance._nextFlag |= Bit(newEvent);
    }

    /// Adds the event to the current frame. Only listeners that run later get it.
    public static void AddEventImmediately(E.Event newEvent)
    {
        Instance._current.Add(newEvent);
        Instance.Flag |= Bit(newEvent);
    }

    /// Returns true if such an event was posted in this frame. Its listeners are called in the next one.
    public static bool IsQueued<TEvent>() where TEvent : E.Event => Instance._next.Exists(static e => e is TEvent);

    static int Bit(E.Event e) => 1 << (int)e.EventSubId;

    /// Called at the end of every frame.
    public static void UpdateAtLastFrame()
    {
        var events = Instance;
        foreach (var e in events._current) Inside.Events.Pool.ReturnToPool(e);
        events._current.Clear();
        (events._current, events._next) = (events._next, events._current);
        (events.Flag, events._nextFlag) = (events._nextFlag, 0);
    }

    /// Returns the first current event of exactly this type, or null.
    public static TEvent? GetEvent<TEvent>() where TEvent : E.Event
    {
        foreach (var e in Instance._current)
            if (e.GetType() == typeof(TEvent)) return (TEvent)e;
        return null;
    }

    public static bool IsExistEvent<TEvent>() where TEvent : E.Event => GetEvent<TEvent>() != null;

    public static void LogEvent(E.Event newEvent, string prefix)
    {
        var fields = newEvent.GetType().GetFields().Select(field => $"  {field.Name} = {field.GetValue(newEvent) ?? "null"}");
        Dev.Log($"{prefix}{newEvent.Header} = {string.Join(",", fields)}");
    }
}
