using System.Numerics;

namespace Engine;

/// A bar that fills up, with a text on it. What was lost last stays pale for a moment and then runs off.
public sealed class Gauge : Layers
{
    const float Stay = .25f, Fall = 1.2f;

    readonly BarLook _look;
    readonly Label _text;
    float _before;
    double _fallsAt;

    public Gauge(BarLook look, TextStyle style)
    {
        _look = look;
        // With a width of its own it needs no new layout for new words.
        Hold(_text = new(default, style) { Width = 0, Align = .5f });
    }

    /// From 0 to 1.
    public float Value
    {
        get;
        set
        {
            // Not a number, such as 0 of 0, is empty too.
            value = value > 0 ? Math.Min(value, 1) : 0;
            // Hits that come fast do not hold up the pale part.
            if (value < field && Before <= field)
            {
                _before = field;
                _fallsAt = Clock.Now + Stay;
            }
            field = value;
        }
    } = 1;

    /// Begins to show something else, such as another enemy: nothing was lost.
    public void Start(float value) => (Value, _before) = (value, 0);

    /// Where the pale part ends; it runs off by itself.
    public float Before => _before - (float)Math.Max(0, Clock.Now - _fallsAt) * Fall;

    public Text Text { get => _text.Text; set => _text.Text = value; }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(128, _look.Height);
    protected internal override void Draw(Brush brush) => _look.Draw(brush, Rect.Of(LastSize), Value, Before);
}
