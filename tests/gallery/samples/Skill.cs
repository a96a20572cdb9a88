using System.Numerics;

namespace Gallery;

/// A round skill. While it recovers it is grey, a shade runs off clockwise and the seconds stand on it.
public sealed class Skill : Image
{
    const float Recovery = 30, Rim = 9;

    static readonly Shape Shade = new Disc(Colours.Night.Fade(.65f), Colours.Night.Fade(.65f));

    readonly Words _words = new();
    Shape? _disc;
    int _seconds;
    bool _held;

    public Skill(Action use)
    {
        Touch.Click = use;
        Touch.Enter = _ => _held = true;
        Touch.Exit = _ => _held = false;
    }

    public void Show(Picture picture, Colour colour, int seconds)
    {
        (Picture, _seconds, Grey, _disc) = (picture, seconds, seconds > 0, new Disc(colour, Colours.Dusk));
        _words.Set(seconds > 0 ? seconds.ToString() : "", Styles.OnArt);
    }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(Sizes.Skill);

    Rect Whole => new((Size.X - Sizes.Skill) / 2, 0, Sizes.Skill, Sizes.Skill);
    Rect Inner => Whole.Inset(Rim) with { Height = Sizes.Skill - 2 * Rim - 2 };

    protected override Rect PictureBox => Inner.Inset(7).Moved(0, _held ? 3 : 0);

    protected override void Draw(Brush brush)
    {
        (_seconds == 0 ? Looks.Skill : Looks.SkillOff).Draw(brush, Whole);
        _disc?.Draw(brush, Inner, Colours.White);
        base.Draw(brush);
        if (_seconds == 0) return;
        brush.Dull = false;
        Shade.Draw(brush, Inner, Colours.White, Filling.Clockwise, _seconds / Recovery);
        _words.Draw(brush, Inner, .5f);
    }

    sealed class Disc(Colour middle, Colour edge) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = Fill.Out(new(box.MidX, box.MidY - 12), box.Width * .72f, middle, edge);
            painter.Oval(box);
        }
    }
}
