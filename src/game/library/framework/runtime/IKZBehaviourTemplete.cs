/*
 * Gives behaviour classes a shared instance and runs their engine hooks inside a named scope.
 * Instance goes through MgrStaticInit, which returns the held object or lets MakeSingleton find or
 * build it. The KZBehaviour classes seal the engine hooks they use and route them to KZ_ methods,
 * or to AwakeInit in KZBehaviour_None, so a concrete class picks the base with the hooks it needs
 * and fills in those methods. Longer variants inherit from shorter ones and add a hook at a time.
 */
using KZ.Client.K;

namespace KZ.OrvoShare;

/// A behaviour with a single instance. On first access, it is found by the type's name, or created below SingletonRoot.
public abstract class IKZBehaviourTemplete<TSelf> : IKZBehaviour where TSelf : IKZBehaviourTemplete<TSelf>
{
    /// <summary>
    /// A static field of a generic class exists once per type argument, so each TSelf has its own
    /// instance. This works only if a class passes itself as TSelf.
    /// </summary>
    static TSelf? _instatnce;

    public static TSelf Instance
    {
        get => (TSelf)MgrStaticInit();
        set => _instatnce = value;
    }

    /// <summary>
    /// Exists is asked on each access, so an instance that has been destroyed is replaced by the
    /// next call instead of being returned.
    /// </summary>
    public static IKZBehaviour MgrStaticInit() => _instatnce.Exists() ? _instatnce : _instatnce = MakeSingleton();

    static TSelf MakeSingleton()
    {
        // The root is made anew if it no longer exists, and has to be there before a new object
        // can be put below it.
        if (!SingletonRoot.Exists()) SingletonRoot = SceneObject.Create("SingletonRoot");
        var name = typeof(TSelf).Name;
        if (Scenes.FindObject(name) is not { } found)
        {
            found = new SceneObject(name);
            found.SetParent(SingletonRoot);
        }
        // A component already on the found object is reused, and one is added only if there is
        // none, so an object prepared in a scene keeps its settings.
        var component = found.Get<TSelf>() ?? AddTo<TSelf>(found, typeof(TSelf));
        // An object found elsewhere in the scene moves below the root here, while a new one
        // already has that parent. Only the names are compared.
        if (found.Parent?.Name != SingletonRoot.Name) found.SetParent(SingletonRoot);
        return component;
    }

    /// Keeps the instance when scenes change. If there is one already, this object is destroyed.
    protected void AwakeInit()
    {
        if (_instatnce.Exists())
        {
            Object.DestroyNow();
            return;
        }
        Scenes.Keep(Object);
        // The instance is looked up by type name and not taken from this object, so an object
        // placed in a scene must bear the name of its class. Otherwise MakeSingleton builds a
        // second one.
        MgrStaticInit();
    }
}

// The letters name the hooks of a class: A on creation, S in the first frame, SC the same as a routine, U in every frame, LU at the end of
// every frame, FU for physics, G for the developers' interface.

public abstract class KZBehaviour_None<TSelf> : IKZBehaviourTemplete<TSelf> where TSelf : KZBehaviour_None<TSelf>
{
    protected sealed override void OnCreate() => RunInScope(ScopeKind.Orvo_Awake, AwakeInit);
}

public abstract class KZBehaviour_A<TSelf> : IKZBehaviourTemplete<TSelf> where TSelf : KZBehaviour_A<TSelf>
{
    protected abstract void KZ_Awake();
    /// <summary>
    /// OnCreate runs only KZ_Awake here, not AwakeInit. A derived class that must survive scene
    /// changes or remove duplicates has to call AwakeInit from its KZ_Awake.
    /// </summary>
    protected sealed override void OnCreate() => RunInScope(ScopeKind.Orvo_Awake, KZ_Awake);
}

public abstract class KZBehaviour_S<TSelf> : IKZBehaviourTemplete<TSelf> where TSelf : KZBehaviour_S<TSelf>
{
    protected abstract void KZ_Start();
    protected sealed override void OnFirstFrame() => RunInScope(ScopeKind.Orvo_Start, KZ_Start);
}

