/*
 * Builds the lock, the picture, the rings and the time of a skill button, and fills the fields
 * that the rest of the class switches on and off. The locked panel and the frame share one place,
 * and SetImages shows one of them at a time. Shade, track and rings take their circle from Inner,
 * so they stay aligned with each other.
 */
using T.SubId;

namespace MainUI;

partial class SkillBtn
{
    const float LearnedSize = Sizes.Skill, LockedSize = 64, DigitWidth = 29;

    static readonly Shape s_shade = new Disc(Colours.Night.WithAlpha(.6f));
    static readonly Shape s_track = new Ring(Colours.Night);
    static readonly Shape s_activeRing = new Ring(Colours.Green);
    static readonly Shape s_coolTimeRing = new Ring(Colours.Sky);

    /// A skill that is not learned yet has a small, grey picture with a lock.
    protected override Element Layout() => (_button = new(Looks.Bare, ButtonClick)).Square(LearnedSize).Holding(Layers([
        _locked = Panel(Looks.SkillOff, [
            Image(R.UI.Sprite(GetSpriteAtMainUI.UIPanel__ButtonSkill, 0)).Untouchable().Tall(34),
        ]).Square(LockedSize).At(Spot.Centre),
        _frame = Layers([
            _image = Image(),
            _shadow = Layers([Image(s_shade).Untouchable(), Image(s_track).Untouchable()]),
            _coolTimeImage = Filled(s_coolTimeRing),
            _activeImage = Filled(s_activeRing),
            _time = Row(0, [
                _texts[0] = Digit(1), _texts[1] = Digit(.5f, Text.Verbatim(":")), _texts[2] = Digit(0),
            ]).At(Spot.Centre, 0, -2),
        ]),
    ]).Square(LearnedSize));

    /// <summary>
    /// The ring is shown in part: OnFrame sets its Amount through ShowActive or ShowCoolTime.
    /// </summary>
    static Image Filled(Shape ring) => new Image(ring) { Filling = Filling.Clockwise }.Untouchable();

    static Label Digit(float align, Text text = default)
    {
        // An align of .5 marks the colon, which is narrower. The fixed widths keep the colon in
        // place while the digits change.
        var label = Label(text).As(Styles.OnBar).Wide(align == .5f ? 10 : DigitWidth);
        label.Align = align;
        return label;
    }

    /// The area of the round picture, which is slightly above the middle of its ring.
    static Rect Inner(Rect box) => Rect.Around(new(box.MidX, box.MidY - box.Height * .022f), box.Width * .76f, box.Width * .76f);

    sealed class Disc(Colour colour) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            painter.Fill = colour;
            // In a box of 100 by 100, the circle is 76 wide and its middle is 2.2 above that of
            // the box.
            painter.Oval(Inner(box));
        }
    }

    sealed class Ring(Colour colour) : Shape
    {
        protected override void Paint(Painter painter, Rect box)
        {
            (painter.Fill, painter.LineWidth) = (colour, 7);
            painter.Oval(Inner(box).Inset(1));
        }
    }
}
