using System.Numerics;

namespace Engine;

/// Shows a part of something long. Its content moves as an object, so scrolling needs no layout.
/// It fills the room that is left; where nothing is, as in a window as high as its content, it needs a height or the most that it may
/// have. Scroll.Motion.cs holds what fingers and the wheel do.
/// Its own children are all there; out of sight they cost next to nothing, and they may hear events. A RowList has rows only for the items
/// in sight.
public partial class Scroll : Element
{
    const float Endless = 100_000;

    static readonly List<Scroll> OnScreen = [];

    readonly Element _content;
    float _told;

    public Scroll(Element content, bool across = false)
    {
        _content = content;
        Across = across;
        TakesTouches = true;
        Hold(content);
        ListenToTouches();
    }

    /// All of it, as long as it is.
    public Element Content => _content;

    public bool Across { get; }

    /// Makes it as high as its content, up to this.
    public float? Most { get; set { if (field != value) { field = value; Invalidate(); } } }

    /// 0 shows the start, more is further on. It is the place of the content object, so moving that does the same.
    /// What code sets stands at once; the limits apply after the next layout.
    public float Offset
    {
        get => Across ? -_content.Object.Position.X : _content.Object.Position.Y;
        set => _content.Object.Position = Across ? new(-value, 0, 0) : new(0, value, 0);
    }

    /// How far it can go.
    public float Range => Math.Max(0, Length(_content.Size) - Length(Size));

    /// The position changed, by a finger or by code; told once a frame.
    public Action? Scrolled { get; set; }

    protected override bool FillsRow => true;
    protected override bool FillsColumn => !Across && Most is null;

    float Length(Vector2 size) => Across ? size.X : size.Y;

    protected override Vector2 MeasureContent(float room)
    {
        if (Across) return new(0, _content.Measure(Endless).Y);
        return new(room, Most is { } most ? Math.Min(most, _content.Measure(room).Y) : 0);
    }

    protected override void ArrangeContent(Vector2 size) =>
        Put(_content, Across ? new(0, 0, _content.Measure(Endless).X, size.Y) : new(0, 0, size.X, _content.Measure(size.X).Y));

    protected override void OnActivate() => OnScreen.Add(this);

    protected override void OnDeactivate()
    {
        OnScreen.Remove(this);
        Halt();
    }

    internal static void Reset() => OnScreen.Clear();

    /// After the layout, when the limits are known. Who hears of a move may change what is shown; that is arranged in the same frame.
    internal static void SettleAll()
    {
        if (Input.Wheel != 0) Under(Input.MousePosition)?.Turn(Input.Wheel);
        for (var i = 0; i < OnScreen.Count; i++) Guard.Run(OnScreen[i], static s => s.Settle());
        Layout.Settle();
    }

    void Settle()
    {
        Advance();
        OnSettled();
        if (Offset == _told) return;
        _told = Offset;
        Scrolled?.Invoke();
    }

    /// The content stands where this frame shows it.
    private protected virtual void OnSettled() { }

    /// What ends at the end of its frame goes on under the round corners; shadows and badges at the sides are not cut.
    protected internal override Opening? Opening
    {
        get
        {
            var box = Rect.Of(LastSize);
            for (Element at = this; at.Parent is { } parent; at = parent)
            {
                box = box.Moved(at.Box.Left, at.Box.Top);
                if (parent is not Stack { Frame: { Visible: true } frame }) continue;
                var open = frame.OpeningFor(box, Rect.Of(parent.LastSize));
                return open with { Box = open.Box.Moved(-box.Left, -box.Top) };
            }
            return new(Rect.Of(LastSize));
        }
    }
}
