namespace KZ.UI;

/// The game's own manager. It runs the lessons, and gives the rewards of the main screen.
public sealed partial class UIKZMgr : IUIKZMgr
{
    /// Lessons use these to stop parts of the battle.
    public static bool s_CanEnemyDamage = true, s_CanEnemyBouce = true, s_TimerStop;

    /// A lesson sets this to keep the shooting star on the screen.
    public static bool s_StopStar;

    static UIKZMgr? s_activeManager;

    /// True while a lesson runs. False if its manager has been destroyed.
    public static bool IsProgressTutorial => s_activeManager.Exists();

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
