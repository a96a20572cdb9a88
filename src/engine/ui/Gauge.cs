using System.Numerics;

namespace Engine;

/// A bar that fills up, with a text on it. What was lost last stays pale for a moment.
public sealed class Gauge(BarLook look, TextStyle style) : Element
{
    const float Stay = .25f, Fall = 1.2f;

    readonly Words _words = new();
    float _before;
    double _lostAt;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value < field) (_before, _lostAt) = (Math.Max(Before, field), Clock.Now);
            field = value;
        }
    } = 1;

    /// Where the pale part ends; it runs off by itself.
    public float Before => _before - Math.Max(0, (float)(Clock.Now - _lostAt) - Stay) * Fall;

    public Text Text
    {
        get;
        set
        {
            if (field.Equals(value)) return;
            field = value;
            _words.Set(value.ToString(), style);
        }
    }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(128, look.Height);

    protected internal override void Draw(Brush brush)
    {
        var box = Rect.Of(LastSize);
        look.Draw(brush, box, Value, Before);
        _words.Draw(brush, box, .5f);
    }
}
