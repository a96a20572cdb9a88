namespace Engine;

/// Something that moves by itself, after the game's code and before the layout.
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

    /// Who joins meanwhile moves too, so that nothing is drawn before it has its first look.
    internal static void Run()
    {
        for (var i = 0; i < All.Count; i++)
            if (All[i].Moving) All[i].Move();
        All.RemoveAll(static m => !m.Moving);
    }
}
