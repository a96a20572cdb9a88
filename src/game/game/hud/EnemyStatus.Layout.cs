namespace MainUI;

partial class EnemyStatus
{
    const float TimerWidth = 260;

    /// The timer is beside the name, so that nothing moves when it appears.
    /// The health is shown on the bar in groups of three digits. _hpTexts[0] is the lowest group.
    protected override Element Layout()
    {
        _hpTexts = Each(5, _ => Group());
        _hpDots = Each(4, _ => Group().Hidden());
        return Column(Sizes.TinyGap, [
            Row([_nameText = Label().As(Styles.OnArt).Grow().Named("Tuto_EnemyName"), ((Element)_timer).Wide(TimerWidth)]),
            Layers([
                _hpBar = Gauge(Bars.Health).Named("Tuto_HPBarFrame"),
                _hpTextObject = Row(0, [
                    _hpTexts[4], _hpDots[3],
                    _hpTexts[3], _hpDots[2],
                    _hpTexts[2], _hpDots[1],
                    _hpTexts[1], _hpDots[0],
                    _hpTexts[0], _hpGrade = Group().Hidden(),
                ]).At(Spot.Centre),
                _unknown = Group(Text.Verbatim("???")).At(Spot.Centre).Hidden(),
            ]),
        ]);
    }

    static Label Group(Text text = default) => Label(text).As(Styles.OnBar);
}
