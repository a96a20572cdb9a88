/// The controller of the battle field's scene, which needs no further initialisation.
public sealed class GameMainScene : BaseScene
{
    protected override void OnFirstFrame() => BaseStart(T.Scene.GameMain);

    protected override IEnumerator<Pause> Init()
    {
        yield break;
    }
}
