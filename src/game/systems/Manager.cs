namespace S;

/// One of the parts that run the game: there is one of each, from the start to the end.
public abstract class Manager<TSelf> : Behaviour where TSelf : Manager<TSelf>
{
    static TSelf? gInstance;

    public static TSelf Instance => OrNull ?? throw new InvalidOperationException($"{typeof(TSelf)} has not begun yet.");

    /// For those who may ask before the start is over.
    public static TSelf? OrNull => gInstance.Exists() ? gInstance : null;

    protected override void OnCreate() => gInstance = (TSelf)this;
}
