using System.Numerics;

namespace Gallery;

/// A round skill. While it recovers it is grey, a shade runs off clockwise and the seconds stand on it.
public sealed class Skill : Image
{
    const float Recovery = 30, Rim = 9;

    static readonly Shape Shade = new Disc(Colours.Night.Fade(.65f), Colours.Night.Fade(.65f));

    readonly Seconds _rest = new(Styles.OnArt);
    Shape? _disc;

    public Skill(Action use) => Touch.Click = () =>
    {
        if (!Ready) return;
        _rest.Start(Recovery);
        use();
    };

    bool Ready => _rest.Left == 0;

    public void Show(Picture picture, Colour colour, int seconds)
    {
        (Picture, _disc) = (picture, new Disc(colour, Colours.Dusk));
        _rest.Start(seconds);
    }

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(Sizes.Skill);

    Rect Whole => new((Size.X - Sizes.Skill) / 2, 0, Sizes.Skill, Sizes.Skill);
    Rect Inner => Whole.Inset(Rim) with { Height = Sizes.Skill - 2 * Rim - 2 };

    protected override Rect PictureBox => Inner.Inset(7).Moved(0, Touch.Pressed ? 3 : 0);

    protected override void Draw(Brush brush)
    {
        (Ready ? Looks.Skill : Looks.SkillOff).Draw(brush, Whole);
        _disc?.Draw(brush, Inner, Colours.White);
        Grey = !Ready;
        base.Draw(brush);
        if (Ready) return;
        brush.Dull = false;
        Shade.Draw(brush, Inner, Colours.White, Filling.Clockwise, _rest.Left / Recovery);
        _rest.Draw(brush, Inner);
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
