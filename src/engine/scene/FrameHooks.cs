/*
 * Keeps the behaviours that have hooks and calls them. Add puts a behaviour into one HookList for
 * each hook its class overrides, and into FirstFrames until its first-frame hook has run. The Run
 * methods go through these lists and skip behaviours that cannot run hooks at that moment. A
 * HookList collects new behaviours separately and merges them at the start of its next run.
 */
namespace Engine;

/// Calls the hooks of all behaviours in each frame.
static class FrameHooks
{
    static readonly List<Behaviour> FirstFrames = [];
    static readonly HookList
        Physics = new(Behaviour.Physics), Frames = new(Behaviour.Frame), LateFrames = new(Behaviour.LateFrame), Guis = new(Behaviour.Gui);

    internal static void Reset()
    {
        FirstFrames.Clear();
        Physics.Clear();
        Frames.Clear();
        LateFrames.Clear();
        Guis.Clear();
    }

    internal static void Add(Behaviour behaviour)
    {
        var hooks = behaviour.Hooks;
        if (hooks.FirstFrame && !behaviour.HadFirstFrame && !behaviour.AwaitsFirstFrame)
        {
            behaviour.AwaitsFirstFrame = true;
            FirstFrames.Add(behaviour);
        }
        // A disabled behaviour stays in its lists, so enabling it again must not add it twice.
        if (behaviour.IsRegistered) return;
        behaviour.IsRegistered = true;
        if (hooks.Physics) Physics.Add(behaviour);
        if (hooks.Frame) Frames.Add(behaviour);
        if (hooks.LateFrame) LateFrames.Add(behaviour);
        if (hooks.Gui) Guis.Add(behaviour);
    }

    /// Behaviours enabled during this call wait for the next frame. Disabled ones are queued again when they are enabled.
    internal static void RunFirstFrames()
    {
        for (int i = 0, count = FirstFrames.Count; i < count; i++)
        {
            var behaviour = FirstFrames[i];
            if (!behaviour.CanRunHooks) continue;
            behaviour.HadFirstFrame = true;
            Guard.Run(behaviour, Behaviour.FirstFrame);
        }
        FirstFrames.RemoveAll(static b =>
        {
            // Only behaviours that could still run stay queued. Clearing the flag of the others
            // lets Add queue them again.
            b.AwaitsFirstFrame = !b.HadFirstFrame && b is { Destroyed: false, Enabled: true, Active: true };
            return !b.AwaitsFirstFrame;
        });
    }

    internal static void RunPhysics() => Physics.Run();
    internal static void RunFrames() => Frames.Run();
    internal static void RunLateFrames() => LateFrames.Run();
    internal static void RunGui() => Guis.Run();
}

/// Calls one kind of hook. Behaviours can be added and destroyed meanwhile.
sealed class HookList(Action<Behaviour> hook)
{
    readonly List<Behaviour> _behaviours = [], _added = [];
    bool _sorted = true;

    internal void Clear()
    {
        _behaviours.Clear();
        _added.Clear();
    }

    internal void Add(Behaviour behaviour) => _added.Add(behaviour);

    internal void Run()
    {
        MergeAdded();
        var gone = false;
        for (int i = 0, count = _behaviours.Count; i < count; i++)
        {
            var behaviour = _behaviours[i];
            if (behaviour.CanRunHooks) Guard.Run(behaviour, hook);
            else gone |= behaviour.Destroyed;
        }
        // Removal waits until the loop has ended, because it would shift the indices.
        if (gone) _behaviours.RemoveAll(static b => b.Destroyed);
    }

    void MergeAdded()
    {
        foreach (var behaviour in _added)
        {
            // Stays true while each new behaviour belongs after the last one. After order 0 and
            // serial 7, one with order 0 and serial 9 needs no sort, but one with order -5 does.
            _sorted &= _behaviours.Count == 0 || Compare(_behaviours[^1], behaviour) < 0;
            _behaviours.Add(behaviour);
        }
        _added.Clear();
        if (!_sorted) _behaviours.Sort(Compare);
        _sorted = true;
    }

    /// <summary>
    /// List.Sort is not stable, so the serial decides between equal orders.
    /// </summary>
    static int Compare(Behaviour a, Behaviour b) =>
        a.Hooks.Order != b.Hooks.Order ? a.Hooks.Order.CompareTo(b.Hooks.Order) : a.Serial.CompareTo(b.Serial);
}
