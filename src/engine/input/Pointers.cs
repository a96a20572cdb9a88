using System.Numerics;

namespace Engine;

/// A finger or the mouse, for those that it touches.
public sealed class Pointer
{
    public int Id { get; internal init; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressedAt { get; internal set; }

    /// Since the last frame.
    public Vector2 Step { get; internal set; }

    internal Element? Over, Held, Clicks, Drags;
    internal bool Dragging;
}

/// What an element does when touched. Setting any of these makes it take touches that begin in it.
public sealed class Touch
{
    public Action<Pointer>? Down { get; set; }
    public Action<Pointer>? Up { get; set; }

    /// The finger comes onto the element or leaves it while pressed.
    public Action<Pointer>? Enter { get; set; }
    public Action<Pointer>? Exit { get; set; }

    /// Pressed and released on the same element.
    public Action? Click { get; set; }

    /// The finger has moved further than a tap does; this takes the click away.
    public Action<Pointer>? Drag { get; set; }
    public Action<Pointer>? Drop { get; set; }

    /// Dragging begins with the press.
    public bool DragsAtOnce { get; set; }
}

/// Brings touches to the elements that were last drawn under them.
static class Pointers
{
    /// A third of a centimetre.
    internal const float Threshold = .33f * Screen.Dpi / 2.54f;

    static readonly List<Pointer> All = [];

    internal static void Reset() => All.Clear();

    internal static void Run()
    {
        foreach (var trail in Input.AllFingers)
        {
            var pointer = All.Find(p => p.Id == trail.Id);
            if (pointer is null) All.Add(pointer = new() { Id = trail.Id });
            if (trail.WentUp) Release(pointer, trail.ReleasedAt, trail.Phase == Phase.Cancelled);
            (pointer.Step, pointer.Position) = (trail.Position - pointer.Position, trail.Position);
            if (trail.WentDown) Press(pointer);
            else if (trail.Held) Move(pointer);
        }
    }

    static void Press(Pointer pointer)
    {
        (pointer.PressedAt, pointer.Step) = (pointer.Position, default);
        var hit = View.TouchedAt(pointer.Position);
        pointer.Held = Nearest(hit, static t => t.Down is not null || t.Up is not null);
        pointer.Clicks = Nearest(hit, static t => t.Click is not null);
        pointer.Drags = Nearest(hit, static t => t.Drag is not null);
        Cross(pointer, hit);
        Call(pointer, pointer.Held, static t => t.Down);
        if (pointer.Drags?._touch is { DragsAtOnce: true }) Drag(pointer);
    }

    static void Move(Pointer pointer)
    {
        Cross(pointer, View.TouchedAt(pointer.Position));
        if (pointer.Drags is null || pointer.Step == default) return;
        if (pointer.Dragging || Vector2.Distance(pointer.Position, pointer.PressedAt) > Threshold) Drag(pointer);
    }

    static void Drag(Pointer pointer)
    {
        (pointer.Dragging, pointer.Clicks) = (true, null);
        Call(pointer, pointer.Drags, static t => t.Drag);
    }

    static void Release(Pointer pointer, Vector2 at, bool cancelled)
    {
        pointer.Position = at;
        Call(pointer, pointer.Held, static t => t.Up);
        if (pointer.Dragging) Call(pointer, pointer.Drags, static t => t.Drop);
        var clicks = cancelled ? null : pointer.Clicks;
        if (clicks.Exists() && Nearest(View.TouchedAt(pointer.Position), static t => t.Click is not null) == clicks)
            Guard.Run(clicks, static e => e._touch?.Click?.Invoke());
        Cross(pointer, null);
        (pointer.Held, pointer.Clicks, pointer.Drags, pointer.Dragging) = (null, null, null, false);
    }

    static void Cross(Pointer pointer, Element? hit)
    {
        var over = Nearest(hit, static t => t.Enter is not null || t.Exit is not null);
        if (over == pointer.Over) return;
        Call(pointer, pointer.Over, static t => t.Exit);
        pointer.Over = over;
        Call(pointer, over, static t => t.Enter);
    }

    static Element? Nearest(Element? from, Func<Touch, bool> wants)
    {
        for (var at = from; at is not null; at = at.Parent)
            if (at is { Enabled: true, _touch: { } touch } && wants(touch)) return at;
        return null;
    }

    static void Call(Pointer pointer, Element? element, Func<Touch, Action<Pointer>?> handler)
    {
        if (element.Exists() && element._touch is { } touch && handler(touch) is { } call) Guard.Run((call, pointer), static c => c.call(c.pointer));
    }
}
