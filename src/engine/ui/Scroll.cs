using System.Numerics;

namespace Engine;

/// Shows a part of something long. Its content moves as an object, so scrolling needs no layout: 0 is the start, more is further on.
public class Scroll : Element
{
    const float Slowing = 4, Pull = 14, Stretch = .45f, Notch = 900;

    static readonly List<Scroll> OnScreen = [];

    readonly Element _content;
    float _offset, _speed, _dragged;
    bool _held;

    public Scroll(Element content, bool across = false)
    {
        (_content, Across, TakesTouches, Grow) = (content, across, true, 1);
        base.Hold(content);
        Touch.Drag = Drag;
        Touch.Drop = Drop;
    }

    public bool Across { get; }

    /// Where the content stands. Code may set it at any time; the limits apply after the next layout.
    public float Offset
    {
        get => _offset;
        set
        {
            (_offset, _speed) = (value, 0);
            Move();
        }
    }

    /// How far it can go.
    public float Range => Math.Max(0, Length(_content.Size) - Length(Size));

    /// The position changed, by a finger or by code.
    public Action? Scrolled { get; set; }

    float Length(Vector2 size) => Across ? size.X : size.Y;

    protected internal override Opening? Opening => Ground.OpeningAround(Rect.Of(LastSize));

    protected override Vector2 MeasureContent(float room) => Across ? _content.Measure(room) : _content.Measure(room) with { X = room };

    protected override void ArrangeContent(Vector2 size)
    {
        var natural = _content.Measure(size.X);
        Put(_content, Across ? new(0, 0, Math.Max(size.X, natural.X), size.Y) : new(0, 0, size.X, Math.Max(size.Y, natural.Y)));
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        OnScreen.Add(this);
    }

    protected override void OnDeactivate()
    {
        OnScreen.Remove(this);
        (_held, _speed) = (false, 0);
    }

    internal static void Reset() => OnScreen.Clear();

    /// After the layout: limits, and what a finger left in motion.
    internal static void SettleAll()
    {
        if (Input.Wheel != 0 && Under(Input.MousePosition) is { } turned) turned._speed -= Input.Wheel * Notch;
        for (var i = 0; i < OnScreen.Count; i++) OnScreen[i].Settle(Clock.RealDelta);
    }

    static Scroll? Under(Vector2 point)
    {
        for (var at = View.TouchedAt(point); at is not null; at = at.Parent)
            if (at is Scroll scroll) return scroll;
        return null;
    }

    void Drag(Pointer pointer)
    {
        if (!_held) (_held, _dragged, _speed) = (true, _offset, 0);
        _dragged += Across ? -pointer.Step.X : pointer.Step.Y;
        var inside = Math.Clamp(_dragged, 0, Range);
        _offset = inside + (_dragged - inside) * Stretch;
        var now = (Across ? -pointer.Step.X : pointer.Step.Y) / Math.Max(Clock.RealDelta, 1e-3f);
        _speed = _speed * .6f + now * .4f;
        Move();
    }

    void Drop(Pointer pointer) => _held = false;

    protected virtual void Settle(float time)
    {
        var place = Across ? -_content.Object.Position.X : _content.Object.Position.Y;
        if (place != _offset) (_offset, _speed) = (place, 0);
        if (_held) return;
        var inside = Math.Clamp(_offset, 0, Range);
        if (inside != _offset)
        {
            // Pulled too far, or the content became shorter.
            _speed = 0;
            _offset = inside + (_offset - inside) * MathF.Exp(-Pull * time);
            if (Math.Abs(_offset - inside) < .5f) _offset = inside;
        }
        else if (_speed != 0)
        {
            // The way of a slowing body, exact for any length of frame.
            var left = MathF.Exp(-Slowing * time);
            _offset += _speed * (1 - left) / Slowing;
            _speed = Math.Abs(_speed) < 8 ? 0 : _speed * left;
        }
        else return;
        Move();
    }

    void Move()
    {
        _content.Object.Position = Across ? new(-_offset, 0, 0) : new(0, _offset, 0);
        Moved();
        Scrolled?.Invoke();
    }

    private protected virtual void Moved() { }
}
