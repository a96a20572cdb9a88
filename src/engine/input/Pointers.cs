/*
 * Turns the state of each finger trail into handler calls on elements, once per Run. Run finds the
 * Pointer of a trail and hands it to Press, Move or Release. Press picks the elements that may get
 * the touch and stores them in the pointer; drags and clicks work from these stored targets later.
 * StartDrag turns a touch into a drag, which rules out a click, and Release ends whatever is still
 * open.
 */
using System.Numerics;

namespace Engine;

/// Passes touches to the elements that were last drawn under them.
static class Pointers
{
    /// How far a finger has to move to drag something: 0.33 cm in units.
    internal const float Threshold = .33f * Screen.Dpi / 2.54f;

    static readonly List<Pointer> All = [];

    /// Unused pointers, which are reused for the next fingers.
    static readonly Stack<Pointer> Spare = [];

    /// <summary>
    /// Forgets the touches without calling Up, Drop or Exit. A finger that is still held gets a
    /// pointer without targets in the next Run, so it drags and clicks nothing.
    /// </summary>
    internal static void Reset() => All.Clear();

    internal static void Run()
    {
        foreach (var trail in Input.AllFingers)
        {
            var pointer = Find(trail.Id);
            if (trail.WentUp)
            {
                // The last movement before the release counts, too: a quick flick begins and ends within a frame.
                if (!trail.Cancelled) Move(pointer, trail.ReleasedAt);
                pointer.Speed = trail.SpeedAtRelease;
                Release(pointer, trail.Cancelled);
            }
            // Comes after the release, because the mouse can do both in one frame, and the old
            // touch has to end before Press overwrites its targets.
            if (trail.WentDown) Press(pointer, trail.Position);
            else if (trail.Held) Move(pointer, trail.Position);
            else if (All.Remove(pointer)) Spare.Push(pointer);
        }
    }

    static Pointer Find(int id)
    {
        foreach (var known in All)
            if (known.Id == id) return known;
        var pointer = Spare.TryPop(out var spare) ? spare : new();
        pointer.Id = id;
        All.Add(pointer);
        return pointer;
    }

    static void Press(Pointer pointer, Vector2 at)
    {
        pointer.Position = pointer.PressedAt = at;
        pointer.Step = pointer.Speed = default;
        var hit = View.TouchedAt(at);
        pointer.DownTarget = Nearest(hit, static t => t.Down is not null || t.Up is not null);
        pointer.HorizontalDragTarget = FindDragTarget(hit, DragDirection.Horizontal);
        pointer.VerticalDragTarget = FindDragTarget(hit, DragDirection.Vertical);
        var clickable = Nearest(hit, static t => t.Click is not null);
        TextField.UnfocusUnless(clickable);
        pointer.ClickTarget = Catch(hit) ? null : clickable;
        UpdateHover(pointer, hit);
        Call(pointer, pointer.DownTarget, static t => t.Down);
        // Only the nearest element with a Drag handler is asked, even if a parent has DragsAtOnce.
        // The first Drag then has a Step of zero.
        if (Nearest(hit, static t => t.Drag is not null) is { _touch.DragsAtOnce: true } eager) StartDrag(pointer, eager);
        ShowPressed(pointer, hit);
    }

    /// Stops a moving list under the finger. Returns true if the touch was meant for that and must not click anything.
    static bool Catch(Element? hit)
    {
        var caught = false;
        // Does not stop at the first success: |= still calls intercept for the remaining parents.
        for (var at = hit; at is not null; at = Above(at))
            if (at._touch?.InterceptPress is { } intercept) caught |= intercept();
        return caught;
    }

    static void Move(Pointer pointer, Vector2 to)
    {
        pointer.Step = to - pointer.Position;
        pointer.Position = to;
        // Comes before Drag, so that an element that was disabled meanwhile gets no further
        // movement.
        ReleaseInactive(pointer);
        if (pointer.Step != default) Drag(pointer);
        // Done even without a movement, because elements can move under a resting finger.
        var hit = View.TouchedAt(to);
        UpdateHover(pointer, hit);
        ShowPressed(pointer, hit);
    }

    static void Drag(Pointer pointer)
    {
        if (pointer.DragTarget is null)
        {
            // Measured from the press, not the last frame, so that slow movements add up. A tie
            // counts as vertical.
            var distance = pointer.Position - pointer.PressedAt;
            var length = distance.Length();
            var dragged = Math.Abs(distance.X) > Math.Abs(distance.Y) ? pointer.HorizontalDragTarget : pointer.VerticalDragTarget;
            if (length <= Threshold || dragged is null) return;
            // Leaves out the threshold, so that the element does not jump. If Threshold were 20, a
            // distance of (30, 40) with length 50 would give a step of (18, 24), which is 30 long.
            pointer.Step = distance * (1 - Threshold / length);
            StartDrag(pointer, dragged);
        }
        else Call(pointer, pointer.DragTarget, static t => t.Drag);
    }

