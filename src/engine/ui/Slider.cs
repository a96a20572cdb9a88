using System.Numerics;

namespace Engine;

/// A bar with a knob that the player can drag. Without a knob, only code changes the value.
public sealed class Slider : Element
{
    readonly BarLook _bar;
    readonly Frame? _knob, _heldKnob;
    readonly float _knobSide;

    /// The distance from the finger to the centre of the knob; null if it is not dragged.
    float? _grip;

    public Slider(BarLook bar, Frame? knob = null, float knobSide = 0, Action<float>? changed = null)
    {
        _bar = bar;
        _knob = knob;
        _knobSide = knobSide;
        Changed = changed;
        if (knob is null) return;
        _heldKnob = ButtonLook.Sink(knob);
        TakesTouches = true;
        Touch.DragsAtOnce = true;
        Touch.DragDirection = DragDirection.Horizontal;
        Touch.Drag = Follow;
        Touch.Drop = _ => _grip = null;
    }

    /// Called when the value has changed, by the player or by code.
    public Action<float>? Changed { get; set; }

    public float Min { get; set { field = value; Value = Value; } }
    public float Max { get; set { field = value; Value = Value; } } = 1;

    /// The distance between two allowed values; 0 allows all.
    public float Step { get; set { field = value; Value = Value; } }

    public float Value
    {
        get;
        set
        {
            if (Step > 0) value = Min + MathF.Round((value - Min) / Step) * Step;
            // NaN, for example from 0 / 0, counts as the smallest value.
            value = value > Min ? Math.Min(value, Math.Max(Min, Max)) : Min;
            if (value == field) return;
            field = value;
            Changed?.Invoke(value);
        }
    }

    float Share => Max > Min ? (Value - Min) / (Max - Min) : 0;
    float Travel => LastSize.X - _knobSide;
    float KnobAt => _knobSide / 2 + Travel * Share;

    void Follow(Pointer pointer)
    {
        if (Travel <= 0 || ToLocal(pointer.Position) is not { X: var at }) return;
        // A touch beside the knob moves it there. One on the knob does not move it.
        _grip ??= Math.Abs(at - KnobAt) <= _knobSide / 2 ? KnobAt - at : 0;
        Value = Min + Math.Clamp((at + _grip.Value - _knobSide / 2) / Travel, 0, 1) * (Max - Min);
    }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(128, Math.Max(_knobSide + 12, _bar.Height));

    protected internal override void Draw(Brush brush)
    {
        var middle = LastSize.Y / 2;
        var track = new Rect(0, middle - _bar.Height / 2, LastSize.X, _bar.Height);
        if (_knob is null)
        {
            _bar.Draw(brush, track, Share);
            return;
        }
        _bar.Draw(brush, track, Share == 0 ? 0 : KnobAt / LastSize.X);
        (_grip is null ? _knob : _heldKnob!).Draw(brush, Rect.Around(new(KnobAt, middle), _knobSide, _knobSide + 4));
    }
}
