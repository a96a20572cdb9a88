namespace T;

/// The events that a component listens to:
/// new GameObjectEvents(this, 0).Registe((E.ButtonClick e) => Play(e.BtnClickType)).EndRegiste();
public sealed class GameObjectEvents(Component behaviour, int priority)
{
    public Component Behaviour => behaviour;

    /// Components with a lower priority are called first.
    public int Priority => priority;

    public List<IEventCaller> Callers { get; } = [];

    /// A bit for each group of events that the component listens to.
    public int AcceptEventFlag { get; private set; }

    public GameObjectEvents Registe<TEvent>(Action<TEvent> del) where TEvent : E.Event
    {
        AcceptEventFlag |= 1 << (int)S.EventManager.TypeToSubIdEvent(typeof(TEvent));
        Callers.Add(new EventCallerImpl<TEvent>(del));
        return this;
    }

    /// Begins to listen.
    public GameObjectEvents EndRegiste()
    {
        S.EventManager.Registe(this);
        return this;
    }
}

public abstract class IEventCaller(E.Header header)
{
    public E.Header Header => header;
    public abstract void Call(E.Event e);
}

public sealed class EventCallerImpl<TEvent>(Action<TEvent> del) : IEventCaller(S.EventManager.TypeToEventHeader(typeof(TEvent)))
    where TEvent : E.Event
{
    public override void Call(E.Event e) => del((TEvent)e);
}

public sealed class GameObjectEventsComparer : IComparer<GameObjectEvents>
{
    public int Compare(GameObjectEvents? x, GameObjectEvents? y) => x!.Priority.CompareTo(y!.Priority);
}
