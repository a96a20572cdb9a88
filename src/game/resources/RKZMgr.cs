using KZ.OrvoShare;

namespace KZ.R;

public abstract partial class IRKZMgr : IIKZMgrBehaviourTemplete<IRKZMgr>
{
    /// The child under which loaded things hang.
    public SceneObject? ResourceBase => Object.Child("ResourceBase");
}

public partial class RKZMgr : IRKZMgr
{
    protected override void KZ_OnEventRegiste() { }
    protected override void KZ_MakeEditorInitState() { }
    protected override void KZ_Awake() { }
    protected override void KZ_Start() { }
    protected override void KZ_Update() { }
    protected override void KZ_Validate() { }
}

/// What the resources offer to the framework, by interface.
public abstract partial class SIAct;
public partial class Act : SIAct;
