/*
 * Builds the cut-in and its animation: a ribbon, the masked figure with its shadow, and the icon
 * of a skill. OnCreate needs the elements from Layout, because the animator moves them directly.
 * Its two states are resting outside the left edge and one pass into view and back, which the rest
 * of the class starts by firing ValueName.
 */
using static Engine.Motion;

namespace MainUI;

partial class SkillStoneCutIn
{
    const float Width = 226, Height = 104, FigureSize = 190, Seconds = .9f;

    /// <summary>
    /// The first ribbon is for attacks with a skill, the second for those without; Play picks by
    /// index.
    /// </summary>
    static readonly Shape[] s_backgrounds = [new Ribbon(Rarity.Epic.Light, Rarity.Epic.Deep), new Ribbon(Colours.Violet, Colours.Dusk)];

    /// This cut-in is small and at the side, because it appears every few seconds.
    protected override Element Layout() => Layers([
        _moveObject = Layers([
            _background = Image(s_backgrounds[1]).Untouchable(),
            Mask([
                _ShadowImage = Image().Untouchable().Square(FigureSize).At(Spot.Top, -28, -24),
                _unitImage = Image().Untouchable().Square(FigureSize).At(Spot.Top, -36, -28),
            ]).Wide(Width).Tall(Height + 14).At(Spot.Bottom, 0, -5),
            _bgImage = Image().Untouchable().Square(66).At(Spot.Right, -30).Hidden(),
        ]).Wide(Width).Tall(Height).At(Spot.Left, 0, -26).Named("MoveObject").Hidden(),
    ]);

    protected override void OnCreate()
    {
        _ShadowImage.Tint = Colours.Night.WithAlpha(.5f);
        // The resting place is 286 to the left. The band arrives after .18 seconds, stands still
        // until .74 and is gone at .9, after which the animator returns to Rest by itself.
        Object.Add(_animator = new(new(
            State("Rest", Right(_moveObject, -Width - 60)).When(ValueName, StateName),
            State(StateName,
                Right(_moveObject, (0, -Width - 60), (.18f, 0, Curve.Overshoot), (Seconds - .16f, 0), (Seconds, -Width - 60, Curve.In)),
                Scale(_bgImage, (.12f, .2f), (.3f, 1, Curve.Overshoot)))
                .Then("Rest"))));
    }

    /// A band whose right end is slanted.
    sealed class Ribbon(Colour light, Colour deep) : Shape
    {
        public override System.Numerics.Vector2 Size => new(Width, Height);

        protected override void Paint(Painter painter, Rect box)
        {
            // The three shapes lie on top of each other, from the largest to the smallest, so that
            // the outer two remain visible as edges.
            Cut(Colours.Night, 0);
            Cut(Colours.Gold, 3);
            painter.Fill = Engine.Fill.Down(box.Top, box.Bottom, light, deep);
            Slant(8);

            void Cut(Colour colour, float inset)
            {
                painter.Fill = colour;
                Slant(inset);
            }

            // The left side ignores the inset, so the edges show only at the top, right and
            // bottom. The right end leans by 26 from top to bottom.
            void Slant(float inset) => painter.Polygon(
                new(box.Left, box.Top + inset),
                new(box.Right - inset * 1.2f, box.Top + inset),
                new(box.Right - 26 - inset * 1.2f, box.Bottom - inset),
                new(box.Left, box.Bottom - inset));
        }
    }
}
