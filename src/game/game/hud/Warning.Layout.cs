using static Engine.Motion;

namespace MainUI;

partial class Warning
{
    protected override Element Layout() => Layers([
        _banner = _warningImage = Image().Wide(630).At(Spot.Centre, 0, -60).Untouchable(),
        _boss = Layers([
            _unitImage = Image().Square(460).At(Spot.Centre, 0, -80).Untouchable(),
            _guardianName = Image().Wide(560).At(Spot.Centre, 0, 150).Untouchable(),
        ]),
    ]);

    /// An order to break off that comes too late means nothing.
    protected override void OnCreate() => Object.Add(_animator = new(new(
        State("Rest", Shown(_banner, false), Shown(_boss, false)).When("Exception", "Rest").When("Active", "Warning"),
        State("Warning", Shown(_banner, true), Alpha(_banner, (0, 0), (.2f, 1), (.5f, .5f), (.8f, 1), (1.1f, 1), (1.3f, 0))).When("Exception", "Rest").Then("BossCutIn", when: "GuardianBoss").Then("Rest"),
        State("BossCutIn", Shown(_boss, true), Scale(_boss, (0, 2.4f), (.2f, 1), (1.5f, 1)), Alpha(_boss, (0, 0), (.15f, 1), (1.3f, 1), (1.5f, 0))).When("Exception", "Rest").Then("Rest"))));
}