public abstract class KZBehaviour_SC<TSelf> : IKZBehaviourTemplete<TSelf> where TSelf : KZBehaviour_SC<TSelf>
{
    protected abstract IEnumerator<Pause> KZ_Start();
    protected sealed override void OnFirstFrame() => Start(RunStart());

    IEnumerator<Pause> RunStart()
    {
        // Calling KZ_Start only creates the routine, so RunInScope would close the scope before
        // the body had run. Here the scope stays open across the yield and is disposed when this
        // routine resumes.
        using (new Client.T.Scope(ScopeKind.Orvo_Start, Object.Name)) yield return Start(KZ_Start());
    }
}

public abstract class KZBehaviour_U<TSelf> : IKZBehaviourTemplete<TSelf> where TSelf : KZBehaviour_U<TSelf>
{
    protected abstract void KZ_Update();
    protected sealed override void OnFrame() => RunInScope(ScopeKind.Orvo_Update, KZ_Update);
}

public abstract class KZBehaviour_A_U<TSelf> : KZBehaviour_A<TSelf> where TSelf : KZBehaviour_A_U<TSelf>
{
    protected abstract void KZ_Update();
    protected sealed override void OnFrame() => RunInScope(ScopeKind.Orvo_Update, KZ_Update);
}

public abstract class KZBehaviour_S_U<TSelf> : KZBehaviour_S<TSelf> where TSelf : KZBehaviour_S_U<TSelf>
{
    protected abstract void KZ_Update();
    protected sealed override void OnFrame() => RunInScope(ScopeKind.Orvo_Update, KZ_Update);
}

public abstract class KZBehaviour_U_LU<TSelf> : KZBehaviour_U<TSelf> where TSelf : KZBehaviour_U_LU<TSelf>
{
    protected abstract void KZ_LateUpdate();
    protected sealed override void OnLateFrame() => RunInScope(ScopeKind.Orvo_LateUpdate, KZ_LateUpdate);
}

public abstract class KZBehaviour_A_U_LU<TSelf> : KZBehaviour_A_U<TSelf> where TSelf : KZBehaviour_A_U_LU<TSelf>
{
    protected abstract void KZ_LateUpdate();
    protected sealed override void OnLateFrame() => RunInScope(ScopeKind.Orvo_LateUpdate, KZ_LateUpdate);
}

public abstract class KZBehaviour_A_FU_U_LU<TSelf> : KZBehaviour_A_U_LU<TSelf> where TSelf : KZBehaviour_A_FU_U_LU<TSelf>
{
    protected abstract void KZ_FixedUpdate();
    protected sealed override void OnPhysics() => RunInScope(ScopeKind.Orvo_FixedUpdate, KZ_FixedUpdate);
}

public abstract class KZBehaviour_S_U_G<TSelf> : KZBehaviour_S_U<TSelf> where TSelf : KZBehaviour_S_U_G<TSelf>
{
    protected abstract void KZ_OnGUI();
    protected sealed override void OnGui() => RunInScope(ScopeKind.Orvo_OnGUI, KZ_OnGUI);
}

/// In contrast to the other classes, there can be several instances.
public abstract class KZBehaviour_A_S_U_G<TSelf> : IKZBehaviour where TSelf : KZBehaviour_A_S_U_G<TSelf>
{
    protected abstract void KZ_Awake();
    protected abstract void KZ_Start();
    protected abstract void KZ_Update();
    protected abstract void KZ_OnGUI();
    /// <summary>
    /// With IKZBehaviour as the direct base there is no Instance and no AwakeInit, so nothing here
    /// destroys a second object.
    /// </summary>
    protected sealed override void OnCreate() => RunInScope(ScopeKind.Orvo_Awake, KZ_Awake);
    protected sealed override void OnFirstFrame() => RunInScope(ScopeKind.Orvo_Start, KZ_Start);
    protected sealed override void OnFrame() => RunInScope(ScopeKind.Orvo_Update, KZ_Update);
    protected sealed override void OnGui() => RunInScope(ScopeKind.Orvo_OnGUI, KZ_OnGUI);
}
