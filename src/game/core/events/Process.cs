namespace Api;

/// Signals between routines. A signal is set only in the frame after it was sent.
public static class Process
{
    static HashSet<string> s_current = [], s_next = [];

    public static void SendSignal(string signal) => s_next.Add(signal);

    /// Signals that this type is ready.
    public static void SendSignal<TScript>() => SendSignal(Utl.String.ScriptInitComplete(typeof(TScript)));

    public static bool HasSignal(string signal) => s_current.Contains(signal);

    /// Called at the end of every frame, after the same method of Events.
    public static void UpdateAtLastFrame()
    {
        s_current.Clear();
        (s_current, s_next) = (s_next, s_current);
    }
}
