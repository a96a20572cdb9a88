using System.Numerics;

namespace Engine;

/// Shows a part of a longer element and lets the player scroll it.
///
/// It fills the free room of its parent. If the parent adapts to its content instead, set Height or MaxHeight.
///
/// All elements of the content exist, also invisible ones. For long lists, RowList creates only the visible rows.
public partial class Scroll : Element
{
    const float Endless = 100_000;

    static readonly List<Scroll> OnScreen = [];

    readonly Element _content;
    float _reportedOffset;

    public Scroll(Element content, bool across = false)
    {
        _content = content;
        IsHorizontal = across;
        TakesTouches = true;
        Add(content);
        ListenToTouches();
    }

    public Element Content => _content;

    public bool IsHorizontal { get; }

    /// If set, the height adapts to the content, up to this limit.
    public float? MaxHeight { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// The scroll position; 0 shows the start. It is the position of the content object. Code can set any value; it is limited to the range
    /// after the next layout.
    public float Offset
    {
        get => IsHorizontal ? -_content.Object.Position.X : _content.Object.Position.Y;
        set => _content.Object.Position = IsHorizontal ? new(-value, 0, 0) : new(0, value, 0);
    }

    /// The largest offset.
    public float MaxOffset => Math.Max(0, Length(_content.Size) - Length(Size));

    /// Called after the offset has changed, at most once a frame.
    public Action? Scrolled { get; set; }

    protected override bool FillsRow => true;
    protected override bool FillsColumn => !IsHorizontal && MaxHeight is null;

    float Length(Vector2 size) => IsHorizontal ? size.X : size.Y;

    protected override Vector2 MeasureContent(float room)
    {
        if (IsHorizontal) return new(0, _content.Measure(Endless).Y);
        return new(room, MaxHeight is { } most ? Math.Min(most, _content.Measure(room).Y) : 0);
    }

    protected override void ArrangeContent(Vector2 size) =>
        SetBox(_content, IsHorizontal ? new(0, 0, _content.Measure(Endless).X, size.Y) : new(0, 0, size.X, _content.Measure(size.X).Y));

    protected override void OnActivate() => OnScreen.Add(this);

    protected override void OnDeactivate()
    {
        OnScreen.Remove(this);
        Halt();
    }

    internal static void Reset() => OnScreen.Clear();

    /// Called after the layout, when the limits are known. Scrolled callbacks can change elements, so the layout runs once more.
    internal static void UpdateAll()
    {
        if (Input.Wheel != 0) FindWheelTarget(Input.MousePosition)?.TurnWheel(Input.Wheel);
        for (var i = 0; i < OnScreen.Count; i++) Guard.Run(OnScreen[i], static s => s.UpdateOffset());
        Layout.ApplyChanges();
    }

    void UpdateOffset()
    {
        Advance();
        OnOffsetUpdated();
        if (Offset == _reportedOffset) return;
        _reportedOffset = Offset;
        Scrolled?.Invoke();
    }

    /// Called when the content has its final position for this frame.
    private protected virtual void OnOffsetUpdated() { }

    /// The area in which the content is visible. It extends to the edges of the surrounding frame, so that shadows and badges are not cut
    /// off.
    protected internal override ClipArea? ClipArea
    {
        get
        {
            var box = Rect.Of(LastSize);
            for (Element at = this; at.Parent is { } parent; at = parent)
            {
                box = box.Moved(at.Box.Left, at.Box.Top);
                if (parent is not Stack { Frame: { Visible: true } frame }) continue;
                var open = frame.GetClipArea(box, Rect.Of(parent.LastSize));
                return open with { Box = open.Box.Moved(-box.Left, -box.Top) };
            }
            return new(Rect.Of(LastSize));
        }
    }
}
