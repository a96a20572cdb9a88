/*
 * Lays out the band, the character and the balloon, and defines the animation that moves them. The
 * animator's states refer to the elements that Layout stores in fields, so Layout has to come
 * first. Setting the value Active leads from the hidden Rest state into the cut-in, which returns
 * to Rest by itself.
 */
using static Engine.Motion;

namespace MainUI;

partial class CutIn
{
    const float Width = 630, BandHeight = 250, HeadHeight = 40, FigureSize = 430, Seconds = 1.15f;

    Element _scene, _unit, _light;

    /// A band of light runs past, with the character in front of it. The feet are cut off.
    /// Fits between the toast about the skill and an open list.
    protected override Element Layout() => Layers([
        _scene = Layers([
            _light = _bgImage = Image().Untouchable().Wide(Width).Tall(BandHeight).At(Spot.Bottom),
            Mask([_unit = _unitImage = Image().Untouchable().Square(FigureSize).At(Spot.Top, -70, -38)])
                .Wide(Width)
                .Tall(BandHeight + HeadHeight - Wandlight.Recipes.Panels.Floor)
                .At(Spot.Top),
            _balloon = Image().Untouchable().Square(150).At(Spot.Right, -34, -10),
        ]).Wide(Width).Tall(BandHeight + HeadHeight).At(Spot.Centre, 0, -110),
    ]);

    /// <summary>
    /// Late times are counted back from Seconds, so a longer Seconds extends the pause in the
    /// middle and leaves entry and exit as fast as before. At 1.15, the band stands still from .14
    /// to .99.
    /// </summary>
    protected override void OnCreate() => Object.Add(_animator = new(new(
        State("Rest", Shown(_scene, false)).When(ValueName, StateName),
        State(StateName,
            Shown(_scene, true),
            Right(_light, (0, -Width), (.14f, 0, Curve.Out), (Seconds - .16f, 0), (Seconds, Width, Curve.In)),
            Alpha(_light, (0, 0), (.1f, 1), (Seconds - .16f, 1), (Seconds, 0)),
            Right(_unit, (.06f, 560), (.28f, 0, Curve.Overshoot), (Seconds - .2f, -26, Curve.Linear), (Seconds, -720, Curve.In)),
            Scale(_balloon, (.22f, 0), (.42f, 1, Curve.Overshoot), (Seconds - .18f, 1), (Seconds - .05f, 0)),
            Turn(_balloon, (.3f, 0), (.4f, 9), (.5f, -7), (.6f, 4), (.7f, 0)))
            .Then("Rest"))));
}
