namespace KZ.UI;

/// The game's own: it leads the lessons, and does what the buttons of the main screen ask for.
public sealed partial class UIKZMgr : IUIKZMgr
{
    /// Lessons hold the battle still by these.
    public static bool s_CanEnemyDamage = true, s_CanEnemyBouce = true, s_TimerStop;

    /// They hold whoever flies past, to tell about him.
    public static bool s_StopStar;

    static UIKZMgr? s_speaker;

    /// A lesson is going on. It ends with whoever leads it.
    public static bool IsProgressTutorial => s_speaker.Exists();

    public static UIKZMgr? Me => GetMgr() as UIKZMgr;

    public void ShowMainUI()
    {
        ShowGroup(K.Group.MainUpper);
        ShowGroup(K.Group.MainBottom);
    }

    protected override void KZ_Start()
    {
        base.KZ_Start();
        RegisteEvent();
    }

    protected override void KZMgr_Update() => UpdateTutorial();
}
