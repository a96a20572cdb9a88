namespace KZ.UI;

public partial class UIKZMgr : IUIKZMgr
{
    /// Lessons hold the battle still by these.
    public static bool s_CanEnemyDamage = true, s_CanEnemyBouce = true, s_TimerStop;

    /// A lesson is going on.
    public static bool IsProgressTutorial { get; protected set; }

    protected override void KZ_OnEventRegiste() { }
    protected override void KZ_MakeEditorInitState() { }
    protected override void KZ_Awake() { }
    protected override void KZ_Start() { }
    protected override void KZ_Update() { }
    protected override void KZ_Validate() { }
}

/// What the UI offers to the framework, by interface.
public abstract partial class SIAct;
public partial class Act : SIAct;
