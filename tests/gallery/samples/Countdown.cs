using System.Numerics;

namespace Gallery;

/// Seconds that run out, as a ring.
public sealed class Countdown : Element
{
    const float Full = 30;

    static readonly Shape Back = new Disc(), Ring = new Circle();

    readonly Seconds _seconds = new(Styles.Heading);

    public void Start(double seconds) => _seconds.Start(seconds);

    protected override Vector2 MeasureContent(float room) => new(Sizes.Countdown);

    protected override void Draw(Brush brush)
    {
        var box = Rect.Of(Size);
        Back.Draw(brush, box, Colours.White);
        Ring.Draw(brush, box, Colours.White, Filling.Clockwise, _seconds.Left / Full);
        brush.Ink = Colours.White;
        _seconds.Draw(brush, box);
    }

    sealed class Disc : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = Colours.Night;
            painter.Oval(box);
            (painter.Fill, painter.Line) = (Colours.Dusk, 7);
            painter.Oval(box.Inset(7));
        }
    }

    sealed class Circle : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            (painter.Fill, painter.Line) = (Colours.Sky, 7);
            painter.Oval(box.Inset(7));
        }
    }
}
