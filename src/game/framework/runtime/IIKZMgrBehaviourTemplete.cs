using KZ.Client.K;

namespace KZ.OrvoShare;

public abstract partial class IIKZMgrBehaviour : IKZBehaviour;

/// A manager of the framework. If TManager is abstract, App.SIAct returns the class that implements it, and a scene must contain an object
/// with the name of that class.
public abstract partial class IIKZMgrBehaviourTemplete<TManager> : IIKZMgrBehaviour where TManager : IIKZMgrBehaviour
{
    protected abstract void KZ_Awake();
    protected abstract void KZ_Start();
    protected abstract void KZ_Update();

    protected sealed override void OnCreate() => RunInScope(ScopeKind.Orvo_Awake, KZ_Awake);
    protected sealed override void OnFirstFrame() => RunInScope(ScopeKind.Orvo_Start, KZ_Start);
    protected sealed override void OnFrame() => KZ_Update();
}
