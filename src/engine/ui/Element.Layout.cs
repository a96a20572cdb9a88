using System.Numerics;

namespace Engine;

partial class Element
{
    Vector2 _size, _measured;

    /// The width for which _measured was calculated; NaN if it is outdated.
    float _room = float.NaN;
    bool _needsArrange = true;

    /// The value of Layout.Pass at the last call of Invalidate. Another call in the same pass does nothing.
    int _invalidatedPass = Layout.Pass;

    /// A fixed size; null adapts to the content.
    public float? Width { get; set { if (field != value) { field = value; Invalidate(); } } }
    public float? Height { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// The element's share of the free room in a row or column; 0 takes none.
    public float Grow { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// Positions the element at a spot of its parent, outside the normal order.
    public Place? Place { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// Reserves the room of a hidden element, so that nothing moves when it appears.
    public bool KeepsRoom { get; set { if (field != value) { field = value; InvalidateParent(); } } }

    internal bool HasRoom => Object.Shown || KeepsRoom;

    /// Whether the element takes the free width of a row if neither Width nor Grow is set.
    protected virtual bool FillsRow => false;

    /// Whether the element takes the free height of a column if neither Height nor Grow is set.
    protected virtual bool FillsColumn => false;

    /// Whether the element becomes narrower in a row that is too full.
    protected internal virtual bool CanShrink => false;

    internal float ShareOfRow => Grow > 0 ? Grow : FillsRow && Width is null ? 1 : 0;
    internal float ShareOfColumn => Grow > 0 ? Grow : FillsColumn && Height is null ? 1 : 0;

    /// The nearest frame behind the element. It sets the default alignment of the content.
    public virtual Frame BackgroundFrame => Parent?.BackgroundFrame ?? Frame.None;

    /// Pending layout changes are applied before it is read.
    public Vector2 Size
    {
        get
        {
            UpdateLayout();
            return _size;
        }
    }

    /// Applies pending layout changes, also to an element that is hidden.
    internal void UpdateLayout()
    {
        Layout.ApplyChanges();
        ArrangeHidden();
    }

    /// The layout leaves out hidden elements. This calculates the place of one, as far as it does not depend on the siblings.
    void ArrangeHidden()
    {
        if (Object.Active) return;
        if (Parent is not { } parent)
        {
            ArrangeAsRoot();
            return;
        }
        parent.ArrangeHidden();
        if (HasRoom) return;
        if (Place is { } place) parent.SetBox(this, place.Within(parent._size, Measure(parent._size.X)));
        else parent.ArrangeHiddenChild(this);
    }

    private protected virtual void ArrangeHiddenChild(Element element) => element.Arrange(element.Measure(_size.X));

    /// The size since the last layout, without pending changes.
    internal Vector2 LastSize => _size;

    /// The children that are shown or keep their room, in order.
    public ElementList Elements => new(Object, floating: true);

    /// The children that are shown or keep their room, without those that have a Place.
    protected internal ElementList Flow => new(Object, floating: false);

    /// Requests a new layout. Called when the size of the element, or the places in it, may have changed.
    public void Invalidate()
    {
        if (_needsArrange && float.IsNaN(_room) && _invalidatedPass == Layout.Pass) return;
        _needsArrange = true;
        _room = float.NaN;
        _invalidatedPass = Layout.Pass;
        // A hidden element affects its parent only when it is shown.
        if (HasRoom) InvalidateParent();
    }

    internal void InvalidateParent()
    {
        if (Parent is { } parent) parent.Invalidate();
        else Layout.Add(this);
    }

    /// Returns the size that the element needs if this much width is available.
    public Vector2 Measure(float room)
    {
        room = Width ?? room;
        if (_room != room)
        {
            _measured = MeasureContent(room);
            _room = room;
        }
        return new(Width ?? _measured.X, Height ?? _measured.Y);
    }

    internal void Arrange(Vector2 size)
    {
        if (!_needsArrange && size == _size) return;
        _needsArrange = false;
        _size = size;
        ArrangeContent(size);
    }

    /// Makes the next Arrange place the content again, even if the size is the same.
    private protected void InvalidateArrange() => _needsArrange = true;

    internal void ArrangeAsRoot()
    {
        var onCanvas = Object.Canvas is not null;
        if (onCanvas && Object.Parent?.GetInParents<Element>() is null) Object.LayoutPosition = new(Screen.Width / 2f, Screen.Height / 2f);
        Arrange(onCanvas ? Screen.Box.Size : Measure(Screen.Width));
    }

    /// Sets the box of a child, measured from the upper left corner of this element.
    protected void SetBox(Element element, Rect box)
    {
        element.Object.LayoutPosition = new(box.MidX - _size.X / 2, _size.Y / 2 - box.MidY);
        element.Arrange(box.Size);
    }

    protected void ArrangeFloating(Vector2 size)
    {
        foreach (var element in Elements)
            if (element.Place is { } place) SetBox(element, place.Within(size, element.Measure(size.X)));
    }

    protected virtual Vector2 MeasureContent(float room) => default;

    /// Every element can have children, such as a badge on a picture. Those with a Place are positioned there, the others fill the box.
    protected virtual void ArrangeContent(Vector2 size)
    {
        foreach (var element in Flow) SetBox(element, Rect.Of(size));
        ArrangeFloating(size);
    }
}

/// Enumerates the children that take part in the layout, without allocating.
public readonly struct ElementList(SceneObject holder, bool floating)
{
    public int Count
    {
        get
        {
            var count = 0;
            foreach (var _ in this) count++;
            return count;
        }
    }

    public Enumerator GetEnumerator() => new(holder.Children, floating);

    public struct Enumerator(IReadOnlyList<SceneObject> children, bool floating)
    {
        int _at = -1;

        public readonly Element Current => children[_at].Element!;

        public bool MoveNext()
        {
            while (++_at < children.Count)
                if (children[_at].Element is { HasRoom: true } element && (floating || element.Place is null)) return true;
            return false;
        }
    }
}
