/// The controller of a scene. It runs Init, and then signals that the scene is complete.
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
