/*
 * Draws the way to the boss as a row of dots joined by lines, with a flag at the end. An inner
 * Listener receives the area events and passes them to Show, which stores two values; Draw derives
 * the whole picture from these.
 */
using System.Numerics;

namespace MainUI;

/// Shows the nine steps to the boss.
public sealed class StageBar : Element
{
    const int Icons = 9;
    const float LineHeight = 4;

    /// Beaten enemies are green, the current one is yellow.
    static readonly Shape BeatenDot = new Disc(Colours.Green, Colours.White);
    static readonly Shape CurrentDot = new Disc(Colours.Gold, Colours.White);
    static readonly Shape NextDot = new Disc(Colours.Dusk, Colours.Lilac);

    /// <summary>
    /// The number of the current step, counted from 1. At 0 no dot is lit, and above nine all are
    /// beaten.
    /// </summary>
    int _lit;
    bool _boss;

    public StageBar() => Object.Add(new Listener(this));

    public void Show(int lit, bool boss) => (_lit, _boss) = (lit, boss);

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(room, Sizes.Badge);

    protected override void Draw(Brush brush)
    {
        // Nine steps lie between the first dot and the flag, so the last line ends at the flag's
        // middle. Half a badge stays free at both ends.
        float side = Sizes.Badge, step = (Size.X - side) / Icons, middle = Size.Y / 2;
        for (var i = 0; i < Icons; i++)
        {
            var line = new Rect(side / 2 + step * i, middle - LineHeight / 2, step, LineHeight);
            brush.FillBox(line, i < _lit - 1 ? Colours.Green : Colours.Violet);
        }
        // With _lit at 4, dots 0 to 2 are beaten, 3 is current and the rest are next. A second
        // loop is needed so that the dots cover the ends of the lines.
        for (var i = 0; i < Icons; i++)
        {
            var sign = i < _lit - 1 ? BeatenDot : i < _lit ? CurrentDot : NextDot;
            sign.Draw(brush, Rect.Around(new(side / 2 + step * i, middle), side * .65f, side * .65f), Colours.White);
        }
        brush.IsGreyedOut = !_boss;
        Art.Flag.Draw(brush, Rect.Around(new(Size.X - side / 2, middle), side, side), Colours.White);
        // The brush comes from the caller, so the grey must not stay on for whatever is drawn
        // next.
        brush.IsGreyedOut = false;
    }

    sealed class Listener(StageBar bar) : Behaviour
    {
        protected override void OnFirstFrame() => new T.GameObjectEvents(this, 0)
            .Registe((E.UpdateAreaStatus e) => bar.Show(Casting.AreaToIconCount(e.CurrentArea), Api.Query.Stage.IsBossRegion))
            .EndRegiste();
    }

    sealed class Disc(Colour ground, Colour rim) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = rim;
            painter.Oval(box);
            painter.Fill = ground;
            painter.Oval(box.Inset(2.5f));
        }
    }
}
