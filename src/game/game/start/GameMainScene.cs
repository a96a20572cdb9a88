/// The battle field's controller: its scene needs nothing more to be built.
public sealed class GameMainScene : BaseScene
{
    protected override void OnFirstFrame() => BaseStart(T.Scene.GameMain);

    protected override IEnumerator<Pause> Init()
    {
        yield break;
    }
}
