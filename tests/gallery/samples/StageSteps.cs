using System.Numerics;

namespace Gallery;

/// The enemies of a stage in a line: beaten, fought now, still to come. The last one is the boss.
public sealed class StageSteps : Element
{
    static readonly Shape Beaten = new Disc(Colours.Green, Colours.Paper), Now = new Disc(Colours.Red, Colours.Paper), Coming = new Disc(Colours.Violet, Colours.Dusk);
    static readonly Frame Done = Bar(Colours.Green), Open = Bar(Colours.Violet);

    Picture[] _enemies = [];
    int _now;

    static Frame Bar(Colour colour) => new() { Top = colour, Bottom = colour, Radius = 99 };

    public void Show(Picture[] enemies, int now) => (_enemies, _now) = (enemies, now);

    protected override bool FillsRow => true;
    protected override Vector2 MeasureContent(float room) => new(room, Sizes.Step);

    protected override void Draw(Brush brush)
    {
        float radius = Sizes.Step / 2, step = (Size.X - 2 * radius) / Math.Max(1, _enemies.Length - 1), middle = Size.Y / 2;
        Open.Draw(brush, new(radius, middle - 3, step * (_enemies.Length - 1), 6));
        Done.Draw(brush, new(radius, middle - 3, step * _now, 6));
        for (var i = 0; i < _enemies.Length; i++)
        {
            var half = i == _now ? radius + 3 : radius - 4;
            var disc = Rect.Around(new(radius + step * i, middle), 2 * half, 2 * half);
            (i < _now ? Beaten : i == _now ? Now : Coming).Draw(brush, disc, Colours.White);
            brush.Dull = i > _now;
            _enemies[i].Draw(brush, disc.Inset(half * .34f), Colours.White);
            brush.Dull = false;
        }
    }

    sealed class Disc(Colour rim, Colour ground) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = rim;
            painter.Oval(box);
            painter.Fill = ground;
            painter.Oval(box.Inset(Sizes.Outline));
        }
    }
}
