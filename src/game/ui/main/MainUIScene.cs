namespace MainUI;

/// Everything around the fight. The lists at the bottom come from those who know the rows.
public sealed partial class MainUIScene(Behaviour menu) : BaseScene
{
    protected override void OnFirstFrame() => BaseStart(T.Scene.MainUI);

    protected override IEnumerator<Pause> Init()
    {
        yield return Pause.Frame;
    }
}
