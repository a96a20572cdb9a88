namespace S;

/// Base class of the managers that run the game. There is one object of each class, from the start of the game to its end.
public abstract class Manager<TSelf> : Behaviour where TSelf : Manager<TSelf>
{
    static TSelf? gInstance;

    public static TSelf Instance => InstanceOrNull ?? throw new InvalidOperationException($"{typeof(TSelf)} does not exist yet.");

    /// Null before the manager is created. For code that can run during the start.
    public static TSelf? InstanceOrNull => gInstance.Exists() ? gInstance : null;

    /// Managers with a lower priority get events first.
    protected virtual int EventPriority => 0;

    protected override void OnCreate() => gInstance = (TSelf)this;

    /// Registers for events: events.Registe((E.EnemyDead e) => ...).
    protected virtual void Listen(T.GameObjectEvents events) { }

    /// Begins to listen to events, and signals to waiting routines that the manager is ready.
    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, EventPriority);
        Listen(events);
        if (events.Callers.Count > 0) events.EndRegiste();
        Api.Process.SendSignal<TSelf>();
    }
}
