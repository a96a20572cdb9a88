namespace Engine;

/// Arranges the element trees that have changed.
static class Layout
{
    static readonly List<Element> Waiting = [];
    static bool s_isRunning;

    /// Counts the layout passes, so that an element whose layout threw an exception can be invalidated again.
    internal static int Pass { get; private set; }

    internal static void Reset() => Waiting.Clear();

    internal static void Add(Element root)
    {
        if (!Waiting.Contains(root)) Waiting.Add(root);
    }

    /// A tree with a canvas of its own fills the screen. Any other gets the size that it needs.
    internal static void ApplyChanges()
    {
        if (s_isRunning || Waiting.Count == 0) return;
        s_isRunning = true;
        for (var i = 0; i < Waiting.Count; i++)
            if (Waiting[i] is { Destroyed: false, Parent: null } root) Guard.Run(root, static r => r.ArrangeAsRoot());
        Waiting.Clear();
        Pass++;
        s_isRunning = false;
    }
}
