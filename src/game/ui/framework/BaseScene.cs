/// The controller of a scene: builds what the scene needs, then says that the scene is complete.
public abstract class BaseScene : Behaviour
{
    public T.Scene Scene { get; private set; }

    protected abstract IEnumerator<Pause> Init();

    public void BaseStart(T.Scene scene)
    {
        Scene = scene;
        Start(BaseInit());
    }

    IEnumerator<Pause> BaseInit()
    {
        yield return Start(Init());
        Api.Process.SendSignal(Utl.String.SceneInitComplete(Scene));
    }
}
