namespace Engine;

/// Something that is animated in each frame, after the game's code and before the layout.
interface IMover
{
    bool Moving { get; }
    void Move();
}

static class Movers
{
    static readonly List<IMover> All = [];

    internal static void Reset() => All.Clear();

    internal static void Add(IMover mover)
    {
        if (!All.Contains(mover)) All.Add(mover);
    }

    /// Movers that are added during this call are moved, too, so that nothing is drawn before its first step.
    internal static void Run()
    {
        for (var i = 0; i < All.Count; i++)
            if (All[i].Moving) All[i].Move();
        All.RemoveAll(static m => !m.Moving);
    }
}
