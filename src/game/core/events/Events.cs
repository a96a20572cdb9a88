namespace Api;

/// Everybody hears of what was posted in the frame after, and only then. Two lists take turns: one is read while the other collects.
///
///     Api.Events.AddEvent(E.SelectMenu.GetFromPool(2));
///     new GameObjectEvents(this, 0).Registe((E.SelectMenu e) => Open(e.Index)).EndRegiste();
///
/// game.events lists all kinds. An event belongs to its pool: nobody keeps one beyond the frame in which it is current.
/// S.EventManager calls the listeners after GameManager and before everybody else; a lower priority hears first.
/// Routines speak by signals, bare words that live as long as an event: Api.Process.SendSignal, yield return Wait.Signal("CutInEnd").
/// Nobody hears one that has passed. So begin to wait before you start what sends it, var ready = Wait.Signal(...), and yield return ready
/// where you need it, however much later.
public sealed partial class Events : S.Manager<Events>
{
    List<E.Event> _current = [], _next = [];
    int _nextFlag;

    /// What is current, in the order of the posts.
    public List<E.Event> EventList => _current;

    /// A bit for each group of events that is current, so that listeners to other groups need not look.
    public int Flag { get; private set; }

    public static void AddEvent(E.Event newEvent)
    {
        Instance._next.Add(newEvent);
        Instance._nextFlag |= Bit(newEvent);
    }

    /// Into the running frame: only who comes later sees it.
    public static void AddEventImmediately(E.Event newEvent)
    {
        Instance._current.Add(newEvent);
        Instance.Flag |= Bit(newEvent);
    }

    /// Posted in this frame: nobody has heard of it yet.
    public static bool IsComing<TEvent>() where TEvent : E.Event => Instance._next.Exists(static e => e is TEvent);

    static int Bit(E.Event e) => 1 << (int)e.EventSubId;

    /// The end of every frame.
    public static void UpdateAtLastFrame()
    {
        var events = Instance;
        foreach (var e in events._current) Inside.Events.Pool.ReturnToPool(e);
        events._current.Clear();
        (events._current, events._next) = (events._next, events._current);
        (events.Flag, events._nextFlag) = (events._nextFlag, 0);
    }

    /// The first current event of exactly this kind.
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
