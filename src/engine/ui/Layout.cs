namespace Engine;

/// The trees of elements that must be arranged again.
static class Layout
{
    static readonly List<Element> Waiting = [];
    static bool _settling;

    /// Goes up with every arranging, so that after a failure changes are heard again.
    internal static int Round { get; private set; }

    internal static void Reset() => Waiting.Clear();

    internal static void Add(Element root)
    {
        if (!Waiting.Contains(root)) Waiting.Add(root);
    }

    /// A tree fills the screen if it stands on a canvas of its own, else it is as large as it wants to be.
    internal static void Settle()
    {
        if (_settling || Waiting.Count == 0) return;
        _settling = true;
        for (var i = 0; i < Waiting.Count; i++)
            if (Waiting[i] is { Destroyed: false, Parent: null } root) Guard.Run(root, static r => r.ArrangeAsRoot());
        Waiting.Clear();
        Round++;
        _settling = false;
    }
}
