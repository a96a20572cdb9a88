using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// Gives a scene object a rectangle on the screen.
///
/// Layout runs once a frame, and only where Invalidate was called. Size, Middle and WorldPosition apply pending changes before they are
/// read. Boxes inside an element are measured from its upper left corner, with y downwards.
///
/// A hidden element takes no room, unless KeepsRoom is set. A picture with Enabled = false is invisible but keeps its room.
///
/// A touch goes to the topmost element with TakesTouches, and from there to the nearest parent whose Touch handles it. Transparent pictures
/// and frames take touches, too: a flash or a fade over buttons has to be Untouchable().
[CollectionBuilder(typeof(Group), nameof(Group.Of))]
public abstract partial class Element : Component
{
    protected Element() => new SceneObject(GetType().Name).Add(this);

    /// The line of code that created the element. If that is not known, it is the line of the parent.
    public SourceLine Source { get => field.Line > 0 ? field : Parent?.Source ?? field; set; }

    public Element? Parent => Object.Parent?.Element;

    /// Adds elements after the existing ones.
    public void Add(params ReadOnlySpan<Element> elements)
    {
        foreach (var element in elements) Object.Add(element.Object);
    }

    public ElementList.Enumerator GetEnumerator() => Elements.GetEnumerator();

    /// The opacity of the element and everything in it. It is clamped to 0..1, because animations can overshoot.
    public float Alpha { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// Hides the element until its pictures are made, a few in each frame and large ones on other threads. It appears after 0.45 seconds at
    /// the latest.
    public void Preload()
    {
        const double limit = .45;
        if (Loop.Platform.Raster is not null)
        {
            _visibleFrame = int.MaxValue;
            _preloadDeadline = Clock.RealNow + limit;
        }
    }

    public bool IsPreloading => Clock.Frame < _visibleFrame && Clock.RealNow < _preloadDeadline;

    /// Shows the element from the next frame on.
    internal void EndPreload() => _visibleFrame = Clock.Frame + 1;

    int _visibleFrame;
    double _preloadDeadline;

    /// If true, touches do not reach the elements behind this one.
    public bool TakesTouches { get; set; }

    /// Handles touches. It is created when first read, which also sets TakesTouches.
    public Touch Touch
    {
        get
        {
            if (_touch is null)
            {
                _touch = new();
                TakesTouches = true;
            }
            return _touch;
        }
    }

    internal Touch? _touch;

    /// The centre of the element on the screen, with y upwards.
    public Vector2 Middle => Object.WorldPosition.AsVector2();

    /// Draws the element itself. Its children are drawn on top.
    protected internal virtual void Draw(Brush brush) { }

    /// The colour of text on this element; null inherits it.
    protected internal virtual Colour? TextColour => null;

    /// True if the content is drawn in grey because it cannot be used now.
    protected internal virtual bool IsGreyedOut => false;

    /// Draws below all cells of the surrounding grid. Called if the element is in that grid's Behind list.
    protected internal virtual void DrawBehind(Brush brush) { }

    /// Whether a point on the screen is on this element. The point is measured from the lower left corner.
    public bool Covers(Vector2 point) => ToLocal(point) is { } inside && Rect.Of(_size).Contains(inside);

    /// The position and size in the layout, measured from the upper left corner of the parent.
    public Rect Box =>
        Parent is { } parent
            ? Rect.Around(parent.LastSize / 2 + new Vector2(Object.LayoutPosition.X, -Object.LayoutPosition.Y), LastSize.X, LastSize.Y)
            : Rect.Of(LastSize);

    /// Converts a point on the screen to the coordinates of this element. Null if the element is scaled to 0.
    public Vector2? ToLocal(Vector2 point)
    {
        if (!Matrix3x2.Invert(Object.World, out var inverse)) return null;
        var fromMiddle = Vector2.Transform(point, inverse);
        return new(fromMiddle.X + _size.X / 2, _size.Y / 2 - fromMiddle.Y);
    }

    /// Clips the content to this area; null does not clip it.
    protected internal virtual ClipArea? ClipArea => null;

    public override string ToString() => $"{GetType().Name} at {Source}";
}

/// An area to which content is clipped. Its lower corners can be rounded.
public readonly record struct ClipArea(Rect Box, float BottomRadius = 0);

/// The line of code that created an element.
public readonly record struct SourceLine(string File, int Line)
{
    public override string ToString() => $"{Path.GetFileName(File)}:{Line}";
}
