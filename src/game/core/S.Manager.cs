namespace S;

/// One of the parts that run the game: there is one of each, from the start to the end.
public abstract class Manager<TSelf> : Behaviour where TSelf : Manager<TSelf>
{
    static TSelf? gInstance;

    public static TSelf Instance => OrNull ?? throw new InvalidOperationException($"{typeof(TSelf)} has not begun yet.");

    /// For those who may ask before the start is over.
    public static TSelf? OrNull => gInstance.Exists() ? gInstance : null;

    /// Managers with a lower one hear first.
    protected virtual int EventPriority => 0;

    protected override void OnCreate() => gInstance = (TSelf)this;

    /// What it wants to hear of: events.Registe((E.EnemyDead e) => ...).
    protected virtual void Listen(T.GameObjectEvents events) { }

    /// From here on it hears, and whoever waits for it goes on.
    protected override void OnFirstFrame()
    {
        var events = new T.GameObjectEvents(this, EventPriority);
        Listen(events);
        if (events.Callers.Count > 0) events.EndRegiste();
        Api.Process.SendSignal<TSelf>();
    }
}
