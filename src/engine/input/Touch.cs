using System.Numerics;

namespace Engine;

/// A finger or the mouse, for those that it touches.
public sealed class Pointer
{
    public int Id { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 PressedAt { get; internal set; }

    /// Since the last frame. A drag leaves out the first part, in which it could still have been a tap.
    public Vector2 Step { get; internal set; }

    /// Units a second, as the finger leaves.
    public Vector2 Speed { get; internal set; }

    internal Element? Over, Held, Clicks, Pressed, Drags;

    /// Who takes a drag, for either way that it may go.
    internal Element? Across, Down;
}

public enum Way { Any, Across, Down }

/// What an element does when touched: on itself, if it takes touches, or on anything in it that does and has no answer of its own.
public sealed class Touch
{
    /// Each press is followed by one release: when the finger leaves, when it begins to drag something else, or when the element is
    /// switched off.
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

    /// A drag the other way goes to someone above, if anybody there wants it.
    public Way DragsAlong { get; set; }

    /// True while letting go would click it.
    public bool Pressed => _fingers > 0;

    /// Told of every change of Pressed.
    internal Action? PressedChanged { get; set; }

    /// A finger came down that may drag this later. True takes the click away.
    internal Func<bool>? Caught { get; set; }

    int _fingers;

    internal void Press(int fingers)
    {
        var before = Pressed;
        _fingers += fingers;
        if (Pressed != before) PressedChanged?.Invoke();
    }
}