    /// Lets the finger drag an element. It replaces another finger that drags the same one.
    static void StartDrag(Pointer pointer, Element dragged)
    {
        // The other finger gets its Drop before the new one drags. Without drag targets, it cannot
        // take the element back.
        foreach (var other in All)
        {
            if (other.DragTarget != dragged) continue;
            End(other, ref other.DragTarget, static t => t.Drop);
            other.HorizontalDragTarget = other.VerticalDragTarget = null;
        }
        pointer.DragTarget = dragged;
        pointer.ClickTarget = null;
        if (pointer.DownTarget != dragged) End(pointer, ref pointer.DownTarget, static t => t.Up);
        Call(pointer, dragged, static t => t.Drag);
    }

    static void Release(Pointer pointer, bool cancelled)
    {
        End(pointer, ref pointer.DownTarget, static t => t.Up);
        End(pointer, ref pointer.DragTarget, static t => t.Drop);
        // Read before ShowPressed clears it. Pressed is set only while the finger is over its
        // ClickTarget, so lifting it elsewhere clicks nothing.
        var clickable = cancelled ? null : pointer.Pressed;
        UpdateHover(pointer, null);
        ShowPressed(pointer, null);
        pointer.ClickTarget = pointer.HorizontalDragTarget = pointer.VerticalDragTarget = null;
        // Checked again, because the Up, Drop and Exit handlers above may have disabled or
        // destroyed the element.
        if (clickable is not null && !IsInactive(clickable)) Guard.Run(clickable, static e => e._touch?.Click?.Invoke());
    }

    /// An element that becomes inactive loses the finger, even if it is activated again.
    static void ReleaseInactive(Pointer pointer)
    {
        if (IsInactive(pointer.DownTarget)) End(pointer, ref pointer.DownTarget, static t => t.Up);
        if (IsInactive(pointer.DragTarget))
        {
            End(pointer, ref pointer.DragTarget, static t => t.Drop);
            pointer.HorizontalDragTarget = pointer.VerticalDragTarget = null;
        }
        if (IsInactive(pointer.ClickTarget)) pointer.ClickTarget = null;
    }

    static bool IsInactive(Element? element) => element is not null and not { Destroyed: false, Enabled: true, Active: true };

    static void ShowPressed(Pointer pointer, Element? hit)
    {
        // ClickTarget stays when the finger slides off, so sliding back presses the element again.
        var pressed = pointer.ClickTarget is { } clickable && Nearest(hit, static t => t.Click is not null) == clickable ? clickable : null;
        if (pressed == pointer.Pressed) return;
        pointer.Pressed?.Touch.AddFingers(-1);
        pointer.Pressed = pressed;
        pressed?.Touch.AddFingers(1);
    }

    static void UpdateHover(Pointer pointer, Element? hit)
    {
        var over = Nearest(hit, static t => t.Enter is not null || t.Exit is not null);
        if (over == pointer.HoverTarget) return;
        End(pointer, ref pointer.HoverTarget, static t => t.Exit);
        pointer.HoverTarget = over;
        Call(pointer, over, static t => t.Enter);
    }

    static Element? Nearest(Element? from, Func<Touch, bool> matches)
    {
        for (var at = from; at is not null; at = Above(at))
            if (at is { Enabled: true, _touch: { } touch } && matches(touch)) return at;
        return null;
    }

    /// Returns the nearest element that is dragged in this direction, or else the nearest one that can be dragged at all.
    static Element? FindDragTarget(Element? from, DragDirection direction)
    {
        // With a horizontal list in a vertical page, sideways drags go to the list and upright
        // ones to the page. Without the page, the list gets both.
        var target = direction == DragDirection.Horizontal
            ? Nearest(from, static t => t is { Drag: not null, DragDirection: not DragDirection.Vertical })
            : Nearest(from, static t => t is { Drag: not null, DragDirection: not DragDirection.Horizontal });
        return target ?? Nearest(from, static t => t.Drag is not null);
    }

    /// Skips objects that are not elements.
    static Element? Above(Element element)
    {
        for (var at = element.Object.Parent; at is not null; at = at.Parent)
            if (at.Element is { } above) return above;
        return null;
    }

    static void End(Pointer pointer, ref Element? element, Func<Touch, Action<Pointer>?> handler)
    {
        // Cleared before the handler runs, so that a handler that leads back here cannot end the
        // target twice.
        var ended = element;
        element = null;
        Call(pointer, ended, handler);
    }

    static void Call(Pointer pointer, Element? element, Func<Touch, Action<Pointer>?> handler)
    {
        if (element.Exists() && element._touch is { } touch && handler(touch) is { } call)
            Guard.Run((call, pointer), static c => c.call(c.pointer));
    }
}
