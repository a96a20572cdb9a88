/// What routines wait for.
public sealed class Wait : Behaviour
{
    static Wait? instance;

    /// Carries the waiting; it ends with its scene and comes back when needed.
    public static Wait Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var host = Scenes.FindObject(nameof(Wait)) ?? SceneObject.Create(nameof(Wait));
            return instance = host.Get<Wait>() ?? host.Add<Wait>();
        }
    }

    /// Game time, in whole milliseconds.
    public static Pause Seconds(float seconds) => Pause.Seconds(MathF.Floor(seconds * 1000) / 1000);

    /// Ends in the frame after the one that hears the signal. Who begins to wait later than that waits for the next.
    /// What may be ready before it is needed is waited for from the start: keep the routine, and yield it when the time has come.
    public static Routine Signal(string signal) => Instance.Start(Listen(signal));

    public static Routine Signal<TScript>() => Signal(Utl.String.ScriptInitComplete(typeof(TScript)));

    static IEnumerator<Pause> Listen(string signal)
    {
        for (var heard = false; !heard;)
        {
            heard = Api.Process.HasSignal(signal);
            yield return Pause.Frame;
        }
    }

    /// Beside the other scenes, until it says that it is complete. A scene that is there already is not loaded again.
    public static Pause LoadSceneAdditive(string sceneName)
    {
        var scene = Utl.Common.ParseEnum<T.Scene>(sceneName);
        if (Scenes.FindObject(Utl.String.SceneClassName(scene)) != null) return Pause.Frame;
        Scenes.Append(sceneName);
        return Signal(Utl.String.SceneInitComplete(scene));
    }

    public static Pause AsyncOperation(IPending async) => Pause.Frame;
}
