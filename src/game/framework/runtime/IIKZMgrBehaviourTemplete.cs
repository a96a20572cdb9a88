using KZ.Client.K;

namespace KZ.OrvoShare;

public abstract class IIKZMgrBehaviour : IKZBehaviour, IMakeEditorInitState
{
    protected abstract void KZ_MakeEditorInitState();
    public void MakeEditorInitState() => KZ_MakeEditorInitState();
    public static IIKZMgrBehaviour? FindKZMgr(string mgrName) => null;
}

/// A manager of the framework. Its type may be abstract: then its object comes with a scene, under the name of what implements it.
public abstract class IIKZMgrBehaviourTemplete<TManager> : IIKZMgrBehaviour where TManager : IIKZMgrBehaviour
{
    static TManager? _instatnce;

    public static TManager? Instance
    {
        get => MgrStaticInit(App.SIAct.IsSIMgrType(typeof(TManager)) ? App.SIAct.SIMgrTypeToMgrType(typeof(TManager)) : null);
        set => _instatnce = value;
    }

    public static bool IsInit => _instatnce.Exists();

    public static TManager? MgrStaticInit(Type? myType) => IsInit ? _instatnce : _instatnce = MakeSingleton(myType ?? typeof(TManager));

    static TManager? MakeSingleton(Type myType)
    {
        if (Scenes.FindObject(myType.Name) is { } found) return (found.Get(myType) ?? AddTo<Component>(found, myType)) as TManager;
        return typeof(TManager).IsAbstract ? null : AddTo<TManager>(SceneObject.Create(typeof(TManager).Name), typeof(TManager));
    }

    protected void AwakeInit()
    {
        if (IsInit)
        {
            Object.DestroyNow();
            return;
        }
        Scenes.Keep(Object);
        MgrStaticInit(null);
    }

    public virtual TManager? GetMyType() => this as TManager;

    protected abstract void KZ_Awake();
    protected abstract void KZ_Start();
    protected abstract void KZ_Update();
    protected abstract void KZ_Validate();

    protected sealed override void OnCreate() => Forward(ScopeKind.Orvo_Awake, KZ_Awake);
    protected sealed override void OnFirstFrame() => Forward(ScopeKind.Orvo_Start, KZ_Start);
    protected sealed override void OnFrame() => KZ_Update();
}
