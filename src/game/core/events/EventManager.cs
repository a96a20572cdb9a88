using T;

namespace S;

/// Calls the listeners of the current events. Each component gets all its events, in the order of posting, before the next component is
/// called.
/// Runs after GameManager and before all other behaviours.
[FrameOrder(-1)]
public sealed class EventManager : Manager<EventManager>
{
    static readonly GameObjectEventsComparer comparer = new();

    bool _isSorted;

    public List<GameObjectEvents> GameObjectEventsList { get; } = [];

    public static void Registe(GameObjectEvents registe)
    {
        Instance.GameObjectEventsList.Add(registe);
        Instance._isSorted = false;
    }

    /// Returns the header with the name of the event. Only DevToast has another one.
    public static E.Header TypeToEventHeader(Type type) =>
        type == typeof(E.DevToast) ? E.Header.SavedToast
        : type.IsSubclassOf(typeof(E.Event)) && Enum.TryParse(type.Name, out E.Header header) ? header
        : E.Header.None;

    public static T.SubId.Event TypeToSubIdEvent(Type type) => HeaderToSubIdEvent(TypeToEventHeader(type));
    public static T.SubId.Event HeaderToSubIdEvent(E.Header type) => (T.SubId.Event)Api.Id.IdToSubTypeIndex((int)type);

    protected override void OnFrame()
    {
        Sort();
        var bus = Api.Events.Instance;
        for (var i = 0; i < GameObjectEventsList.Count; i++)
        {
            var listener = GameObjectEventsList[i];
            if ((bus.Flag & listener.AcceptEventFlag) != 0) Dispatch(listener, bus.EventList);
        }
    }

    /// A component may be destroyed by one event and must not get the next.
    static void Dispatch(GameObjectEvents listener, List<E.Event> events)
    {
        for (int i = 0, count = events.Count; i < count; i++)
        {
            var e = events[i];
            for (var j = 0; j < listener.Callers.Count; j++)
                if (listener.Callers[j].Header == e.Header && listener.Behaviour.Exists()) Call(listener, listener.Callers[j], e);
        }
    }

    /// Logs exceptions, so that the other listeners are still called.
    static void Call(GameObjectEvents listener, IEventCaller caller, E.Event e)
    {
        try
        {
            caller.Call(e);
        }
        catch (Exception failure)
        {
            Log.Error(listener.Behaviour, failure);
        }
    }

    /// Sorts new listeners in, behind those with the same priority. Removes those of destroyed components.
    void Sort()
    {
        if (_isSorted) return;
        _isSorted = true;
        var list = GameObjectEventsList;
        list.RemoveAll(static listener => !listener.Behaviour.Exists());
        for (var i = 1; i < list.Count; i++)
        {
            var listener = list[i];
            var at = i;
            for (; at > 0 && comparer.Compare(listener, list[at - 1]) < 0; at--) list[at] = list[at - 1];
            list[at] = listener;
        }
    }
}
