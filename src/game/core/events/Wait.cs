/// Conditions that routines can wait for.
public sealed class Wait : Behaviour
{
    static Wait? instance;

    /// Runs the waiting routines. It is destroyed with its scene, and created again when needed.
    public static Wait Instance
    {
        get
        {
            if (instance.Exists()) return instance;
            var host = Scenes.FindObject(nameof(Wait)) ?? SceneObject.Create(nameof(Wait));
            return instance = host.Get<Wait>() ?? host.Add<Wait>();
        }
    }

    /// Waits in game time, rounded down to milliseconds.
    public static Pause Seconds(float seconds) => Pause.Seconds(MathF.Floor(seconds * 1000) / 1000);

    /// Ends one frame after the signal is set. A wait that begins later than that waits for the next signal.
    /// If the signal may come before it is needed, call this method early, keep the routine, and yield it later.
    public static Routine Signal(string signal) => Instance.Start(WaitForSignal(signal));

    public static Routine Signal<TScript>() => Signal(Utl.String.ScriptInitComplete(typeof(TScript)));

    static IEnumerator<Pause> WaitForSignal(string signal)
    {
        for (var isSet = false; !isSet;)
        {
            isSet = Api.Process.HasSignal(signal);
            yield return Pause.Frame;
        }
    }

    /// Loads a scene beside the others, and waits until it signals that it is complete. If it is already loaded, it is not loaded again.
    public static Pause LoadSceneAdditive(string sceneName)
    {
        var scene = Utl.Common.ParseEnum<T.Scene>(sceneName);
        if (Scenes.FindObject(Utl.String.SceneClassName(scene)) != null) return Pause.Frame;
        Scenes.LoadAdditive(sceneName);
        return Signal(Utl.String.SceneInitComplete(scene));
    }

    public static Pause AsyncOperation(IPending async) => Pause.Frame;
}
