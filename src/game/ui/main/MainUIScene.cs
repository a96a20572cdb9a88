namespace MainUI;

/// Everything around the fight.
public sealed partial class MainUIScene : BaseScene
{
    readonly Behaviour _menu;

    /// The lists lie below everything else.
    public MainUIScene(Behaviour menu)
    {
        _menu = menu;
        Object.Element!.Hold(menu);
    }

    protected override void OnFirstFrame() => BaseStart(T.Scene.MainUI);

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }
}
