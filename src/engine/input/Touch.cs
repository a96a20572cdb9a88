using System.Numerics;

namespace Engine;

/// A finger or the mouse, as the handlers of Touch receive it.
public sealed class Pointer
{
    public int Id { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressedAt { get; internal set; }

    /// The movement since the last frame. A drag begins without the distance that could still have been a tap.
    public Vector2 Step { get; internal set; }

    /// The speed in units per second when the finger is lifted.
    public Vector2 Speed { get; internal set; }

    internal Element? HoverTarget, DownTarget, ClickTarget, Pressed, DragTarget;

    /// The elements that take a horizontal and a vertical drag.
    internal Element? HorizontalDragTarget, VerticalDragTarget;
}

public enum DragDirection { Any, Horizontal, Vertical }

/// Handles touches on an element, and those on its children that have no handler of their own.
public sealed class Touch
{
    /// Every Down is followed by one Up: when the finger is lifted, when it drags another element, or when this element becomes inactive.
    public Action<Pointer>? Down { get; set; }
    public Action<Pointer>? Up { get; set; }

    /// Called when a finger moves onto the element or leaves it.
    public Action<Pointer>? Enter { get; set; }
    public Action<Pointer>? Exit { get; set; }

    /// Called when a finger is pressed and lifted on the element.
    public Action? Click { get; set; }

    /// Called whenever a finger moves that has already moved too far for a tap. Such a touch does not click anything.
    public Action<Pointer>? Drag { get; set; }
    public Action<Pointer>? Drop { get; set; }

    /// Starts dragging with the press instead of the first movement.
    public bool DragsAtOnce { get; set; }

    /// The direction in which the element is dragged. Other drags go to a parent, if one takes them.
    public DragDirection DragDirection { get; set; }

    /// True while lifting the finger would click the element.
    public bool Pressed => _fingers > 0;

    /// Called when Pressed has changed.
    internal Action? PressedChanged { get; set; }

    /// Called when a finger that may drag the element is pressed. Returns true to prevent a click.
    internal Func<bool>? InterceptPress { get; set; }

    int _fingers;

    internal void AddFingers(int fingers)
    {
        var before = Pressed;
        _fingers += fingers;
        if (Pressed != before) PressedChanged?.Invoke();
    }
}
