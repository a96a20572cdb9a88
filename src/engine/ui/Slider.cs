using System.Numerics;

namespace Engine;

/// A bar with a knob that the player drags. It tells when its value has really changed, by whomever, and never otherwise.
public sealed class Slider : Element
{
    readonly BarLook _bar;
    readonly Frame _knob;
    readonly float _side;
    readonly Action<float> _changed;
    float _value;

    public Slider(BarLook bar, Frame knob, float side, Action<float> changed)
    {
        (_bar, _knob, _side, _changed, TakesTouches) = (bar, knob, side, changed, true);
        Touch.DragsAtOnce = true;
        Touch.Drag = Follow;
    }

    public float Least { get; init; }
    public float Most { get; init; } = 1;

    /// Steps between values; 0 has none.
    public float Step { get; init; }

    public float Value
    {
        get => _value;
        set
        {
            if (Step > 0) value = Least + MathF.Round((value - Least) / Step) * Step;
            value = Math.Clamp(value, Least, Most);
            if (value == _value) return;
            _value = value;
            _changed(value);
        }
    }

    float Share => Most > Least ? (Value - Least) / (Most - Least) : 0;

    void Follow(Pointer pointer)
    {
        if (Inside(pointer.Position) is { } at) Value = Least + (at.X - _side / 2) / Math.Max(1, LastSize.X - _side) * (Most - Least);
    }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(128, _side + 12);

    protected internal override void Draw(Brush brush)
    {
        var box = Rect.Of(LastSize);
        var knob = Rect.Around(new(_side / 2 + (box.Width - _side) * Share, box.MidY), _side, _side + 4);
        _bar.Draw(brush, Rect.Around(new(box.MidX, box.MidY), box.Width, _bar.Height), Share == 0 ? 0 : knob.MidX / box.Width);
        _knob.Draw(brush, knob);
    }
}
