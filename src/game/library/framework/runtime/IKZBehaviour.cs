/*
 * Connects behaviours to the event bus and gives their routines an id. Handlers registered through
 * RegisteEvent stay on the bus until OnDestoryLister removes them.
 */
namespace KZ.OrvoShare;

/// Listens to the framework's events.
public interface IEventLisner
{
    void OnRegisteLister();
    void OnDestoryLister();
}

partial class IKZBehaviour : IEventLisner
{
    /// <summary>
    /// Shared by the behaviours, so two routines started on different ones get different ids.
    /// </summary>
    static int gIdx;

    protected static SceneObject? SingletonRoot;

    int _currentcoroutineId;

    public void OnRegisteLister() => KZ_OnEventRegiste();

    public void OnDestoryLister()
    {
        // The check matters because the call would otherwise create a new bus just to remove a
        // listener from it.
        if (Act.ActKZMgr.IsInit) Act.F.DestoryLister(this);
    }

    protected abstract void KZ_OnEventRegiste();

    /// <summary>
    /// The priority of a behaviour's first handler holds for its later ones too.
    /// </summary>
    protected void RegisteEvent<TEvent>(Action<TEvent> handler, int priority) where TEvent : IEvent<TEvent>, new() =>
        Act.F.RegisteLister(new EventCallerImpl<TEvent>(handler), this, priority);

    public Routine KZ_StartCoroutine(Func<IEnumerator<Pause>> factory) => Start(KZ_Coroutine(gIdx++, factory));

    public IEnumerator<Pause> KZ_Coroutine(int coroutineId, Func<IEnumerator<Pause>> factory)
    {
        // Set before the factory is called, so the factory already sees the new id.
        _currentcoroutineId = coroutineId;
        yield return Start(factory());
    }

    public IEnumerator<Pause> KZ_WaitForSeconds(float seconds) => RestoreIdAfter(Wait.Seconds(seconds));
    public IEnumerator<Pause> KZ_Null() => RestoreIdAfter(Pause.Frame);

    /// Restores the id after the pause, because other routines of this behaviour may have changed it.
    IEnumerator<Pause> RestoreIdAfter(Pause pause)
    {
        // Runs when the routine is first advanced, not when it is created, so it takes the id
        // current at that moment.
        var id = _currentcoroutineId;
        yield return pause;
        _currentcoroutineId = id;
    }

    public IEnumerator<Pause> KZ_WaitCompleteStart()
    {
        yield return Pause.Frame;
    }

    public bool IsEndStart() => true;

    /// <summary>
    /// The type needs a public constructor without parameters.
    /// </summary>
    protected static TComponent AddTo<TComponent>(SceneObject holder, Type type) where TComponent : Component =>
        (TComponent)holder.Add((Component)Activator.CreateInstance(type)!);
}
