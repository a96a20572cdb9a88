namespace Api;

/// Bare words between routines: one is heard in the frame after it was sent, and only then.
public static class Process
{
    static HashSet<string> s_current = [], s_next = [];

    public static void SendSignal(string signal) => s_next.Add(signal);

    /// This type is ready.
    public static void SendSignal<TScript>() => SendSignal(Utl.String.ScriptInitComplete(typeof(TScript)));

    public static bool HasSignal(string signal) => s_current.Contains(signal);

    /// The end of every frame, after that of the events.
    public static void UpdateAtLastFrame()
    {
        s_current.Clear();
        (s_current, s_next) = (s_next, s_current);
    }
}
