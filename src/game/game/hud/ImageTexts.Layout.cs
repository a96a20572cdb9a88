/*
 * Builds the two banners of ImageTexts and the animation that shows them. The animator rests with
 * both hidden; firing a banner's name enters the state of the same name, which plays for 1.2
 * seconds and returns to "Rest". OnFrame in ImageTexts watches for that return, so the state names
 * must stay equal to the names it fires.
 */
using T.Lang.UI;
using static Engine.Motion;

namespace MainUI;

partial class ImageTexts
{
    static readonly Shape s_band = new Band();

    /// The dark band keeps the texts readable in every land.
    protected override Element Layout() => Layers([
        _complete = Banner(Say(Common.StageComplete), Styles.Damage with { Outline = Colours.GoldLip }),
        _timeOut = Banner(Say(Common.TimeIsUp), Styles.Damage),
    ]);

    static Layers Banner(Text words, TextStyle style) =>
        Layers([Image(s_band).Untouchable(), Label(words).As(style).At(Spot.Centre)])
            .Wide(Screen.Width)
            .Tall(130)
            .At(Spot.Centre, 0, -150);

    protected override void OnCreate() => Object.Add(_animator = new(new(
        State("Rest", Shown(_complete, false), Shown(_timeOut, false)).When(_completeName, _completeName).When(_timeOutName, _timeOutName),
        State(_completeName,
            Shown(_complete, true),
            Scale(_complete, (0, 0), (.3f, 1, Curve.Overshoot), (1.1f, 1)),
            Alpha(_complete, (0, 1), (1, 1), (1.2f, 0))).Then("Rest"),
        State(_timeOutName,
            Shown(_timeOut, true),
            Up(_timeOut, (0, 600), (.5f, 0, Curve.Bounce), (1.2f, 0)),
            Alpha(_timeOut, (0, 1), (1, 1), (1.2f, 0))).Then("Rest"))));

    /// <summary>
    /// Its height of 130 matches the height that Banner gives the layers.
    /// </summary>
    sealed class Band : Shape
    {
        public override System.Numerics.Vector2 Size => new(Screen.Width, 130);

        protected override void Paint(Painter painter, Rect box)
        {
            var dark = Colours.Night.WithAlpha(.8f);
            var clear = Colours.Night.WithAlpha(0);
            painter.Fill = Engine.Fill.Down(box.Top, box.Bottom, clear, dark, dark, clear);
            painter.RoundedBox(box, 0);
            // Both gold lines are 3 high and 18 from their edge: in a box from 0 to 130 they cover
            // 18 to 21 and 109 to 112.
            foreach (var y in new[] { box.Top + 18, box.Bottom - 21 })
            {
                painter.Fill = Colours.Gold;
                painter.RoundedBox(new(box.Left, y, box.Width, 3), 0);
            }
        }
    }
}
