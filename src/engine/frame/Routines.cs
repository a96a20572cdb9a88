namespace Engine;

/// All running routines in the order of their start.
static class Routines
{
    static readonly List<Routine> Running = [];

    /// Counts the calls of RunEnd. A routine that yields EndOfFrame during one continues in the next.
    internal static long Pass { get; private set; }

    internal static void Reset() => Running.Clear();

    internal static void Start(Routine routine)
    {
        Running.Add(routine);
        routine.Step();
    }

    internal static void RunFrame()
    {
        for (int i = 0, count = Running.Count; i < count; i++)
            Running[i].StepIfDue(static routine => routine.DueInFrame);
        Running.RemoveAll(static r => r.Done);
    }

    internal static void RunEnd()
    {
        Pass++;
        for (int i = 0, count = Running.Count; i < count; i++)
            Running[i].StepIfDue(static routine => routine.DueAtEnd);
    }
}
