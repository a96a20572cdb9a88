/*
 * Gives each manager type one instance, found in the scene or created on first use. Instance and
 * MgrStaticInit lead to MakeSingleton, and AwakeInit removes duplicates.
 */
namespace KZ.OrvoShare;

partial class IIKZMgrBehaviour : IMakeEditorInitState
{
    protected abstract void KZ_MakeEditorInitState();
    public void MakeEditorInitState() => KZ_MakeEditorInitState();
    public static IIKZMgrBehaviour? FindKZMgr(string mgrName) => null;
}

partial class IIKZMgrBehaviourTemplete<TManager>
{
    static TManager? _instatnce;

    public static TManager? Instance
    {
        // An abstract manager is looked up under its concrete type, a concrete one under its own.
        get => MgrStaticInit(App.SIAct.IsSIMgrType(typeof(TManager)) ? App.SIAct.SIMgrTypeToMgrType(typeof(TManager)) : null);
        set => _instatnce = value;
    }

    public static bool IsInit => _instatnce.Exists();

    public static TManager? MgrStaticInit(Type? myType) => IsInit ? _instatnce : _instatnce = MakeSingleton(myType ?? typeof(TManager));

    static TManager? MakeSingleton(Type myType)
    {
        // A scene object with the type's name is reused, and gets the component if it lacks one.
        if (Scenes.FindObject(myType.Name) is { } found) return (found.Get(myType) ?? AddTo<Component>(found, myType)) as TManager;
        // An abstract manager can't be created here, so callers get null.
        return typeof(TManager).IsAbstract ? null : AddTo<TManager>(SceneObject.Create(typeof(TManager).Name), typeof(TManager));
    }

    protected void AwakeInit()
    {
        if (IsInit)
        {
            // Destroys the whole scene object, not only this component.
            Object.DestroyNow();
            return;
        }
        Scenes.Keep(Object);
        MgrStaticInit(null);
    }

    public virtual Type GetMyType() => GetType();

    protected abstract void KZ_Validate();
}
