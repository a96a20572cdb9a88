using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// The part of a scene object that gives it a rectangle on the screen. Element.Layout.cs holds how it finds its size and place.
/// Layout runs top-down, only where something called Invalidate; measures are kept. Inside an element, boxes are measured from its upper
/// left corner, downwards. Size, Middle and WorldPosition are always up to date.
/// Shown = false takes an element out of the layout, unless it KeepsRoom, as what comes during an animation should; Enabled = false on a
/// picture leaves its room empty.
/// A press goes to the topmost element with TakesTouches, and from there to the nearest one above whose Touch wants it. Pictures and frames
/// take touches also while nobody sees them: a flash or a fade over buttons is Untouchable(). Touch.Pressed is true exactly while letting
/// go would click.
[CollectionBuilder(typeof(Group), nameof(Group.Of))]
public abstract partial class Element : Component
{
    protected Element() => new SceneObject(GetType().Name).Add(this);

    /// The line of code that made it; what a part makes for itself has the line of the part.
    public Source Source { get => field.Line > 0 ? field : Parent?.Source ?? field; set; }

    public Element? Parent => Object.Parent?.Element;

    /// Puts these in, after what it holds already.
    public void Hold(params ReadOnlySpan<Element> elements)
    {
        foreach (var element in elements) Object.Add(element.Object);
    }

    public ElementList.Enumerator GetEnumerator() => Elements.GetEnumerator();

    /// For this element and all in it, from 0 to 1. A movement that goes too far counts as there.
    public float Alpha { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// Keeps it out of sight and touch until its pictures are made: a few in each frame, large ones by other threads.
    /// If that takes long, it comes all the same.
    public void Rehearse()
    {
        const double patience = .45;
        if (Loop.Platform.Raster is not null)
        {
            _comes = int.MaxValue;
            _latest = Clock.RealNow + patience;
        }
    }

    public bool Rehearses => Clock.Frame < _comes && Clock.RealNow < _latest;

    /// Nothing is missing any more.
    internal void EndRehearsal() => _comes = Clock.Frame + 1;

    int _comes;
    double _latest;

    /// A press ends here, or at the nearest element above that wants it; what lies below gets nothing.
    public bool TakesTouches { get; set; }

    /// What it does when touched. Made when first asked for; from then on the element takes touches.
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

    /// Its middle on the screen, y upwards.
    public Vector2 Middle => Object.WorldPosition.AsVector2();

    /// Draws itself; what it holds comes on top.
    protected internal virtual void Draw(Brush brush) { }

    /// The colour for writing on it; null leaves the one from below.
    protected internal virtual Colour? Ink => null;

    /// What it holds cannot be used now, and looks so.
    protected internal virtual bool Dull => false;

    /// Draws below all cells of the grid that it stands in, once it is in that grid's Behind.
    protected internal virtual void DrawBehind(Brush brush) { }

    /// True if a point on the screen, measured from the lower left corner, lies on it.
    public bool Covers(Vector2 point) => Inside(point) is { } inside && Rect.Of(_size).Contains(inside);

    /// Where the layout put it, measured from the upper left corner of the element around it.
    public Rect Box =>
        Parent is { } parent
            ? Rect.Around(parent.LastSize / 2 + new Vector2(Object.Slot.X, -Object.Slot.Y), LastSize.X, LastSize.Y)
            : Rect.Of(LastSize);

    /// The same point seen from the upper left corner of this element, y downwards; null if it has no size on the screen.
    public Vector2? Inside(Vector2 point)
    {
        if (!Matrix3x2.Invert(Object.World, out var inverse)) return null;
        var fromMiddle = Vector2.Transform(point, inverse);
        return new(fromMiddle.X + _size.X / 2, _size.Y / 2 - fromMiddle.Y);
    }

    /// What is in it is cut to this box, if there is one.
    protected internal virtual Opening? Opening => null;

    public override string ToString() => $"{GetType().Name} at {Source}";
}

/// A box that cuts what it holds. Its lower corners can be round.
public readonly record struct Opening(Rect Box, float Round = 0);

/// The place in the code that made an element.
public readonly record struct Source(string File, int Line)
{
    public override string ToString() => $"{Path.GetFileName(File)}:{Line}";
}
