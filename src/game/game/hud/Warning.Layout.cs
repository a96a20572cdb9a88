using static Engine.Motion;

namespace MainUI;

partial class Warning
{
    static readonly TextStyle s_name = Styles.Damage with { Outline = Colours.Night };

    /// The light is larger than the field. It is below the lists, so that they stay readable while bosses appear every few seconds.
    internal Element Light { get; } = Image(new Rays(Colours.Red)).Untouchable().Square(Screen.Width).At(Spot.Centre, 0, -175).Hidden();

    protected override Element Layout() => Layers([
        _banner = _warningImage = Image().Untouchable().Wide(Screen.Width).Tall(190).At(Spot.Centre, 0, -150),
        _boss = Layers([
            _unitImage = Image().Untouchable().Square(430).At(Spot.Centre, 0, -175),
            _guardianName = Label().As(s_name).Centred().Wide(Screen.Width - 2 * Sizes.Edge).At(Spot.Centre, 0, -28),
        ]),
    ]);

    /// "Rest" also has a transition for the trigger "Exception", so that a late one does not end the next warning.
    protected override void OnCreate() => Object.Add(_animator = new(new(
        State("Rest", Shown(_banner, false), Shown(_boss, false), Shown(Light, false)).When("Exception", "Rest").When("Active", "Warning"),
        State("Warning",
            Shown(_banner, true),
            Alpha(_banner, (0, 0), (.2f, 1), (.5f, .5f), (.8f, 1), (1.1f, 1), (1.3f, 0)),
            Scale(_banner, (0, 1.3f), (.2f, 1, Curve.Out)))
            .When("Exception", "Rest").Then("BossCutIn", when: "GuardianBoss").Then("Rest"),
        State("BossCutIn",
            // The boss grows. If it came from above, it would cross the upper edge of an open list.
            Shown(_boss, true),
            Scale(_boss, (0, .6f), (.2f, 1, Curve.Out), (1.3f, 1.06f), (1.5f, 1.3f)),
            Alpha(_boss, (0, 0), (.15f, 1), (1.3f, 1), (1.5f, 0)),
            Shown(Light, true),
            Alpha(Light, (0, 0), (.15f, 1), (1.3f, 1), (1.5f, 0)),
            Turn(Light, (0, 0), (1.5f, 50, Curve.Linear)),
            Scale(Light, (0, 3.8f), (.2f, 1.6f, Curve.Out), (1.3f, 1.7f), (1.5f, 2.1f)))
            .When("Exception", "Rest").Then("Rest"))));
}
