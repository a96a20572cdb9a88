using System.Numerics;

namespace Engine;

/// A progress bar with a text. After a loss, the lost part stays pale for a moment and then shrinks.
public sealed class Gauge : Layers
{
    const float LossDelay = .25f, LossSpeed = 1.2f;

    readonly BarLook _look;
    readonly Label _text;
    float _before;
    double _shrinksAt;

    public Gauge(BarLook look, TextStyle style)
    {
        _look = look;
        // With a fixed width, a new text needs no new layout.
        Add(_text = new(default, style) { Width = 0, Align = .5f });
    }

    /// From 0 to 1.
    public float Value
    {
        get;
        set
        {
            // NaN, for example from 0 / 0, counts as 0.
            value = value > 0 ? Math.Min(value, 1) : 0;
            // Several losses in a row share one pale part, so that it keeps shrinking.
            if (value < field && LossEnd <= field)
            {
                _before = field;
                _shrinksAt = Clock.Now + LossDelay;
            }
            field = value;
        }
    } = 1;

    /// Sets the value without a pale part, for example for the next enemy.
    public void JumpTo(float value) => (Value, _before) = (value, 0);

    /// The end of the pale part, which shrinks with time.
    public float LossEnd => _before - (float)Math.Max(0, Clock.Now - _shrinksAt) * LossSpeed;

    public Text Text { get => _text.Text; set => _text.Text = value; }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(128, _look.Height);
    protected internal override void Draw(Brush brush) => _look.Draw(brush, Rect.Of(LastSize), Value, LossEnd);
}
