using System.Numerics;

namespace Engine;

partial class Element
{
    Vector2 _size, _measured;
    float _room = float.NaN;
    bool _stale = true;

    /// The round of the layout that knows already that something changed here.
    int _told = Layout.Round;

    /// A size that the code sets; without it the content decides.
    public float? Width { get; set { if (field != value) { field = value; Invalidate(); } } }
    public float? Height { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// Its part of the free room in a row or column; 0 takes none.
    public float Grow { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// Makes it float over its brothers at this spot of the box, outside their order.
    public Place? Place { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// Keeps its room while it is off, so that nothing around it moves when it comes.
    public bool KeepsRoom { get; set { if (field != value) { field = value; ShownChanged(); } } }

    internal bool HasRoom => Object.Shown || KeepsRoom;

    /// Takes the free width of a row without being told to, unless it has a width.
    protected virtual bool FillsRow => false;

    /// And the free height of a column, unless it has a height.
    protected virtual bool FillsColumn => false;

    /// Becomes narrower if a row is too full.
    protected internal virtual bool Yields => false;

    internal float ShareOfRow => Grow > 0 ? Grow : FillsRow && Width is null ? 1 : 0;
    internal float ShareOfColumn => Grow > 0 ? Grow : FillsColumn && Height is null ? 1 : 0;

    /// The frame it lies on: that gives ink and alignment to what stands there.
    public virtual Frame Ground => Parent?.Ground ?? Frame.None;

    /// Always up to date: reading it arranges first what has changed.
    public Vector2 Size
    {
        get
        {
            Prepare();
            return _size;
        }
    }

    /// Size and place reflect all that was changed before, also while this or something around it is switched off.
    internal void Prepare()
    {
        Layout.Settle();
        Foresee();
    }

    /// What is off has no place in the layout. It gets the one it will have, as far as that does not depend on its brothers.
    void Foresee()
    {
        if (Object.Active) return;
        if (Parent is not { } parent)
        {
            ArrangeAsRoot();
            return;
        }
        parent.Foresee();
        if (HasRoom) return;
        if (Place is { } place) parent.Put(this, place.Within(parent._size, Measure(parent._size.X)));
        else parent.PutAlone(this);
    }

    private protected virtual void PutAlone(Element element) => element.Arrange(element.Measure(_size.X));

    /// What the layout last gave it, for drawing.
    internal Vector2 LastSize => _size;

    /// The elements in it that are on or keep their room, in order.
    public ElementList Elements => new(Object, floating: true);

    /// Those among them that take room.
    protected internal ElementList Flow => new(Object, floating: false);

    /// Something that decides its size or the places in it has changed.
    public void Invalidate()
    {
        if (_stale && float.IsNaN(_room) && _told == Layout.Round) return;
        _stale = true;
        _room = float.NaN;
        _told = Layout.Round;
        // What is off changes nothing around it, until it is on again.
        if (HasRoom) ShownChanged();
    }

    internal void ShownChanged()
    {
        if (Parent is { } parent) parent.Invalidate();
        else Layout.Add(this);
    }

    /// The size it wants if there is so much width.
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
        if (!_stale && size == _size) return;
        _stale = false;
        _size = size;
        ArrangeContent(size);
    }

    /// For a parent that is about to put it: its size may be the old one, but not the places in it.
    private protected void ArrangeAnew() => _stale = true;

    internal void ArrangeAsRoot()
    {
        var onCanvas = Object.Canvas is not null;
        if (onCanvas && Object.Parent?.GetAbove<Element>() is null) Object.Slot = new(Screen.Width / 2f, Screen.Height / 2f);
        Arrange(onCanvas ? Screen.Box.Size : Measure(Screen.Width));
    }

    /// Gives an element in here its box, measured from the upper left corner of this one.
    protected void Put(Element element, Rect box)
    {
        element.Object.Slot = new(box.MidX - _size.X / 2, _size.Y / 2 - box.MidY);
        element.Arrange(box.Size);
    }

    protected void PutFloating(Vector2 size)
    {
        foreach (var element in Elements)
            if (element.Place is { } place) Put(element, place.Within(size, element.Measure(size.X)));
    }

    protected virtual Vector2 MeasureContent(float room) => default;

    /// Anything can hold something, such as a picture its badge: those with a place go there, the others fill the box.
    protected virtual void ArrangeContent(Vector2 size)
    {
        foreach (var element in Flow) Put(element, Rect.Of(size));
        PutFloating(size);
    }
}

/// Walks over the elements that have room directly inside an object, without making anything.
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
