namespace MainUI;

/// Everything around the fight.
public sealed partial class MainUIScene : BaseScene
{
    protected override void OnFirstFrame() => BaseStart(T.Scene.MainUI);

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }
}
